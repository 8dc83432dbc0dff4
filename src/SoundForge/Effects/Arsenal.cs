/*
 * Maps the names of combat sounds to recipes. Effect.Record hands a recipe an empty strip; the
 * recipe lays tones, noises and knocks on it at seconds counted from the strip's start, and Record
 * scales the sum to the level. Helpers take a strip and return it, so calls can be nested. Filter,
 * Drive and Room act on what is already on the strip, so their place in a chain matters.
 */
using static SoundForge.Levels;

namespace SoundForge;

/// <summary>
/// Sounds of units, towers and traps in a fight. A fight plays hundreds of them, so they are
/// short and soft. Players tell them apart by their rhythm and pitch, not by their loudness.
/// </summary>
static class Arsenal
{
    /// <summary>
    /// These are -24, -26 and -19 decibels. Effect.Record scales a recipe as a whole, so the
    /// loudness numbers inside it only balance its parts against each other.
    /// </summary>
    const double Fire = Plain - 1, Hit = Plain - 3, Big = Strong;

    /// <summary>
    /// The seconds of an entry must cover its last part, because Effect.Record fades out the final
    /// 0.03: the noise of FIRE_ROCKET ends at 0.05 + 1.1 = 1.15 of 1.2.
    /// </summary>
    public static readonly Dictionary<string, Effect> All = new()
    {
        // Fists and bats hit after 0.1 seconds.
        ["FIRE_PUNCH"] = new(0.25, Fire - 4, s => s.Whoosh(0, 0.17, 420, 1700, 0.5)),
        ["FIRE_PUNCH_2"] = new(0.29, Fire - 4, s => s.Whoosh(0, 0.21, 300, 1250, 0.5)),
        ["FIRE_SWING"] = new(0.25, Fire - 3, s => s.Whoosh(0, 0.17, 260, 1000, 0.6)),
        ["FIRE_SWING_2"] = new(0.27, Fire - 3, s => s.Whoosh(0, 0.19, 190, 760, 0.6)),
        ["FIRE_GUN"] = new(0.45, Fire, s => s.Shot(0, 0.9, 0.9).Room(0.4, 0.1)),
        ["FIRE_GUN_2"] = new(0.4, Fire, s => s.Shot(0, 0.9, 0.7).Room(0.4, 0.1)),
        ["FIRE_RATTLE"] = new(1.1, Fire, Typewriter),
        ["FIRE_SLING"] = new(0.35, Fire - 1, s => s.Plucked(0, 0.22, 165, 0.5, 0.16, Hold(0.8)).Whoosh(0.02, 0.16, 900, 2200, 0.15)),
        ["FIRE_FLARE"] = new(1.0, Fire, s => s.Thump(0, 0.8, 240, 100, 0.035)
            .AddNoise(0.02, 0.85, Pass.Band, Hold(3000), Pluck(0.02, 0.2, 0.5))
            .Tone(0.05, 0.8, Sine, Line(900, 1900, 0.75), Swell(0.1, 0.8, 0.4, 0.2))),
        ["FIRE_FLAME"] = new(0.95, Fire - 1, s => Flame(s, 0.9, 500)),
        ["FIRE_SAUCE"] = new(0.7, Fire - 1, s => s.Wood(0, 420, 0.4, 0.02).Pop(0.02, 160, 0.5, 0.04)
            .AddNoise(0.09, 0.5, Pass.Band, time => 950 * (1 + 0.25 * Math.Sin(time * 80)), Swell(0.015, 0.5, 0.15, 1.1), 1.6)),
        ["FIRE_ROCKET"] = new(1.2, Fire + 1,
            s => s.Pop(0, 170, 1, 0.04).Thump(0, 0.7, 178.6, 94, 0.06).AddNoise(0.03, 0.5, Pass.Low, Hold(380), Pluck(0.04, 0.12, 0.9))
            .AddNoise(0.05, 1.1, Pass.Band, Line(500, 4200, 1), Swell(0.1, 1.1, 1, 1.6), 2.5).Room(0.5, 0.1)),
        ["FIRE_FUSE"] = new(0.8, Fire - 2, Fuse),
        ["FIRE_HARPOON"] = new(0.8, Fire, s => s.Plucked(0, 0.4, 98, 0.75, 0.3, Hold(0.8)).Plucked(0, 0.4, 147, 0.75, 0.2, Hold(0.4))
            .Thump(0, 0.6, 190, 100, 0.04).AddNoise(0.05, 0.55, Pass.Band, Line(1900, 1100, 0.5),
                time => Swell(0.03, 0.55, 0.3, 0.4)(time) * (1 + Math.Sin(time * 240)), 1.5)),
        ["FIRE_SPARK"] = new(0.65, Fire - 1, Neon),
        ["FIRE_PLASTER"] = new(0.5, Fire - 2, s => s.AddNoise(0, 0.33, Pass.Band, Line(900, 2400, 0.32),
            time => Swell(0.01, 0.33, 0.02, 0.8)(time) * (0.5 + 0.5 * Math.Sin(time * 620)), 1.2).Slap(0.33, 0.5, 1500, 0.008)),
        ["FIRE_POPCORN"] = new(0.6, Fire, Popcorn),
        ["FIRE_COCONUT"] = new(0.7, Fire + 1, s => s.Pop(0, 105, 1.1, 0.065).Thump(0, 1, 182.4, 96, 0.05).Wood(0, 300, 0.4, 0.03).Whoosh(0.05, 0.4, 300, 900, 0.12).Room(0.4, 0.12)),
        ["FIRE_GULLS"] = new(1.2, Fire - 1, s => Hood.Gull(Hood.Gull(s.Whoosh(0, 0.2, 400, 1200, 0.2), 0.02, 0.3, 2), 0.17, 0.25, 2, 1.2)
            .ApplyFilter(Pass.Low, 4000)),
        ["FIRE_STAMP"] = new(0.4, Fire, s => s.Thump(0, 1, 191.9, 101, 0.045).Wood(0, 350, 0.7, 0.03).Slap(0, 0.5, 1100, 0.012).Metal(0.09, 900, 0.12, 0.03)),
        ["SKATER_CHARGE"] = new(1, Fire, Charge), // hits after 0.9 seconds

        ["HIT_SOFT"] = new(0.3, Hit, s => s.Thump(0, 0.6, 190, 100, 0.04)
            .AddNoise(0, 0.2, Pass.Low, Glide(1500, 500, 0.03), Pluck(0.004, 0.035, 2))),
        ["HIT_WOOD"] = new(0.35, Hit, s => s.Wood(0, 470, 1, 0.035).Thump(0, 0.5, 201.4, 106, 0.035).Slap(0, 0.4, 1300, 0.01)),
        ["HIT_BULLET"] = new(0.5, Hit, s => s.Slap(0, 0.7, 1900, 0.01).Tone(0.01, 0.38, Triangle, Glide(2500, 900, 0.16), Pluck(0.01, 0.08, 0.2)).Wood(0, 620, 0.4, 0.016)),
        ["HIT_FLAME"] = new(0.5, Hit, s => Flame(s, 0.42, 900)),
        ["HIT_SPLASH"] = new(0.6, Hit, s => s.AddNoise(0, 0.5, Pass.Band, Glide(2000, 500, 0.08), Pluck(0.006, 0.085, 1.2))
            .Slap(0, 0.5, 600, 0.025).Pop(0.05, 190, 0.5, 0.035).Pop(0.14, 260, 0.4)),
        ["HIT_BLAST"] = new(1.4, Big, s => s.Blast(0, 1, 0.85).Drive(1.2).Room(0.7, 0.12)),
        ["HIT_SPARK"] = new(0.4, Hit, s => Crackle(s, 0, 0.28)),
        ["HIT_PLASTER"] = new(0.9, Hit - 1, s => s.Bell(0, 78, 0.3).Bell(0.05, 83, 0.3).Bell(0.1, 86, 0.3).Room(0.6, 0.25)) { KeepsPitch = true },
        ["HIT_GULLS"] = new(0.8, Hit, Feathers),
        ["MINE_TICK"] = new(0.14, Soft + 1, s => s.Tone(0, 0.07, Triangle, Hold(1175), Swell(0.003, 0.07, 0.02, 0.5)).Wood(0, 1800, 0.4, 0.008)),
        ["MINE_3_EXPLODE"] = new(1.9, Big, Fireworks),

        ["UNIT_DROP"] = new(0.5, Fire - 1, s => Boot(Boot(s, 0, 1), 0.085, 0.85)),
        ["MACHINE_DROP"] = new(0.7, Fire - 1, s => Hood.Prop(s.Thump(0, 0.6, 174.8, 92, 0.05).Metal(0, 310, 0.4, 0.06), 0, 0.6,
            Line(38, 76, 0.45), Swell(0.07, 0.6, 0.3, 0.4)).Room(0.4, 0.1)),
        ["DOG_DROP"] = new(0.4, Fire - 1, Paws),
        ["KNOCKED_OUT"] = new(1.6, Fire, s => Faint(s, Speaker.Man)),
        ["KNOCKED_OUT_2"] = new(1.6, Fire, s => Faint(s, Speaker.Babe)),
        ["KNOCKED_OUT_3"] = new(1.6, Fire, s => Birds(Yelp(Yelp(s, 0, 0.35), 0.19, 0.25).Thump(0.26, 0.6, 182.4, 96, 0.05)).Room(0.4, 0.1)),
        ["COLLAPSE"] = new(2.4, Big, Collapse),
        ["FENCE_BREAKS"] = new(0.8, Fire, Boards),
    };

