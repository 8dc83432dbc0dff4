/*
 * Lights the samples that the pinhole has found and develops them into a picture by day and what
 * the night adds to it. Light lays the lamps' floor map, which Shade reads while it fills the
 * packed day and night light, the normals and the six bloom planes. FindHollows needs those
 * normals, and Glow spreads the bloom planes into halos. Develop comes last: it joins light,
 * hollows, edges and halos, and averages four samples into a pixel. The steps hand their results
 * on through fields of the pinhole, so their order matters and one pinhole can serve one picture
 * at a time.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;
using Models;
using static Engine.Raylib.Lanes;
using V = System.Runtime.Intrinsics.Vector256<float>;

namespace Engine.Raylib;

/// <summary>Sun, sky, lamps, hollows, halos and the film.</summary>
sealed unsafe partial class Pinhole
{
    /// <summary>Dots a unit in which halos are blurred.</summary>
    const int NearDots = 24, FarDots = 6;

    /// <summary>
    /// Units along a side of the lamps' floor map. It lies round the origin, from -8 to 8 both
    /// ways.
    /// </summary>
    const int FloorSide = 16;

    static readonly float[] NearKernel = Plane.Kernel(1, 1.4f), FarKernel = Plane.Kernel(1, 2);

    /// <summary>
    /// Red, green and blue by day are planes 0 to 2, by night 3 to 5. Shade adds to the near ones,
    /// and Glow makes the far ones from them.
    /// </summary>
    readonly Plane[] _near = [.. Enumerable.Range(0, 6).Select(static _ => new Plane())], _far = [.. Enumerable.Range(0, 6).Select(static _ => new Plane())];
    /// <summary>
    /// The first is scratch space for the blurs of both FindHollows and Glow, so these two can't
    /// run at once.
    /// </summary>
    readonly Plane _between = new(), _hollows = new();
    /// <summary>
    /// Four bytes a dot. Null means that there are no lamps, and Shade then skips their light.
    /// </summary>
    byte[]? _floor;

    void Light(List<Lamp> lamps)
    {
        // The pinhole is used again, so the map of the thing before must go even when this one has
        // no lamps.
        _floor = null;
        if (lamps.Count == 0) return;
        LightPatch patch = new(new(-FloorSide / 2, -FloorSide / 2), FloorSide * Footprint.Density);
        foreach (var lamp in lamps) patch.Add(lamp, Vector2.Zero);
        _floor = patch.Finish().ToArray();
    }

    /// <summary>Four turns of the same eight points round the middle: the four parts of a pixel together look at 32.</summary>
    static readonly (V X, V Y)[] SunSpots = [.. Enumerable.Range(0, 8).Select(static i => (Of(i, MathF.Cos), Of(i, MathF.Sin)))];

    /// <summary>
    /// The radius is the root of (4 * spot + turn + 0.5) / 32, which gives the 32 points equal
    /// shares of a disc 0.066 units wide from its middle. The upper four lanes repeat the lower
    /// four, as the turns that pick from them are 0 to 3.
    /// </summary>
    static V Of(int spot, Func<float, float> way)
    {
        Span<float> result = stackalloc float[8];
        for (int turn = 0; turn < 8; turn++)
            result[turn] = way(spot * 2.39996f + turn % 4 * MathF.PI / 2 + turn % 4 * 0.3f) * MathF.Sqrt((spot + (turn % 4 + 0.5f) / 4) / 8) * 0.066f * SunDensity;
        return Vector256.Create<float>(result);
    }

    /// <summary>
    /// Goes through the samples by surface, eight at once, so that one Paint call serves a whole
    /// group. A group is interpolated from its faces, painted, lit for day and night, and stored
    /// packed; what shines is added to the near planes as well.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Shade(bool cut)
    {
        // Near dots for each sample, and the part of a dot that a sample covers. At 96 samples a
        // unit these are 0.25 and 1/16, so 16 samples of light 1 add up to a dot of 1.
        float dots = NearDots / _unit, share = dots * dots;
        foreach (var plane in _near) plane.Size((int)(_pictureWidth * Oversize * dots) + 1, (int)(_pictureHeight * Oversize * dots) + 1);
        Points p = default;
        float* rows = stackalloc float[8 * 16];
        int* spots = stackalloc int[8];
        float* bright = stackalloc float[6 * 8];
        fixed (float* faces = _faces)
        fixed (int* day = _day) fixed (int* night = _night) fixed (int* normals = _normals)
        for (int surface = 0; surface < Surfaces; surface++)
        {
            // The samples of one surface stand together in _order, and the next surface's start is
            // this one's end.
            int end = _starts[surface + 1];
            for (int i = _starts[surface]; i < end; i += 8)
            {
                // The last group may be short. With 13 samples the second round has 5, and lanes 5
                // to 7 repeat the last one; they are calculated but not stored.
                int full = Math.Min(8, end - i);
                V turns = default;
                for (int lane = 0; lane < 8; lane++)
                {
                    int at = _order[i + Math.Min(lane, full - 1)], y = at / _stride, x = at - y * _stride;
                    float* face = faces + _slots[_seen[at]] * Room;
                    // A face holds 16 values at one sample, then their change for a step right and
                    // for a step down. Its slots 48 and 49 say which sample that is, so a value is
                    // found by two multiplications.
                    V right = F(x - face[48]), down = F(y - face[49]);
                    (Vector256.Load(face) + Vector256.Load(face + Right) * right + Vector256.Load(face + Down) * down).Store(rows + lane * 16);
                    (Vector256.Load(face + 8) + Vector256.Load(face + Right + 8) * right + Vector256.Load(face + Down + 8) * down).Store(rows + lane * 16 + 8);
                    spots[lane] = at;
                    // The place in the 2 x 2 square of a pixel, 0 to 3, kept as integer bits in a
                    // float lane. Sunny uses it to give the four samples different spots to look
                    // at.
                    turns = turns.WithElement(lane, BitConverter.Int32BitsToSingle((x & 1) + 2 * (y & 1)));
                }
                (p.X, p.Y, p.Z) = (Column(0), Column(1), Column(2));
                // Interpolation between corners shortens a normal, so it is made one long again.
                p.Normal = Unit(new(Column(3), Column(4), Column(5)));
                (p.U, p.V, p.Open) = (Column(6), Column(7), Clamp(Column(8)));
                p.Color = new(Max(Column(9), V.Zero), Max(Column(10), V.Zero), Max(Column(11), V.Zero));
                (p.Seed, p.Shine, p.SlopeU, p.SlopeV) = (Column(12), Column(13), Column(14), Column(15));
                // Paint gets the points by reference and sets the material that the lines below
                // read, so the normal is taken after it.
                Paint(surface, ref p);
                var n = p.Normal;
                // Wrap lets sunlight reach round past the edge of shade: with 0.5, a slope of -0.2
                // still gets 0.3 / 1.5 = 0.2, while a full 1 stays 1.
                V sun = Clamp((V3.Dot(n, Footprint.ToSun) + F(p.Wrap)) / (1 + p.Wrap));
                // The look at the sun's map is costly, so it is left out when the eight points all
                // face away.
                if (Vector256.GreaterThanAny(sun, V.Zero)) sun *= Sunny(ref p, turns.AsInt32());
                V3 lamps = _floor is null ? default : Lamps(ref p);
                var dayLight = Lit(ref p, Mood.Day, sun, default, p.Color, p.Spec, p.Mirror) + p.Glow;
                var nightLight = !cut ? default : (Lit(ref p, Mood.Dark, sun, lamps, p.ColorAtNight, p.SpecAtNight, p.MirrorAtNight) + p.GlowAtNight); // ground has lamps of its own
                // On these two surfaces the lamps are mirrored too, which doesn't depend on the
                // colour underneath.
                if (surface is 6 or 12 && _floor is not null) nightLight += lamps * (p.MirrorAtNight * 0.9f);
                var dayPacked = Pack(dayLight);
                var nightPacked = Pack(nightLight);
                // The normal is stored as seen by the eye: right, up and towards it, a byte each,
                // with -1 as 1, 0 as 128 and 1 as 255. The top byte holds how strongly Edge may
                // draw there.
                var normal = Vector256.ConvertToInt32Native(V3.Dot(n, Iso.Right) * 127 + F(128)) | Vector256.ConvertToInt32Native(V3.Dot(n, Iso.Up) * 127 + F(128)) << 8
                    | Vector256.ConvertToInt32Native(V3.Dot(n, Iso.ToEye) * 127 + F(128)) << 16 | Vector256.Create((int)(p.Edge * 255) << 24);
                for (int lane = 0; lane < full; lane++)
                {
                    int at = spots[lane];
                    (day[at], night[at], normals[at]) = (dayPacked[lane], nightPacked[lane], normal[lane]);
                }
                V any = V.Zero;
                // Shine also adds to any, which is why the test for darkness comes after both
                // calls.
                Shine(dayLight, p.Bloom, bright);
                Shine(nightLight, p.BloomAtNight, bright + 24);
                if (any == V.Zero) continue;
                for (int lane = 0; lane < full; lane++)
                {
                    // The canvas covers just a part of the picture, so its offset is added before
                    // a sample finds its dot in the near planes.
                    int y = spots[lane] / _stride, x = spots[lane] - y * _stride, column = (int)((x + _left * Oversize) * dots), row = (int)((y + _top * Oversize) * dots);
                    for (int part = 0; part < 6; part++) _near[part][column, row] += bright[part * 8 + lane] * share;
                }

                // Takes one value out of the eight rows, which lie 16 floats apart, so that each
                // lane holds its own sample.
                V Column(int part) => Vector256.Create(rows[part], rows[16 + part], rows[32 + part], rows[48 + part], rows[64 + part], rows[80 + part], rows[96 + part], rows[112 + part]);

                void Shine(V3 light, V bloom, float* to)
                {
                    // Besides what blooms by its material, light above 1.1 spills over: a part of
                    // 2.1 with no bloom gives (2.1 - 1.1) * 0.3 = 0.3.
                    V r = light.X * bloom + Max(light.X - F(1.1f), V.Zero) * 0.3f, g = light.Y * bloom + Max(light.Y - F(1.1f), V.Zero) * 0.3f, b = light.Z * bloom + Max(light.Z - F(1.1f), V.Zero) * 0.3f;
                    r.Store(to);
                    g.Store(to + 8);
                    b.Store(to + 16);
                    any += r + g + b;
                }
            }
        }
    }

    /// <summary>Roots of an eighth of the light, ten bits each.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<int> Pack(V3 light)
    {
        // The root leaves finer steps for dark light, and light above 8 is cut off. A part of 2
        // becomes sqrt(0.25) * 1023 + 0.5 = 512, which Unpack turns back into about 2.004.
        return Whole(light.X) | Whole(light.Y) << 10 | Whole(light.Z) << 20;

        static Vector256<int> Whole(V part) => Vector256.ConvertToInt32Native(Vector256.Sqrt(Clamp(part * 0.125f)) * 1023 + F(0.5f));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static V3 Unpack(Vector256<int> packed)
    {
        return new(Part(packed), Part(packed >> 10), Part(packed >> 20));

        static V Part(Vector256<int> bits)
        {
            V root = Vector256.ConvertToSingle(bits & Vector256.Create(1023));
            return root * root * (8 / (1023f * 1023));
        }
    }

    /// <summary>
    /// Reads eight values by their index, counted in fours of bytes. Nothing checks the range, so
    /// callers must keep the indices inside the array. Integers read this way keep their bits and
    /// are turned back with AsInt32.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static V Gather(float* from, Vector256<int> at) => Avx2.IsSupported ? Avx2.GatherVector256(from, at, 4)
        : Vector256.Create(from[at[0]], from[at[1]], from[at[2]], from[at[3]], from[at[4]], from[at[5]], from[at[6]], from[at[7]]);

    /// <summary>
    /// Gives the part of the sun that reaches each point, from 0 to 1, in steps of an eighth: a
    /// spot counts when nothing in the sun's map lies nearer to the sun.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    V Sunny(ref Points p, Vector256<int> turns)
    {
        var n = p.Normal;
        // The point is lifted a little off its surface, or the surface would throw a shadow on
        // itself.
        V px = p.X + n.X * 0.035f, py = p.Y + n.Y * 0.035f, pz = p.Z + n.Z * 0.035f;
        V3 at = new(px, py, pz);
        // Rows of the map run down, hence the minus for y. The 0.08 added towards the sun keeps
        // small differences in depth from counting as shadow.
        V x = V3.Dot(at, SunRight) * SunDensity + F(_sunCorner.X), y = V3.Dot(at, SunUp) * -SunDensity + F(_sunCorner.Y), z = V3.Dot(at, Footprint.ToSun) + F(0.08f), lit = V.Zero;
        V right = F(_sunWidth - 1), bottom = F(_sunHeight - 1);
        fixed (float* depth = _sunDepth)
        {
            foreach (var (across, along) in SunSpots)
            {
                V column = Min(Max(x + Vector256.Shuffle(across, turns), V.Zero), right), row = Min(Max(y + Vector256.Shuffle(along, turns), V.Zero), bottom);
                // Rows of the sun's map are eight floats longer than its width, so this step must
                // agree with how the map is laid out.
                lit += Vector256.GreaterThan(z, Gather(depth, Vector256.ConvertToInt32Native(row) * (_sunWidth + 8) + Vector256.ConvertToInt32Native(column))) & V.One;
            }
        }
        return lit / 8;
    }

    /// <summary>What the thing's own lamps throw on it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    V3 Lamps(ref Points p)
    {
        const int Side = FloorSide * Footprint.Density;
        // Looks 0.55 units out along the normal, so a wall takes the light of the floor before it.
        // The upper limit leaves room for the next dot: Side - 1.01 rounds down to Side - 2, and
        // one more is still in the map.
        V x = Min(Max((p.X + p.Normal.X * 0.55f + F(FloorSide / 2)) * Footprint.Density - F(0.5f), V.Zero), F(Side - 1.01f));
        V y = Min(Max((p.Z + p.Normal.Z * 0.55f + F(FloorSide / 2)) * Footprint.Density - F(0.5f), V.Zero), F(Side - 1.01f));
        V column = Vector256.Floor(x), row = Vector256.Floor(y), right = x - column, down = y - row;
        var at = Vector256.ConvertToInt32Native(row) * Side + Vector256.ConvertToInt32Native(column);
        V3 light;
        fixed (byte* floor = _floor)
            light = Mix(Mix(At(floor, at), At(floor, at + Vector256.Create(1)), right), Mix(At(floor, at + Vector256.Create(Side)), At(floor, at + Vector256.Create(Side + 1)), right), down);
        // Tops begin brighter but lose the light sooner than walls do. At height 2 a top keeps
        // exp(-1.71) = 0.18, a wall 0.75 * exp(-1.1) = 0.25.
        V fall = Vector256.ConditionalSelect(Vector256.GreaterThan(p.Normal.Y, F(0.7f)), Vector256.Exp(Max(p.Y - F(0.1f), V.Zero) * -0.9f), Vector256.Exp(p.Y * -0.55f) * 0.75f);
        // Squared after mixing, so a byte of 128 gives about a quarter of the full 4.
        return light * light * (fall * 4);

        static V3 At(byte* floor, Vector256<int> at)
        {
            var dot = Gather((float*)floor, at).AsInt32();
            var most = Vector256.Create(255);
            return new V3(Vector256.ConvertToSingle(dot & most), Vector256.ConvertToSingle(dot >> 8 & most), Vector256.ConvertToSingle(dot >> 16 & most)) * (1 / 255f);
        }
    }

    /// <param name="lamps">With how far they reach up.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static V3 Lit(ref Points p, Mood mood, V sun, V3 lamps, V3 color, float spec, float mirror)
    {
        var n = p.Normal;
        V open = p.Open, up = n.Y * 0.5f + F(0.5f);
        V3 dark = new(Mix(0.32f, 1, open), Mix(0.22f, 1, open), Mix(0.34f, 1, open)); // corners go violet, not black
        // Sky from above and bounce from below are mixed by the slope. The sun keeps at least
        // three quarters of its strength in closed corners, as its shadows come from Sunny
        // already.
        V3 light = Mix(new V3(mood.Bounce), new V3(mood.Sky), up) * dark + new V3(mood.Sun) * (sun * Mix(0.75f, 1, open)) + new V3(mood.Fill) * (Max(V3.Dot(n, Mood.FillWay), V.Zero) * open) + lamps * Mix(0.5f, 1, open);
        V3 result = color * light;
        // The highlight needs sun: it is gone in full shadow and whole from a sun of a third. The
        // tiny lower limit keeps the base of the power above zero.
        if (spec > 0) result += new V3(mood.Sun) * (Power(Max(V3.Dot(n, Half), F(1e-6f)), p.Gloss) * (spec * 0.55f) * Min(V.One, sun * 3));
        if (mirror <= 0) return result;
        // The height of the mirrored line of sight is 2 * facing * n.Y less the eye's own height.
        // It decides between horizon and sky.
        V facing = V3.Dot(n, Iso.ToEye), away = V.One - Clamp(facing), high = Clamp((facing * n.Y * 2 - F(Iso.ToEye.Y)) * 1.1f);
        // Mirrors grow stronger at a flat angle: seen straight on the factor is 1, at a facing of
        // 0.5 it is 1.25, and at 0 it is 3.
        return result + Mix(new V3(mood.Horizon), new V3(mood.Sky * 1.25f), high) * ((V.One + away * away * away * 2) * mirror * Mix(0.4f, 1, open));
    }

    /// <summary>
    /// Sun and eye have fixed directions, so one half-way vector serves the highlights of all
    /// points.
    /// </summary>
    static readonly Vector3 Half = Vector3.Normalize(Footprint.ToSun + Iso.ToEye);

    const int HollowSpots = 14;
    const float HollowReach = 0.42f;

    /// <summary>Where to look for hollows: sixteen turns, one for each pixel of a square, which the blur makes even.</summary>
    static readonly (V X, V Y)[] HollowWays = [.. Enumerable.Range(0, 4 * HollowSpots).Select(static i => (HollowWay(i / HollowSpots, i % HollowSpots, MathF.Cos), HollowWay(i / HollowSpots, i % HollowSpots, MathF.Sin)))];

    /// <summary>
    /// The turn depends on the place in a square of 4 x 4 pixels: column 1 of row 1 gets (5 + 7) /
    /// 16 of a circle. The root spreads the spots evenly over the disc.
    /// </summary>
    static V HollowWay(int row, int spot, Func<float, float> way) => Vector256.Create([.. Enumerable.Range(0, 8).Select(column =>
        way(spot * 2.39996f + (column % 4 * 5 + row * 7) % 16 * MathF.Tau / 16) * MathF.Sqrt((spot + 0.5f) / HollowSpots) * HollowReach)]);

    /// <summary>
    /// Works out for each pixel, a square of 2 x 2 samples, how open its surroundings are. Spots
    /// before the surface are compared with the depth there, and the share left free is raised to
    /// 1.9, so half hidden gives about 0.27. It reads the normals that Shade stores.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void FindHollows()
    {
        _hollows.Size(_width / 2, _height / 2);
        V lane = Vector256.Create(0f, 2, 4, 6, 8, 10, 12, 14), right = F(_width - 1), bottom = F(_height - 1);
        fixed (float* depth = _depth) fixed (int* normals = _normals) fixed (int* seen = _seen)
        for (int y = 0; y < _height / 2; y++)
        {
            for (int x = 0; x < _width / 2; x += 8)
            {
                int from = y * 2 * _stride + x * 2;
                var at = Vector256.ConvertToInt32Native(lane) + Vector256.Create(from);
                // The nearest thing in the pixel.
                V nx = default, ny = default, nz = default, isSeen = default;
                for (int part = 0; part < 4; part++)
                {
                    var its = at + Vector256.Create(part % 2 + part / 2 * _stride);
                    // A negative entry in _seen means that nothing is there, and its normal must
                    // not count.
                    var there = Vector256.GreaterThanOrEqual(Gather((float*)seen, its).AsInt32(), Vector256<int>.Zero).AsSingle();
                    if (there == default) continue;
                    var normal = Gather((float*)normals, its).AsInt32();
                    isSeen |= there;
                    nx += Part(normal) & there;
                    ny += Part(normal >> 8) & there;
                    nz += Part(normal >> 16) & there;
                }
                if (isSeen == default) continue;
                // The small number prevents a division by zero where the normals of the four
                // samples cancel out.
                V length = V.One / Vector256.Sqrt(nx * nx + ny * ny + nz * nz + F(1e-6f));
                (nx, ny, nz) = (nx * length, ny * length, nz * length);
                V z = Gather(depth, at + Vector256.Create(1 + _stride)), column = lane + F(2 * x + 1), row = F(2 * y + 1), hidden = default;
                for (int spot = 0; spot < HollowSpots; spot++)
                {
                    var (vx, vy) = HollowWays[y % 4 * HollowSpots + spot];
                    // A way that points behind the surface has its signs flipped by the sign bit
                    // of -0, so the spots lie on the open side. Then they are lifted 0.03 off it.
                    V vz = F((spot * 0.618f % 1 * 0.9f + 0.1f) * HollowReach), turned = Vector256.LessThan(vx * nx + vy * ny + vz * nz, V.Zero) & F(-0f);
                    (vx, vy, vz) = ((vx ^ turned) + nx * 0.03f, (vy ^ turned) + ny * 0.03f, (vz ^ turned) + nz * 0.03f);
                    V toX = Min(Max(column + vx * _unit, V.Zero), right), toY = Min(Max(row - vy * _unit, V.Zero), bottom);
                    // Above zero when something stands nearer to the eye than the spot does.
                    V difference = Gather(depth, Vector256.ConvertToInt32Native(toY) * _stride + Vector256.ConvertToInt32Native(toX)) - z - vz;
                    // Less than 0.02 is taken as the same surface. Above 0.3 the weight shrinks
                    // and at 1 it is gone, so a thing far in front doesn't darken what is behind
                    // it.
                    hidden += (V.One - Smooth(0.3f, 1, difference)) & Vector256.GreaterThan(difference, F(0.02f));
                }
                (Power(Max(V.One - hidden / HollowSpots, F(1e-4f)), 1.9f) & isSeen).StoreUnsafe(ref _hollows[x, y]);
            }
        }
        // Neighbours looked in different turns, which shows as grain until this blur mixes them.
        _hollows.Blur(_between, HollowKernel);

        static V Part(Vector256<int> bits) => Vector256.ConvertToSingle(bits & Vector256.Create(255)) - F(128);
    }

    static readonly float[] HollowKernel = Plane.Kernel(1.3333f);

    /// <summary>
    /// Makes each halo from a narrow blur and a wide one. The wide one is blurred in a plane four
    /// times as coarse, where the same reach takes fewer dots. Shade must have filled the near
    /// planes, and Develop reads the result from them.
    /// </summary>
    void Glow()
    {
        const int Step = NearDots / FarDots;
        for (int part = 0; part < 6; part++)
        {
            Plane near = _near[part], far = _far[part];
            near.Blur(_between, NearKernel);
            // Rounded up, so that the last dots have a place: a width of 97 gives 25.
            far.Size((near.Width + Step - 1) / Step, (near.Height + Step - 1) / Step);
            for (int y = 0; y < near.Height; y++) for (int x = 0; x < near.Width; x++) far[x / Step, y / Step] += near[x, y] / (Step * Step);
            far.Blur(_between, FarKernel);
            for (int y = 0; y < near.Height; y++)
            {
                // Centres are matched, so the first rows ask for row -1: y = 0 gives 0.5 / 4 - 0.5
                // = -0.375. The planes need a border of a dot for this, at the far end too.
                float fy = (y + 0.5f) / Step - 0.5f;
                int row = (int)MathF.Floor(fy);
                for (int x = 0; x < near.Width; x++)
                {
                    float fx = (x + 0.5f) / Step - 0.5f, right = fx - MathF.Floor(fx), down = fy - row;
                    int column = (int)MathF.Floor(fx);
                    float wide = (far[column, row] * (1 - right) + far[column + 1, row] * right) * (1 - down) + (far[column, row + 1] * (1 - right) + far[column + 1, row + 1] * right) * down;
                    // The far plane is finished by now, so the near one can be overwritten dot by
                    // dot.
                    near[x, y] = near[x, y] * 0.55f + wide * 0.75f;
                }
            }
        }
    }

    /// <summary>
    /// Goes through the picture four pixels, and so eight samples across, at once. Samples are put
    /// through the film before they are averaged, so a very bright one can't swallow the edge of
    /// its pixel. Pixels left out stay zero, as the arrays begin.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Print Develop(bool cut)
    {
        int width = _pictureWidth, height = _pictureHeight;
        byte[] day = new byte[width * height * 4], glow = new byte[width * height * 4];
        Print print = new(width, height, density, _pictureCorner, day, glow);
        // Seven rows of eight: three colours by day, three by night, and which samples are
        // covered.
        float* sums = stackalloc float[7 * 8];
        var lane = Vector256.Create(0, 1, 2, 3, 4, 5, 6, 7);
        V half = Vector256.ConvertToSingle(lane >> 1); // the pixel of each point
        float dots = NearDots / density;
        fixed (int* seen = _seen) fixed (int* dayLight = _day) fixed (int* nightLight = _night) fixed (int* normals = _normals)
        for (int y = 0; y < height; y++)
        {
            float fy = (y + 0.5f) * dots - 0.5f;
            int near = (int)MathF.Floor(fy);
            float down = fy - near;
            for (int x = 0; x < width; x += 4)
            {
                int column0 = (x - _left) * 2, row0 = (y - _top) * 2, at = row0 * _stride + column0;
                // The first sample decides for the whole group whether it lies on the canvas. Off
                // it there are no samples to load, just halos.
                bool isSolid = column0 >= 0 && column0 < _width && row0 >= 0 && row0 < _height;
                Vector256<int> upper = isSolid ? Vector256.GreaterThanOrEqual(Vector256.Load(seen + at), Vector256<int>.Zero) : default, lower = isSolid ? Vector256.GreaterThanOrEqual(Vector256.Load(seen + at + _stride), Vector256<int>.Zero) : default;
                V fx = (half + F(x + 0.5f)) * dots - F(0.5f), floor = Vector256.Floor(fx), right = fx - floor;
                var column = Vector256.ConvertToInt32Native(floor);
                // Ground is never empty: without cut even bare pixels are developed and count as
                // covered.
                bool isEmpty = cut && (upper | lower) == Vector256<int>.Zero;
                V3 dayHalo = isEmpty ? default : new(Halo(0), Halo(1), Halo(2)), nightHalo = new(Halo(3), Halo(4), Halo(5));
                if (isEmpty && !Vector256.GreaterThanAny(nightHalo.X + nightHalo.Y + nightHalo.Z, F(0.00005f))) continue;
                V3 daySum = default, nightSum = default;
                V covered = default;
                V hollow = V.One;
                if (!isEmpty)
                {
                    ref float hollows = ref _hollows[column0 / 2, row0 / 2];
                    hollow = Vector256.Create(hollows, hollows, Unsafe.Add(ref hollows, 1), Unsafe.Add(ref hollows, 1), Unsafe.Add(ref hollows, 2), Unsafe.Add(ref hollows, 2), Unsafe.Add(ref hollows, 3), Unsafe.Add(ref hollows, 3));
                }
                // Hollows go violet like the corners, but 15 parts in 100 are left as they are:
                // wholly hidden still keeps 0.49 of red, 0.39 of green and 0.54 of blue.
                V3 shade = new V3(Mix(0.4f, 1, hollow), Mix(0.28f, 1, hollow), Mix(0.46f, 1, hollow)) * 0.85f + White * 0.15f;
                // Without samples the two rows would be alike, so one is developed and doubled.
                if (isEmpty) nightSum = Film(nightHalo, 1, true) * 2;
                else for (int row = 0; row < 2; row++)
                {
                    int its = at + row * _stride;
                    V there = cut ? (row == 0 ? upper : lower).AsSingle() : Vector256<int>.AllBitsSet.AsSingle();
                    V light = (row == 0 ? upper : lower).AsSingle();
                    V edge = Edge(seen, normals, its, row0 + row, column0);
                    V3 factor = shade * (V.One + edge);
                    V3 byDay = Mask(Unpack(Vector256.Load(dayLight + its)) * factor, light);
                    // By day the halo stays within what is covered. By night it isn't masked, so
                    // it also shines into the empty part of a pixel.
                    daySum += Mask(Film(byDay + dayHalo * 0.5f, 0.66f, false), there);
                    if (cut) nightSum += Film(Mask(Unpack(Vector256.Load(nightLight + its)) * factor, light) + nightHalo, 1, true);
                    covered += there & V.One;
                }
                daySum.X.Store(sums);
                daySum.Y.Store(sums + 8);
                daySum.Z.Store(sums + 16);
                nightSum.X.Store(sums + 24);
                nightSum.Y.Store(sums + 32);
                nightSum.Z.Store(sums + 40);
                covered.Store(sums + 48);
                for (int i = 0; i < 4 && x + i < width; i++)
                {
                    // From 0 to 4 samples are covered. A pixel with none holds just halo, which
                    // Print.Fade weakens according to its place in the picture.
                    float count = sums[48 + 2 * i] + sums[49 + 2 * i], fade = count > 0 ? 1 : Print.Fade(x + i, y, width, height, 0.5f * density);
                    int to = (y * width + x + i) * 4;
                    for (int part = 0; part < 3; part++)
                    {
                        float light = (sums[part * 8 + 2 * i] + sums[part * 8 + 2 * i + 1]) * (255 / 4f), dark = (sums[24 + part * 8 + 2 * i] + sums[24 + part * 8 + 2 * i + 1]) * (255 / 4f) * fade;
                        day[to + part] = (byte)light;
                        // Holds what the tinted day picture lacks for the night: with light 200, a
                        // tint of 0.25 and dark 90, it is 40. Less than nothing becomes 0.
                        glow[to + part] = (byte)MathF.Max(0, dark - light * Daylight.Night.Tint[part]);
                    }
                    // Colours were divided by four samples as well, whether covered or not, so
                    // they are already multiplied by this alpha.
                    day[to + 3] = (byte)(count * 255 / 4);
                }

                // Mixes the four dots round each sample's place in a halo plane. Both samples of a
                // pixel in a row have the same place, as half repeats it.
                V Halo(int part)
                {
                    ref float top = ref _near[part][0, near];
                    ref float bottom = ref _near[part][0, near + 1];
                    fixed (float* one = &top) fixed (float* other = &bottom)
                    {
                        var next = column + Vector256<int>.One;
                        return Mix(Mix(Gather(one, column), Gather(one, next), right), Mix(Gather(other, column), Gather(other, next), right), F(down));
                    }
                }
            }
        }
        return print;
    }

    /// <summary>
    /// The mask must have all bits or none set in a lane: it keeps the light or makes it zero.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static V3 Mask(V3 light, V mask) => new(light.X & mask, light.Y & mask, light.Z & mask);

    /// <summary>Convex edges get a light line, hollow ones a dark one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    V Edge(int* seen, int* normals, int at, int y, int x)
    {
        const int Wide = 2;
        // Two samples from the border the neighbours would lie outside the canvas, so no line is
        // drawn there.
        if (x < Wide || y < Wide || y >= _height - Wide) return default;
        Vector256<int> right = Its(Wide), left = Its(-Wide), top = Its(-Wide * _stride), bottom = Its(Wide * _stride);
        // Above zero when the normals lean apart, as on a convex edge. Bytes of 200 on the right
        // and 56 on the left give 0.56, which at full strength makes the edge about 23 parts in
        // 100 lighter.
        V bend = (Part(right, 0) - Part(left, 0) + Part(top, 8) - Part(bottom, 8)) / 255;
        // The weakest neighbour decides. Where nothing is seen the bits are zero, so outlines
        // against the empty background get no line.
        V strength = Min(Min(Part(right, 24), Part(left, 24)), Min(Part(top, 24), Part(bottom, 24))) / 255;
        V k = Min(Max(bend, F(-0.7f)), F(0.7f)) * strength;
        return k * Vector256.ConditionalSelect(Vector256.GreaterThan(k, V.Zero), F(0.55f * 0.75f), F(0.55f * 0.8f));

        Vector256<int> Its(int step) => Vector256.Load(normals + at + step) & Vector256.GreaterThanOrEqual(Vector256.Load(seen + at + step), Vector256<int>.Zero);

        static V Part(Vector256<int> bits, int first) => Vector256.ConvertToSingle(Vector256.ShiftRightLogical(bits, first) & Vector256.Create(255));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static V3 Film(V3 light, float exposure, bool isNight)
    {
        V3 c = new(Tone(light.X * exposure), Tone(light.Y * exposure), Tone(light.Z * exposure));
        V grey = V3.Dot(c, new(0.299f, 0.587f, 0.114f));
        V strong = isNight ? Mix(0.86f, 1.16f, Smooth(0.05f, 0.4f, grey)) : F(1.16f); // dark streets stay muted so the neon keeps the colour
        // Above 1 the mix goes past the colour and away from grey, so parts can leave the range
        // from 0 to 1; the last step clamps them.
        c = new(Mix(grey, c.X, strong), Mix(grey, c.Y, strong), Mix(grey, c.Z, strong));
        V warm = Smooth(0.1f, 0.8f, grey); // cool shadows, warm lights
        return new(Clamp(c.X * (F(0.2f) + Mix(0.95f, 1.04f, warm) * 0.8f)), Clamp(c.Y * (F(0.2f) + Mix(0.92f, 1.01f, warm) * 0.8f)), Clamp(c.Z * (F(0.2f) + Mix(1.06f, 0.94f, warm) * 0.8f)));

        // Bends light into the range of a picture, then applies a gamma of 2.2: 1 becomes 2.54 /
        // 3.16 = 0.80, and then 0.91. The lower limit keeps the base above zero and still ends as
        // byte 0.
        static V Tone(V x) => Power(Max(Clamp(x * (x * 2.51f + F(0.03f)) / (x * (x * 2.43f + F(0.59f)) + F(0.14f))), F(1e-6f)), 1 / 2.2f);
    }
}
