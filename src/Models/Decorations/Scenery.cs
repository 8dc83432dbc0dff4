/*
 * Builds the models that belong to missions and events, and lists them in All with a name, a
 * footprint in cells and the method that makes them. A caller passes a Building to Make, and the
 * method fills it with shapes and lights. Some builders share helpers: Kiosk and Stall put their
 * own sign on a Stand, SafeHouse nails Boards over its windows, and GiftCrate fills itself with
 * Presents. GiftCrate also has a form that takes the number of a picture, for crates that are only
 * partly full. Dummy hands Bullseye to its figure as a callback.
 */
using System.Numerics;

namespace Models;

/// <summary>Objects that belong to the story of a scene: targets of jobs, gifts and lost things.</summary>
public static class Scenery
{
    /// <summary>
    /// The entries only refer to the methods, so it does no harm that the colours further down are
    /// set later. GiftCrate has two forms; the type of Make picks the one with a single parameter,
    /// which draws the full crate.
    /// </summary>
    public static readonly Decoration[] All =
    [
        new("mission-kiosk", 2, 2, Kiosk), new("mission-booth", 2, 2, PhotoBooth), new("mission-stall", 2, 2, Stall),
        new("mission-boathouse", 3, 3, Boathouse),
        new("mission-safehouse", 4, 4, SafeHouse), new("mission-billboard", 3, 1, Billboard),
        new("mission-statue", 2, 2, Statue), new("mob-gifts-storage", 2, 2, GiftCrate),
        new("beach-chest", 1, 1, Chest), new("lost-flamingo", 1, 1, LostFlamingo), new("dummy-target", 2, 2, Dummy),
        new("mission-corner", 1, 1, Corner),
    ];

    /// <summary>Number of pictures of the gift crate, from empty to full.</summary>
    public const int GiftPictureCount = 7;

    /// <summary>
    /// These are separate fields from those of the same names in Decorations, though the values are
    /// equal. A new shade there does not reach the models here.
    /// </summary>
    static readonly Vector3 Hot = Hex(0xE6283A), Cream = Hex(0xFFF3D6), Teal = Hex(0x17A398);

    /// <summary>An ice cream kiosk.</summary>
    static void Kiosk(Building b)
    {
        Stand(b, Hex(0xFF9FC0), Teal);
        // The cone starts at 1.48, a little below the tip of the roof at 1.52, so that it seems to
        // stand in the roof.
        b.At(0, 1.48f, 0, () =>
        {
            b.Cyl(0, 0, 0, 0.02f, 0.17f, 0.42f, Hex(0xE0A15E), Surface.Wood, 12, 0.01f);
            b.Ball(V(0, 0.5f, 0), 0.21f, 0.19f, 0.21f, Hex(0xFF8FB8), Surface.Paint);
            b.Ball(V(0.02f, 0.7f, 0), 0.16f, 0.15f, 0.16f, Hex(0xFFF6E0), Surface.Paint);
            b.Ball(V(0.03f, 0.87f, 0), 0.05f, 0.05f, 0.05f, Hot, Surface.Paint, 3);
        });
    }

    /// <summary>A gambling stall.</summary>
    static void Stall(Building b)
    {
        Stand(b, Hex(0x8D6BD8), Hot);
        // The star turns by 45 degrees on its own, because the stand below looks the same from its
        // eight sides and has no front.
        b.At(0, 1.86f, 0, () => b.RotY(45, () => b.Scale(new(0.34f), () => Emblems.Star(b))));
    }

