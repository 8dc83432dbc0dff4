/*
 * Writes the two level labels directly, 3 to 4 or 9 to 10, without selecting an item.
 */
namespace Game;

sealed class SceneItemPreviewWidgetSample : Sample<SceneItemPreviewWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewWidgetCtrl made, bool isLong) =>
        (made.LevelBefore.Text, made.LevelAfter.Text) = isLong ? ("9", "10") : ("3", "4");
}
