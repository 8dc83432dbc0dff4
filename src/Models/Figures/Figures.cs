/*
 * Puts a person together from simple solids, with a PersonLook for clothes and proportions and a
 * Pose for the angles of the joints. Frame makes a builder, gets the pose from Pose.Of and passes
 * both to Person; Monument and Bust draw into a builder that they are given. Person nests its
 * transforms from the feet over the hips to the head, so a joint moves whatever is drawn inside
 * it. The trunk's heights count from the ground, while limbs and head count from their own joint.
 * Left means the -x side and right the +x side.
 */
using System.Numerics;

namespace Models;

/// <summary>Builds people. They face +z.</summary>
public static partial class Figures
{
    /// <summary>Height of the hips, shoulders and neck, and length of the upper arm, for a person who is one unit high.</summary>
    const float Hip = 0.27f, Shoulder = 0.525f, Elbow = 0.115f, Neck = 0.725f;

    static readonly Vector3 Shoe = Hex(0x2B2438), Sole = Hex(0xE8DCC8);

    /// <summary>Builds a person for one picture of a clip in the hood: facing +x, and small enough to fit through all doors.</summary>
    public static ModelBuilder Frame(PersonLook man, string clip, float t, int coarse = 1)
    {
        ModelBuilder kit = new() { DetailReduction = coarse };
        var pose = Pose.Of(clip, t, man.Grip);
        // A negative coarse replaces the flash state from Pose.Of with a plain true or false;
        // otherwise the pose keeps its own.
        if (coarse < 0)
            pose = pose with { ShowsMuzzleFlash = clip == "attack" && Pose.ShootsAt(t) }; // in the hood, muzzle flashes are effects
        // The quarter turn brings +z to +x. Tall is applied only here, so Monument and Bust ignore
        // it.
        kit.RotY(90, () => kit.Scale(new(man.Tall), () => Person(kit, man, pose)));
        return kit;
    }

    /// <summary>A white statue of a man with a fedora and sunglasses who points into the distance.</summary>
    public static void Monument(ModelBuilder k) =>
        Person(k,
            new(Palette.White, Palette.White, Palette.White, Palette.White, Palette.White) { Hat = Hats.Fedora, HasSunglasses = true },
            new() { RightArm = -150, RightBend = 6, LeftArm = 18, LeftBend = 60, Spread = 16, LeftLeg = -14, RightLeg = 10 });

    public static void Person(ModelBuilder k, PersonLook m, Pose p)
    {
        float deck = m.Board?.Height ?? 0;
        k.At(0, p.Up, 0, () => k.RotX(-p.Fall, () => // the person falls backwards over the heels
        {
            // The board is made on the ground, outside the shift by deck that lifts the person
            // onto it, but inside the fall, so it tips over together with its rider.
            m.Board?.Make(k, m);
            k.At(0, deck, 0, () =>
            {
                bool rides = m.Board is not null;
                // On a board the legs keep a fixed stance of -12 and 14 degrees, whatever the clip
                // asks for. Negative angles swing a limb forwards.
                Leg(k, m, -0.078f, rides ? -12 : p.LeftLeg);
                Leg(k, m, 0.078f, rides ? 14 : p.RightLeg);
                k.RoundedBox(V(0, 0.285f, 0), V(0.285f * m.Wide, 0.1f, 0.185f * Depth(m)), 0.045f, m.Legs, Surface.Cloth, 2);
                // Moving up by Hip, turning and moving back down makes the hips the pivot, while
                // the shapes inside can still use heights from the ground. With a lean of 20
                // degrees, the shoulders, 0.255 above the hips, move about 0.087 forwards. Legs
                // and pelvis are drawn outside and stay put.
                k.At(0, Hip, 0, () => k.RotX(p.Lean, () => k.RotY(p.Turn, () => k.At(0, -Hip, 0, () =>
                {
                    Trunk(k, m);
                    Arm(k, m, -0.195f, p.LeftArm, p.LeftBend, p.Spread, false, null);
                    Arm(k, m, 0.195f, p.RightArm, p.RightBend, p.Spread, true, p.ShowsMuzzleFlash);
                    m.BackGear?.Invoke(k, m);
                    k.Cyl(0, 0.54f, 0, 0.06f, 0.06f, 0.06f, m.Skin * 0.92f, Surface.Skin, 10);
                    // The head takes back 70 % of the lean so that the person keeps looking ahead:
                    // a lean of 20 leaves it tilted by only 6 degrees, plus the nod.
                    k.At(0, Neck, 0.012f, () => k.RotX(p.Nod - p.Lean * 0.7f, () => Turn(k, p.Look, () => Head(k, m, p))));
                }))));
            });
        }));
    }

