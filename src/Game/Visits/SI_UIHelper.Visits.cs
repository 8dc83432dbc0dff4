namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_DetailsBarCtrl? _detailsBar;

    /// <summary>Shows the name of the item, but only in other hoods and in the editor, where the item's buttons don't contain it.</summary>
    public void ShowDetailsBar(bool show)
    {
        bool isUntold = SceneController.instance!.sceneMode is var mode
            && (mode is SceneModes.Attack or SceneModes.Visit || mode == SceneModes.BaseEdit && HoodInventory.CanTake(item));
        SetVisible(ref _detailsBar, show && isUntold, Templates.SIC_DetailsBar);
    }
}
