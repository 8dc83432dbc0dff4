/*
 * Checks which sounds SoundController passes on, without playing any audio. The constructor gives
 * a bare App a small sound library and attaches Main, and the tests then count or name the entries
 * in Played. Time moves only when Play steps the app.
 */
namespace Play.Tests;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// A power of two, so adding up frames causes no rounding errors.
    /// </summary>
    const float Frame = 1 / 64f;

    readonly App _app = new(new(1280, 720));

    public SoundTests()
    {
        // The loader throws, so a test that tried to read audio data would fail. Names missing
        // from the dictionary give null.
        var sounds = new[] { "woosh", "click", "home" }.ToDictionary(name => name,
            name => new Sound(name, seconds: 5, () => throw new NotSupportedException("Nobody listens.")));
        _app.Sounds.Library = sounds.GetValueOrDefault;
        _app.Root.Attach(new Main());
    }

    static SoundController Sound => SoundController.instance;

    string Heard => string.Join(' ', _app.Sounds.Played.Select(played => played.Name));

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Play rounds up to whole frames: 0.05 becomes 4 frames or 0.0625 seconds, and 0.2 becomes 13
    /// or about 0.203.
    /// </summary>
    [Theory]
    [InlineData(0.05, SceneModes.Play, 1)]
    [InlineData(0.2, SceneModes.Play, 2)]
    [InlineData(0.15, SceneModes.Attack, 1)]
    [InlineData(0.25, SceneModes.Attack, 2)] // another explosion
    public void The_same_sound_is_not_repeated_immediately(double after, SceneModes mode, int times)
    {
        _app.Root.Attach(new SceneController { sceneMode = mode });
        Sound.Play("woosh");
        Play(after);
        Sound.Play("woosh");
        Sound.Play("click");
        Sound.Play("unknown");
        // The extra one is the click, as the unknown name adds nothing.
        Assert.Equal(times + 1, _app.Sounds.Played.Count);
        Sound.Play("woosh", skipRealTimeCheck: true);
        // Refused, because the same sound was played just before and a whole second is demanded.
        Sound.PlayWithTimeCheck("woosh", 1);
        Assert.Equal(times + 2, _app.Sounds.Played.Count);
    }

    [Fact]
    public void No_sounds_are_played_when_all_are_switched_off()
    {
        // Written straight to the store, so the settings must be loaded and applied before they
        // count.
        foreach (string key in new[] { "stuis", "stscs", "stbgs" }) LocalStore.instance.SetLocalSetting(key, "0");
        User.instance.settings.LoadLocalSettings();
        Sound.ApplySettings();
        Sound.Play("click");
        Sound.PlaySceneSound("woosh", _app.Root);
        Sound.SwitchBackgroundMusic("home");
        Play(1);
        Assert.Equal("", Heard);
    }

    /// <summary>Sounds of the scene without a position are heard everywhere.</summary>
    [Theory]
    [InlineData("stuis", "woosh")]
    [InlineData("stscs", "click")]
    public void UI_sounds_and_scene_sounds_are_switched_off_separately(string off, string heard)
    {
        User.instance.settings.UpdateLocalSettings(off, "0");
        Sound.Play("click");
        Sound.PlaySceneSound("woosh", at: null);
        Assert.Equal(heard, Heard);
    }

    void Play(double seconds)
    {
        for (double time = 0; time < seconds; time += Frame) _app.Step(Frame);
    }
}
