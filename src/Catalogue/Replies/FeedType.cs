namespace Catalogue;

/// <summary>Types of feeds. Each feed belongs to a player, a gang, a tournament or the whole city.</summary>
public static class FeedType
{
    public const string Wall = "profile_comments", Notifications = "notifications", MobGifts = "mob_gifts";

    /// <summary>News of the city, the id of the only feed of this type, and news about one kind of fight.</summary>
    public const string News = "misc_events", City = "global_events", MapNews = "map_events";

    /// <summary>
    /// Fights in which the player attacked or was attacked. The last value is a prefix for both that selects tournament fights only.
    /// </summary>
    public const string Attacks = "attacklogs", Defences = "defenselogs", OfTournaments = "tournament_";

    /// <summary>The player's fights that have a replay.</summary>
    public const string Replays = "user_game_replays";

    public const string CupNews = "tournament_events", CupChat = "tournament_comments", CupPrizes = "tournament_rewards";
    public const string GangChat = "clan_messages", BackupRequests = "clan_requests";
}
