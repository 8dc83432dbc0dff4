using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// The visible samples, sorted by surface, so that the same formula can be applied to
/// eight of them at a time. The properties of corners are interpolated for each sample.
/// </summary>
sealed unsafe class VisibleSamples
{
    public const int Surfaces = 32;

    /// <summary>
    /// Properties of a corner: position, normal and pattern coordinates; then
    /// visible part of the sky, colour, seed, own light, and change of the pattern.
    /// </summary>
    struct Known(V place, V paint)
    {
        public V Place = place, Paint = paint;

        public static Known operator +(Known a, Known b) => new(a.Place + b.Place, a.Paint + b.Paint);
        public static Known operator -(Known a, Known b) => new(a.Place - b.Place, a.Paint - b.Paint);
        public static Known operator *(Known a, float b) => new(a.Place * b, a.Paint * b);
    }

    /// <summary>A triangle: the properties of its first corner, and their change to the right and down.</summary>
    struct Face
    {
        public Known First, Right, Down;

        /// <summary>Position of the first corner in the picture.</summary>
        public float X, Y;

        /// <summary>Seed for random numbers. It must be exactly the same in the whole triangle, so it is not interpolated.</summary>
        public float Seed;

        /// <summary>
        /// 1 / distance. All properties have been multiplied by this value, because only then do they change evenly across the picture.
        /// </summary>
        public float Near, NearRight, NearDown;
    }

    readonly int[] _starts = new int[Surfaces + 1];
    int[] _order = [], _slots = []; // indices of the sorted samples; position of each triangle in _faces
    Face[] _faces = [];
    bool _hasPerspective;
    int _stride;

    /// <summary>Range of the samples of a surface. End is exclusive.</summary>
    public (int From, int End) this[int surface] => (_starts[surface], _starts[surface + 1]);

    /// <summary>Collects the samples of some rows.</summary>
    /// <param name="first">The first row. End is exclusive. All rows at a time would take too much memory.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Sort(Raster seen, int first, int end, List<Vertex> list, Matrix4x4 place, bool hasPerspective)
    {
        (_hasPerspective, _stride) = (hasPerspective, seen.Stride);
        var vertices = CollectionsMarshal.AsSpan(list);
        int count = vertices.Length / 3, used = 0;
        if (_slots.Length < count) _slots = new int[count];
        Array.Fill(_slots, -1, 0, count);
        Array.Clear(_starts);
        int[] faces = seen.Faces;
        for (int y = first; y < end; y++)
        {
            for (int at = y * _stride, last = at + seen.Width; at < last; at++)
            {
                int face = faces[at];
                if (face < 0) continue;
                if (_slots[face] < 0)
                {
                    if (used == _faces.Length) Array.Resize(ref _faces, Math.Max(1024, 2 * used));
                    _slots[face] = used;
                    Prepare(vertices.Slice(face * 3, 3), seen.Places.AsSpan(face * 3, 3), place, ref _faces[used++]);
                }
                _starts[(int)vertices[face * 3].Surface + 1]++;
            }
        }
        for (int i = 0; i < Surfaces; i++) _starts[i + 1] += _starts[i];
        if (_order.Length < _starts[Surfaces]) _order = GC.AllocateUninitializedArray<int>(_starts[Surfaces]);
        Span<int> next = stackalloc int[Surfaces];
        _starts.AsSpan(0, Surfaces).CopyTo(next);
        for (int y = first; y < end; y++)
            for (int at = y * _stride, last = at + seen.Width; at < last; at++)
                if (faces[at] >= 0) _order[next[(int)vertices[faces[at] * 3].Surface]++] = at;
    }

