namespace Game.Tests;

public class MetroTests
{
    [Fact]
    public void Menus_lead_to_each_other_and_back()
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
        Assert.Equal(("A", false, ""), (Seen(), BackButton(), closed));
        Show("B");
        Show("C");
        metro.DeleteLastNavigationHistory();
        metro.GoBack();
        Assert.Equal("A", Seen());
        game.PressBack();
        Assert.Equal(("", "A"), (Seen(), closed));

        Show("A");
        Show("B");
        metro.CloseActiveWindow(); // closes all menus
        Assert.Equal(("", 0, "AB"), (Seen(), metro.GetWindowCount(), closed));

        void Show(string id)
        {
            metro.ShowWindow(Templates.WindowFrame, new() { windowId = id });
            Assert.Equal(id, Seen());
        }

        bool BackButton() => metro.ActiveMetroWindow!.BackButton!.Active;

        string Seen()
        {
            game.Stage.Play(Layered.Settled);
            return Layered.Titles(metro);
        }
    }

    [Fact]
    public void Whoever_is_back_before_the_last_menu_has_left_begins_anew()
    {
        using Layered game = new();
        var metro = MetroOverlayManager.instance!;
        foreach (string id in new[] { "A", "B" }) Show(id);
        metro.CloseActiveWindow();
        game.PressBack(); // must not return to A, which is closed as well
        Show("B");
        Assert.Equal(("B", 1, false), (Layered.Titles(metro), metro.GetWindowCount(), metro.ActiveMetroWindow!.BackButton!.Active));

        void Show(string id)
        {
            metro.ShowWindow(Templates.WindowFrame, new() { windowId = id });
            game.Stage.Play(Layered.Settled);
        }
    }
}
