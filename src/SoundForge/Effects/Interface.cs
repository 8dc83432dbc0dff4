/*
 * Builds a table from sound names to recipes for short interface sounds. A recipe is a lambda that
 * receives a strip, layers small noises on it at given seconds and hands the strip back, so calls
 * can be chained or nested. Rattle, Knock, Run and Wind hold the layers that would clutter an
 * entry or repeat within it. Run is also called by the reward sounds, so a change to its bells is
 * heard there too.
 */
using static SoundForge.Levels;

namespace SoundForge;

/// <summary>Sounds of buttons, windows and counters. They use the notes of the home track, so that they always fit the music.</summary>
static class Interface
{
    /// <summary>
    /// Building the table only stores the lambdas; no layer is added until a recipe is called. The
    /// entries are assigned through the indexer, so a repeated name would silently replace the
    /// earlier one, and names that differ only in case are different keys. Nested calls run from
    /// the inside out: "refused" rattles at 0, then 0.055, then 0.15 seconds.
    /// </summary>
    public static readonly Dictionary<string, Effect> All = new()
    {
        ["button_click"] = new(0.13, Click, s => s.Slap(0, 0.3, 3400, 0.003).Wood(0, 740, 0.6, 0.012).Thump(0, 0.5, 300, 170, 0.014).Wood(0.042, 1240, 0.2, 0.007)), // press and release
        ["tab_click"] = new(0.1, Click - 1, s => s.Wood(0, 1450, 0.7, 0.011).Wood(0.028, 1930, 0.4, 0.009)),
        ["select_unit"] = new(0.4, Click + 2, s => s.Marimba(0, 74, 0.6, 0.09).Marimba(0.06, 81, 0.7, 0.12)) { KeepsPitch = true },
        ["number_scroll"] = new(0.07, Tick, s => s.AddNoise(0, 0.05, Pass.Band, Line(1200, 3800, 0.03), Pluck(0.004, 0.009, 1.2), 1.2)
            .Thump(0, 0.35, 420, 260, 0.006)), // a banknote
        ["count_down_tick"] = new(0.25, Soft, s => s.Wood(0, 880, 0.9, 0.022).Thump(0, 0.3, 220, 140, 0.02)),
        ["count_down_tick_last"] = new(1.2, Plain, s => s.Wood(0, 1175, 0.9, 0.022).Bell(0, 86, 0.7, 0.3).Bell(0.004, 93, 0.3, 0.24)) { KeepsPitch = true },
        ["leaderboard_point_up"] = new(0.5, Soft, s => s.Marimba(0, 81, 0.6, 0.07).Marimba(0.055, 86, 0.7, 0.09).Bell(0.06, 98, 0.12, 0.12)) { KeepsPitch = true },

        ["message_pop"] = new(0.6, Soft, s => s.Pop(0, 300, 0.7).Glass(0.07, Pitch(86), 0.45, 0.08).Glass(0.14, Pitch(93), 0.4, 0.12).Room(0.4, 0.15)) { KeepsPitch = true },
        ["woosh_quick"] = new(0.24, Soft, s => s.Whoosh(0, 0.2, 500, 2600, 0.5)),
        ["woosh_fast"] = new(0.34, Soft, s => s.Whoosh(0, 0.28, 380, 3400, 0.5).Whoosh(0.03, 0.2, 900, 1500, 0.25)),
        ["woosh_large"] = new(0.55, Soft + 1, s => s.Whoosh(0, 0.24, 200, 800, 0.5).Thump(0.16, 1, 200, 110, 0.045).Wood(0.16, 520, 0.5, 0.025).Slap(0.16, 0.25, 2600, 0.006).Room(0.35, 0.15)),
        ["window_close"] = new(0.4, Soft, s => s.Slap(0, 0.4, 3000, 0.005).Wood(0, 700, 0.7, 0.02).Thump(0, 0.7, 230, 125, 0.03)
            .AddNoise(0.03, 0.3, Pass.Band, Glide(1500, 320, 0.08), Swell(0.03, 0.3, 0.24, 0.6)).Room(0.3, 0.12)),
        ["refused"] = new(0.45, Soft + 1, s => Rattle(Rattle(Rattle(s, 0, 0.8), 0.055, 1), 0.15, 0.7).Room(0.3, 0.1)), // a locked door
        ["window_message"] = new(0.9, Soft + 1, s => Knock(Knock(s, 0, 81), 0.15, 76).Room(0.5, 0.15)) { KeepsPitch = true }, // falling: a question
        ["window_success"] = new(1.7, Plain, s => Run(s, 0, 0.075, 0.5, 74, 78, 81, 86).Bell(0.3, 90, 0.35, 0.5).Bell(0.3, 98, 0.14, 0.4).Room(1.1, 0.3)),
        ["transition_smash"] = new(1, Strong - 1, s => s.Thump(0, 1.2, 171, 90, 0.12).Slap(0, 0.5, 1000, 0.03)
            .Glass(0.03, 1480, 0.12).Glass(0.1, 2210, 0.1).Glass(0.17, 1760, 0.07).Room(0.9, 0.25)),

        // Played when the splash screen begins and when a job ends. Both sound like a tape that is wound.
        ["TIME_WRAP_START"] = new(1.5, Plain, s => Wind(s, 90, 620).Bell(1.0, 86, 0.3, 0.2).Room(0.8, 0.3)),
        ["TIME_WRAP_END"] = new(1.4, Plain, s => Wind(s, 620, 80).Thump(1.0, 0.8, 174.8, 92, 0.08).Room(0.7, 0.25)) { KeepsPitch = true },

        ["attack_won_gun_open"] = new(0.6, Plain, s => s.Metal(0, 950, 0.5, 0.03).Slap(0, 0.5, 2200, 0.01).Metal(0.13, 640, 0.7, 0.05).Thump(0.13, 0.6, 201.4, 106, 0.03).Room(0.4, 0.15)),
        ["attack_won_gun_close"] = new(0.6, Plain, s => s.Slap(0, 0.4, 1500, 0.012).Metal(0.07, 820, 0.8, 0.05).Thump(0.07, 0.8, 210, 103, 0.035).Metal(0.16, 1320, 0.25, 0.03).Room(0.4, 0.15)),
        ["collect_star_gun_blast"] = new(1.3, Strong - 2, s => Run(s.Shot(0, 0.9, 1.1), 0.1, 0.05, 0.35, 86, 90, 93, 98).Room(0.8, 0.25)) { KeepsPitch = true },
    };

