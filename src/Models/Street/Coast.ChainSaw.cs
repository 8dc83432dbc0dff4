using System.Numerics;

namespace Models;

public static partial class Coast
{
    /// <summary>Number of teeth of the chain. Every second link has one.</summary>
    public const int ChainTeeth = 8;

    /// <summary>A chainsaw that is stuck in a log on the beach.</summary>
    /// <param name="pull">Position of the chain, from 0 to 1. At 1, each tooth has reached the place of the next one.</param>
    public static ModelBuilder ChainSaw(float pull)
    {
        var k = new Building();
        k.RotY(115, () =>
        {
            Log(k);
            k.At(0.12f, 0.3f, 0, () => k.RotZ(4, () =>
            {
                Saw(k);
                for (int i = 0; i < 2 * ChainTeeth; i++) Link(k, (i / 2f + pull) / ChainTeeth, i % 2 == 0);
            }));
        });
        return k;
    }

    static void Log(ModelBuilder k)
    {
        k.At(0.42f, 0.2f, -0.62f, () => k.RotX(90, () =>
        {
            k.Cyl(0, 0, 0, 0.21f, 0.2f, 1.24f, Hex(0x9A6238), Surface.Wood, 14, 0.02f, top: Hex(0xF2CF94));
            k.Cyl(0, 1.24f, 0, 0.11f, 0.11f, 0.005f, Hex(0xD9A865), Surface.Wood, 12, 0);
        }));
        foreach (var (x, z) in new[] { (0.16f, 0.16f), (0.68f, 0.12f), (0.2f, -0.14f) })
            k.Ball(V(x, 0.01f, z), 0.13f, 0.045f, 0.1f, Hex(0xF6DCA4), Surface.Sand, 2);
    }

    static void Saw(ModelBuilder k)
    {
        k.Box(-0.05f, -BarHeight, -0.016f, BarLength, BarHeight, 0.016f, Hex(0xDDE4EE), Surface.Metal, 0.01f, bottom: true);
        k.Box(-0.56f, -0.2f, -0.14f, -0.04f, 0.13f, 0.14f, Hex(0xFF7A1A), Surface.Paint, 0.05f, bottom: true);
        k.Box(-0.46f, -0.12f, 0.13f, -0.16f, 0.06f, 0.16f, Palette.White, Surface.Paint, 0.02f, bottom: true);
        Handle(V(-0.14f, 0.1f, 0), V(-0.16f, 0.27f, 0), V(-0.34f, 0.3f, 0), V(-0.5f, 0.25f, 0), V(-0.52f, 0.1f, 0));
        Handle(V(-0.54f, 0.05f, 0), V(-0.74f, 0.04f, 0), V(-0.76f, -0.14f, 0), V(-0.54f, -0.16f, 0));

        void Handle(params Vector3[] way) => k.Tube(way, 0.032f, Palette.Ink, Surface.Plain, 8);
    }

    const float BarLength = 0.84f, BarHeight = 0.085f;

    /// <param name="way">Position on the way around the bar, from 0 to 1.</param>
    static void Link(ModelBuilder k, float way, bool hasTooth)
    {
        bool isAbove = way % 1 < 0.5f;
        float along = way % 0.5f * 2 * BarLength;
        float x = isAbove ? along : BarLength - along, y = isAbove ? BarHeight : -BarHeight;
        float tall = hasTooth ? 0.036f : 0.018f;
        k.Box(x - 0.032f, y - tall, -0.026f, x + 0.032f, y + tall, 0.026f,
            hasTooth ? Palette.Ink : Palette.Steel, Surface.Metal, 0.006f, bottom: true);
    }
}