    static void PhotoBooth(Building b)
    {
        // Side is the width and depth of the cabin. High is its height and also where the roof
        // slab begins: the walls end at 1.53, inside the slab, which goes from 1.45 to 1.57.
        const float Side = 1.2f, High = 1.45f;
        b.BoxAt(0, 0, 0, 1.7f, 0.1f, 1.7f, Palette.Stone, Surface.Plain, 0.02f);
        b.BoxAt(0, 0.08f, 0, Side, High, Side, Teal, Surface.Siding, 0.04f);
        b.BoxAt(0, High, 0, Side + 0.16f, 0.12f, Side + 0.16f, Cream, Surface.Plain, 0.03f, bottom: true);
        // Only sides 0 and 1 get a sign and a door. The offset of Side / 2 puts z = 0 of the
        // callback on the surface of the wall, so small z values there mean the distance in front
        // of it.
        for (int side = 0; side < 2; side++)
            b.Side(side, Side / 2, () =>
            {
                b.SignBoard("PHOTO", 0, 1.12f, 0.3f, Palette.Ink, Palette.NPink, Palette.NPink, glow: 0.6f, depth: 0.08f);
                b.Box(-0.42f, 0.1f, 0, 0.42f, 1.04f, 0.02f, Palette.Ink, Surface.Plain, 0.01f);
                // The folds are 0.115 apart but 0.124 wide, so they overlap. The last one ends at
                // about 0.29, while the door goes on to 0.42, and that is the gap.
                for (int i = 0; i < 6; i++) // a curtain, slightly open
                    b.Cyl(-0.35f + i * 0.115f, 0.24f, 0.04f, 0.062f, 0.062f, 0.8f, i % 2 == 0 ? Hot : Cream, Surface.Cloth, 8, 0.01f);
            });
        b.At(0, High + 0.12f, 0, () => b.RotY(45, () =>
        {
            b.BoxAt(0, 0, 0, 0.66f, 0.42f, 0.3f, Palette.Dark, Surface.Paint, 0.05f);
            b.BoxAt(-0.18f, 0.42f, 0, 0.2f, 0.1f, 0.2f, Palette.Steel, Surface.Metal, 0.02f);
            b.BoxAt(0.2f, 0.42f, 0.02f, 0.18f, 0.14f, 0.16f, Palette.White, Surface.Lamp, 0.02f, 0.7f);
            // RotX(90) turns the upward axis of the cylinders to the front, so a larger y means
            // farther out. The glass at 0.12 therefore sits in the front end of the lens.
            b.At(0, 0.21f, 0.14f, () => b.RotX(90, () =>
            {
                b.Cyl(0, 0, 0, 0.17f, 0.15f, 0.14f, Palette.Steel, Surface.Metal, 16, 0.02f);
                b.Cyl(0, 0.12f, 0, 0.11f, 0.11f, 0.04f, Hex(0x66C8E8), Surface.Paint, 16, 0.01f);
            }));
        }));
        b.Light(V(0.6f, 0, 0.6f), Vector3.UnitY, new Vector3(1, 0.5f, 0.75f) * 0.8f, 2);
    }

    /// <summary>An octagonal stall with a counter on all sides and a striped roof.</summary>
    static void Stand(Building b, Vector3 wall, Vector3 stripe)
    {
        b.Cyl(0, 0, 0, 0.86f, 0.84f, 0.1f, Palette.Stone, Surface.Plain, 8, 0.02f);
        b.Cyl(0, 0.08f, 0, 0.68f, 0.68f, 0.55f, wall, Surface.Siding, 8, 0.02f);
        b.Cyl(0, 0.6f, 0, 0.8f, 0.8f, 0.06f, Cream, Surface.Plain, 8, 0.015f, bottom: true);
        // The posts stand at 22.5 degrees plus multiples of 45, which are also the corners of the
        // roof panels below. Change the two loops together.
        for (int i = 0; i < 8; i++)
            b.RotY(22.5f + i * 45, () => b.BoxAt(0.64f, 0.64f, 0, 0.06f, 0.52f, 0.06f, Cream, Surface.Plain, 0.01f));
        b.Cyl(0, 0.64f, 0, 0.5f, 0.5f, 0.5f, Hex(0xFFE6B0), Surface.Lamp, 8, 0, 0.5f);
        // Each pass makes one roof panel and the strip that hangs from its edge. Panel i is
        // centred on i * 45 degrees, so panel 0 goes from -22.5 to 22.5. The colours alternate
        // without a clash because the number of panels is even.
        for (int i = 0; i < 8; i++)
        {
            float from = (i - 0.5f) * MathF.Tau / 8, to = (i + 0.5f) * MathF.Tau / 8;
            // Turns an angle, a radius and a height into a point. Neighbouring panels compute
            // their common corners from the same angle, so the edges meet.
            Vector3 P(float a, float r, float y) => V(MathF.Cos(a) * r, y, MathF.Sin(a) * r);
            // One normal, taken in the middle of the panel and leaning outwards, serves for its
            // three corners. This shades the panel as a flat face instead of rounding the roof.
            var n = Vector3.Normalize(P((from + to) / 2, 0.5f, 0.9f));
            b.Tri(P(from, 0.98f, 1.12f), P(to, 0.98f, 1.12f), V(0, 1.52f, 0), n, n, n, i % 2 == 0 ? stripe : Cream, Surface.Cloth);
            b.Quad(P(from, 0.98f, 1.12f), P(to, 0.98f, 1.12f), P(to, 0.98f, 1.02f), P(from, 0.98f, 1.02f),
                n with { Y = 0 }, i % 2 == 0 ? stripe * 0.9f : Cream * 0.9f, Surface.Cloth);
        }
        b.Light(V(0.5f, 0, 0.5f), Vector3.UnitY, new Vector3(1, 0.74f, 0.5f) * 0.8f, 2);
    }

