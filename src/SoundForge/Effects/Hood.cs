/*
 * Maps the names of building, vehicle and background sounds to recipes for Effect.Record. Drawing
 * calls change the strip in place and return it, so helpers can be nested, chained or called for
 * their effect alone. A filter treats whatever the strip already holds; Prop, Foghorn and Siren
 * therefore shape their sound on a strip of their own and mix it in. Prop and Gull also serve
 * Arsenal. BEACH and RAIN are loops and set LoopFadeSeconds instead of fading out.
 */
using static SoundForge.Levels;

namespace SoundForge;

/// <summary>Sounds of the hood: buildings, construction, vehicles and the sea.</summary>
static class Hood
{
    /// <summary>
    /// Times inside a recipe count from the start of the strip, not from the previous call. In
    /// BUILD_START the saw runs from 0.25 to 0.80 and the hammer strikes at 0.84, 1.06 and 1.28,
    /// whatever the nesting.
    /// </summary>
    public static readonly Dictionary<string, Effect> All = new()
    {
        ["BUILDING_SELECT"] = new(0.35, Soft, s => s.Thump(0, 0.7, 210, 110, 0.03).Slap(0, 0.25, 2800, 0.004).Marimba(0.03, 74, 0.5, 0.09).Glass(0.075, Pitch(81), 0.35, 0.08)) { KeepsPitch = true },
        ["BUILDING_UNSELECT"] = new(0.25, Click, s => s.Marimba(0, 74, 0.4, 0.05).Slap(0.045, 0.15, 1700, 0.005).Marimba(0.045, 69, 0.45, 0.06).Thump(0.045, 0.6, 190, 100, 0.025)) { KeepsPitch = true },
        ["road_add"] = new(0.45, Soft + 1, s => s.Thump(0, 1, 182.4, 96, 0.045)
            .AddNoise(0, 0.25, Pass.Low, Glide(2200, 500, 0.05), Pluck(0.004, 0.05, 0.7)).Slap(0.09, 0.2, 700, 0.02)),
        ["road_remove"] = new(0.5, Soft + 1, s => s.Slap(0, 0.5, 800, 0.02).Thump(0, 0.5, 190, 100, 0.03)
            .AddNoise(0.03, 0.3, Pass.Band, Line(700, 1900, 0.28), Swell(0.03, 0.3, 0.2, 0.6), 1.5)),
        ["BUILD_SPARKS"] = new(1.3, Tick, Sparks), // repeated all the time while something is built
        // Also the sound of a new building that lands on the ground.
        ["BUILD_START"] = new(1.8, Plain - 1,
            s => Rewards.Hammer(Rewards.Hammer(Rewards.Hammer(Sawing(Planks(s), 0.25), 0.84, 0.6), 1.06, 0.7), 1.28, 0.8).Room(0.5, 0.15)),
        ["BUILD_END"] = new(1.1, Plain, s => Rewards.Hammer(Rewards.Hammer(s, 0, 0.9), 0.16, 1.1).Tone(0.36, 0.14, Sine, Line(1175, 1760, 0.12), Swell(0.03, 0.14, 0.04, 0.11)).Tone(0.53, 0.32, Sine, time => 1760 + 12 * Math.Sin(time * 38), Swell(0.03, 0.32, 0.15, 0.11)).Room(0.6, 0.2)) { KeepsPitch = true }, // whistling

        ["DROP_ANY"] = new(0.5, Plain - 1, s => s.Whoosh(0, 0.1, 600, 1500, 0.15).Thump(0.08, 1, 178.6, 94, 0.06)
            .AddNoise(0.08, 0.2, Pass.Low, Glide(1600, 300, 0.04), Pluck(0.002, 0.04, 0.6))),
        ["RETARGET_UNIT"] = new(0.5, Plain, s => s.Tone(0, 0.14, Sine, Line(1500, 2500, 0.12), Swell(0.015, 0.14, 0.03, 0.4))
            .Tone(0.18, 0.2, Sine, Line(2500, 1800, 0.2), Swell(0.015, 0.2, 0.08, 0.45))
            .AddNoise(0, 0.38, Pass.Band, Hold(2100), Swell(0.02, 0.38, 0.08, 0.1), 5).Room(0.4, 0.15)),

        ["BRAKE_SKID"] = new(0.5, Plain - 1, s => Tyres(s, 0.4, 1)), // a bend takes 0.3 seconds
        ["CAR_SLIDES"] = new(0.95, Plain - 1, s => Tyres(s, 0.8, 1)),
        ["BRAKE_STOP"] = new(0.45, Soft, s => Tyres(s, 0.15, 0.5).Thump(0, 0.7, 174.8, 92, 0.06)
            .AddNoise(0.1, 0.25, Pass.Band, Hold(3200), Pluck(0.01, 0.06, 0.25))),
        ["CAR_DOOR_OPEN"] = new(0.45, Soft, s => s.Metal(0, 700, 0.35, 0.02).Slap(0, 0.4, 1700, 0.009).Slap(0.08, 0.25, 900, 0.02)
            .Tone(0.09, 0.22, Saw, Line(170, 230, 0.2), Swell(0.05, 0.22, 0.08, 0.06)).ApplyFilter(Pass.Low, 3800)),
        ["CAR_DOOR_CLOSE"] = new(0.4, Soft + 1, s => s.Thump(0, 1, 184.3, 97, 0.05)
            .Slap(0, 0.6, 800, 0.02).Metal(0.012, 520, 0.25, 0.03).ApplyFilter(Pass.Low, 3800)),

        // A car that shifts through its gears while it comes nearer.
        ["CAR_RACES"] = new(3.6, Plain - 2,
            s => Prop(s, 0, 3.5, time => 44 + 30 * (time % 1.15) - 16 * Math.Max(0, time - 2.6), Swell(0.5, 3.5, 0.9, 0.8))),
        ["LIMOUSINE_HORN"] = new(1.5, Plain - 1,
            s => Fanfare(s, 0, 0.17, 392, 494, 587).Tone(0.62, 0.6, Saw, Hold(523), Swell(0.03, 0.6, 0.15, 0.3)).Tone(0.62, 0.6,
                Saw, Hold(659), Swell(0.03, 0.6, 0.15, 0.3)).ApplyFilter(Pass.Low, 2600).Room(0.6, 0.2)) { KeepsPitch = true },

        // Boat and plane need twelve seconds for their way out or back, and become slower at the end of the way back.
        ["AIRCRAFT_TAKEOFF"] = new(12.6, Plain, Propeller),
        ["AIRCRAFT_BELL"] = new(1.3, Plain, s => Ring(Ring(s, 0), 0.34).Room(0.5, 0.12)),
        ["AIRCRAFT_DROPOFF"] = new(8.6, Plain - 1, FlyOver),
        ["BOAT_SAIL"] = new(12, Plain - 2, Outboard),
        ["BOAT_HORN"] = new(2.2, Plain, s => Foghorn(Foghorn(s, 0, 0.5), 0.72, 1.1).Room(1.2, 0.3)),
        ["COP_TRIGGER"] = new(2.0, Plain, s => Siren(s).Wood(1.25, 700, 0.35).Wood(1.42, 820, 0.25).Wood(1.5, 760, 0.18).Pop(1.27, 260, 0.4).Room(0.7, 0.15)),
        ["METAL_DROP"] = new(1.1, Plain, s => s.Metal(0, 1180, 0.9, 0.12).Thump(0, 0.4, 240, 120, 0.02).Metal(0.2, 1260, 0.5, 0.1).Metal(0.31, 1210, 0.3, 0.08).Metal(0.37, 1300, 0.16, 0.06).Room(0.4, 0.12)),

        ["BEACH"] = new(24, Air, Surf) { LoopFadeSeconds = 3 },
        ["RAIN"] = new(10, Air + 2, Rain) { LoopFadeSeconds = 1 },
    };