    /// <summary>
    /// One jolt made of four layers that start together. Their shares scale with the loudness: 0.8
    /// gives a slap of 0.28, metal of 0.24, wood of 0.64 and a thump of 0.4.
    /// </summary>
    static Strip Rattle(Strip strip, double at, double loudness) =>
        strip.Slap(at, loudness * 0.35, 2400, 0.004).Metal(at, 1150, loudness * 0.3, 0.014).Wood(at, 300, loudness * 0.8, 0.022).Thump(at, loudness * 0.5, 185, 100, 0.022);

    /// <summary>
    /// Marimba takes a key but Glass takes hertz, hence the Pitch call. Key 81 sounds with 69, an
    /// octave below, and with glass at key 93, which is 1760 Hz.
    /// </summary>
    static Strip Knock(Strip strip, double at, double key) =>
        strip.Slap(at, 0.4, 2600, 0.005).Marimba(at, key, 0.6, 0.12).Marimba(at, key - 12, 0.45, 0.14).Glass(at, Pitch(key + 12), 0.25, 0.1);

    /// <summary>Bells in sequence.</summary>
    public static Strip Run(Strip strip, double at, double apart, double loudness, params ReadOnlySpan<double> keys)
    {
        // Later bells get a longer last value, so the run ends in its longest ring: four keys give
        // 0.22, 0.25, 0.28 and 0.31. The result of Bell is dropped, so this relies on Bell
        // changing the strip itself. Without keys the strip is returned as it came.
        for (int i = 0; i < keys.Length; i++) strip.Bell(at + i * apart, keys[i], loudness, 0.22 + 0.03 * i);
        return strip;
    }

    /// <summary>
    /// Both frequencies must be above zero, because their ratio is raised to a power. A higher
    /// second value winds up, a lower one winds down.
    /// </summary>
    static Strip Wind(Strip strip, double from, double to)
    {
        // Equal times give equal musical intervals, as the ratio is what grows. From 90 to 620 Hz,
        // half a second gives about 236 Hz, not the middle of 355. Min holds the last frequency
        // after one second, while the tones go on to 1.05.
        Curve speed = time => from * Math.Pow(to / from, Math.Min(1, time));
        // The sine adds a flutter of 6 percent, about 9.5 times a second. The saw runs an octave
        // lower, and both filter corners are multiples of the same speed, so brightness rises and
        // falls with the pitch.
        return strip.Tone(0, 1.05, Triangle, time => speed(time) * (1 + 0.06 * Math.Sin(time * 60)), Swell(0.08, 1.05, 0.1, 0.35))
            .Tone(0, 1.05, Saw, time => speed(time) * 0.5, Swell(0.1, 1.05, 0.1, 0.18))
            .ApplyFilter(Pass.Low, time => speed(time) * 5)
            .AddNoise(0, 1.05, Pass.Band, time => speed(time) * 4, Swell(0.2, 1.05, 0.1, 0.4), 2);
    }
}