    static void Boathouse(Building b)
    {
        const float W = 2.1f, D = 2.4f;
        Vector3 blue = Hex(0x3F8CC8);
        b.Box(-1.42f, 0, -1.42f, 1.42f, 0.12f, 1.42f, Palette.Wood * 1.2f, Surface.Wood, 0.02f);
        // The house is moved to the left and back on its platform, which leaves room at the front
        // and right for the boat, the oar and the barrel.
        b.At(-0.15f, 0.1f, -0.1f, () =>
        {
            b.BoxAt(0, 0, 0, W, 1.0f, D, blue, Surface.Siding, 0.03f);
            // The gable is a triangle that is extruded along z, 0.08 beyond the back wall and 0.12
            // beyond the front. It starts at 0.94, below the top of the walls at 1.0, so no light
            // shows between them.
            b.Extrude([new(-W / 2 - 0.16f, 0.94f), new(W / 2 + 0.16f, 0.94f), new(0, 1.86f)],
                -D / 2 - 0.08f, D / 2 + 0.12f, Cream, Surface.Siding, 0.02f, edge: Hot, edgeSurface: Surface.Corrugated);
            b.Side(0, D / 2, () =>
            {
                b.Box(-0.66f, 0, 0, 0.66f, 0.96f, 0.04f, Palette.Ink, Surface.Plain, 0.01f);
                foreach (int s in new[] { -1, 1 })
                    b.Box(s * 0.72f - 0.06f, 0, 0, s * 0.72f + 0.06f, 1.02f, 0.08f, Cream, Surface.Plain, 0.015f);
                b.Box(-0.78f, 0.96f, 0, 0.78f, 1.06f, 0.08f, Cream, Surface.Plain, 0.015f);
                // The gable stands 0.12 in front of the wall, so the round sign starts at 0.13 to
                // be visible. The small boat on it starts at 0.17, the front of the sign.
                b.At(0, 1.3f, 0.13f, () => b.RotX(90, () => b.Cyl(0, 0, 0, 0.2f, 0.2f, 0.04f, Cream, Surface.Plain, 16, 0.01f)));
                b.At(0, 1.2f, 0.17f,
                    () => b.Scale(new(0.3f),
                        () => b.Tube([V(-0.36f, 0.1f, 0), V(0, -0.1f, 0), V(0.36f, 0.1f, 0)], 0.08f, blue, Surface.Paint, 6)));
            });
            b.Side(1, W / 2, () => b.Row(3, 2.1f, 0.34f, 0.38f, 0.4f, Cream, lit: 1.3f));
        });
        b.At(0.62f, 0.16f, 1.02f, () => b.RotY(-20, () => b.Scale(new(0.5f), () => Vehicles.Boat(b, Hot))));
        b.At(1.2f, 0.12f, 0.2f, () => b.RotZ(12, () => b.Cyl(0, 0, 0, 0.03f, 0.025f, 1.2f, Palette.Wood, Surface.Wood, 6)));
        b.Barrel(1.2f, -0.9f, Teal, 0.12f);
    }

