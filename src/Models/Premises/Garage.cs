/*
 * Builds the mercs' garage on one new Building and returns it. The ground floor has fixed heights,
 * and above it a loop calls Deck look - 1 times and raises roof by one deck per call. The parapet,
 * neon, emblem and roof load then take the final roof as their base, so they must follow the loop.
 * The jeep, pump, barrels, lamp and flag are placed outside the main block's At, in the building's
 * own coordinates, and don't move with the block.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The garage of the mercs, with a wheel as its emblem and parked cars on open floors.</summary>
    internal static Building Garage(int look)
    {
        Building b = new();
        Vector3 wall = Hex(0xF0E2C8), blue = Hex(0x2F6FC0), yellow = look > 3 ? Palette.Gold : Hex(0xFFC02E);
        b.At(-0.25f, 0, -0.5f, () =>
        {
            // The walls are 1.45 high but roof starts at 1.56, since the blue band around them
            // reaches from 1.26 to 1.58. What stands on top begins 0.02 inside the band and leaves
            // no gap.
            float w = 3.1f, d = 2.5f, roof = 1.56f;
            b.Plinth(w, d, 0.12f, Palette.SteelD);
            b.Storey(w, d, 0, 1.45f, wall, Surface.Plaster);
            b.BoxAt(0, 0.12f, 0, w + 0.02f, 0.3f, d + 0.02f, blue, Surface.Plain, 0.02f);
            b.BoxAt(0, 1.26f, 0, w + 0.2f, 0.32f, d + 0.2f, blue, Surface.Plain, 0.06f, bottom: true);
            b.BoxAt(0, 1.36f, 0, w + 0.24f, 0.08f, d + 0.24f, yellow, Surface.Plain, 0.02f, bottom: true);
            // A look of 1 gets no deck; a look of 4 gets three and a roof at 1.56 + 3 * 0.98 =
            // 4.5. The step has to equal the 0.98 height of the core in Deck, or the decks overlap
            // or come apart. The counter is passed on to vary the colours of the cars.
            for (int i = 1; i < look; i++, roof += 0.98f) Deck(b, w, d, roof, i, wall, blue, yellow);
            b.Parapet(w, d, roof, 0.14f, wall, blue);
            b.Side(0, d / 2, () =>
            {
                b.Roller(-1.4f, -0.3f, 1.02f, Hot, Palette.Dark);
                b.Quad(V(-0.02f, 0.02f, 0.03f), V(0.98f, 0.02f, 0.03f), V(0.98f, 1.04f, 0.03f),
                    V(-0.02f, 1.04f, 0.03f), Vector3.UnitZ, Hex(0x6B4A3A), Surface.Glass, 1.3f, 0.03f, true);
                b.Box(-0.12f, 0, 0, -0.02f, 1.14f, 0.1f, yellow, Surface.Plain, 0.02f);
                b.Box(0.98f, 0, 0, 1.08f, 1.14f, 0.1f, yellow, Surface.Plain, 0.02f);
                b.Box(-0.12f, 1.04f, 0, 1.08f, 1.2f, 0.13f, yellow, Surface.Plain, 0.02f);
                AddWarmLight(b, 0.5f, 0.5f, 0.5f, 2.2f, 1.1f);
                // The blue band stands out 0.1 from the wall, as it is 0.2 deeper than the house.
                // Moving the sign forward by the same 0.1 keeps the band from swallowing it.
                b.At(-0.1f, 0, 0.1f, () => b.SignBoard("MERCS", 0, 1.22f, 0.5f, Palette.Ink, Palette.NCyan, Palette.NCyan, glow: 0.7f));
            });
            b.Side(1, w / 2, () =>
            {
                b.Shop(-1.0f, 1.0f, 0.46f, 0.52f, 3, yellow, blue, 1.1f);
                // Stacks four tyres at x 0.85 and two at x 0.4. They are 0.14 high but set 0.145
                // apart, so the faces of neighbouring tyres don't coincide.
                for (int s = 0; s < 2; s++)
                    for (int i = 0; i < 4 - s * 2; i++)
                        b.At(0.85f - s * 0.45f, 0.145f * i, 0.32f,
                            () => b.Cyl(0, 0, 0, 0.2f, 0.2f, 0.14f, Palette.Ink * 1.7f, Surface.Plain, 14, 0.045f, top: Palette.Ink));
            });
            if (look > 2) b.NeonRim(w, d, roof + 0.06f, Palette.NCyan);
            // EmblemScales is indexed by look itself and not by look - 1, so a new look needs an
            // entry at its own number.
            Emblem(b, 0.4f, roof + 0.04f, 0.25f, 0.82f * EmblemScales[look], Emblems.Wheel, 0.98f, 0.5f, yellow);
            if (look > 1) b.At(-0.85f, roof + 0.04f, -0.55f, () => b.RotY(-55, () => b.Scale(new(0.62f), () => Vehicles.Parked(b, Hot))));
            else b.AcUnit(-1.05f, roof + 0.04f, -0.75f, 0.8f);
        });
        // a jeep in the yard, and a petrol pump
        b.At(-0.6f, 0, 1.4f, () => b.Scale(new(0.86f), () =>
        {
            Vehicles.Car(b, Hex(0x7E9A4A));
            b.BoxAt(-0.1f, 0.72f, 0, 0.6f, 0.05f, 0.5f, Palette.Dark, Surface.Metal, 0.01f);
        }));
        b.At(1.45f, 0, 1.35f, () => Pump(b));
        b.Barrel(1.55f, -1.55f, yellow);
        b.Barrel(1.55f, -1.15f, blue);
        Furniture.Lamp(b, -1.75f, 0.95f, 45);
        // The pole grows by 0.5 per look, from 2.2 at look 1 to 3.7 at look 4, which is less than
        // the 0.98 that the roof gains.
        Flag(b, 1.78f, -0.6f, 2.2f + 0.5f * (look - 1), Hex(0xFF6FA8), Hex(0x17A398));
        return b;
    }

    /// <summary>An open floor with parked cars.</summary>
    static void Deck(Building b, float w, float d, float y, int number, Vector3 wall, Vector3 blue, Vector3 yellow)
    {
        // The core is 0.9 smaller than the deck, which leaves an open strip 0.45 wide on each side
        // for the cars. Its full height of 0.98 carries the next deck.
        b.BoxAt(0, y, 0, w - 0.9f, 0.98f, d - 0.9f, Hex(0x8C7F8C), Surface.Plaster, 0.02f);
        b.BoxAt(0, y, 0, w, 0.3f, d, wall, Surface.Plaster, 0.03f);
        b.BoxAt(0, y + 0.28f, 0, w + 0.06f, 0.07f, d + 0.06f, yellow, Surface.Plain, 0.02f);
        b.BoxAt(0, y + 0.82f, 0, w + 0.1f, 0.18f, d + 0.1f, blue, Surface.Plain, 0.04f, bottom: true);
        foreach (int i in new[] { -1, 1 })
            foreach (int k in new[] { -1, 1 })
                b.BoxAt(i * (w / 2 - 0.12f), y, k * (d / 2 - 0.12f), 0.22f, 0.96f, 0.22f, wall, Surface.Plaster, 0.03f);
        // Middle posts stand only at the +x and +z edges, the two sides that also get cars and
        // light below. The cars stand to the left and right of these posts.
        b.BoxAt(w / 2 - 0.12f, y, 0, 0.16f, 0.96f, 0.16f, wall, Surface.Plaster, 0.03f);
        b.BoxAt(0, y, d / 2 - 0.12f, 0.16f, 0.96f, 0.16f, wall, Surface.Plaster, 0.03f);
        // The colour index is (number + side + s + 1) % 3. The two cars on a side differ by 2 in
        // it, so they never share a colour. Deck 1 gives 1 and 0 on side 0, then 2 and 1 on side
        // 1. With number starting at 1 the index can't be negative.
        Vector3[] paints = [Hex(0xFFB400), Hex(0x10A79C), Hex(0x8A4FD0)];
        for (int side = 0; side < 2; side++)
            b.Side(side, (side == 0 ? d : w) / 2 - 0.32f, () =>
            {
                // The side of width w has room for a wider spacing of 0.72, the side of depth d
                // only for 0.56. The sign s also turns one car by 180 degrees, so the pair faces
                // opposite ways. At y + 0.2 the cars stand lower than the edge, which ends at y +
                // 0.35.
                foreach (int s in new[] { -1, 1 })
                    b.At(s * (side == 0 ? 0.72f : 0.56f), y + 0.2f, 0,
                        () => b.Scale(new(0.5f),
                            () => b.RotY(s > 0 ? 0 : 180, () => Vehicles.Parked(b, paints[(number + side + s + 1) % 3]))));
                AddWarmLight(b, 0, 0.6f, 0.4f, 1.8f, 0.5f);
            });
    }

    static void Pump(Building b)
    {
        b.BoxAt(0, 0, 0, 0.55f, 0.07f, 0.7f, Palette.Stone, Surface.Plain, 0.03f);
        b.BoxAt(0, 0.07f, 0, 0.28f, 0.62f, 0.34f, Hot, Surface.Paint, 0.05f);
        b.BoxAt(0, 0.68f, 0, 0.3f, 0.12f, 0.36f, Palette.White, Surface.Lamp, 0.04f, 0.8f);
        b.Tube([V(0.15f, 0.5f, 0.1f), V(0.28f, 0.3f, 0.15f), V(0.2f, 0.14f, 0.2f)], 0.022f, Palette.Ink, Surface.Plain, 6);
    }
}
