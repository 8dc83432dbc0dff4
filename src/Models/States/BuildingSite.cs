/*
 * Builds the lot that is shown while a building is under construction, for any size in cells. Make
 * lays out ground, foundation and steel, then material, and finally the fence and its lamps. Lots
 * wider than 2 also get the first walls, a crane and a sign. Positions derive from the half sizes
 * x and z of the ground and fx and fz of the foundation, so the parts move with the lot. Crane
 * uses Lattice twice, for the mast and the jib.
 */
using System.Numerics;

namespace Models;

public static class BuildingSite
{
    /// <summary>Returns an empty lot of w x d cells with a fence, a foundation and building material.</summary>
    public static Building Make(int w, int d)
    {
        var b = new Building();
        // The ground keeps 0.1 away from the lot's edge and the foundation another 0.35. A width
        // of 3 gives x = 1.4 and fx = 1.05.
        float x = w / 2f - 0.1f, z = d / 2f - 0.1f, fx = x - 0.35f, fz = z - 0.35f;
        // The seed depends on the size alone, so a lot of the same size looks the same whenever it
        // is built.
        var r = new Random(w * 7 + d);
        b.Box(-x, 0, -z, x, 0.035f, z, Palette.Earth * 1.12f, Surface.Sand, 0.02f);
        // strip foundation with protruding steel rods; the back half is already covered
        foreach (int s in new[] { -1, 1 })
        {
            b.Box(-fx, 0, s * fz - 0.12f, fx, 0.17f, s * fz + 0.12f, Palette.Concrete, Surface.Plaster, 0.025f);
            b.Box(s * fx - 0.12f, 0, -fz, s * fx + 0.12f, 0.17f, fz, Palette.Concrete, Surface.Plaster, 0.025f);
        }
        // The slab ends at 0.15, slightly below the strips at 0.17. The first walls and the cement
        // mixer stand at this height.
        b.Box(-fx, 0, -fz, fx, 0.15f, -fz * 0.1f, Palette.Concrete * 0.95f, Surface.Plaster, 0.02f);
        // Pairs of rods at w + 1 places on the front and back strips, 16 rods for a width of 3.
        // They start at 0.1, inside the concrete, and end at a random height between 0.42 and 0.5.
        for (int i = 0; i <= w; i++)
            foreach (int s in new[] { -1, 1 })
                for (int k = 0; k < 2; k++)
                    b.Tube(
                        [
                            V(-fx + 2 * fx * i / w + k * 0.06f, 0.1f, s * fz),
                            V(-fx + 2 * fx * i / w + k * 0.06f, 0.42f + 0.08f * (float)r.NextDouble(), s * fz)],
                        0.013f,
                        Palette.Rust,
                        Surface.Metal,
                        4);
        // material: bricks, planks, sand, pipes; more on larger lots
        void Bricks(float px, float pz) => b.At(px, 0.03f, pz, () =>
            {
                b.BoxAt(0, 0, 0, 0.5f, 0.05f, 0.36f, Palette.Plank * 0.7f, Surface.Wood, 0.01f);
                b.BoxAt(0, 0.05f, 0, 0.46f, 0.28f, 0.32f, Palette.Brick, Surface.Brick, 0.01f);
                b.BoxAt(0.06f, 0.33f, 0, 0.3f, 0.1f, 0.3f, Palette.Brick, Surface.Brick, 0.01f);
            });
        void Planks(float px, float pz) => b.At(px, 0.03f, pz, () =>
            {
                // Three layers of three boards: i / 3 is a whole number and gives the layer, i % 3
                // the place in it. The shade repeats after four boards, so boards on top of each
                // other differ.
                for (int i = 0; i < 9; i++)
                    b.BoxAt(
                        (i % 3 - 1) * 0.02f, i / 3 * 0.055f, (i % 3 - 1) * 0.12f,
                        0.95f, 0.045f, 0.1f, Palette.Plank * (0.9f + 0.05f * (i % 4)), Surface.Plain,
                        0.008f, bottom: true);
            });
        void Sand(float px, float pz, float s) => b.At(px, 0, pz, () =>
            {
                // The profile scales with s except for the tip, whose radius stays at 0.001 to
                // close the heap almost to a point.
                b.Lathe(
                    [new(0.52f * s, 0), new(0.4f * s, 0.12f * s), new(0.2f * s, 0.3f * s),
                        new(0.06f * s, 0.37f * s), new(0.001f, 0.38f * s)],
                    Hex(0xF0CF8C), Surface.Sand, 14);
            });
        // On a narrow lot fx is at most 0.55, too little for the full set, so it gets a small heap
        // of sand and bricks at 70 percent. The depth plays no part in this choice.
        if (w <= 2)
        {
            Sand(fx * 0.2f, fz * 0.35f, 0.55f);
            b.At(-fx * 0.45f, 0, fz * 0.4f, () => b.Scale(new(0.7f), () => Bricks(0, 0)));
        }
        else
        {
            Sand(-fx * 0.45f, fz * 0.45f, 0.95f);
            Bricks(fx * 0.35f, fz * 0.55f);
            Planks(fx * 0.3f, fz * 0.12f);
            Bricks(-fx * 0.4f, -fz * 0.55f);
            b.At(fx * 0.4f, 0.15f, -fz * 0.5f, () =>
            { // cement mixer
                foreach (int s in new[] { -1, 1 })
                {
                    b.Tube([V(-0.25f, 0, s * 0.2f), V(0, 0.4f, s * 0.2f), V(0.25f, 0, s * 0.2f)], 0.025f, Palette.Dark, Surface.Metal, 5);
                }
                // The last points of the profile turn back inwards and down from the rim, which
                // makes the drum look hollow. The tilt of 35 degrees shows the opening.
                b.At(0, 0.42f, 0, () =>
                    b.RotX(35, () =>
                        b.Lathe(
                            [
                                new(0.001f, -0.26f), new(0.17f, -0.24f), new(0.27f, -0.05f),
                                new(0.25f, 0.1f), new(0.13f, 0.3f), new(0.15f, 0.33f),
                                new(0.1f, 0.3f), new(0.001f, 0.1f)],
                            Hex(0xF27B35),
                            Surface.Paint,
                            14)));
            });
            if (w >= 5)
            {
                Planks(-fx * 0.4f, 0.1f);
                Bricks(0, fz * 0.6f);
                // The pipes are 0.15 thick and 0.16 apart, so they lie side by side without
                // touching.
                for (int i = 0; i < 3; i++)
                    b.Tube([V(fx * 0.7f + i * 0.16f, 0.16f, -0.9f), V(fx * 0.7f + i * 0.16f, 0.16f, 0.6f)],
                        0.075f, Palette.Steel * 1.2f, Surface.Metal, 9);
            }
        }
        if (w > 2)
        {
            FirstWalls(b, fx, fz);
            // The crane stands at the front left corner of the foundation. A width of 3 gives a
            // height of 2.1 and a reach of 1.575.
            Crane(b, -fx + 0.12f, fz - 0.12f, 1.5f + 0.2f * w, fx * 1.5f);
            // The sign is 0.56 wide to either side, so its right edge is at x - 0.99, just before
            // the gap in the fence that begins at x - 0.9.
            Board(b, x - 1.55f, z + 0.03f);
        }
        // fence with a gap for lorries, and warning lamps at the corners
        void Fence(float ax, float az, float bx, float bz)
        {
            var a = V(ax, 0, az);
            var e = V(bx, 0, bz);
            float l = (e - a).Length();
            // Rounds to panels of about 0.55 and stretches them to fill the run: a length of 2.8
            // gives 5 panels of 0.56. At least one panel is needed, since n is a divisor.
            int n = Math.Max(1, (int)MathF.Round(l / 0.55f));
            // The factor turns radians into degrees. The minus sign is there because a positive
            // turn around y moves +x towards -z: a run towards -z gives 90 degrees.
            float rot = MathF.Atan2(-(bz - az), bx - ax) * 57.29578f;
            for (int i = 0; i < n; i++)
            {
                var m = Vector3.Lerp(a, e, (i + 0.5f) / n);
                b.At(m, () => b.RotY(rot, () =>
                    {
                        float h = l / n / 2;
                        // A panel has a post at its start only; the next panel or a corner post
                        // closes its end.
                        b.Box(-h, 0, -0.025f, -h + 0.05f, 0.44f, 0.025f, Palette.Dark, Surface.Plain, 0.01f);
                        foreach (var y in new[] { 0.12f, 0.28f })
                            b.Box(-h, y, -0.015f, h, y + 0.11f, 0.02f,
                                i % 2 == 0 ? Hex(0xF26A2E) : Palette.White, Surface.Paint, 0.01f, bottom: true);
                    }));
            }
        }
        Fence(-x, -z, x, -z);
        Fence(-x, z, -x, -z);
        Fence(x, z, x, -z);
        // Stops 0.9 before the corner, which leaves the gap for the lorries.
        Fence(-x, z, x - 0.9f, z);
        // Three corners get a lamp; the one at -x and -z has none.
        foreach (var (px, pz) in new[] { (-x, z), (x, z), (x, -z) })
        {
            b.BoxAt(px, 0, pz, 0.08f, 0.48f, 0.08f, Palette.Dark, Surface.Plain, 0.01f);
            b.Ball(V(px, 0.55f, pz), 0.06f, 0.07f, 0.06f, Palette.NGold, Surface.Lamp, 2, 1.3f);
            b.Light(V(px, 0, pz), Vector3.UnitY, Palette.NGold * 0.4f, 1.1f);
        }
        return b;
    }
    /// <summary>The beginnings of the back walls, with a gap for a window.</summary>
    static void FirstWalls(Building b, float x, float z)
    {
        const float Step = 0.42f, Course = 0.13f;
        for (int side = 0; side < 2; side++)
        {
            // Side 0 runs along x on the back strip, side 1 along z on the left one. Both start at
            // the corner they share.
            float reach = side == 0 ? x : z, other = side == 0 ? z : x;
            // Cuts off the remainder, so a wall may end a little before the strip does. If no
            // column fits, the loop doesn't run and the division by count below is never reached.
            int count = (int)(2 * reach / Step);
            for (int i = 0; i < count; i++)
            {
                // The wall gets lower away from the corner, with a ragged edge from i % 3, and
                // columns 2, 6 and so on stay at one course for the window. Seven columns give 6,
                // 5, 1, 4, 2, 0 and 1 courses.
                int courses = i % 4 == 2 ? 1 : Math.Max(0, 6 - i * 6 / count - i % 3);
                if (courses == 0) continue;
                float from = -reach + i * Step;
                if (side == 0)
                    b.Box(from, 0.15f, -other - 0.09f, from + Step, 0.15f + courses * Course, -other + 0.09f,
                        Palette.Brick * 1.12f, Surface.Brick, 0.012f);
                else b.Box(-other - 0.09f, 0.15f, from, -other + 0.09f, 0.15f + courses * Course, from + Step,
                    Palette.Brick * 1.12f, Surface.Brick, 0.012f);
            }
        }
    }

