namespace Engine;

/// <summary>Mixes all voices into the audio output. The audio device calls it on its own thread.</summary>
public sealed class Mixer
{
    /// <summary>Loud samples above this level are compressed instead of clipped.</summary>
    const float Knee = 0.7f;

    /// <summary>Seconds for fading out and in when the sound is paused, muted or switched on again.</summary>
    const float Breath = 0.2f;

    readonly Lock _lock = new();
    readonly List<Voice> _voices = [];
    float _open = 1;

    /// <summary>True after the audio device has asked for samples. Without a device, no sounds are loaded.</summary>
    public bool IsHeard { get; private set; }

    /// <summary>Pauses all sounds. They continue at the same position afterwards.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Makes all sounds inaudible while they continue to play.</summary>
    public bool IsMuted { get; set; }

    /// <summary>Writes the next samples of the output.</summary>
    /// <param name="frames">Left and right channel in turn, 44,100 pairs per second.</param>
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

    /// <summary>Removes the voices that have ended.</summary>
    internal void Sweep()
    {
        lock (_lock)
        {
            for (int i = _voices.Count - 1; i >= 0; i--) // PERF: a lambda with IsHeard would allocate memory for each sound
                if (_voices[i].IsMixed || !IsHeard && !_voices[i].IsPlaying) _voices.RemoveAt(i);
        }
    }

    /// <summary>
    /// Sets the start position of a voice. All new voices begin before any voice advances,
    /// so that a voice which takes over from another one starts at exactly the same sample.
    /// </summary>
    static void Begin(Voice voice)
    {
        if (voice.Sound.Wave is not { } wave) return;
        if (voice.Follows is { } last) voice.Passed = last.Passed;
        voice.Follows = null;
        voice.Position = wave.At(voice.Passed);
        // A sound starts at full volume, but fades in if it starts in the middle, to avoid a click.
        (voice.LeftNow, voice.RightNow) = voice.Passed > 0 ? (0, 0) : (voice.Left, voice.Right);
    }

    /// <summary>Adds the samples of a voice. A change of volume is spread over the whole call, to avoid clicks.</summary>
    static void Mix(Voice voice, Span<float> frames)
    {
        if (voice.IsMixed) return;
        if (voice.LeftNow < 0 || voice.Sound.Wave is not { } wave)
        {
            voice.IsMixed = !voice.IsPlaying; // it ended before it was loaded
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
                voice.Position = wave.LoopStart;
            }
            int at = (int)voice.Position, next = at + 1 < length ? wave.Channels : 0; // linear interpolation between two samples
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
