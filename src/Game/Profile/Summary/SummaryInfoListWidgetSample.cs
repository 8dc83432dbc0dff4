/*
 * Provides samples of the summary widget and of a single unit item, filled with fixed values
 * instead of a user's summary.
 */
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

sealed class SummaryInfoListWidgetSample : Sample<SummaryInfoListWidgetCtrl>
{
    /// <summary>
    /// Unlike Fill, this goes through SetOptions with the current user, so the widget is hidden if
    /// that user has no scene summary.
    /// </summary>
    public override void Open(UIController hub) => MetroOverlayManager.instance!.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions
    {
        title = "DOVA",
        closableOnExitButton = true,
        widgets = [new() { prefab = Templates.SummaryInfoListWidget, options = new SummaryInfoListWidgetOptions { user = User.instance } }],
    });

    protected override void Fill(SummaryInfoListWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 560);
        (made.TownCenterName.Text, made.TownCenterLevel.Text) = ("MANSION", isLong ? "LEVEL 10" : "LEVEL 3");
        // Creates the items directly, without RenderUnits, so the headers are not switched by row
        // length. The long variant has 33 items, the short one 9.
        foreach (var list in (Box[])[made.BossList, made.MobList, made.MercList])
            for (int i = 0; i < (isLong ? 11 : 3); i++) Templates.SceneSummaryInfoItem.Create(list);
    }
}

sealed class SceneSummaryInfoItemSample : Sample<SceneSummaryInfoItemCtrl>
{
    protected override void Fill(SceneSummaryInfoItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 84);
        made.Thumb.Sprite = Sprite.Named("boss");
        made.Show(10, ClassTypes.Boss, isLocked: isLong);
    }
}
