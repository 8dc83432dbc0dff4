/*
 * Samples for the recruit window and the mob list, filled with invented figures and players
 * instead of the user's own. In both, isLong selects the more demanding content.
 */
namespace Game;

sealed class RecruitWindowSample : Sample<RecruitWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowRecruitWindow();

    protected override void Fill(RecruitWindowCtrl made, bool isLong)
    {
        made.SetTitle("MOB RECRUIT");
        made.Show(isLong ? 999_999_999 : 142_339_873, isLong ? 99_999 : 88);
        // Set after Show, which leaves this button alone, so that both layouts of the button row
        // can be seen.
        made.ShareButton.Active = isLong;
        TabsWidgetTabOptions tab = new() { text = "SHOUTBOX" };
        made.TabsWidget!.SetOptions(new TabsWidgetOptions { buttonPrefab = Templates.StageTab, buttons = [tab] });
    }
}

sealed class MobListWidgetSample : Sample<MobListWidgetContainerCtrl>
{
    protected override void Fill(MobListWidgetContainerCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 620);
        // A fixed height, which the forty rows have to share.
        made.Node.Height = 300;
        made.Show([.. Enumerable.Range(0, 40).Select(_ => SamplePlayer.Create(isLong))]);
    }
}
