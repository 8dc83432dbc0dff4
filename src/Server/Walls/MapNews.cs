using Catalogue;

namespace Server;

/// <summary>News that the client shows where players look for a target. Each list is about one kind of fights, or about jobs.</summary>
sealed class MapNews(Players players, Neighbours neighbours, GameContent authored) : IFeed
{
    const string Jobs = "job";

    /// <summary>Number of the latest entries that are returned.</summary>
    const int Shown = 60;

    const long Week = 7 * Resident.Day;

    /// <param name="id">Id of the reader, a colon, and the kind of fights.</param>
    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (id.Split(':') is not [var owner, var kind] || owner != reader.Id) throw new Refusal(Refused.BadRequest);
        TextRotation turns = new();
        var wasShut = News.FindImpossibleRaids(reader);
        var people = neighbours.Life.Deeds((now - Week) / Resident.Day * Resident.Day, now)
            .Where(deed => IsOf(kind, deed) && (IsKnown(deed.Who) || IsKnown(deed.Whom)) && !wasShut(deed))
            .Select(deed => neighbours.Gossip.Detail(deed, turns, News.PlaceOf(deed)) is { } text ? News.Tell(deed, text) : null);
        var fights = players.Real.SelectMany(static player => player.Fights)
            .Where(row => row.Value is { IsSettled: true, IsFought: true } && row.Value.Info[FightField.Kind]?.Text == kind)
            .Select(row => Tell(row.Key, row.Value, turns));
        return people.Concat(fights).OfType<Entry>().OrderBy(static entry => entry.Time).TakeLast(Shown);

        bool IsKnown(int number) => number >= 0 && (neighbours.IsNamed(number) || reader.Mob.Has(ResidentDirectory.IdOf(number)));
    }

    static bool IsOf(string kind, in Deed deed) => deed.Kind switch
    {
        DeedKind.Raid => kind == FightKind.Raid || kind == FightKind.OfRivals && (deed.EarlierAttacks > 0 || deed.OnBehalfOf >= 0),
        DeedKind.Boss => kind == FightKind.Boss,
        DeedKind.Job => kind == Jobs,
        _ => false,
    };

    /// <summary>Returns the entry for a fight of a real player, with the same texts as for residents.</summary>
    Entry? Tell(string id, Fight fight, TextRotation turns)
    {
        const short Attacker = 0, Defender = 1;
        var (time, info) = (Util.GetLong(fight.Info, [FightField.Ended]), fight.Info);
        Deed deed = new(time, fight.IsAgainstBoss ? DeedKind.Boss : DeedKind.Raid, Attacker, Defender)
        {
            Stars = (byte)(Util.GetBool(info, [FightField.IsWon]) ? Math.Max(1, Util.GetInt(info, [FightField.Stars])) : 0),
            What = BossHoods.RoundOf(fight.Defender, authored.Items)?.itemIdOrg ?? 0,
        };
        if (neighbours.Gossip.Detail(deed, turns, News.PlaceOf(deed)) is not { } text) return null;
        var entry = News.Tell(deed, text);
        entry.More!["u"] = Json.List(fight.Attacker, fight.IsAgainstBoss ? "" : fight.Defender);
        return entry with { Key = id, From = entry.From == ResidentDirectory.IdOf(Defender) ? fight.Defender : fight.Attacker };
    }
}
