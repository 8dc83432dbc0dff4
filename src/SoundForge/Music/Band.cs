namespace SoundForge;

/// <summary>Plays a note. The arguments are its key, its duration in seconds, and its force from 0 to 1.</summary>
delegate Strip Instrument(double key, double seconds, double force);

/// <summary>An instrument and its place in the stereo mix.</summary>
/// <param name="Pan">From -1 for left to 1 for right.</param>
/// <param name="Reverb">Amount of reverb.</param>
/// <param name="Echo">Loudness of the echo, which follows after three sixteenths.</param>
sealed record Player(Instrument Instrument, double Loudness, double Pan = 0, double Reverb = 0.15, double Echo = 0);

/// <summary>
/// The players of a band and the figures that they repeat. A figure contains one character per
/// sixteenth, for one bar or for several bars in turn. For drums, a digit is the force of a beat.
/// For other instruments, a letter or digit begins a note, a dash holds it and a dot is silence.
/// </summary>
sealed record Band
{
    public required (Player Player, string Figure, string Fill)[] Drums { get; init; }

    /// <summary>Additional drums for the louder parts.</summary>
    public required (Player Player, string Figure, string Fill)[] Extras { get; init; }

    /// <summary>
    /// R is the root, 3 and 5 are the third and the fifth above it, 8 is the
    /// octave, and n leads to the next chord. Each new chord starts with its root.
    /// </summary>
    public required (Player Player, string Figure) Bass { get; init; }

    /// <summary>x is the whole chord, 1 its lowest note, 2 the next one above.</summary>
    public required (Player Player, string Figure) Chords { get; init; }

    /// <summary>Figure for a second chord instrument, which plays together with <see cref="Extras"/>.</summary>
    public (Player Player, string Figure)? Strum { get; init; }

    /// <summary>Plays each chord as a long, quiet background.</summary>
    public required Player Pad { get; init; }

    /// <summary>Plays the tune.</summary>
    public required Player Lead { get; init; }

    /// <summary>Plays the second tune of each part.</summary>
    public required Player Other { get; init; }
}
