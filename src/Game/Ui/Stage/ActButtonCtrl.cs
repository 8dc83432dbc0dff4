namespace Game;

/// <summary>
/// Main button of a stage, with all prices. If the player has too little money, the price is red, but the button
/// stays enabled, because the click offers to buy the rest. It is only disabled if other requirements are not met.
/// </summary>
public sealed class ActButtonCtrl : Component<Box>
{
    [Part] public Label Caption, CashAmount, ProductAmount, DiamondAmount;
    [Part] public Image CashPicture, ProductPicture, DiamondPicture;
    [Part] public Box Prices;

    long _cash, _product, _diamonds;

    /// <param name="caption">One or two words in capitals.</param>
    /// <param name="cash">0 for none.</param>
    /// <param name="product">0 for none.</param>
    /// <param name="diamonds">0 for none.</param>
    /// <param name="isOpen">True if all requirements except the prices are met.</param>
    public void Show(string caption, long cash, long product = 0, long diamonds = 0, bool isOpen = true)
    {
        (_cash, _product, _diamonds) = (cash, product, diamonds);
        Caption.Text = caption;
        Node.Interactable = isOpen;
        ShowPrice(CashPicture, CashAmount, cash);
        ShowPrice(ProductPicture, ProductAmount, product);
        ShowPrice(DiamondPicture, DiamondAmount, diamonds);
        Prices.Active = cash + product + diamonds > 0;
        FitPrices();
        Compare();
    }

    protected override void OnCreate() => User.instance.OnStatsUpdate += Compare;

    void Compare()
    {
        CashAmount.ShowPayable(_cash <= User.instance.stats.cash);
        ProductAmount.ShowPayable(_product <= User.instance.stats.product);
        DiamondAmount.ShowPayable(_diamonds <= User.instance.stats.specialCash);
    }

    /// <summary>Makes several prices smaller if they are long. Otherwise, the last one would be cut off.</summary>
    void FitPrices()
    {
        const float Large = 23, Room = 235; // font size of a short price; font size times characters that fit beside the pictures
        Label[] shown = [.. new[] { CashAmount, ProductAmount, DiamondAmount }.Where(static amount => amount.Active)];
        float size = shown.Length > 1 ? MathF.Min(Large, Room / shown.Sum(static amount => amount.Text.Length)) : Large;
        foreach (var amount in shown) amount.FontSize = size;
    }

    static void ShowPrice(Image picture, Label amount, long price)
    {
        picture.Active = amount.Active = price > 0;
        amount.Text = Texts.Number(price);
    }
}
