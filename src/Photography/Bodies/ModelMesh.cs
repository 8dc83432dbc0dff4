using System.Runtime.InteropServices;

namespace Photography;

/// <summary>A corner of a 3D model, with the values that are the same in all poses.</summary>
[StructLayout(LayoutKind.Sequential)]
struct BodyCorner
{
    /// <summary>Texture coordinates on the picture of its surface.</summary>
    public Vector2 At;

    /// <summary>Square roots of the reflected light, and in the alpha channel the visible part of the sky.</summary>
    public uint Color;

    /// <summary>The red channel is half the strength of the corner's own light.</summary>
    public uint Extra;
}

/// <summary>Position and normal of a corner in one pose.</summary>
[StructLayout(LayoutKind.Sequential)]
struct BodyPlace
{
    public Vector3 Position;
    public uint Normal;
}

/// <summary>Triangles with the same surface.</summary>
/// <param name="Turns">True if they belong to a part that rotates on a fixed base.</param>
readonly record struct BodyPart(int Surface, bool Turns, int First, int Count);

/// <summary>
/// A 3D model prepared for the graphics card. The preparation takes a moment,
/// so it is done in the background. Disposed when the graphics card has a copy.
/// </summary>
sealed class ModelMesh : IDisposable
{
    /// <summary>Maximum number of corners, because the graphics card uses 16-bit indices.</summary>
    const int MaxCorners = ushort.MaxValue;

    /// <summary>Number of poses in a clip. Intermediate ones are mixed from two poses.</summary>
    const int Poses = 16;

    /// <summary>
    /// PERF: number of threads for poses and views while a player waits for the model. More of them would slow down the game.
    /// </summary>
    const int Workers = 4;

    /// <summary>Factor for the height of animated models, because people are higher when they jump.</summary>
    const float Headroom = 1.1f;

    public BodyCorner[] Corners { get; init; } = [];
    public ushort[] Triangles { get; init; } = [];
    public List<BodyPart> Parts { get; init; } = [];

    /// <summary>Triangles that cast shadows.</summary>
    public List<BodyPart> Casters { get; init; } = [];

    /// <summary>The positions of all corners in the first pose, then in the next one, and so on.</summary>
    public Span<BodyPlace> Places => PlacesIn(Room);

    /// <summary>Memory of the positions. An animated model takes several megabytes.</summary>
    public required NativeBuffer Room { get; init; }

    public int PoseCount { get; init; } = 1;

    /// <inheritdoc cref="Engine.Model.Outline"/>
    public Vector2[] Outline { get; init; } = [];

    /// <summary>Greatest distance from the vertical axis, and height.</summary>
    public Vector2 Reach => new(Outline.Max(static at => at.X), Outline.Max(static at => at.Y));

    /// <summary>Shadow on the ground around the model.</summary>
    public Footprint Footprint { get; init; } = null!;

    /// <summary>Angle in radians by which the model was turned to face +z.</summary>
    public float Turn { get; init; }

