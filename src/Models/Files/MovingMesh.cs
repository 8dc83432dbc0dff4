using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Models;

/// <summary>Triangles that keep their colours while their points go from frame to frame.</summary>
public sealed class MovingMesh
{
    /// <summary>Units: finer than that nothing of a texture is seen.</summary>
    const float Finest = 0.04f;

    const int MostPieces = 24;

    /// <summary>Triangles that meet at less of an angle are one round surface: its cosine.</summary>
    const float Round = 0.7f;

    readonly TriangleMesh _mesh;
    readonly IReadOnlyList<Vector3[]> _frames;

    /// <summary>By corner: the triangles that meet there, wherever the texture has its seams.</summary>
    readonly int[][] _neighbours;

    /// <summary>Triangles cut so small that each piece has one colour at each corner.</summary>
    readonly List<Piece> _pieces = [];

    /// <param name="First">Corner of its triangle.</param>
    /// <param name="Second">How far it is on the way to the second corner, and to the third.</param>
    readonly record struct Piece(int First, float Second, float Third, Vector3 Color);

    /// <param name="mesh">Has the triangles, and their places on the texture.</param>
    /// <param name="frames">Points of the same mesh, in their order. None for what stands still.</param>
    /// <param name="fps">Frames in a second.</param>
    /// <exception cref="InvalidDataException">They don't fit together.</exception>
    public MovingMesh(TriangleMesh mesh, IReadOnlyList<Vector3[]> frames, float fps, Texture? texture)
    {
        if (!float.IsFinite(fps) || fps < 0) throw new InvalidDataException("One of its movements has no speed.");
        int count = mesh.Points.Length;
        if (frames.FirstOrDefault(points => points.Length != count) is { } odd)
            throw new InvalidDataException($"One of its frames has {odd.Length} points, and the mesh that moves has {count}.");
        (_mesh, _frames, FramesPerSecond) = (TurnOutwards(mesh), frames.Count > 1 && fps > 0 ? frames : [mesh.Points], fps);
        FileBody.Measure(Points); // large triangles would be cut into very many
        for (int first = 0; first < mesh.Triangles.Length; first += 3)
        {
            Cut(first, texture);
            FileBody.Count(Triangles);
        }
        _neighbours = FindNeighbours(_mesh);
    }

    /// <summary>As a file has it, in the first of its movements.</summary>
    public static MovingMesh Of(AnimatedModelMeshData component)
    {
        var first = component.stateToMeshesMap is { Count: > 0 } states ? states.GetAt(0).Value : null;
        Vector3[][] frames = [.. first?.meshes.Select(static frame => frame.Points) ?? []];
        return new(component.mesh ?? component.LODMeshes[0], frames, first?.fps ?? 0, component.texture);
    }

    public int Frames => _frames.Count;

    public float FramesPerSecond { get; }

    public float Seconds => Frames > 1 ? Frames / FramesPerSecond : 0;

    public int Triangles => _pieces.Count / 3;

    public IEnumerable<Vector3> Points => _frames.SelectMany(static points => points);

    /// <param name="phase">Of its movement, from 0 to 1. Between two frames it is somewhere between them.</param>
    public void AddTo(Kit kit, float phase)
    {
        float at = phase * Frames;
        int frame = (int)at % Frames;
        var points = Blend(_frames[frame], _frames[(frame + 1) % Frames], at - MathF.Floor(at));
        var normals = NormalsOf(points);
        foreach (var (first, second, third, color) in _pieces)
        {
            Vector3 a = points[_mesh.Triangles[first]], b = points[_mesh.Triangles[first + 1]], c = points[_mesh.Triangles[first + 2]];
            Vector3 na = normals[first], normal = na + (normals[first + 1] - na) * second + (normals[first + 2] - na) * third;
            kit.Vertices.Add(new()
            {
                Position = Turn(a + (b - a) * second + (c - a) * third), Normal = Vector3.Normalize(Turn(normal)),
                Color = color, Surface = Surface.Plain, Open = 1,
            });
        }
    }

