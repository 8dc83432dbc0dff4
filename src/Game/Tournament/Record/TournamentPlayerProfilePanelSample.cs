/*
 * Fills the statistics panel with small or very large made-up counts; the static Show lets the
 * match page's sample fill its embedded panel likewise.
 */
using Catalogue;

namespace Game;

sealed class TournamentPlayerProfilePanelSample : Sample<TournamentPlayerProfilePanelCtrl>
{
    protected override void Fill(TournamentPlayerProfilePanelCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 430);
        Show(made, isLong);
    }

    public static void Show(TournamentPlayerProfilePanelCtrl made, bool isLong) =>
        made.Show(isLong ? new(9_999_999, 8_888_888, 999_999, 888_888, 111_111) : new(11, 8, 7, 5, 2),
            CupField.Active, "Everybody against everybody.");
}
