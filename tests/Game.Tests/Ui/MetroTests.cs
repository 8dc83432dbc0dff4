/*
 * Tests the navigation history of the menus that MetroOverlayManager shows, identified by their
 * windowId. ShowWindow adds a menu, the back key or GoBack returns to the one before, and
 * CloseActiveWindow drops the whole history. The helpers play the transition before the visible
 * ids are read.
 */
namespace Game.Tests;

public class MetroTests
{
    [Fact]
    public void The_back_key_returns_to_the_previous_menu()
    {
        using Layered game = new();
        var metro = MetroOverlayManager.instance!;
        string closed = "";
        metro.OnWindowEvent += (what, window) => closed += what == "CloseWindow" ? window.GetOptions()!.windowId : "";

        Show("A");
        Assert.False(BackButton());
        Show("B");
        Show("B"); // is already open
        Assert.Equal(("B", 2, true), (Seen(), metro.GetWindowCount(), BackButton()));
        game.PressBack();
        // Going back from B raises no CloseWindow event, hence the empty string.
        Assert.Equal(("A", false, ""), (Seen(), BackButton(), closed));
        Show("B");
        Show("C");
        // Removes B from the history A, B, C, so that going back from C leads straight to A.
        metro.DeleteLastNavigationHistory();
        metro.GoBack();
        Assert.Equal("A", Seen());
        game.PressBack();
        Assert.Equal(("", "A"), (Seen(), closed));

        Show("A");
        Show("B");
        metro.CloseActiveWindow(); // closes all menus
        // The first "A" is left from the earlier close. Only B, the visible menu, adds an event
        // now, although A disappears from the history as well.
        Assert.Equal(("", 0, "AB"), (Seen(), metro.GetWindowCount(), closed));

        void Show(string id)
        {
            metro.ShowWindow(Templates.WindowFrame, new() { windowId = id });
            Assert.Equal(id, Seen());
        }

        bool BackButton() => metro.ActiveMetroWindow!.BackButton!.Active;

        string Seen()
        {
            game.Stage.Play(Layered.WindowTransitionSeconds);
            return Layered.VisibleWindowIds(metro);
        }
    }

    [Fact]
    public void Opening_a_menu_while_all_others_close_starts_a_new_history()
    {
        using Layered game = new();
        var metro = MetroOverlayManager.instance!;
        foreach (string id in new[] { "A", "B" }) Show(id);
        metro.CloseActiveWindow();
        game.PressBack(); // must not return to A, which is closed as well
        Show("B");
        // A count of 1 without a back button shows that neither A nor the first B was carried
        // over.
        Assert.Equal(("B", 1, false),
            (Layered.VisibleWindowIds(metro), metro.GetWindowCount(), metro.ActiveMetroWindow!.BackButton!.Active));

        void Show(string id)
        {
            metro.ShowWindow(Templates.WindowFrame, new() { windowId = id });
            game.Stage.Play(Layered.WindowTransitionSeconds);
        }
    }
}
