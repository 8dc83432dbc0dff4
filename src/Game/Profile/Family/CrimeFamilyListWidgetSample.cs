namespace Game;

sealed class CrimeFamilyListWidgetSample : Sample<CrimeFamilyListWidgetCtrl>
{
    public override void Open(UIController hub) => hub.ShowCrimeFamilyWindow();

    protected override void Fill(CrimeFamilyListWidgetCtrl made, bool isLong)
    {
        Widen(made, 700);
        made.Node.Height = 400;
        made.Show(isLong ? [MadeUpPlayer.Create(true)]
            : [.. Enumerable.Range(1, 5).Select(static face => MadeUpPlayer.Neighbour(face, 12 * face))]);
    }
}
