/*
 * Furnishes the workshop, the gym, the spa and the stage, and makes a backdrop of rays. The room
 * methods draw into a given Building: surroundings first, then props, guests and lamps, with
 * negative z towards the back. Spa gets its guests from Relaxed, which changes a copy of a
 * character and uses Towel as the hat. Rays differs from the rooms, as it returns a complete
 * Poster with its own camera. Several callbacks read a loop variable that a for loop shares
 * between its steps, so the Building must run them before the call returns.
 */
using System.Numerics;

namespace Models;

static partial class Rooms
{
    static void Workshop(Building b)
    {
        Walls(b, Hex(0x56637C), Hex(0xF2652A), Hex(0x8F8799), Surface.Corrugated, Surface.Asphalt);
        // The inner lift is scaled as well: the tank's origin ends up 0.74 * 2.1 = 1.55 above the
        // floor.
        b.At(-5.2f, 0, -3.3f, () => b.Scale(new(2.1f), () => b.At(0, 0.74f, 0, () => b.RotY(20, () => Emblems.Tank(b)))));
        b.At(5.4f, 0.5f, -3.2f, () => b.RotY(-128, () => b.Scale(new(2.1f), () => Vehicles.Boat(b, Hex(0x2F9AD0)))));
        // The blocks are 0.62 high and the boat's origin is at 0.5, so they reach up past it and
        // the boat does not seem to float.
        foreach (float x in new[] { 4.4f, 6.2f }) b.BoxAt(x, 0, -3.2f, 0.5f, 0.62f, 1.4f, Palette.Wood, Surface.Wood, 0.03f);
        OnWall(b, 0, 1.75f, () =>
        { // a blueprint of the combined tank and boat
            Frame(b, 4.2f, 2.2f, Palette.SteelD, Hex(0x2456B8));
            Vector3 line = Hex(0xBFE0FF);
            // Repeats its first point to close the outline. The shapes after it stay open where
            // they meet a line that is already there, such as the turret on the upper edge at y =
            // 1.1.
            b.Tube([V(-1.7f, 0.5f, 0.16f), V(-1.5f, 1.1f, 0.16f), V(-0.1f, 1.1f, 0.16f), V(0, 0.5f, 0.16f), V(-1.7f, 0.5f, 0.16f)],
                0.028f, line, Surface.Lamp, 5, 0.5f);
            b.Tube([V(-1.1f, 1.1f, 0.16f), V(-1, 1.5f, 0.16f), V(-0.4f, 1.5f, 0.16f), V(-0.35f, 1.1f, 0.16f)],
                0.028f, line, Surface.Lamp, 5, 0.5f);
            b.Tube([V(0, 1.2f, 0.16f), V(1.8f, 1.2f, 0.16f), V(1.3f, 0.5f, 0.16f), V(0, 0.5f, 0.16f)], 0.028f, line, Surface.Lamp, 5, 0.5f);
            b.Tube([V(0.5f, 1.2f, 0.16f), V(0.5f, 1.95f, 0.16f), V(1.2f, 1.3f, 0.16f)], 0.028f, line, Surface.Lamp, 5, 0.5f);
        });
        b.Box(-Wide, 4.9f, -2.4f, Wide, 5.25f, -2.05f, Hex(0xFFC02E), Surface.Metal, 0.04f, bottom: true);
        // The trolley reaches up to y = 5 and so into the beam, which starts at 4.9. The cable
        // starts at the trolley's lower edge and the hook where the cable ends, so the three
        // heights must move together.
        b.BoxAt(-2.6f, 4.5f, -2.2f, 0.7f, 0.5f, 0.7f, Palette.Dark, Surface.Metal, 0.05f, bottom: true);
        b.Tube([V(-2.6f, 4.5f, -2.2f), V(-2.6f, 3.6f, -2.2f)], 0.03f, Palette.Ink, Surface.Plain, 5);
        b.Tube([V(-2.6f, 3.6f, -2.2f), V(-2.4f, 3.4f, -2.2f), V(-2.6f, 3.2f, -2.2f), V(-2.8f, 3.35f, -2.2f)],
            0.06f, Palette.Gold, Surface.Metal, 7);
        HangingLamp(b, 2.4f, -1.6f, 4.3f, Hex(0xFFC02E));
        // The step of 0.4 equals the height of a tyre, so the stack has no gaps.
        for (int i = 0; i < 4; i++)
            b.At(8, 0.4f * i, -0.8f,
                () => b.Cyl(0, 0, 0, 0.62f, 0.62f, 0.4f, Palette.Ink * 1.6f, Surface.Plain, 20, 0.12f, top: Palette.Ink));
    }