    /// <summary>Builds only the head and shoulders, for small pictures.</summary>
    public static void Bust(ModelBuilder k, PersonLook m)
    {
        Trunk(k, m);
        // Short stumps stand in for the arms, so a bust has no hands and never shows the held
        // object.
        foreach (int s in new[] { -1, 1 })
            k.RoundedBox(V(s * 0.2f * m.Wide, 0.45f, 0), V(0.125f, 0.2f, 0.15f), 0.06f, m.Jacket, Surface.Cloth, 2);
        m.BackGear?.Invoke(k, m);
        k.Cyl(0, 0.54f, 0, 0.06f, 0.06f, 0.06f, m.Skin * 0.92f, Surface.Skin, 10);
        k.At(0, Neck, 0.012f, () => Head(k, m, new()));
    }

    /// <summary>
    /// Turns shapes around the y axis. At 0 degrees they are not transformed at all,
    /// because even the smallest rounding error would invalidate the cached pictures.
    /// </summary>
    static void Turn(ModelBuilder k, float degrees, Action shapes)
    {
        if (degrees == 0) shapes();
        else k.RotY(degrees, shapes);
    }

    /// <summary>
    /// Only a fifth of any extra width goes into depth: Wide 1.5 gives 1.1, and Wide 1 gives
    /// exactly 1.
    /// </summary>
    static float Depth(PersonLook m) => 0.8f + 0.2f * m.Wide;

    /// <summary>A trouser leg and a big shoe, turned at the hip.</summary>
    static void Leg(ModelBuilder k, PersonLook m, float x, float angle) => k.At(x * m.Wide, Hip, 0, () => k.RotX(angle, () =>
    {
        k.RoundedBox(V(0, -0.105f, 0), V(0.135f * m.Wide, 0.25f, 0.145f), 0.055f, m.Legs, Surface.Cloth, 2);
        k.RoundedBox(V(0, -0.235f, 0.035f), V(0.14f, 0.085f, 0.225f), 0.04f, Shoe, Surface.Cloth, 2);
        k.RoundedBox(V(0, -0.256f, 0.035f), V(0.146f, 0.042f, 0.231f), 0.02f, Sole, Surface.Cloth, 2);
    }));

    /// <summary>The upper body, which is wider at the shoulders.</summary>
    static void Trunk(ModelBuilder k, PersonLook m)
    {
        float deep = Depth(m);
        float waist = m.Woman ? 0.2f : 0.1f;
        // A man's width factor is 0.9 + 0.1 * q.Y, so the trunk widens upwards, while its depth
        // shrinks slightly towards the top.
        k.RoundedBox(V(0, 0.425f, 0), V(0.345f * m.Wide, 0.29f, 0.225f * deep), 0.085f, m.Jacket, Surface.Cloth, 3,
            q => new(q.X * (1 - waist + waist * (q.Y < 0 && m.Woman ? MathF.Abs(q.Y + 0.35f) : q.Y)), q.Y, q.Z * (1 - 0.06f * q.Y)));
        if (m.Suit) Suit(k, m, 0.108f * deep);
        // The surface of the chest is at 0.1125 * deep, so Front starts slightly inside it and
        // leaves no gap.
        k.At(0, 0, 0.108f * deep, () => m.Front?.Invoke(k, m));
    }

    /// <summary>
    /// Tilts everything back by 3 degrees to follow the chest, which gets flatter towards the top.
    /// The layers end further out one by one, the shirt at front + 0.036, the lapels at 0.048 and
    /// the tie at 0.05, or the lower ones would cover the upper ones.
    /// </summary>
    static void Suit(ModelBuilder k, PersonLook m, float front) => k.RotX(-3, () =>
    {
        k.Extrude([new(-0.068f, 0.555f), new(0.068f, 0.555f), new(0, 0.34f)],
            front - 0.02f, front + 0.036f, m.Shirt, Surface.Cloth, 0.006f);
        foreach (int q in new[] { -1, 1 })
            k.Extrude([new(q * 0.055f, 0.565f), new(q * 0.112f, 0.54f), new(q * 0.098f, 0.46f), new(q * 0.008f, 0.325f),
                new(q * -0.004f, 0.345f)], front, front + 0.048f, m.Jacket * 0.78f, Surface.Cloth, 0.008f);
        if (m.Woman) k.Ball(V(0, 0.49f, front + 0.04f), 0.02f, 0.02f, 0.012f, Palette.Gold, Surface.Metal);
        else k.Extrude([new(-0.022f, 0.55f), new(0.022f, 0.55f), new(0.014f, 0.522f), new(0.025f, 0.42f), new(0, 0.385f),
            new(-0.025f, 0.42f), new(-0.014f, 0.522f)], front, front + 0.05f, Palette.Red, Surface.Cloth, 0.005f);
        k.Ball(V(0.012f, 0.315f, front + 0.012f), 0.012f, 0.012f, 0.008f, Palette.Gold, Surface.Metal);
    });