    internal void AddTo(IncrementalHash sum)
    {
        sum.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(_pieces)));
        sum.AppendData(MemoryMarshal.AsBytes(_mesh.Triangles.AsSpan()));
        sum.AppendData(BitConverter.GetBytes(Seconds)); // how often it repeats beside a slower one
        foreach (var points in _frames) sum.AppendData(MemoryMarshal.AsBytes(points.AsSpan()));
    }

    public static Vector3[] Blend(Vector3[] previous, Vector3[] current, float share)
    {
        var blended = new Vector3[previous.Length];
        for (int i = 0; i < blended.Length; i++) blended[i] = previous[i] + share * (current[i] - previous[i]);
        return blended;
    }

    /// <summary>Files look towards +z, and our models towards +x.</summary>
    static Vector3 Turn(Vector3 at) => new(at.Z, at.Y, -at.X);

    /// <summary>Some programs go round a triangle one way, and some the other. A body has its volume inside.</summary>
    static TriangleMesh TurnOutwards(TriangleMesh mesh)
    {
        var (points, corners) = (mesh.Points, mesh.Triangles);
        double volume = 0;
        for (int i = 0; i < corners.Length; i += 3)
            volume += Vector3.Dot(points[corners[i]], Vector3.Cross(points[corners[i + 1]], points[corners[i + 2]]));
        if (volume >= 0) return mesh;
        int[] turned = [.. corners];
        for (int i = 0; i < corners.Length; i += 3) (turned[i + 1], turned[i + 2]) = (turned[i + 2], turned[i + 1]);
        return mesh with { Triangles = turned };
    }

    static int[][] FindNeighbours(TriangleMesh mesh)
    {
        Dictionary<Vector3, List<int>> meeting = [];
        for (int corner = 0; corner < mesh.Triangles.Length; corner++)
        {
            var at = mesh.Points[mesh.Triangles[corner]];
            if (!meeting.TryGetValue(at, out var triangles)) meeting[at] = triangles = [];
            triangles.Add(corner / 3);
        }
        var sorted = meeting.ToDictionary(static it => it.Key, static it => it.Value.ToArray());
        return [.. mesh.Triangles.Select(point => sorted[mesh.Points[point]])];
    }

    /// <summary>For each corner of each triangle.</summary>
    Vector3[] NormalsOf(Vector3[] points)
    {
        var corners = _mesh.Triangles;
        var faces = new Vector3[corners.Length / 3];
        for (int i = 0; i < faces.Length; i++)
        {
            var a = points[corners[3 * i]];
            faces[i] = Vector3.Cross(points[corners[3 * i + 1]] - a, points[corners[3 * i + 2]] - a);
        }
        var normals = new Vector3[corners.Length];
        for (int corner = 0; corner < corners.Length; corner++)
        {
            var own = faces[corner / 3];
            float length = own.Length();
            foreach (int face in _neighbours[corner])
                if (Vector3.Dot(own, faces[face]) >= Round * length * faces[face].Length()) normals[corner] += faces[face];
            normals[corner] = length > 0 ? Vector3.Normalize(normals[corner]) : Vector3.UnitY; // or nothing is seen of it
        }
        return normals;
    }

    void Cut(int first, Texture? texture)
    {
        Vector3 a = PointAt(first), b = PointAt(first + 1), c = PointAt(first + 2);
        Vector2 ua = UvAt(first), ub = UvAt(first + 1), uc = UvAt(first + 2);
        float pixels =
            Longest((ub - ua).Length(), (uc - ub).Length(), (uc - ua).Length()) * Math.Max(texture?.Width ?? 0, texture?.Height ?? 0);
        float edge = Longest((b - a).Length(), (c - b).Length(), (c - a).Length());
        int cuts = Math.Clamp((int)MathF.Ceiling(MathF.Min(pixels, edge / Finest)), 1, MostPieces);
        for (int row = 0; row < cuts; row++)
            for (int at = 0; at < cuts - row; at++)
            {
                Add(at, row, at + 1, row, at, row + 1);
                if (at + row + 1 < cuts) Add(at + 1, row, at + 1, row + 1, at, row + 1);
            }

        void Add(int x1, int y1, int x2, int y2, int x3, int y3)
        {
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(x1, y1), (x2, y2), (x3, y3)])
            {
                float second = (float)x / cuts, third = (float)y / cuts;
                _pieces.Add(new(first, second, third, texture?.ColorAt(ua + (ub - ua) * second + (uc - ua) * third) ?? Palette.White));
            }
        }

        static float Longest(float one, float two, float three) => MathF.Max(one, MathF.Max(two, three));

        Vector3 PointAt(int corner) => _mesh.Points[_mesh.Triangles[corner]];

        Vector2 UvAt(int corner) => _mesh.Uv?[_mesh.Triangles[corner]] ?? default;
    }
}
