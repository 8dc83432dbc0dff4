namespace Play.Tests;

/// <summary>Opens all windows in the running game, while the player is at home.</summary>
public sealed class OpeningTests
{
    [Fact]
    public void Every_sample_window_opens_and_closes()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        foreach (var window in Sample.Windows)
        {
            int before = Labels();
            window.Open(UIController.instance!);
            home.PlayUntil(() => Labels() > before, window.Name);
            Gallery.CloseWindows(home.App);
            home.Play(1.2f);
            home.PlayUntil(() => // some windows are followed by another one
            {
                if (!SceneVisibility.IsUncovered) Gallery.CloseWindows(home.App);
                return SceneVisibility.IsUncovered;
            }, $"the end of {window.Name}");
        }

        int Labels() => home.App.Screen.All<Label>().Count(static label => label.Letters.Count > 0);
    }
}
