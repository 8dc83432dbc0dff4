/*
 * Builds the table of reward, success and defeat sounds, from a few coins to whole musical
 * phrases. Small helpers such as Coins, Chord and Tom add layers to the strip they receive, while
 * March and Cymbal return a strip of their own that the caller mixes in. Sad and Crowd first shape
 * single voices on separate strips, so that a filter meets one voice and not the mixture. Times in
 * a recipe and in its helpers are tuned to each other, so they must be moved together.
 */
using static SoundForge.Levels;

namespace SoundForge;

/// <summary>Sounds of money, prizes, successes and defeats.</summary>
static class Rewards
{
    /// <summary>
    /// Several entries depend on moments inside a helper. The coins of "COLLECT_CASH" start at
    /// 0.17, after the drawer of Till at 0.1. The chords of "MISSION_MASTERED" at 0, 0.18, 0.36 and
    /// 0.74 fall on the thumps of March. "UPGRADE_COMPLETE" waits until 0.42 for its brass, because
    /// the last click of Ratchet is at 0.312.
    /// </summary>
    public static readonly Dictionary<string, Effect> All = new()
    {
        ["COLLECT_CASH"] = new(1.1, Plain, s => Coins(Till(s), 0.17, 5).Room(0.5, 0.12)),
        ["COLLECT_PRODUCT"] = new(0.9, Plain, s => s.Glass(0, 1050, 0.4, 0.08).Slap(0, 0.2, 3200, 0.004).Pop(0.08, 330, 0.6, 0.03).Pop(0.16, 430, 0.55, 0.028).Pop(0.23, 560, 0.5, 0.026).Glass(0.31, Pitch(93), 0.4, 0.12).Glass(0.36, Pitch(98), 0.25, 0.14).Room(0.4, 0.12)) { KeepsPitch = true },
        ["collect_reward"] = new(1.6, Plain + 1, s => Interface.Run(Coins(s.Thump(0, 0.5, 220, 110, 0.04), 0, 8).Marimba(0.12, 62, 0.35, 0.25).Marimba(0.19, 74, 0.6, 0.25), 0.26, 0.07, 0.35, 78, 81, 86, 90, 93).Room(0.9, 0.25)),
        ["collect_achievement"] = new(2.1, Strong - 1, s => Chord(s, 0, 0.16, 0.35, 62, 66, 69).Brass(0.2, 0.75, 62, 0.4).Brass(0.2, 0.75, 69, 0.4).Brass(0.2, 0.75, 74, 0.45).Bell(0.22, 98, 0.25, 0.4).Bell(0.3, 93, 0.2, 0.4).Room(1.2, 0.25)),
        ["daily_bonus_collect"] = new(2.0, Plain + 1, s => Interface.Run(
            Coins(s.Metal(0, 420, 0.5, 0.06).Slap(0, 0.5, 900, 0.02)
                .AddNoise(0.08, 0.28, Pass.Band, Line(320, 700, 0.28), Swell(0.03, 0.28, 0.05, 0.5), 4), 0.4, 6),
            0.42, 0.085, 0.4, 74, 78, 81, 86, 90).Room(1, 0.25)),
        ["level_up"] = new(2.6, Strong, s => Fanfare(s).Room(1.3, 0.25)) { DucksMusic = true },

        ["title_lands"] = new(0.9, Strong - 2, s => Tom(Tom(s, 0, 105), 0.012, 150).Thump(0, 1.1, 175, 84, 0.09)
            .Slap(0, 0.7, 2200, 0.012).Mix(0, Cymbal(0), 0.35).Room(0.8, 0.2)), // large titles
        // Without a hammer, because BUILD_END already contains one.
        ["BUILD_SUCCESS"] = new(1.2, Plain, s => s.Marimba(0, 62, 0.3, 0.25).Marimba(0, 74, 0.5).Marimba(0.09, 78, 0.5)
            .Marimba(0.18, 81, 0.6, 0.25).Bell(0.18, 98, 0.2, 0.4).Room(0.8, 0.2)) { KeepsPitch = true },
        ["beats_build_complete"] = new(4.6, Strong - 1, Jingle) { DucksMusic = true },
        ["UPGRADE_COMPLETE"] = new(2.0, Strong - 1, s => Ratchet(s).Brass(0.42, 0.16, 69, 0.4).Brass(0.6, 0.8, 74, 0.4).Brass(0.6, 0.8, 66, 0.3).Brass(0.6, 0.8, 69, 0.3).Bell(0.62, 98, 0.25, 0.4).Room(1.1, 0.25)),
        ["MISSION_MASTERED"] = new(3.2, Strong, s => Chord(Chord(Chord(s, 0, 0.14, 0.3, 62, 66, 69), 0.18, 0.14, 0.3, 62, 66, 69), 0.36, 0.3, 0.33, 67, 71, 74)
            .Mix(0, Cymbal(0.72)).Brass(0.74, 1.2, 50, 0.2).Brass(0.74, 1.2, 62, 0.3).Brass(0.74, 1.2, 69, 0.35)
            .Brass(0.74, 1.2, 74, 0.35).Brass(0.74, 1.2, 78, 0.3).Mix(0, March()).Room(1.5, 0.25)) { DucksMusic = true },

        ["ATTACK_START"] = new(1.7, Strong, s => Tom(Tom(Tom(Tom(s, 0, 150), 0.11, 130), 0.22, 112), 0.33, 95).Brass(0.46, 0.2, 57, 0.5, 1.4).Brass(0.46, 0.2, 64, 0.4, 1.4).Brass(0.7, 0.55, 60, 0.5, 1.4).Brass(0.7, 0.55, 67, 0.4, 1.4).Thump(0.46, 0.8).Thump(0.7, 1).Room(0.9, 0.2)),
        ["ATTACK_LOST"] = new(3.0, Strong - 2,
            s => Sad(Sad(Sad(Sad(s, 0, 0.36, 62), 0.42, 0.36, 61), 0.84, 0.36, 60), 1.26, 1.3, 59).Room(0.9, 0.2)) { DucksMusic = true },
        ["crowd_cheer"] = new(3.4, Plain + 1, Crowd),
    };

