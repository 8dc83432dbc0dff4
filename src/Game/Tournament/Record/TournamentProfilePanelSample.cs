using Catalogue;

namespace Game;

sealed class TournamentProfilePanelSample : Sample<TournamentProfilePanelCtrl>
{
    protected override void Fill(TournamentProfilePanelCtrl made, bool isLong)
    {
        Widen(made, 920);
        made.Show(Make(isLong));
    }

    public static TournamentHead Make(bool isLong) => isLong
        ? new("Boardwalk Brawl #1,204", null, 259_199, 259_200, true, 987_654_321, 12_345, 98_765_432)
        : new("Boardwalk Brawl #12", Trophy, 187_400, 259_200, false, 182_400, 143, 264);

    public static string? Trophy => Items.instance.GetItemByName("TRNM_BOARDWALK")?.info.thumbUrl;
}

sealed class TournamentFigureSample : Sample<TournamentFigureCtrl>
{
    protected override void Fill(TournamentFigureCtrl made, bool isLong) =>
        made.Show("World prize", isLong ? "987.65M" : "182,400", "cash");
}
