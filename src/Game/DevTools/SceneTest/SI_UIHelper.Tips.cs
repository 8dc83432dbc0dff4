namespace Game;

public sealed partial class SI_UIHelper
{
    /// <summary>
    /// Shows or hides a developer's text above this item. It uses the same bar as the names of buildings in other players' hoods.
    /// </summary>
    public void ShowTip(bool show, string tip = "")
    {
        if (show && (TutorialManager.instance.tutorialActive || !SceneTestController.instance.addItemsEnabled)) return;
        SetVisible(ref _detailsBar, show, Templates.SIC_DetailsBar);
        _detailsBar?.ShowTip(tip);
    }
}
