/*
 * Shows the shooting range in two still states: with the start button, or with the restart button
 * and the hit count.
 */
namespace Game;

sealed class ShootingRangeWindowSample : Sample<ShootingRangeWindowCtrl>
{
    protected override bool IsForDevelopers => true;

    public override void Open(UIController hub) => hub.ShowShootingRangeWindow();

    protected override void Fill(ShootingRangeWindowCtrl made, bool isLong)
    {
        made.HitCount.Text = "5";
        made.ShowState(isLong ? made.RestartButton : made.StartButton);
    }
}