    static Strip Typewriter(Strip strip)
    {
        for (int i = 0; i < 5; i++) strip.Shot(i * 0.11, 0.6, 0.5).Metal(i * 0.11 + 0.03, 1900 + i % 2 * 160, 0.45, 0.012);
        return strip.Bell(0.6, 95, 0.3, 0.14).Room(0.4, 0.1);
    }

    /// <summary>
    /// Two sines that are out of step, about 7.5 and 11 times per second, move the filter between
    /// 0.7 and 2.5 times the corner, so the flicker has no plain beat. A corner of 500 gives 350 to
    /// 1250, with a hiss at 2000 above it.
    /// </summary>
    static Strip Flame(Strip strip, double length, double corner) =>
        strip.AddNoise(0, length, Pass.Low, time => corner * (1.6 + 0.5 * Math.Sin(time * 47) + 0.4 * Math.Sin(time * 71)),
                Swell(0.06, length, length * 0.5, 1.1))
            .AddNoise(0, length, Pass.Band, Hold(corner * 4), Swell(0.03, length, length * 0.6, 0.25)).Thump(0, 0.5, 190, 100, 0.06);

    static Strip Fuse(Strip strip)
    {
        // Remainders scatter the ticks in a pattern that is the same in each recording. The shift
        // of up to 0.018 exceeds the step of 0.0115, so ticks can swap places: tick 2 falls at
        // 0.051 and tick 3 at 0.0505. The cycles of 7, 6 and 13 have no common factor, so no
        // combination returns within the 60 ticks.
        for (int i = 0; i < 60; i++) strip.Slap(0.01 + i * 0.0115 + i * 17 % 7 * 0.003, 0.25 + 0.05 * (i * 5 % 6), 2700 + i * 31 % 13 * 140, 0.002);
        return strip.AddNoise(0, 0.75, Pass.Band, Hold(3500), Swell(0.08, 0.75, 0.3, 0.3)).Whoosh(0.1, 0.35, 300, 900, 0.15);
    }

