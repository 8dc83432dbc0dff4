namespace SoundForge;

/// <summary>The four pieces of music from which all tracks are arranged.</summary>
static class Scores
{
    /// <summary>Relaxed music for the player's hood, in D major.</summary>
    public static readonly Score Home = new(nameof(Home), 92, 0.56, new()
    {
        Drums =
        [
            (new(Drums.SoftKick, 0.62, 0, 0.04), "8.....6...8.....8.....6.8....5..", "8.....6.8...6.6."),
            (new(Drums.Rim, 0.67, 0.15, 0.25), "....8.......8.......8.......8..4", "....8.......8..5"),
            (new(Drums.Brush, 0.37, 0.1, 0.2), "....6.......6...", "....6.....4.6.66"),
            (new(Drums.Hat, 0.53, -0.3, 0.05), "6.3.6.3.6.3.6.3.6.3.6.3.6.3.6354", "6.3.6.3.6.3.6..."),
        ],
        Extras =
        [
            (new(Drums.Shaker, 0.18, 0.45, 0.1), "5364536453645364", "5364536453645364"),
            (new(Drums.Clap, 0.2, -0.1, 0.3), "....7.......7...", "....7.......7.5."),
            (new(Drums.HighConga, 0.22, 0.5, 0.2), "...5..6....5..6....5..6..5.5..6.", "...5..6..5.5.656"),
            (new(Drums.LowConga, 0.24, 0.4, 0.2), "..........66..............6.6...", "..........6.6..."),
        ],
        Bass = (new(Instruments.FingerBass, 0.42, 0, 0.03), "R-----.R5-..8-n-R-----.R--8-5-n-"),
        Chords = (new(Instruments.ElectricPiano, 0.3, -0.2, 0.2), "x-----x-...x---.x-----x-..x-x--."),
        Strum = (new(Instruments.DampedGuitar, 0.5, 0.45, 0.2), "1..2..3...2..3..1..2..3...3..21."),
        Pad = new(Instruments.Strings, 0.25, 0, 0.5),
        Lead = new(Instruments.Vibraphone, 0.52, 0.2, 0.3, 0.25),
        Other = new(Instruments.Whistle, 0.35, -0.15, 0.35, 0.28),
    }, new()
    {
        ['A'] = new("Gmaj9 | F#m7 | Em9 | A13 | Gmaj9 | F#m7 B7 | Em9 A13 | Dmaj9",
            "D5 - D5 E5 - F#5 - - | E5 - - C#5 - A4 - . | B4 - B4 C#5 - D5 - - | C#5 - - - - . A4 B4 | D5 - D5 E5 - F#5 - - | E5 - - C#5 - B4 - . | G5 - F#5 E5 - C#5 - E5 | D5 - - - - . . .",
            "F#5 - F#5 A5 - B5 - - | A5 - - E5 - C#5 - . | D5 - D5 F#5 - G5 - - | E5 - - - - . C#5 D5 | F#5 - F#5 A5 - B5 - - | A5 - - E5 - D#5 - . | B5 - A5 G5 - E5 - G5 | F#5 - - - - - . ."),
        ['B'] = new("Dmaj9 | Bm9 | Em9 | Gm6 | Dmaj9 | Bm9 | Em9 A13 | Dmaj9",
            "A5 - - - F#5 - E5 - | D5 - - - . . D5 E5 | G5 - - - E5 - D5 - | Bb4 - - - . . D5 E5 | A5 - - - F#5 - E5 - | D5 - - - . . D5 E5 | G5 - F#5 E5 - C#5 - E5 | D5 - - - - - . .",
            "F#5 - E5 D5 A4 - D5 - | F#5 - - A5 - F#5 D5 - | G5 - - F#5 E5 - B4 - | D5 - E5 - G5 - E5 D5 | A5 - - F#5 - E5 D5 - | F#5 - D5 - B4 - C#5 D5 | G5 - F#5 E5 C#5 - E5 A5 | F#5 - - - - - . ."),
        ['C'] = new("Gmaj7 | A13 | F#m7 | Bm9 | Em9 | Gm6 | Dmaj9 | Asus",
            "B4 - D5 - F#5 - - - | E5 - - C#5 - - . . | A4 - C#5 - E5 - - - | D5 - - B4 - - . . | G4 - B4 - D5 - F#5 - | E5 - - D5 Bb4 - - . | A4 - - - F#4 - A4 - | B4 - D5 - E5 - . .",
            "D5 - F#5 - B5 - - A5 | G5 - E5 - C#5 - . . | C#5 - E5 - A5 - - G5 | F#5 - D5 - B4 - . . | B4 - D5 - F#5 - G5 - | Bb4 - D5 - E5 - G5 - | F#5 - - - A5 - - - | G5 - E5 - D5 - . ."),
    });

