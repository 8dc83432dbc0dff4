using System.Globalization;
using System.Text;

namespace Photography;

/// <summary>
/// Large pictures of single things for windows: a house as on its card, a person from head to foot. They are taken when first
/// needed, and then stored. A preview shows the picture until its 3D model is ready, so both must have the same position and size.
/// </summary>
/// <param name="folder">Null to store nothing.</param>
public sealed class Portraits(string? folder)
{
    /// <summary>
    /// The smallest ratio of width to height that a preview can have. It determines the size of
    /// a person, because people need room to turn. A house is always as high as the preview.
    /// </summary>
    internal const float StageAspect = 1.46f;

    /// <summary>
    /// Returns the picture, or null if there is no such thing. Can be called on any thread. Taking a new picture takes up to 0.2 seconds.
    /// </summary>
    /// <returns>A PNG file.</returns>
    public byte[]? Load(string name)
    {
        Lazy<Poster?> poster = new(() => Find(name));
        var id = IdOf(name, poster);
        if (Read(name, id) is { } kept) return kept;
        if (poster.Value is null) return null;
        byte[] picture = Png.Write(poster.Value.Width, poster.Value.Height, PosterCamera.Take(poster.Value));
        if (PathOf(name) is { } path) PictureFile.Write(path, id, picture);
        return picture;
    }

    /// <summary>Returns the picture if it is stored, and null if it has to be taken first.</summary>
    /// <inheritdoc cref="Load" path="/returns"/>
    public byte[]? Read(string name) => Read(name, IdOf(name, new(() => Find(name))));

    /// <summary>Returns a poster with the thing, seen from the camera of a preview, or null if there is no such thing.</summary>
    internal static Poster? Find(string name)
    {
        if (Cards.Portrait(name) is not { } portrait) return null;
        var toEye = Vector3.Normalize(portrait.Eye - portrait.Target);
        bool moves = (Kinds.Find($"{name}/idle") ?? Kinds.Find($"{name}/aim") ?? Kinds.Find(name)) is { FrameCount: > 1 };
        Diorama diorama = new() { Pitch = MathF.Asin(toEye.Y) * 180 / MathF.PI, Yaw = MathF.Atan2(toEye.X, toEye.Z) * 180 / MathF.PI };
        diorama.Camera.FieldOfView = portrait.FieldOfView;
        diorama.Subject = diorama.Add(new Model { Outline = ModelMesh.OutlineOf(portrait.Objects[0].Make().Vertices, moves) });
        diorama.Frame(Cast.Find(name) is null ? 1 : StageAspect);
        return portrait with { Eye = diorama.Camera.Position, Target = diorama.Camera.Position - toEye };
    }

    static PictureId IdOf(string name, Lazy<Poster?> poster) => new($"portrait {name}", typeof(ModelBuilder).Module, hash =>
    {
        if (poster.Value is not { } seen) return;
        hash.AppendData(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture,
            $"{seen.Width} {seen.Height} {seen.Eye} {seen.Target} {seen.FieldOfView} {seen.Light}")));
        foreach (var stand in seen.Objects) hash.Append(stand.Make());
    });

    byte[]? Read(string name, PictureId id)
    {
        using var kept = PathOf(name) is { } path ? PictureFile.Read(path, id) : null;
        return kept?.Bytes.ToArray();
    }

    string? PathOf(string name) => folder is null ? null : Path.Combine(folder, $"{name.Replace('/', '-')}.portrait");
}
