using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>One pack of diamonds, and what comes on top of it just now.</summary>
public sealed class MarketGridListItemCtrl : DataListItemCtrl
{
    Items.ItemConf? _itemConf;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Diamonds, OfferLessDiamonds, Save, InfoPanel;
    [Part] public Button RealMoney;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DataListItemOptions { item: Items.ItemConf pack } row) return;
        bool isNew = _itemConf is null;
        _itemConf = pack;
        Thumb.SetUrl(pack.info.thumbUrl);
        long amount = Util.GetLong(pack.data, ["OB", "dbup", "sc"]), multiplied = Multiply(pack, amount);
        string price = PurchaseHandler.instance.GetLocalizedPrice(pack);
        Show(multiplied, multiplied > amount ? amount : 0, pack.locale.description, price, GetNotes(pack));
        Node.Style = (row.totalCount - row.index) switch { 1 => Styles.PackCardGold, 2 or 3 => Styles.PackCardHot, _ => Styles.PackCard };
        if (isNew) Node.Get<Animator>()?.Trigger("show");
    }

    /// <param name="before">What it brought before it was multiplied; 0 when it is not.</param>
    public void Show(long diamonds, long before, string save, string price, string notes)
    {
        (Diamonds.Text, RealMoney.Text) = (Texts.Number(diamonds), price);
        (OfferLessDiamonds.Text, OfferLessDiamonds.Active) = (Texts.Number(before), before > 0);
        (Save.Text, Save.Active) = (save, save != "");
        (InfoPanel.Text, InfoPanel.Active) = (notes, notes != "");
    }

    public void OnClickBuyButton()
    {
        if (_itemConf is { } pack) MarketWindowCtrl.instance?.PurchaseItem(pack);
    }

    static long Multiply(Items.ItemConf pack, long diamonds)
    {
        string? told = Util.GetStr(pack.data, ["C", "ofm"]);
        return float.TryParse(told, CultureInfo.InvariantCulture, out float times) && times > 0 ? (long)(times * diamonds) : diamonds;
    }

    /// <summary>A sale, the first purchase, or one soon after the last.</summary>
    static string GetNotes(Items.ItemConf pack)
    {
        var (items, stats) = (Items.instance, User.instance.stats);
        long now = (long)User.instance.Now();
        List<string> notes = [];
        if (Offers.instance.GetActiveSale() is { } sale && Util.GetLong(pack.data, ["OB", "dbupe", "sc"]) is > 0 and var extra)
            Add(extra, sale.locale.name, Offers.GetEnd(sale) - now);
        if (items.GetGameConfig("FPOFR", 0) is >= 1 and var first && stats.purchaseCount == 0) Add(first, "First Purchase Offer", 0);
        long left = User.instance.info.lastPurchaseTime + items.GetGameConfig("NPOD", 0) - now;
        if (left > 0) Add(Math.Min(Util.GetLong(pack.data, ["OB", "dbup", "npo"]), stats.nextPurchaseOffer), "Repeat Purchase Offer", left);
        return string.Join('\n', notes);

        void Add(long diamonds, string name, long seconds) =>
            notes.Add($"<b>+{Texts.Number(diamonds)}</b> {name}{(seconds > 0 ? $", {Texts.Time(seconds)}" : "")}");
    }
}
