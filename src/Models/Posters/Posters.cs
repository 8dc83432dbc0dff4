namespace Models;

public static class Posters
{
    public static IReadOnlyList<Poster> All =>
    [
        Boulevard.Make(), .. Places.All, Logo.Make("logo", PosterLight.Stage),
        Logo.Make("logo-off", PosterLight.StageWithoutNeon), .. Talkers.All, .. Talents.All, .. Rooms.All, .. Prizes.All,
    ];

    /// <summary>
    /// Returns the poster of a picture, or null. Posters that cover the screen have
    /// the name of the item in the catalogue: "SPLASH_BG" instead of "splash-bg".
    /// </summary>
    public static Poster? Find(string picture)
    {
        string item = picture.Replace('-', '_').ToUpperInvariant();
        return All.FirstOrDefault(it => it.Name == picture) ?? All.FirstOrDefault(it => it.Name == item);
    }
}
