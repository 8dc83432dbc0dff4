using System.Numerics;

namespace Models;

/// <summary>Cars in story scenes, with people in them.</summary>
public static partial class Vehicles
{
    /// <summary>
    /// Angles in degrees by which the nose of a braking car is raised: while rolling, braking, braking hard, and swinging back.
    /// </summary>
    static readonly float[] Nose = [0, -2.4f, -4.8f, 2.6f];

    /// <summary>Tilts a braking car.</summary>
    /// <param name="t">Phase of the movement, from 0 to 1. Each quarter uses the next angle of <see cref="Nose"/>.</param>
    public static void Brake(ModelBuilder k, float t, Action<ModelBuilder> car) =>
        k.RotZ(Nose[(int)(t * Nose.Length + 0.5f) % Nose.Length], () => car(k));

    public static void BabesCar(ModelBuilder k)
    {
        Convertible(k, Hex(0xFF5E9C), Palette.White);
        k.At(-0.27f, 0.24f, 0.17f, () => k.RotY(90, () => k.Scale(new(0.86f), () =>
            Figures.Person(k, Cast.Find("gf")! with { HeldObject = null }, new() { LeftLeg = -84, RightLeg = -84,
                LeftArm = -58, RightArm = -66, LeftBend = 16, RightBend = 10, Spread = 4, Nod = -4, Look = -6 }))));
    }

    public static void ThugsVan(ModelBuilder k) => Van(k, Hex(0x6A4FD0));

    /// <param name="open">How far the side door is open, from 0 to 1.</param>
    public static void OpenVan(ModelBuilder k, float open)
    {
        const float Front = 0.3f, Back = -0.34f, Side = 0.45f;
        ThugsVan(k);
        if (open <= 0) return;
        float edge = Front + (Back - Front) * open;
        k.Box(edge, 0.22f, Side - 0.02f, Front, 0.92f, Side + 0.006f, Hex(0x3A2030), Surface.Plain, 0);
        k.Box(edge + 0.04f, 0.84f, Side, Front - 0.04f, 0.89f, Side + 0.014f, Hex(0xFFD27A), Surface.Lamp, 0, 1.2f);
        k.Box(edge + 0.03f, 0.26f, Side, Front - 0.03f, 0.8f, Side + 0.01f, Hex(0xFFB45A) * 0.8f, Surface.Lamp, 0, 0.25f);
        k.Box(edge - (Front - Back), 0.2f, Side + 0.02f, edge, 0.94f, Side + 0.06f, Hex(0x7A5FE0), Surface.Paint, 0.02f);
        k.BoxAt(edge - 0.08f, 0.56f, Side + 0.06f, 0.09f, 0.03f, 0.03f, Palette.Steel * 1.4f, Surface.Metal, 0.008f);
        k.Light(Vector3.Transform(V(0, 0.3f, Side + 0.5f), k.Place), Vector3.UnitY, new Vector3(1, 0.75f, 0.4f) * 0.9f * open, 1.3f);
    }

    public static void OpenPolice(ModelBuilder k, float open)
    {
        Police(k);
        SwingDoors(k, 0.34f, 0.62f, 0.22f, 0.5f, 0.43f, Palette.White, open);
    }

    public static void OpenConvertible(ModelBuilder k, float open)
    {
        Vector3 pink = Hex(0xFF5E9C);
        Convertible(k, pink, Palette.White);
        SwingDoors(k, 0.34f, 0.6f, 0.2f, 0.5f, 0.44f, pink, open);
    }

    public static void OpenTruck(ModelBuilder k, float open)
    {
        Truck(k);
        SwingDoors(k, 0.94f, 0.46f, 0.42f, 0.98f, 0.455f, Hex(0x7E9A4A), open);
    }

    /// <summary>Adds doors on both sides, with the hinges in front.</summary>
    /// <param name="front">Position of the hinges along the car.</param>
    /// <param name="side">Distance of the doors from the middle of the car.</param>
    /// <param name="open">How far the doors are open, from 0 to 1.</param>
    static void SwingDoors(ModelBuilder k, float front, float length, float low, float high, float side, Vector3 paint, float open)
    {
        const float Widest = 62;
        foreach (int s in new[] { -1, 1 })
        {
            k.Box(front - length, low, s * side - 0.012f, front, high, s * side + 0.012f, Hex(0x2A1C30), Surface.Plain, 0);
            k.At(front, 0, s * (side + 0.02f), () => k.RotY(s * Widest * open,
                () => k.Box(-length, low, -0.02f, 0, high, 0.02f, paint, Surface.Paint, 0.015f)));
        }
    }

