/*
 * Shows the tournament summary, and one of its figures alone, with made-up values for a running
 * tournament.
 */
using Catalogue;

namespace Game;

sealed class TournamentProfilePanelSample : Sample<TournamentProfilePanelCtrl>
{
    protected override void Fill(TournamentProfilePanelCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 920);
        made.Show(Make(isLong));
    }

    /// <summary>
    /// The long case has double points and no picture, so the panel falls back to its own trophy
    /// icon.
    /// </summary>
    public static TournamentHead Make(bool isLong) => isLong
        ? new("Boardwalk Brawl #1204", null, "Tournament Ends In", 3_599, 259_200, "", true, 98_765_432, 198, 98_765)
        : new("Boardwalk Brawl #12", Trophy, "Tournament Ends In", 187_400, 259_200, "", false, 182_400, 143, 264);

    /// <summary>
    /// Null if the catalogue lacks the item.
    /// </summary>
    public static string? Trophy => Items.instance.GetItemByName("TRNM_BOARDWALK")?.info.thumbUrl;
}

sealed class TournamentFigureSample : Sample<TournamentFigureCtrl>
{
    protected override void Fill(TournamentFigureCtrl made, bool isLong) =>
        made.Show("World prize", isLong ? "987.65M" : "182,400", "cash");
}
