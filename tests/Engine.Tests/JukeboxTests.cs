using Basics;

namespace Engine.Tests;

/// <summary>Each track is a rising slope, so that the value of a sample tells its position in the track.</summary>
public sealed class JukeboxTests : IDisposable
{
    const int Step = 441, Length = 30_000; // ten milliseconds; length of a slope in samples

    readonly TestGame _stage = new();
    readonly float[] _frames = new float[2 * Step];

    public JukeboxTests()
    {
        Music.Volume = 1;
        Hear(); // tracks are only loaded once the mixer has been read
    }

    Jukebox Music => _stage.App.Sounds.Music;

    public void Dispose() => _stage.Dispose();

    /// <summary>Plays for a while and returns the last sample.</summary>
    int Hear(float seconds = 0.01f)
    {
        for (int i = 0; i < (int)Math.Round(seconds * 100); i++)
        {
            _stage.App.Step(0.01f);
            _stage.App.Sounds.Mixer.Fill(_frames);
        }
        return (int)MathF.Round(_frames[^1] * 32768);
    }

    /// <summary>Creates a track that continues at sample 1000 after its end.</summary>
    static Sound Track(string name, Piece? piece = null)
    {
        Wave wave = new(1, [.. Enumerable.Range(0, Length).Select(static i => (short)(i / 2))], LoopStart: 1000);
        Sound track = new(name, wave.Seconds, () => wave) { Piece = piece };
        Load(track);
        return track;
    }

    static void Load(Sound sound)
    {
        sound.Load();
        Assert.True(SpinWait.SpinUntil(() => sound.IsLoaded, TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public void A_track_loops_and_only_the_latest_request_is_played_next()
    {
        Music.Play(Track("first"));
        Assert.Equal((Step * 10 - 1) / 2, Hear(0.1f));
        Assert.Equal((1000 + (Step * 110 - Length) % (Length - 1000) - 1) / 2, Hear(1), tolerance: 1);
        Music.Play(Track("between"), fade: 0.1f);
        Hear(0.05f);
        Music.Play(Track("last"), fade: 0.1f);
        Hear(0.2f);
        Assert.Equal(["first", "last"], _stage.App.Sounds.Played.Select(static played => played.Name));
    }

    [Fact]
    public void A_track_only_fades_out_when_the_next_one_is_loaded()
    {
        using ManualResetEventSlim gate = new();
        Sound slow = new("slow", 1, () =>
        {
            gate.Wait();
            return new(1, new short[Wave.Rate]);
        });
        Music.Play(Track("first"));
        Hear(0.1f);
        Music.Play(slow, fade: 0.1f);
        Assert.Equal((Step * 40 - 1) / 2, Hear(0.3f));
        gate.Set();
        Assert.True(SpinWait.SpinUntil(() => slow.IsLoaded, TimeSpan.FromSeconds(20)));
        Assert.Equal(0, Hear(0.2f));
    }

    /// <summary>The last quarter of a fade is as good as silent.</summary>
    [Fact]
    public void There_is_no_pause_between_two_tracks()
    {
        Music.Play(Track("first"));
        Hear(0.1f);
        Music.Play(Track("next"), fade: 1);
        Hear(0.6f);
        Assert.Equal("first", _stage.App.Sounds.Played.Last().Name);
        Hear(0.15f);
        Assert.Equal("next", _stage.App.Sounds.Played.Last().Name);
    }

    [Fact]
    public void Arrangements_of_a_piece_crossfade_in_sync_at_equal_volume()
    {
        Piece piece = new("piece", 0.1);
        Sound look = Track("look", piece), fight = Track("fight", piece);
        Music.Play(look);
        Hear(0.1f);
        Music.Play(fight, fade: 0.2f);
        // during a crossfade, both tracks together are as loud as one
        for (int i = 11; i <= 40; i++) Assert.InRange(Hear(), (Step * i - 1) / 2 - 30, (Step * i - 1) / 2 + 30);
        Assert.False(look.IsLoaded); // a loaded track takes megabytes
    }

    [Fact]
    public void A_piece_can_resume_at_the_bar_where_it_was_interrupted()
    {
        Piece streets = new("streets", 0.1), plans = new("plans", 0.1);
        Sound home = Track("home", streets);
        Music.Play(home);
        Hear(0.28f);
        Music.Play(Track("window", plans), fade: 0.05f);
        Hear(0.3f);
        Load(home);
        Music.Play(home, fade: 0.05f, goesOn: true);
        int at = Hear(0.1f) * 2 / Step; // in hundredths of a second
        Assert.InRange(at, 30, 36); // the first track was left at 0.3 s
        Music.Play(null, fade: 0.05f);
        Assert.Equal(0, Hear(0.1f));
        Music.Play(Track("home again", streets));
        Assert.InRange(Hear(0.05f) * 2 / Step, 4, 5);
    }

    [Fact]
    public void Music_is_quieter_during_speech()
    {
        Sound steady = Sound.Read(new Wave(1, [.. Enumerable.Repeat((short)10_000, Wave.Rate * 5)]).ToFile())!;
        Music.Play(steady);
        Hear();
        Sound speech = new("speech", 1, static () => new(1, new short[Wave.Rate])) { Leads = true };
        Load(speech);
        _stage.App.Sounds.Play(speech);
        Assert.InRange(Hear(0.1f), 6500, 7500);
        Assert.Equal(4000, Hear(0.2f), tolerance: 5);
        Assert.Equal(4000, Hear(0.65f), tolerance: 5);
        Assert.Equal(10_000, Hear(0.7f), tolerance: 5);
    }
}
