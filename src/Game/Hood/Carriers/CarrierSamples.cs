namespace Game;

sealed class SIC_PostIconSample : Sample<SIC_PostIconCtrl>
{
    protected override void Fill(SIC_PostIconCtrl made, bool isLong)
    {
        made.Time.Node.Active = true;
        made.Time.Show(isLong ? 71_999 : 3, 72_000);
    }
}
