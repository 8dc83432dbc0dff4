/*
 * Opens eight windows on several overlay layers, then keeps closing the front one by back key,
 * close button or a tap beside it, and compares the order of their ids. The back key takes the two
 * menus one by one; the other ways remove settings and menu together, so menu is missing from
 * their lists.
 */
namespace Game.Tests;

/// <summary>Closes a stack of windows one after the other, in each possible way.</summary>
public sealed class BackTests
{
    [Theory]
    [InlineData("back key", "alert guide popup settings menu window stage options")]
    [InlineData("close button", "alert guide popup settings window stage options")] // closes all menus at once
    [InlineData("tap beside it", "alert guide popup settings window stage options")]
    public void Windows_are_closed_from_front_to_back(string way, string expected)
    {
        using Layered game = new();
        Show<SceneOverlayManager>("options");
        Show<SceneTopOverlayManager>("stage");
        Show<WindowOverlayManager>("window");
        Show<MetroOverlayManager>("menu");
        Show<MetroOverlayManager>("settings");
        Show<PopupOverlayManager>("popup");
        game.Hub.ShowDealerMessageWindow(new DealerMessageWindowOptions { windowId = "guide", showCloseButton = true },
            new() { message = "Hey" });
        Show<SystemOverlayManager>("alert");

        List<string> closed = [];
        // One second lets a closed window leave the screen before the next front one is read. The
        // limit of 10 ends the loop if a window does not close.
        for (game.Stage.Play(1); Front() is { } front && closed.Count < 10; game.Stage.Play(1))
        {
            closed.Add(front.GetOptions()!.windowId!);
            if (way == "back key") game.PressBack();
            else if (way == "close button") game.Stage.Click(front.CloseButton!);
            else foreach (bool down in new[] { true, false })
            {
                game.App.Pointer.Feed(new(8, 8), down);
                game.Stage.Play(TestGame.Frame);
            }
        }
        Assert.Equal(expected, string.Join(" ", closed));

        // The last window in the order of the screen counts as the front one.
        ClosableWindowCtrl? Front() => game.App.Screen.All<ClosableWindowCtrl>().LastOrDefault();

        static void Show<T>(string id) where T : OverlayLayer<T> =>
            OverlayLayer<T>.instance!.ShowWindow(Templates.WindowFrame,
                new() { windowId = id, closableOnExitButton = true, closeOnMaskClick = true });
    }
}
