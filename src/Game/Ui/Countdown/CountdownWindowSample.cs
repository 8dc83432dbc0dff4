/*
 * Opens a countdown from 3, or fills the label with one or two digits to compare the widths.
 */
namespace Game;

sealed class CountdownWindowSample : Sample<CountdownWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowCountdownWindow(3);

    protected override void Fill(CountdownWindowCtrl made, bool isLong) => made.TimeInfo.Text = isLong ? "10" : "3";
}
