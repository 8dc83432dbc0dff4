namespace Game;

/// <summary>The city round the hood, the beach and the sea, and everybody who is about. Made once; the same round every player's hood.</summary>
public sealed class SurroundingsMainSceneCtrl : Component
{
    const int Cars = 24, Gulls = 7, FewestWalkers = 44, MostWalkers = 150, MostOnOneWay = 6;

    readonly Dice _dice = new(4);
    readonly Strolls _strolls = new();
    Node? _root, _surf, _people;
    StreetLife? _life;
    IReadOnlyList<House> _seen = [];

    public static SurroundingsMainSceneCtrl? instance => Single<SurroundingsMainSceneCtrl>.It;

    /// <summary>Null before the city stands.</summary>
    internal Junctions? Junctions { get; private set; }

    /// <summary>Only once. It takes some frames until its light lies on the ground.</summary>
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
        Build();
        _life?.AddAircraft(); // it passes over every hood that is shown
        SoundController.instance.PlayCustomSceneSound(App.Sounds.Find("BEACH"), _surf!, loop: true);
    }

    protected override void OnCreate() => Single<SurroundingsMainSceneCtrl>.It = this;

    /// <summary>Nobody strolls through a fight, and the fighters need the room for pictures.</summary>
    protected override void OnLateUpdate()
    {
        if (_people is { } people && people.Active == SceneController.instance!.sceneMode.IsFight) people.Active = !people.Active;
        var houses = GroundController.instance!.Houses;
        if (_root is null || houses == _seen || houses.Count == 0) return; // nobody is about before the houses stand
        _strolls.Follow(_seen = houses, GroundController.instance.IsFree);
        if (_life is null) AddLife(_root);
        else _life.Follow(_strolls.Ways, () => _strolls.Pick(_dice));
    }

    /// <summary>Once the player's houses and streets lie: people stroll round them, and cars pass.</summary>
    void AddLife(Node root)
    {
        _life = new(_people = root.Add(new Node { Name = "People" }), _dice);
        _life.AddWalkers(Math.Min(Math.Min(FewestWalkers + _seen.Count, MostWalkers), MostOnOneWay * _strolls.Ways.Count), () => _strolls.Pick(_dice));
        _life.AddCars(Cars, reach: 100);
        _life.AddGulls(Gulls);
        _life.AddAircraft();
    }
}
