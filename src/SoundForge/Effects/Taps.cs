/*
 * Builds the table of sounds for tapped things, animals and people. Plain knocks are written
 * directly in their entry, while sounds that need a loop, a voice or a separate strip have a
 * method here that adds to the strip it receives. The loops scatter their hits with remainders
 * instead of chance, so their pattern is the same on each call.
 */
using static SoundForge.Levels;

namespace SoundForge;

/// <summary>Sounds of buildings, objects and people when a player taps them.</summary>
static class Taps
{
    /// <summary>
    /// "TAP_SAND" and "TAP_SOFT" multiply a swell by a fast sine to get a grainy rustle. The sand
    /// varies between 0.5 and 1 about 22 times a second, the soft one between 0.2 and 1 about 12
    /// times.
    /// </summary>
    public static readonly Dictionary<string, Effect> All = new()
    {
        ["TAP_DOOR"] = new(1.2, Soft + 1, s => Chandelier(s.Thump(0, 0.9, 176.7, 93, 0.07).Wood(0, 290, 0.5, 0.03).Metal(0.03, 520, 0.15, 0.04)).Room(0.7, 0.18)),
        ["TAP_TILL"] = new(0.8, Soft + 1, s => s.Metal(0, 1500, 0.25, 0.02).Bell(0.03, 91, 0.45, 0.14)
            .AddNoise(0.05, 0.16, Pass.Band, Line(500, 900, 0.16), Swell(0.04, 0.16, 0.03, 0.5), 2)
            .Thump(0.21, 0.7, 195.7, 103, 0.04).Coin(0.22, 0.2).Coin(0.27, 0.14, 3700)),
        ["TAP_BUBBLES"] = new(0.9, Soft + 1, Kettle),
        ["TAP_CRATE"] = new(0.4, Soft, s => s.Slap(0, 0.4, 2200, 0.006).Wood(0, 430, 0.7, 0.035).Thump(0, 0.6, 195.7, 103, 0.04).Wood(0.13, 510, 0.4, 0.03)),
        ["TAP_TOOLS"] = new(0.8, Soft, s => s.Metal(0, 1180, 0.6, 0.07).Metal(0.14, 1420, 0.5, 0.08).Room(0.4, 0.12)),
        ["TAP_BELL"] = new(1.9, Soft + 1, s => s.AddPartials(0, 880, 0.5, new(0.5, 0.35, 0.5), new(1, 1, 0.4), new(1.19, 0.4, 0.3),
            new(1.5, 0.3, 0.22), new(2.02, 0.5, 0.18), new(3.1, 0.2, 0.07)).Room(0.9, 0.2)),
        ["TAP_METAL"] = new(0.7, Soft, s => s.Metal(0, 310, 0.8, 0.1)
            .Thump(0, 0.5, 201.4, 106, 0.03).ApplyFilter(Pass.Low, 3600).Room(0.4, 0.1)),
        ["TAP_SAND"] = new(0.6, Click, s => s.AddNoise(0, 0.5, Pass.Band, Glide(3800, 2500, 0.2),
            time => Swell(0.04, 0.5, 0.35)(time) * (0.75 + 0.25 * Math.Sin(time * 140)))),
        ["TAP_FENCE"] = new(0.5, Soft - 1, Fence),
        ["TAP_STONE"] = new(0.25, Click, s => s.Slap(0, 0.8, 900, 0.012)
            .AddNoise(0.02, 0.1, Pass.Band, Hold(2600), Swell(0.02, 0.1, 0.06, 0.25)).Thump(0, 0.5, 170, 100, 0.02)),
        ["TAP_SOFT"] = new(0.5, Click, s => s.AddNoise(0, 0.42, Pass.Band, Wobble(3100, 800, 9),
            time => Swell(0.05, 0.42, 0.25)(time) * (0.6 + 0.4 * Math.Sin(time * 75)))),
        ["TAP_MAN"] = new(0.5, Soft, s => Greeting(s, Speaker.Man)),
        ["TAP_WOMAN"] = new(0.5, Soft, s => Greeting(s, Speaker.Babe)),
        ["TAP_DOG"] = new(0.5, Soft, Bark),
    };

    /// <summary>A large dog that barks once.</summary>
    static Strip Bark(Strip strip)
    {
        // A separate strip keeps the low-pass on the bark alone; the room is added after mixing.
        Strip dog = new(0.24);
        // The power of 0.6 moves the peak of the pitch forward: it leaps from 210 to 400 Hz in
        // about 0.06 seconds and falls back more slowly until 0.2. The low-pass opens widest
        // later, at 0.1.
        dog.Tone(0, 0.2, Saw, time => 210 + 190 * Math.Sin(Math.Pow(Math.Min(1, time / 0.2), 0.6) * Math.PI), Swell(0.015, 0.2, 0.12, 0.7))
            .AddNoise(0, 0.18, Pass.Band, Hold(1100), Swell(0.01, 0.18, 0.12, 0.5))
            .ApplyFilter(Pass.Low, time => 600 + 1700 * Math.Sin(Math.Min(1, time / 0.2) * Math.PI), 1.5);
        return strip.Mix(0, dog).Room(0.3, 0.08);
    }

    /// <summary>
    /// The with expression makes a copy, so the shared speaker keeps its own pace.
    /// </summary>
    static Strip Greeting(Strip strip, Speaker who) => strip.Mix(0, (who with { Pace = 8 }).Say("ay!")).Room(0.3, 0.08);

    static Strip Chandelier(Strip strip)
    {
        // Seven glasses that start after the door has struck. Their pitches jump between 2300 and
        // 3860 Hz without a repeat, since 5 and 7 share no divisor, and the loudness falls from
        // 0.16 to 0.07.
        for (int i = 0; i < 7; i++) strip.Glass(0.09 + i * 0.055 + i % 3 * 0.017, 2300 + i * 5 % 7 * 260, 0.16 - i * 0.015, 0.09);
        return strip;
    }

    static Strip Kettle(Strip strip)
    {
        // The bubbles jump between 190 and 428 Hz; the ninth returns to the pitch of the first.
        // The last one starts at 0.642 seconds, while the quiet hiss that lasts until 0.8 is
        // fading.
        for (int i = 0; i < 9; i++) strip.Pop(i * 0.075 + i % 3 * 0.021, 190 + i * 5 % 8 * 34, 0.65 - i * 0.04, 0.032);
        return strip.AddNoise(0, 0.8, Pass.Band, Hold(1500), Swell(0.15, 0.8, 0.4, 0.05)).Room(0.3, 0.12);
    }

    static Strip Fence(Strip strip)
    {
        // Even spacing, rising pitch and falling loudness suggest a stick drawn along the boards.
        // The last hit is at 0.31 seconds, with 650 Hz and a loudness of 0.45.
        for (int i = 0; i < 6; i++) strip.Wood(i * 0.062, 520 + i * 26, 0.7 - i * 0.05, 0.02);
        return strip;
    }
}
