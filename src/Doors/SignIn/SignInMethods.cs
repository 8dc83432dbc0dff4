using Doors.Games;
using Doors.Store;

namespace Doors.SignIn;

/// <summary>
/// Ways to sign in on each platform, besides playing as a guest. On
/// platforms without guests, the game tries the first one automatically.
/// </summary>
static class SignInMethods
{
    public static ILoginHandler[] Find(
        string platform, Mood mood, ProviderStandIn provider, GameServiceStandIn games, FBLoginHandler facebook)
    {
        GoogleLoginHandler google = new(new GoogleStandIn(mood, provider));
        GoogleBrowserLoginHandler googlePage = new(provider.PagesFor("gg"));
        return platform switch
        {
            ConfigPlatforms.Android => [facebook, new GPGLoginHandler(games, new PlayGamesStandIn(games, provider)), google],
            ConfigPlatforms.iOS => [facebook, new GCLoginHandler(games), google],
            ConfigPlatforms.WebGL => [facebook, googlePage],
            _ => [new SteamLoginHandler(Steam.instance!), new FBBrowserLoginHandler(provider.PagesFor("fb")), googlePage],
        };
    }
}
