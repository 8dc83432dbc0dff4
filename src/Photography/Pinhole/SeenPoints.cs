using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// The points in which something is seen, in the order of their surfaces, so that eight at a time can be painted by one formula.
/// What the corners of a triangle know is mixed for each point of it.
/// </summary>
sealed unsafe class SeenPoints
{
    public const int Surfaces = 32;

    /// <summary>
    /// What is known at a corner: place, normal and pattern; then sky, colour, seed, shine, and how much the pattern changes.
    /// </summary>
    struct Known(V place, V paint)
    {
        public V Place = place, Paint = paint;

        public static Known operator +(Known a, Known b) => new(a.Place + b.Place, a.Paint + b.Paint);
        public static Known operator -(Known a, Known b) => new(a.Place - b.Place, a.Paint - b.Paint);
        public static Known operator *(Known a, float b) => new(a.Place * b, a.Paint * b);
    }

    /// <summary>A triangle: what is known at its first corner, and how that changes to the right and down.</summary>
    struct Face
    {
        public Known First, Right, Down;

        /// <summary>Where the first corner is seen.</summary>
        public float X, Y;

        /// <summary>The same in all of it, to the last digit: chance hangs on it.</summary>
        public float Seed;

        /// <summary>
        /// One divided by the distance, with which all of it has been multiplied: only then it changes evenly across the
        /// picture.
        /// </summary>
        public float Near, NearRight, NearDown;
    }

    readonly int[] _starts = new int[Surfaces + 1];
    int[] _order = [], _slots = [];
    Face[] _faces = [];
    bool _hasPerspective;
    int _stride;

    /// <summary>The first and the last but one of the points of a surface.</summary>
    public (int From, int End) this[int surface] => (_starts[surface], _starts[surface + 1]);

    /// <param name="first">Like the end a row: all of them at a time would take much memory.</param>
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

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Prepare(ReadOnlySpan<Vertex> corners, ReadOnlySpan<Vector3> at, Matrix4x4 place, ref Face face)
    {
        float abX = at[1].X - at[0].X, abY = at[1].Y - at[0].Y, acX = at[2].X - at[0].X, acY = at[2].Y - at[0].Y,
            area = abX * acY - acX * abY;
        // How the shares of the second and third corner change to the right and down.
        float bX = acY / area, bY = -acX / area, cX = -abY / area, cY = abX / area;
        var (nearA, nearB, nearC) = _hasPerspective ? (at[0].Z, at[1].Z, at[2].Z) : (1, 1, 1);
        Known a = Read(corners[0]) * nearA, toB = Read(corners[1]) * nearB - a, toC = Read(corners[2]) * nearC - a;
        (face.First, face.Right, face.Down) = (a, toB * bX + toC * cX, toB * bY + toC * cY);
        (face.X, face.Y, face.Seed) = (at[0].X, at[0].Y, corners[0].Seed);
        float nearToB = nearB - nearA, nearToC = nearC - nearA;
        (face.Near, face.NearRight, face.NearDown) = (nearA, nearToB * bX + nearToC * cX, nearToB * bY + nearToC * cY);

        // The same in the whole triangle, which is small where there is perspective.
        float middle = (nearA + nearB + nearC) / 3;
        Known slopes = new(V.Zero, Vector256.Create(0, 0, 0, 0, 0, 0, SlopeOf(face, 6, middle), SlopeOf(face, 7, middle)));
        face.First += slopes * face.Near;
        face.Right += slopes * face.NearRight;
        face.Down += slopes * face.NearDown;

        Known Read(in Vertex vertex)
        {
            Vector3 position = Vector3.Transform(vertex.Position, place), normal = Vector3.TransformNormal(vertex.Normal, place);
            return new(Vector256.Create(position.X, position.Y, position.Z, normal.X, normal.Y, normal.Z, vertex.Uv.X, vertex.Uv.Y),
                Vector256.Create(vertex.Open, Linear(vertex.Color.X), Linear(vertex.Color.Y), Linear(vertex.Color.Z), vertex.Seed,
                    vertex.Glow, 0, 0));
        }
    }

    static float SlopeOf(in Face face, int part, float near)
    {
        float value = face.First.Place[part] / face.Near;
        return (MathF.Abs(face.Right.Place[part] - value * face.NearRight)
            + MathF.Abs(face.Down.Place[part] - value * face.NearDown)) / near;
    }

    /// <summary>Fills in what is known of eight points.</summary>
    /// <param name="first">In the order of all.</param>
    /// <param name="count">If there are fewer than eight left, the last one is taken again.</param>
    /// <param name="spots">Where each of them is in the arrays of the picture.</param>
    /// <param name="parts">Which of the four parts of its pixel each is.</param>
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

    /// <summary>Colours are written down as they are seen; light can be added only to what they throw back.</summary>
    static float Linear(float value) => Curve[(int)(Math.Clamp(value, 0, 1) * 1023 + 0.5f)];

    static readonly float[] Curve = [.. Enumerable.Range(0, 1024).Select(static i => MathF.Pow(i / 1023f, 2.2f))];
}
