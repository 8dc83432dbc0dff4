namespace Game;

/// <summary>
/// Handles the menu key and the back key when no window uses them. The menu key opens the menu; the back key
/// asks whether to leave the game. During the tutorial, the back key opens the menu instead: players who
/// press it there usually want to get rid of the guide, and the menu contains the settings and the exit.
/// </summary>
public sealed class MenuKeys : Component, ITakesBackKey
{
    public BackKeyPriority BackKeyTurn => BackKeyPriority.Last;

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
    /// True if the menu can be opened. While the game or a scene is loading, most of its destinations
    /// don't exist yet. From an editor, the menu would lead away without a warning about unsaved changes.
    /// </summary>
    static bool IsAnywhere => Main.instance is { IsHoodShown: true } && TransitionWindowCtrl.instance is null
        && SceneController.instance is not { sceneMode.IsEditor: true };

    static void ShowMenu() => UIController.instance?.ShowMetroButtonsWindow();
}
