namespace Game;

/// <summary>A boss, as large as life, while his hood loads.</summary>
public sealed class BossIntroductionCtrl : Component<Box>, ITransitionGuest
{
    /// <summary>Seconds for a joke, once he stands there; and after which nobody waits for him any more.</summary>
    const double Reading = 2, Patience = 5;

    double _begun, _seen = double.MaxValue;

    [Part] public ModelView Figure;
    [Part] public StepsInCtrl Entrance;

    /// <summary>From the list of bosses. He stands there as on it until his body is built, so both have the same size and turn.</summary>
    [Part] public ModelPictureCtrl Portrait;

    [Part] public Label Place, Name, Words;
    [Part] public ResultFigureCtrl Cash, Product;

    public bool IsRead => App.Clock.RealTime >= Math.Min(_seen + Reading, _begun + Patience);

    /// <summary>For the window that covers the change of scene.</summary>
    public static Func<Box, ITransitionGuest> Of(BossRound boss) => place =>
    {
        var introduction = Templates.BossIntroduction.Create(place);
        introduction.Show(boss);
        return introduction;
    };

    public void Show(BossRound boss)
    {
        (Place.Text, Name.Text, Words.Text) = (boss.Place, boss.Name.ToUpperInvariant(), boss.Words);
        Figure.Look = Portrait.Model = boss.Look;
        App.ForeseenBodies.Enqueue((boss.Look, "victory")); // when he has lost he may join those who cheer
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
        if (_seen == double.MaxValue && Entrance.IsThere) _seen = App.Clock.RealTime;
    }
}
