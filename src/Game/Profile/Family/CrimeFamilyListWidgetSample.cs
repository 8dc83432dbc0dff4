/*
 * Fills the family list with one player from SamplePlayer.Create(true) in the long case, otherwise
 * with five neighbours whose second argument runs from 12 to 60.
 */
namespace Game;

sealed class CrimeFamilyListWidgetSample : Sample<CrimeFamilyListWidgetCtrl>
{
    public override void Open(UIController hub) => hub.ShowCrimeFamilyWindow();

    protected override void Fill(CrimeFamilyListWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 700);
        made.Node.Height = 400;
        made.Show(isLong ? [SamplePlayer.Create(true)]
            : [.. Enumerable.Range(1, 5).Select(static face => SamplePlayer.Neighbour(face, 12 * face))]);
    }
}
