namespace Game;

/// <summary>Loads the player's recent fights from the server.</summary>
static class FightLog
{
    /// <param name="callback">Receives the fights, newest first, or null if the request has failed.</param>
    public static void Fetch(string kind, Action<IReadOnlyList<PastFight>?> callback) =>
        IO.Api("feed/get_feeds", new() { ["type"] = kind, ["touid"] = User.instance.userId }, reply =>
        {
            List<PastFight> fights = [];
            for (int i = (reply.json?[kind]?.Count ?? 0) - 1; i >= 0; i--)
                fights.Add(PastFight.Of(reply.json![kind]![i]!));
            callback(reply.IsAccepted ? fights : null);
        }, IORequestOptions.Signed);
}
