namespace Catalogue;

/// <summary>Lists that players read. There is one of each for a player, his gang, a tournament or the whole city.</summary>
public static class FeedType
{
    public const string Wall = "profile_comments", Notifications = "notifications", MobGifts = "mob_gifts";

    /// <summary>What happens in the city, and the id of the only list of it; fights of one kind.</summary>
    public const string News = "misc_events", City = "global_events", MapNews = "map_events";

    /// <summary>A player's fights, and what stands before both names where only those for tournaments are wanted.</summary>
    public const string Attacks = "attacklogs", Defences = "defenselogs", OfTournaments = "tournament_";

    /// <summary>Those of both kinds that can be seen once more.</summary>
    public const string Replays = "user_game_replays";

    public const string CupNews = "tournament_events", CupChat = "tournament_comments", CupPrizes = "tournament_rewards";
    public const string GangChat = "clan_messages", BackupRequests = "clan_requests";
}