    /// <summary>A signpost. Fleeing targets run past it.</summary>
    static void Corner(Building b)
    {
        b.Cyl(0, 0, 0, 0.12f, 0.1f, 0.06f, Palette.Stone, Surface.Plain, 10, 0.01f);
        b.Cyl(0, 0.05f, 0, 0.035f, 0.03f, 1.12f, Palette.White, Surface.Paint, 8);
        // The two arrows are 90 degrees apart and at different heights, so they do not cut through
        // each other. The plates begin at z = 0.03 and therefore lie against one side of the pole
        // instead of around it.
        foreach (var (turn, height, color) in new[] { (-12f, 0.98f, Palette.NGold), (78f, 0.74f, Teal) })
            b.At(0, height, 0,
                () => b.RotY(turn,
                    () => b.Extrude([new(-0.16f, -0.09f), new(0.24f, -0.09f), new(0.38f, 0), new(0.24f, 0.09f), new(-0.16f, 0.09f)],
                        0.03f, 0.07f, color, Surface.Paint, 0.01f)));
        b.Ball(V(0, 1.2f, 0), 0.06f, 0.06f, 0.06f, Hot, Surface.Paint, 4);
    }

    /// <summary>A hideout with boarded-up windows and a sign that says "NOT HERE".</summary>
    static void SafeHouse(Building b)
    {
        // W and D are the width and depth of the house. Walls, plinth, parapet and the offsets of
        // the sides use them, but the items on the roof and the sandbags have fixed positions and
        // must be moved by hand.
        const float W = 3.0f, D = 2.8f;
        Vector3 wall = Hex(0x8C93A8), dark = Hex(0x3E4250);
        b.At(-0.2f, 0, -0.25f, () =>
        {
            b.Plinth(W, D, 0.16f, dark);
            b.Storey(W, D, 0, 2.2f, wall, Surface.Brick, null);
            b.BoxAt(0, 1.08f, 0, W + 0.1f, 0.12f, D + 0.1f, Hex(0xFFC02E), Surface.Plain, 0.02f, bottom: true);
            // Side 0 is half the depth away from the middle and side 1 half the width. Only side 1
            // gets windows on the ground floor, because the door takes that place on side 0.
            for (int side = 0; side < 2; side++)
                b.Side(side, (side == 0 ? D : W) / 2, () =>
                {
                    // The callback gets the x of a window, and Boards is given the same height as
                    // the row. Both numbers have to change together, or the boards miss the
                    // windows.
                    b.Row(3, 2.6f, 1.42f, 0.46f, 0.46f, dark, (x, _) => Boards(b, x, 1.42f), false, false, lit: 1.3f);
                    if (side == 1) b.Row(3, 2.4f, 0.4f, 0.46f, 0.46f, dark, (x, _) => Boards(b, x, 0.4f), false, false, lit: 1.3f);
                });
            b.Side(0, D / 2, () =>
            {
                b.Door(0, 0.66f, 0.92f, Hex(0x5D6E96), dark, light: 0.7f);
                b.At(0, 0.46f, 0.1f, () => b.RotX(90, () => b.Cyl(0, 0, 0, 0.17f, 0.17f, 0.06f, Palette.Gold, Surface.Metal, 18, 0.02f)));
                // Each bar passes through the centre, so three of them at 0, 60 and 120 degrees
                // look like six spokes of a vault wheel.
                for (int i = 0; i < 3; i++)
                    b.At(0, 0.46f, 0.17f,
                        () => b.RotZ(i * 60, () => b.Box(-0.24f, -0.018f, 0, 0.24f, 0.018f, 0.03f, Palette.Gold, Surface.Metal, 0.008f)));
                b.SignBoard("NOT HERE", 0, 1.06f, 0.34f, Palette.Ink, Palette.NRed, Palette.NRed, glow: 0.6f, depth: 0.12f);
            });
            b.Parapet(W, D, 2.2f, 0.22f, wall, dark, surface: Surface.Brick);
            // The offset of 0.9 is inside the scale and so lifts the safe by 0.65 above the roof.
            b.At(0.45f, 2.24f, 0.35f, () => b.Scale(new(0.72f), () => b.At(0, 0.9f, 0, () => b.RotY(45, () => Emblems.Safe(b)))));
            b.Dish(-0.95f, 2.24f, 0.6f);
            b.AcUnit(-0.9f, 2.24f, -0.7f, 0.85f);
        });
        // The bags are 0.42 wide but only 0.4 apart, so they press into each other. Every second
        // one is slightly darker, which keeps them apart to the eye.
        for (int i = 0; i < 5; i++)
            b.RoundedBox(V(-1.4f + i * 0.4f, 0.1f, 1.72f), V(0.42f, 0.2f, 0.26f),
                0.08f, Hex(0xD9BE88) * (0.95f + 0.05f * (i % 2)), Surface.Cloth, 2);
        Furniture.Lamp(b, 1.7f, 1.7f, 45);
    }

