using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// The other players that somebody meets who plays alone, as the game sees everybody: records that follow their <see cref="Life"/>. Only
/// what real players did to them is stored. Their ids are like everybody's.
/// </summary>
sealed class Neighbours(Drawer shared, Authored authored)
{
    public const int Count = Cast.Count;

    const string Founded = "founded";
    const ulong Seed = 1;

    /// <summary>When the first of them came here: 1 January 2025.</summary>
    public const long Opened = 1_735_689_600;

    const long BetweenMoments = 4 * Resident.Day;

    static readonly string[] Countries = ["US", "DE", "BR", "FR", "JP", "GB", "CA", "MX", "IT", "ES", "NL", "SE", "AU", "KR", "PL"];

    readonly Dictionary<string, (Player Player, int Mansion)> _players = [];
    readonly Rows<long> _numbers = shared.Numbers("number");

    /// <summary>From which their life can go on, by their time.</summary>
    readonly Rows<string> _moments = shared.Texts("life");

    HashSet<string>? _names;
    Dictionary<string, Items.ItemConf>? _reputations;
    Cast? _cast;
    Life? _life;
    Gossip? _gossip;
    long _written, _lived;

    /// <summary>
    /// For looking and testing: anybody can be raided, whatever his own life has brought him. Only a player's raids close his door.
    /// </summary>
    public bool IsOpen { private get; init; }

    Followers Followers => field ??= new(authored.Items);

    Cast Cast => _cast ??= new(authored.Items, authored.Backstage);

    /// <summary>Of the call that is being answered.</summary>
    public long Now { get; set; }

    /// <summary>As far as that call. Everybody does what he does until then as soon as somebody asks after him.</summary>
    public Life Life
    {
        get
        {
            if (_life is null || _lived != Now) Live(_lived = Now);
            return _life!;
        }
    }

    /// <summary>Tells of it.</summary>
    public Gossip Gossip => _gossip ??= new(authored.Items, Life.People);

    /// <summary>The first player comes. Whoever begins on the same day lives in the same city.</summary>
    public void Found(long now)
    {
        if (!_numbers.Has(Founded)) _numbers[Founded] = now / Resident.Day * Resident.Day;
    }

    void Live(long now)
    {
        Found(now);
        _life ??= Begin(now);
        while (_written + BetweenMoments <= now)
        {
            _life.Live(_written += BetweenMoments);
            if (_written <= now - Life.Remembered - BetweenMoments) continue; // a later one will do
            _moments[$"{_written}"] = _life.Write(_written);
            foreach (long old in MomentsUntil(_written - Life.Remembered - BetweenMoments)) _moments.Remove($"{old}");
        }
        _life.Live(now);
    }

    /// <summary>What is remembered is lived again at each start. What was before stays as it was.</summary>
    Life Begin(long now)
    {
        _written = MomentsUntil(now - Life.Remembered).DefaultIfEmpty(_numbers[Founded]).Max();
        return new(authored.Items, authored.Backstage, Seed, _numbers[Founded], _moments[$"{_written}"]);
    }

    long[] MomentsUntil(long time) =>
        [.. _moments.Select(static row => long.Parse(row.Key, CultureInfo.InvariantCulture)).Where(moment => moment <= time)];

    /// <summary>Null when the id is no neighbour's.</summary>
    public Player? this[string id]
    {
        get
        {
            if (Cast.NumberOf(id) is not (>= 0 and var number)) return null;
            int mansion = Life.People[number].Figures.Mansion;
            if (_players.TryGetValue(id, out var known) && known.Mansion == mansion) return known.Player;
            var player = Make(id, Life.People[number], mansion);
            _players[id] = (player, mansion);
            return player;
        }
    }

    /// <summary>He has a name in the story.</summary>
    public bool IsNamed(int number) => Cast.RivalOf(number) is not null;

    public IEnumerable<Player> All => Enumerable.Range(0, Count).Select(number => this[Cast.IdOf(number)]!);

