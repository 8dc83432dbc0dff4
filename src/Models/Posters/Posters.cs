namespace Models;

public static class Posters
{
    public static IReadOnlyList<Poster> All =>
    [
        Boulevard.Make(), .. Places.All, Logo.Make("logo", PosterLight.Stage),
        Logo.Make("logo-off", PosterLight.Off), .. Talkers.All, .. Talents.All, .. Rooms.All, .. Prizes.All,
    ];

    /// <summary>Those that cover the screen are called like the item of the catalogue, not like its picture.</summary>
    public static Poster? Find(string picture)
    {
        string item = picture.Replace('-', '_').ToUpperInvariant();
        return All.FirstOrDefault(it => it.Name == picture) ?? All.FirstOrDefault(it => it.Name == item);
    }
}