    static void Boards(Building b, float x, float y)
    {
        // Nails two crossed boards over a window, at 24 degrees either way. The point (x, y) is
        // the middle of its lower edge, and 0.23 is half the window height of 0.46. The
        // coordinates belong to the wall, so the call has to come from inside a Side callback.
        foreach (int s in new[] { -1, 1 })
            b.At(x, y + 0.23f, 0.07f,
                () => b.RotZ(s * 24, () => b.Box(-0.34f, -0.05f, 0, 0.34f, 0.05f, 0.03f, Palette.Wood, Surface.Wood, 0.008f)));
    }

    /// <summary>
    /// The layers come forward step by step: the dark frame ends at 0.08, the lit panel at 0.1, and
    /// the letters start there.
    /// </summary>
    static void Billboard(Building b)
    {
        foreach (int s in new[] { -1, 1 }) b.BoxAt(s * 0.9f, 0, 0, 0.11f, 0.9f, 0.11f, Palette.SteelD, Surface.Metal, 0.02f);
        b.Box(-1.42f, 0.85f, -0.08f, 1.42f, 2.05f, 0.08f, Palette.Dark, Surface.Plain, 0.04f, bottom: true);
        b.Box(-1.34f, 0.93f, 0.06f, 1.34f, 1.97f, 0.1f, Hex(0xFF6FA0), Surface.Lamp, 0.02f, 0.45f);
        b.At(0, 1.5f, 0.1f, () => b.Text("KETCHUP", 0.34f, 0.032f, Palette.White, Surface.Lamp, 0.8f, true, 0.02f));
        b.At(0, 1.06f, 0.1f, () => b.Text("IS ENOUGH", 0.25f, 0.025f, Palette.Gold, Surface.Lamp, 0.8f, true, 0.02f));
        b.Light(V(0, 0, 0.6f), Vector3.UnitZ, new Vector3(1, 0.5f, 0.65f) * 0.8f, 3);
    }

