namespace Game;

/// <summary>
/// Where keys lead when no window wants them: the menu key to the menu, the back key to the question whether to leave the game. A
/// newcomer who presses it rather wants to be rid of the guide's hand: he finds the settings and the way out in the menu.
/// </summary>
public sealed class MenuKeys : Component, ITakesBackKey
{
    public BackKeyTurn BackKeyTurn => BackKeyTurn.Last;

    public void OnClickAndroidBack()
    {
        if (TutorialManager.instance.tutorialActive && SceneController.instance?.sceneMode == SceneModes.Play) ShowMenu();
        else Login.instance.ExitApp();
    }

    protected override void OnUpdate()
    {
        if (App.Keys.WentUp(Key.Menu) && IsAnywhere && MetroOverlayManager.instance is { ActiveMetroWindow: null }) ShowMenu();
    }

    /// <summary>
    /// While the game or a scene is being loaded, the menu would lead to what is not there yet; and from an editor away, without a word
    /// about what would be lost.
    /// </summary>
    static bool IsAnywhere => Main.instance is { IsHoodShown: true } && TransitionWindowCtrl.instance is null
        && SceneController.instance is not { sceneMode.IsEditor: true };

    static void ShowMenu() => UIController.instance?.ShowMetroButtonsWindow();
}
