using System.Numerics;

namespace Models;

/// <summary>
/// Builder for 3D models: adds boxes, balls and other simple shapes to one list of triangles. Y is up, and one unit is one cell.
/// </summary>
public partial class ModelBuilder
{
    /// <summary>Empty list for the vertices of the next model built on this thread; see <see cref="RecycleVertices"/>.</summary>
    [ThreadStatic] static List<Vertex>? _room;

    readonly Stack<Matrix4x4> _outer = new();
    Matrix4x4 _forNormals = Matrix4x4.Identity;
    int _seed = 1;

    /// <summary>Corners of all triangles, three for each triangle.</summary>
    public List<Vertex> Vertices { get; } = Interlocked.Exchange(ref _room, null) ?? [];

    public List<Lamp> Lamps { get; } = [];

    /// <summary>Position from which smoke rises; null for no smoke.</summary>
    public Vector3? Smoke { get; set; }

    /// <summary>
    /// Level of detail of round shapes: positive for fewer triangles in small pictures, negative for more triangles in close-ups.
    /// </summary>
    public int DetailReduction { get; init; }

    /// <summary>Transformation from the shapes that are being added to the model.</summary>
    public Matrix4x4 Place { get; private set; } = Matrix4x4.Identity;

    /// <summary>
    /// PERF: Makes the list of a model that is no longer needed available to the next model built on
    /// this thread. Animated models are built many times, with several megabytes of vertices each.
    /// </summary>
    public static void RecycleVertices(List<Vertex> vertices)
    {
        vertices.Clear();
        _room = vertices;
    }

    /// <summary>PERF: Reserves space for the next model built on this thread, so that its list doesn't have to grow.</summary>
    public static void ReserveVertices(int vertices) => _room ??= new(vertices);

    public void Light(Vector3 at, Vector3 way, Vector3 color, float radius) => Lamps.Add(new(at, way, color, radius));

    /// <summary>Applies a transformation to everything that is added before the matching call of <see cref="Pop"/>.</summary>
    public void Push(Matrix4x4 place)
    {
        _outer.Push(Place);
        Enter(place * Place);
    }

    public void Pop() => Enter(_outer.Pop());

    public void At(Vector3 place, Action shapes) => Within(Matrix4x4.CreateTranslation(place), shapes);

    public void At(float x, float y, float z, Action shapes) => At(new Vector3(x, y, z), shapes);

    public void RotX(float degrees, Action shapes) => Within(Matrix4x4.CreateRotationX(degrees * MathF.PI / 180), shapes);

    public void RotY(float degrees, Action shapes) => Within(Matrix4x4.CreateRotationY(degrees * MathF.PI / 180), shapes);

    public void RotZ(float degrees, Action shapes) => Within(Matrix4x4.CreateRotationZ(degrees * MathF.PI / 180), shapes);

    public void Scale(Vector3 scale, Action shapes) => Within(Matrix4x4.CreateScale(scale), shapes);

    /// <summary>Adds shapes to a wall. X points to the right as seen from outside, y up, and z out of the wall.</summary>
    /// <param name="side">0 for the side towards +z, 1 for +x, 2 for -z, 3 for -x.</param>
    public void Side(int side, float distance, Action shapes) =>
        Within(Matrix4x4.CreateTranslation(0, 0, distance) * Matrix4x4.CreateRotationY(side * MathF.PI / 2), shapes);

    /// <summary>Adds the triangles of another model, but not its lamps.</summary>
    public void AddModel(ModelBuilder model)
    {
        foreach (var vertex in model.Vertices)
            Vertices.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, Place),
                Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, _forNormals)),
            });
    }

    void Within(Matrix4x4 place, Action shapes)
    {
        Push(place);
        shapes();
        Pop();
    }

    void Enter(Matrix4x4 place)
    {
        Place = place;
        Matrix4x4.Invert(place, out var inverse);
        _forNormals = Matrix4x4.Transpose(inverse);
        _forNormals.M14 = _forNormals.M24 = _forNormals.M34 = 0;
    }

    protected float NextSeed()
    {
        _seed = _seed * 1103515245 + 12345;
        return (_seed >> 8 & 0xffff) / 65536f;
    }
}
