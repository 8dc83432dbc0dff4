namespace Game;

/// <summary>Introduces a boss with a large figure while the boss's hood is loading.</summary>
public sealed class BossIntroductionCtrl : Component<Box>, ITransitionGuest
{
    /// <summary>Seconds to read the joke after the boss has appeared, and maximum seconds in total.</summary>
    const double Reading = 2, Patience = 5;

    double _begun, _seen = double.MaxValue;

    [Part] public ModelView Figure;
    [Part] public StepsInCtrl Entrance;

    /// <summary>
    /// Picture from the list of bosses, which is shown until the 3D model is ready. Both have the same size and rotation.
    /// </summary>
    [Part] public ModelPictureCtrl Portrait;

    [Part] public Label Place, Name, Words;
    [Part] public ResultFigureCtrl Cash, Product;

    public bool IsRead => App.Clock.RealTime >= Math.Min(_seen + Reading, _begun + Patience);

    /// <summary>Returns a function that creates the introduction in the window between two scenes.</summary>
    public static Func<Box, ITransitionGuest> Of(BossRound boss) => place =>
    {
        var introduction = Templates.BossIntroduction.Create(place);
        introduction.Show(boss);
        return introduction;
    };

    public void Show(BossRound boss)
    {
        (Place.Text, Name.Text, Words.Text) = (boss.Title, boss.Name.ToUpperInvariant(), boss.Words);
        Figure.Look = Portrait.Model = boss.Look;
        App.ForeseenBodies.Enqueue((boss.Look, "victory")); // a defeated boss may join the crew, and cheers with the others
        Cash.Count("cash", boss.Cash, 0);
        Product.Count("icon_product", boss.Product, 0);
    }

    protected override void OnCreate()
    {
        _begun = App.Clock.RealTime;
        Node.Click += () => _begun = -Patience;
    }

    protected override void OnUpdate()
    {
        if (_seen == double.MaxValue && Entrance.HasAppeared) _seen = App.Clock.RealTime;
    }
}
