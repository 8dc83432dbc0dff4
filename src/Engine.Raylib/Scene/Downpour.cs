/*
 * Draws rain and snow without storing any particles: each drop or flake is recomputed from its
 * index and the time. AddDrop and AddFlake split the time into whole lives, which choose the
 * landing point through Place, and a fraction, which tells how far it has fallen. Chance has to
 * give equal results for equal arguments, or particles would jump between frames.
 */
using System.Numerics;

namespace Engine.Raylib;

/// <summary>Rain and snow over the whole view. They don't move with the camera.</summary>
static class Downpour
{
    const int Drops = 640, Flakes = 420;

    static readonly Color Drop = new(0.82f, 0.9f, 1, 0.42f), Splash = new(0.92f, 0.97f, 1, 0.55f), Flake = new(1, 1, 1, 0.9f);

    public static void Add(ThingPainter painter, Weather weather, View view, float time)
    {
        // At 0.5, drops 0 to 319 are drawn; more rain adds indices without moving these.
        for (int i = 0; i < Drops * weather.Rain; i++) AddDrop(painter, view, i, time);
        for (int i = 0; i < Flakes * weather.Snow; i++) AddFlake(painter, view, i, time);
    }

    static void AddDrop(ThingPainter painter, View view, int i, float time)
    {
        const float Life = 0.55f, Length = 0.09f;
        // The random offset keeps the drops from landing all at once.
        float turn = time / Life + Chance(i, 1), size = view.Area.Height;
        // Each drop falls at a different place than the one before.
        Vector2 end = Place(view, i, MathF.Floor(turn)), way = new Vector2(0.16f, 1) * size;
        // The fall takes the first 80% of a life, the splash the rest.
        float part = turn % 1, fallen = MathF.Min(part / 0.8f, 1);
        var tip = end + way * (1 - fallen) * 0.7f;
        if (fallen < 1) painter.AddStreak(tip, tip + way * Length, size * 0.0026f, Drop, shines: true);
        else painter.AddPuff(tip, size * 0.012f * (part - 0.6f) * 2.5f,
            Splash with { A = Splash.A * (1 - part) * 5 }, default, shines: true);
    }

    static void AddFlake(ThingPainter painter, View view, int i, float time)
    {
        const float Life = 5;
        float turn = time / Life + Chance(i, 1), part = turn % 1, size = view.Area.Height;
        var at = Place(view, i, MathF.Floor(turn)) + new Vector2(MathF.Sin(time + i) * 0.02f, (1 - part) * 0.8f) * size;
        float half = size * (0.002f + 0.0026f * Chance(i, 2));
        // Opaque until the last sixth of its life, then fades out.
        painter.AddPuff(at, 2 * half, Flake with { A = Flake.A * MathF.Min(1, (1 - part) * 6) }, default, shines: true);
    }

    /// <summary>Returns a random position in the view. It stays at the same place of the ground while the camera moves.</summary>
    static Vector2 Place(View view, int i, float life)
    {
        // With chance 0.25, width 40 and left edge 100, x is 100 + Wrap(-90) = 130; with left edge
        // 105, still 130.
        var area = view.Area;
        int seed = i * 131 + (int)life * 7919;
        return new(area.X + Wrap(Chance(seed, 3) * area.Width - area.X, area.Width),
            area.Y + Wrap(Chance(seed, 4) * area.Height - area.Y, area.Height));
    }

    /// <summary>
    /// Floor, unlike %, also brings negative values into the range from 0 to size.
    /// </summary>
    static float Wrap(float value, float size) => value - size * MathF.Floor(value / size);

    static float Chance(int i, int kind)
    {
        uint mixed = (uint)(i * 2_654_435_761 + kind * 40_503);
        mixed ^= mixed >> 15;
        mixed *= 2_246_822_519;
        mixed ^= mixed >> 13;
        // A float holds 24 bits exactly, so the result stays below 1.
        return (mixed & 0xFFFFFF) / (float)0x1000000;
    }
}