    public static Strip Coins(Strip strip, double at, int count)
    {
        // Remainders scatter the coins the same way on each call: the first five start 0, 0.056,
        // 0.112, 0.141 and 0.197 seconds after the given time, at 3500, 4120, 4740, 3810 and 4430
        // Hz. The loudness falls by 0.02 per coin and would drop below zero from the 24th on.
        for (int i = 0; i < count; i++) strip.Coin(at + i * 0.047 + (i * 7 % 3) * 0.009, 0.45 - 0.02 * i, 3500 + i * 37 % 5 * 310);
        return strip;
    }

    /// <summary>Cash register: a lever, rattling wheels, a drawer and a bell.</summary>
    static Strip Till(Strip strip)
    {
        // Six clicks, the last at 0.09 seconds, just before the drawer. Vary is asked anew for
        // each click, so that the wheels don't sound like one repeated sample.
        for (int i = 0; i < 6; i++)
            strip.Slap(i * 0.018, strip.Vary(0.5, 0.4), strip.Vary(2600, 0.45), 0.008).Metal(i * 0.018, strip.Vary(1600, 0.3), 0.2, 0.01);
        return strip.Thump(0.1, 0.6, 230, 120, 0.03).Slap(0.11, 0.5, 4200, 0.02)
            .AddPartials(0.11, Pitch(90), 0.3, new(1, 1, 0.3), new(2.93, 0.9, 0.2), new(3.61, 0.9, 0.24),
                new(4.7, 0.4, 0.1), new(5.25, 0.5, 0.12));
    }

    /// <summary>A hammer that drives a nail into a plank.</summary>
    public static Strip Hammer(Strip strip, double at, double loudness) =>
        strip.Slap(at, loudness * 0.8, 3300, 0.004).Metal(at, strip.Vary(2350), loudness * 0.55, 0.035)
            .Wood(at, strip.Vary(460, 0.06), loudness * 0.7, 0.03).Thump(at, loudness * 0.7, 230, 115, 0.035);

    static Strip Ratchet(Strip strip)
    {
        // Evenly spaced clicks whose metal climbs from 1400 to 1940 Hz, while the wood stays at
        // 900.
        for (int i = 0; i < 7; i++) strip.Metal(i * 0.052, 1400 + i * 90, 0.3, 0.012).Wood(i * 0.052, 900, 0.4, 0.01);
        return strip;
    }

    static Strip Chord(Strip strip, double at, double length, double loudness, params ReadOnlySpan<double> keys)
    {
        // The loudness applies to each key and isn't divided among them, so a chord with more keys
        // gets louder.
        foreach (double key in keys) strip.Brass(at, length, key, loudness);
        return strip;
    }

