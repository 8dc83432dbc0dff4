namespace Game;

/// <summary>
/// The one thing to do on a stage, with all that it takes on it. Too little money makes the number red and leaves the button alive:
/// it leads to where the rest can be had. Only a need that money cannot meet switches it off.
/// </summary>
public sealed class ActButtonCtrl : Component<Box>
{
    [Part] public Label Caption, CashAmount, ProductAmount, DiamondAmount;
    [Part] public Image CashPicture, ProductPicture, DiamondPicture;
    [Part] public Box Prices;

    long _cash, _product, _diamonds;

    /// <param name="caption">One word or two, in capitals.</param>
    /// <param name="cash">0 when it takes none.</param>
    /// <param name="product">The same.</param>
    /// <param name="diamonds">The same.</param>
    /// <param name="isOpen">All needs are met, money aside.</param>
    public void Show(string caption, long cash, long product = 0, long diamonds = 0, bool isOpen = true)
    {
        (_cash, _product, _diamonds) = (cash, product, diamonds);
        Caption.Text = caption;
        Node.Interactable = isOpen;
        ShowPrice(CashPicture, CashAmount, cash);
        ShowPrice(ProductPicture, ProductAmount, product);
        ShowPrice(DiamondPicture, DiamondAmount, diamonds);
        Prices.Active = cash + product + diamonds > 0;
        Compare();
    }

    protected override void OnCreate() => User.instance.OnStatsUpdate += Compare;

    void Compare()
    {
        CashAmount.ShowPayable(_cash <= User.instance.stats.cash);
        ProductAmount.ShowPayable(_product <= User.instance.stats.product);
        DiamondAmount.ShowPayable(_diamonds <= User.instance.stats.specialCash);
    }

    static void ShowPrice(Image picture, Label amount, long price)
    {
        picture.Active = amount.Active = price > 0;
        amount.Text = Texts.Number(price);
    }
}
