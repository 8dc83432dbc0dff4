/*
 * Draws triangles into arrays in memory and keeps, for each fine point, the nearest depth and the
 * number of its triangle. Aim comes first, since it sets the window and the arrays that Look and
 * Take use. Look needs only that drawing, to drop unseen triangles; Take also draws depth from the
 * sun, then lights, sorts the seen points by surface and shades them. The arrays are fields that
 * are reused and only grow, so one object can take only one picture at a time.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Models;
using static Engine.Raylib.Lanes;
using V = System.Runtime.Intrinsics.Vector256<float>;

namespace Engine.Raylib;

/// <summary>
/// Photographs models from the one view of the hood, by arithmetic alone: no graphics card, no window, on any thread. Day and
/// night are worked out together, only where something is seen, eight points at a time.
/// </summary>
/// <param name="density">Pixels that show one unit.</param>
sealed unsafe partial class Pinhole(float density)
{
    /// <summary>Points across and along each pixel, for smooth edges.</summary>
    const int Oversize = 2;

    /// <summary>
    /// Points per unit in the depth map of the sun, whatever the density of the picture.
    /// </summary>
    const float SunDensity = 72;

    /// <summary>
    /// SunUp is worked out from SunRight, so their order matters. The sun must not stand straight
    /// overhead, where the first cross product would be zero.
    /// </summary>
    static readonly Vector3 SunRight = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Footprint.ToSun)), SunUp = Vector3.Cross(Footprint.ToSun, SunRight);

    /// <summary>
    /// Counts fine points per unit, not pixels.
    /// </summary>
    readonly float _unit = density * Oversize;
    /// <summary>
    /// Sizes in fine points; a row takes _stride places, of which only the first _width belong to
    /// the picture.
    /// </summary>
    int _width, _height, _stride, _sunWidth, _sunHeight;
    /// <summary>
    /// These four are in whole pixels: the full picture, and where the finely drawn part begins in
    /// it.
    /// </summary>
    int _pictureWidth, _pictureHeight, _left, _top;
    /// <summary>
    /// The first two are in units, but _sunCorner is the shift in points that DrawSun gave its map.
    /// </summary>
    Vector2 _corner, _pictureCorner, _sunCorner;
    /// <summary>
    /// Projected corners of the latest Project call; each view overwrites those of the one before.
    /// </summary>
    Vector3[] _places = [];
    float[] _depth = [], _sunDepth = [], _faces = [];
    /// <summary>
    /// _seen holds triangle numbers, or -1 for nothing. _slots leads from a triangle to its block
    /// in _faces, and _order lists seen points by surface.
    /// </summary>
    int[] _seen = [], _day = [], _night = [], _normals = [], _order = [], _slots = [];

    /// <summary>Has grown for something large, and is better made anew than kept.</summary>
    public bool IsLarge => _depth.Length > 1_300_000;

    /// <summary>Decides what will be photographed. Its upper left corner lies as the studio always laid it.</summary>
    /// <param name="solid">The part in which the thing itself is seen; beyond it there are only halos, which need no fine points.</param>
    public void Aim(Rect view, Rect? solid = null)
    {
        // A multiple of Oversize, so that edges of the fine part fall on whole pixels.
        const int Step = 16;
        int width = Whole(view.Width), height = Whole(view.Height);
        // Half the rounded size is taken off on each side, so rounding up grows the picture evenly
        // around its centre. Units go up while rows go down, hence the two signs.
        var corner = view.Center + new Vector2(-width, height) / 2 / _unit;
        (_pictureWidth, _pictureHeight, _pictureCorner) = (width / Oversize, height / Oversize, corner);
        var inner = solid ?? view;
        // Rounded down to a step, so nothing of the solid part is cut off: 37 becomes 32.
        int left = Math.Max(0, (int)((inner.X - corner.X) * _unit) / Step * Step), top = Math.Max(0, (int)((corner.Y - inner.Top) * _unit) / Step * Step);
        (_left, _top) = (left / Oversize, top / Oversize);
        _width = solid is null ? width : Math.Min(width - left, Whole(inner.Right - corner.X - left / _unit));
        _height = solid is null ? height : Math.Min(height - top, Whole(corner.Y - top / _unit - inner.Y));
        // Fill writes eight points at once and may start in the last column, so each row needs
        // spare places after it.
        _stride = _width + 8;
        _corner = corner + new Vector2(left, -top) / _unit;
        int count = _stride * _height + 8;
        // Larger arrays are kept with their old contents and new ones are not cleared, so Draw has
        // to fill _depth and _seen before they are read.
        if (_depth.Length >= count) return;
        (_depth, _seen, _day, _night, _normals) = ([], [], [], [], []); // first of all they make room
        (_depth, _seen, _day) = (GC.AllocateUninitializedArray<float>(count), GC.AllocateUninitializedArray<int>(count), GC.AllocateUninitializedArray<int>(count));
        (_night, _normals) = (GC.AllocateUninitializedArray<int>(count), GC.AllocateUninitializedArray<int>(count));

        // Rounds up to a multiple of 16: 33 points become (33 + 15) / 16 * 16 = 48.
        int Whole(float units) => ((int)MathF.Ceiling(units * _unit) + Step - 1) / Step * Step;
    }

    /// <summary>Keeps the triangles that are in the picture.</summary>
    public List<Vertex> Look(List<Vertex> vertices, Matrix4x4 place, bool stands)
    {
        Draw(vertices, place, stands);
        var isSeen = new bool[vertices.Count / 3];
        // Goes row by row to leave out the spare places, where Fill may have written triangles
        // beyond the right edge.
        for (int y = 0; y < _height; y++)
            foreach (int face in _seen.AsSpan(y * _stride, _width)) if (face >= 0) isSeen[face] = true;
        List<Vertex> result = new(vertices.Count / 2);
        var from = CollectionsMarshal.AsSpan(vertices);
        for (int i = 0; i < isSeen.Length; i++) if (isSeen[i]) result.AddRange(from.Slice(i * 3, 3));
        return result;
    }

    /// <summary>The picture in the light of day and night.</summary>
    /// <param name="all">What throws shadows.</param>
    /// <param name="stands">On ground that hides what is below it.</param>
    public Print Take(List<Vertex> vertices, List<Vertex> all, Matrix4x4 place, List<Lamp> lamps, bool stands, bool cut)
    {
        // The sun goes first because both drawings use _places, and Sort needs the corners as the
        // eye sees them.
        DrawSun(all, place);
        Draw(vertices, place, stands);
        Light(lamps);
        Sort(vertices, place);
        Shade(cut);
        FindHollows();
        Glow();
        return Develop(cut);
    }

    void Draw(List<Vertex> vertices, Matrix4x4 place, bool stands)
    {
        var way = Iso.ToEye;
        for (int y = 0; y < _height; y++)
        {
            // The ground under the thing, which hides cellars and cannot be seen.
            float ground = stands ? (-(_corner.Y - (y + 0.5f) / _unit) / Iso.Flat) * way.X + 1e-4f : -1e9f;
            // The spare places are filled as well, since Fill compares depths there too. A face
            // must be nearer than this to show, so one lying exactly on the ground stays hidden.
            _depth.AsSpan(y * _stride, _stride).Fill(ground);
        }
        Array.Fill(_seen, -1, 0, _stride * _height + 8);
        Project(vertices, place, Iso.Right, Iso.Up, way, _unit, _corner);
        fixed (Vector3* places = _places) fixed (float* depth = _depth) fixed (int* seen = _seen) Fill(places, vertices.Count, depth, seen, _stride, _width, _height);
    }

    void DrawSun(List<Vertex> vertices, Matrix4x4 place)
    {
        // Projected without a corner at first, because the extent of the shadow map is known only
        // afterwards.
        Project(vertices, place, SunRight, SunUp, Footprint.ToSun, SunDensity, default);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < vertices.Count; i++) (low, high) = (Vector3.MinNative(low, _places[i]), Vector3.MaxNative(high, _places[i]));
        const int Rim = 12;
        // Moves the lowest corner to between 12 and 13 points from the edge: -3.4 has the floor
        // -4, moves by 16 and lands on 12.6.
        Vector3 move = new(Rim - MathF.Floor(low.X), Rim - MathF.Floor(low.Y), 0);
        for (int i = 0; i < vertices.Count; i++) _places[i] += move;
        _sunCorner = new(move.X, move.Y);
        (_sunWidth, _sunHeight) = ((int)(high.X - low.X) + 2 * Rim + 2, (int)(high.Y - low.Y) + 2 * Rim + 2);
        int count = (_sunWidth + 8) * _sunHeight + 8;
        if (_sunDepth.Length < count) _sunDepth = new float[count];
        // The array may be longer than needed and hold an earlier map, so the used part is
        // emptied.
        Array.Fill(_sunDepth, -1e9f, 0, count);
        fixed (Vector3* places = _places) fixed (float* depth = _sunDepth) Fill(places, vertices.Count, depth, null, _sunWidth + 8, _sunWidth, _sunHeight);
    }

    /// <summary>Where corners are seen: points to the right and down, and units towards the eye.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Project(List<Vertex> vertices, Matrix4x4 place, Vector3 right, Vector3 up, Vector3 way, float unit, Vector2 corner)
    {
        if (_places.Length < vertices.Count) _places = new Vector3[vertices.Count];
        Vector3 x = right * unit, y = up * -unit;
        // Joins placing and viewing in one matrix. Half a point is taken off so that whole numbers
        // are the centres of points, which Fill relies on.
        var view = place * new Matrix4x4(x.X, y.X, way.X, 0, x.Y, y.Y, way.Y, 0, x.Z, y.Z, way.Z, 0, -corner.X * unit - 0.5f, corner.Y * unit - 0.5f, 0, 1);
        var from = CollectionsMarshal.AsSpan(vertices);
        for (int i = 0; i < from.Length; i++) _places[i] = Vector3.Transform(from[i].Position, view);
    }

    /// <summary>Fills triangles that face the eye: the nearest stays.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Fill(Vector3* places, int count, float* depth, int* seen, int stride, int width, int height)
    {
        const float Wide = 0.004f; // points by which neighbours overlap, so that nothing shines through between them
        V lane = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
        for (int i = 0; i < count; i += 3)
        {
            // The second and third corner change places because turning y around reverses their
            // direction; a positive area then means facing the eye.
            Vector3 a = places[i], b = places[i + 2], c = places[i + 1]; // y goes down here
            float area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
            // Drops faces turned away or seen edge-on, and keeps the divisions by area below from
            // reaching zero.
            if (area <= 1e-7f) continue;
            Vector3 low = Vector3.MinNative(a, Vector3.MinNative(b, c)), high = Vector3.MaxNative(a, Vector3.MaxNative(b, c));
            // Only point centres within the triangle's bounds are tried: from 2.3 to 5.7 these are
            // 3, 4 and 5.
            int left = Math.Max(0, (int)MathF.Ceiling(low.X - Wide)), right = Math.Min(width - 1, (int)MathF.Floor(high.X + Wide));
            int top = Math.Max(0, (int)MathF.Ceiling(low.Y - Wide)), bottom = Math.Min(height - 1, (int)MathF.Floor(high.Y + Wide));
            if (left > right || top > bottom) continue;
            // How the distance value of each edge changes per point to the right and down; a point
            // is inside when all three are at least zero.
            float abX = a.Y - b.Y, abY = b.X - a.X, bcX = b.Y - c.Y, bcY = c.X - b.X, caX = c.Y - a.Y, caY = a.X - c.X;
            float abWide = (MathF.Abs(abX) + MathF.Abs(abY)) * Wide, bcWide = (MathF.Abs(bcX) + MathF.Abs(bcY)) * Wide, caWide = (MathF.Abs(caX) + MathF.Abs(caY)) * Wide;
            float zX = ((b.Z - a.Z) * caX + (c.Z - a.Z) * abX) / area, zY = ((b.Z - a.Z) * caY + (c.Z - a.Z) * abY) / area;
            // Depth is held between those of the corners, as a steep triangle could otherwise run
            // far off in the overlap. The face number travels as raw bits in a float and is never
            // calculated with.
            V most = F(high.Z), least = F(low.Z), face = Vector256.Create(i / 3).AsSingle();
            for (int y = top; y <= bottom; y++)
            {
                float ab = abX * (left - a.X) + abY * (y - a.Y) + abWide, bc = bcX * (left - b.X) + bcY * (y - b.Y) + bcWide, ca = caX * (left - a.X) + caY * (y - a.Y) + caWide;
                float z = a.Z + zX * (left - a.X) + zY * (y - a.Y);
                int at = y * stride + left;
                for (int x = left; x <= right; x += 8, at += 8)
                {
                    V step = lane + F(x - left);
                    // The smallest of the three edge values decides, so one comparison tests them
                    // all.
                    V inside = Min(F(ab) + step * abX, Min(F(bc) + step * bcX, F(ca) + step * caX));
                    V near = Max(least, Min(most, F(z) + step * zX)), before = Vector256.Load(depth + at);
                    // Strictly nearer, so at equal depth the triangle drawn first stays.
                    V mask = Vector256.GreaterThanOrEqual(inside, V.Zero) & Vector256.GreaterThan(near, before);
                    if (mask.ExtractMostSignificantBits() == 0) continue;
                    Vector256.ConditionalSelect(mask, near, before).Store(depth + at);
                    // The sun's map passes null, as shadows need depth only.
                    if (seen != null) Vector256.ConditionalSelect(mask, face, Vector256.Load((float*)seen + at)).Store((float*)seen + at);
                }
            }
        }
    }

    /// <summary>Floats of one triangle: what is interpolated at its first corner, then how it changes to the right and down.</summary>
    const int Room = 52, Right = 16, Down = 32;

    /// <summary>
    /// Surface numbers must stay below this, because they index _starts and next directly.
    /// </summary>
    const int Surfaces = 32;
    /// <summary>
    /// After Sort, the points of surface s lie in _order from _starts[s] up to, but not including,
    /// _starts[s + 1].
    /// </summary>
    readonly int[] _starts = new int[Surfaces + 1];

    /// <summary>Puts the points in which something is seen in the order of their surfaces.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Sort(List<Vertex> list, Matrix4x4 place)
    {
        var vertices = CollectionsMarshal.AsSpan(list);
        int faces = vertices.Length / 3, used = 0;
        if (_slots.Length < faces) _slots = new int[faces];
        Array.Fill(_slots, -1, 0, faces);
        if (_faces.Length < faces * Room) _faces = new float[faces * Room];
        Array.Clear(_starts);
        for (int y = 0; y < _height; y++)
        {
            for (int at = y * _stride, end = at + _width; at < end; at++)
            {
                int face = _seen[at];
                if (face < 0) continue;
                // A triangle is prepared when its first point turns up, so hidden ones cost
                // nothing and blocks in _faces are packed without gaps.
                if (_slots[face] < 0)
                {
                    _slots[face] = used;
                    Prepare(vertices.Slice(face * 3, 3), _places.AsSpan(face * 3, 3), place, _faces.AsSpan(used++ * Room, Room));
                }
                // Counted one place further on, so that the running sum below yields where each
                // surface starts.
                _starts[(int)vertices[face * 3].Surface + 1]++;
            }
        }
        // With 3 points of surface 0 and 2 of surface 1, the counts 0, 3, 2 become the starts 0,
        // 3, 5.
        for (int i = 0; i < Surfaces; i++) _starts[i + 1] += _starts[i];
        if (_order.Length < _starts[Surfaces]) _order = new int[_starts[Surfaces]];
        // A copy moves forward while points are placed, so _starts keeps the beginnings.
        Span<int> next = stackalloc int[Surfaces];
        _starts.AsSpan(0, Surfaces).CopyTo(next);
        for (int y = 0; y < _height; y++)
            for (int at = y * _stride, end = at + _width; at < end; at++)
                if (_seen[at] >= 0) _order[next[(int)vertices[_seen[at] * 3].Surface]++] = at;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Prepare(ReadOnlySpan<Vertex> corners, ReadOnlySpan<Vector3> at, Matrix4x4 place, Span<float> face)
    {
        // Corners are in list order here, so the area has the opposite sign to that in Fill; it
        // cancels out in the shares. It is not zero, since only triangles that passed Fill get
        // here.
        float abX = at[1].X - at[0].X, abY = at[1].Y - at[0].Y, acX = at[2].X - at[0].X, acY = at[2].Y - at[0].Y, area = abX * acY - acX * abY;
        // How the shares of the second and third corner change to the right and down.
        float bX = acY / area, bY = -acX / area, cX = -abY / area, cY = abX / area;
        Span<float> a = stackalloc float[16], b = stackalloc float[16], c = stackalloc float[16];
        Write(corners[0], place, a);
        Write(corners[1], place, b);
        Write(corners[2], place, c);
        // Twelve values vary over the triangle: position, normal, mapping, openness and linear
        // colour. If one rises from 0 to 1 towards a corner 10 points to the right, with the third
        // corner straight below the first, it changes by 0.1 per point.
        for (int i = 0; i < 12; i++)
        {
            float toB = b[i] - a[i], toC = c[i] - a[i];
            (face[i], face[Right + i], face[Down + i]) = (a[i], toB * bX + toC * cX, toB * bY + toC * cY);
        }
        (face[12], face[13]) = (corners[0].Seed, corners[0].Glow);
        (face[14], face[15]) = (MathF.Abs(face[Right + 6]) + MathF.Abs(face[Down + 6]), MathF.Abs(face[Right + 7]) + MathF.Abs(face[Down + 7]));
        // Seed, glow and the two mapping slopes are the same all over the triangle. Their changes
        // must be cleared, because the block may hold numbers of an earlier picture.
        face.Slice(Right + 12, 4).Clear();
        face.Slice(Down + 12, 4).Clear();
        (face[48], face[49]) = (at[0].X, at[0].Y);

        static void Write(in Vertex vertex, Matrix4x4 place, Span<float> to)
        {
            Vector3.Transform(vertex.Position, place).CopyTo(to);
            Vector3.TransformNormal(vertex.Normal, place).CopyTo(to[3..]);
            (to[6], to[7], to[8]) = (vertex.Uv.X, vertex.Uv.Y, vertex.Open);
            (to[9], to[10], to[11]) = (Linear(vertex.Color.X), Linear(vertex.Color.Y), Linear(vertex.Color.Z));
        }

        // Clamping keeps the index within 0 to 1023: 0.5 gives 512 and thus about 0.218.
        static float Linear(float value) => Curve[(int)(Math.Clamp(value, 0, 1) * 1023 + 0.5f)];
    }

    /// <summary>
    /// Worked out once, so that no power is needed for each corner.
    /// </summary>
    static readonly float[] Curve = [.. Enumerable.Range(0, 1024).Select(static i => MathF.Pow(i / 1023f, 2.2f))];
}
