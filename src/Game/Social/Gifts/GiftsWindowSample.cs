namespace Game;

sealed class GiftsWindowSample : Sample<GiftsWindowCtrl>
{
    static IReadOnlyList<Gift> Gifts =>
    [
        new(MadeUpPlayer.Neighbour(5, 52), "12m ago", new(2_400, 0, 0, 0)),
        new(MadeUpPlayer.Neighbour(8, 46), "1h ago", new(0, 180, 0, 0)),
        new(MadeUpPlayer.Neighbour(2, 59), "1h ago", new(2_100, 0, 0, 0)),
        new(MadeUpPlayer.Neighbour(10, 47), "3h ago", new(1_900, 120, 0, 0)),
        new(MadeUpPlayer.Neighbour(9, 55), "5h ago", new(2_000, 0, 0, 0)),
        new(MadeUpPlayer.Neighbour(1, 44), "8h ago", new(1_600, 90, 0, 0)),
    ];

    public override void Open(UIController hub) => Pages.Open(Templates.GiftsWindow, "MOB GIFTS", static window => window.Show(Gifts));

    protected override void Fill(GiftsWindowCtrl made, bool isLong)
    {
        made.SetTitle("MOB GIFTS");
        made.Show(isLong ? [.. Enumerable.Range(0, 5).Select(static _ => GiftRowSample.Make(true))] : []);
    }
}

sealed class GiftRowSample : Sample<GiftRowCtrl>
{
    public static Gift Make(bool isLong) =>
        new(MadeUpPlayer.Create(isLong), "12m ago", isLong ? new(1_250_000, 120_000, 0, 0) : new(2_400, 0, 0, 0));

    protected override void Fill(GiftRowCtrl made, bool isLong)
    {
        Widen(made, 640);
        made.Show(Make(isLong));
    }
}
