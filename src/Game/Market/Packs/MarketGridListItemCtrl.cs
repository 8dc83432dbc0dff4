using Catalogue;

namespace Game;

/// <summary>One pack of diamonds.</summary>
public sealed class MarketGridListItemCtrl : DataListItemCtrl
{
    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Diamonds, Save;
    [Part] public Button RealMoney;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DataListItemOptions { item: Items.ItemConf pack } row) return;
        Thumb.SetUrl(pack.info.thumbUrl);
        Diamonds.Text = Texts.Number(Util.GetLong(pack.data, ["OB", "dbup", "sc"]));
        RealMoney.Text = PriceOf(pack);
        (Save.Text, Save.Active) = (pack.locale.description, pack.locale.description != "");
        Node.Style = (row.totalCount - row.index) switch { 1 => Styles.PackCardGold, 2 or 3 => Styles.PackCardHot, _ => Styles.PackCard };
        Node.Get<Animator>()?.Trigger("show");
    }

    public static string PriceOf(Items.ItemConf pack) => $"${-Util.GetFloat(pack.data, ["OB", "dbue", "rm"]):n2}";

    public void OnClickBuyButton() => UIController.instance?.Alert("Oops!", "Purchases are not available in this platform yet.");
}
