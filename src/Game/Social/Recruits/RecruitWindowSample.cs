/*
 * Sample whose Open calls the parameterless ShowRecruitWindow, and whose Fill picks larger figures
 * for isLong.
 */
namespace Game;

sealed class RecruitWindowSample : Sample<MobAddWidgetCtrl>
{
    public override void Open(UIController hub) => hub.ShowRecruitWindow();

    protected override void Fill(MobAddWidgetCtrl made, bool isLong) => made.Show(isLong ? 999_999_999 : 142_339_873, isLong ? 99_999 : 88);
}
