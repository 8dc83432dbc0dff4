using Catalogue;

namespace Server;

/// <summary>A player's prizes from tournaments. They are kept until the player takes them.</summary>
sealed class CupPrizes : IGifts
{
    /// <summary>Key of the badge for prizes that are waiting.</summary>
    public const string Waiting = "trnmrwc";

    public IEnumerable<Entry> Read(string id, Player reader, long now) => id == reader.Id
        ? reader.Prizes.Select(static row => row.Value).OrderBy(static prize => prize.Key, StringComparer.Ordinal)
        : throw new Refusal(Refused.BadRequest);

    public Json Take(Player player, string key, Json reply) => player.Open(player.Prizes, Waiting, key, reply);
}
