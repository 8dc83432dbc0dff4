/*
 * Builds the mansion and its garden on one new Building and returns it. Estate lays out the garden
 * in the building's own coordinates, and then a Manor is created, which derives its size, storeys
 * and trim from look once and draws the house in Build. Build works around the centre of the
 * house, so its caller has to move it by X and Z. The garden and the house test look separately
 * but must agree on some steps: at 6 the house widens, and the garden makes room for it.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The player's mansion, with cream walls, purple tiles, and a crown on its round tower. It has ten looks.</summary>
    internal static Building Mansion(int look)
    {
        Building b = new();
        Estate(b, look);
        Manor manor = new(look);
        b.At(manor.X, 0, manor.Z, () => manor.Build(b));
        return b;
    }

    /// <summary>The garden. It contains more valuable objects at higher looks.</summary>
    static void Estate(Building b, int look)
    {
        // The garden's trim turns gold at look 9, while that of the house does so at 7. They are
        // two separate values.
        Vector3 trim = look >= 9 ? Palette.Gold : Hex(0xFFFAF0);
        b.Box(-2.92f, 0, -2.92f, 2.92f, 0.03f, 2.92f, Lawn, Surface.Grass, 0);
        b.Box(-0.95f, 0, 0.8f, 0.05f, 0.045f, 2.92f, look >= 8 ? Hex(0xD8364E) : Path, look >= 8 ? Surface.Cloth : Surface.Slab, 0.01f);
        b.Box(0.05f, 0, 1.75f, 2.92f, 0.045f, 2.3f, Path, Surface.Slab, 0.01f);
        Hedge(b, -2.75f, 2.75f, -1.25f, 2.75f);
        Hedge(b, 0.35f, 2.75f, 2.75f, 2.75f);
        Hedge(b, 2.75f, 1.45f, 2.75f, -2.75f);
        Hedge(b, -2.75f, 2.75f, -2.75f, 1.3f);
        // The first two posts flank the gap in the front hedge where the path ends, and the other
        // two the opening for the drive on the right.
        foreach (var (x, z) in new[] { (-1.1f, 2.75f), (0.2f, 2.75f), (2.75f, 2.5f), (2.75f, 1.6f) })
        {
            b.BoxAt(x, 0, z, 0.26f, 0.55f, 0.26f, trim, look >= 9 ? Surface.Metal : Surface.Plain, 0.03f);
            b.Ball(V(x, 0.68f, z), 0.13f, 0.14f, 0.13f, Palette.NWhite, Surface.Lamp, 3, 1.3f);
            // No conversion with b.Place is needed here, as Estate is called directly on the
            // building. It would be needed if the garden were ever wrapped in At.
            b.Light(V(x, 0, z), Vector3.UnitY, new Vector3(1, 0.74f, 0.42f) * 0.6f, 1.3f);
        }
        // At look 6 the house becomes wider, so the basin moves forward. The palm and the bush at
        // x 2.3 disappear at the same look.
        b.At(2.18f, 0.03f, look >= 6 ? 0.95f : 0.1f, () => Basin(b, look, trim));
        foreach (var (x, z, turn) in new[] { (-2.2f, 1.95f, 20f), (-1.6f, 2.3f, 160f), (1.1f, 2.5f, 60f) })
            b.At(x, 0.03f, z, () => b.RotY(turn, () => Flamingo(b)));
        Plants.Palm(b, -2.4f, 2.4f, 1.5f, 0.2f, 0.6f, 1);
        if (look < 6) Plants.Palm(b, 2.3f, -2.3f, 1.9f, 0.25f, 2.2f, 2);
        // Five flowers at steps of 1.3 radians make nearly a full circle, since an even step would
        // be Tau / 5, about 1.26.
        foreach (var (x, z) in new[] { (-1.3f, 1.5f), (0.42f, 1.4f), (-1.3f, 2.1f), (0.42f, 2.5f) })
            for (int i = 0; i < 5; i++)
                b.Ball(V(x + MathF.Cos(i * 1.3f) * 0.13f, 0.1f, z + MathF.Sin(i * 1.3f) * 0.13f),
                    0.07f, 0.07f, 0.07f, i % 2 == 0 ? Hex(0xFF5E9C) : Hex(0xFFD23F), Surface.Leaf, 2);
        if (look < 6) Plants.Bush(b, 2.3f, -1.2f, 0.25f, 0.03f);
        if (look >= 5)
            b.At(1.75f, 0.04f, 2.02f, () => b.Scale(new(0.72f), () => Vehicles.Car(b, look >= 9 ? Palette.Gold : Hex(0xF24E86), true)));
    }

    static void Basin(Building b, int look, Vector3 trim)
    {
        b.Cyl(0, 0, 0, 0.5f, 0.48f, 0.15f, trim, Surface.Plain, 18, 0.03f, top: Hex(0x38D3E8));
        b.Cyl(0, 0.1f, 0, 0.4f, 0.4f, 0.07f, Hex(0x38D3E8), Surface.Water, 18, 0, 0.7f);
        b.Cyl(0, 0.1f, 0, 0.07f, 0.05f, 0.36f, trim, Surface.Plain, 10);
        if (look >= 4)
        {
            // The profile goes up the outside to the rim at 0.54 and comes back inside to the
            // centre at 0.48, which makes a hollow bowl and not a solid plate.
            b.Lathe([new(0.05f, 0.4f), new(0.22f, 0.46f), new(0.26f, 0.54f), new(0.22f, 0.53f), new(0.001f, 0.48f)],
                trim, Surface.Plain, 14);
            b.Cyl(0, 0.48f, 0, 0.05f, 0.04f, 0.22f, trim, Surface.Plain, 8);
        }
        // The ball sits on the top of the upper stem, which ends at 0.70 from look 4 on, or of the
        // lower one, which ends at 0.46. Its lower part sinks into the stem, so no gap shows.
        b.Ball(V(0, look >= 4 ? 0.74f : 0.52f, 0), 0.13f, 0.12f, 0.13f, Hex(0xBDF3FF), Surface.Lamp, 3, 0.6f);
        b.Light(Vector3.Transform(V(0, 0.2f, 0), b.Place), Vector3.UnitY, Palette.NCyan * 0.7f, 1.6f);
    }

    /// <summary>The house in the garden. It grows in height until look 5, then in width, and is finally decorated with gold.</summary>
    sealed class Manor(int look)
    {
        static readonly Vector3 Wall = Hex(0xFFE9CC), Roof = Hex(0x8A4FD0), Foot = Hex(0xC9A58C);

        readonly float _w = look >= 6 ? 4.2f : 3.5f, _d = look >= 6 ? 3.1f : 2.8f;
        /// <summary>
        /// Upper storeys above the ground floor: one for looks 1 to 3, two for 4 to 9, three for
        /// 10. The eaves follow from this at 2.35, 3.4 and 4.45.
        /// </summary>
        readonly int _upper = look >= 10 ? 3 : look >= 4 ? 2 : 1;
        readonly Vector3 _trim = look >= 7 ? Palette.Gold : Hex(0xFFFAF0);
        readonly float _metal = look >= 7 ? Surface.Metal : Surface.Plain;

        /// <summary>
        /// X and Z shift the house as it grows. The front wall stays almost in place, at z 0.65
        /// before look 6 and 0.6 after it, so the growth goes to the back. The door at 0.05 stays
        /// near the middle of the garden path, at x -0.5 or -0.4.
        /// </summary>
        public float X => look >= 6 ? -0.45f : -0.55f;
        public float Z => look >= 6 ? -0.95f : -0.75f;

        public void Build(Building b)
        {
            float w = _w, d = _d, eaves = 1.3f + 1.05f * _upper;
            b.Plinth(w, d, 0.16f, Foot);
            b.Storey(w, d, 0, 1.3f, Wall, Surface.Plaster, _trim, 0.12f, 0.07f);
            // The topmost storey gets null instead of a trim, as the roof brings its own trim at
            // the eaves.
            for (int i = 0; i < _upper; i++)
                b.Storey(w - 0.1f, d - 0.1f, 1.3f + i * 1.05f, 1.05f, Wall, Surface.Plaster, i + 1 < _upper ? _trim : null, 0.08f, 0.05f);
            Front(b, w, d);
            Flank(b, w, d);
            Hip(b, eaves + 0.07f, w - 0.1f, d - 0.1f, 0.9f, Roof, 0.2f, _trim);
            b.BoxAt(-w / 2 + 0.8f, eaves + 0.25f, 0.1f, 0.36f, 1.0f, 0.36f, Wall, Surface.Plaster, 0.03f);
            b.BoxAt(-w / 2 + 0.8f, eaves + 1.21f, 0.1f, 0.46f, 0.09f, 0.46f, Hex(0xE0693A), Surface.Plain, 0.03f, bottom: true);
            // at the edge of the roof, which would hide the bulbs otherwise
            b.BulbRow(V(-w / 2 - 0.05f, eaves + 0.01f, d / 2 + 0.2f), V(w / 2 - 0.75f, eaves + 0.01f, d / 2 + 0.2f), 12);
            // Both rows of bulbs stop 0.75 short of the front right corner, where the main tower
            // stands and would cover them.
            b.BulbRow(V(w / 2 + 0.2f, eaves + 0.01f, d / 2 - 0.75f), V(w / 2 + 0.2f, eaves + 0.01f, -d / 2), 11);
            if (look >= 5) b.NeonRim(w, d, 1.3f, Palette.NPurple);

            // The main tower rises above the eaves by 0.68 at look 1, by 1.5 from look 2 and by
            // 1.9 at look 10, so the first upgrade shows in the tower alone.
            float height = eaves + (look == 1 ? 0.68f : look >= 10 ? 1.9f : 1.5f);
            // The scale of the crown, from 0.62 at look 1 to 0.935 at look 10. The lift of 0.66 *
            // crown further down grows with it, so the point 0.66 below the crown's origin lands
            // at height + 1.05 for any scale. This is 0.1 below the tip of the tower's roof, which
            // therefore reaches into the crown.
            float crown = 0.62f + 0.035f * (look - 1);
            b.At(w / 2 - 0.18f, 0, d / 2 - 0.18f, () => Tower(b, 0.62f, height, true));
            if (look >= 3) b.At(-w / 2 + 0.1f, 0, d / 2 - 0.1f, () => Tower(b, 0.48f, eaves + 0.35f, false));
            if (look >= 7) b.At(w / 2 - 0.1f, 0, -d / 2 + 0.1f, () => Tower(b, 0.48f, eaves + 0.35f, false));
            // the crown on the main tower, which is there from the first look on
            b.At(w / 2 - 0.18f, height + 1.05f, d / 2 - 0.18f,
                () => b.RotY(45, () => b.At(0, 0.66f * crown, 0,
                    () => b.Scale(new(crown), () => MakeLuminous(b, () => Emblems.Crown(b))))));
            b.Light(Vector3.Transform(V(w / 2 + 0.2f, 0, d / 2 + 0.7f), b.Place), Vector3.UnitY, Palette.NGold * 0.5f, 2.2f);
            if (look >= 2) Pennants(b, w, d, eaves);
        }

        /// <summary>Adds windows, the door, the porch and the balcony.</summary>
        void Front(Building b, float w, float d)
        {
            var (trim, upper, metal) = (_trim, _upper, _metal);
            int pillars = look >= 4 ? 4 : 2;
            b.Side(0, d / 2, () =>
            {
                b.Window(-w / 2 + 0.55f, 0.42f, 0.56f, 0.58f, trim, lit: 1.3f);
                b.Door(0.05f, 0.62f, 0.92f, Hex(0xB02A56), trim, true, true, 1.0f);
                for (int i = 0; i < upper; i++) b.Row(3, 2.5f, 1.55f + i * 1.05f, 0.42f, 0.56f, trim, shutter: Roof * 0.95f);
                // The pillars are spread evenly around the door at 0.05. Two stand at -0.5 and
                // 0.6, four at -0.64, -0.18, 0.28 and 0.74. They end at 1.08, where the slab of
                // the porch begins.
                for (int i = 0; i < pillars; i++)
                    b.At(0.05f + (i - (pillars - 1) / 2f) * (pillars == 2 ? 1.1f : 0.46f), 0, 0.62f, () =>
                        b.Lathe([new(0.1f, 0), new(0.09f, 0.08f), new(0.075f, 0.12f),
                            new(0.07f, 1.0f), new(0.1f, 1.08f)], trim, metal, 10));
                b.Box(-0.75f, 1.08f, 0, 0.85f, 1.22f, 0.78f, trim, Surface.Plain, 0.03f, bottom: true);
                b.Awning(-w / 2 + 0.15f, -w / 2 + 0.95f, 1.2f, 0.2f, 0.32f, Roof, Hex(0xFFFAF0), 5);
                b.At(0.05f, 1.22f, 0, () => b.Balcony(0, 0, 1.56f, 0.74f, trim, Palette.Gold));
            });
        }

        void Flank(Building b, float w, float d)
        {
            var (trim, upper) = (_trim, _upper);
            b.Side(1, w / 2, () =>
            {
                b.Row(2, 2.2f, 0.42f, 0.5f, 0.58f, trim, (x, _) => b.WindowBox(x, 0.26f, Hex(0xFF5E9C), 0.56f));
                for (int i = 0; i < upper; i++) b.Row(2, 2.2f, 1.55f + i * 1.05f, 0.42f, 0.56f, trim, shutter: Roof * 0.95f);
                AddWarmLight(b, 0, 0.5f, 0.4f, 2.4f, 0.7f);
            });
        }

        void Tower(Building b, float r, float height, bool isMain)
        {
            var trim = _trim;
            // Counts the bands that fit. The cast cuts off the fraction, so a height of 3.03 gives
            // 2.676 and thus 2 floors. The 0.3 is the top of a band above its floor, which keeps
            // the highest band from passing the top of the wall.
            int floors = (int)((height - 0.3f) / 1.02f);
            b.Cyl(0, 0, 0, r + 0.1f, r + 0.1f, 0.16f, Foot, Surface.Plain, 20);
            b.Cyl(0, 0.1f, 0, r, r, height - 0.1f, Wall, Surface.Plaster, 22);
            for (int i = 1; i <= floors; i++)
                b.Cyl(0, i * 1.02f + 0.2f, 0, r + 0.06f, r + 0.06f, 0.1f, trim, Surface.Plain, 22, 0.02f, bottom: true);
            // Windows face 0, 45 and 90 degrees, the quarter between +z and +x. The other sides of
            // a tower stay plain.
            for (int i = 0; i < 3; i++)
                b.RotY(45 * i, () => b.At(0, 0, r - 0.02f, () =>
                {
                    // The loop also visits k = floors, the shortened top section, which gets a
                    // lower window without the next to last option, and only if there is room. At
                    // a height of 3.03 the test 2.94 < 3.03 passes. A side tower at look 3 is 2.7
                    // high, so its top window is left out.
                    for (int k = 0; k <= floors; k++)
                        if (k * 1.02f + 0.9f < height)
                            b.Window(0, k * 1.02f + 0.46f, r * 0.42f, k == floors ? 0.36f : 0.5f, trim, false, k < floors, lit: 1.3f);
                }));
            float o = r + 0.24f, tip = isMain ? 1.15f : 1.3f;
            b.Cyl(0, height - 0.08f, 0, r + 0.12f, r + 0.12f, 0.12f, trim, Surface.Plain, 22, 0.02f, bottom: true);
            b.Lathe([new(o, height), new(r * 0.96f, height + tip * 0.31f), new(r * 0.48f, height + tip * 0.69f), new(0.05f, height + tip)],
                look >= 9 ? Palette.Gold : Roof, look >= 9 ? Surface.Metal : Surface.Tiles, 22);
            // A nearly flat disc that closes the roof from below, as the overhang of 0.24 would
            // otherwise show the open inside of the cone.
            b.Lathe([new(0.001f, height - 0.01f), new(o, height)], trim * 0.8f, Surface.Plain, 22);
            // The main tower gets no finial, because Build puts the crown there.
            if (!isMain) b.Ball(V(0, height + tip + 0.04f, 0), 0.1f, 0.12f, 0.1f, Palette.Gold, Surface.Metal);
        }

        void Pennants(Building b, float w, float d, float eaves)
        {
            float x = -w / 2 + 0.3f, z = -d / 2 + 0.4f;
            b.At(0, eaves + 0.1f, 0, () => Flag(b, x, z, 1.9f, Hex(0xFFC845), Hex(0xE8364E)));
        }
    }
}