    static Strip Sparks(Strip strip)
    {
        // The hum is filtered before the sparks are added, because the filter would also muffle
        // them.
        strip.Tone(0, 1.1, Saw, Hold(100), Swell(0.05, 1.1, 0.2, 0.08)).ApplyFilter(Pass.Band, 900);
        for (int i = 0; i < 44; i++) strip.Slap(0.03 + i * 0.023 + i * 17 % 9 * 0.006, 0.2 + 0.06 * (i * 5 % 7), 2400 + i * 31 % 13 * 170, 0.0025);
        for (int i = 0; i < 6; i++) strip.Coin(0.5 + i * 0.11 + i % 3 * 0.02, 0.05, 5200 + i * 300);
        return strip.Room(0.4, 0.12);
    }

    /// <summary>A load of planks that is dropped on the ground.</summary>
    static Strip Planks(Strip strip) =>
        strip.Thump(0, 1.3, 178.6, 94, 0.06).Slap(0, 0.5, 1100, 0.02)
            .Wood(0, 310, 0.7, 0.03).Wood(0.07, 380, 0.45, 0.025).Wood(0.12, 350, 0.25, 0.025);

    /// <summary>A saw that moves back and forth through a plank.</summary>
    static Strip Sawing(Strip strip, double at)
    {
        // Strokes of 0.17 seconds every 0.19 leave a short gap at each turn. The noise rises on
        // one stroke and falls on the next; the half sine silences both ends, and the fast sine
        // roughens the stroke about 83 times per second.
        for (int i = 0; i < 3; i++)
            strip.AddNoise(at + i * 0.19, 0.17, Pass.Band, i % 2 == 0 ? Line(1100, 1700, 0.17) : Line(1600, 1000, 0.17),
                time => Math.Sin(Math.Min(1, time / 0.17) * Math.PI) * (1 + 0.8 * Math.Sin(time * 520)), 1.6);
        return strip;
    }