    static void Gym(Building b)
    {
        Walls(b, Hex(0xB8452F), Hex(0x24408C), Hex(0xC98B52), Surface.Brick);
        b.At(5.2f, 0, -3.4f, () => b.Scale(new(3.6f), () => Premises.SandBag(b)));
        b.At(-5.4f, 0, -4.1f, () => b.Scale(new(2.1f), () => Premises.Ring(b, 2.2f, Hex(0x2456B8), Palette.Gold)));
        // Shares x, and nearly z, with the ring above, so the boxer has to be moved along with it.
        Person(b, "mob-1", -5.4f, -4.0f, 2.3f, 24, Pose.Of("attack", 0.3f, Grip.Fists), 0.42f);
        OnWall(b, 0, 2.1f, () =>
        {
            b.SignBoard("NO PAIN NO TACOS", 0, 0.2f, 0.95f, Palette.Ink, Palette.NRed, Palette.NCyan, glow: 0.8f, depth: 0.14f);
            b.At(0, 1.9f, 0.2f, () => b.Scale(new(0.62f), () => Emblems.Glove(b, Hot)));
        });
        // The last argument alternates, giving 3, 2 and 3.
        for (int i = 0; i < 3; i++) b.At(-1.4f + i * 1.4f, 0, -4.9f, () => b.Scale(new(3), () => Premises.Barbell(b, 3 - i % 2)));
        HangingLamp(b, -2.6f, -1.5f, 4.3f, Cream);
        HangingLamp(b, 2.6f, -1.5f, 4.3f, Cream);
    }

    /// <summary>A spa where two guests relax with slices of cucumber on their eyes.</summary>
    static void Spa(Building b)
    {
        Walls(b, Hex(0x58C4B4), Hex(0x0F7F86), Hex(0xE9DFD0), Surface.Plaster, Surface.Slab);
        // The guests mirror each other, including the turn of 18 degrees. A bust is enough because
        // the tub encloses what is below it.
        foreach (int s in new[] { -1, 1 })
            b.At(s * 5.1f, 0, -3.6f, () =>
            {
                b.Scale(new(2.5f), () => Premises.Tub(b, 0.72f, Hex(0xA3512E), 3));
                b.Scale(new(2.3f),
                    () => b.At(0, -0.02f, 0, () => b.RotY(s * -18, () => Figures.Bust(b, Relaxed(s > 0 ? "boss-2" : "boss-1")))));
            });
        OnWall(b, 0, 3.2f, () =>
        { // pegs with pistols and hats
            b.Box(-3.3f, -0.12f, 0, 3.3f, 0.12f, 0.1f, Hex(0xA3512E), Surface.Wood, 0.03f, bottom: true);
            for (int i = 0; i < 5; i++)
                b.At(-2.6f + i * 1.3f, 0, 0.1f, () =>
                {
                    // Odd pegs hold pistols and even ones hats, and the hat on the middle peg, i =
                    // 2, is the light one.
                    if (i % 2 == 1) b.At(0.1f, -0.26f, 0.1f, () => b.RotZ(-12, () => b.Scale(new(0.5f), () => Emblems.Pistol(b))));
                    else
                        b.RotX(78, () =>
                        {
                            Vector3 felt = i == 2 ? Cream : Hex(0x2B2540);
                            // Brim, band and crown overlap by 0.01 each: the band starts at 0.04
                            // below the brim's top of 0.05, the crown at 0.15 below the band's top
                            // of 0.16. A turn of 78 instead of 90 degrees leaves the hats slightly
                            // tilted.
                            b.Cyl(0, 0, 0, 0.58f, 0.56f, 0.05f, felt, Surface.Cloth, 26, 0.02f, bottom: true);
                            b.Cyl(0, 0.04f, 0, 0.38f, 0.37f, 0.12f, Hot, Surface.Cloth, 24, 0.01f);
                            b.Cyl(0, 0.15f, 0, 0.37f, 0.31f, 0.2f, felt, Surface.Cloth, 24, 0.08f);
                        });
                });
        });
        b.At(0, 0, -4.7f, () => b.Scale(new(1.3f), () => b.At(0, 0.62f, 0, () => Emblems.Duck(b))));
        for (int i = 0; i < 5; i++) b.At(-8 + i * 0.35f, 0, -1.6f, () => b.Scale(new(3.4f), () => Premises.Bamboo(b, 0, 0)));
        for (int i = 0; i < 5; i++) b.At(7 + i * 0.35f, 0, -1.6f, () => b.Scale(new(3.4f), () => Premises.Bamboo(b, 0, 0)));
        // A greenish light from the middle of the room tints what is around it.
        b.Light(V(0, 0, -2), Vector3.UnitY, new Vector3(0.6f, 1, 0.95f), 5);
    }

