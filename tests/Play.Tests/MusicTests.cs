/*
 * Opens and closes windows in a hood and compares the names of the background tracks with the
 * order in which the app started them. The constructor serves the sounds before it enters the
 * hood, so that the hood's first track is on record.
 */
namespace Play.Tests;

public sealed class MusicTests : IDisposable
{
    readonly Home _home = new(start: "month");

    public MusicTests()
    {
        new SoundShelf(_home.GameFolder).Serve(_home.App.Sounds);
        _home.PlayToHood();
        _home.PlayToOpenView();
    }

    public void Dispose() => _home.Dispose();

    /// <summary>The tracks that have begun, oldest first.</summary>
    string[] Heard => [.. _home.App.Sounds.Played.Select(static played => played.Name).Where(static name => name.Contains("_bg") || name.Contains("beats_"))];

    [Fact]
    public void Windows_bring_their_music_and_the_hood_goes_on_with_its_own()
    {
        var hub = UIController.instance!;
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        hub.ShowTrainingWindow(pub);
        _home.Play(2);
        hub.ShowMarketWindow();
        _home.Play(2);
        WindowOverlayManager.instance!.CloseAllActiveWindows(); // the pub is still open
        _home.Play(2);
        SceneTopOverlayManager.instance!.CloseAllActiveWindows();
        _home.Play(2);
        // From here to the end nothing may start another track: not the selection, not leaving and
        // returning, and not 200 seconds of play.
        SceneController.instance.eventsHelper.SetSelectedItem(pub);
        _home.App.Leave();
        _home.App.Return();
        _home.Play(200);
        Assert.Equal(["play_mode_bg", "beats_train", "beats_purchase", "beats_train", "play_mode_bg"], Heard);
    }
}
