namespace Game;

/// <summary>Developer window that replaces the hood's display. It can place items and switch to editing roads.</summary>
public sealed class TestSceneOverlayWindowCtrl : ClosableWindowCtrl, IModeWindow
{
    [Part] public Label AttackModeText, EditModeText;

    static SceneController Scene => SceneController.instance!;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        (AttackModeText.Active, EditModeText.Active) = (false, false);
        PlayModeOverlayWindowCtrl.instance?.ShowHideComponents(false);
    }

    public void OnClickAddButton() => UIController.instance!.ShowBuildWindow();

    public void OnClickAttackButton() =>
        AttackModeText.Active = SceneTestController.instance.attackMode = !SceneTestController.instance.attackMode;

    public void OnClickLogoutButton() => Login.instance.LogOut();

    /// <summary>Toggles the road editor, in which taps add and remove roads. The changes are not saved.</summary>
    public void OnClickEditButton()
    {
        EditModeText.Active = Scene.sceneMode != SceneModes.RoadEdit;
        Scene.sceneMode = EditModeText.Active ? SceneModes.RoadEdit : SceneModes.Play;
    }

    protected override void OnClosing()
    {
        SceneTestController.instance.attackMode = false;
        PlayModeOverlayWindowCtrl.instance?.ShowHideComponents(true);
        if (SceneController.instance is { sceneMode: SceneModes.RoadEdit } scene) scene.sceneMode = SceneModes.Play;
    }
}