    /// <summary>Quiet, playful music for planning, in D minor.</summary>
    public static readonly Score Planning = new(nameof(Planning), 104, 0.64, new()
    {
        Drums =
        [
            (new(Drums.Snap, 1, 0.25, 0.3), "....8.......8...", "....8.......8.5."),
            (new(Drums.Hat, 0.8, -0.35, 0.1), "6...5.4.6...5.4.", "6...5.4.6.4.5..."),
            (new(Drums.SoftKick, 0.6, 0, 0.04), "7.........5.....", "7.........5...6."),
        ],
        Extras =
        [
            (new(Drums.Brush, 0.3, -0.1, 0.2), "5.....4.5.....4.", "5.....4.5.4.5.5."),
            (new(Drums.Rim, 0.3, 0.4, 0.25), "..5...5..5......", "..5...5..5..5.55"),
        ],
        Bass = (new(Instruments.DoubleBass, 0.45, 0, 0.06), "R---3---5-.Rn---"),
        Chords = (new(Instruments.DampedGuitar, 0.75, -0.35, 0.15), "....x-....x.x-.."),
        Pad = new(Instruments.Organ, 0.13, 0.1, 0.35),
        Lead = new(Instruments.Clarinet, 0.26, 0.1, 0.25, 0.15),
        Other = new(Instruments.Marimba, 0.65, -0.15, 0.25, 0.18),
    }, new()
    {
        // The tune of Home in minor, so that players recognise it.
        ['A'] = new("Dm6 | Dm6 | Gm7 | A7 | Dm6 | Bb7 | A7 | Dm6",
            "D5 . D5 E5 . F5 - - | D5 - - B4 - A4 - . | G4 . G4 A4 . Bb4 - - | A4 - - C#5 - E5 - . | D5 . D5 E5 . F5 - - | F5 - - D5 - Bb4 - . | G5 - F5 E5 - C#5 - E5 | D5 - . A4 D5 . . .",
            "F5 . F5 G5 . A5 - - | F5 - - D5 - D5 - . | Bb4 . Bb4 C5 . D5 - - | C#5 - - E5 - G5 - . | F5 . F5 G5 . A5 - - | Ab5 - - F5 - D5 - . | Bb5 - A5 G5 - E5 - G5 | F5 - . E5 F5 . . ."),
        ['B'] = new("Gm7 | C9 | Fmaj7 | Bbmaj7 | Em7b5 | A7 | Dm6 | A7",
            "D5 - - - F5 - D5 - | C5 - - - . . E5 D5 | C5 - - - E5 - C5 - | Bb4 - - - . . D5 C5 | Bb4 - - - D5 - Bb4 - | A4 - - - . . A4 C#5 | D5 . D5 E5 . F5 - - | E5 - - C#5 - A4 - .",
            "F5 - - - Bb5 - F5 - | E5 - - - . . G5 F5 | E5 - - - A5 - E5 - | D5 - - - . . F5 E5 | D5 - - - G5 - D5 - | C#5 - - - . . C#5 E5 | F5 . F5 G5 . A5 - - | G5 - - E5 - C#5 - ."),
    });

    /// <summary>Cheerful music with steel drums for rewards, in F major.</summary>
    public static readonly Score Reward = new(nameof(Reward), 114, 0.53, new()
    {
        Drums =
        [
            (new(Drums.Kick, 0.34, 0, 0.04), "8...8...8...8...", "8...8...8...8.8."),
            (new(Drums.Clap, 0.34, 0.1, 0.25), "....8.......8...", "....8.......8.68"),
            (new(Drums.OpenHat, 0.26, -0.25, 0.1), "..6...6...6...6.", "..6...6...6....."),
            (new(Drums.Shaker, 0.24, 0.4, 0.1), "5454545454545454", "5454545454545454"),
        ],
        Extras =
        [
            (new(Drums.Cowbell, 0.19, 0.5, 0.15), "7..6..7...6.6...", "7..6..7...6.6.66"),
            (new(Drums.LowConga, 0.3, -0.45, 0.15), "...6...6..6....6", "...6...6..6.6.66"),
            (new(Drums.HighConga, 0.27, -0.4, 0.15), "..5...5.....5.5.", "..5...5.55..5.5."),
        ],
        Bass = (new(Instruments.SynthBass, 0.36, 0, 0.03), "R-.8R-.8R-.85-n-"),
        Chords = (new(Instruments.DampedGuitar, 0.68, 0.35, 0.12), "..x..x..x..x..x."),
        Pad = new(Instruments.Strings, 0.24, 0, 0.45),
        Lead = new(Instruments.SteelPan, 0.68, -0.1, 0.25, 0.2),
        Other = new(Instruments.Horns, 0.57, 0.1, 0.25),
    }, new()
    {
        ['A'] = new("F6 | Dm7 | Gm7 | C9 | F6 | Dm7 | Gm7 C9 | F6",
            "C5 - A4 C5 - F5 - . | D5 - F5 - D5 A4 - . | Bb4 - G4 Bb4 - D5 - . | C5 - Bb4 - G4 - E4 - | C5 - A4 C5 - F5 - G5 | A5 - F5 - D5 - . F5 | G5 - F5 D5 E5 - G4 Bb4 | A4 - - F4 - . . .",
            "A4 A4 . C5 - . F5 - | F5 E5 . D5 - . A4 - | G4 G4 . Bb4 - . D5 - | E5 D5 . C5 - . . . | A4 A4 . C5 - . F5 - | A5 G5 . F5 - . D5 - | F5 - D5 - E5 - C5 - | F5 - . C5 F5 . . ."),
        ['B'] = new("Bbmaj7 | C7 | Am7 | Dm7 | Bbmaj7 | C7 | F6 | F7",
            "D5 - F5 - A5 - F5 - | G5 - E5 - C5 - . . | C5 - E5 - G5 - E5 - | F5 - D5 - A4 - . . | Bb4 D5 F5 A5 - F5 - D5 | E5 - G5 - Bb5 - G5 - | A5 - - - F5 - C5 - | Eb5 - - C5 - A4 . .",
            "F5 - - D5 - - A4 - | G5 - - E5 - - . . | E5 - - C5 - - G4 - | F5 - - D5 - - . . | D5 - F5 - A5 - - - | G5 - E5 - C5 - - - | C5 . C5 . F5 . A5 . | A5 - - - . . . ."),
    });

