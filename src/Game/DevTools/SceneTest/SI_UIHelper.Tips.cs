namespace Game;

public sealed partial class SI_UIHelper
{
    /// <summary>For those who make the game. It hangs where somebody else's houses say what they are.</summary>
    public void ShowTip(bool show, string tip = "")
    {
        if (show && (TutorialManager.instance.tutorialActive || !SceneTestController.instance.addItemsEnabled)) return;
        Switch(ref _detailsBar, show, Templates.SIC_DetailsBar);
        _detailsBar?.ShowTip(tip);
    }
}