    /// <summary>A crane that lowers a pallet of bricks.</summary>
    static void Crane(Building b, float x, float z, float height, float reach) => b.At(x, 0.03f, z, () =>
    {
        const float Half = 0.09f;
        b.BoxAt(0, 0, 0, 0.5f, 0.14f, 0.5f, Palette.Concrete, Surface.Plaster, 0.03f);
        Lattice(b, height, Half);
        b.RotY(45, () => // points to the right of the screen
        {
            b.Box(-0.15f, height, -0.15f, 0.2f, height + 0.3f, 0.15f, Hex(0xF26A2E), Surface.Paint, 0.04f, bottom: true);
            b.Box(0.19f, height + 0.08f, -0.11f, 0.215f, height + 0.26f, 0.11f, Palette.GlassL, Surface.Glass, 0);
            // Lattice builds upwards, and the turn of -90 degrees lays it along +x. Starting at
            // -0.5 with 0.5 more length, the jib ends exactly at reach, and the short end carries
            // the counterweight.
            b.At(-0.5f, height + 0.38f, 0, () => b.RotZ(-90, () => Lattice(b, reach + 0.5f, 0.06f)));
            b.BoxAt(-0.4f, height + 0.14f, 0, 0.28f, 0.24f, 0.22f, Palette.SteelD, Surface.Metal, 0.03f, bottom: true);
            b.Tube([V(-0.45f, height + 0.44f, 0), V(0, height + 0.8f, 0), V(reach * 0.8f, height + 0.44f, 0)],
                0.014f, Palette.Ink, Surface.Metal, 4);
            b.Cyl(0, height + 0.28f, 0, 0.04f, 0.03f, 0.54f, Palette.Pole, Surface.Paint, 6);
            // The load hangs at 72 percent of the reach and 0.75 below the mast's top. The rope,
            // slings, pallet and bricks are all placed from these two values, so they move
            // together.
            float hook = reach * 0.72f, load = height - 0.75f;
            b.Tube([V(hook, height + 0.34f, 0), V(hook, load + 0.42f, 0)], 0.012f, Palette.Ink, Surface.Metal, 4);
            foreach (int s in new[] { -1, 1 })
                b.Tube([V(hook, load + 0.42f, 0), V(hook + s * 0.2f, load + 0.2f, 0)], 0.01f, Palette.Ink, Surface.Metal, 4);
            b.BoxAt(hook, load, 0, 0.46f, 0.05f, 0.34f, Palette.Plank, Surface.Wood, 0.01f, bottom: true);
            b.BoxAt(hook, load + 0.05f, 0, 0.4f, 0.18f, 0.28f, Palette.Brick, Surface.Brick, 0.01f);
        });
        b.Ball(V(0, height + 0.86f, 0), 0.05f, 0.05f, 0.05f, Palette.NRed, Surface.Lamp, 2, 1.3f);
    });

