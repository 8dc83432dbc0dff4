using System.Globalization;
using System.Text;

namespace Photography;

/// <summary>
/// Large pictures of single things, by name, as windows show them: a house as on its card, a person from head to foot. Each is taken
/// on first need and then kept.
/// </summary>
/// <param name="folder">Null keeps none.</param>
public sealed class Portraits(string? folder)
{
    /// <summary>From any thread; one that has to be taken needs up to 0.2 s. Null when nobody knows how that looks.</summary>
    /// <returns>A PNG file.</returns>
    public byte[]? Load(string name)
    {
        Lazy<Poster?> poster = new(() => Cards.Portrait(name));
        PictureId id = new($"portrait {name}", typeof(Kit).Module, hash =>
        {
            if (poster.Value is not { } seen) return;
            hash.AppendData(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture,
                $"{seen.Width} {seen.Height} {seen.Eye} {seen.Target} {seen.Field} {seen.Light}")));
            foreach (var stand in seen.Stands) hash.Append(stand.Make());
        });
        string? path = folder is null ? null : Path.Combine(folder, $"{name.Replace('/', '-')}.portrait");
        using var kept = path is null ? null : KeptPicture.Read(path, id);
        if (kept is not null) return kept.Bytes.ToArray();
        if (poster.Value is null) return null;
        byte[] picture = Png.Write(poster.Value.Width, poster.Value.Height, PosterCamera.Take(poster.Value));
        if (path is not null) KeptPicture.Write(path, id, picture);
        return picture;
    }
}
