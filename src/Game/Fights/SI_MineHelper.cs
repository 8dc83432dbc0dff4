namespace Game;

/// <summary>Lies in wait. Its owner sees it blink; nobody else sees it.</summary>
public sealed class SI_MineHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    const float BlinkSeconds = 1;

    Routine? _idleAnimation;

    public override void OnParentInit() => UpdateMineStatus();

    public override void OnRestoreDestroyed() => UpdateMineStatus();

    public override void OnMoveSceneItemToBuffer() => _idleAnimation?.Stop();

    /// <summary>For whoever looks at the scene now.</summary>
    public void UpdateMineStatus()
    {
        if (parent.renderHelper.GetRenderPlane(0) is not { } plane) return;
        _idleAnimation?.Stop();
        bool isOwn = SceneController.instance!.sceneMode.IsHome;
        plane.SetColor(isOwn ? Color.White : default);
        if (isOwn) _idleAnimation = Main.instance!.Run(Blink(plane)); // also while the scene is still hidden
    }

    IEnumerator<Wait> Blink(SI_RenderPlaneCtrl plane)
    {
        while (parent.IsAlive())
        {
            yield return Wait.Beat(BlinkSeconds);
            plane.SetFrame(plane.GetFrame() == 0 ? 1 : 0);
        }
    }
}