    static Strip Tyres(Strip strip, double length, double loudness)
    {
        Curve strain = Swell(0.05, length, length * 0.5, loudness * 0.3);
        // The three pitches are not multiples of each other, so they sound like a squeal. Each
        // sinks by 16 percent over the length, 640 to about 538, and trembles by 1.2 percent.
        foreach (double hz in (double[])[640, 815, 1090])
            strip.Tone(0, length, Triangle, time => hz * (1 - 0.16 * time / length + 0.012 * Math.Sin(time * 190)), strain);
        return strip.AddNoise(0, length, Pass.Band, Line(1700, 900, length), time => strain(time) * 2.2, 1.5).ApplyFilter(Pass.Low, 3000);
    }

    /// <summary>A propeller and its engine.</summary>
    public static Strip Prop(Strip strip, double at, double length, Curve turns, Curve loudness)
    {
        Strip motor = new(length + 0.02);
        // The second voice runs at 2.005 times the turns, not quite an octave, so the two beat
        // slowly against each other. With steady turns the noise swells once per turn.
        motor.Tone(0, length, Saw, turns, loudness).Tone(0, length, Pulse(0.3), time => turns(time) * 2.005, time => 0.5 * loudness(time))
            .AddNoise(0, length, Pass.Band, Hold(700), time => 0.5 * loudness(time) * (1 + Math.Sin(time * turns(time) * Math.Tau)))
            .ApplyFilter(Pass.Low, 1300);
        return strip.Mix(at, motor);
    }

    /// <summary>An engine that coughs several times before it runs.</summary>
    static Strip Propeller(Strip strip)
    {
        // Each cough sinks from 26 to 17 hertz. The engine then catches at 1.15, climbs from 24 to
        // 70 in 1.3 seconds, and ends at 12.55, just inside the 12.6 of the effect.
        foreach (double at in (double[])[0, 0.33, 0.55, 0.95]) Prop(strip, at, 0.17, Line(26, 17, 0.16), Pluck(0.01, 0.06, 0.9)).Slap(at, 0.25, 700, 0.02);
        return Prop(strip, 1.15, 11.4, time => 24 + 46 * Math.Min(1, time / 1.3), Swell(0.25, 11.4, 4, 0.8)).Room(0.6, 0.1);
    }

    /// <summary>A plane that is loudest when it drops a gift above the crate, and sounds deeper afterwards.</summary>
    static Strip FlyOver(Strip strip)
    {
        const double Above = 3.9; // seconds
        // The logistic curve lowers the turns from about 62 to about 52, with 57 at the moment
        // above the crate, as a passing engine seems to do. The loudness peaks at that moment and
        // is down to 0.33 after 2.1 seconds.
        return Prop(strip, 0, 8.5, time => 62 - 10 / (1 + Math.Exp((Above - time) * 3)),
            time => 0.9 * Math.Exp(-Math.Pow((time - Above) / 2.1, 2)));
    }

    static Strip Ring(Strip strip, double at)
    {
        // Five strikes 0.043 seconds apart merge into one ring. The partials at 1 and 1.005 times
        // 2100 lie 10.5 hertz apart, which makes the bell shimmer.
        for (int i = 0; i < 5; i++)
            strip.AddPartials(at + i * 0.043, 2100, 0.35, new(1, 1, 0.16), new(1.005, 0.7, 0.16),
                new(2.74, 0.4, 0.08), new(5.2, 0.12, 0.03));
        return strip;
    }

    static Strip Outboard(Strip strip)
    {
        Prop(strip, 0, 11.9, Wobble(41, 3, 0.7), Hold(0.7));
        for (int i = 0; i < 24; i++) strip.AddNoise(0.25 + i * 0.47, 0.5, Pass.Band, Glide(1500, 500, 0.12), Swell(0.05, 0.5, 0.4, 0.28));
        // The fade comes last so that engine and spray rise and die away together.
        return strip.Fade(Swell(0.3, 11.9, 4));
    }

    /// <summary>A hoarse foghorn.</summary>
    static Strip Foghorn(Strip strip, double at, double length)
    {
        Strip horn = new(length + 0.02);
        // The horn starts five percent flat, at about 93, and settles around 98 within a few
        // tenths of a second. The second voice, at 1.498 times this pitch, is almost a pure fifth
        // above.
        Curve hz = time => 98 * (1 - 0.05 * Math.Exp(-time / 0.06) + 0.008 * Math.Sin(time * 43));
        horn.Tone(0, length, Saw, hz, Swell(0.07, length, 0.2, 0.8)).Tone(0, length, Saw, time => hz(time) * 1.498, Swell(0.1, length, 0.2, 0.3))
            .AddNoise(0, length, Pass.Band, Hold(750), time => 0.18 * (1 + Math.Sin(time * 150)) * Math.Min(1, (length - time) * 5))
            .ApplyFilter(Pass.Low, 900);
        return strip.Mix(at, horn);
    }

