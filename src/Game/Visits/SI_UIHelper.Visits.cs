namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_DetailsBarCtrl? _detailsBar;

    /// <summary>What it is. In the player's own hood its buttons tell that.</summary>
    public void ShowDetailsBar(bool show) =>
        Switch(ref _detailsBar, show && SceneController.instance!.sceneMode is SceneModes.Attack or SceneModes.Visit,
            Templates.SIC_DetailsBar);
}
