/*
 * Builds the basic shapes that the icon table uses alone or combines into pairs. Plain methods add
 * one fixed shape to the given Building, while those returning an Action only capture a colour or
 * text and build when the result is invoked. Round plates are cylinders turned by 90 degrees about
 * x, so that their heights become depth towards the viewer; symbols on them start a little below
 * the plate's face and end in front of it. The methods share the palette of this class and hold no
 * state, so they can be built repeatedly and in any order.
 */
using System.Numerics;

namespace Models;

public static partial class Icons
{
    static void Experience(Building k)
    {
        k.Extrude(Emblems.StarOutline(1.05f, 0.54f), -0.2f, 0.16f, Hex(0x8A5BFF), Surface.Paint, 0.12f, 0, 20, edge: Hex(0x5A34C8));
        // The letters start at z = 0.18, just ahead of the star's face at 0.16.
        k.At(0, -0.25f, 0.18f, () => k.Text("XP", 0.46f, 0.06f, White, Surface.Paint, 0, true, 0.05f));
    }

    /// <summary>Filled with chilies, of course.</summary>
    internal static void Trophy(Building k) => k.At(0, -0.95f, 0, () =>
    {
        k.Blk(0, 0, 0, 0.9f, 0.22f, 0.7f, Hex(0x4A2F5A), Surface.Paint, 0.04f);
        // The profile is a list of radius and height pairs. After the rim at 1.62 it turns back
        // inwards and down to 1.4 near the axis, which gives the cup a visible filling level below
        // its rim.
        k.Lathe([new(0.34f, 0.2f), new(0.28f, 0.28f), new(0.1f, 0.4f), new(0.1f, 0.62f), new(0.34f, 0.76f), new(0.56f, 1.1f), new(0.62f, 1.56f), new(0.68f, 1.62f), new(0.56f, 1.6f), new(0.001f, 1.4f)], Gold, Surface.Paint, 26);
        // The handles start and end close to the bowl's wall: at height 1.46 its radius is about
        // 0.61, so an end at 0.58 is buried in it.
        foreach (int s in new[] { -1, 1 }) k.Tube([V(s * 0.58f, 1.46f, 0), V(s * 0.9f, 1.42f, 0), V(s * 0.88f, 1.08f, 0), V(s * 0.48f, 0.9f, 0)], 0.07f, Gold, Surface.Paint, 8);
        // The lean goes from 24 to -24 degrees, so the row fans outwards. i % 3 spreads the
        // chilies over three depths (-0.1, 0, 0.1), and its value 1 also picks green, for i = 1
        // and 4.
        for (int i = 0; i < 7; i++) k.At(-0.36f + i * 0.12f, 1.52f, 0.1f * (i % 3 - 1), () => k.RotZ(24 - i * 8, () =>
        {
            k.Cyl(0, 0, 0, 0.1f, 0.02f, 0.34f, i % 3 == 1 ? Green : Hot, Surface.Paint, 8, 0.01f);
        }));
        k.At(0, 1.08f, 0.56f, () => k.Extrude(Emblems.StarOutline(0.2f, 0.09f), 0, 0.05f, White, Surface.Paint, 0.01f));
    });

    static void Hammer(Building k) => k.RotZ(-40, () =>
    {
        // The handle reaches up to 0.7, inside the head, which spans 0.5 to 0.94. The grip further
        // down has a larger radius than the handle, 0.14 against 0.12, so that it covers the wood.
        k.Cyl(0, -1, 0, 0.12f, 0.1f, 1.7f, Hex(0xC07A42), Surface.Wood, 12, 0.03f, bottom: true);
        k.Soft(V(0, 0.72f, 0), V(1.15f, 0.44f, 0.42f), 0.1f, Hex(0x8FA0C0), Surface.Metal, 2);
        foreach (int s in new[] { -1, 1 }) k.Soft(V(s * 0.56f, 0.72f, 0), V(0.16f, 0.52f, 0.5f), 0.06f, Hex(0xC3D0E6), Surface.Metal, 2);
        k.Cyl(0, -0.98f, 0, 0.14f, 0.14f, 0.42f, Hot, Surface.Cloth, 12, 0.03f, bottom: true);
    });

