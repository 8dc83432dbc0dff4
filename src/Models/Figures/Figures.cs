using System.Numerics;

namespace Models;

/// <summary>Builds people. They look towards +z.</summary>
public static partial class Figures
{
    /// <summary>Height of the hips, the elbows above the hips, and so on, in units of a person who is one unit high.</summary>
    const float Hip = 0.27f, Shoulder = 0.525f, Elbow = 0.115f, Neck = 0.725f;

    static readonly Vector3 Shoe = Hex(0x2B2438), Sole = Hex(0xE8DCC8);

    /// <summary>One picture of a clip, as it is photographed: a little larger than life, looking towards +x.</summary>
    public static Kit Frame(Man man, string clip, float t)
    {
        Kit kit = new() { Coarse = 1 };
        kit.RotY(90, () => kit.Scale(new(1.18f * man.Tall), () => Person(kit, man, Pose.Of(clip, t, man.Grip))));
        return kit;
    }

    /// <summary>Somebody important, pointing at the horizon.</summary>
    public static void Monument(Kit k) =>
        Person(k, new(Palette.White, Palette.White, Palette.White, Palette.White, Palette.White) { Hat = Hats.Fedora, Shades = true }, new() { RightArm = -150, RightBend = 6, LeftArm = 18, LeftBend = 60, Spread = 16, LeftLeg = -14, RightLeg = 10 });

    public static void Person(Kit k, Man m, Pose p)
    {
        float deck = m.Board?.Height ?? 0;
        k.At(0, p.Up, 0, () => k.RotX(-p.Fall, () => // the ground is where his heels are
        {
            m.Board?.Make(k, m);
            k.At(0, deck, 0, () =>
            {
                bool rides = m.Board is not null;
                Leg(k, m, -0.078f, rides ? -12 : p.LeftLeg);
                Leg(k, m, 0.078f, rides ? 14 : p.RightLeg);
                k.Soft(V(0, 0.285f, 0), V(0.285f * m.Wide, 0.1f, 0.185f * Depth(m)), 0.045f, m.Legs, Surface.Cloth, 2);
                k.At(0, Hip, 0, () => k.RotX(p.Lean, () => k.RotY(p.Turn, () => k.At(0, -Hip, 0, () =>
                {
                    Trunk(k, m);
                    Arm(k, m, -0.195f, p.LeftArm, p.LeftBend, p.Spread, false);
                    Arm(k, m, 0.195f, p.RightArm, p.RightBend, p.Spread, true);
                    m.Back?.Invoke(k, m);
                    k.Cyl(0, 0.54f, 0, 0.06f, 0.06f, 0.06f, m.Skin * 0.92f, Surface.Skin, 10);
                    k.At(0, Neck, 0.012f, () => k.RotX(p.Nod - p.Lean * 0.7f, () => Head(k, m)));
                }))));
            });
        }));
    }

    static float Depth(Man m) => 0.8f + 0.2f * m.Wide;

    /// <summary>Trouser and big shoe on a joint.</summary>
    static void Leg(Kit k, Man m, float x, float angle) => k.At(x * m.Wide, Hip, 0, () => k.RotX(angle, () =>
    {
        k.Soft(V(0, -0.105f, 0), V(0.135f * m.Wide, 0.25f, 0.145f), 0.055f, m.Legs, Surface.Cloth, 2);
        k.Soft(V(0, -0.235f, 0.035f), V(0.14f, 0.085f, 0.225f), 0.04f, Shoe, Surface.Cloth, 2);
        k.Soft(V(0, -0.262f, 0.035f), V(0.148f, 0.03f, 0.235f), 0.014f, Sole, Surface.Cloth, 1);
    }));

    /// <summary>Wider at the shoulders.</summary>
    static void Trunk(Kit k, Man m)
    {
        float deep = Depth(m);
        k.Soft(V(0, 0.425f, 0), V(0.345f * m.Wide, 0.29f, 0.225f * deep), 0.085f, m.Jacket, Surface.Cloth, 3, static q => new(q.X * (0.9f + 0.1f * q.Y), q.Y, q.Z * (1 - 0.06f * q.Y)));
        if (m.Suit) Suit(k, m, 0.108f * deep);
        k.At(0, 0, 0.108f * deep, () => m.Front?.Invoke(k, m));
    }