    /// <summary>Two short flickers before the steady noise.</summary>
    static Strip Neon(Strip strip) => Crackle(Crackle(Crackle(strip, 0, 0.05), 0.09, 0.06), 0.2, 0.4);

    /// <summary>
    /// Builds the spark on a strip of its own, because the low-pass filter would otherwise dull
    /// what the caller has already laid down, such as the earlier flickers of Neon.
    /// </summary>
    static Strip Crackle(Strip strip, double at, double length)
    {
        // The negative half of the sine is cut to silence, which gives about 67 separate bursts
        // per second. They fade to about 11 percent by the end, whatever the length.
        Curve beat = time => Math.Max(0, Math.Sin(time * 420)) * Math.Exp(-time / (length * 0.45));
        Strip spark = new(length + 0.01);
        spark.Tone(0, length, Saw, time => 210 + 70 * Math.Sin(time * 300), time => 0.5 * beat(time))
            .AddNoise(0, length, Pass.Band, Hold(2900), time => beat(time), 1.2);
        return strip.Mix(at, spark.ApplyFilter(Pass.Low, 4600));
    }

    static Strip Popcorn(Strip strip)
    {
        // The shift of 0, 0.024 or 0.012 stays below the step of 0.052, so the pops keep their
        // order: 0, 0.076, 0.116, 0.156. Pop and slap repeat the same time expression and must be
        // changed together.
        for (int i = 0; i < 7; i++) strip.Pop(i * 0.052 + i * 5 % 3 * 0.012, 380 + i * 7 % 5 * 85, 0.7, 0.017).Slap(i * 0.052 + i * 5 % 3 * 0.012, 0.25, 2300, 0.004);
        return strip;
    }

