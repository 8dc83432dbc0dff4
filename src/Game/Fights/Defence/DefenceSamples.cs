/*
 * Puts example content into the popup about recent attacks, its rows and the repair progress bar,
 * and plays the repair of ruins in the loaded hood. The Fill methods load a finished control,
 * where isLong selects the extreme case. The Open methods run the real display instead, and the
 * one for repairs needs existing camera and scene controllers.
 */
using Catalogue;

namespace Game;

sealed class RecentAttackPopupWindowSample : Sample<RecentAttacksPopupWindowCtrl>
{
    public override void Open(UIController hub) => UIController.ShowRecentAttacksPopupWindow(AttackLogWindowSample.Defences[..3]);

    protected override void Fill(RecentAttacksPopupWindowCtrl made, bool isLong)
    {
        made.SetTitle("WHILE YOU WERE AWAY");
        made.Show(isLong ? [AttackLogItemSample.Longest, AttackLogItemSample.Longest] : AttackLogWindowSample.Defences[..3]);
    }
}

sealed class RecentAttacksPopupWindowItemSample : Sample<RecentAttacksPopupWindowItemCtrl>
{
    protected override void Fill(RecentAttacksPopupWindowItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 600);
        made.Show(isLong ? AttackLogItemSample.Longest : AttackLogWindowSample.Defences[1]);
    }
}

/// <summary>Shows some buildings of the hood in ruins, and repairs them one after the other.</summary>
sealed class RepairsSample : Sample
{
    const float Ruins = 1, Next = 0.6f;

    public override void Open(UIController hub)
    {
        hub.Flier("Restoring your hood...");
        var middle = CameraController.instance!.Middle;
        // Takes the four earning buildings nearest to the middle of the view, whose Y is the Z of
        // the scene.
        var houses = SceneController.instance!.itemsHelper.GetSceneItems().Where(static item => item.itemConf!.buildInfo.incomeTotal > 0)
            .OrderBy(item => Vector3.Distance(item.GetTransformCenterPoint(), new(middle.X, 0, middle.Y))).Take(4).ToList();
        for (int i = 0; i < houses.Count; i++)
        {
            var house = houses[i];
            // Must come before the repair, because the progress control cancels itself if the
            // building is not destroyed.
            house.SetState(SceneItemState.Destroyed);
            // Four houses start after 1, 1.6, 2.2 and 2.8 seconds, so the repairs of 2 seconds
            // overlap.
            hub.After(Ruins + Next * i, () => house.uiHelper.ShowRepairProgress(true));
        }
    }
}

sealed class SIC_RepairProgressSample : Sample<SIC_RepairProgressCtrl>
{
    protected override void Fill(SIC_RepairProgressCtrl made, bool isLong) => made.ProgressBar.Filled = isLong ? 1 : 0.4f;
}
