using Catalogue;

namespace Game;

public sealed class PlacementBarOptions : ClosableWindowOptions
{
    public required SceneItemBaseCtrl item;
}

/// <summary>
/// The buttons that confirm or cancel the position of a new item. The confirm button is grey
/// while the item doesn't fit, but can still be pressed: the player is then told what to do.
/// </summary>
public sealed class PlacementBarCtrl : ClosableWindowCtrl, IAllowsFastClicks
{
    SceneItemBaseCtrl? _item;

    /// <summary>The open window; null if there is none.</summary>
    public static PlacementBarCtrl? instance => Single<PlacementBarCtrl>.It;

    [Part] public Label ItemName, Price;
    [Part] public Box PriceRow;
    [Part] public Image PricePicture;
    [Part] public Button CancelButton, AcceptButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<PlacementBarCtrl>.It = this;
        base.SetOptions(options);
        if (options is not PlacementBarOptions own) return;
        _item = own.item;
        var conf = own.item.itemConf!;
        var price = Items.instance.GetPrice(conf, User.instance);
        var (currency, amount) = price.Cash > 0 ? (Currency.Cash, price.Cash)
            : price.Product > 0 ? (Currency.Product, price.Product) : (Currency.Diamonds, price.SpecialCash);
        ShowPrice(conf.locale.name, currency, amount);
        Check(own.item);
    }

    public override void OnClickAndroidBack() => Answer(false);

    internal void ShowPrice(string name, Currency currency, long amount)
    {
        ItemName.Text = name.ToUpperInvariant();
        (Price.Text, PricePicture.Sprite, PriceRow.Active) = (Texts.Number(amount), currency.Picture(), amount > 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        CancelButton.Click += () => Answer(false);
        AcceptButton.Click += () => Answer(true);
        if (SceneController.instance is { } scene) scene.eventsHelper.OnMoved += Check;
    }

    protected override void OnClosing()
    {
        if (instance == this) Single<PlacementBarCtrl>.It = null;
    }

    void Check(SceneItemBaseCtrl item) => AcceptButton.Style = item.aiHelper.IsPositionValid() ? Styles.PlaceYes : Styles.PlaceNotYet;

    void Answer(bool accept)
    {
        if (_item.OrNull() is { } item) SceneController.instance!.eventsHelper.OnAcceptPlacement(item, accept);
    }
}
