/*
 * Fills the gift window and a single gift row with made-up crates. The window's list receives its
 * items directly, twelve identical long ones or the five below, instead of loading the player's
 * feed.
 */
using Catalogue;

namespace Game;

sealed class GiftsWindowSample : Sample<GiftsWindowCtrl>
{
    /// <summary>
    /// Ages rise from 1 to 300 minutes down the list. The crates cover cash only, product only (the
    /// second) and both (the fourth), and add up to 8,400 cash and 300 product.
    /// </summary>
    static IReadOnlyList<FeedItem> Gifts =>
    [
        Make(5, 52, 1, 2_400, 0), Make(8, 46, 60, 0, 180), Make(2, 59, 70, 2_100, 0), Make(10, 47, 190, 1_900, 120),
        Make(9, 55, 300, 2_000, 0),
    ];

    public override void Open(UIController hub) => hub.ShowSceneItemMobGiftsWindow();

    protected override void Fill(GiftsWindowCtrl made, bool isLong)
    {
        made.SetTitle("MOB GIFTS");
        made.List.Show(Templates.GiftRow, isLong ? [.. Enumerable.Range(0, 12).Select(static _ => GiftRowSample.Make(true))] : Gifts);
    }

    static FeedItem Make(int face, int level, int minutes, long cash, long product) =>
        MadeUpLine.Create(
            false, "", new() { [Trade.Gains] = new Json { [Stat.Cash] = cash, [Stat.Product] = product } }, minutes,
            SamplePlayer.Neighbour(face, level));
}

sealed class GiftRowSample : Sample<GiftRowCtrl>
{
    public static FeedItem Make(bool isLong) =>
        MadeUpLine.Create(isLong, "",
            new() { [Trade.Gains] = isLong ? new() { [Stat.Cash] = 1_250_000, [Stat.Product] = 120_000 } : new() { [Stat.Stamina] = 10 } });

    protected override void Fill(GiftRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 640);
        made.Show(Make(isLong));
    }
}
