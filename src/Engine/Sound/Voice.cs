namespace Engine;

/// <summary>One playing of a <see cref="Sound"/>. A routine can wait for its end: <c>yield return voice;</c></summary>
public sealed class Voice : IWork
{
    readonly Clock _clock;
    readonly double _start;

    internal Voice(Clock clock, Sound sound, Node? at, bool loops) =>
        (_clock, _start, Sound, At, Loops) = (clock, clock.RealTime, sound, at, loops);

    public Sound Sound { get; }

    /// <summary>From 0 to 1, before distance makes it quieter.</summary>
    public float Volume { get; set; } = 1;

    public bool IsPlaying => !IsStopped && (Loops || Elapsed < Sound.Seconds / Speed);

    bool IWork.IsRunning => IsPlaying;

    internal Node? At { get; }

    /// <summary>Not of the interface, though it may be heard everywhere.</summary>
    internal bool IsOfScene { get; init; }
    internal bool Loops { get; }

    /// <summary>1 is as it was made; 2 is an octave higher, and over in half the time.</summary>
    internal float Speed { get; init; } = 1;
    internal double Elapsed => _clock.RealTime - _start;
    internal volatile bool IsStopped;

    /// <summary>What each ear shall hear of it: set by the game, followed by the mixer.</summary>
    internal float Left, Right;

    /// <summary>What is being played already and this one takes over from, wherever that is when it begins.</summary>
    internal Voice? Follows;

    /// <summary>
    /// How much of it has been heard, in samples. It goes on counting when it begins again; whoever sets it begins there.
    /// </summary>
    internal long Passed;

    /// <summary>The mixer's own: where it has come to, and how loud it was there.</summary>
    internal double Position;
    internal float LeftNow = -1, RightNow;
    internal volatile bool IsMixed;

    public void Stop() => IsStopped = true;

    public static implicit operator Wait(Voice voice) => Wait.For(voice);
}