    /// <summary>
    /// Returns a bathing version of a character. The with expression makes a copy, so the entry in
    /// Cast keeps its clothes for other pictures. A jacket in the colour of the skin makes the
    /// shoulders look bare, and the new Face puts cucumber where the sunglasses were.
    /// </summary>
    static PersonLook Relaxed(string name) => Cast.Find(name)! with
    {
        HasSunglasses = false,
        Jacket = Cast.Find(name)!.Skin,
        Suit = false,
        Front = null,
        BackGear = null,
        Hat = Towel,
        Face = static (k, _) =>
        {
            foreach (int e in new[] { -1, 1 })
                k.At(e * 0.062f, 0.014f, 0.14f, () => k.RotX(90, () =>
                {
                    // The pale slice is 0.009 smaller in radius than the dark one and ends at
                    // 0.026 instead of 0.022, so the peel shows as a rim around it.
                    k.Cyl(0, 0, 0, 0.055f, 0.055f, 0.022f, Hex(0x4FA83A), Surface.Paint, 16, 0.004f);
                    k.Cyl(0, 0.012f, 0, 0.046f, 0.046f, 0.014f, Hex(0xD8F2A8), Surface.Paint, 16, 0.003f);
                }));
        },
    };

    static void Towel(ModelBuilder k, PersonLook m)
    {
        // The lower roll spans y 0.045 to 0.195 and the upper one starts at 0.145, so they join.
        // The slightly darker white of the upper one sets them apart.
        k.RoundedBox(V(0, 0.12f, -0.01f), V(0.34f, 0.15f, 0.33f), 0.07f, Palette.White, Surface.Cloth, 3);
        k.RoundedBox(V(0.02f, 0.21f, 0.02f), V(0.24f, 0.13f, 0.22f), 0.06f, Palette.White * 0.96f, Surface.Cloth, 3);
    }

    /// <summary>A stage with an open curtain, on which new characters are introduced.</summary>
    static void Stage(Building b)
    {
        b.HorizontalRectangle(new(-Wide, 0, -Deep), new(Wide, 0, 8), Hex(0x8A5A3C), Surface.Wood);
        b.Box(-12, 0, -Deep - 0.6f, 12, 9, -Deep - 0.3f, Hex(0x3A1440), Surface.Plain, 0);
        for (int i = 0; i < 34; i++)
        {
            // Folds whose centre is less than 2.7 from the middle are left out: i = 11 at x =
            // -3.04 is drawn, i = 12 at -2.48 is not, and drawing resumes at 3.12. The radius of
            // 0.36 exceeds half the step of 0.56, so the remaining folds overlap to a closed
            // curtain.
            float x = -9.2f + i * 0.56f, open = MathF.Abs(x) < 2.7f ? 0.5f : 0;
            if (open > 0) continue;
            b.Cyl(x, 0, -4.9f + 0.16f * (i % 2), 0.36f, 0.31f, 7, i % 2 == 0 ? Hex(0xD8244A) : Hex(0xB81A3E), Surface.Cloth, 12, 0);
        }
        // The swags are 1.6 wide at steps of 1.4, so they overlap. They hang in front of the folds
        // and run across the opening.
        for (int i = 0; i < 13; i++)
            b.At(-8.4f + i * 1.4f, 4.5f, -4.4f,
                () => b.Scale(V(0.8f, 0.62f, 0.4f),
                    () => b.Ball(default, 1, 1, 1, i % 2 == 0 ? Hex(0xE8335A) : Hex(0xC81F46), Surface.Cloth)));
        for (int i = 0; i < 12; i++)
        {
            b.Ball(V(-7.7f + i * 1.4f, 0.12f, 1.2f), 0.17f, 0.14f, 0.17f, Palette.NGold, Surface.Lamp, 3, 1.3f);
            b.BoxAt(-7.7f + i * 1.4f, 0, 1.2f, 0.5f, 0.08f, 0.4f, Palette.Gold, Surface.Metal, 0.02f);
        }
        // Lies 0.004 above the floor, because two faces at the same height would flicker. The
        // light after it has the same centre, so both must be moved together.
        b.Cyl(0, 0.004f, -2.4f, 2.3f, 2.3f, 0.02f, Hex(0xFFE9B0), Surface.Lamp, 40, 0, 0.55f);
        b.Light(V(0, 0, -2.4f), Vector3.UnitY, new Vector3(1, 0.9f, 0.7f) * 1.3f, 5);
    }

