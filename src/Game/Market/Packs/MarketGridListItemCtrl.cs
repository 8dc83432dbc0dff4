using Catalogue;

namespace Game;

/// <summary>A pack of diamonds, with the extra diamonds that come with it at the moment.</summary>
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
        long amount = Util.GetLong(pack.data, ["OB", Trade.Gains, Stat.SpecialCash]), multiplied = Items.GetPackDiamonds(pack);
        string price = PurchaseHandler.instance.GetLocalizedPrice(pack);
        Show(multiplied, multiplied > amount ? amount : 0, pack.locale.description, price, GetNotes(pack, multiplied));
        Save.Frame = Color.TryParse(Util.GetStr(pack.data, ["C", "clr"]), out var tag)
            ? Styles.OfferTime.Frame! with { Top = Color.Lerp(tag, Color.White, 0.25f), Bottom = tag } : Styles.OfferTime.Frame;
        Node.Style = (row.totalCount - row.index) switch { 1 => Styles.PackCardGold, 2 or 3 => Styles.PackCardHot, _ => Styles.PackCard };
        if (isNew) Node.Get<Animator>()?.Trigger("show");
    }

    /// <param name="before">Normal number of diamonds if the pack is multiplied at the moment; otherwise 0.</param>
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

    /// <summary>Only animates the note about extra diamonds, because a click on it is not meant as a purchase.</summary>
    public void OnOfferClick()
    {
        const float Small = 0.9f, Seconds = 0.15f;
        Tween(1, Small, Seconds, Resize, Ease.SineInOut).Then(() => Tween(Small, 1, Seconds, Resize, Ease.SineInOut));

        void Resize(float size) => InfoPanel.Scale = new(size);
    }

    /// <summary>
    /// Returns one line for each reason for extra diamonds: a sale, the first purchase, a purchase soon after the last one, or the league.
    /// </summary>
    static string GetNotes(Items.ItemConf pack, long diamonds)
    {
        var (items, user, sale) = (Items.instance, User.instance, Offers.instance.GetActiveSale());
        long now = (long)user.Now(), last = user.info.lastPurchaseTime;
        var extras = items.GetPackExtras(pack, user, last, isOnSale: sale is not null, now);
        List<string> notes = [];
        if (extras.Sale > 0) Add(extras.Sale, sale!.locale.name, Offers.GetEnd(sale) - now);
        if (extras.First > 0) Add(extras.First, "First Purchase Offer", 0);
        if (extras.Repeat > 0) Add(extras.Repeat, "Repeat Purchase Offer", last + items.GetGameConfig("NPOD", 0) - now);
        long more = Util.GetLong(user.Raise(new() { [Stat.SpecialCash] = diamonds }, LeagueBonus.Packs), [Stat.SpecialCash]) - diamonds;
        if (more > 0) Add(more, "League Bonus", 0);
        return string.Join('\n', notes);

        void Add(long diamonds, string name, long seconds) =>
            notes.Add($"<b>+{Texts.Number(diamonds)}</b> {name}{(seconds > 0 ? $", {Texts.Time(seconds)}" : "")}");
    }
}