    /// <summary>Four upright rods that are connected by braces.</summary>
    static void Lattice(Building b, float height, float half)
    {
        foreach (int i in new[] { -1, 1 })
            foreach (int j in new[] { -1, 1 })
                b.Box(i * half - 0.018f, 0, j * half - 0.018f, i * half + 0.018f,
                    height, j * half + 0.018f, Palette.Pole, Surface.Paint, 0);
        // Each brace rises by about 2.4 times half: a mast of 2.1 with half = 0.09 gets 10 braces
        // of 0.21. The height must be more than 1.2 times half, or steps is 0 and the points below
        // divide by it.
        int steps = (int)MathF.Round(height / (half * 2.4f));
        for (int side = 0; side < 4; side++)
            b.Side(side, half, () =>
            {
                // One point more than there are braces, alternating between the left and right
                // rod.
                Vector3[] zigzag = [.. Enumerable.Range(0, steps + 1).Select(i => V(i % 2 == 0 ? -half : half, height * i / steps, 0))];
                b.Tube(zigzag, 0.012f, Palette.Pole * 0.92f, Surface.Paint, 3, caps: false);
            });
    }

    static void Board(Building b, float x, float z) => b.At(x, 0, z, () =>
    {
        // The posts stand behind the panel and end at 0.95, below its upper edge at 0.98, so they
        // don't show above it.
        foreach (int s in new[] { -1, 1 })
            b.Box(s * 0.42f - 0.025f, 0, -0.03f, s * 0.42f + 0.025f, 0.95f, 0.01f, Palette.Plank, Surface.Wood, 0);
        b.Box(-0.56f, 0.5f, 0, 0.56f, 0.98f, 0.05f, Hex(0xFFC02E), Surface.Paint, 0.02f, bottom: true);
        // The lettering starts at z = 0.05, the front face of the panel; further back it would
        // sink into the board.
        b.At(0, 0.62f, 0.05f, () => b.Text("SOON", 0.25f, 0.03f, Palette.Ink, Surface.Plain, 0, true, 0.015f));
    });
}