    /// <summary>An arm that bends at the shoulder and the elbow, with the object in its hand.</summary>
    static void Arm(ModelBuilder k, PersonLook m, float x, float angle, float bend, float spread, bool holds, bool? shoots) =>
        k.At(x * m.Wide, Shoulder, 0, () => k.RotX(angle, () => k.RotZ(x > 0 ? spread : -spread, () =>
    {
        k.RoundedBox(V(0, -0.055f, 0), V(0.115f, 0.165f, 0.125f), 0.055f, m.Jacket, Surface.Cloth, 2);
        // A positive bend lifts the forearm forwards. This turn sits inside the shoulder's, so
        // forearm, hand and held object follow both joints.
        k.At(0, -Elbow, 0, () => k.RotX(-bend, () =>
        {
            k.RoundedBox(V(0, -0.045f, 0), V(0.1f, 0.14f, 0.108f), 0.048f, m.Jacket, Surface.Cloth, 2);
            k.Cyl(0, -0.118f, 0, 0.046f, 0.048f, 0.03f, m.Shirt, Surface.Cloth, 10, 0.005f, bottom: true);
            k.RoundedBox(V(0, -0.145f, 0.004f), V(0.088f, 0.085f, 0.09f), 0.04f, m.Skin, Surface.Skin, 2);
            if (holds && m.HeldObject is { } held) k.At(0, -0.15f, 0, () => held(k, m));
            // Three states: null, as for the left arm, draws no flash at all, while true and false
            // both reach Gear.Flash. Objects without a muzzle are skipped. The muzzle distance
            // counts on from the hand along the forearm.
            if (shoots is { } now && Gear.MuzzleOf(m.HeldObject) is { } muzzle) k.At(0, -0.15f - muzzle, 0.04f, () => Gear.Flash(k, now));
        }));
    })));

    /// <summary>The head takes up a third of the body's height.</summary>
    static void Head(ModelBuilder k, PersonLook m, Pose p)
    {
        if (m.Head is { } own)
        {
            own(k, m);
            return;
        }
        float jaw = m.Woman ? 0.2f : 0.1f;
        // Only the lower half is narrowed, more so towards the chin, and twice as much for a
        // woman.
        k.RoundedBox(default, V(0.3f, 0.3f, 0.285f), 0.135f, m.Skin, Surface.Skin, 3,
            q => q.Y < 0 ? new(q.X * (1 + q.Y * jaw), q.Y, q.Z * (1 + q.Y * 0.05f)) : q);
        k.Ball(V(0, -0.03f, 0.148f), 0.026f, 0.024f, 0.026f, m.Skin * 0.94f, Surface.Skin);
        foreach (int e in new[] { -1, 1 }) k.Ball(V(e * 0.15f, -0.015f, -0.005f), 0.025f, 0.04f, 0.03f, m.Skin * 0.95f, Surface.Skin);
        Mouth(k, m, p);
        if (m.HasSunglasses) Glasses(k);
        else Eyes(k, m, p);
        m.Face?.Invoke(k, m);
        // Unlike Face, Hat is called without a null check, so each look needs one; entries in Cast
        // that set none rely on PersonLook's default.
        m.Hat(k, m);
    }

