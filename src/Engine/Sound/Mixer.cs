namespace Engine;

/// <summary>Adds up all voices into what the loudspeakers play. The device asks for it from a thread of its own.</summary>
public sealed class Mixer
{
    /// <summary>Above this, loud moments are bent instead of cut.</summary>
    const float Knee = 0.7f;

    /// <summary>Seconds in which everything goes and comes back.</summary>
    const float Breath = 0.2f;

    readonly Lock _lock = new();
    readonly List<Voice> _voices = [];
    float _open = 1;

    /// <summary>Whether anybody listens. Nothing is loaded for nobody.</summary>
    public bool IsHeard { get; private set; }

    /// <summary>The game stands still: its sounds stop where they are and go on there.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Nothing is heard, but all of it goes on.</summary>
    public bool IsMuted { get; set; }

    /// <param name="frames">Left and right in turn, 44,100 times a second.</param>
    public void Fill(Span<float> frames)
    {
        IsHeard = true;
        frames.Clear();
        if (IsPaused && _open == 0) return;
        lock (_lock)
        {
            foreach (var voice in _voices) if (voice.LeftNow < 0) Begin(voice);
            foreach (var voice in _voices) Mix(voice, frames);
        }
        float step = (IsPaused || IsMuted ? -1 : 1) / (Breath * 2 * Basics.Wave.Rate);
        foreach (ref float sample in frames)
        {
            sample *= _open = Math.Clamp(_open + step, 0, 1);
            float size = Math.Abs(sample);
            if (size > Knee) sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), sample);
        }
    }

    internal void Add(Voice voice)
    {
        lock (_lock) _voices.Add(voice);
    }

    /// <summary>Lets go of those that were heard to their end.</summary>
    internal void Sweep()
    {
        lock (_lock) _voices.RemoveAll(voice => voice.IsMixed || (!IsHeard && !voice.IsPlaying));
    }

    /// <summary>Before any of them moves on: who takes over has to be where the other one is, to the sample.</summary>
    static void Begin(Voice voice)
    {
        if (voice.Sound.Wave is not { } wave) return;
        if (voice.Follows is { } last) voice.Passed = last.Passed;
        voice.Follows = null;
        voice.Position = wave.At(voice.Passed);
        // as sharply as it was made, but no click in the middle of it
        (voice.LeftNow, voice.RightNow) = voice.Passed > 0 ? (0, 0) : (voice.Left, voice.Right);
    }

    /// <summary>Loudness follows within one call, so that nothing clicks when it is stopped or turned down.</summary>
    static void Mix(Voice voice, Span<float> frames)
    {
        if (voice.IsMixed) return;
        if (voice.LeftNow < 0 || voice.Sound.Wave is not { } wave)
        {
            voice.IsMixed = !voice.IsPlaying; // it never came
            return;
        }
        float left = voice.IsStopped ? 0 : voice.Left, right = voice.IsStopped ? 0 : voice.Right;
        int count = frames.Length / 2, length = wave.Length;
        float leftStep = (left - voice.LeftNow) / count, rightStep = (right - voice.RightNow) / count;
        for (int i = 0; i < count; i++)
        {
            if (voice.Position >= length)
            {
                if (!voice.Loops || length == 0)
                {
                    voice.IsMixed = true;
                    return;
                }
                voice.Position = wave.Return;
            }
            int at = (int)voice.Position, next = at + 1 < length ? wave.Channels : 0; // between two samples lies a straight line
            float part = (float)(voice.Position - at);
            at *= wave.Channels;
            frames[i * 2] += float.Lerp(wave.Samples[at], wave.Samples[at + next], part) / 32768 * (voice.LeftNow += leftStep);
            at += wave.Channels - 1;
            frames[i * 2 + 1] += float.Lerp(wave.Samples[at], wave.Samples[at + next], part) / 32768 * (voice.RightNow += rightStep);
            voice.Position += voice.Speed;
        }
        (voice.LeftNow, voice.RightNow) = (left, right);
        voice.Passed += count;
        if (voice.IsStopped) voice.IsMixed = true;
    }
}
