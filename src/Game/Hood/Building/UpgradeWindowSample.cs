/*
 * Opens the real upgrade and info windows for fixed items of the running hood.
 */
namespace Game;

sealed class UpgradeWindowSample : Sample
{
    public override void Open(UIController hub) =>
        hub.ShowSceneItemUpgradeWindow(SceneController.instance!.itemsHelper.GetSceneItem("taco01")!);
}

/// <summary>
/// The item needs a next level; otherwise the called method returns and no window appears.
/// </summary>
sealed class MansionUpgradeWindowSample : Sample
{
    public override void Open(UIController hub) =>
        hub.ShowSceneItemUpgradeWindow(SceneController.instance!.itemsHelper.GetSceneItem("tc")!);
}

sealed class InfoWindowSample : Sample
{
    public override void Open(UIController hub) =>
        hub.ShowSceneItemInfoWindow(SceneController.instance!.itemsHelper.GetSceneItem("pub01")!);
}
