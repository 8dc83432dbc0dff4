using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// Takes pictures of models by arithmetic alone: no graphics card, no window, on any thread. First it finds what is seen, then it
/// works out the light there, for day and night together, and at last develops the film.
/// </summary>
/// <param name="unit">Points that show one unit.</param>
/// <param name="day">The light by day, if it is wanted.</param>
/// <param name="night">The light when neon and windows are lit, if it is wanted.</param>
sealed unsafe partial class Pinhole(Eye eye, float unit, Exposure? day, Exposure? night)
{
    /// <summary>Points across and along each pixel, for smooth edges.</summary>
    public const int Oversize = 2;

    /// <summary>Rows of points that are lit at a time.</summary>
    const int Band = 128;

    readonly Raster _seen = new(withFaces: true);
    readonly SeenPoints _points = new();
    readonly SunMap _sun = new();
    readonly Hollows _hollows = new();
    readonly Lighting _lighting = new(eye.Way);
    int[] _normals = [];
    Frame _frame;

    public LampMap Lamps { get; } = new();

    /// <summary>For what the game lights by itself at night.</summary>
    public bool IsOnlyByDay { get; set; }

    Exposure? Night => IsOnlyByDay ? null : night;

    /// <summary>Has grown for something large, and is better made anew than kept.</summary>
    public bool IsLarge => _seen.Near.Length > 700_000;

    /// <summary>Decides what will be photographed.</summary>
    /// <param name="view">In units of the picture.</param>
    /// <param name="solid">The part of it in which the thing itself is seen, without its halos.</param>
    public void Aim(Rect view, Rect solid)
    {
        _frame = Frame.Of(view, solid, unit, out var size);
        _seen.Resize(size.Width, size.Height);
    }

    /// <summary>As a poster is seen: twelve units high.</summary>
    /// <param name="width">Like the height, in pixels.</param>
    public void AimAtPoster(int width, int height)
    {
        _frame = new(width * Oversize, height * Oversize, 0, 0, new Vector2(-width, height) * Oversize / 2 / unit);
        _seen.Resize(_frame.Width, _frame.Height);
    }

    /// <summary>Tells for each triangle whether it is in the picture: the others need no light.</summary>
    /// <param name="stands">On ground that hides what is below it.</param>
    public bool[] Look(List<Vertex> vertices, bool stands)
    {
        FindSeen(vertices, Matrix4x4.Identity, stands);
        bool[] isSeen = new bool[vertices.Count / 3];
        for (int y = 0; y < _seen.Height; y++)
            foreach (int face in _seen.Faces.AsSpan(y * _seen.Stride, _seen.Width)) if (face >= 0) isSeen[face] = true;
        return isSeen;
    }

    /// <summary>Of all triangles those that are wanted.</summary>
    public static List<Vertex> Keep(List<Vertex> vertices, bool[] isWanted)
    {
        List<Vertex> result = new(3 * isWanted.AsSpan().Count(true));
        var from = CollectionsMarshal.AsSpan(vertices);
        for (int i = 0; i < isWanted.Length; i++) if (isWanted[i]) result.AddRange(from.Slice(i * 3, 3));
        return result;
    }

    /// <summary>Lets the light in.</summary>
    /// <param name="all">What throws shadows.</param>
    /// <param name="stands"><inheritdoc cref="Look"/></param>
    /// <param name="hasWideHalos">Small pictures have no room for them: they would be seen as bright boxes.</param>
    public void Expose(List<Vertex> vertices, List<Vertex> all, Matrix4x4 place, bool stands, bool hasWideHalos = true)
    {
        _sun.Draw(all, place);
        FindSeen(vertices, place, stands);
        if (_normals.Length < _seen.Length) _normals = GC.AllocateUninitializedArray<int>(_seen.Length);
        day?.Clear(_seen, unit, _frame);
        Night?.Clear(_seen, unit, _frame);
        for (int row = 0; row < _seen.Height; row += Band)
        {
            _points.Sort(_seen, row, Math.Min(row + Band, _seen.Height), vertices, place, eye.HasPerspective);
            for (int surface = 0; surface < SeenPoints.Surfaces; surface++) Light(surface);
        }
        if (!eye.HasPerspective) _hollows.Find(_seen, _normals, unit);
        day?.SpreadHalos(hasWideHalos);
        Night?.SpreadHalos(hasWideHalos);
    }

    void FindSeen(List<Vertex> vertices, Matrix4x4 place, bool stands)
    {
        var corner = _frame.SolidCorner(unit);
        _seen.Clear(stands ? row => -(corner.Y - (row + 0.5f) / unit) / Iso.Flat * eye.Way.X + 1e-4f : null);
        _seen.Project(vertices, place * eye.ToPoints(unit, corner), eye.HasPerspective);
        _seen.Fill(vertices.Count);
    }

    /// <summary>All points of one surface.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Light(int surface)
    {
        Points p = default;
        int* spots = stackalloc int[8];
        var (from, end) = _points[surface];
        for (int i = from; i < end; i += 8)
        {
            int count = Math.Min(8, end - i);
            _points.Read(i, count, _seen.Faces, ref p, spots, out var parts);
            Patterns.Paint(surface, ref p);
            V sun = Clamp((V3.Dot(p.Normal, Footprint.ToSun) + F(p.Wrap)) / (1 + p.Wrap));
            if (Vector256.GreaterThanAny(sun, V.Zero)) sun *= _sun.LightAt(ref p, parts);
            V3 lamps = default;
            if (Lamps.HasLight)
            {
                lamps = Lamps.LightAt(ref p, out V shade);
                p.Open *= shade;
            }
            day?.Add(spots, count, _lighting.On(ref p, day.Mood, sun, default, p.Color, p.Gleam, p.Mirror) + p.Glow, p.Halo);
            Night?.Add(spots, count, _lighting.On(ref p, Night.Mood, sun, lamps, p.ColorAtNight, p.GleamAtNight, p.MirrorAtNight)
                + p.GlowAtNight, p.HaloAtNight);
            var normal = Whole(V3.Dot(p.Normal, eye.Right) * 127 + F(128)) | Whole(V3.Dot(p.Normal, eye.Up) * 127 + F(128)) << 8
                | Whole(V3.Dot(p.Normal, eye.Way) * 127 + F(128)) << 16 | Vector256.Create((int)(p.Edge * 255) << 24);
            for (int lane = 0; lane < count; lane++) _normals[spots[lane]] = normal[lane];
        }
    }
}
