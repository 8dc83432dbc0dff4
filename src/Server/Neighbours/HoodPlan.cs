using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Generates the hood of a resident: buildings in rings around the mansion, a fence, and streets with palms and lamps.</summary>
/// <param name="mansion">Level of the mansion, starting with 1.</param>
/// <param name="fill">Share of the buildings allowed by the mansion that are built, from 0 to 1.</param>
sealed partial class HoodPlan(Items items, int mansion, double fill, BuildStyle style, Dice dice)
{
    /// <summary>Last column that can be built on. Attackers land beyond it.</summary>
    const int LastColumn = 19;

    /// <summary>Average level of the buildings, as a fraction of the highest one that the mansion allows.</summary>
    const float AverageLevel = 0.8f;

    /// <summary>Share of the thugs who are on guard.</summary>
    const double OnGuard = 0.375;

    readonly Dictionary<string, SceneItem> _built = [];
    readonly Dictionary<int, int> _counts = [];
    readonly Grid _grid = new(items);

    /// <param name="isInGang">True to include a gang house.</param>
    public Dictionary<string, SceneItem> Make(bool isInGang = false)
    {
        Put(items.GetItemByName("TC_L1")!.AtLevel(mansion - 1), -3, -3);
        LayStreets();
        List<(Items.ItemConf Item, double Ring)> wanted = [];
        foreach (var first in items.GetGroup("SCENE_ITEMS")!.AllItems()
            .Where(item => item.masteryLevel == 0 && item.sceneItemInfo.isoValidPos == default))
        {
            if (RingOf(first.sceneItemInfo.classType) is not { } ring) continue;
            int count = (int)Math.Round(items.GetTownCenterLimit(mansion - 1, first.itemId) * fill);
            for (int number = 0; number < count; number++) wanted.Add((Level(first), ring + dice.Between(-0.8f, 0.8f)));
        }
        foreach (var (item, ring) in wanted.OrderBy(it => it.Ring)) Place(item, ring);
        if (isInGang && items.gangHouse is { } house && items.GetTownCenterLimit(mansion - 1, house.itemId) > 0)
            Place(Level(house, AverageLevel), 2);
        Fence();
        Decorate();
        Guard();
        return _built;
    }

    /// <summary>
    /// Returns the ring in which a building is placed. The most valuable ones are
    /// nearest to the mansion. Null for items that are placed elsewhere, or not at all.
    /// </summary>
    double? RingOf(Items.SceneItemInfoClassTypes type) => type switch
    {
        Items.SceneItemInfoClassTypes.CashStore or Items.SceneItemInfoClassTypes.ProductStore => 0,
        Items.SceneItemInfoClassTypes.Turret => style == BuildStyle.TurretRing ? 4.5 : 1,
        Items.SceneItemInfoClassTypes.Tower => style == BuildStyle.TurretRing ? 1 : 4.5, // outside the range of the guns
        Items.SceneItemInfoClassTypes.MercCamp or Items.SceneItemInfoClassTypes.MobCamp or Items.SceneItemInfoClassTypes.BossCamp
            or Items.SceneItemInfoClassTypes.MercTrain or Items.SceneItemInfoClassTypes.MobTrain or Items.SceneItemInfoClassTypes.Bank
            or Items.SceneItemInfoClassTypes.MercResearch or Items.SceneItemInfoClassTypes.MobResearch
            or Items.SceneItemInfoClassTypes.BossResearch => 2,
        Items.SceneItemInfoClassTypes.ResourceProduct => 3,
        Items.SceneItemInfoClassTypes.ResourceCash => style == BuildStyle.TacosOutside ? 6 : 4,
        Items.SceneItemInfoClassTypes.Mine => style == BuildStyle.TrapsFirst ? 7 : 3.5,
        _ => null,
    };

    /// <summary>Returns the building at a random level near the average.</summary>
    Items.ItemConf Level(Items.ItemConf first) => Level(first, AverageLevel + dice.Between(-0.15f, 0.15f));

    /// <param name="part">Fraction of the highest level that the mansion allows.</param>
    Items.ItemConf Level(Items.ItemConf first, float part)
    {
        int best = first.masteries.Count(level => level.info.requireItems.All(needed => needed.Key.masteryLevel < mansion));
        return first.AtLevel((int)Math.Round(best * part) - 1);
    }

    /// <summary>Places a building as near to its ring as possible, with a free cell around it.</summary>
    void Place(Items.ItemConf item, double ring)
    {
        // With two forts, every second building is placed around another centre in the south-east.
        var (middleX, middleZ) = style == BuildStyle.TwoForts && _built.Count % 2 == 0 ? (10, -13) : (0, 0);
        var size = item.sceneItemInfo.isoSize;
        (int X, int Z)? best = null;
        double nearest = double.MaxValue;
        for (int x = BuildingArea.First; x + size.X <= LastColumn + 1; x++)
        {
            for (int z = BuildingArea.First; z + size.Z <= BuildingArea.End; z++)
            {
                double offX = x + size.X / 2 - middleX, offZ = z + size.Z / 2 - middleZ;
                double distance = Math.Abs(Math.Sqrt(offX * offX + offZ * offZ) - ring * 2.5);
                if (distance >= nearest || !Catalogue.Placing.IsFree(Footprint.Of(item, x, z).Grow(1), _grid)) continue;
                (best, nearest) = ((x, z), distance);
            }
        }
        if (best is { } place) Put(item, place.X, place.Z);
    }

