using Catalogue;

namespace Server;

/// <summary>The news of the city: deeds of residents who are part of the story, and of those in the reader's mob.</summary>
sealed class News(Neighbours neighbours, Tournament tournament) : IFeed
{
    const long Week = 7 * Resident.Day;

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (id != FeedType.City) throw new Refusal(Refused.BadRequest);
        var wasShut = FindImpossibleRaids(reader);
        TextRotation turns = new();
        foreach (var deed in neighbours.Life.Deeds((now - Week) / Resident.Day * Resident.Day, now))
        {
            bool isForAll = IsNews(deed, neighbours.IsNamed);
            if (!isForAll && !IsNews(deed, number => neighbours.IsNamed(number) || reader.Mob.Has(ResidentDirectory.IdOf(number))))
                continue;
            if (neighbours.Gossip.Report(deed, turns, PlaceOf(deed), isForAll) is not { } text) continue;
            if (wasShut(deed)) continue;
            var entry = Tell(deed, text);
            if (tournament.FindBetter(deed) is not { } winner) yield return entry;
            else if (deed.Kind == DeedKind.Cup) yield return Credit(entry, winner);
        }
    }

    /// <summary>
    /// Returns a function that is true for raids that cannot have happened, because the victim had a shield
    /// after an attack by the reader. The simulation of the residents does not include these shields.
    /// </summary>
    public static Func<Deed, bool> FindImpossibleRaids(Player reader)
    {
        var raided = reader.Fights.Select(static row => row.Value).Where(static fight => !fight.IsFriendly)
            .ToLookup(static fight => fight.Defender, static fight => Util.GetLong(fight.Info, [FightField.Began]));
        return deed => deed.Kind == DeedKind.Raid
            && raided[ResidentDirectory.IdOf(deed.Whom)].Any(time => deed.Time > time && deed.Time < time + HoodOwner.ShieldOf(true));
    }

    /// <summary>Returns true if the reader knows one of the residents. For ordinary raids, the reader must know both.</summary>
    static bool IsNews(in Deed deed, Func<int, bool> isKnown)
    {
        if (deed.Kind is DeedKind.Lead or DeedKind.Cup) return true;
        bool isWhoKnown = isKnown(deed.Who), isWhomKnown = deed.Whom >= 0 && isKnown(deed.Whom);
        return isWhoKnown && isWhomKnown || (isWhoKnown || isWhomKnown) && Gossip.IsStory(deed);
    }

    /// <summary>
    /// Returns the entry for a deed. <see cref="Entry.From"/> is the resident who was successful: for a repelled raid, the defender.
    /// </summary>
    public static Entry Tell(in Deed deed, string text)
    {
        bool isHeld = deed is { Kind: DeedKind.Raid, Stars: 0 };
        Json people = Json.List();
        foreach (int number in (ReadOnlySpan<short>)[deed.Who, deed.Whom, deed.OnBehalfOf])
            people.Add(number < 0 ? "" : ResidentDirectory.IdOf(number));
        return new($"{deed.Time}.{deed.Who}", ResidentDirectory.IdOf(isHeld ? deed.Whom : deed.Who), deed.Time, text)
        {
            More = new Json { ["t"] = isHeld ? "held" : $"{deed.Kind}".ToLowerInvariant(), ["u"] = people, ["st"] = deed.Stars },
        };
    }

    /// <summary>Replaces the resident who won the tournament by the real player who was better.</summary>
    static Entry Credit(Entry entry, Player winner)
    {
        entry.More!["u"] = Json.List(winner.Id);
        return entry with { From = winner.Id };
    }

    /// <summary>Returns the placeholders for the residents in a text. The client replaces them by names.</summary>
    public static Func<int, string> PlaceOf(Deed deed) =>
        number => number < 0 ? "" : number == deed.Who ? "{0}" : number == deed.Whom ? "{1}" : "{2}";
}
