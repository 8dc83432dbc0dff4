using System.Globalization;

namespace Server;

/// <summary>Who took how much from whom in the tournament: all that points come from.</summary>
sealed class CupNews(Tournament tournament, Players players, Neighbours neighbours, Outbox outbox) : IFeed, IFollowsTime
{
    public const string Type = "tournament_events";

    /// <summary>The newest.</summary>
    const int Shown = 100;

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        var cup = tournament.Cup;
        if (id != cup.Id) return []; // another one has begun meanwhile
        var visits = reader.Defences.Where(static row => row.Value.Type == Fight.Match).Select(static row => row.Key).ToHashSet();
        var own = players.Real.SelectMany(player => player.Fights.Where(row => Util.GetStr(row.Value.Info, ["trnm", "id"]) == cup.Id).Select(static row => Tell(row.Key, row.Value)));
        return Listen(cup.Start, now).TakeLast(Shown).Select(row => visits.Contains($"{row.Time}_{row.From}") ? Meet(row, reader) : row).Concat(own).OrderBy(static row => row.Time);
    }

    public bool IsOpenTo(string id, string user) => id == tournament.Cup.Id;

    public void Follow(long since, long now)
    {
        foreach (var entry in Listen(since, now)) outbox.Tell(Type, tournament.Cup.Id, entry, players[entry.From]);
    }

    IEnumerable<Entry> Listen(long from, long to)
    {
        foreach (var deed in neighbours.Life.Deeds(from, to))
        {
            if (deed.Kind == DeedKind.Match) yield return Tell($"{deed.Time}.{deed.Who}", Cast.IdOf(deed.Who), Cast.IdOf(deed.Whom), deed.Time, deed.Stars, deed.Points);
            else if (deed.Kind == DeedKind.Lead && neighbours.Gossip.Report(deed, name: News.PlaceOf(deed)) is { } text) yield return News.Tell(deed, text);
        }
    }

    static Entry Tell(string id, Fight fight) => Tell(
        id, fight.Attacker, fight.Defender, Util.GetLong(fight.Info, ["te"]), Util.GetInt(fight.Info, ["str"]), Util.GetInt(fight.Info, ["trnm", "p"]));

    static Entry Tell(string key, string who, string whom, long time, int stars, int points)
    {
        string text = stars == 0 ? "{0} came home from {1} without a star."
            : string.Create(CultureInfo.InvariantCulture, $"{{0}} took {stars} {(stars == 1 ? "star" : "stars")} from {{1}}.");
        return new(key, who, time, text) { More = new Json { ["t"] = "match", ["u"] = Json.List(who, whom), ["st"] = stars, ["p"] = points } };
    }

    /// <summary>It was the reader who was at home.</summary>
    static Entry Meet(Entry entry, Player reader)
    {
        var more = entry.More!.Copy();
        more["u"] = Json.List(entry.From, reader.Id);
        return entry with { More = more };
    }
}
