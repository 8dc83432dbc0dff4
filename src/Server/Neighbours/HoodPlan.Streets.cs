using Catalogue;

namespace Server;

sealed partial class HoodPlan
{
    /// <summary>Decorations beside the streets, in this order.</summary>
    static readonly string[] Kerbside =
        ["DECO_PALM", "DECO_LAMP", "DECO_PALM", "DECO_PALM", "DECO_LAMP", "DECO_HYDRANT", "DECO_PALM", "DECO_BENCH"];

    /// <summary>Special decorations, and the mansion level from which residents have them.</summary>
    static readonly (string Item, int Mansion)[] Showpieces =
    [
        ("DECO_FLAMINGO", 1), ("DECO_FLAMINGO", 1), ("DECO_PARASOL", 1), ("DECO_PARASOL", 1),
        ("DECO_FLOWERBED", 1), ("DECO_SURFBOARDS", 2), ("DECO_JUKEBOX", 2), ("DECO_FLOWERBED", 3),
        ("DECO_FOUNTAIN", 3), ("DECO_LIFEGUARD", 4), ("DECO_BILLBOARD", 4), ("DECO_SHARK", 5),
        ("DECO_GNOME", 5), ("DECO_CAR", 6), ("DECO_LIGHTHOUSE", 6), ("DECO_STATUE", 7),
        ("DECO_FERRIS", 7), ("DECO_YACHT", 8), ("DECO_VOLCANO", 9),
    ];

    readonly HashSet<(int X, int Z)> _streets = [];

    /// <summary>
    /// Builds a main street on one side of the mansion, and another one to the
    /// coastal road. Larger hoods have two of each. Streets are two cells wide.
    /// </summary>
    void LayStreets()
    {
        const int Before = -6, Behind = 4, Apart = 18;
        int x = dice.Chance(0.5f) ? Before : Behind, z = dice.Chance(0.5f) ? Before : Behind;
        int otherX = x == Before ? x + Apart : x - Apart, otherZ = z == Before ? z + Apart : z - Apart;
        LayStreet(x, mansion < 3 ? z - 8 : BuildingArea.First, x, mansion < 3 ? z + 8 : BuildingArea.End - 2);
        LayStreet(x, z, BuildingArea.End - 2, z);
        if (mansion >= 4) LayStreet(Math.Min(x, otherX), otherZ, BuildingArea.End - 2, otherZ);
        if (mansion >= 6) LayStreet(otherX, Math.Min(z, otherZ), otherX, Math.Max(z, otherZ));
    }

    void LayStreet(int fromX, int fromZ, int toX, int toZ)
    {
        var road = items.GetItemByName("ROAD_2x2")!;
        for (int x = fromX; x <= toX; x += 2)
            for (int z = fromZ; z <= toZ; z += 2) if (_streets.Add((x, z))) Put(road, x, z);
    }

    /// <summary>Called last, because decorations only use the space that is left.</summary>
    void Decorate()
    {
        const int Step = 2; // every second piece of road
        int number = 0;
        foreach (var (x, z) in _streets.OrderBy(static piece => piece.X + piece.Z))
        {
            if ((x + z) / 2 % Step != 0) continue;
            bool isAlongX = _streets.Contains((x + 2, z)) || _streets.Contains((x - 2, z));
            bool isNear = (x + z) / 2 % (2 * Step) == 0;
            PutKerbside(Kerbside[number++ % Kerbside.Length], isAlongX ? x : isNear ? x - 1 : x + 2, isAlongX ? isNear ? z - 1 : z + 2 : z);
        }
        foreach (var (name, _) in Showpieces.Where(it => it.Mansion <= mansion && dice.Chance(0.7f)))
            Place(items.GetItemByName(name)!, dice.Between(2.5f, 7));
    }

    void PutKerbside(string name, int x, int z)
    {
        var item = items.GetItemByName(name)!;
        if (x <= LastColumn && Catalogue.Placing.CanStand(item, x, z, _grid, null)) Put(item, x, z);
    }
}
