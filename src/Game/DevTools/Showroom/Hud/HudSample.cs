/*
 * Fills the HUD sample by handing its top bar to TopBarSample.
 */
namespace Game;

sealed class HudSample : Sample<HudCtrl>
{
    protected override void Fill(HudCtrl made, bool isLong) => TopBarSample.Show(made.Top, isLong);
}
