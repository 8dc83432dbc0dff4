using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Models;

/// <summary>Triangles that keep their colours while their points move from frame to frame.</summary>
public sealed class AnimatedMesh
{
    /// <summary>Size in units of the smallest visible detail of a texture.</summary>
    const float MinDetailSize = 0.04f;

    /// <summary>Maximum number of pieces into which an edge is divided.</summary>
    const int MaxSubdivisions = 24;

    /// <summary>Cosine of the largest angle at which two triangles still form a round surface.</summary>
    const float SmoothingCosine = 0.7f;

    readonly TriangleMesh _mesh;
    readonly IReadOnlyList<Vector3[]> _frames;

    /// <summary>For each corner, the triangles that meet at its position, even if the texture has a seam there.</summary>
    readonly int[][] _neighbours;

    /// <summary>Corners of the small triangles into which the mesh is divided, so that each corner has one colour of the texture.</summary>
    readonly List<Piece> _pieces = [];

    /// <summary>A corner of a small triangle, given by its place in the original triangle.</summary>
    /// <param name="First">Index of the first corner of the original triangle.</param>
    /// <param name="Second">Position on the way from the first corner (0) to the second one (1).</param>
    /// <param name="Third">Position on the way from the first corner (0) to the third one (1).</param>
    readonly record struct Piece(int First, float Second, float Third, Vector3 Color);

    /// <param name="mesh">Contains the triangles and their texture coordinates.</param>
    /// <param name="frames">The points of the mesh in each frame, always in the same order. Empty for a mesh that doesn't move.</param>
    /// <param name="fps">Frames per second.</param>
    /// <exception cref="InvalidDataException">The frames don't match the mesh, or the mesh is too large.</exception>
    public AnimatedMesh(TriangleMesh mesh, IReadOnlyList<Vector3[]> frames, float fps, Texture? texture)
    {
        if (!float.IsFinite(fps) || fps < 0) throw new InvalidDataException("One of its movements has no speed.");
        int count = mesh.Points.Length;
        if (frames.FirstOrDefault(points => points.Length != count) is { } odd)
            throw new InvalidDataException($"One of its frames has {odd.Length} points, and the mesh that moves has {count}.");
        (_mesh, _frames, FramesPerSecond) = (TurnOutwards(mesh), frames.Count > 1 && fps > 0 ? frames : [mesh.Points], fps);
        FileModel.CheckSize(Points); // before cutting, because large triangles would be cut into a huge number of pieces
        for (int first = 0; first < mesh.Triangles.Length; first += 3)
        {
            Cut(first, texture);
            FileModel.Count(Triangles);
        }
        _neighbours = FindNeighbours(_mesh);
    }

    /// <summary>Creates the mesh of a component with its first animation.</summary>
    public static AnimatedMesh Of(AnimatedModelMeshData component)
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

    /// <param name="phase">Phase of the animation, from 0 to 1. Between two frames, the points are interpolated.</param>
    public void AddTo(ModelBuilder kit, float phase)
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
                Color = color, Surface = Surface.Plain, SkyVisibility = 1,
            });
        }
    }

    internal void AddTo(IncrementalHash sum)
    {
        sum.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(_pieces)));
        sum.AppendData(MemoryMarshal.AsBytes(_mesh.Triangles.AsSpan()));
        sum.AppendData(BitConverter.GetBytes(Seconds)); // determines how often the animation is repeated while a longer one runs
        foreach (var points in _frames) sum.AppendData(MemoryMarshal.AsBytes(points.AsSpan()));
    }

    public static Vector3[] Blend(Vector3[] previous, Vector3[] current, float share)
    {
        var blended = new Vector3[previous.Length];
        for (int i = 0; i < blended.Length; i++) blended[i] = previous[i] + share * (current[i] - previous[i]);
        return blended;
    }

    /// <summary>Turns a point from the direction that models in files face, +z, to that of models of the game, +x.</summary>
    static Vector3 Turn(Vector3 at) => new(at.Z, at.Y, -at.X);

    /// <summary>
    /// Returns the mesh with all triangles facing outwards. Their order of corners depends
    /// on the program that wrote the file. If it is wrong, the volume is negative.
    /// </summary>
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

    /// <summary>Returns the normal at each corner of each triangle.</summary>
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
                if (Vector3.Dot(own, faces[face]) >= SmoothingCosine * length * faces[face].Length()) normals[corner] += faces[face];
            normals[corner] = length > 0 ? Vector3.Normalize(normals[corner]) : Vector3.UnitY; // for triangles without an area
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
        int cuts = Math.Clamp((int)MathF.Ceiling(MathF.Min(pixels, edge / MinDetailSize)), 1, MaxSubdivisions);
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