    /// <summary>
    /// The pitch rises from 160 to 160 * 5 = 800 at 0.9 seconds, the moment of the hit. The second
    /// voice is about one percent higher, so the two beat faster as they rise. The filter comes
    /// before the noise and therefore leaves it untouched.
    /// </summary>
    static Strip Charge(Strip strip) =>
        strip.Tone(0, 0.92, Saw, time => 160 * Math.Pow(5, time / 0.9), Swell(0.2, 0.92, 0.1, 0.3))
            .Tone(0, 0.92, Saw, time => 161.5 * Math.Pow(5, time / 0.9), Swell(0.2, 0.92, 0.1, 0.3))
            .ApplyFilter(Pass.Low, time => 500 + 2500 * time, 1.5)
            .AddNoise(0, 0.92, Pass.Band, Line(800, 3000, 0.9), Swell(0.6, 0.92, 0.1, 0.2), 2);

    static Strip Feathers(Strip strip)
    {
        for (int i = 0; i < 5; i++)
            strip.AddNoise(0.02 + i * 0.085, 0.08, Pass.Band, Line(1600, 900, 0.08), Swell(0.02, 0.08, 0.04, 0.7 - i * 0.1));
        return Hood.Gull(strip.Thump(0, 0.6, 195.7, 103, 0.03), 0.1, 0.12, 1, 1.3).ApplyFilter(Pass.Low, 4000);
    }

    /// <summary>A whole crate of fireworks that explodes at once.</summary>
    static Strip Fireworks(Strip strip)
    {
        strip.Shot(0, 0.9, 1.4);
        for (int i = 0; i < 5; i++)
        {
            // The rockets start in uneven pairs, at 0.02, 0.14, 0.20, 0.32 and 0.38. Each whistle
            // climbs one octave to its top in 0.12 seconds, exactly until its bang, and the sparks
            // follow from 0.2 on.
            double at = 0.02 + i * 0.09 + i % 2 * 0.03, top = 1700 + i * 5 % 4 * 250;
            strip.Tone(at, 0.12, Sine, Line(top * 0.5, top, 0.12), Swell(0.03, 0.12, 0.04, 0.12)).Shot(at + 0.12, 0.6, 1.2);
            for (int k = 0; k < 9; k++) strip.Slap(at + 0.2 + k * 0.035 + k * 7 % 4 * 0.008, 0.14, 2600 + k * 31 % 7 * 220, 0.004);
        }
        return strip.Drive(1.1).Room(1, 0.2);
    }

    static Strip Boot(Strip strip, double at, double loudness) =>
        strip.Thump(at, loudness, 180.5, 95, 0.05).Slap(at, loudness * 0.4, 800, 0.018)
            .AddNoise(at, 0.12, Pass.Band, Hold(2200), Pluck(0.006, 0.03, loudness * 0.3));

    /// <summary>Four paws with claws.</summary>
    static Strip Paws(Strip strip)
    {
        // Gaps of 0.045, 0.085 and 0.04 seconds group the paws in two pairs. Each claw clicks
        // 0.008 after its paw.
        foreach (double at in (double[])[0, 0.045, 0.13, 0.17])
            strip.Thump(at, 0.6, 230, 125, 0.025).Slap(at, 0.3, 1200, 0.01).Wood(at + 0.008, strip.Vary(1700, 0.1), 0.25, 0.006);
        return strip;
    }