    /// <summary>A bronze statue of the Mayor.</summary>
    static void Statue(Building b)
    {
        Vector3 stone = Hex(0xE9DFD0), bronze = Hex(0x5FA08C);
        b.BoxAt(0, 0, 0, 1.6f, 0.14f, 1.6f, stone * 0.9f, Surface.Plain, 0.03f);
        b.BoxAt(0, 0.12f, 0, 1.0f, 0.72f, 1.0f, stone, Surface.Plaster, 0.04f);
        b.BoxAt(0, 0.82f, 0, 1.14f, 0.1f, 1.14f, stone * 0.92f, Surface.Plain, 0.03f, bottom: true);
        // Taken after the pedestal and before the figure, so that only the figure turns into
        // bronze. Moving stone parts below this line would recolour them too.
        int from = b.Vertices.Count;
        // The person must exist in Cast: the exclamation mark only quiets the compiler and checks
        // nothing at run time.
        b.At(0, 0.92f, 0,
            () => b.RotY(45,
                () => b.Scale(new(1.35f), () => Figures.Person(b, Cast.Find("boss-8")!,
                    new() { RightArm = -150, RightBend = 8, LeftArm = -20, LeftBend = 80, Spread = 14 }))));
        // The old brightness becomes a shade of bronze: black gives 0.75 and full white 0.75 + 0.4
        // * 0.99, about 1.15. The range is wider than in MakeGolden, so clothes and face remain
        // easier to tell apart. The span is valid only while nothing is added to the list.
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(b.Vertices)[from..])
            (vertex.Color, vertex.Surface, vertex.Glow) =
                (bronze * (0.75f + 0.4f * Vector3.Dot(vertex.Color, new(0.33f))), Surface.Metal, 0);
    }

    /// <summary>
    /// Draws the last picture, number 6, and has the signature that the table needs.
    /// </summary>
    static void GiftCrate(Building b) => GiftCrate(b, GiftPictureCount - 1);

    /// <summary>
    /// A crate for gifts, marked with a ribbon. It is empty on the first
    /// picture and full on the last one, where another gift lies beside it.
    /// </summary>
    internal static void GiftCrate(Building b, int cell)
    {
        Vector3 gold = Hex(0xFFD23F);
        // Picture 0 shows an empty crate, pictures 1 to 5 that many presents, and picture 6 adds
        // one on the ground. GiftPictureCount is thus the five presents plus two, and has to
        // follow if the list below changes.
        b.Crate(0, 0, 1.2f, 0);
        foreach (int side in new[] { 0, 1 })
            b.Side(side, 0.6f, () =>
            {
                b.Box(-0.13f, 0, 0, 0.13f, 1.12f, 0.05f, Hot, Surface.Paint, 0.01f);
                b.Box(-0.6f, 0.5f, 0, 0.6f, 0.7f, 0.04f, Hot, Surface.Paint, 0.01f);
                foreach (int k in new[] { -1, 1 }) b.Ball(V(k * 0.17f, 0.62f, 0.07f), 0.17f, 0.11f, 0.07f, gold, Surface.Paint, 3);
                b.Ball(V(0, 0.6f, 0.1f), 0.07f, 0.07f, 0.06f, gold * 0.85f, Surface.Paint, 3);
            });
        b.BoxAt(0, 1.12f, 0, 1.04f, 0.12f, 1.04f, Hex(0xE8CF9A), Surface.Cloth, 0.03f);
        (Vector3 Paper, Vector3 Ribbon)[] papers = [(Hot, Hex(0xFFD23F)), (Hex(0x2CB8D8), Palette.White),
            (Hex(0x8A4FD0), Hex(0xFF8FC0)), (Hex(0xFFB01F), Hot), (Hex(0x57C23E), Palette.White)];
        // The last number is both the index of the paper and the order of filling: a present
        // appears once cell is greater than i, so cell = 2 shows presents 0 and 1. The fifth
        // starts at 1.52 and rests on the other four, so it must remain the last.
        foreach (var (x, y, z, s, i) in new[] { (-0.26f, 1.2f, 0.22f, 0.44f, 0), (0.25f, 1.2f, 0.24f, 0.38f, 1),
            (0.22f, 1.2f, -0.24f, 0.46f, 2), (-0.26f, 1.2f, -0.26f, 0.36f, 3), (0.02f, 1.52f, 0.05f, 0.36f, 4) })
            if (i < cell) b.At(x, y, z, () => b.RotY(i * 23, () => Present(b, s, papers[i].Paper, papers[i].Ribbon)));
        if (cell == GiftPictureCount - 1) b.At(0.82f, 0, 0.5f, () => b.RotY(20, () => Present(b, 0.3f, papers[2].Paper, papers[2].Ribbon)));
    }

    /// <summary>
    /// The origin is the middle of the bottom, and the sizes follow s. The ribbons are a little
    /// larger than the box, 1.03 against 1 and 0.82 against 0.8, so that they show on its faces
    /// instead of sharing them.
    /// </summary>
    static void Present(Building b, float s, Vector3 paper, Vector3 ribbon)
    {
        b.BoxAt(0, 0, 0, s, s * 0.8f, s, paper, Surface.Paint, 0.02f);
        b.BoxAt(0, 0, 0, s * 0.2f, s * 0.82f, s * 1.03f, ribbon, Surface.Paint, 0.005f);
        b.BoxAt(0, 0, 0, s * 1.03f, s * 0.82f, s * 0.2f, ribbon, Surface.Paint, 0.005f);
        foreach (int k in new[] { -1, 1 }) b.Ball(V(k * s * 0.16f, s * 0.88f, 0), s * 0.16f, s * 0.1f, s * 0.1f, ribbon, Surface.Paint, 3);
    }

    static void Chest(Building b) => b.RotY(30, () =>
    {
        b.Lathe([new(0.48f, 0), new(0.36f, 0.05f), new(0.001f, 0.07f)], Hex(0xF0CF8C), Surface.Sand, 14);
        b.RotX(-6, () =>
        {
            b.BoxAt(0, 0.02f, 0, 0.62f, 0.26f, 0.42f, Hex(0x8A4B2A), Surface.Wood, 0.02f);
            // The lid is a half circle of nine points, extruded along z and turned by RotY(90) so
            // that it lies along the chest. Its length of 0.62 equals the width of the box, and it
            // starts at 0.28, where the box ends.
            b.At(0, 0.28f, 0,
                () => b.RotY(90,
                    () => b.Extrude([.. Enumerable.Range(0, 9)
                        .Select(static i => new Vector2(MathF.Cos(MathF.PI * i / 8) * 0.215f, MathF.Sin(MathF.PI * i / 8) * 0.17f))],
                        -0.31f, 0.31f, Hex(0xA35C34), Surface.Wood, 0.015f)));
            // The three bands repeat the shapes of box and lid about 0.01 larger, so the metal
            // stands out from the wood. If the lid changes, its copy here has to change too.
            foreach (int s in new[] { -1, 0, 1 })
            {
                b.BoxAt(s * 0.25f, 0.01f, 0, 0.06f, 0.28f, 0.44f, Palette.Gold, Surface.Metal, 0.01f);
                b.At(s * 0.25f, 0.28f, 0,
                    () => b.RotY(90,
                        () => b.Extrude([.. Enumerable.Range(0, 9)
                            .Select(static i => new Vector2(MathF.Cos(MathF.PI * i / 8) * 0.225f, MathF.Sin(MathF.PI * i / 8) * 0.18f))],
                            -0.03f, 0.03f, Palette.Gold, Surface.Metal, 0.008f)));
            }
            b.BoxAt(0, 0.2f, 0.225f, 0.12f, 0.13f, 0.04f, Palette.Gold, Surface.Metal, 0.015f);
        });
        b.Ball(V(0.34f, 0.06f, 0.26f), 0.06f, 0.05f, 0.06f, Hex(0xFF8FB0), Surface.Plain, 3);
        b.Light(default, Vector3.UnitY, Palette.NGold * 0.5f, 1.4f);
    });

    /// <summary>A flamingo with a suitcase.</summary>
    static void LostFlamingo(Building b)
    {
        b.RotY(45, () => b.Scale(new(1.4f), () => Premises.Flamingo(b)));
        b.At(0.3f, 0, 0.12f, () => b.RotY(35, () =>
        {
            b.BoxAt(0, 0, 0, 0.32f, 0.24f, 0.14f, Hex(0x8A4B2A), Surface.Cloth, 0.03f);
            // The handle starts and ends at 0.24, the top of the suitcase.
            b.Tube([V(-0.06f, 0.24f, 0), V(-0.05f, 0.3f, 0), V(0.05f, 0.3f, 0), V(0.06f, 0.24f, 0)],
                0.014f, Palette.Gold, Surface.Metal, 5);
            b.Box(0.05f, 0.05f, 0.065f, 0.13f, 0.13f, 0.08f, Hex(0x2CB8D8), Surface.Paint, 0);
        }));
    }

    /// <summary>A straw dummy with a target on its chest.</summary>
    static void Dummy(Building b)
    {
        b.Cyl(0, 0, 0, 0.5f, 0.45f, 0.1f, Palette.WoodD, Surface.Wood, 14, 0.03f);
        b.Cyl(0, 0.08f, 0, 0.05f, 0.05f, 0.6f, Palette.Wood, Surface.Wood, 8);
        // Bullseye is passed as the Front of the look, so the figure code draws the target and it
        // takes part in the turn and the scale of the dummy.
        b.At(0, 0.34f, 0,
            () => b.RotY(45,
                () => b.Scale(new(1.5f),
                    () => Figures.Person(b,
                        new(Hex(0xE8CF8A), Hex(0xFFC02E), Hex(0xFFC02E), Hex(0xD9A82F),
                            Hex(0xB8862F)) { Suit = false, Hat = Hats.Felt(0xA3702E, 0xE6283A), Wide = 1.2f,
                                Front = Bullseye }, new() { LeftArm = -4, RightArm = -4, Spread = 82 }))));
    }

    /// <summary>
    /// The second parameter is not read, but the callback type requires it. The discs have radii of
    /// 0.11, 0.074 and 0.038, and each starts 0.008 farther forward than the one before. Without
    /// that step the largest would hide the others.
    /// </summary>
    static void Bullseye(ModelBuilder k, PersonLook m) => k.At(0, 0.43f, 0, () => k.RotX(90, () =>
    {
        for (int i = 0; i < 3; i++)
            k.Cyl(0, i * 0.008f, 0, 0.11f - i * 0.036f, 0.11f - i * 0.036f, 0.016f,
                i % 2 == 0 ? Hot : Palette.White, Surface.Plain, 16, 0.002f);
    }));
}