    /// <summary>
    /// The color is captured when the icon table is set up, not when the arrow is built. The arrow
    /// points up; for one that points down, wrap it in Flip.
    /// </summary>
    static Action<Building> Arrow(Vector3 color) => k =>
        k.Extrude([new(0, 1), new(0.86f, 0.1f), new(0.36f, 0.1f), new(0.36f, -0.92f), new(-0.36f, -0.92f), new(-0.36f, 0.1f), new(-0.86f, 0.1f)], -0.18f, 0.18f, color, Surface.Paint, 0.09f, edge: color * 0.72f);

    /// <summary>
    /// Read from the inside out: the boat is scaled, then shifted, then turned about y and finally
    /// tipped about x. The shift is therefore not scaled, but it is rotated along with the boat.
    /// </summary>
    static void Boat(Building k) => k.RotX(16, () => k.RotY(-136, () => k.At(-0.1f, -0.7f, 0, () => k.Scale(new(0.86f), () => Vehicles.SmugglersBoat(k)))));

    static void Wall(Building k)
    {
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 3; i++)
            {
                // Bricks are 0.6 wide at steps of 0.66, which leaves joints of 0.06. Even and odd
                // rows are shifted in opposite directions, so their joints don't line up.
                float x = (i - 1) * 0.66f + (row % 2 == 0 ? -0.16f : 0.16f);
                // Bricks that stick out are cut at 0.96: in row 0 the first one would span -1.12
                // to -0.52 and becomes -0.96 to -0.52. The sum of row and i makes one brick per
                // row lighter, at a changing place.
                k.Box(MathF.Max(-0.96f, x - 0.3f), -0.92f + row * 0.46f, -0.2f, MathF.Min(0.96f, x + 0.3f), -0.52f + row * 0.46f, 0.2f, (row + i) % 3 == 0 ? Hex(0xF08A4E) : Hex(0xD8683A), Surface.Paint, 0.06f, bottom: true);
            }
    }

    internal static void Coin(Building k)
    {
        k.RotX(90, () =>
        {
            k.Cyl(0, -0.14f, 0, 0.9f, 0.9f, 0.3f, Gold, Surface.Paint, 32, 0.07f, bottom: true);
            k.Cyl(0, 0.13f, 0, 0.7f, 0.7f, 0.06f, Hex(0xFFDD6A), Surface.Paint, 30, 0.02f);
        });
        // The downward shift of 0.42 is half the text size of 0.84 and centres the sign, so change
        // both together. Its z is the front of the inner disc, 0.13 + 0.06.
        k.At(0, -0.42f, 0.19f, () => k.Text("$", 0.84f, 0.085f, Hex(0xC27A0F), Surface.Paint, 0, true, 0.05f));
    }

    /// <summary>
    /// Only "%" is handled here, with two dots and a slanted bar. Any other text goes to Strokes,
    /// where "+" gets two bars and everything else a single horizontal one, as for "-".
    /// </summary>
    static Action<Building> Sign(string sign, Vector3 color) => k =>
    {
        k.RotX(90, () => k.Cyl(0, -0.12f, 0, 0.95f, 0.95f, 0.26f, color, Surface.Paint, 28, 0.08f, bottom: true));
        if (sign != "%") Strokes(k, sign);
        else
        {
            // The factor s puts the dots at opposite corners: (-0.36, 0.32) and (0.36, -0.32), on
            // either side of the bar.
            foreach (int s in new[] { -1, 1 }) k.Ball(V(s * 0.36f, -s * 0.32f, 0.18f), 0.2f, 0.2f, 0.08f, White, Surface.Paint);
            k.RotZ(-42, () => k.Box(-0.09f, -0.66f, 0.1f, 0.09f, 0.66f, 0.24f, White, Surface.Paint, 0.04f, bottom: true));
        }
    };

    static void Strokes(Building k, string sign)
    {
        k.Box(-0.58f, -0.15f, 0.1f, 0.58f, 0.15f, 0.26f, White, Surface.Paint, 0.05f, bottom: true);
        if (sign == "+") k.Box(-0.15f, -0.58f, 0.1f, 0.15f, 0.58f, 0.26f, White, Surface.Paint, 0.05f, bottom: true);
    }

    static void Tick(Building k)
    {
        k.RotX(90, () => k.Cyl(0, -0.12f, 0, 0.95f, 0.95f, 0.26f, Green, Surface.Paint, 28, 0.08f, bottom: true));
        // The outline runs along the upper edge of the tick and back along the lower one. It
        // starts at z = 0.1, behind the plate's face at 0.14, so no gap can show.
        k.Extrude([new(-0.56f, 0.04f), new(-0.36f, 0.24f), new(-0.12f, 0), new(0.4f, 0.52f), new(0.6f, 0.32f), new(-0.12f, -0.42f)], 0.1f, 0.26f, White, Surface.Paint, 0.04f);
    }

    static void Cross(Building k)
    {
        k.RotX(90, () => k.Cyl(0, -0.12f, 0, 0.95f, 0.95f, 0.26f, Hot, Surface.Paint, 28, 0.08f, bottom: true));
        // Both bars have the same depth and colour, so their overlap in the middle doesn't stand
        // out.
        foreach (int s in new[] { -1, 1 }) k.RotZ(s * 45, () => k.Box(-0.6f, -0.14f, 0.1f, 0.6f, 0.14f, 0.26f, White, Surface.Paint, 0.05f, bottom: true));
    }

    /// <summary>
    /// A simpler relative of Home, without a turn, chimney or windows; the table places it in the
    /// corner of other icons, where it is drawn at about half size.
    /// </summary>
    static void House(Building k)
    {
        k.Box(-0.66f, -0.85f, -0.3f, 0.66f, 0.1f, 0.3f, Hex(0xFFE3B5), Surface.Paint, 0.06f, bottom: true);
        k.Extrude([new(-0.95f, 0.06f), new(0.95f, 0.06f), new(0, 0.95f)], -0.4f, 0.4f, Hot, Surface.Paint, 0.08f);
        k.Box(-0.2f, -0.85f, 0.28f, 0.2f, -0.25f, 0.34f, Hex(0x7A4630), Surface.Paint, 0.03f);
    }

    static void Heart(Building k)
    {
        Vector2[] outline = [.. Enumerable.Range(0, 28).Select(static i =>
        {
            // Dividing by the number of points, 28, keeps the last one from repeating the first.
            // For i = 0 the point is the notch at (0, 0.38), for i = 7 the right side at (0.96,
            // 0.34), and for i = 14 the tip at (0, -0.9).
            float t = i * MathF.Tau / 28, sin = MathF.Sin(t);
            return new Vector2(0.96f * sin * sin * sin, 0.1f + 0.76f * MathF.Cos(t) - 0.3f * MathF.Cos(2 * t) - 0.12f * MathF.Cos(3 * t) - 0.06f * MathF.Cos(4 * t));
        })];
        k.Extrude(outline, -0.2f, 0.2f, Hot, Surface.Paint, 0.07f, 0, 60);
        k.Ball(V(-0.42f, 0.42f, 0.24f), 0.16f, 0.11f, 0.04f, Hex(0xFFC0C8), Surface.Paint);
    }

    /// <summary>With brass on the knuckles.</summary>
    static void Fist(Building k) => k.RotZ(-6, () =>
    {
        Vector3 skin = Hex(0xF0B68A);
        k.Cyl(0.05f, -1, 0, 0.34f, 0.38f, 0.42f, Hot, Surface.Cloth, 20, 0.05f, bottom: true);
        k.Soft(V(0, -0.02f, 0), V(1.24f, 1.06f, 0.8f), 0.28f, skin, Surface.Skin, 3);
        // The fingers are 0.32 wide at steps of 0.31, so they touch; every second one is 2 %
        // darker to tell them apart. The rings below repeat the same x formula and must follow any
        // change to it.
        for (int i = 0; i < 4; i++) k.Soft(V(-0.46f + i * 0.31f, 0.3f, 0.2f), V(0.32f, 0.72f, 0.62f), 0.15f, skin * (1 - 0.02f * (i % 2)), Surface.Skin, 3);
        // The thumb is modelled upright and turned about the origin, not about its own centre,
        // which ends up near (-0.14, 0.02). Its z of 0.46 is unaffected and puts it in front of
        // the fingers.
        k.RotZ(-64, () => k.Soft(V(-0.08f, -0.12f, 0.46f), V(0.32f, 0.86f, 0.32f), 0.15f, skin * 0.96f, Surface.Skin, 3));
        for (int i = 0; i < 4; i++) k.At(-0.46f + i * 0.31f, 0.5f, 0.36f, () => k.RotX(66, () => k.Lathe([new(0.13f, 0), new(0.19f, 0.05f), new(0.19f, 0.12f), new(0.13f, 0.17f)], Gold, Surface.Metal, 16)));
    });

    static void Speed(Building k)
    {
        for (int i = 0; i < 3; i++)
        {
            float x = -0.62f + i * 0.56f;
            // A chevron is 0.4 thick at its middle, from x + 0.16 to x + 0.56, so steps of 0.56
            // leave gaps of 0.16. The divisor is a float because integer division would give 0, 0,
            // 1 in place of 0, 0.5, 1.
            k.Extrude([new(x - 0.28f, 0.8f), new(x + 0.12f, 0.8f), new(x + 0.56f, 0), new(x + 0.12f, -0.8f), new(x - 0.28f, -0.8f), new(x + 0.16f, 0)], -0.14f, 0.14f, Vector3.Lerp(Hex(0xFF7A2A), Hex(0xFFD23F), i / 2f), Surface.Paint, 0.07f);
        }
    }

    static void Target(Building k) => k.RotX(90, () =>
    {
        // Radii shrink from 0.98 to 0.16 while the faces come forward from 0.02 to 0.22, so that
        // each ring shows around the next. Only the widest disc asks for a bottom, as the others
        // begin inside the disc behind them.
        for (int i = 0; i < 5; i++) k.Cyl(0, -0.1f + i * 0.05f, 0, 0.98f - i * 0.205f, 0.98f - i * 0.205f, 0.12f, i % 2 == 0 ? Hot : White, Surface.Paint, 34, 0.03f, bottom: i == 0);
    });

    static void Blast(Building k)
    {
        // The three layers get smaller and brighter towards the viewer. Their fronts lie at 0, 0.1
        // and 0.2, and the upper two begin 0.05 behind the front of the layer below.
        k.Extrude(Emblems.StarOutline(1.05f, 0.66f, 9), -0.14f, 0, Hot, Surface.Paint, 0.05f);
        k.Extrude(Emblems.StarOutline(0.8f, 0.48f, 9), -0.05f, 0.1f, Hex(0xFF8A2A), Surface.Paint, 0.04f);
        k.Extrude(Emblems.StarOutline(0.54f, 0.3f, 9), 0.05f, 0.2f, Hex(0xFFE04A), Surface.Paint, 0.04f);
    }

    static void Crossed(Building k)
    {
        k.At(0, 0, -0.14f, () => Emblems.Bat(k));
        // The second bat is the first one mirrored in x. The difference of 0.3 in depth lets one
        // pass in front of the other where they cross.
        k.At(0, 0, 0.16f, () => k.Scale(V(-1, 1, 1), () => Emblems.Bat(k)));
    }

    static void Map(Building k)
    {
        for (int i = 0; i < 3; i++)
        {
            float x = -0.96f + i * 0.64f;
            bool isUp = i % 2 == 0;
            // Depth alternates between 0 and 0.24 at the folds, and adjoining panels use the same
            // value at their common edge, so the sheet has no cracks. The normal is given by hand:
            // the slope 0.24 / 0.64 = 0.375 is close to the 0.35 used here, so adapt it if the
            // folds change.
            k.Quad(V(x, -0.8f, isUp ? 0 : 0.24f), V(x + 0.64f, -0.8f, isUp ? 0.24f : 0), V(x + 0.64f, 0.74f, isUp ? 0.24f : 0), V(x, 0.74f, isUp ? 0 : 0.24f), Vector3.Normalize(V(isUp ? -0.35f : 0.35f, 0, 1)), isUp ? Hex(0xFFEBC0) : Hex(0xF2D49A), Surface.Paint);
        }
        k.Tube([V(-0.75f, -0.5f, 0.2f), V(-0.4f, -0.1f, 0.26f), V(0, -0.3f, 0.26f), V(0.3f, 0.15f, 0.22f)], 0.05f, Hot, Surface.Paint, 6);
        k.At(0.42f, 0.28f, 0.3f, () => k.Scale(new(0.56f), () => Pin(k)));
        k.Ball(V(-0.5f, 0.4f, 0.16f), 0.2f, 0.13f, 0.03f, Hex(0x7CCB5A), Surface.Paint, 3);
        k.Ball(V(0.55f, -0.45f, 0.16f), 0.22f, 0.16f, 0.03f, Hex(0x4FC3E8), Surface.Paint, 3);
    }

    static void Pin(Building k)
    {
        k.Ball(V(0, 0.42f, 0), 0.5f, 0.5f, 0.4f, Hot, Surface.Paint);
        // The half turn puts the narrow end of the cone at the bottom: heights from -0.2 to 0.9
        // become 0.2 down to -0.9, with the wide end hidden in the ball.
        k.RotX(180, () => k.Cyl(0, -0.2f, 0, 0.4f, 0.02f, 1.1f, Hot, Surface.Paint, 20, 0.01f));
        k.Ball(V(0, 0.44f, 0.36f), 0.2f, 0.2f, 0.08f, White, Surface.Paint);
    }

    static void Bars(Building k)
    {
        Vector3[] colors = [Blue, Hex(0xFFC02E), Green];
        // The tops rise by 0.52 per bar, to -0.2, 0.32 and 0.84, from a common base at -0.9.
        for (int i = 0; i < 3; i++) k.Box(-0.9f + i * 0.64f, -0.9f, -0.22f, -0.38f + i * 0.64f, -0.2f + i * 0.52f, 0.22f, colors[i], Surface.Paint, 0.08f, bottom: true);
    }

    static void Bubble(Building k)
    {
        // The two upper corners of the tail lie inside the body, whose lower edge is at -0.47, and
        // the tail is thinner than the body, so only its point sticks out.
        k.Extrude([new(-0.6f, -0.3f), new(-0.66f, -0.95f), new(0.02f, -0.36f)], -0.16f, 0.16f, White, Surface.Paint, 0.05f);
        k.Soft(V(0, 0.2f, 0), V(1.95f, 1.34f, 0.44f), 0.2f, White, Surface.Paint, 3);
        for (int i = -1; i <= 1; i++) k.Ball(V(i * 0.5f, 0.2f, 0.22f), 0.15f, 0.15f, 0.07f, Hex(0x7C5FD8), Surface.Paint);
    }

    static void Letter(Building k)
    {
        k.Soft(V(0, 0, 0), V(1.9f, 1.3f, 0.28f), 0.09f, Hex(0xFFF3D6), Surface.Paint, 2);
        k.Extrude([new(-0.93f, 0.6f), new(0.93f, 0.6f), new(0, -0.16f)], 0.1f, 0.2f, Hex(0xFFDFA0), Surface.Paint, 0.03f);
        // Under this turn z becomes -y: the seal lands at y = -0.12, near the tip of the flap, and
        // reaches from 0.17 to 0.27 in depth.
        k.RotX(90, () => k.Cyl(0, 0.17f, 0.12f, 0.24f, 0.22f, 0.1f, Hot, Surface.Paint, 16, 0.04f));
    }

    static void Play(Building k) => k.Extrude([new(-0.7f, 0.95f), new(0.95f, 0), new(-0.7f, -0.95f)], -0.12f, 0.12f, White, Surface.Plain, 0.1f);

    static void Pause(Building k)
    {
        foreach (int s in new[] { -1, 1 }) k.Box(s * 0.46f - 0.25f, -0.9f, -0.12f, s * 0.46f + 0.25f, 0.9f, 0.12f, White, Surface.Plain, 0.08f, bottom: true);
    }

    static Action<Building> Text(string text) => k => k.At(0, -0.6f, 0, () => k.Text(text, 1.2f, 0.15f, White, Surface.Plain, 0, true, 0.1f));

    static void Friends(Building k)
    {
        // Head returns a builder, hence the second call with k. The heads are 1 apart in depth,
        // which puts the left one in front.
        k.At(0.42f, 0.12f, -0.5f, () => k.Scale(new(0.78f), () => Head("mob-2")(k)));
        k.At(-0.38f, -0.14f, 0.5f, () => k.Scale(new(0.82f), () => Head("mob-1")(k)));
    }

    static void Globe(Building k) => k.RotX(18, () => k.RotY(-30, () =>
    {
        k.Ball(default, 0.95f, 0.95f, 0.95f, Hex(0x3FA7E8), Surface.Paint);
        // Patches are flat balls centred at 0.86 that reach 0.99, so they rise 0.04 above the
        // sphere. The pitch is negated because a positive turn about x would move them down. They
        // cover yaws from -62 to 62; the far side stays bare.
        foreach (var (yaw, pitch, w, h) in new[] { (0f, 10f, 0.42f, 0.3f), (26f, -18f, 0.26f, 0.4f), (-40f, 22f, 0.3f, 0.22f), (62f, 24f, 0.36f, 0.3f), (-62f, -22f, 0.24f, 0.28f) })
            k.RotY(yaw, () => k.RotX(-pitch, () => k.Ball(V(0, 0, 0.86f), w, h, 0.13f, Hex(0x5CC24A), Surface.Paint)));
    }));

    static void Notes(Building k)
    {
        k.Box(-0.78f, -0.95f, -0.1f, 0.78f, 0.85f, 0.1f, Hex(0xC07A42), Surface.Wood, 0.06f, bottom: true);
        k.Box(-0.64f, -0.82f, 0.08f, 0.64f, 0.66f, 0.15f, White, Surface.Paint, 0.02f, bottom: true);
        for (int i = 0; i < 4; i++) k.Box(-0.46f, 0.32f - i * 0.3f, 0.14f, i % 2 == 0 ? 0.46f : 0.2f, 0.42f - i * 0.3f, 0.18f, i == 0 ? Hot : Hex(0x9A90C0), Surface.Paint, 0.01f, bottom: true);
        k.Box(-0.28f, 0.7f, 0.05f, 0.28f, 0.98f, 0.22f, Gold, Surface.Metal, 0.04f, bottom: true);
    }

    /// <summary>
    /// The size is a full extent, so 1.98 fills the box from -0.99 to 0.99.
    /// </summary>
    static Action<Building> Square(uint color) => k => k.Soft(default, V(1.98f, 1.98f, 0.2f), 0.09f, Hex(color), Surface.Plain, 2);
}
