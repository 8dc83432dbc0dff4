using Models;

namespace Game;

/// <summary>Passers-by, cars, gulls and an aircraft. They are only decoration and don't belong to any player.</summary>
public sealed class StreetLife(Node root, Dice dice)
{
    readonly List<WalkerCtrl> _walkers = [];
    readonly List<CarCtrl> _cars = [];
    RouteAircraftCtrl? _aircraft;
    float _reach;

    public IReadOnlyList<string> People { get; init; } = Cast.PassersBy;

    public IReadOnlyList<string> Cars { get; init; } = ["car-red", "car-teal", "car-taxi", "car-dark", "car-van"];

    /// <summary>Returns the number of passers-by who can use a route without walking inside each other.</summary>
    public static int GetRoom(Vector2[] way) => way.Distinct().Count() < way.Length ? 3 : 6; // shorter if it leads there and back

    public void AddWalkers(int count, Func<Vector2[]> pickWay)
    {
        for (int i = 0; i < count; i++)
        {
            WalkerCtrl walker = new(FindWay(pickWay), _cars, dice);
            _walkers.Add(walker);
            Add($"{People[i % People.Count]}/walk", walker);
        }
    }

    /// <summary>Updates the routes. Passers-by whose route was blocked by a new building get another one.</summary>
    /// <param name="isOtherHood">True to distribute all passers-by again, because another hood is shown.</param>
    public void Follow(IReadOnlyList<Vector2[]> ways, Func<Vector2[]> pickWay, bool isOtherHood)
    {
        if (isOtherHood) foreach (var walker in _walkers) walker.Take([], isSeen: false);
        foreach (var walker in _walkers) if (!ways.Contains(walker.Way)) walker.Take(FindWay(pickWay), isSeen: !isOtherHood);
        FollowStreets(isSeen: !isOtherHood);
    }

    /// <param name="reach">Maximum distance of the cars from the centre of the hood, in cells.</param>
    public void AddCars(int count, float reach)
    {
        _reach = reach;
        for (int i = 0; i < count; i++)
        {
            CarCtrl car = new(_cars, _walkers, dice);
            _cars.Add(car);
            Add(Cars[i % Cars.Count], car);
        }
        FollowStreets(isSeen: false);
    }

    public void AddGulls(int count)
    {
        for (int i = 0; i < count; i++)
            Add("gull", new GullCtrl(new Vector2(dice.Between(-20f, 8), dice.Between(-14f, 16)) * (i < 3 ? 0.25f : 1), dice));
    }

    /// <summary>Adds the aircraft, unless it is still there.</summary>
    public void AddAircraft()
    {
        if (!_aircraft.IsAlive()) _aircraft = Add("route-aircraft", new RouteAircraftCtrl());
    }

    /// <summary>Picks routes until one has room for another passer-by. Gives up if almost all of them are full.</summary>
    Vector2[] FindWay(Func<Vector2[]> pickWay)
    {
        const int Attempts = 100;
        var way = pickWay();
        for (int i = 0; i < Attempts && _walkers.Count(walker => walker.Way == way) >= GetRoom(way); i++) way = pickWay();
        return way;
    }

    T Add<T>(string look, T life) where T : Component =>
        root.Add(new Thing { Name = look, Moves = true, Look = root.App!.Scene.Ask(look), HalfSize = new(0.14f) }).Attach(life);

    /// <param name="isSeen">False to move cars immediately whose street no longer exists.</param>
    void FollowStreets(bool isSeen)
    {
        const float Near = 46;
        StreetNet streets = new(root.App!.Scene.Ground, _reach);
        List<Vector2> starts =
            [.. streets.Nodes.Where(static node => MathF.Max(MathF.Abs(node.X), MathF.Abs(node.Y)) < Near)
                .OrderBy(_ => dice.Between(0f, 1))];
        for (int i = 0; i < _cars.Count && starts.Count > 0; i++) _cars[i].UpdateStreets(streets, starts[i % starts.Count], isSeen);
    }
}
