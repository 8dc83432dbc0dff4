using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using V = System.Runtime.Intrinsics.Vector256<float>;

namespace Models;

/// <summary>Eight rays with similar directions that are traced at the same time.</summary>
public readonly record struct Rays(V FromX, V FromY, V FromZ, V X, V Y, V Z);

/// <summary>Finds the first triangle of a mesh that a ray hits, by means of a tree of bounding boxes.</summary>
public sealed class BoundingBoxTree
{
    /// <summary>A node of the tree: a bounding box around two child nodes, or around a range of triangles.</summary>
    struct Branch
    {
        public Vector3 Low;
        public int First;
        public Vector3 High;

        /// <summary>Number of triangles. For a node with children: -1, -2 or -3 if they are divided along x, y or z.</summary>
        public int Count;
    }

    /// <summary>A triangle, stored as one corner and the edges from there to the other two.</summary>
    record struct Face(Vector3 Corner, Vector3 One, Vector3 Other);

    record struct Box(Vector3 Low, Vector3 High, int Face)
    {
        public readonly Vector3 Middle => Low + High;
    }

    readonly Face[] _faces;
    readonly Branch[] _parts;
    int _count = 1;

    public BoundingBoxTree(IReadOnlyList<Vertex> vertices)
        : this(vertices is List<Vertex> list ? CollectionsMarshal.AsSpan(list) : vertices.ToArray()) { }

    BoundingBoxTree(ReadOnlySpan<Vertex> vertices)
    {
        int count = vertices.Length / 3;
        _faces = new Face[count];
        _parts = new Branch[Math.Max(1, 2 * count)];
        if (count == 0) return;
        var boxes = new Box[count];
        for (int i = 0; i < count; i++)
        {
            Vector3 a = vertices[i * 3].Position, b = vertices[i * 3 + 1].Position, c = vertices[i * 3 + 2].Position;
            boxes[i] = new(Vector3.MinNative(a, Vector3.MinNative(b, c)), Vector3.MaxNative(a, Vector3.MaxNative(b, c)), i);
        }
        Build(0, boxes, 0);
        for (int i = 0; i < count; i++)
        {
            int at = boxes[i].Face * 3;
            var corner = vertices[at].Position;
            _faces[i] = new(corner, vertices[at + 1].Position - corner, vertices[at + 2].Position - corner);
        }
    }

    /// <summary>Returns the distance to the nearest hit, or <paramref name="reach"/> if there is none.</summary>
    /// <param name="inside">True if the triangle was hit from behind.</param>
    public float Trace(Vector3 from, Vector3 way, float reach, out bool inside)
    {
        var found = Trace(new(Vector256.Create(from.X), Vector256.Create(from.Y), Vector256.Create(from.Z),
            Vector256.Create(way.X), Vector256.Create(way.Y), Vector256.Create(way.Z)), Vector256.Create(reach), out var behind);
        inside = behind[0] != 0;
        return found[0];
    }

    /// <summary>Returns for each ray the distance to the nearest hit, or its reach if there is none.</summary>
    /// <param name="reach">Maximum distance of each ray; negative for rays to ignore.</param>
    /// <param name="inside">Not 0 for rays that hit a triangle from behind.</param>
    /// <param name="any">If true, the search ends at the first hit, near or
    /// far. Rays that hit something then return a negative distance.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public unsafe V Trace(in Rays rays, V reach, out V inside, bool any = false)
    {
        V fx = rays.FromX, fy = rays.FromY, fz = rays.FromZ, wx = rays.X, wy = rays.Y, wz = rays.Z, best = reach, behind = V.Zero;
        V ix = V.One / wx, iy = V.One / wy, iz = V.One / wz;
        inside = behind;
        if (_faces.Length == 0) return reach;
        int* open = stackalloc int[96];
        int* back = stackalloc int[3] { wx[0] < 0 ? 1 : 0, wy[0] < 0 ? 1 : 0, wz[0] < 0 ? 1 : 0 };
        int count = 1;
        open[0] = 0;
        fixed (Branch* parts = _parts)
        fixed (Face* faces = _faces)
        {
            while (count > 0)
            {
                Branch* part = parts + open[--count];
                V a = (Vector256.Create(part->Low.X) - fx) * ix, b = (Vector256.Create(part->High.X) - fx) * ix;
                V enter = Vector256.MinNative(a, b), leave = Vector256.MaxNative(a, b);
                (a, b) = ((Vector256.Create(part->Low.Y) - fy) * iy, (Vector256.Create(part->High.Y) - fy) * iy);
                (enter, leave) = (Vector256.MaxNative(enter, Vector256.MinNative(a, b)),
                    Vector256.MinNative(leave, Vector256.MaxNative(a, b)));
                (a, b) = ((Vector256.Create(part->Low.Z) - fz) * iz, (Vector256.Create(part->High.Z) - fz) * iz);
                (enter, leave) = (Vector256.MaxNative(enter, Vector256.MinNative(a, b)),
                    Vector256.MinNative(leave, Vector256.MaxNative(a, b)));
                V meets =
                    Vector256.GreaterThanOrEqual(leave, V.Zero) & Vector256.LessThanOrEqual(enter, leave) & Vector256.LessThan(enter, best);
                if (meets.ExtractMostSignificantBits() == 0) continue;
                if (part->Count < 0)
                {
                    int far = 1 - back[-part->Count - 1];
                    open[count++] = part->First + far;
                    open[count++] = part->First + 1 - far;
                    continue;
                }
                for (Face* face = faces + part->First, end = face + part->Count; face < end; face++)
                {
                    V ox = Vector256.Create(face->One.X), oy = Vector256.Create(face->One.Y), oz = Vector256.Create(face->One.Z);
                    V px = Vector256.Create(face->Other.X), py = Vector256.Create(face->Other.Y), pz = Vector256.Create(face->Other.Z);
                    V ax = wy * pz - wz * py, ay = wz * px - wx * pz, az = wx * py - wy * px;
                    V turn = ox * ax + oy * ay + oz * az, inverse = V.One / turn;
                    V sx = fx - Vector256.Create(face->Corner.X), sy = fy - Vector256.Create(face->Corner.Y),
                        sz = fz - Vector256.Create(face->Corner.Z);
                    V u = (sx * ax + sy * ay + sz * az) * inverse;
                    V ux = sy * oz - sz * oy, uy = sz * ox - sx * oz, uz = sx * oy - sy * ox;
                    V v = (wx * ux + wy * uy + wz * uz) * inverse, distance = (px * ux + py * uy + pz * uz) * inverse;
                    V hit = Vector256.GreaterThanOrEqual(Vector256.MinNative(u, v), V.Zero) & Vector256.LessThanOrEqual(u + v, V.One)
                        & Vector256.GreaterThan(distance, Vector256.Create(1e-4f)) & Vector256.LessThan(distance,
                            best) & Vector256.GreaterThan(Vector256.Abs(turn), Vector256.Create(1e-9f));
                    if (hit.ExtractMostSignificantBits() == 0) continue;
                    if (any)
                    {
                        best = Vector256.ConditionalSelect(hit, Vector256.Create(float.MinValue), best);
                        if (Vector256.LessThanAll(best, V.Zero)) return best;
                        continue;
                    }
                    best = Vector256.ConditionalSelect(hit, distance, best);
                    behind = Vector256.ConditionalSelect(hit, Vector256.LessThan(turn, V.Zero), behind);
                }
            }
        }
        inside = behind & V.One;
        return best;
    }