    /// <summary>Fast surf-guitar music for fights, in E minor.</summary>
    public static readonly Score Raid = new(nameof(Raid), 132, 0.5, new()
    {
        Drums =
        [
            (new(Drums.Kick, 0.52, 0, 0.04), "8.......8.8.....", "8.......8.8.8.8."),
            (new(Drums.Snare, 0.42, 0.05, 0.2), "....8.7.....8...", "....8.7.5.6.7.88"),
            (new(Drums.Ride, 0.46, -0.35, 0.1), "7.4.6.4.7.4.6.4.", "7.4.6.4.7......."),
        ],
        Extras =
        [
            (new(Drums.LowTom, 0.19, 0.4, 0.2), "6..5..6..5..6.5.", "6..6..6........."),
            (new(Drums.HighTom, 0.18, -0.3, 0.2), "..............5.", "........7777...."),
            (new(Drums.Shaker, 0.13, 0.5, 0.1), "5454545454545454", "5454545454545454"),
        ],
        Bass = (new(Instruments.SynthBass, 0.4, 0, 0.03), "R-RRR-R-8-R-5-n-R-RRR-R-3-5-8-n-"),
        Chords = (new(Instruments.SurfGuitar, 0.32, -0.45, 0.3), "x-....x-..x-....x-....x-..x-x-x-"),
        Strum = (new(Instruments.DampedGuitar, 0.4, 0.5, 0.1), "1.111.1.1.111.1.1.111.1.2.3.2.1."),
        Pad = new(Instruments.Organ, 0.16, 0.2, 0.35),
        Lead = new(Instruments.SurfGuitar, 0.66, 0.15, 0.4, 0.15),
        Other = new(Instruments.Horns, 0.68, 0, 0.25),
    }, new()
    {
        ['A'] = new("Em | Em | C | B7 | Em | Em | Am | B7",
            "E5 . E5 D5 E5 - B4 - | G4 - A4 - B4 - - . | E5 . E5 D5 E5 - C5 - | B4 - - - - . A4 B4 | E5 . E5 D5 E5 - B4 - | G5 - F#5 - E5 - - . | C5 . C5 B4 C5 - E5 - | D#5 - - - B4 - . .",
            "B4 B4 - G4 E4 - . . | B4 B4 - G4 E4 - . . | C5 C5 - G4 E4 - . . | D#5 D#5 - B4 F#4 - . . | E5 - - D5 B4 - G4 - | E5 - - F#5 G5 - E5 - | C5 - - E5 A4 - C5 - | B4 - D#5 - F#5 - . ."),
        ['B'] = new("Am | Em | F#7 | B7 | C | G | Am B7 | Em",
            "C5 C5 - B4 A4 - - . | B4 B4 - A4 G4 - - . | A#4 A#4 - C#5 E5 - - . | D#5 - F#5 - B4 - - . | E5 - - D5 C5 - G4 - | D5 - - C5 B4 - G4 - | C5 - B4 A4 D#5 - F#5 - | E5 - - - - - . .",
            "E5 - C5 - A4 - C5 - | E5 - B4 - G4 - B4 - | E5 - C#5 - A#4 - C#5 - | F#5 - D#5 - B4 - - . | G5 - - E5 C5 - E5 - | G5 - - D5 B4 - D5 - | E5 - C5 - F#5 - D#5 - | E5 . E5 . E5 - . ."),
    });
}
