/*
 * Assembles scenery buildings from walls, doors, windows, signs and roof equipment, and returns
 * the finished Building. Construction goes from the ground up, because roof parts need the height
 * that the walls reached. Side(n, distance, callback) draws in the frame of one wall, with z = 0
 * on its face and +z outwards; side 0 carries the main entrance. The distance is therefore half
 * the building's width or depth and must change with it. The terrace can also be added to a
 * Building that the caller supplies.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of the city around the hood. They have no emblems and calmer colours, because they don't belong to players.</summary>
public static class Neighbours
{
    static readonly Vector3 Cream = Hex(0xFFF3DE), Salmon = Hex(0xF7B49C),
        Sky = Hex(0x9FD4DE), Lemon = Hex(0xF6D98A), Rose = Hex(0xF2B6C4), Sea = Hex(0x2BA79E);

    /// <summary>A seaside hotel in Art Deco style, with rounded ledges and a vertical fin.</summary>
    public static Building Deco()
    {
        Building b = new();
        const float W = 3.3f, Foot = 1.25f;
        b.Plinth(W, W, 0.12f, Palette.StoneD);
        b.Storey(W, W, 0, Foot, Cream, Surface.Plaster, Sea, 0.12f, 0.1f);
        b.Side(0, W / 2, () =>
        {
            b.Door(0, 0.8f, 0.88f, Sea, Cream, true, true, 0.7f);
            b.Box(-0.75f, 1.0f, 0, 0.75f, 1.1f, 0.5f, Sea, Surface.Plain, 0.05f, bottom: true);
            foreach (int s in new[] { -1, 1 }) b.Window(s * 1.1f, 0.36f, 0.62f, 0.52f, Cream);
        });
        b.Side(1, W / 2, () => b.Shop(-1.4f, 1.4f, 0.28f, 0.58f, 4, Cream, Sea));
        float top = Foot;
        // top is the base of the current storey and grows by 0.98 each round, from 1.25 to 5.17.
        // After the loop it is the roof height, on which the parapet, fin and roof equipment
        // depend.
        for (int i = 0; i < 4; i++, top += 0.98f)
        {
            // Integer division makes the setback happen every second storey: the widths are 3.2,
            // 3.2, 3.08 and 3.08. The parapet's W - 0.22 repeats the last of these.
            float w = W - 0.1f - 0.12f * (i / 2);
            b.Storey(w, w, top, 0.98f, i % 2 == 0 ? Salmon : Vector3.Lerp(Salmon, Cream, 0.35f), Surface.Plaster, null, bevel: 0.16f);
            for (int side = 0; side < 4; side++)
            {
                // A copy for the callback to capture, since top itself changes in the loop.
                float y = top;
                b.Side(side, w / 2, () =>
                {
                    // The windows end at y + 0.8, just under the ledge at y + 0.84.
                    b.Row(3, w - 0.7f, y + 0.3f, 0.46f, 0.5f, Cream, null, false);
                    // a ledge that shades the windows
                    b.Box(-w / 2 + 0.12f, y + 0.84f, 0, w / 2 - 0.12f, y + 0.9f, 0.17f, Cream, Surface.Plain, 0.025f, bottom: true);
                });
            }
        }
        b.Parapet(W - 0.22f, W - 0.22f, top, 0.18f, Salmon, Cream);
        // Turned by 45 degrees, local +z points out along the diagonal. The corner of the ground
        // storey is about 0.66 away in that direction, so the fin's front at 0.72 stands slightly
        // beyond it.
        b.At(1.18f, 0, 1.18f, () => b.RotY(45, () =>
        {
            b.Box(-0.09f, Foot, -0.2f, 0.09f, top + 1.0f, 0.72f, Cream, Surface.Plaster, 0.06f);
            for (int i = 0; i < 3; i++)
                b.Box(-0.13f, top + 0.16f + i * 0.26f, -0.22f, 0.13f, top + 0.24f + i * 0.26f, 0.74f,
                    Sea, Surface.Plain, 0.02f, bottom: true);
            // Runs at z = 0.74, in front of the fin's face at 0.72, and stops below the first
            // crossing band at top + 0.16.
            b.NeonLine(Palette.NCyan, 0.022f, 0.9f, V(0, Foot + 0.3f, 0.74f), V(0, top + 0.1f, 0.74f));
        }));
        b.AcUnit(-0.9f, top + 0.04f, 0.6f, 0.9f);
        b.Hatch(-0.6f, top + 0.04f, -0.7f, 1.0f, 0.8f, Salmon);
        b.Skylight(0.7f, top + 0.05f, -0.9f, 0.6f, 0.6f);
        return b;
    }

    /// <summary>Three narrow houses in different colours with shared walls.</summary>
    public static Building Terrace() => Terrace(new(), Surface.Siding, Sky, Lemon, Rose);

    /// <summary>
    /// Adds the three houses to b and returns that same object, so the caller can choose the wall
    /// surface and colours or combine them with other shapes. Door colours and storey counts are
    /// fixed here.
    /// </summary>
    public static Building Terrace(Building b, float surface, Vector3 left, Vector3 middle, Vector3 right)
    {
        (Vector3 Wall, Vector3 Door, int Storeys)[] houses = [(left, Hex(0xE8693A), 2), (middle, Sea, 3), (right, Hex(0x5A63B8), 2)];
        for (int i = 0; i < houses.Length; i++)
        {
            var (wall, door, storeys) = houses[i];
            // Houses are 0.86 apart and 0.85 wide, so neighbours almost touch. Two storeys give a
            // top of 2.06, three give 3.04.
            float x = -0.86f + i * 0.86f, top = storeys * 0.98f + 0.1f;
            b.At(x, 0, 0, () =>
            {
                b.BoxAt(0, 0, 0, 0.9f, 0.1f, 2.5f, Palette.StoneD, Surface.Plain, 0.02f);
                b.BoxAt(0, 0, 0, 0.85f, top, 2.4f, wall, surface, 0.02f);
                foreach (int side in new[] { 0, 2 })
                    b.Side(side, 1.2f, () =>
                    {
                        // Only the front gets a door and a window at street level; the back wall
                        // stays plain there.
                        if (side == 0)
                        {
                            b.Door(0.18f, 0.3f, 0.72f, door, Cream, light: 0.4f);
                            b.Window(-0.2f, 0.32f, 0.26f, 0.42f, Cream);
                        }
                        // Starts at 1 because the ground floor is handled above. Window boxes go
                        // on floor 1 only, at the front and back alike. Their callback reads
                        // floor, so Row has to call it before the loop continues.
                        for (int floor = 1; floor < storeys; floor++)
                            b.Row(2, 0.8f, floor * 0.98f + 0.28f, 0.26f, 0.46f,
                                Cream, floor == 1 ? (at, _) => b.WindowBox(at, floor * 0.98f + 0.14f, Hex(0xFF6F91), 0.3f) : null, false);
                        b.Box(-0.47f, top - 0.06f, 0, 0.47f, top + 0.08f, 0.1f, Cream, Surface.Plain, 0.03f, bottom: true);
                        b.Extrude([new(-0.3f, top + 0.06f), new(0.3f, top + 0.06f), new(0.3f, top + 0.2f),
                            new(0, top + 0.36f), new(-0.3f, top + 0.2f)], -0.06f, 0.05f, wall, Surface.Plaster, 0.02f);
                    });
                // The middle house has neighbours on both sides, so only the outer walls get
                // windows: side 3 of the left house and side 1 of the right. 0.425 is half the
                // house width.
                if (i != 1)
                    b.Side(i == 0 ? 3 : 1, 0.425f, () => b.Row(3, 2.3f, 0.98f + 0.28f, 0.28f, 0.46f, Cream));
                b.BoxAt(0, top, 0, 0.8f, 0.05f, 2.3f, Palette.Roof, Surface.Gravel, 0);
                b.BoxAt(0.22f, top, -0.6f, 0.24f, 0.5f, 0.3f, Palette.Brick, Surface.Brick, 0.02f);
                // The pot starts 0.02 below the chimney's top at top + 0.5, so the two join.
                b.Cyl(0.22f, top + 0.48f, -0.6f, 0.06f, 0.05f, 0.12f, Palette.BrickD, Surface.Plain, 7);
            });
        }
        // The height is fixed to fit the middle house, whose roof layer ends at 3.04 + 0.05 =
        // 3.09. It has to follow if that house gets another storey count.
        b.Skylight(0, 3.1f, 0.4f, 0.4f, 0.6f);
        foreach (float x in new[] { -1.12f, 1.1f }) b.Plants(x, 0, 1.36f, 0.3f);
        return b;
    }

    /// <summary>
    /// A cinema with a lit canopy over the entrance, a tall sign above it and film posters on one
    /// side.
    /// </summary>
    public static Building Cinema()
    {
        Building b = new();
        const float W = 3.3f, High = 1.95f;
        Vector3 plum = Hex(0xB0608E), red = Hex(0xD8344A);
        b.Plinth(W, W, 0.12f, Palette.StoneD);
        b.Storey(W, W, 0, High, plum, Surface.Plaster, Cream, 0.12f, 0.07f);
        // Sides 1 to 3 get pilasters 0.72 apart; the front has its own block below.
        for (int side = 1; side < 4; side++)
            b.Side(side, W / 2, () =>
            {
                for (int i = -2; i <= 2; i++)
                    b.Box(i * 0.72f - 0.07f, 0.12f, 0, i * 0.72f + 0.07f, High - 0.15f, 0.07f,
                        Vector3.Lerp(plum, Cream, 0.3f), Surface.Plaster, 0.02f);
                // Leaves only the callback for this side, not the loop, so the remaining sides
                // still get their pilasters.
                if (side != 1) return;
                foreach (int s in new[] { -1, 1 }) // film posters
                {
                    // Posters are centred on the pilasters at x = -0.72 and 0.72. The frame
                    // reaches z = 0.11 to cover the pilaster's 0.07, and the picture comes forward
                    // to 0.13.
                    b.Box(s * 0.72f - 0.27f, 0.45f, 0.05f, s * 0.72f + 0.27f, 1.28f, 0.11f,
                        Palette.Gold, Surface.Metal, 0.02f, bottom: true);
                    b.Box(s * 0.72f - 0.21f, 0.51f, 0.1f, s * 0.72f + 0.21f, 1.22f, 0.13f,
                        s > 0 ? Hex(0x3FA8D8) : Hex(0xFFB04A), Surface.Lamp, 0, 0.45f);
                    b.Ball(V(s * 0.72f, 0.92f, 0.13f), 0.11f, 0.13f, 0.015f, Cream, Surface.Plain);
                }
            });
        b.Side(0, W / 2, () =>
        {
            b.Door(0, 1.0f, 0.9f, red, Palette.Gold, true, true, 0.9f);
            foreach (int s in new[] { -1, 1 }) b.Window(s * 1.15f, 0.3f, 0.5f, 0.62f, Palette.Gold, bars: false);
            b.Box(-1.5f, 1.05f, 0, 1.5f, 1.55f, 0.7f, Cream, Surface.Plain, 0.05f, bottom: true);
            // The lit panel passes through the canopy's front at z = 0.7 and ends at 0.72, the
            // depth at which the letters and both bulb rows are placed.
            b.Box(-1.4f, 1.12f, 0.68f, 1.4f, 1.48f, 0.72f, Palette.NWhite, Surface.Lamp, 0, 0.35f);
            b.At(0, 1.18f, 0.72f, () => b.Text("THE GULL 2", 0.24f, 0.022f, Palette.Ink, Surface.Plain, 0, true, 0.01f));
            b.BulbRow(V(-1.42f, 1.08f, 0.72f), V(1.42f, 1.08f, 0.72f), 15, Palette.NGold);
            b.BulbRow(V(-1.42f, 1.53f, 0.72f), V(1.42f, 1.53f, 0.72f), 15, Palette.NGold);
            // Starts inside the canopy, which ends at 1.55, and rises past the roof at 1.95, so
            // the sign shows above the building.
            b.Box(-0.5f, 1.5f, 0, 0.5f, 3.0f, 0.22f, red, Surface.Plaster, 0.06f);
            b.Box(-0.32f, 2.96f, 0.02f, 0.32f, 3.2f, 0.2f, Cream, Surface.Plaster, 0.05f, bottom: true);
            // Scale sits inside At, so the star shrinks around its own origin and stays at z =
            // 0.24, in front of the sign's face at 0.22.
            b.At(0, 2.25f, 0.24f, () => b.Scale(new(0.36f), () => Emblems.Star(b)));
            foreach (int s in new[] { -1, 1 }) b.NeonLine(Palette.NPink, 0.02f, 0.8f, V(s * 0.43f, 1.7f, 0.24f), V(s * 0.43f, 2.9f, 0.24f));
        });
        b.Parapet(W, W, High, 0.18f, plum, Cream);
        b.AcUnit(-0.7f, High + 0.05f, 0.2f, 0.9f);
        b.AcUnit(-0.7f, High + 0.05f, -0.7f, 0.9f);
        b.Duct(0.3f, -1.1f, 0.9f, 0.2f, High + 0.05f);
        return b;
    }

    /// <summary>A petrol station: pumps under a wing-shaped roof.</summary>
    public static Building Fuel()
    {
        Building b = new();
        Vector3 red = Hex(0xE8503A);
        b.BoxAt(0, 0, 0, 3.5f, 0.06f, 3.5f, Hex(0xB9B0C2), Surface.Asphalt, 0.02f);
        // The shop stands at the back of the plot and is sunk 0.02 into the asphalt, which is 0.06
        // thick. Its sides use 0.575 and 1.25, half of its depth and width.
        b.At(-0.45f, 0.04f, -1.1f, () =>
        {
            b.Storey(2.5f, 1.15f, 0, 1.15f, Cream, Surface.Plaster, Sea, 0.14f, 0.06f);
            b.Side(0, 0.575f, () =>
            {
                b.Shop(-1.1f, 0.4f, 0.26f, 0.6f, 3, Sea, Cream);
                b.Door(0.82f, 0.36f, 0.8f, Sea, Cream, false, light: 0.5f);
            });
            b.Side(1, 1.25f, () => b.Window(0, 0.4f, 0.5f, 0.46f, Cream));
            b.Parapet(2.5f, 1.15f, 1.2f, 0.12f, Cream, red);
            b.AcUnit(-0.6f, 1.25f, 0, 0.7f);
        });
        foreach (float x in new[] { -0.85f, 0.85f })
        {
            b.BoxAt(x, 0.05f, 0.7f, 0.34f, 0.08f, 1.3f, Cream, Surface.Plain, 0.03f);
            // The column ends at y = 1.6, the middle of the roof slab, which spans 1.5 to 1.7, so
            // no gap shows.
            b.Cyl(x, 0.1f, 0.7f, 0.06f, 0.06f, 1.5f, Cream, Surface.Paint, 10);
            foreach (float z in new[] { 0.35f, 1.05f })
            {
                // Two pumps per island make four in all; the sign of x gives each island its
                // colour.
                b.BoxAt(x, 0.12f, z, 0.24f, 0.52f, 0.2f, x < 0 ? red : Sea, Surface.Paint, 0.04f);
                b.BoxAt(x, 0.64f, z, 0.16f, 0.12f, 0.14f, Palette.NWhite, Surface.Lamp, 0.03f, 0.6f);
                b.Tube(b.Bend(V(x + 0.12f, 0.5f, z), V(x + 0.2f, 0.28f, z), V(x + 0.12f, 0.2f, z)), 0.015f, Palette.Ink, Surface.Plain, 5);
            }
        }
        b.At(0, 1.6f, 0.7f, () =>
        {
            b.RoundedBox(default, V(3.1f, 0.2f, 1.9f), 0.09f, Cream, Surface.Paint, 3);
            // The red band is 0.03 larger than the slab on each side; at equal size it would be
            // hidden inside it.
            b.RoundedBox(V(0, 0.06f, 0), V(3.16f, 0.07f, 1.96f), 0.03f, red, Surface.Paint, 2);
            b.Side(0, 0.97f, () => b.NeonLine(Palette.NOrange, 0.02f, 0.8f, V(-1.45f, -0.04f, 0), V(1.45f, -0.04f, 0)));
            b.Side(1, 1.57f, () => b.NeonLine(Palette.NOrange, 0.02f, 0.8f, V(-0.85f, -0.04f, 0), V(0.85f, -0.04f, 0)));
            // Turning by -90 about x lays the letters flat, facing the sky. The inner At shifts
            // them along their own height, which after the turn is towards the front edge.
            b.At(-0.6f, 0.1f, -0.2f,
                () => b.RotX(-90, () => b.At(0, -0.25f, 0, () => b.Text("GAS", 0.62f, 0.07f, red, Surface.Plain, 0, true, 0.02f))));
        });
        // Called outside the At blocks, so the position is in the building's own coordinates, on
        // the ground beneath the roof.
        b.Light(V(0, 0, 0.8f), Vector3.UnitY, new Vector3(1, 0.86f, 0.6f), 2.8f);
        return b;
    }
}
