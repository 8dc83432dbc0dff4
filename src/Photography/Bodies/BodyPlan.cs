using System.Runtime.InteropServices;

namespace Photography;

/// <summary>A corner of a body: what stays the same while it moves.</summary>
[StructLayout(LayoutKind.Sequential)]
struct BodyCorner
{
    /// <summary>Where it lies on the picture of its surface.</summary>
    public Vector2 At;

    /// <summary>Roots of the light it throws back, and how much of the sky it sees.</summary>
    public uint Color;

    /// <summary>How strongly it shines by itself, and how much the edges there may be drawn.</summary>
    public uint Extra;
}

/// <summary>Where a corner is in one pose.</summary>
[StructLayout(LayoutKind.Sequential)]
struct BodyPlace
{
    public Vector3 Position;
    public uint Normal;
}

/// <summary>Triangles of one surface.</summary>
/// <param name="Turns">They belong to what turns on a foot that stands still.</param>
readonly record struct BodyPart(int Surface, bool Turns, int First, int Count);

/// <summary>
/// A model made ready for the graphics card. That takes a moment, so it is done beside the game. Once it is there, the plan is given back.
/// </summary>
sealed class BodyPlan : IDisposable
{
    /// <summary>The graphics library counts corners in two bytes.</summary>
    const int Most = ushort.MaxValue;

    /// <summary>Poses of one movement; those in between are mixed from two.</summary>
    const int Poses = 16;

    /// <summary>
    /// PERF: when a player waits for it, poses and sides are shared out. More at once would take the game's own processors.
    /// </summary>
    const int Workers = 4;

    /// <summary>Somebody who jumps is higher than when he rests.</summary>
    const float Headroom = 1.1f;

    public BodyCorner[] Corners { get; init; } = [];
    public ushort[] Triangles { get; init; } = [];
    public List<BodyPart> Parts { get; init; } = [];

    /// <summary>What throws shadows.</summary>
    public List<BodyPart> Casters { get; init; } = [];

    /// <summary>All corners in their first pose, then in the next.</summary>
    public Span<BodyPlace> Places => PlacesIn(Room);

    /// <summary>Of the places: some megabytes for whoever moves.</summary>
    public required Block Room { get; init; }

    public int PoseCount { get; init; } = 1;

    /// <inheritdoc cref="Engine.Model.Outline"/>
    public Vector2[] Outline { get; init; } = [];

    /// <summary>From the upright axis, and up.</summary>
    public Vector2 Reach => new(Outline.Max(static at => at.X), Outline.Max(static at => at.Y));

    /// <summary>The shade at its foot.</summary>
    public Footprint Footprint { get; init; } = null!;

    /// <summary>By which it was turned, so that its front looks towards +z.</summary>
    public float Turn { get; init; }

