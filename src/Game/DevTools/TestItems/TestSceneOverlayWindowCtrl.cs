namespace Game;

/// <summary>In place of the hood's display: whoever makes the game puts things down there, and changes what a tap does.</summary>
public sealed class TestSceneOverlayWindowCtrl : ClosableWindowCtrl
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

    /// <summary>Streets are laid and taken up with a tap. They are not kept.</summary>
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
