using Catalogue;

namespace Game;

sealed class SceneItemInfoUnlockItemSample : Sample<SceneItemInfoUnlockItemCtrl>
{
    protected override void Fill(SceneItemInfoUnlockItemCtrl made, bool isLong) => made.Show(new(Items.instance.GetItemByName(isLong ? "DECO_LIFEGUARD" : "TACO_SHOP")!, isLong ? 10 : 1));
}