    /// <summary>
    /// The limousine of the boss Biggie, who stands in the sunroof. Stolen deckchairs are strapped to the roof at the back.
    /// </summary>
    public static void BiggiesLimousine(ModelBuilder k, float t)
    {
        Limousine(k, Hex(0xF0304A));
        k.At(0.02f, 0.46f, 0, () => k.RotY(90 - 48,
            () => k.Scale(new(1.22f), () => Figures.Person(k, AtNight(Cast.Find("boss-1")!), Pose.Of("sneer", t, Grip.Fists)))));
        foreach (float x in new[] { -0.62f, -0.94f }) Deckchair(k, x);
    }

    /// <summary>Returns the person in brighter colours, because a black suit would look like a hole in the picture at night.</summary>
    static PersonLook AtNight(PersonLook man) =>
        man with { HeldObject = null, Jacket = Hex(0x64505A), Skin = man.Skin * 1.15f, Hat = Hats.Felt(0x64505A, 0xFF4A4A) };

    static void Limousine(ModelBuilder k, Vector3 paint)
    {
        const float L = 1.62f, W = 0.46f;
        k.Extrude([new(-L, 0.2f), new(-L + 0.02f, 0.44f), new(-L + 0.1f, 0.53f), new(-1.2f, 0.57f), new(0.82f, 0.56f), new(L - 0.1f, 0.49f),
            new(L - 0.01f, 0.42f), new(L, 0.2f), new(L - 0.08f, 0.13f), new(-L + 0.08f, 0.13f)], -W, W, paint, Surface.Paint, 0.05f, 0, 50);
        k.Extrude([new(-1.24f, 0.53f), new(-1.04f, 0.82f), new(0.52f, 0.82f), new(0.8f, 0.53f)],
            -W + 0.05f, W - 0.05f, Hex(0x1B2F4A), Surface.Paint, 0.05f);
        k.Extrude([new(-1.08f, 0.8f), new(-1.03f, 0.86f), new(0.5f, 0.86f), new(0.56f, 0.8f)],
            -W + 0.05f, W - 0.05f, paint, Surface.Paint, 0.03f);
        k.Tube([V(-0.3f, 0.87f, -0.32f), V(0.34f, 0.87f, -0.32f), V(0.34f, 0.87f, 0.32f), V(-0.3f, 0.87f, 0.32f), V(-0.3f, 0.87f, -0.32f)],
            0.022f, Palette.Gold, Surface.Metal, 5);
        foreach (int s in new[] { -1, 1 })
        {
            foreach (float x in new[] { -0.66f, -0.1f, 0.4f })
                k.Box(x - 0.025f, 0.54f, s * (W - 0.045f) - 0.01f, x + 0.025f, 0.82f, s * (W - 0.045f) + 0.01f, paint, Surface.Paint, 0);
            k.Box(-L + 0.1f, 0.33f, s * W - 0.012f, L - 0.12f, 0.36f, s * W + 0.012f, Palette.Gold, Surface.Metal, 0.005f);
            foreach (float x in new[] { -1.16f, 1.12f })
                k.At(x, 0.18f, s * (W - 0.05f), () => k.RotX(s * 90, () =>
                {
                    k.Cyl(0, -0.04f, 0, 0.19f, 0.19f, 0.13f, Hex(0x2A2836), Surface.Plain, 18, 0.03f);
                    k.Cyl(0, 0.07f, 0, 0.13f, 0.11f, 0.05f, Palette.Gold, Surface.Metal, 14, 0.015f);
                }));
            k.RoundedBox(V(L - 0.01f, 0.36f, s * 0.3f), V(0.06f, 0.12f, 0.14f), 0.03f, Palette.NWhite, Surface.Lamp, 2, null, 1.5f);
        }
        k.BoxAt(L, 0.3f, 0, 0.05f, 0.16f, 0.36f, Palette.Gold, Surface.Metal, 0.015f);
        k.BoxAt(L + 0.01f, 0.16f, 0, 0.07f, 0.09f, 0.9f, Palette.Gold, Surface.Metal, 0.025f);
    }

    /// <summary>A folded deckchair on the roof of a car.</summary>
    static void Deckchair(ModelBuilder k, float x) => k.At(x, 0.88f, 0, () => k.RotZ(24, () =>
    {
        for (int i = 0; i < 5; i++)
            k.Box(-0.02f, 0.02f + i * 0.075f, -0.22f, 0.02f, 0.02f + (i + 1) * 0.075f, 0.22f,
                i % 2 == 0 ? Palette.White : Hex(0x2CB8D8), Surface.Cloth, 0);
        foreach (int s in new[] { -1, 1 })
            k.Tube([V(0, -0.02f, s * 0.24f), V(0, 0.46f, s * 0.24f)], 0.022f, Palette.Wood * 1.3f, Surface.Wood, 5);
    }));
}