    static void Mouth(ModelBuilder k, PersonLook m, Pose p)
    {
        // The middle of the mouth stays at -0.09 and only the corners move. Smile 1 lifts the left
        // one to -0.068, and Smile -1 lowers it to -0.1. The right corner moves 1.4 times as far,
        // which makes the smile lopsided.
        float up = 0.016f * m.Smile;
        float wide = (m.Woman ? 0.86f : 1) * (1 + p.Mouth.Wide);
        var line = k.Bend(V(-0.046f * wide, -0.084f + up, 0.132f), V(-0.02f * wide, -0.09f, 0.141f),
            V(0.012f * wide, -0.09f, 0.142f), V(0.05f * wide, -0.084f + up * 1.4f, 0.131f));
        // An open mouth is just a thicker line. The profile gives 0.55 of the thickness at both
        // ends and 0.95 in the middle.
        k.Tube(line, (m.Woman ? 0.0105f : 0.0075f) * (1 + p.Mouth.Open), m.Woman ? Hex(0xD8244A) : m.Skin * 0.45f,
            m.Woman ? Surface.Paint : Surface.Cloth, 5, 0, static t => 0.55f + 1.6f * t * (1 - t));
    }

    static void Eyes(ModelBuilder k, PersonLook m, Pose p)
    {
        // A fully closed eye keeps a tenth of its height, so the balls never become completely
        // flat.
        float open = 1 - 0.9f * p.EyeClosure;
        bool near = k.DetailReduction <= 0; // only close-ups show the details
        foreach (int e in new[] { -1, 1 })
        {
            k.Ball(V(e * 0.06f, 0.012f, 0.134f), 0.036f, 0.043f * open, 0.016f, Palette.White, Surface.Paint);
            // The centres step forwards from white (0.134) over iris (0.145) and pupil (0.1525) to
            // the glint (0.156), so each layer shows in front of the last. Without close-up detail
            // there is no separate pupil, so the iris itself is drawn in ink.
            k.Ball(V(e * 0.056f, 0.01f, 0.145f), 0.021f, 0.027f * open, 0.009f, near ? m.Iris : Palette.Ink, Surface.Paint);
            // A positive Smile raises the inner ends of the eyebrows, and a negative one pulls
            // them down into a frown.
            k.RotZ(e * -9 * m.Smile,
                () => k.RoundedBox(V(e * 0.064f, 0.074f, 0.136f), V(0.07f, 0.016f, 0.024f), 0.008f, m.Hair * 0.72f, Surface.Cloth, 1));
            if (near)
            {
                k.Ball(V(e * 0.055f, 0.009f, 0.1525f), 0.0115f, 0.0155f * open, 0.004f, Palette.Ink, Surface.Paint);
                // The shift of -0.008 is not mirrored, so both glints lie on the same side, as if
                // from one light. Their height sinks with the lid.
                k.Ball(V(e * 0.055f - 0.008f, 0.012f + 0.009f * open, 0.156f),
                    0.006f, 0.0075f * open, 0.003f, Palette.White, Surface.Lamp, 2, 0.9f);
            }
            if (!m.Woman) continue;
            k.Tube(k.Bend(V(e * 0.026f, 0.043f, 0.15f), V(e * 0.062f, 0.058f, 0.15f), V(e * 0.1f, 0.042f, 0.136f),
                V(e * 0.115f, 0.052f, 0.126f)), 0.0065f, Palette.Ink, Surface.Paint, 5);
            if (near)
                k.Ball(V(e * 0.094f, -0.046f, 0.108f), 0.028f, 0.017f, 0.012f, Vector3.Lerp(m.Skin, Hex(0xFF5E7A), 0.22f), Surface.Skin);
        }
    }

    static void Glasses(ModelBuilder k)
    {
        var black = Hex(0x15101F);
        foreach (int e in new[] { -1, 1 })
        {
            k.RoundedBox(V(e * 0.06f, 0.022f, 0.143f), V(0.1f, 0.07f, 0.026f), 0.012f, black, Surface.Paint, 2);
            k.Box(e * 0.105f - 0.004f, 0.032f, 0, e * 0.15f + 0.004f, 0.046f, 0.14f, black, Surface.Paint, 0);
            // The reflection's centre at 0.157 is just beyond the front of the lens at 0.143 +
            // 0.013 = 0.156; deeper in, it would be hidden.
            k.RoundedBox(V(e * 0.06f - 0.02f, 0.037f, 0.157f), V(0.03f, 0.014f, 0.004f), 0.002f,
                Hex(0x8FA8E8), Surface.Lamp, 1, null, 0.8f);
        }
        // The lenses leave a gap from -0.01 to 0.01, and the bridge is twice as wide, so it
        // overlaps both.
        k.Box(-0.02f, 0.03f, 0.14f, 0.02f, 0.043f, 0.155f, Palette.Gold, Surface.Metal, 0);
    }
}