    /// <summary>
    /// The thump at 0.26 comes before the birds, which start at 0.5. The with expression changes a
    /// copy, so the shared speaker keeps its own pace.
    /// </summary>
    static Strip Faint(Strip strip, Speaker who) =>
        Birds(strip.Mix(0, (who with { Pace = 8 }).Say("oof!"), 1.2).Thump(0.26, 0.6, 182.4, 96, 0.05)).Room(0.4, 0.1);

    /// <summary>A dog that was hurt.</summary>
    static Strip Yelp(Strip strip, double at, double loudness)
    {
        Strip dog = new(0.2);
        // The power of 0.6 moves the peak of the sine forward: the pitch leaps from 620 to 1180 in
        // about 0.05 seconds and sinks back by 0.16. Without Math.Min it would then drop below
        // 620.
        dog.Tone(0, 0.16, Pulse(0.35), time => 620 + 560 * Math.Sin(Math.Pow(Math.Min(1, time / 0.16), 0.6) * Math.PI),
            Swell(0.015, 0.16, 0.07, loudness)).ApplyFilter(Pass.Low, 2600);
        return strip.Mix(at, dog);
    }

    /// <summary>Birds that chirp around the head of a unit that was knocked out.</summary>
    static Strip Birds(Strip strip)
    {
        // The first chirp at 0.5 leaves room for the fall before it, and the last ends at 1.37, so
        // an effect with birds needs at least that long.
        for (int i = 0; i < 6; i++)
            strip.Tone(0.5 + i * 0.15 + i % 2 * 0.03, 0.09, Sine, Line(2500 + i * 5 % 3 * 260, 3300 + i * 5 % 3 * 260, 0.08), Swell(0.015, 0.09, 0.04, 0.16));
        return strip;
    }

    /// <summary>Boards that break, and their pieces on the ground.</summary>
    static Strip Boards(Strip strip)
    {
        foreach (double at in (double[])[0, 0.035, 0.09])
            strip.Wood(at, strip.Vary(560, 0.2), 0.8, 0.035).Slap(at, 0.6, strip.Vary(2300, 0.2), 0.006);
        for (int i = 0; i < 7; i++) strip.Wood(0.17 + i * 0.05 + i * 5 % 3 * 0.015, strip.Vary(760, 0.3), 0.45 - i * 0.05, 0.02);
        return strip.Thump(0, 0.5, 190, 100, 0.035).Room(0.4, 0.1);
    }

    static Strip Collapse(Strip strip)
    {
        // First the beams break, then the roof collapses, then single stones fall and the dust settles.
        foreach (double at in (double[])[0, 0.11, 0.19, 0.26, 0.31])
            strip.Wood(at, strip.Vary(430, 0.2), 0.8, 0.04).Slap(at, 0.6, strip.Vary(2300, 0.2), 0.006);
        // The main thump comes 0.05 seconds after the last beam at 0.31. The long noise ends at
        // 2.34, just before the final fade of the 2.4 seconds.
        strip.Thump(0.36, 1.1, 130, 56, 0.17).AddNoise(0.34, 2, Pass.Low, Glide(3200, 420, 0.3), Pluck(0.03, 0.36, 1.7))
            .AddNoise(0.5, 1.8, Pass.Band, Line(2400, 1300, 1.8), Swell(0.3, 1.8, 1.4, 0.22));
        // Both loudness terms would reach zero at i = 25, so a longer loop needs smaller steps.
        // The knock is shifted by up to 0.068 seconds and the slap is not, so the stones fall
        // unevenly: knocks 4 and 5 come almost together, at 0.768 and 0.77.
        for (int i = 0; i < 22; i++)
            strip.Wood(0.42 + i * 0.07 + i * 11 % 5 * 0.017, strip.Vary(700, 0.45), 0.6 - i * 0.024, 0.025)
                .Slap(0.42 + i * 0.07, 0.35 - i * 0.014, strip.Vary(1800, 0.4), 0.009);
        return strip.Glass(0.45, 2300, 0.25).Glass(0.6, 3100, 0.2).Glass(0.68, 2700, 0.15).Room(0.9, 0.15);
    }
}
