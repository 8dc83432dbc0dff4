using Doors.Games;
using Doors.Network;
using Doors.Page;
using Doors.Phone;
using Doors.Purchases;
using Doors.Push;
using Doors.Reviews;
using Doors.SignIn;
using Doors.Store;
using Doors.Updates;
using Doors.Videos;
using Server;

namespace Doors;

/// <summary>
/// External services of builds for stores, networks and phones, all of them simulated. The published game doesn't contain them.
/// </summary>
/// <param name="mood">Behaviour of all simulated services.</param>
/// <param name="platform">One of <see cref="ConfigPlatforms"/>.</param>
public sealed class SimulatedServices(Mood mood, string platform) : IDisposable
{
    readonly ProviderStandIn? _provider = platform == ConfigPlatforms.Default ? null : new(mood);

    /// <summary>Sign-in providers, for the game's server.</summary>
    public IReadOnlyDictionary<string, Provider> Providers => _provider?.Settings ?? new Dictionary<string, Provider>();

    /// <summary>Addresses of the operator's web pages; null for the default platform.</summary>
    public Json? Addresses => _provider?.Addresses;

    /// <summary>Connects the services to the game. Called for each game after its services exist, and before the player signs in.</summary>
    /// <param name="secrets">Secrets of the game's server. Simulated stores sign their receipts with one of them.</param>
    public void Open(Secrets secrets)
    {
        GameServiceStandIn games = new(mood);
        switch (platform)
        {
            case ConfigPlatforms.Steam:
                StoreStandIn client = new(mood);
                Steam store = new(client, Environment.GetCommandLineArgs());
                store.Init();
                Main.instance!.Node.Attach(new SteamAchievement(client, "FIRST_STEPS"));
                Invitations.instance.invitations = new StoreInvitations(store);
                break;
            case ConfigPlatforms.Android:
                new InAppUpdateManager(new UpdateStandIn(mood)).Init();
                break;
            case ConfigPlatforms.WebGL:
                _ = new PushMessages(new BrowserBridge(new WebPageStandIn(mood)));
                UIController.instance!.ShowWebGlEdgeBlend();
                break;
        }
        if (platform is ConfigPlatforms.Android or ConfigPlatforms.iOS)
        {
            _ = new SocialEventsHandler(games);
            _ = new PushMessages(new PushStandIn(mood));
            IPhone.instance = new PhoneStandIn(mood);
            IStoreReviews.instance = new ReviewStandIn(mood);
            RewardedAds.instance.videos = new RewardedVideos(new VideoStandIn(mood));
        }
        PaymentStandIn till = new(mood, secrets.Shop);
        PurchaseHandler.instance.purchaseHandler = platform == ConfigPlatforms.Steam ? new PurchaseHandlerSteam()
            : new PurchaseHandlerIAP(new PhoneShopStandIn(till));
        if (_provider is null) return;
        NetworkStandIn network = new(mood, _provider, till);
        var question = platform == ConfigPlatforms.iOS ? Launch.instance.GetOrCreate(() => new TrackingQuestionStandIn(mood)) : null;
        _ = new NetworkEvents(network, new(question));
        FBLoginHandler facebook = new(network);
        if (platform == ConfigPlatforms.WebGL) PurchaseHandler.instance.purchaseHandler = new PurchaseHandlerFacebook(network, facebook);
        if (platform != ConfigPlatforms.Steam) Bring(new FBInviteHandler(network, facebook));
        foreach (var way in SignInMethods.Find(platform, mood, _provider, games, facebook)) Login.instance.Add(way);
    }

    static void Bring(FBInviteHandler friends)
    {
        Invitations.instance.invitations = friends;
        Main.instance!.OnHomeShown += friends.CheckAppLinkAndSendFriendRequest;
    }

    public void Dispose() => _provider?.Dispose();
}