    /// <summary>Calculates the properties of a triangle.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Prepare(ReadOnlySpan<Vertex> corners, ReadOnlySpan<Vector3> at, Matrix4x4 place, ref Face face)
    {
        float abX = at[1].X - at[0].X, abY = at[1].Y - at[0].Y, acX = at[2].X - at[0].X, acY = at[2].Y - at[0].Y,
            area = abX * acY - acX * abY;
        // Change of the weights of the second and third corner, to the right and down.
        float bX = acY / area, bY = -acX / area, cX = -abY / area, cY = abX / area;
        var (nearA, nearB, nearC) = _hasPerspective ? (at[0].Z, at[1].Z, at[2].Z) : (1, 1, 1);
        Known a = Read(corners[0]) * nearA, toB = Read(corners[1]) * nearB - a, toC = Read(corners[2]) * nearC - a;
        (face.First, face.Right, face.Down) = (a, toB * bX + toC * cX, toB * bY + toC * cY);
        (face.X, face.Y, face.Seed) = (at[0].X, at[0].Y, corners[0].Seed);
        float nearToB = nearB - nearA, nearToC = nearC - nearA;
        (face.Near, face.NearRight, face.NearDown) = (nearA, nearToB * bX + nearToC * cX, nearToB * bY + nearToC * cY);

        // The same value is used for the whole triangle. With perspective, triangles are small enough for this.
        float middle = (nearA + nearB + nearC) / 3;
        Known slopes = new(V.Zero, Vector256.Create(0, 0, 0, 0, 0, 0, SlopeOf(face, 6, middle), SlopeOf(face, 7, middle)));
        face.First += slopes * face.Near;
        face.Right += slopes * face.NearRight;
        face.Down += slopes * face.NearDown;

        Known Read(in Vertex vertex)
        {
            Vector3 position = Vector3.Transform(vertex.Position, place), normal = Vector3.TransformNormal(vertex.Normal, place);
            return new(Vector256.Create(position.X, position.Y, position.Z, normal.X, normal.Y, normal.Z, vertex.Uv.X, vertex.Uv.Y),
                Vector256.Create(vertex.SkyVisibility, Linear(vertex.Color.X), Linear(vertex.Color.Y), Linear(vertex.Color.Z), vertex.Seed,
                    vertex.Glow, 0, 0));
        }
    }

    /// <summary>Returns the change of a property from one sample to the next.</summary>
    static float SlopeOf(in Face face, int part, float near)
    {
        float value = face.First.Place[part] / face.Near;
        return (MathF.Abs(face.Right.Place[part] - value * face.NearRight)
            + MathF.Abs(face.Down.Place[part] - value * face.NearDown)) / near;
    }

    /// <summary>Reads the properties of eight samples.</summary>
    /// <param name="first">Index in the sorted order.</param>
    /// <param name="count">Number of samples left. If there are fewer than eight, the last one is repeated.</param>
    /// <param name="spots">Receives the indices of the samples in the arrays of the picture.</param>
    /// <param name="parts">Receives which of the four samples of its pixel each one is.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Read(int first, int count, int[] faces, ref Points points, int* spots, out Vector256<int> parts)
    {
        float* rows = stackalloc float[8 * 16];
        int* part = stackalloc int[8];
        fixed (Face* all = _faces)
        for (int lane = 0; lane < 8; lane++)
        {
            int at = _order[first + Math.Min(lane, count - 1)], y = at / _stride, x = at - y * _stride;
            Face* face = all + _slots[faces[at]];
            float right = x - face->X, down = y - face->Y;
            V place = face->First.Place + face->Right.Place * right + face->Down.Place * down;
            V paint = face->First.Paint + face->Right.Paint * right + face->Down.Paint * down;
            if (_hasPerspective)
            {
                float distance = 1 / (face->Near + face->NearRight * right + face->NearDown * down);
                (place, paint) = (place * distance, (paint * distance).WithElement(4, face->Seed));
            }
            place.Store(rows + lane * 16);
            paint.Store(rows + lane * 16 + 8);
            (spots[lane], part[lane]) = (at, (x & 1) + 2 * (y & 1));
        }
        parts = Vector256.Load(part);
        (points.X, points.Y, points.Z) = (Column(0), Column(1), Column(2));
        points.Normal = V3.Unit(new(Column(3), Column(4), Column(5)));
        (points.U, points.V, points.Open) = (Column(6), Column(7), Clamp(Column(8)));
        points.Color = new(Max(Column(9), V.Zero), Max(Column(10), V.Zero), Max(Column(11), V.Zero));
        (points.Seed, points.Shine, points.SlopeU, points.SlopeV) = (Column(12), Column(13), Column(14), Column(15));

        V Column(int i) => Vector256.Create(rows[i], rows[16 + i], rows[32 + i], rows[48 + i], rows[64 + i], rows[80 + i], rows[96 + i],
            rows[112 + i]);
    }

    /// <summary>Converts a colour to linear light, because only linear values can be added.</summary>
    static float Linear(float value) => Curve[(int)(Math.Clamp(value, 0, 1) * 1023 + 0.5f)];

    static readonly float[] Curve = [.. Enumerable.Range(0, 1024).Select(static i => MathF.Pow(i / 1023f, 2.2f))];
}
