/*
 * Checks which sounds play and how loud they are, without an audio device. Hear advances the game
 * by ten milliseconds, lets the mixer fill the shared buffer _frames and returns its last pair of
 * values, so a test can compare levels as plain percentages. Steady supplies clips whose constant
 * level makes sums easy to predict, while rising slopes reveal the position and speed of playback.
 * After a change, many tests call Hear once without looking at the result, because the level may
 * still be moving in that buffer.
 */
using System.Text;
using Basics;

namespace Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly TestGame _stage = new();
    /// <summary>
    /// Left and right values alternate, so 441 pairs at 44100 per second need 882 places.
    /// </summary>
    readonly float[] _frames = new float[2 * 441]; // ten milliseconds

    Sounds Sounds => _stage.App.Sounds;

    public void Dispose() => _stage.Dispose();

    /// <summary>Creates a loaded sound with a constant level. It lasts half a second, so that it ends during the test.</summary>
    static Sound Steady(short level, int channels = 1, float seconds = 0.5f) =>
        Sound.Read(new Wave(channels, [.. Enumerable.Repeat(level, (int)(Wave.Rate * seconds) * channels)]).ToFile())!;

    /// <summary>Plays ten milliseconds and returns the last value of both channels, in percent of the maximum.</summary>
    (int Left, int Right) Hear()
    {
        // The step comes first, so that changes made by the test reach the mixer before it is
        // read.
        _stage.App.Step(0.01f);
        Sounds.Mixer.Fill(_frames);
        // A level of 3277 is 3277 / 32768 = 0.1 and is returned as 10.
        return ((int)MathF.Round(_frames[^2] * 100), (int)MathF.Round(_frames[^1] * 100));
    }

    [Fact]
    public void Played_sounds_are_recorded_without_an_audio_device()
    {
        var clips = new Dictionary<string, Sound>();
        // The function that would load the clip throws, so the test also shows that nothing is
        // loaded as long as nobody reads the mixer.
        foreach (string name in (string[])["tap", "tune"])
            clips[name] = new(name, 0.5f, () => throw new InvalidOperationException("nobody listens"));
        Sounds.Library = clips.GetValueOrDefault;
        // The dictionary distinguishes upper and lower case, and an unknown name gives null.
        Assert.Null(Sounds.Find("Tap"));
        var voice = Sounds.Play(Sounds.Find("tap")!);
        _stage.Play(0.25f);
        Assert.True(voice.IsPlaying);
        Sounds.Music.Play(Sounds.Find("tune"));
        // 0.26 seconds are rounded up to 17 frames. With the 16 before, 33 / 64 = 0.516 seconds
        // have passed, just more than the clip's 0.5.
        _stage.Play(0.26f);
        Assert.False(voice.IsPlaying);
        Assert.Equal([new(0, "tap"), new(0.25, "tune")], Sounds.Played);
    }

    [Fact]
    public void Sounds_get_quieter_with_distance_and_stop_with_their_node()
    {
        var here = Sounds.Listener = _stage.App.Root.Add(new Node());
        var there = _stage.App.Root.Add(new Node { Position = new(25, 0, 0) });
        Sounds.Play(Steady(3277), there, loops: true);
        Assert.Equal((4, 6), Hear()); // to the right, at half the range
        there.Position = new(0, 0, 500);
        Hear();
        // Twenty times as far away as before, a fifth of the level still remains. Both sides are
        // equal, because the node is no longer to the right.
        Assert.Equal((2, 2), Hear());
        here.Position = there.Position;
        Hear();
        Assert.Equal((10, 10), Hear());
        there.Destroy();
        Hear();
        Assert.Equal((0, 0), Hear());
    }

    /// <summary>For example the jingle for a finished building, if the player closes its page quickly and the next one opens.</summary>
    [Theory, InlineData(true, 10), InlineData(false, 20)]
    public void A_melody_that_starts_again_replaces_itself(bool isMelody, int heard)
    {
        Sound jingle = new("jingle", 1, static () => new(1, [.. Enumerable.Repeat((short)3277, Wave.Rate)])) { Leads = isMelody };
        jingle.Load();
        // Until loading has finished, the first Hear might find only silence.
        SpinWait.SpinUntil(() => jingle.IsLoaded);
        Sounds.Play(jingle);
        Hear();
        Sounds.Play(jingle);
        Hear();
        // Two copies of 10 percent add up to 20, whereas a melody stops its first copy and stays
        // at 10.
        Assert.Equal((heard, heard), Hear());
    }

    [Fact]
    public void Muting_takes_effect_immediately_and_loops_resume_afterwards()
    {
        var place = _stage.App.Root.Add(new Node());
        // Without a node, a sound belongs to the interface, with a node to the scene. The levels
        // 10 and 20 differ, so that each sum tells which of them is heard.
        Sounds.Play(Steady(3277), loops: true);
        Sounds.Play(Steady(6554), place, loops: true);
        Assert.Equal((30, 30), Hear());
        Sounds.InterfaceOn = false;
        // No buffer is skipped here: the change has to be complete within ten milliseconds.
        Assert.Equal((20, 20), Hear());
        Sounds.SceneOn = false;
        Assert.Equal((0, 0), Hear());
        // A sound started while muted is dropped, unlike the loops, which continue below.
        Assert.False(Sounds.Play(Steady(3277)).IsPlaying);
        Sounds.InterfaceOn = Sounds.SceneOn = true;
        Assert.Equal((30, 30), Hear());
        Sounds.StopAll(place);
        Assert.Equal((10, 10), Hear());
    }

    [Fact]
    public void A_node_replaces_only_its_own_copy_of_a_sound()
    {
        Sounds.Listener = _stage.App.Root;
        Node gun = _stage.App.Root.Add(new Node()), other = _stage.App.Root.Add(new Node());
        Sound shot = Steady(3277), hit = Steady(6554);
        // The last call repeats both sound and node of the first and ends it. The others differ
        // from it in the sound or in the node.
        Voice[] voices = [Sounds.Play(shot, gun), Sounds.Play(hit, gun), Sounds.Play(shot, other), Sounds.Play(shot, gun)];
        Assert.Equal([false, true, true, true], voices.Select(static voice => voice.IsPlaying));
    }

    /// <summary>Four times as many sounds are only twice as loud, so that the music remains audible in a large fight.</summary>
    [Theory]
    [InlineData(8, 8)]
    [InlineData(32, 16)]
    public void Many_sounds_of_the_scene_are_all_quieter(int count, int percent)
    {
        Sounds.Listener = _stage.App.Root;
        // Each call of Steady creates another sound, so none replaces an earlier one on the same
        // node. Each has a level of 1 percent.
        for (int i = 0; i < count; i++) Sounds.Play(Steady(328), _stage.App.Root);
        // Eight sounds are heard in full, 8 x 1 percent. With 32, each is halved, which gives 16.
        Assert.Equal((percent, percent), Hear());
        Sounds.Play(Steady(3277)); // the interface is not affected
        Assert.Equal((percent + 10, percent + 10), Hear());
    }

    [Fact]
    public void Clicks_are_heard_even_if_the_scene_plays_too_many_sounds()
    {
        for (int i = 0; i < 100; i++) Sounds.Play(Steady(328), _stage.App.Root);
        // The scene has reached its limit, so Play returns a voice that is not playing. The sound
        // without a node is still accepted.
        Assert.False(Sounds.Play(Steady(328), _stage.App.Root).IsPlaying);
        Assert.True(Sounds.Play(Steady(328)).IsPlaying);
    }

    [Fact]
    public void Sounds_pause_with_the_game_and_resume_at_the_same_position()
    {
        // Each sample has its own index as its value, so the level tells the position: 1 percent
        // is about 328 samples.
        var slope = Sound.Read(new Wave(1, [.. Enumerable.Range(0, 30000).Select(static i => (short)i)]).ToFile())!;
        Sounds.Play(slope);
        int heard = Hear().Left;
        _stage.App.Leave();
        // Reads a whole second without a step. If the clip continued silently, its 30000 samples
        // would be over by then.
        for (int i = 0; i < 100; i++) Sounds.Mixer.Fill(_frames);
        Assert.Equal(0, _frames[^1]);
        _stage.App.Return();
        // Together with the last call, 23 buffers advance by 10143 samples or 31 percent. The rest
        // of the expected range is played during the fades.
        for (int i = 0; i < 22; i++) Hear();
        Assert.InRange(Hear().Left, heard + 50, heard + 62); // includes the time for fading out and in
    }

    [Fact]
    public void Sounds_vary_in_pitch_unless_they_are_looped()
    {
        var slope = new Wave(1, [.. Enumerable.Range(0, 30000).Select(static i => (short)i)]);
        Sound noise = new("slope", slope.Seconds, () => slope) { Variety = 0.03f };
        // A loop is not skipped when loading takes long, so it can be used to wait for the clip.
        var first = Sounds.Play(noise, loops: true);
        Assert.True(SpinWait.SpinUntil(() => Hear() != (0, 0), TimeSpan.FromSeconds(20))); // now it is loaded
        first.Stop();
        Hear();
        float Heard(bool loops)
        {
            var voice = Sounds.Play(noise, loops: loops);
            Hear(); // 441 samples
            // At normal speed, the last of 441 samples is number 440 and has that value, so the
            // result is the speed: 1 is normal, and 1.03 is 3 percent faster.
            float height = _frames[^1] * 32768 / 440;
            voice.Stop();
            // Lets the stopped voice fade out, or it would be added to the next measurement.
            Hear();
            return height;
        }
        float[] heights = [.. Enumerable.Range(0, 40).Select(_ => Heard(loops: false))];
        Assert.All(heights, static height => Assert.InRange(height, 0.969f, 1.031f));
        // The speeds can differ by 0.06 at most, from 0.97 to 1.03. Forty attempts should cover
        // the greater part of that.
        Assert.True(heights.Max() - heights.Min() > 0.04f);
        Assert.Equal(1, Heard(loops: true), 0.0001f);
    }

    [Fact]
    public void Many_loud_sounds_are_compressed_without_clipping()
    {
        for (int i = 0; i < 200; i++) Sounds.Play(Steady(30000));
        Hear();
        // A single sound already reaches 30000 / 32768 = 0.92, so a plain sum would be far above
        // 1.
        Assert.All(_frames, sample => Assert.InRange(sample, 0.9f, 1));
        // Sounds that were refused because too many were playing are not recorded.
        Assert.True(Sounds.Played.Count < 100);
    }

    /// <summary>A click must not be heard late, but a fanfare may.</summary>
    [Fact]
    public void A_short_sound_that_takes_too_long_to_load_is_skipped()
    {
        using var gate = new ManualResetEventSlim();
        // The length is stated separately from the samples, so it is known before loading. It
        // decides whether a late sound is still wanted.
        Sound Slow(float seconds) => new("slow", seconds, () =>
        {
            gate.Wait();
            return new(1, [.. Enumerable.Repeat((short)3277, 44100)]);
        });
        Hear(); // sounds are only loaded once the mixer has been read
        Voice[] voices = [Sounds.Play(Slow(1)), Sounds.Play(Slow(3)), Sounds.Play(Slow(1), loops: true)];
        _stage.Play(0.5f);
        Assert.Equal([false, true, true], voices.Select(static voice => voice.IsPlaying));
        // Leaves the loop as the only voice. If one of the others were played after loading, the
        // level would be 20 instead of 10.
        voices[1].Stop();
        gate.Set();
        Assert.True(SpinWait.SpinUntil(() => Hear() == (10, 10), TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public void Idle_frames_with_sound_allocate_nothing()
    {
        Sounds.Listener = _stage.App.Root;
        Sounds.Play(Steady(3277), _stage.App.Root.Add(new Node()), loops: true);
        Sounds.Music.Play(Steady(3277));
        // Loading and first-time work happen here, so that they are not counted below.
        for (int i = 0; i < 50; i++) Hear();
        Assert.Equal(0, TestGame.Allocates(() => { for (int i = 0; i < 100; i++) Hear(); }));
    }

    [Theory]
    [InlineData(1, 8, 22050, "40")]
    [InlineData(1, 16, 44100, "0040")]
    [InlineData(1, 24, 44100, "000040")]
    [InlineData(3, 32, 48000, "0000003F")]
    public void Wav_files_of_every_bit_depth_and_sample_rate_are_read(int kind, int depth, int rate, string half)
    {
        // A sample at half of the maximum. With 8 bits, silence is in the middle of the range, so half is 0xC0.
        byte[] sample = Convert.FromHexString(half);
        if (depth == 8) sample[0] = 0xC0;
        // A tenth of a second, for example 2205 samples at a rate of 22050.
        byte[] data = [.. Enumerable.Repeat(sample, rate / 10).SelectMany(bytes => bytes)];
        using var file = new MemoryStream();
        using (var writer = new BinaryWriter(file, Encoding.ASCII))
        {
            // An unknown chunk comes before the format. Its length of 3 is odd, so a filling byte
            // follows that the reader must skip as well.
            writer.Write("RIFF????WAVELIST"u8);
            writer.Write(3);
            writer.Write("abc\0fmt "u8);
            writer.Write(16);
            writer.Write((short)kind);
            writer.Write((short)1);
            writer.Write(rate);
            writer.Write(rate * depth / 8);
            writer.Write((short)(depth / 8));
            writer.Write((short)depth);
            writer.Write("data"u8);
            writer.Write(uint.MaxValue); // an unknown length
            writer.Write(data);
        }
        var wave = Wave.Read(file.ToArray())!;
        Assert.Equal(0.1f, wave.Seconds, 0.001f);
        // Every format is converted to 16 bits, where half of the maximum is 16384. The range
        // allows for rounding.
        Assert.All(wave.Samples, value => Assert.InRange(value, 16380, 16390));
    }

    [Fact]
    public void A_truncated_wav_file_does_not_cause_a_crash()
    {
        byte[] file = new Wave(2, new short[100]).ToFile();
        // Tries every possible cut, from an empty file to one that lacks its last byte. The result
        // does not matter, as long as nothing is thrown.
        for (int length = 0; length < file.Length; length++) _ = Wave.Read(file.AsSpan(0, length));
        Assert.Null(Sound.Read("not a sound at all"u8));
    }
}
