/*
 * Fills a switch row that is on in both forms; only the length of the label differs.
 */
namespace Game;

sealed class SwitchRowSample : Sample<SwitchRowCtrl>
{
    protected override void Fill(SwitchRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 440);
        made.Text = isLong ? "Vibration and all the other things that shake" : "Sounds";
        made.Switch.On = true;
    }
}
