namespace SoundForge;

/// <summary>Plays one note: its key, its seconds, and how hard it is struck from 0 to 1.</summary>
delegate Strip Instrument(double key, double seconds, double force);

/// <summary>An instrument at its place in front of the listener.</summary>
/// <param name="Side">-1 is left, 1 is right.</param>
/// <param name="Far">How much of the room is heard with it.</param>
/// <param name="Echo">How loud it comes back after three sixteenths.</param>
sealed record Player(Instrument Instrument, double Loudness, double Side = 0, double Far = 0.15, double Echo = 0);

/// <summary>
/// Who plays, and what they play when nobody tells them otherwise. Their figures are sixteenths, of one bar or of some that take
/// turns. Drums are struck as hard as the digit says; of the others a sign begins a note, a dash holds it and a dot is silence.
/// </summary>
sealed record Band
{
    public required (Player Player, string Figure, string Fill)[] Drums { get; init; }

    /// <summary>They come in when there is more to celebrate.</summary>
    public required (Player Player, string Figure, string Fill)[] Extras { get; init; }

    /// <summary>R is the root, 3 and 5 are above it, 8 an octave; n leads to the next chord. With each chord it begins at the root.</summary>
    public required (Player Player, string Figure) Bass { get; init; }

    /// <summary>x is the whole chord, 1 its lowest note, 2 the one above.</summary>
    public required (Player Player, string Figure) Chords { get; init; }

    /// <summary>The same, for a second pair of hands that comes in with the extras.</summary>
    public (Player Player, string Figure)? Strum { get; init; }

    public required Player Carpet { get; init; }

    public required Player Lead { get; init; }

    /// <summary>Plays the other tune.</summary>
    public required Player Other { get; init; }
}