    /// <summary>
    /// Divides the triangles of a node between two children, where the surface
    /// of both boxes is smallest in relation to the number of triangles.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Build(int part, Span<Box> boxes, int start)
    {
        const int Bins = 12;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue), lowMiddle = low, highMiddle = high;
        foreach (ref var box in boxes)
        {
            (low, high) = (Vector3.MinNative(low, box.Low), Vector3.MaxNative(high, box.High));
            var middle = box.Middle;
            (lowMiddle, highMiddle) = (Vector3.MinNative(lowMiddle, middle), Vector3.MaxNative(highMiddle, middle));
        }
        _parts[part] = new() { Low = low, High = high, First = start, Count = boxes.Length };
        var size = highMiddle - lowMiddle;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        if (boxes.Length <= 4 || size[axis] < 1e-5f) return;

        Span<(Vector3 Low, Vector3 High, int Count)> bins = stackalloc (Vector3, Vector3, int)[Bins];
        bins.Fill((new(float.MaxValue), new(float.MinValue), 0));
        float first = lowMiddle[axis], scale = Bins * 0.9999f / size[axis];
        foreach (ref var box in boxes)
        {
            ref var bin = ref bins[(int)((box.Low[axis] + box.High[axis] - first) * scale)];
            bin = (Vector3.MinNative(bin.Low, box.Low), Vector3.MaxNative(bin.High, box.High), bin.Count + 1);
        }
        Span<float> cost = stackalloc float[Bins];
        AddCosts(bins, cost, forward: true);
        AddCosts(bins, cost, forward: false);
        int cut = 1;
        for (int i = 2; i < Bins; i++) if (cost[i] < cost[cut]) cut = i;
        int left = 0;
        for (int i = 0; i < boxes.Length; i++)
        {
            if ((int)((boxes[i].Low[axis] + boxes[i].High[axis] - first) * scale) >= cut) continue;
            (boxes[left], boxes[i]) = (boxes[i], boxes[left]);
            left++;
        }
        if (left == 0 || left == boxes.Length) left = boxes.Length / 2;
        int children = _count;
        _count += 2;
        _parts[part].First = children;
        _parts[part].Count = -1 - axis;
        Build(children, boxes[..left], start);
        Build(children + 1, boxes[left..], start + left);
    }

    /// <summary>
    /// Adds the cost of the triangles on one side of each possible cut: their number multiplied by the surface of their bounding box.
    /// </summary>
    static void AddCosts(Span<(Vector3 Low, Vector3 High, int Count)> bins, Span<float> cost, bool forward)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        int count = 0;
        for (int i = 0; i < bins.Length - 1; i++)
        {
            var bin = bins[forward ? i : bins.Length - 1 - i];
            (low, high, count) = (Vector3.MinNative(low, bin.Low), Vector3.MaxNative(high, bin.High), count + bin.Count);
            var size = high - low;
            cost[forward ? i + 1 : bins.Length - 1 - i] += count == 0 ? 0 : count * (size.X * size.Y + size.Y * size.Z + size.Z * size.X);
        }
    }
}