    /// <summary>Short notes in sequence, played by two slightly detuned horns.</summary>
    static Strip Fanfare(Strip strip, double at, double length, params double[] notes)
    {
        foreach (double hz in notes)
        {
            // The second horn plays 1.26 times the pitch, about a major third higher: 392 sounds
            // with 494.
            strip.Tone(at, length, Saw, Hold(hz), Swell(0.02, length, 0.05, 0.3))
                .Tone(at, length, Saw, Hold(hz * 1.26), Swell(0.02, length, 0.05, 0.3));
            at += length + 0.03;
        }
        return strip;
    }

    static Strip Siren(Strip strip)
    {
        Strip siren = new(1.25);
        siren.Tone(0, 1.2, Pulse(0.4), time => 560 + 420 * Math.Sin(Math.Min(1, time / 1.15) * Math.PI), Swell(0.08, 1.2, 0.3, 0.6))
            .ApplyFilter(Pass.Low, 1500);
        return strip.Mix(0, siren);
    }

    /// <summary>Waves of different length and strength, with distant gulls.</summary>
    static Strip Surf(Strip strip)
    {
        strip.AddNoise(0, 24, Pass.Low, Hold(420), Hold(0.5));
        // The first wave begins before the strip does, so the recording opens in the middle of it.
        double at = -2;
        for (int i = 0; at < 24; i++)
        {
            // Waves last 5.4 to 6.9 seconds and follow each other after 3.3 to 4.7, so each starts
            // before the previous one has ended. The starts are -2, 1.3, 5.65, 9.3, 14, 18 and
            // 21.3; the last wave runs beyond the end.
            double length = 5.4 + i * 7 % 4 * 0.5, strength = 0.5 + i * 5 % 3 * 0.16;
            Strip wave = new(length);
            // The power of 0.7 moves the loudest moment forward to about 37 percent of the wave,
            // while the filter is widest open at half. The high hiss follows from 45 to 95
            // percent.
            wave.AddNoise(0, length, Pass.Low, time => 350 + 2400 * Math.Pow(Math.Sin(Math.Min(1, time / length) * Math.PI), 2),
                    time => strength * Math.Pow(Math.Sin(Math.Min(1, Math.Pow(time / length, 0.7)) * Math.PI), 3))
                .AddNoise(length * 0.45, length * 0.5, Pass.High, Hold(3600), Swell(0.4, length * 0.5, length * 0.3, strength * 0.1));
            strip.Mix(at, wave);
            at += 3.3 + i * 3 % 5 * 0.35;
        }
        // The gulls keep clear of the first and last three seconds, which the loop cross-fades.
        Gull(strip, 6.2, 0.05);
        Gull(strip, 15.4, 0.035);
        return strip;
    }

    /// <param name="high">Pitch as a factor: 1 is a large gull.</param>
    public static Strip Gull(Strip strip, double at, double loudness, int cries = 4, double high = 1)
    {
        for (int i = 0; i < cries; i++)
        {
            // Each cry is shorter and deeper than the one before: 0.3 seconds at 1150, then 0.27
            // at 1090. The length would shrink to zero at the eleventh cry, and the curve divides
            // by it, so cries must not exceed ten.
            double length = 0.3 - i * 0.03, hz = (1150 - 60 * i) * high;
            Curve cry = time => hz * (1 + 0.35 * Math.Sin(Math.Min(1, time / length) * Math.PI));
            strip.Tone(at + i * 0.36, length, Pulse(0.3), cry, Swell(0.04, length, 0.12, loudness)).Tone(at + i * 0.36, length, Sine, cry, Swell(0.04, length, 0.12, loudness * 1.4));
        }
        return strip;
    }

    static Strip Rain(Strip strip)
    {
        strip.AddNoise(0, 10, Pass.Band, Hold(3000), Wobble(0.5, 0.05, 0.2), 0.5).AddNoise(0, 10, Pass.Low, Hold(700), Hold(0.22));
        // The last drop falls at about 9.88, inside the 10 seconds of noise. Cycles of 11, 23 and
        // 5 only repeat after 1265 drops, so no combination of shift, pitch and loudness occurs
        // twice among the 330.
        for (int i = 0; i < 330; i++) strip.Pop(i * 0.03 + i * 19 % 11 * 0.004, 900 + i * 41 % 23 * 75, 0.05 + i * 7 % 5 * 0.012, 0.005);
        return strip;
    }
}
