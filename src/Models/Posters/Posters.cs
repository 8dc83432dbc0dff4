namespace Models;

public static class Posters
{
    public static IReadOnlyList<Poster> All => [Boulevard.Make(), .. Places.All, Logo.Make("logo", PosterLight.Stage), Logo.Make("logo-off", PosterLight.Off), .. Talkers.All, .. Talents.All];
}
