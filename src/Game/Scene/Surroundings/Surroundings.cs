namespace Game;

/// <summary>The city round the hood, the beach and the sea, and everybody who is about. Made once; the same round every player's hood.</summary>
public sealed class Surroundings : Component
{
    const int Cars = 24, Gulls = 7, FewestWalkers = 44, MostWalkers = 150;

    readonly Dice _dice = new(4);
    readonly Strolls _strolls = new();
    StreetLife? _life;
    IReadOnlyList<House>? _seen;

    /// <summary>When the player's streets lie: cars use them too.</summary>
    public void Show()
    {
        if (_life is not null) return;
        var root = Node.Add(new Node { Name = "Surroundings" });
        Props props = new(root);
        new City(props).Build();
        Shore.PutRim(props);
        Shore.PutSea(props);
        _life = new(root, _dice);
        var houses = SceneController.instance!.Node.Get<HoodGround>()!.Houses;
        _strolls.Follow(_seen = houses);
        _life.AddWalkers(Math.Min(FewestWalkers + houses.Count, MostWalkers), () => _strolls.Pick(_dice));
        _life.AddCars(Cars, reach: 100);
        _life.AddGulls(Gulls);
    }

    protected override void OnLateUpdate()
    {
        var houses = Node.Get<HoodGround>()!.Houses;
        if (_life is null || houses == _seen) return;
        _strolls.Follow(_seen = houses);
        _life.Follow(_strolls.Ways, () => _strolls.Pick(_dice));
    }
}
