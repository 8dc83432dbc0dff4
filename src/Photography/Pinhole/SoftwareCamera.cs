using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// Takes pictures of 3D models without a graphics card or a window, on any thread. It first determines what is
/// visible, then calculates the light there, for day and night at the same time, and finally develops the film.
/// </summary>
/// <param name="unit">Samples per unit.</param>
/// <param name="day">Light by day, or null if it is not needed.</param>
/// <param name="night">Light when neon signs and windows are lit, or null if it is not needed.</param>
sealed unsafe partial class SoftwareCamera(Viewpoint eye, float unit, Exposure? day, Exposure? night)
{
    /// <summary>Samples per pixel along each axis, for smooth edges.</summary>
    public const int SamplesPerAxis = 2;

    /// <summary>Number of rows of samples that are lit at a time.</summary>
    const int Band = 128;

    readonly Raster _seen = new(withFaces: true);
    readonly VisibleSamples _points = new();
    readonly ShadowMap _sun = new();
    readonly AmbientOcclusion _hollows = new();
    readonly Lighting _lighting = new(eye.Way);
    int[] _normals = []; // for each sample, three bytes for the normal and one for the clarity of edges
    Frame _frame;

    public LampMap Lamps { get; } = new();

    /// <summary>True for ground, because the game calculates its light at night.</summary>
    public bool IsOnlyByDay { get; set; }

    Exposure? Night => IsOnlyByDay ? null : night;

    /// <summary>True if the buffers have become so large that this object should not be kept.</summary>
    public bool IsLarge => _seen.Near.Length > 700_000;

    /// <summary>Sets the area that is photographed.</summary>
    /// <param name="view">The whole area, in units of the picture.</param>
    /// <param name="solid">The part in which the thing itself is visible, without its halos.</param>
    public void Aim(Rect view, Rect solid)
    {
        _frame = Frame.Of(view, solid, unit, out var size);
        _seen.Resize(size.Width, size.Height);
    }

    /// <summary>Sets the area for a poster, which is always twelve units high.</summary>
    /// <param name="width">In pixels, like the height.</param>
    public void AimAtPoster(int width, int height)
    {
        _frame = new(width * SamplesPerAxis, height * SamplesPerAxis, 0, 0, new Vector2(-width, height) * SamplesPerAxis / 2 / unit);
        _seen.Resize(_frame.Width, _frame.Height);
    }

    /// <summary>Returns for each triangle whether it is visible. The others need no light.</summary>
    /// <param name="stands">True if the thing stands on ground that hides everything below.</param>
    public bool[] FindVisible(List<Vertex> vertices, bool stands)
    {
        FindSeen(vertices, Matrix4x4.Identity, stands);
        bool[] isSeen = new bool[vertices.Count / 3];
        for (int y = 0; y < _seen.Height; y++)
            foreach (int face in _seen.Faces.AsSpan(y * _seen.Stride, _seen.Width)) if (face >= 0) isSeen[face] = true;
        return isSeen;
    }

    /// <summary>Returns the triangles that are wanted.</summary>
    public static List<Vertex> Keep(List<Vertex> vertices, bool[] isWanted)
    {
        List<Vertex> result = new(3 * isWanted.AsSpan().Count(true));
        var from = CollectionsMarshal.AsSpan(vertices);
        for (int i = 0; i < isWanted.Length; i++) if (isWanted[i]) result.AddRange(from.Slice(i * 3, 3));
        return result;
    }

    /// <summary>Calculates the light of the picture.</summary>
    /// <param name="all">Triangles that cast shadows.</param>
    /// <param name="stands">True if the thing stands on ground that hides everything below.</param>
    /// <param name="hasWideHalos">False for small pictures. They have no room for wide halos, which would look like bright boxes.</param>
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
            for (int surface = 0; surface < VisibleSamples.Surfaces; surface++) Light(surface);
        }
        if (!eye.HasPerspective) _hollows.Find(_seen, _normals, unit);
        day?.SpreadHalos(hasWideHalos);
        Night?.SpreadHalos(hasWideHalos);
    }

    /// <summary>Finds the nearest triangle for each sample.</summary>
    void FindSeen(List<Vertex> vertices, Matrix4x4 place, bool stands)
    {
        var corner = _frame.SolidCorner(unit);
        _seen.Clear(stands ? row => -(corner.Y - (row + 0.5f) / unit) / Iso.Flat * eye.Way.X + 1e-4f : null);
        _seen.Project(vertices, place * eye.ToPoints(unit, corner), eye.HasPerspective);
        _seen.Fill(vertices.Count);
    }

    /// <summary>Calculates the light of all samples of one surface.</summary>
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
