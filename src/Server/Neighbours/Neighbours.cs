using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// The other players that somebody meets who plays alone. They are the same at every start, with the named rivals of the design
/// among them; only what real players did to them is stored. Their ids are like everybody's.
/// </summary>
sealed class Neighbours(Drawer shared, Authored authored)
{
    public const int Count = 200;

    const int FirstId = 500_001, HighestLevel = 62;
    const long SecondsOfADay = 24 * 60 * 60;

    /// <summary>When the first of them came here: 1 January 2025.</summary>
    public const long Opened = 1_735_689_600;

    static readonly string[] Countries = ["us", "de", "br", "fr", "jp", "gb", "ca", "mx", "it", "es", "nl", "se", "au", "kr", "pl"];

    readonly Dictionary<string, Player> _players = [];
    HashSet<string>? _names;

    /// <summary>Null when the id is no neighbour's.</summary>
    public Player? this[string id]
    {
        get
        {
            if (_players.TryGetValue(id, out var player)) return player;
            if (!int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int number) || number is < FirstId or >= FirstId + Count) return null;
            return _players[id] = Make(id, number - FirstId);
        }
    }

    /// <summary>He has a name in the story.</summary>
    public bool IsNamed(Player player) => int.Parse(player.Id, CultureInfo.InvariantCulture) - FirstId < authored.Backstage.Rivals.Count;

    public IEnumerable<Player> All => Enumerable.Range(FirstId, Count).Select(id => this[id.ToString(CultureInfo.InvariantCulture)]!);

    public static string GangId(int index) => (700_001 + index).ToString(CultureInfo.InvariantCulture);

    public bool IsName(string name) => (_names ??= Enumerable.Range(0, Count).Select(NameOf).ToHashSet(StringComparer.OrdinalIgnoreCase)).Contains(name);

    string NameOf(int number) => RivalOf(number) is { } rival ? authored.Items.GetItemByName(rival.Item)!.locale.name : MadeUpNames.Make(number);

    /// <summary>The first ones are named in the design.</summary>
    Rival? RivalOf(int number) => number < authored.Backstage.Rivals.Count ? authored.Backstage.Rivals[number] : null;

    /// <summary>The design puts the rivals into gangs; half of the others have joined one too. -1 for none.</summary>
    int GangOf(int number)
    {
        var gangs = authored.Backstage.Gangs;
        if (RivalOf(number) is { } rival) return gangs.TakeWhile(gang => gang.Name != rival.Gang).Count() is var index && index < gangs.Count ? index : -1;
        return number % (2 * gangs.Count) is var drawn && drawn < gangs.Count ? drawn : -1;
    }

    Player Make(string id, int number)
    {
        Dice Part(int part) => new((ulong)(number * 4 + part)); // whatever is asked for first, he is always the same
        Dice dice = Part(0);
        var items = authored.Items;
        // Evenly spread, so there are always some near a player's own level.
        int named = authored.Backstage.Rivals.Count, level = RivalOf(number)?.Level ?? 1 + (number - named) * HighestLevel / (Count - named);
        int mansion = authored.Backstage.Rivals.Where(rival => rival.Level <= level).Max(rival => rival.Mansion);
        var faces = items.GetGroup("NPCS")!.items;
        var face = RivalOf(number) is { } rival ? items.GetItemByName(rival.Item)! : dice.Pick(faces);

        Player player = new(id, shared.Of(id), items);
        player.Stats.Beginning = () => StatsOf(level, Part(1), items);
        string race = dice.Pick(items.GetGroup("PLAYER_RACES")!.items).name, form = dice.Chance(0.5f) ? "f" : "", country = dice.Pick(Countries);
        long joined = Opened + dice.Below(300) * SecondsOfADay;
        player.Info.Beginning = () => new()
        {
            ["n"] = NameOf(number),
            ["r"] = race,
            ["rt"] = form,
            ["avh"] = $"item:{face.itemId}",
            ["mcd"] = Beginnings.CodeOf(id),
            ["cc"] = country,
            ["clid"] = GangOf(number) is >= 0 and var gang ? GangId(gang) : "",
            ["tj"] = joined,
            ["scsm"] = new Json { ["tcml"] = mansion - 1, ["units"] = Json.List() },
        };
        player.Hood.Beginning = () => new HoodPlan(items, mansion, 0.75 + number % 6 * 0.05, RivalOf(number)?.Style ?? (BuildStyle)(number % 5), Part(2)).Make();
        player.Researches.Beginning = () => ResearchesOf(mansion, items);
        return player;
    }

    /// <summary>What the mansion before his allowed.</summary>
    internal static Dictionary<string, long> ResearchesOf(int mansion, Items items) =>
        items.GetGroup("RESEARCHES")!.AllItems().Where(static item => item.masteryLevel == 0).ToDictionary(
            static item => item.itemId.ToString(CultureInfo.InvariantCulture),
            item => (long)item.masteries.Count(level => level.researchInfo!.requireResearchCentre!.info.requireItems.All(needed => needed.Key.masteryLevel < mansion - 1)));

    /// <summary>About what a player has reached who comes to this level by playing.</summary>
    static Dictionary<string, long> StatsOf(int level, Dice dice, Items items)
    {
        double eagerness = dice.Between(0.6f, 1.4f);
        long attacks = About(0.27), jobs = About(0.37), start = items.levelXPMap.GetValueOrDefault(level - 1), end = items.levelXPMap.GetValueOrDefault(level);
        return new()
        {
            ["l"] = level,
            ["xp"] = start + 1 + (long)((end - start - 1) * dice.Between(0f, 1f)),
            ["ac"] = attacks,
            ["aw"] = attacks * 85 / 100,
            ["aw_am"] = attacks * 60 / 100,
            ["dw"] = attacks * 14 / 100,
            ["ackl"] = attacks * 22,
            ["str"] = attacks * 2,
            ["bfw"] = Math.Min(40, level * 2 / 3),
            ["mic"] = jobs,
            ["mim"] = jobs / 7,
            ["mc"] = 6 + 2 * level,
            ["lc"] = dice.Below(level + 5),
            ["pdc"] = Math.Max(1, level * level / 30),
        };

        long About(double squared) => (long)(squared * level * level * eagerness) + 1;
    }
}
