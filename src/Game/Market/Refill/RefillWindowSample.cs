/*
 * Opens the variants of the refill window with made-up goods, so that they can be viewed without a
 * real shortage. The Open methods take the usual path through RefillWindowOptions and
 * UIController.ShowRefill, but with a null callback, so an answer buys nothing. Fill instead
 * writes short or long texts straight into a window.
 */
using Catalogue;

namespace Game;

sealed class RefillWindowSample : Sample<RefillWindowCtrl>
{
    internal static Refill Cash => Of("CASH_REFILL", Stat.Cash, 127_000);
    internal static Refill Product => Of("PRODUCT_REFILL", Stat.Product, 3_200);

    public override void Open(UIController hub) => Ask(Cash);

    internal static void Ask(params Refill[] missing) =>
        UIController.ShowRefill(RefillWindowOptions.Ask(missing, RefillWindowOptions.Question, null));

    protected override void Fill(RefillWindowCtrl made, bool isLong)
    {
        made.SetTitle("CASH REFILL");
        made.ShowGoods(isLong ? [(null, 9_876_543), (null, 123_456)] : [(null, 127_000)]);
        string goods = isLong ? "<b>9,876,543</b> Cash and <b>123,456</b> Product" : "<b>127,000</b> Cash";
        made.Message.Text = RefillWindowOptions.Question.Replace("{0}", goods, StringComparison.Ordinal);
        made.Held.Text = isLong ? "9,876,543" : "310";
        made.ShowAnswer(isLong ? "987,654" : "127", RefillKind.Price);
    }

    /// <summary>
    /// The deal must exist in Items, because Ask and NoDiamonds read its picture without a null
    /// check.
    /// </summary>
    static Refill Of(string deal, string property, long amount) =>
        new(Items.instance.GetItemByName(deal)!, property, 127, amount, 127, true);
}

/// <summary>
/// With two goods, the title becomes "REFILL", the message joins both amounts with " and ", and the
/// font size drops from 46 to 34.
/// </summary>
sealed class RefillOfTwoSample : Sample
{
    public override void Open(UIController hub) => RefillWindowSample.Ask(RefillWindowSample.Cash, RefillWindowSample.Product);
}

sealed class TooBadSample : Sample
{
    public override void Open(UIController hub) => UIController.ShowRefill(RefillWindowOptions.NoDiamonds([RefillWindowSample.Cash], null));
}

sealed class NoRoomSample : Sample
{
    public override void Open(UIController hub) => UIController.ShowRefill(RefillWindowOptions.NoRoom(Stat.Cash, null));
}

sealed class RefillGoodSample : Sample<RefillGoodCtrl>
{
    protected override void Fill(RefillGoodCtrl made, bool isLong) => made.Show(null, isLong ? 9_876_543 : 12_000, 34);
}