    /// <summary>
    /// Builds a fence around the inner rings, until all allowed pieces are
    /// used. It begins in the east, where attackers land, and has two gaps.
    /// </summary>
    void Fence()
    {
        Items.ItemConf fence = items.GetItemByName("WALL_1")!, electric = items.GetItemByName("WALL_2_L1")!;
        int pieces = PiecesOf(fence), live = PiecesOf(electric);
        int reach = Math.Min(LastColumn, 5 + mansion);
        List<(int X, int Z)> line = [];
        for (int at = -reach; at <= reach; at++) line.AddRange([(reach, at), (-reach, at), (at, reach), (at, -reach)]);
        foreach (var (x, z) in line.Distinct().Where(cell => Math.Abs(cell.Z) > 1).OrderByDescending(cell => cell.X).ThenBy(cell => cell.Z))
        {
            if (pieces == 0) break;
            if (_grid.GetOccupant(x, z) is not null) continue;
            bool isLive = live > 0; // facing the attackers
            Put(Level(isLive ? electric : fence), x, z);
            if (isLive) live--;
            else pieces--;
        }

        int PiecesOf(Items.ItemConf kind) =>
            (int)(Math.Max(0, items.GetTownCenterLimit(mansion - 1, kind.itemId)) * (style == BuildStyle.LongFence ? 1 : fill));
    }

    /// <summary>
    /// Assigns guards: one to each gun first, then one to each building that earns cash, and then wherever
    /// there is space. Only a part of the thugs with a bed are on guard. The mansion is guarded by bosses.
    /// </summary>
    void Guard()
    {
        foreach (int boss in GetBosses(mansion, items)) Post("tc", boss);
        var beds = items.GetItemByName("MOB_CAMP_L1")!;
        int free = (int)(OnGuard * _built.Values.Where(item => item.Item == beds.itemId)
            .Sum(camp => beds.AtLevel(camp.Level).sceneItemInfo.campCapacity));
        var thugs = FindThugs();
        string[] buildings = [.. _built.Keys.Where(instance => ConfOf(instance).sceneItemInfo.assignCapacity > 0 && instance != "tc")
            .OrderBy(instance => TurnOf(ConfOf(instance).sceneItemInfo.classType))];
        for (bool isAnyPosted = true; isAnyPosted;)
        {
            isAnyPosted = false;
            foreach (string instance in buildings)
            {
                // Select the best thug who fits. The stronger ones need too much space for some guns.
                var thug = thugs.FirstOrDefault(thug => thug.sceneItemInfo.unitSpace <= free
                    && items.FindGuardRefusal(ConfOf(instance), _built[instance].Guards, thug.itemId) is null);
                if (thug is null) continue;
                Post(instance, thug.itemId);
                free -= thug.sceneItemInfo.unitSpace;
                isAnyPosted = true;
            }
        }
    }

    static int TurnOf(Items.SceneItemInfoClassTypes type) => type switch
    {
        Items.SceneItemInfoClassTypes.Turret => 0, // does not work without a gunner
        Items.SceneItemInfoClassTypes.Tower => 1,
        Items.SceneItemInfoClassTypes.ResourceCash => 2,
        _ => 3,
    };

    /// <summary>Returns the thugs that can be trained with this mansion, best first.</summary>
    Items.ItemConf[] FindThugs()
    {
        if (items.GetGroupItem("TRAIN_LIST", "MOB_LIST") is not { } list) return [];
        var thugs = items.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId).Select(entry => items.GetItem(entry.ItemId)!);
        return [.. thugs.Where(unit => CanTrain(unit, mansion))
            .OrderByDescending(static unit => unit.info.requireTrainingCentre!.masteryLevel)];
    }

    /// <summary>Returns true if the mansion allows the building in which the unit is trained.</summary>
    public static bool CanTrain(Items.ItemConf unit, int mansion) =>
        unit.info.requireTrainingCentre is { } centre && centre.info.requireItems.All(needed => needed.Key.masteryLevel < mansion);

    /// <summary>Returns the bosses that a resident with this mansion has as guards.</summary>
    public static IEnumerable<int> GetBosses(int mansion, Items items) =>
        items.GetItemByName("TC_L1")!.AtLevel(mansion - 1).sceneItemInfo.unitListAssignable.Keys
            .Where(unit => items.GetItem(unit)?.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss)
            .Take(Math.Clamp(mansion / 2, 1, 4));

    void Post(string instance, int unit)
    {
        var crew = _built[instance].Guards?.Copy() ?? Json.NewObject();
        string id = unit.ToString(CultureInfo.InvariantCulture);
        crew[id] = Util.GetInt(crew, [id]) + 1;
        _built[instance] = _built[instance] with { Guards = crew };
    }

    Items.ItemConf ConfOf(string instance) => items.GetItem(_built[instance].Item)!.AtLevel(_built[instance].Level);

    void Put(Items.ItemConf item, int x, int z)
    {
        int count = _counts[item.itemId] = _counts.GetValueOrDefault(item.itemId) + 1;
        string instance = item.name.StartsWith("TC_", StringComparison.Ordinal) ? "tc"
            : string.Create(CultureInfo.InvariantCulture, $"{items.GetItem(item.itemId)!.name.ToLowerInvariant()}_{count}");
        _grid.Fill(instance, _built[instance] = new(item.itemId, item.masteryLevel, x, z));
    }
}