    /// <summary>Two bars in the style of the reward track, with the first notes of the home track in the middle.</summary>
    static Strip Jingle(Strip strip)
    {
        // A quarter of a beat at 114 beats per minute, about 0.132 seconds. The decimal point
        // matters: 60 / 114 in whole numbers would be 0.
        const double Step = 60 / 114.0 / 4;
        foreach (var (step, length, key) in Part.Read("A4 F#4 A4 D5 - E5 F#5 - | D5 - A4 - D5 - - ."))
            strip.Mix(step * Step, Instruments.SteelPan(key, length * Step, 0.8), 0.6)
                .Mix(step * Step, Instruments.SteelPan(key - 12, length * Step, 0.6), 0.25);
        // Pairs of step and key. Step 16, at about 2.1 seconds, is the final beat, so its note
        // lasts a full second instead of two steps.
        foreach (var (step, key) in ((int, int)[])[(0, 38), (3, 38), (6, 45), (8, 43), (12, 45), (16, 38)])
            strip.Mix(step * Step, Instruments.SynthBass(key, step == 16 ? 1 : Step * 2, 0.7), 0.5);
        foreach (int step in (int[])[4, 12, 16]) strip.Mix(step * Step, Drums.Clap(0, 0, 1), 0.35);
        foreach (int step in (int[])[0, 4, 8, 12, 16]) strip.Mix(step * Step, Drums.Kick(0, 0, 1), 0.5);
        foreach (int key in (int[])[62, 66, 69, 74]) strip.Brass(16 * Step, 1.1, key, 0.2);
        // Cymbal already contains the delay, so it is mixed in at 0; passing the time here as well
        // would delay it twice.
        return strip.Mix(0, Cymbal(16 * Step), 0.8).Room(1.2, 0.18);
    }

    /// <summary>A rising scale that ends in a long chord.</summary>
    static Strip Fanfare(Strip strip)
    {
        double[] stairs = [62, 66, 69, 74, 78, 81];
        // The six stairs start 0.065 seconds apart, the last at 0.325, and grow from 0.5 to 0.75
        // in loudness. The steel pan doubles them an octave higher.
        for (int i = 0; i < stairs.Length; i++)
            strip.Marimba(i * 0.065, stairs[i], 0.5 + 0.05 * i, 0.2).Mix(i * 0.065, Instruments.SteelPan(stairs[i] + 12, 0.3, 0.8), 0.35);
        Chord(strip.Mix(0, Cymbal(0.42), 0.9).Thump(0.42, 0.7, 150, 74, 0.1), 0.42, 0.9, 0.2, 62, 69, 74);
        foreach (int key in (int[])[74, 78, 81, 86]) strip.Mix(0.42, Instruments.SteelPan(key, 1, 1), 0.45);
        // These bells start at 0.55 and end their run at 0.925, while the brass chord from 0.42
        // still sounds.
        return Interface.Run(strip, 0.55, 0.075, 0.3, 86, 90, 93, 98, 102, 105);
    }

    /// <summary>A drum roll, three beats and a last one, followed by applause.</summary>
    static Strip March()
    {
        Strip march = new(3.2);
        var snare = Drums.Snare(0, 0, 1);
        // The roll swells from 0.12 to 0.54 and its last hit is at 0.672, which leaves a small gap
        // before the final beat at 0.74.
        for (int i = 0; i < 15; i++) march.Mix(i * 0.048, snare, 0.12 + 0.03 * i);
        foreach (double at in (double[])[0, 0.18, 0.36, 0.74]) march.Thump(at, 0.45, 150, 73, 0.1);
        // The remainder makes the claps uneven: groups of seven, 0.022 seconds apart, with gaps of
        // 0.099 between them. The loudness sinks from 0.2 to about 0.02, and the last clap at 2.84
        // still fits into the 3.2 seconds.
        for (int i = 0; i < 60; i++)
            march.Slap(0.85 + i * 0.033 + i * 13 % 7 * 0.011, march.Vary(0.2 - i * 0.003, 0.3), march.Vary(1500, 0.25), 0.007);
        return march;
    }

