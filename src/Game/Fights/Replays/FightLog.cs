namespace Game;

/// <summary>The player's fights of the last weeks, as the server keeps them.</summary>
static class FightLog
{
    /// <param name="callback">Told them, the last first; null when they could not be had.</param>
    public static void Fetch(string kind, Action<IReadOnlyList<PastFight>?> callback) =>
        IO.Api("feed/get_feeds", new() { ["type"] = kind, ["touid"] = User.instance.userId }, reply =>
        {
            List<PastFight> fights = [];
            for (int i = (reply.json?[kind]?.Count ?? 0) - 1; i >= 0; i--)
                fights.Add(PastFight.Of(reply.json![kind]![i]!));
            callback(reply.IsAccepted ? fights : null);
        }, IORequestOptions.Signed);
}
