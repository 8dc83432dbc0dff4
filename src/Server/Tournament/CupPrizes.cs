using Catalogue;

namespace Server;

/// <summary>What tournaments have brought a player. It waits until he takes it.</summary>
sealed class CupPrizes : IGifts
{
    /// <summary>The badge for those that wait.</summary>
    public const string Waiting = "trnmrwc";

    public IEnumerable<Entry> Read(string id, Player reader, long now) => id == reader.Id
        ? reader.Prizes.Select(static row => row.Value).OrderBy(static prize => prize.Key, StringComparer.Ordinal)
        : throw new Refusal(Refused.BadRequest);

    public Json Take(Player player, string key, Json reply) => player.Open(player.Prizes, Waiting, key, reply);
}