    /// <summary>Inharmonic tones and noise.</summary>
    public static Strip Cymbal(double at)
    {
        // Built from time 0 on its own strip, so that the fade starts with the stroke, wherever
        // the cymbal is placed later.
        Strip bronze = new(1.6);
        // All six frequencies lie below the 3200 Hz of the high-pass that follows, so mainly their
        // overtones remain, as a metallic shimmer.
        foreach (double hz in (double[])[277, 411, 499, 706, 729, 1080]) bronze.Tone(0, 1.5, Pulse(0.5), Hold(hz), Hold(0.1));
        bronze.ApplyFilter(Pass.High, 3200).AddNoise(0, 1.5, Pass.Band, Glide(7000, 4200, 0.3), Hold(0.35)).Fade(Pluck(0.003, 0.34, 0.6));
        return new Strip(at + 1.6).Mix(at, bronze);
    }

    /// <summary>
    /// The partials are multiples of the given frequency that don't form a harmonic series: 150 Hz
    /// also gives 240 and 345.
    /// </summary>
    public static Strip Tom(Strip strip, double at, double hz) =>
        strip.AddPartials(at, hz, 0.8, new(1, 1, 0.17), new(1.6, 0.4, 0.08), new(2.3, 0.2, 0.04)).Slap(at, 0.35, 900, 0.012);

    /// <summary>A trombone with a mute that plays a sad note.</summary>
    static Strip Sad(Strip strip, double at, double length, double key)
    {
        // Length alone decides this: in "ATTACK_LOST" the notes of 0.36 seconds stay plain, and
        // the one of 1.3 gets the sagging pitch and the wide vibrato.
        bool isLast = length > 1;
        Strip horn = new(length + 0.05);
        // Plays an octave below the key. The last note sinks by 5 percent and wavers by 2.2
        // percent, about 5.7 times a second. The mute then opens to 1920 Hz and closes to 420
        // within the note, or within half a second if the note is longer.
        horn.Tone(0, length, Saw, time => Pitch(key - 12) * (1 - (isLast ? 0.05 * time / length : 0)) * (1 + (isLast ? 0.022 : 0.004) * Math.Sin(time * 36)), Swell(0.04, length, 0.09, 0.8));
        // The mute opens and closes: "wah".
        horn.ApplyFilter(Pass.Low, time => 420 + 1500 * Math.Sin(Math.Min(1, time / Math.Min(length, 0.5)) * Math.PI), 2.5);
        return strip.Mix(at, horn);
    }

    /// <summary>A cheering crowd: many different voices, some applause and a whistle.</summary>
    static Strip Crowd(Strip strip)
    {
        Curve swell = Swell(0.2, 3.2, 1.6);
        for (int i = 0; i < 26; i++)
        {
            // Fixed arithmetic gives each voice its own character. As 37 and 26 share no divisor,
            // all 26 starts differ, from 0 to 0.48 seconds. Voice 1 starts at 0.21 with a base of
            // 355 Hz, speed 5.5 and vowel 930. The latest voice ends at 3.18, inside its strip of
            // 3.3.
            double start = i * 37 % 26 / 26.0 * 0.5, hz = (i % 2 == 0 ? 150 : 260) * (1 + i * 11 % 13 / 30.0), speed = 4.5 + i % 4, vowel = 650 + i * 53 % 7 * 70;
            Strip voice = new(3.3);
            // The pitch starts a quarter above the base and sinks while it trembles, like a shout
            // running out of breath. The band-pass at the vowel needs the separate strip, since
            // each voice has another one.
            voice.Tone(start, 2.7, Saw, time => hz * (1.25 - 0.12 * time + 0.03 * Math.Sin(time * speed * 6)), Swell(0.2, 2.7, 1.2, 0.3))
                .ApplyFilter(Pass.Band, vowel, 3);
            strip.Mix(0, voice, 0.5);
        }
        for (int i = 0; i < 70; i++) strip.Slap(0.2 + i * 0.036 + i * 13 % 7 * 0.011, 0.12, 1100 + i * 29 % 11 * 90, 0.006);
        // The whistle climbs from 1900 to 2800 Hz and is back after 0.45 seconds. The same swell
        // shapes the noise and then fades everything, so the noise dies away faster than the
        // voices. Room follows the fade, so that the echo isn't cut off with it.
        return strip.AddNoise(0, 3.3, Pass.Band, Hold(1100), swell, 0.8)
            .Tone(0.7, 0.5, Sine, time => 1900 + 900 * Math.Sin(Math.Min(1, time / 0.45) * Math.PI), Swell(0.04, 0.5, 0.1, 0.09))
            .Fade(swell).Room(1.1, 0.3);
    }
}
