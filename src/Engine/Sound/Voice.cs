namespace Engine;

/// <summary>A single playback of a <see cref="Sound"/>. Routines can wait for its end: <c>yield return voice;</c></summary>
public sealed class Voice : IWork
{
    readonly Clock _clock;
    readonly double _start;

    internal Voice(Clock clock, Sound sound, Node? at, bool loops) =>
        (_clock, _start, Sound, At, Loops) = (clock, clock.RealTime, sound, at, loops);

    public Sound Sound { get; }

    /// <summary>From 0 to 1, before distance reduces it.</summary>
    public float Volume { get; set; } = 1;

    public bool IsPlaying => !IsStopped && (Loops || Elapsed < Sound.Seconds / Speed);

    bool IWork.IsRunning => IsPlaying;

    internal Node? At { get; }

    /// <summary>True if the sound belongs to the scene, even if it has no position.</summary>
    internal bool IsOfScene { get; init; }
    internal bool Loops { get; }

    /// <summary>Playback speed. 1 is the original speed; 2 is an octave higher and takes half the time.</summary>
    internal float Speed { get; init; } = 1;
    internal double Elapsed => _clock.RealTime - _start;
    internal volatile bool IsStopped;

    /// <summary>Target volume for each ear. The game sets it, and the mixer follows.</summary>
    internal float Left, Right;

    /// <summary>The playing voice that this one replaces. Playback starts at the position which that voice has reached.</summary>
    internal Voice? Follows;

    /// <summary>Number of samples played, including repetitions. Set it before the start to begin at a later position.</summary>
    internal long Passed;

    /// <summary>Used only by the mixer: current position in the samples, and current volume for each ear, -1 before the start.</summary>
    internal double Position;
    internal float LeftNow = -1, RightNow;
    internal volatile bool IsMixed;

    public void Stop() => IsStopped = true;

    public static implicit operator Wait(Voice voice) => Wait.For(voice);
}
