namespace Game;

/// <summary>
/// Where keys lead when no window wants them: the menu key to the menu, the back key to the question whether to leave the game.
/// </summary>
public sealed class MenuKeys : Component, ITakesBackKey
{
    public BackKeyTurn BackKeyTurn => BackKeyTurn.Last;

    public void OnClickAndroidBack() => Login.instance.ExitApp();

    protected override void OnUpdate()
    {
        if (App.Keys.WentUp(Key.Menu) && MetroOverlayManager.instance is { ActiveMetroWindow: null }
            && !TutorialManager.instance.tutorialActive)
            UIController.instance?.ShowMetroButtonsWindow();
    }
}