    public static string GangId(int index) => (700_001 + index).ToString(CultureInfo.InvariantCulture);

    /// <summary>Those of them who are in a gang.</summary>
    public IEnumerable<Resident> MembersOf(string gang) => gang == "" ? [] : Life.People.Where(person => person.GangId == gang);

    public bool IsName(string name) =>
        (_names ??= Enumerable.Range(0, Count).Select(Cast.NameOf).ToHashSet(StringComparer.OrdinalIgnoreCase)).Contains(name);

    Player Make(string id, Resident person, int mansion)
    {
        int number = person.Number;
        Dice Part(int part) => new((ulong)(number * 4 + part)); // whatever is asked for first, he is always the same
        Dice dice = Part(0);
        var items = authored.Items;
        var rival = Cast.RivalOf(number);
        var face = rival is not null ? items.GetItemByName(rival.Item)! : dice.Pick(items.GetGroup("NPCS")!.items);

        Player player = new(id, shared.Of(id), items);
        player.Stats.Course = new(
            Life.Keys, (key, added) => Life.FigureOf(number, key) + added, (key, value) => value - Life.FigureOf(number, key));
        Facts facts = new(player, items);
        var reputations =
            _reputations ??= items.reputations.ToDictionary(static chain => chain.itemId.ToString(CultureInfo.InvariantCulture));
        player.Achievements.Course = new(reputations.Keys,
            (id, _) => reputations.TryGetValue(id, out var chain) ? items.CountReached(chain, facts) : 0, static (_, level) => level);
        string race = dice.Pick(items.GetGroup("PLAYER_RACES")!.items).name, country = dice.Pick(Countries);
        long joined = Opened + dice.Below(300) * Resident.Day;
        player.Info.Beginning = () => new()
        {
            [PlayerInfo.Name] = person.Name,
            [PlayerInfo.Race] = race,
            ["rt"] = Util.GetStr(face.data, ["C", "rt"], "")!,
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
        player.Info.Course = new(changing, (key, stored) => key switch
        {
            PlayerInfo.Cup => (person.Contest + Contest.Read(stored, Life.Cup.Id)).Write(Life.Cup.Id),
            PlayerInfo.League => person.League,
            PlayerInfo.LastActive => person.Came,
            // He leaves as much in his tills as raids bring at least.
            PlayerInfo.CashCounted => Math.Max(person.Came - (long)(Neighbour.LeastHours * Resident.Hour), stored?.Whole ?? 0),
            PlayerInfo.ProductCounted => Math.Max(person.Came - Neighbour.LeastProductHours * Resident.Hour, stored?.Whole ?? 0),
            PlayerInfo.ShieldEnd => Math.Max(IsOpen ? 0 : person.Shield, stored?.Whole ?? 0),
            _ => stored,
        }, (key, value) => key == PlayerInfo.Cup ? (Contest.Read(value, Life.Cup.Id) - person.Contest).Write(Life.Cup.Id) : value);
        var style = rival?.Style ?? (BuildStyle)(number % 5);
        player.Hood.Beginning = () => new HoodPlan(items, mansion, 0.75 + number % 6 * 0.05, style, Part(2)).Make(person.Gang >= 0);
        player.Units.Beginning = () => Followers.HouseIn(player.Hood, mansion);
        player.Settings.Beginning = () => new() { [HoodField.ShowsUnits] = person.Nature == Nature.Bully ? "0" : "1" };
        player.Researches.Beginning = () => ResearchesOf(mansion, items);
        return player;
    }

    /// <summary>What the mansion before his allowed.</summary>
    internal static Dictionary<string, long> ResearchesOf(int mansion, Items items) =>
        items.GetGroup("RESEARCHES")!.AllItems().Where(static item => item.masteryLevel == 0).ToDictionary(
            static item => item.itemId.ToString(CultureInfo.InvariantCulture),
            item => (long)item.masteries.Count(level =>
                level.researchInfo!.requireResearchCentre!.info.requireItems.All(needed => needed.Key.masteryLevel < mansion - 1)));
}
