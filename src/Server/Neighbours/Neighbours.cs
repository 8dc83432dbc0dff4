using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// The residents as players see them. Their records follow the simulation in <see cref="Life"/>.
/// Only what real players did to them is stored. Their ids have the same format as those of real players.
/// </summary>
sealed class Neighbours(RecordStore shared, GameContent authored)
{
    public const int Count = ResidentDirectory.Count;

    const string Founded = "founded";
    const ulong Seed = 1;

    /// <summary>Time at which the first resident arrived: 1 January 2025.</summary>
    public const long Opened = 1_735_689_600;

    /// <summary>Seconds between two snapshots of the simulation.</summary>
    const long BetweenMoments = 4 * Resident.Day;

    static readonly string[] Countries = ["US", "DE", "BR", "FR", "JP", "GB", "CA", "MX", "IT", "ES", "NL", "SE", "AU", "KR", "PL"];

    readonly Dictionary<string, (Player Player, int Mansion)> _players = [];
    readonly Rows<long> _numbers = shared.Numbers("number");

    /// <summary>Snapshots of the simulation, by their time.</summary>
    readonly Rows<string> _moments = shared.Texts("life");

    HashSet<string>? _names;
    Dictionary<string, Items.ItemConf>? _reputations;
    ResidentDirectory? _cast;
    Life? _life;
    Gossip? _gossip;
    long _written, _lived;

    /// <summary>
    /// True if all residents can be raided, for testing. They are only protected by a shield after an attack by a player.
    /// </summary>
    public bool IsOpen { private get; init; }

    Followers Followers => field ??= new(authored.Items);

    ResidentDirectory Cast => _cast ??= new(authored.Items, authored.Backstage);

    /// <summary>Time of the current call in Unix seconds.</summary>
    public long Now { get; set; }

    /// <summary>The simulation, which is continued up to the time of the current call.</summary>
    public Life Life
    {
        get
        {
            if (_life is null || _lived != Now) Live(_lived = Now);
            return _life!;
        }
    }

    public Gossip Gossip => _gossip ??= new(authored.Items, Life.People);

    /// <summary>
    /// Sets the start of the simulation when the first player arrives. All cities that start on the same day are identical.
    /// </summary>
    public void StartSimulation(long now)
    {
        if (!_numbers.Has(Founded)) _numbers[Founded] = now / Resident.Day * Resident.Day;
    }

    void Live(long now)
    {
        StartSimulation(now);
        _life ??= Begin(now);
        while (_written + BetweenMoments <= now)
        {
            _life.Live(_written += BetweenMoments);
            if (_written <= now - Life.Remembered - BetweenMoments) continue; // a later snapshot is sufficient
            _moments[$"{_written}"] = _life.Write(_written);
            foreach (long old in MomentsUntil(_written - Life.Remembered - BetweenMoments)) _moments.Remove($"{old}");
        }
        _life.Live(now);
    }

    /// <summary>
    /// Continues from a snapshot that is old enough, so that all recent deeds are calculated again. Everything before it stays as it was.
    /// </summary>
    Life Begin(long now)
    {
        _written = MomentsUntil(now - Life.Remembered).DefaultIfEmpty(_numbers[Founded]).Max();
        return new(authored.Items, authored.Backstage, Seed, _numbers[Founded], _moments[$"{_written}"]);
    }

    long[] MomentsUntil(long time) =>
        [.. _moments.Select(static row => long.Parse(row.Key, CultureInfo.InvariantCulture)).Where(moment => moment <= time)];

    /// <summary>Returns null if the id does not belong to a resident.</summary>
    public Player? this[string id]
    {
        get
        {
            if (ResidentDirectory.NumberOf(id) is not (>= 0 and var number)) return null;
            int mansion = Life.People[number].Figures.Mansion;
            if (_players.TryGetValue(id, out var known) && known.Mansion == mansion) return known.Player;
            var player = Make(id, Life.People[number], mansion);
            _players[id] = (player, mansion);
            return player;
        }
    }

    /// <summary>Returns true if the resident is part of the story.</summary>
    public bool IsNamed(int number) => Cast.RivalOf(number) is not null;

    public IEnumerable<Player> All => Enumerable.Range(0, Count).Select(number => this[ResidentDirectory.IdOf(number)]!);

    public static string GangId(int index) => (700_001 + index).ToString(CultureInfo.InvariantCulture);

    /// <summary>Returns the residents who are members of a gang.</summary>
    public IEnumerable<Resident> MembersOf(string gang) => gang == "" ? [] : Life.People.Where(person => person.GangId == gang);

