/*
 * Shows the widget with a camp's units and a single entry of its list, both with made-up values in
 * a short and a long variant chosen by isLong.
 */
namespace Game;

sealed class SceneItemPreviewCampUnitsWidgetSample : Sample<SceneItemPreviewCampUnitsWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewCampUnitsWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        (made.Info.Text, made.Space.Text, made.RemovedUnitsInfo.Text) = isLong
            ? ("Available Bosses 104\nAssigned Bosses 52", "156/156", "Remove <b>104</b> Units?")
            : ("Available Mercs 9", "9/33", "Remove <b>1</b> Unit?");
        // Hidden because the list gets entries in both variants.
        made.Empty.Active = false;
        // Creates bare entries without calling Show on them: 12 in the long variant, 4 in the
        // short one.
        for (int i = 0; i < (isLong ? 12 : 4); i++) Templates.SceneItemPreviewCampUnitsWidgetItem.Create(made.List);
    }
}

sealed class SceneItemPreviewCampUnitsWidgetItemSample : Sample<SceneItemPreviewCampUnitsWidgetItemCtrl>
{
    protected override void Fill(SceneItemPreviewCampUnitsWidgetItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 74);
        made.Picture.Sprite = Sprite.Named("shooter");
        made.Show(isLong ? "10" : "4", isLong ? "x156" : "x3", isLong ? 12 : 1, hasCloseButton: true, isMaxed: isLong);
    }
}
