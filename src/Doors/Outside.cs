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
/// What a build for a shop, a network or a phone has beyond the game and its server. Stand-ins play the other side here. A game that
/// was published for players has nothing of this.
/// </summary>
/// <param name="mood">Of all stand-ins.</param>
/// <param name="platform">One of <see cref="ConfigPlatforms"/>.</param>
public sealed class Outside(Mood mood, string platform) : IDisposable
{
    readonly ProviderStandIn? _provider = platform == ConfigPlatforms.Default ? null : new(mood);

    /// <summary>For the game's server: those who tell who a player is elsewhere.</summary>
    public IReadOnlyDictionary<string, Provider> Providers => _provider?.Settings ?? new Dictionary<string, Provider>();

    /// <summary>Pages and the like that belong to whoever runs the game for others; null where he is nobody.</summary>
    public Json? Addresses => _provider?.Addresses;

    /// <summary>In each run of the game: its services are there, and nobody has signed in yet.</summary>
    /// <param name="secrets">Of the game's server, which knows the one with which shops sign their receipts.</param>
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
        Till till = new(mood, secrets.Shop);
        PurchaseHandler.instance.purchaseHandler = platform == ConfigPlatforms.Steam ? new PurchaseHandlerSteam()
            : new PurchaseHandlerIAP(new PhoneShopStandIn(till));
        if (_provider is null) return;
        NetworkStandIn network = new(mood, _provider, till);
        var question = platform == ConfigPlatforms.iOS ? Launch.instance.Keep(() => new TrackingQuestionStandIn(mood)) : null;
        _ = new NetworkEvents(network, new(question));
        FBLoginHandler facebook = new(network);
        if (platform == ConfigPlatforms.WebGL) PurchaseHandler.instance.purchaseHandler = new PurchaseHandlerFacebook(network, facebook);
        if (platform != ConfigPlatforms.Steam) Bring(new FBInviteHandler(network, facebook));
        foreach (var way in SignInWays.Find(platform, mood, _provider, games, facebook)) Login.instance.Add(way);
    }

    static void Bring(FBInviteHandler friends)
    {
        Invitations.instance.invitations = friends;
        Main.instance!.OnHome += friends.CheckAppLinkAndSendFriendRequest;
    }

    public void Dispose() => _provider?.Dispose();
}