    public bool IsName(string name) =>
        (_names ??= Enumerable.Range(0, Count).Select(Cast.NameOf).ToHashSet(StringComparer.OrdinalIgnoreCase)).Contains(name);

    Player Make(string id, Resident person, int mansion)
    {
        int number = person.Number;
        Dice Part(int part) => new((ulong)(number * 4 + part)); // separate dice, so that the result does not depend on the order of access
        Dice dice = Part(0);
        var items = authored.Items;
        var rival = Cast.RivalOf(number);
        var face = rival is not null ? items.GetItemByName(rival.Item)!
            : dice.Pick([.. items.GetGroup("NPCS")!.items.Where(npc => MadeUpNames.Fits(person.Name, isWoman: FormOf(npc) == "f"))]);

        Player player = new(id, shared.ForOwner(id), items);
        player.Stats.Computed = new(
            Life.Keys, (key, added) => Life.FigureOf(number, key) + added, (key, value) => value - Life.FigureOf(number, key));
        Facts facts = new(player, items);
        var reputations =
            _reputations ??= items.reputations.ToDictionary(static chain => chain.itemId.ToString(CultureInfo.InvariantCulture));
        player.Achievements.Computed = new(reputations.Keys,
            (id, _) => reputations.TryGetValue(id, out var chain) ? items.CountReached(chain, facts) : 0, static (_, level) => level);
        string race = dice.Pick(items.GetGroup("PLAYER_RACES")!.items).name, country = dice.Pick(Countries);
        long joined = Opened + dice.Below(300) * Resident.Day;
        player.Info.Defaults = () => new()
        {
            [PlayerInfo.Name] = person.Name,
            [PlayerInfo.Race] = race,
            ["rt"] = FormOf(face),
            [PlayerInfo.Avatar] = $"item:{face.itemId}",
            [PlayerInfo.MobCode] = Beginnings.CodeOf(id),
            ["cc"] = country,
            [PlayerInfo.Gang] = person.GangId,
            [PlayerInfo.Joined] = joined,
            [PlayerInfo.HoodSummary] = new Json { [PlayerInfo.Mansion] = mansion - 1, ["units"] = Followers.Of(mansion) },
        };
        string[] changing =
        [
            PlayerInfo.LastActive, PlayerInfo.CashCounted, PlayerInfo.ProductCounted, PlayerInfo.ShieldEnd,
            PlayerInfo.Cup, PlayerInfo.League,
        ];
        player.Info.Computed = new(changing, (key, stored) => key switch
        {
            PlayerInfo.Cup => (person.Contest + Contest.Read(stored, Life.Cup.Id)).Write(Life.Cup.Id),
            PlayerInfo.League => person.League,
            PlayerInfo.LastActive => person.Came,
            // When residents go online, they leave at least the minimum loot in the hood.
            PlayerInfo.CashCounted => Math.Max(person.Came - (long)(ResidentTarget.LeastHours * Resident.Hour), stored?.Whole ?? 0),
            PlayerInfo.ProductCounted => Math.Max(person.Came - ResidentTarget.LeastProductHours * Resident.Hour, stored?.Whole ?? 0),
            PlayerInfo.ShieldEnd => Math.Max(IsOpen ? 0 : person.Shield, stored?.Whole ?? 0),
            _ => stored,
        }, (key, value) => key == PlayerInfo.Cup ? (Contest.Read(value, Life.Cup.Id) - person.Contest).Write(Life.Cup.Id) : value);
        var style = rival?.Style ?? (BuildStyle)(number % 5);
        player.Hood.Defaults = () => new HoodPlan(items, mansion, 0.75 + number % 6 * 0.05, style, Part(2)).Make(person.Gang >= 0);
        player.Units.Defaults = () => Followers.HouseIn(player.Hood, mansion);
        player.Settings.Defaults = () => new() { [HoodField.ShowsUnits] = person.Nature == Nature.Bully ? "0" : "1" };
        player.Researches.Defaults = () => ResearchesOf(mansion, items);
        return player;
    }

    /// <summary>Returns "f" for women, and otherwise an empty string.</summary>
    static string FormOf(Items.ItemConf face) => Util.GetStr(face.data, ["C", "rt"], "")!;

    /// <summary>Returns the research levels that the previous mansion level allowed.</summary>
    internal static Dictionary<string, long> ResearchesOf(int mansion, Items items) =>
        items.GetGroup("RESEARCHES")!.AllItems().Where(static item => item.masteryLevel == 0).ToDictionary(
            static item => item.itemId.ToString(CultureInfo.InvariantCulture),
            item => (long)item.masteries.Count(level =>
                level.researchInfo!.requireResearchCentre!.info.requireItems.All(needed => needed.Key.masteryLevel < mansion - 1)));
}