    /// <summary>Creates a square from -1 to 1, once for each surface.</summary>
    public static ModelMesh Floor(params ReadOnlySpan<float> surfaces)
    {
        const int Side = 3; // not a power of two, like for all models; otherwise shaders would be compiled just for this one
        byte[] open = [.. Enumerable.Repeat<byte>(255, Side * Side)];
        ReadOnlySpan<Vector3> places = [new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1), new(-1, 0, -1)];
        ModelMesh plan = new()
        {
            Corners = new BodyCorner[places.Length], Triangles = [0, 1, 2, 0, 2, 3], Outline = [new(1, 0)],
            Footprint = new(0, 0, Side, Side, open, open), Room = RoomFor(places.Length),
        };
        for (int i = 0; i < places.Length; i++) plan.Places[i] = new() { Position = places[i], Normal = Pack(Vector3.UnitY) };
        foreach (float surface in surfaces) plan.Parts.Add(new((int)surface, false, 0, 6));
        return plan;
    }

    /// <summary>Prepares a model in one clip.</summary>
    /// <param name="rest">The same model at rest. It determines which corners are merged,
    /// so that they are the same in all clips and one clip can blend into another.</param>
    /// <param name="isForLater">True if the model is not needed yet. All work is done on the current thread then.</param>
    public static ModelMesh Of(Kind kind, Kind rest, bool isForLater = false)
    {
        int workers = isForLater ? 1 : Workers;
        bool moves = kind.FrameCount > 1;
        var make = kind.MakeCloseUp ?? kind.Make;
        List<Vertex> first = make(0).Vertices,
            still = moves && rest != kind ? Another(rest.MakeCloseUp ?? rest.Make, 0) : first, kept = first;
        var outline = OutlineOf(still, moves); // the same in all clips, or the camera would jump between them
        if (still.Count != first.Count) still = first;
        Vector2 reach = new(outline.Max(static at => at.X), outline.Max(static at => at.Y));
        BoundingBoxTree hits = new(first);
        MeshBuilder weaver = new();
        bool[]? isSeen = null;
        if (kind.HasFixedBase)
        {
            Shading.Shade(first, hits);
            var turning = FindTurning(first, make(0.3f).Vertices);
            weaver.Add(first, still, turning);
            weaver.AddCasters(still, turning, reach);
        }
        else
        {
            // Triangles that are never visible are left out. For an animated model, this is decided with two opposite poses.
            isSeen = FindSeen(moves ? [PoseAt(Poses / 4) ?? first, PoseAt(Poses * 3 / 4) ?? first] : [first], reach, workers);
            kept = SoftwareCamera.Keep(first, isSeen);
            var seen = still = moves ? SoftwareCamera.Keep(still, isSeen) : kept;
            if (!moves) still = kept = Subdivision.Split(kept, 0.8f); // shadows are calculated at corners, and large triangles have too few
            Shading.Shade(kept, hits);
            weaver.Add(kept, still, null);
            weaver.AddCasters(seen, null, reach);
        }
        float turn = kind is { Moves: true, HasFixedBase: false } ? -MathF.PI / 2 : -MathF.PI / 4;
        return new()
        {
            Corners = [.. weaver.Corners], Triangles = [.. weaver.Triangles], Parts = weaver.Parts, Casters = weaver.Casters,
            Room = PlacesOf(moves && isSeen is not null ? WholeOf(weaver.From, isSeen) : weaver.From, moves ? first : kept,
                moves ? PoseAt : null, Matrix4x4.CreateRotationY(turn), workers),
            PoseCount = moves ? Poses : 1, Outline = outline, Footprint = Footprint.Of(first, hits), Turn = turn,
        };

        // Returns null if the pose has another number of corners, because it cannot be mixed with others.
        List<Vertex>? PoseAt(int pose) =>
            Another(make, (float)pose / Poses) is var vertices && vertices.Count == first.Count ? vertices : null;

        List<Vertex> Another(Func<float, ModelBuilder> make, float phase)
        {
            ModelBuilder.ReserveVertices(first.Count);
            return make(phase).Vertices;
        }
    }

    /// <summary>
    /// Returns for each triangle whether it is visible from any side, seen from the height of the hood's camera or from near the ground.
    /// </summary>
    /// <param name="poses">The same triangles in different poses.</param>
    /// <param name="reach">Greatest distance from the vertical axis, and height.</param>
    static bool[] FindSeen(List<Vertex>[] poses, Vector2 reach, int workers)
    {
        const int Dots = 800;
        int sides = poses.Length > 1 ? 14 : 10;
        float size = MathF.Max(reach.Y + reach.X, 2 * reach.X) * 1.1f, unit = Dots / size;
        bool[] seen = new bool[poses[0].Count / 3];
        ShareOut(2 * sides, workers, views =>
        {
            Raster raster = new(withFaces: true);
            raster.Resize(Dots, Dots);
            foreach (int view in views)
            {
                int side = view % sides;
                float height = view < sides ? 0.84f : 0.1f;
                var (x, z) = MathF.SinCos((side + height) * MathF.Tau / sides);
                var eye = Viewpoint.Towards(Vector3.Normalize(new(x, height, z)));
                var pose = poses[side % poses.Length];
                raster.Clear();
                raster.Project(pose, Matrix4x4.CreateTranslation(0, -reach.Y / 2, 0) * eye.ToPoints(unit, new(-size / 2, size / 2)), hasPerspective: false);
                raster.Fill(pose.Count);
                for (int y = 0; y < Dots; y++)
                    foreach (int face in raster.Faces.AsSpan(y * raster.Stride, Dots)) if (face >= 0) seen[face] = true;
            }
        });
        return seen;
    }

    /// <summary>Returns for each corner whether it moves when the model turns on its base.</summary>
    static bool[] FindTurning(List<Vertex> one, List<Vertex> other) => [.. one.Select((vertex, i) => vertex.Position != other[i].Position)];

    /// <summary>Returns the convex outline of a model from bottom to top, as distances from the vertical axis and heights.</summary>
    /// <param name="moves">True to add room above the head.</param>
    internal static Vector2[] OutlineOf(List<Vertex> vertices, bool moves)
    {
        const int Steps = 48;
        var widest = new float[Steps + 1];
        float high = vertices.Max(static vertex => vertex.Position.Y);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
        {
            ref float wide = ref widest[(int)(Math.Clamp(vertex.Position.Y / high, 0, 1) * Steps)];
            wide = MathF.Max(wide, new Vector2(vertex.Position.X, vertex.Position.Z).Length());
        }
        List<Vector2> outline = [];
        for (int step = 0; step <= Steps; step++)
        {
            if (widest[step] == 0) continue;
            Vector2 next = new(widest[step], high * step / Steps);
            while (outline.Count > 1 && IsInside(outline[^2], outline[^1], next)) outline.RemoveAt(outline.Count - 1);
            outline.Add(next);
        }
        return [.. outline.Select(at => moves ? at with { Y = at.Y * Headroom } : at)];

        static bool IsInside(Vector2 before, Vector2 at, Vector2 next) => (at.X - before.X) * (next.Y - before.Y) <= (next.X - before.X) * (at.Y - before.Y);
    }

    /// <summary>Converts indices of the remaining corners to indices of all corners.</summary>
    static List<int> WholeOf(List<int> kept, bool[] isSeen)
    {
        List<int> whole = [];
        for (int i = 0; i < isSeen.Length; i++) if (isSeen[i]) whole.AddRange([3 * i, 3 * i + 1, 3 * i + 2]);
        return kept.ConvertAll(corner => whole[corner]);
    }

    /// <summary>Returns the positions of all corners in all poses.</summary>
    /// <param name="poseAt">Null for a model without animation. If it returns null, the previous pose is repeated.</param>
    static NativeBuffer PlacesOf(List<int> from, List<Vertex> first, Func<int, List<Vertex>?>? poseAt, Matrix4x4 turn, int workers)
    {
        var room = RoomFor((poseAt is null ? 1 : Poses) * from.Count);
        Put(first, 0);
        if (poseAt is null) return room;
        bool[] isKnown = new bool[Poses];
        ShareOut(Poses - 1, workers, poses =>
        {
            List<Vertex>? before = null;
            foreach (int pose in poses)
            {
                if (before is not null) ModelBuilder.RecycleVertices(before); // except for the last one, so that no memory is kept
                before = poseAt(pose + 1);
                if (before is null) continue;
                Put(before, pose + 1);
                isKnown[pose + 1] = true;
            }
        });
        for (int pose = 1; pose < Poses; pose++)
            if (!isKnown[pose]) PlacesIn(room).Slice((pose - 1) * from.Count, from.Count).CopyTo(PlacesIn(room)[(pose * from.Count)..]);
        return room;

        void Put(List<Vertex> vertices, int pose)
        {
            var places = PlacesIn(room);
            int to = pose * from.Count;
            foreach (int corner in from)
                places[to++] = new() { Position = Vector3.Transform(vertices[corner].Position, turn), Normal = Pack(Vector3.TransformNormal(vertices[corner].Normal, turn)) };
        }
    }

    public void Dispose() => Room.Dispose();

    public static unsafe NativeBuffer RoomFor(int places) => new(places * sizeof(BodyPlace));

    static Span<BodyPlace> PlacesIn(NativeBuffer room) => MemoryMarshal.Cast<byte, BodyPlace>(room.Bytes);

    /// <summary>Distributes items to several threads. With four of them, each gets every fourth item.</summary>
    static void ShareOut(int count, int workers, Action<IEnumerable<int>> work)
    {
        if (workers == 1) work(Enumerable.Range(0, count));
        else Parallel.For(0, workers, worker => work(Enumerable.Range(0, count).Where(i => i % workers == worker)));
    }

    /// <summary>Merges corners with equal values, and groups the triangles by surface.</summary>
    sealed class MeshBuilder
    {
        readonly record struct Key(Vector3 Position, Vector3 Normal, Vector3 Color, Vector2 Uv, float Surface, float Seed, bool Turns);

        readonly Dictionary<Key, ushort> _known = [];

        /// <summary>For each corner, the index of the model's corner from which it was made.</summary>
        public List<int> From { get; } = [];

        public List<BodyCorner> Corners { get; } = [];
        public List<ushort> Triangles { get; } = [];
        public List<BodyPart> Parts { get; } = [];
        public List<BodyPart> Casters { get; } = [];

        /// <param name="still">Corners are merged if they are equal in this list.</param>
        public void Add(List<Vertex> vertices, List<Vertex> still, bool[]? turning)
        {
            SortedDictionary<(int Surface, bool Turns), List<ushort>> parts = [];
            for (int i = 0; i < vertices.Count && Corners.Count < MaxCorners; i++)
            {
                var key = KeyOf(still[i], turning?[i] ?? false);
                if (!_known.TryGetValue(key, out ushort number))
                {
                    _known[key] = number = (ushort)Corners.Count;
                    From.Add(i);
                    Corners.Add(CornerOf(vertices[i]));
                }
                var group = ((int)vertices[i].Surface, key.Turns);
                if (!parts.TryGetValue(group, out var part)) part = parts[group] = [];
                part.Add(number);
            }
            foreach (var ((surface, turns), part) in parts) Close(Parts, surface, turns, part);
        }

        /// <summary>Adds the triangles that cast shadows, except for those that are too small for a noticeable shadow.</summary>
        public void AddCasters(List<Vertex> vertices, bool[]? turning, Vector2 reach)
        {
            float least = MathF.Pow(0.012f * reach.Length(), 2);
            List<ushort> standing = [], turned = [];
            for (int i = 0; i < vertices.Count; i += 3)
            {
                Vector3 a = vertices[i].Position, b = vertices[i + 1].Position, c = vertices[i + 2].Position;
                if (MathF.Max(Vector3.DistanceSquared(a, b), MathF.Max(Vector3.DistanceSquared(b, c), Vector3.DistanceSquared(c, a))) < least) continue;
                bool turns = turning?[i] ?? false;
                for (int corner = i; corner < i + 3; corner++)
                    if (_known.TryGetValue(KeyOf(vertices[corner], turning?[corner] ?? false), out ushort number))
                        (turns ? turned : standing).Add(number);
            }
            Close(Casters, 0, false, standing);
            Close(Casters, 0, true, turned);
        }

        void Close(List<BodyPart> parts, int surface, bool turns, List<ushort> corners)
        {
            int count = corners.Count / 3 * 3;
            if (count == 0) return;
            parts.Add(new(surface, turns, Triangles.Count, count));
            Triangles.AddRange(corners.Take(count));
        }

        static Key KeyOf(in Vertex vertex, bool turns) => new(vertex.Position, vertex.Normal, vertex.Color, vertex.Uv, vertex.Surface, vertex.Seed, turns);
    }

    static BodyCorner CornerOf(in Vertex vertex)
    {
        var color = Vector3.Clamp(vertex.Color, Vector3.Zero, Vector3.One);
        color = new Vector3(MathF.Pow(color.X, 1.1f), MathF.Pow(color.Y, 1.1f), MathF.Pow(color.Z, 1.1f)) * MathF.Sqrt(SurfacePicture.LightAt(vertex.Position.Y, vertex.Surface));
        return new()
        {
            At = SurfacePicture.Place(vertex), Color = Bytes(new(color, vertex.SkyVisibility)), Extra = Bytes(new(vertex.Glow / 2, 0, 0, 0))
        };
    }

    static uint Bytes(Vector4 parts)
    {
        parts = Vector4.Clamp(parts, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)parts.X | (uint)parts.Y << 8 | (uint)parts.Z << 16 | (uint)parts.W << 24;
    }

    static uint Pack(Vector3 normal)
    {
        normal *= 127;
        return (byte)(sbyte)MathF.Round(normal.X) | (uint)(byte)(sbyte)MathF.Round(normal.Y) << 8 | (uint)(byte)(sbyte)MathF.Round(normal.Z) << 16;
    }
}
