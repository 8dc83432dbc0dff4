/*
 * Lists a tournament's fights by combining the residents' simulated deeds with the fights kept by
 * real players. Read replaces the defender and stars of a deed if the reader's own defences show
 * that the attack hit the reader instead. OnTimer sends new deeds to readers as they were
 * simulated, without that replacement. The Tell overloads for fights give both sources the same
 * form.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The fights of a tournament. All points come from these fights.</summary>
sealed class CupNews(Tournament tournament, Players players, Neighbours neighbours, Outbox outbox) : IFeed, IPeriodicTask
{
    /// <summary>Number of fights between residents that are listed. Older ones are omitted.</summary>
    const int Shown = 100;

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (tournament.FindCurrentOrLast(id) is not { } cup) return [];
        // Grouped by time, because a deed is matched to a defence by its time and attacker. A time
        // without a defence gives an empty group, not an error.
        var visits = reader.Defences.Select(static row => row.Value).Where(static defence => defence.Type == FightKind.Match)
            .ToLookup(static defence => defence.Time);
        Deed[] deeds = [.. neighbours.Life.Deeds(cup.Start, Math.Min(now, cup.End)).Where(IsNews)];
        // The index is taken before filtering, so the last 100 deeds stay, and earlier ones only
        // if they hit the reader. With 250 deeds, those from index 150 on stay in any case.
        var people = deeds.Index().Select(deed => (deed.Index, Deed: deed.Item, Visit: FindVisit(deed.Item)))
            .Where(row => row.Index >= deeds.Length - Shown || row.Visit is not null)
            .Select(row => row.Visit is { } visit ? Tell(row.Deed, reader.Id, Challenges.GetStars(visit)) : Tell(row.Deed));
        var fights = players.Real.SelectMany(static player => player.Fights)
            .Where(row => Util.GetStr(row.Value.Info, ["trnm", "id"]) == cup.Id);
        return people.Concat(fights.Select(static row => Tell(row.Key, row.Value.Attacker, row.Value.Defender, row.Value.Info)))
            .OrderBy(static row => row.Time);

        Defence? FindVisit(in Deed deed) // the reader may have been attacked instead of a resident
        {
            foreach (var visit in visits[deed.Time])
                if (deed.Kind == DeedKind.Match && visit.Attacker == ResidentDirectory.IdOf(deed.Who)) return visit;
            return null;
        }
    }

    /// <summary>Returns the news of a fight between players.</summary>
    /// <param name="id">Id of the fight.</param>
    public static Entry Tell(string id, string attacker, string defender, Json result) => Tell(
        id, attacker, defender, Util.GetLong(result, [FightField.Ended]),
        Util.GetInt(result, [FightField.Stars]), Util.GetInt(result, ["trnm", "p"]));

    public bool IsOpenTo(string id, string user) => tournament.FindCurrentOrLast(id) is not null;

    public void OnTimer(long since, long now)
    {
        foreach (var deed in neighbours.Life.Deeds(since, now))
            if (IsNews(deed))
                outbox.NotifyReaders(FeedType.CupNews, tournament.Cup.Id, Tell(deed),
                    players[ResidentDirectory.IdOf(deed.Who)], players[ResidentDirectory.IdOf(deed.Whom)]);
    }

    /// <summary>
    /// A lead is news only if FindBetter returns nothing for it. Matches skip that test, because
    /// &amp;&amp; binds more tightly than ||.
    /// </summary>
    bool IsNews(Deed deed) => deed.Kind == DeedKind.Match || deed.Kind == DeedKind.Lead && tournament.FindBetter(deed) is null;

    Entry Tell(Deed deed) => deed.Kind == DeedKind.Lead
        ? News.Tell(deed, neighbours.Gossip.Report(deed, name: News.PlaceOf(deed))!)
        : Tell(deed, ResidentDirectory.IdOf(deed.Whom), deed.Stars);

    /// <summary>Returns the news of a resident's fight, which can have another defender and result than in the simulation.</summary>
    static Entry Tell(in Deed deed, string defender, int stars) =>
        Tell($"{deed.Time}.{deed.Who}m", ResidentDirectory.IdOf(deed.Who), defender, deed.Time, stars, deed.Points);

    static Entry Tell(string key, string who, string whom, long time, int stars, int points)
    {
        // The doubled braces leave {0} and {1} in the text as placeholders, in the order of the
        // ids in "u" below. One star gives "{0} took 1 star from {1}."
        string text = stars == 0 ? "{0} came home from {1} without a star."
            : string.Create(CultureInfo.InvariantCulture, $"{{0}} took {stars} {(stars == 1 ? "star" : "stars")} from {{1}}.");
        Json more = new() { ["t"] = "match", ["u"] = Json.List(who, whom), ["st"] = stars, ["p"] = points };
        return new(key, who, time, text) { More = more };
    }
}
