namespace Game;

/// <summary>
/// The city, the beach and the sea around the hood, with passers-by and
/// traffic. Created only once, and shown around the hoods of all players.
/// </summary>
public sealed class SurroundingsMainSceneCtrl : Component
{
    const int Cars = 24, Gulls = 7, FewestWalkers = 44, MostWalkers = 150;

    /// <summary>Route of the boat from its berth at the buoy around the pier to the open sea.</summary>
    public static readonly Vector3[] BoatWaypoints =
    [
        new(-26.55f, 0, 10.1f), new(-26.6f, 0, 11.2f), new(-27.4f, 0, 12.1f), new(-29, 0, 12.3f), new(-31.6f, 0, 10.8f),
        new(-35, 0, 8.4f), new(-42, 0, 7), new(-56, 0, 5), new(-80, 0, 2),
    ];

    /// <summary>Route of the aircraft along the airstrip, into the air and away across the sea.</summary>
    public static readonly Vector3[] AircraftWaypoints =
    [
        new(-26.4f, 0, -10.3f), new(-26.4f, 0, -12.6f), new(-27, 1, -15.6f), new(-30, 2.8f, -18.4f), new(-36, 4.6f, -19.6f),
        new(-46, 6, -16), new(-62, 7, -6), new(-85, 8, 4),
    ];

    /// <summary>Route of the aircraft that delivers a gift: along the beach and over the crate.</summary>
    public static readonly Vector3[] AircraftDrooWaypoints =
        [new(-30, 7, -42), new(-28, 6.4f, -24), new(-27, 6, -5), new(-28, 6.6f, 18), new(-36, 8, 50)];

    readonly Dice _dice = new(4), _routes = new(8);
    readonly Strolls _strolls = new();
    Node? _root, _surf, _people, _city, _crowd;
    Ground? _home;
    StreetLife? _life;
    IReadOnlyList<House> _seen = [];
    UserBase? _owner;

    public static SurroundingsMainSceneCtrl? instance => Single<SurroundingsMainSceneCtrl>.It;

    /// <summary>True while a city with jobs is shown instead of a hood.</summary>
    public bool IsCityShown => _city is not null;

    /// <summary>Null until the surroundings have been created.</summary>
    internal Junctions? Junctions { get; private set; }

    /// <summary>Parent node of passers-by, traffic and gulls; null until they have been created.</summary>
    internal Node? People => _people;

    /// <summary>Creates the surroundings at the first call. It takes a few frames until the light on the ground is complete.</summary>
    public void Build()
    {
        if (_root is not null) return;
        _root = Node.Add(new Node { Name = "Surroundings" });
        Props props = new(_root);
        new City(props).Build();
        Junctions = new(Shore.PutRim(props));
        Shore.PutSea(props);
        _surf = _root.Add(new Node { Name = "Surf", Position = new(Ground.First, 0, 0) });
    }

    public void Show()
    {
        LeaveCity();
        Build();
        _life?.AddAircraft(); // it flies over each hood that is shown
        PlaySurfSound(true);
    }

    /// <summary>Shows a city instead of the hood and its surroundings.</summary>
    /// <inheritdoc cref="Town"/>
    public Town ShowCity(CityStyle style, IReadOnlyList<House> lots, IReadOnlyList<(int X, int Z)> police)
    {
        const int MostWalkers = 36, MostCars = 16;
        LeaveCity();
        _root?.Active = false;
        PlaySurfSound(style.HasSea);
        _home = App.Scene.Ground;
        App.Scene.Ground = Town.NewGround(style);
        _city = Node.Add(new Node { Name = "City" });
        Town town = new(style, _city, lots, police);
        town.Build();
        Strolls strolls = new(hasPromenades: false);
        strolls.Update(town.Houses, (x, z) => !App.Scene.Ground.IsStreet(x, z) && !town.IsBuilt(x, z));
        StreetLife life = new(_crowd = _city.Add(new Node { Name = "People" }), _dice) { People = style.People, Cars = style.Cars };
        if (strolls.Ways.Count > 0) life.AddWalkers(MostWalkers, () => strolls.Ways[_dice.Below(strolls.Ways.Count)]);
        life.AddCars(MostCars, reach: 60);
        life.AddGulls(Gulls);
        return town;
    }

    /// <summary>Removes the city, so that the hood can be shown again.</summary>
    public void LeaveCity()
    {
        if (_city is null) return;
        _city.Destroy();
        (_city, App.Scene.Ground) = (null, _home!);
        _root?.Active = true;
    }

    protected override void OnCreate() => Single<SurroundingsMainSceneCtrl>.It = this;

    /// <summary>
    /// Hides passers-by during fights, where they don't belong and their pictures would take space
    /// from those of the fighters. Updates their routes when the buildings of the hood have changed.
    /// </summary>
    protected override void OnLateUpdate()
    {
        _people?.Active = !SceneController.instance!.sceneMode.IsFight;
        _crowd.OrNull()?.Active = !SceneController.instance!.combatHelper.IsOn;
        var houses = GroundController.instance!.Houses;
        if (IsCityShown || _root is null || houses == _seen) return;
        if (_life is null && houses.Count == 0) return; // wait until the houses have been loaded
        _strolls.Update(_seen = houses, GroundController.instance.IsFree);
        var owner = SceneController.instance!.sceneUser;
        if (_life is null) AddLife(_root);
        else _life.Follow(_strolls.Ways, () => _strolls.Pick(_routes), isOtherHood: owner != _owner);
        _owner = owner;
    }

    void PlaySurfSound(bool isThere)
    {
        if (_surf is null) return;
        if (isThere) SoundController.instance.PlayCustomSceneSound(App.Sounds.Find("BEACH"), _surf, loop: true);
        else SoundController.instance.StopCustomSceneSound(_surf);
    }

    /// <summary>Adds passers-by, cars, gulls and the aircraft after the buildings and streets of the hood have been created.</summary>
    void AddLife(Node root)
    {
        _life = new(_people = root.Add(new Node { Name = "People" }), _dice);
        _life.AddWalkers(Math.Min(Math.Min(FewestWalkers + _seen.Count, MostWalkers), _strolls.Ways.Sum(StreetLife.GetRoom)),
            () => _strolls.Pick(_routes));
        _life.AddCars(Cars, reach: 100);
        _life.AddGulls(Gulls);
        _life.AddAircraft();
    }
}