    static void Suit(Kit k, Man m, float front) => k.RotX(-3, () =>
    {
        k.Extrude([new(-0.068f, 0.555f), new(0.068f, 0.555f), new(0, 0.34f)], front - 0.02f, front + 0.036f, m.Shirt, Surface.Cloth, 0.006f);
        foreach (int q in new[] { -1, 1 })
            k.Extrude([new(q * 0.055f, 0.565f), new(q * 0.112f, 0.54f), new(q * 0.098f, 0.46f), new(q * 0.008f, 0.325f), new(q * -0.004f, 0.345f)], front, front + 0.048f, m.Jacket * 0.78f, Surface.Cloth, 0.008f);
        if (m.Woman) k.Ball(V(0, 0.49f, front + 0.04f), 0.02f, 0.02f, 0.012f, Palette.Gold, Surface.Metal);
        else k.Extrude([new(-0.022f, 0.55f), new(0.022f, 0.55f), new(0.014f, 0.522f), new(0.025f, 0.42f), new(0, 0.385f), new(-0.025f, 0.42f), new(-0.014f, 0.522f)], front, front + 0.05f, Palette.Red, Surface.Cloth, 0.005f);
        k.Ball(V(0.012f, 0.315f, front + 0.012f), 0.012f, 0.012f, 0.008f, Palette.Gold, Surface.Metal);
    });

    /// <summary>Joints at shoulder and elbow.</summary>
    static void Arm(Kit k, Man m, float x, float angle, float bend, float spread, bool holds) => k.At(x * m.Wide, Shoulder, 0, () => k.RotX(angle, () => k.RotZ(x > 0 ? spread : -spread, () =>
    {
        k.Soft(V(0, -0.055f, 0), V(0.115f, 0.165f, 0.125f), 0.055f, m.Jacket, Surface.Cloth, 2);
        k.At(0, -Elbow, 0, () => k.RotX(-bend, () =>
        {
            k.Soft(V(0, -0.045f, 0), V(0.1f, 0.14f, 0.108f), 0.048f, m.Jacket, Surface.Cloth, 2);
            k.Cyl(0, -0.118f, 0, 0.046f, 0.048f, 0.03f, m.Shirt, Surface.Cloth, 10, 0.005f, bottom: true);
            k.Soft(V(0, -0.145f, 0.004f), V(0.088f, 0.085f, 0.09f), 0.04f, m.Skin, Surface.Skin, 2);
            if (holds && m.Held is { } held) k.At(0, -0.15f, 0, () => held(k, m));
        }));
    })));

    /// <summary>A third of the height.</summary>
    static void Head(Kit k, Man m)
    {
        if (m.Head is { } own)
        {
            own(k, m);
            return;
        }
        k.Soft(default, V(0.3f, 0.295f, 0.28f), 0.125f, m.Skin, Surface.Skin, 3, static q => q.Y < 0 ? new(q.X * (1 + q.Y * 0.13f), q.Y, q.Z * (1 + q.Y * 0.05f)) : q);
        k.Ball(V(0, -0.03f, 0.148f), 0.028f, 0.026f, 0.026f, m.Skin * 0.94f, Surface.Skin);
        foreach (int e in new[] { -1, 1 }) k.Ball(V(e * 0.15f, -0.015f, -0.005f), 0.025f, 0.04f, 0.03f, m.Skin * 0.95f, Surface.Skin);
        k.Soft(V(0.008f, -0.083f, 0.132f), V(0.075f, 0.014f, 0.02f), 0.007f, m.Woman ? Hex(0xC8243E) : m.Skin * 0.5f, Surface.Cloth, 1);
        if (m.Shades) Glasses(k);
        else
            foreach (int e in new[] { -1, 1 })
            {
                k.Ball(V(e * 0.058f, 0.01f, 0.137f), 0.03f, 0.036f, 0.012f, Palette.White, Surface.Cloth);
                k.Ball(V(e * 0.054f, 0.008f, 0.146f), 0.016f, 0.022f, 0.008f, Palette.Ink, Surface.Paint);
                k.Soft(V(e * 0.06f, 0.062f, 0.14f), V(0.066f, 0.016f, 0.02f), 0.007f, m.Hair * 0.8f, Surface.Cloth, 1);
            }
        m.Face?.Invoke(k, m);
        m.Hat(k, m);
    }

    static void Glasses(Kit k)
    {
        var black = Hex(0x15101F);
        foreach (int e in new[] { -1, 1 })
        {
            k.Soft(V(e * 0.06f, 0.022f, 0.143f), V(0.1f, 0.07f, 0.026f), 0.012f, black, Surface.Paint, 2);
            k.Box(e * 0.105f - 0.004f, 0.032f, 0, e * 0.15f + 0.004f, 0.046f, 0.14f, black, Surface.Paint, 0);
            k.Soft(V(e * 0.06f - 0.02f, 0.037f, 0.157f), V(0.03f, 0.014f, 0.004f), 0.002f, Hex(0x8FA8E8), Surface.Lamp, 1, null, 0.8f);
        }
        k.Box(-0.02f, 0.03f, 0.14f, 0.02f, 0.043f, 0.155f, Palette.Gold, Surface.Metal, 0);
    }
}
