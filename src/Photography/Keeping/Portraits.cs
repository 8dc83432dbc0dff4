using System.Globalization;
using System.Text;

namespace Photography;

/// <summary>
/// Large pictures of single things, by name, as windows show them: a house as on its card, a person from head to foot. Each is taken
/// on first need and then kept. They stand in for the body that turns in a preview until it is there, so they stand just as it will.
/// </summary>
/// <param name="folder">Null keeps none.</param>
public sealed class Portraits(string? folder)
{
    /// <summary>Width of a stage, as part of its height, where that is least. How large somebody is there follows from it, because he needs room to turn; a house is as high as any stage.</summary>
    internal const float StageAspect = 1.46f;

    /// <summary>From any thread; one that has to be taken needs up to 0.2 s. Null when nobody knows how that looks.</summary>
    /// <returns>A PNG file.</returns>
    public byte[]? Load(string name)
    {
        Lazy<Poster?> poster = new(() => Find(name));
        var id = IdOf(name, poster);
        if (Read(name, id) is { } kept) return kept;
        if (poster.Value is null) return null;
        byte[] picture = Png.Write(poster.Value.Width, poster.Value.Height, PosterCamera.Take(poster.Value));
        if (PathOf(name) is { } path) KeptPicture.Write(path, id, picture);
        return picture;
    }

    /// <summary>Null when it has to be taken first.</summary>
    /// <inheritdoc cref="Load" path="/returns"/>
    public byte[]? Read(string name) => Read(name, IdOf(name, new(() => Find(name))));

    /// <summary>Seen from where the camera of a preview stands. Null when nobody knows how that looks.</summary>
    internal static Poster? Find(string name)
    {
        if (Cards.Portrait(name) is not { } portrait) return null;
        var toEye = Vector3.Normalize(portrait.Eye - portrait.Target);
        bool moves = (Kinds.Find($"{name}/idle") ?? Kinds.Find($"{name}/aim") ?? Kinds.Find(name)) is { Steps: > 1 };
        Diorama diorama = new() { Pitch = MathF.Asin(toEye.Y) * 180 / MathF.PI, Yaw = MathF.Atan2(toEye.X, toEye.Z) * 180 / MathF.PI };
        diorama.Camera.FieldOfView = portrait.Field;
        diorama.Subject = diorama.Add(new Model { Outline = BodyPlan.OutlineOf(portrait.Stands[0].Make().Vertices, moves) });
        diorama.Frame(Cast.Find(name) is null ? 1 : StageAspect);
        return portrait with { Eye = diorama.Camera.Position, Target = diorama.Camera.Position - toEye };
    }

    static PictureId IdOf(string name, Lazy<Poster?> poster) => new($"portrait {name}", typeof(Kit).Module, hash =>
    {
        if (poster.Value is not { } seen) return;
        hash.AppendData(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture,
            $"{seen.Width} {seen.Height} {seen.Eye} {seen.Target} {seen.Field} {seen.Light}")));
        foreach (var stand in seen.Stands) hash.Append(stand.Make());
    });

    byte[]? Read(string name, PictureId id)
    {
        using var kept = PathOf(name) is { } path ? KeptPicture.Read(path, id) : null;
        return kept?.Bytes.ToArray();
    }

    string? PathOf(string name) => folder is null ? null : Path.Combine(folder, $"{name.Replace('/', '-')}.portrait");
}