    /// <summary>Two triangles from -1 to 1, once for each surface.</summary>
    public static BodyPlan Floor(params ReadOnlySpan<float> surfaces)
    {
        const int Side = 3; // as for all bodies it is no power of two, or shaders would be compiled for this one alone
        byte[] open = [.. Enumerable.Repeat<byte>(255, Side * Side)];
        ReadOnlySpan<Vector3> places = [new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1), new(-1, 0, -1)];
        BodyPlan plan = new()
        {
            Corners = new BodyCorner[places.Length], Triangles = [0, 1, 2, 0, 2, 3], Outline = [new(1, 0)],
            Footprint = new(0, 0, Side, Side, open, open), Room = RoomFor(places.Length),
        };
        for (int i = 0; i < places.Length; i++) plan.Places[i] = new() { Position = places[i], Normal = Pack(Vector3.UnitY) };
        foreach (float surface in surfaces) plan.Parts.Add(new((int)surface, false, 0, 6));
        return plan;
    }

    /// <param name="rest">The same body at rest. Corners that lie together there are one in all clips, so that one can pass into the other.</param>
    /// <param name="isForLater">Nobody waits for it: this thread does all of it.</param>
    public static BodyPlan Of(Kind kind, Kind rest, bool isForLater = false)
    {
        int workers = isForLater ? 1 : Workers;
        bool moves = kind.Steps > 1;
        var make = kind.Near ?? kind.Make;
        List<Vertex> first = make(0).Vertices, still = moves && rest != kind ? Another(rest.Near ?? rest.Make, 0) : first, kept = first;
        var outline = OutlineOf(still, moves); // the same in all clips, or the camera would jump from one to the other
        if (still.Count != first.Count) still = first;
        Vector2 reach = new(outline.Max(static at => at.X), outline.Max(static at => at.Y));
        Hits hits = new(first);
        Weaver weaver = new();
        bool[]? isSeen = null;
        if (kind.TurnsOnFoot)
        {
            Shading.Shade(first, hits);
            var turning = FindTurning(first, make(0.3f).Vertices);
            weaver.Add(first, still, turning);
            weaver.AddCasters(still, turning, reach);
        }
        else
        {
            // What nobody ever sees is left out. Of somebody who moves, that is told by the far ends of his way.
            isSeen = FindSeen(moves ? [PoseAt(Poses / 4) ?? first, PoseAt(Poses * 3 / 4) ?? first] : [first], reach, workers);
            kept = Pinhole.Keep(first, isSeen);
            var seen = still = moves ? Pinhole.Keep(still, isSeen) : kept;
            if (!moves) still = kept = Finish.Split(kept, 0.8f); // large triangles would have no corners to be dark in
            Shading.Shade(kept, hits);
            weaver.Add(kept, still, null);
            weaver.AddCasters(seen, null, reach);
        }
        float turn = kind is { Moves: true, TurnsOnFoot: false } ? -MathF.PI / 2 : -MathF.PI / 4;
        return new()
        {
            Corners = [.. weaver.Corners], Triangles = [.. weaver.Triangles], Parts = weaver.Parts, Casters = weaver.Casters,
            Room = PlacesOf(moves && isSeen is not null ? WholeOf(weaver.From, isSeen) : weaver.From, moves ? first : kept,
                moves ? PoseAt : null, Matrix4x4.CreateRotationY(turn), workers),
            PoseCount = moves ? Poses : 1, Outline = outline, Footprint = Footprint.Of(first, hits), Turn = turn,
        };

        // Null when something has come or gone: it cannot be mixed.
        List<Vertex>? PoseAt(int pose) =>
            Another(make, (float)pose / Poses) is var vertices && vertices.Count == first.Count ? vertices : null;

        List<Vertex> Another(Func<float, Kit> make, float phase)
        {
            Kit.Expect(first.Count);
            return make(phase).Vertices;
        }
    }

    /// <summary>Marks the triangles that are seen from any side, from as high as in the hood and from nearly level.</summary>
    /// <param name="poses">The same triangles in different places.</param>
    /// <param name="reach">From the upright axis, and up.</param>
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
                var eye = Eye.Towards(Vector3.Normalize(new(x, height, z)));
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

    static bool[] FindTurning(List<Vertex> one, List<Vertex> other) => [.. one.Select((vertex, i) => vertex.Position != other[i].Position)];

    /// <summary>The corners of the smallest bulging shape round all of them, seen beside the axis, from below.</summary>
    /// <param name="moves">Then it needs room over its head.</param>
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

    /// <summary>Where corners that were kept lie among all.</summary>
    static List<int> WholeOf(List<int> kept, bool[] isSeen)
    {
        List<int> whole = [];
        for (int i = 0; i < isSeen.Length; i++) if (isSeen[i]) whole.AddRange([3 * i, 3 * i + 1, 3 * i + 2]);
        return kept.ConvertAll(corner => whole[corner]);
    }

    /// <param name="poseAt">Null for what does not move. A pose that it does not know is as the one before.</param>
    static Block PlacesOf(List<int> from, List<Vertex> first, Func<int, List<Vertex>?>? poseAt, Matrix4x4 turn, int workers)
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
                if (before is not null) Kit.Reuse(before); // not the last one: nothing stays behind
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

    public static unsafe Block RoomFor(int places) => new(places * sizeof(BodyPlace));

    static Span<BodyPlace> PlacesIn(Block room) => MemoryMarshal.Cast<byte, BodyPlace>(room.Bytes);

    /// <summary>Of four workers every one gets each fourth.</summary>
    static void ShareOut(int count, int workers, Action<IEnumerable<int>> work)
    {
        if (workers == 1) work(Enumerable.Range(0, count));
        else Parallel.For(0, workers, worker => work(Enumerable.Range(0, count).Where(i => i % workers == worker)));
    }

    /// <summary>Makes one corner of all that lie together, and sorts the triangles by their surfaces.</summary>
    sealed class Weaver
    {
        readonly record struct Key(Vector3 Position, Vector3 Normal, Vector3 Color, Vector2 Uv, float Surface, float Seed, bool Turns);

        readonly Dictionary<Key, ushort> _known = [];

        /// <summary>For each corner the one of the model from which it was made.</summary>
        public List<int> From { get; } = [];

        public List<BodyCorner> Corners { get; } = [];
        public List<ushort> Triangles { get; } = [];
        public List<BodyPart> Parts { get; } = [];
        public List<BodyPart> Casters { get; } = [];

        /// <param name="still">Decides which of them lie together.</param>
        public void Add(List<Vertex> vertices, List<Vertex> still, bool[]? turning)
        {
            SortedDictionary<(int Surface, bool Turns), List<ushort>> parts = [];
            for (int i = 0; i < vertices.Count && Corners.Count < Most; i++)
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

        /// <summary>What throws shadows: not what is so small that nobody would miss them.</summary>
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
        return new() { At = SurfacePicture.Place(vertex), Color = Bytes(new(color, vertex.Open)), Extra = Bytes(new(vertex.Glow / 2, 0, 0, 0)) };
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
