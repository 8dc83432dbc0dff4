using Doors.Games;
using Doors.Purchases;
using Doors.Store;
using Doors.Updates;
using Doors.Videos;

namespace Doors;

/// <summary>
/// What a build for a shop, a network or a phone has beyond the game and its server. Stand-ins play the other side here. A game that
/// was published for players has nothing of this.
/// </summary>
public static class Outside
{
    /// <summary>In each run of the game: its services are there, and nobody has signed in yet.</summary>
    /// <param name="mood">Of all stand-ins.</param>
    /// <param name="shopSecret">With which shops sign their receipts. The game's server knows it.</param>
    public static void Open(Mood mood, string shopSecret)
    {
        switch (__Config.platform)
        {
            case ConfigPlatforms.Steam:
                Steam store = new(new StoreStandIn(mood), Environment.GetCommandLineArgs());
                store.Init();
                Invitations.instance.invitations = new StoreInvitations(store);
                break;
            case ConfigPlatforms.Android:
                new InAppUpdateManager(new UpdateStandIn(mood)).Init();
                break;
        }
        if (__Config.platform is ConfigPlatforms.Android or ConfigPlatforms.iOS)
        {
            _ = new SocialEventsHandler(new GameServiceStandIn(mood));
            RewardedAds.instance.videos = new RewardedVideos(new VideoStandIn(mood));
        }
        PurchaseHandler.instance.purchaseHandler = new PurchaseHandlerIAP(new PhoneShopStandIn(new(mood, shopSecret)));
    }
}