    /// <summary>Rays from the middle with confetti, or with chalk dust for research.</summary>
    static Poster Rays(string name, uint dark, uint bright, bool isChalk) => new(name, 1600, 900, new(0, 0, 10), default, 50)
    {
        Light = PosterLight.StageWithoutNeon,
        Objects = [new(name, () => Model(b =>
        {
            // Has to be even: the colours alternate, and with an odd number the last ray would
            // have the same colour as the first one beside it.
            const int Count = 28;
            for (int i = 0; i < Count; i++)
            {
                float from = i * MathF.Tau / Count, to = (i + 1) * MathF.Tau / Count;
                // The radius of 14 covers the picture: from 11 units away, 50 degrees show about
                // 5.1 units up and 9.1 sideways, so a corner is about 10.5 from the middle.
                b.Tri(V(0, 0, -1), V(MathF.Cos(from) * 14, MathF.Sin(from) * 14, -1), V(MathF.Cos(to) * 14, MathF.Sin(to) * 14, -1),
                    Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ, Hex(i % 2 == 0 ? dark : bright), Surface.Lamp, glow: 1.4f);
            }
            for (int i = 0; i < 4; i++)
                b.At(0, 0, -0.9f + i * 0.02f,
                    () => b.RotX(90, () => b.Cyl(0, 0, 0, 3.4f - i * 0.7f, 3.4f - i * 0.7f, 0.01f,
                        Vector3.Lerp(Hex(bright), Hex(0xFFF3C0), 0.2f + i * 0.2f), Surface.Lamp, 40, 0, 1.4f)));
            // The remainders used below, i % 3 for chalk and i % 5 for paper, must match the
            // lengths of these arrays.
            Vector3[] paper = isChalk ? [Cream, Hex(0xD8FFF4), Hex(0xFFFFFF)]
                : [Hex(0xFFD23F), Cream, Hex(0x2CE5FF), Hex(0xFF8FC0), Hex(0x8FF05A)];
            for (int i = 0; i < 150; i++)
            {
                // Successive pieces are turned by the golden angle, about 137.5 degrees, so they
                // form no visible spokes. The radius grows with the square root, from 2.4 at i = 0
                // to about 10 at i = 149, which keeps the outer area from thinning out too much.
                // Chalk dots vary from 0.035 to 0.235 in size.
                float a = i * 2.399963f, r = 2.4f + 0.45f * MathF.Sqrt(i * 1.9f), s = isChalk ? 0.035f + 0.05f * (i % 5) : 0.14f;
                b.At(MathF.Cos(a) * r * 1.25f, MathF.Sin(a) * r * 0.8f, 0.3f * (i % 4), () =>
                {
                    // The turn about y stays below 70 degrees, so no piece of paper is seen
                    // edge-on and vanishes.
                    if (isChalk) b.Ball(default, s, s, s, paper[i % 3], Surface.Lamp, 2, 1);
                    else b.RotZ(i * 47,
                        () => b.RotY(i * 31 % 70, () => b.Box(-s, -s * 0.55f, 0, s, s * 0.55f, 0.02f, paper[i % 5], Surface.Lamp, 0, 1)));
                });
            }
        }), IsBackdrop: true)],
    };
}
