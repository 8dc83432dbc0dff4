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
        Show("B"); // is there already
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
        metro.CloseActiveWindow(); // leaves all of them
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
}
