namespace Game;

/// <summary>A boss, as large as life, while his hood loads.</summary>
public sealed class BossIntroductionCtrl : Component<Box>
{
    [Part] public ModelView Figure;
    [Part] public Label Place, Name, Words;
    [Part] public ResultFigureCtrl Cash, Product;

    public void Show(BossRound boss)
    {
        (Place.Text, Name.Text, Words.Text) = (boss.Place, boss.Name.ToUpperInvariant().Replace(' ', '\n'), boss.Words);
        Figure.Look = boss.Look;
        Cash.Count("cash", boss.Cash, 0);
        Product.Count("icon_product", boss.Product, 0);
    }
}
