namespace Photography;

/// <summary>Takes posters, cards and portraits: pictures with perspective that can show many things.</summary>
public static class PosterCamera
{
    /// <summary>
    /// Side of the ground whose light is calculated, in units: Street for a poster, with only
    /// Behind units on the side of the camera, and Spot for a picture without a background.
    /// </summary>
    const int Street = 96, Behind = 24, Spot = 16;

    /// <summary>Maximum length of an edge in units. Longer ones are split, because many values are only calculated at corners.</summary>
    const float Longest = 0.8f;

    /// <summary>Height of a poster in units of the picture, whatever it shows. It determines the width of edges and halos.</summary>
    const float Height = 12;

    /// <summary>A model, which may appear several times on a poster.</summary>
    sealed class Prop(PosterObject stand)
    {
        public readonly ModelBuilder Kit = stand.Make();
        public List<Vertex> Vertices = [];
        public bool[] IsSeen = [];
        public Footprint? Footprint;
    }

    /// <summary>Takes the picture of a poster.</summary>
    /// <returns>Red, green, blue and opacity, top row first.</returns>
    public static byte[] Take(Poster poster)
    {
        var mood = poster.Light switch
        {
            PosterLight.Dusk => LightSetup.Dusk,
            PosterLight.Stage => LightSetup.Stage,
            PosterLight.Day => LightSetup.Day,
            _ => LightSetup.Stage with { IsNight = false },
        };
        Exposure exposure = new(mood with { FillFrom = Vector3.Normalize(new(0, 0.5f, -1)) });
        var (day, night) = mood.IsNight ? (default(Exposure), exposure) : (exposure, null);
        SoftwareCamera pinhole = new(EyeOf(poster), poster.Height * SoftwareCamera.SamplesPerAxis / Height, day, night);
        pinhole.AimAtPoster(poster.Width, poster.Height);

        var models = poster.Objects.DistinctBy(static stand => stand.Model).ToList();
        var props = models.AsParallel().ToDictionary(static stand => stand.Model, static stand => new Prop(stand));
        foreach (var prop in props.Values) prop.Vertices = Subdivision.Split(prop.Kit.Vertices, Longest);
        var all = Place(poster, props);
        Look(poster, props, pinhole.FindVisible(all, stands: false));
        models.Where(static stand => !stand.IsBackdrop).AsParallel().ForAll(stand => Shade(props[stand.Model]));
        LightUp(poster, props, pinhole.Lamps);
        pinhole.Expose(Place(poster, props), all, Matrix4x4.Identity, stands: false);
        return pinhole.DevelopPoster(poster.IsTransparent, poster.KeepsGlow);
    }

    static Viewpoint EyeOf(Poster poster) =>
        Viewpoint.Towards(Vector3.Normalize(poster.Eye - poster.Target))
            with { At = poster.Eye, Focus = Height / 2 / MathF.Tan(poster.FieldOfView * MathF.PI / 360) };

    static Matrix4x4 Turn(PosterObject stand) => Matrix4x4.CreateRotationY(stand.Yaw * MathF.PI / 180);

    /// <summary>Returns all triangles at their positions.</summary>
    static List<Vertex> Place(Poster poster, Dictionary<string, Prop> props)
    {
        List<Vertex> all = new(poster.Objects.Sum(stand => props[stand.Model].Vertices.Count));
        foreach (var stand in poster.Objects)
        {
            var turn = Turn(stand);
            foreach (var vertex in props[stand.Model].Vertices)
                all.Add(vertex with { Position = Vector3.Transform(vertex.Position, turn) + stand.At,
                    Normal = Vector3.TransformNormal(vertex.Normal, turn) });
        }
        return all;
    }

    /// <summary>Removes the triangles that are not visible on any copy of their model.</summary>
    static void Look(Poster poster, Dictionary<string, Prop> props, bool[] isSeen)
    {
        int first = 0;
        foreach (var stand in poster.Objects)
        {
            var prop = props[stand.Model];
            if (prop.IsSeen.Length == 0) prop.IsSeen = new bool[prop.Vertices.Count / 3];
            for (int i = 0; i < prop.IsSeen.Length; i++) prop.IsSeen[i] |= isSeen[first + i];
            first += prop.IsSeen.Length;
        }
        foreach (var prop in props.Values) prop.Vertices = SoftwareCamera.Keep(prop.Vertices, prop.IsSeen);
    }

    static void Shade(Prop prop)
    {
        BoundingBoxTree hits = new(prop.Kit.Vertices);
        Shading.Shade(prop.Vertices, hits);
        prop.Footprint = Footprint.Of(prop.Kit.Vertices, hits);
    }

    static void LightUp(Poster poster, Dictionary<string, Prop> props, LampMap lamps)
    {
        int side = poster.IsTransparent ? Spot : Street;
        Vector2 corner = new(-side / 2, poster.IsTransparent ? -side / 2 : Behind - side);
        LightPatch patch = new(corner, side * Footprint.Density);
        foreach (var stand in poster.Objects)
        {
            var (prop, turn) = (props[stand.Model], Turn(stand));
            Vector2 at = new(stand.At.X, stand.At.Z);
            foreach (var (position, way, color, radius) in prop.Kit.Lamps)
                patch.Add(new Lamp(Vector3.Transform(position, turn), Vector3.TransformNormal(way, turn), color, radius), at);
            if (prop.Footprint is { } footprint && stand.Yaw == 0) patch.Add(footprint, at); // a footprint cannot be turned
        }
        lamps.Take(patch, corner, side * Footprint.Density);
    }
}
