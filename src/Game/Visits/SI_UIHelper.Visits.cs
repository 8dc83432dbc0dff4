namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_DetailsBarCtrl? _detailsBar;

    /// <summary>What it is. Where the player lives, its buttons tell that; those of his editor only what can be done with it.</summary>
    public void ShowDetailsBar(bool show)
    {
        bool isUntold = SceneController.instance!.sceneMode is var mode
            && (mode is SceneModes.Attack or SceneModes.Visit || mode == SceneModes.BaseEdit && HoodInventory.CanTake(item));
        Switch(ref _detailsBar, show && isUntold, Templates.SIC_DetailsBar);
    }
}
