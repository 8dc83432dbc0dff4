/*
 * Fills an unlock card; the short case, count 0 and level 1, hides both number labels.
 */
namespace Game;

sealed class SceneItemInfoUnlockItemSample : Sample<SceneItemInfoUnlockItemCtrl>
{
    protected override void Fill(SceneItemInfoUnlockItemCtrl made, bool isLong) =>
        made.Show(isLong ? "Second National Bank" : "Taco Shop", isLong ? 20 : 0, isLong ? 10 : 1);
}
