namespace Game;

/// <summary>
/// Stands beside the controller of a window that covers the whole screen. While at least one such window is open, what
/// is behind it need not be drawn.
/// </summary>
public sealed class ClosableWindowFullScreenCtrl : Component, IWindowMoments
{
    /// <summary>Whether the scene and its interface stop as well.</summary>
    public bool disableSceneCamera = true, disableSceneUICamera;

    bool _hideCalled;

    /// <summary>A window of the metro layer would lie over it.</summary>
    public void OnSetOptions()
    {
        _hideCalled = false;
        App.Scene.IsLeaving = disableSceneCamera;
        MetroOverlayManager.instance?.CloseActiveWindow();
    }

    /// <summary>The window stands there, with or without a motion.</summary>
    public void OnShown()
    {
        if (_hideCalled) return;
        App.Scene.IsLeaving = false;
        SceneOverlayManager.instance?.Cover(this, true);
    }

    public void OnBeginHideAnimation()
    {
        _hideCalled = true;
        App.Scene.IsLeaving = false;
        SceneOverlayManager.instance?.Cover(this, false);
    }

    protected override void OnDisable() => OnBeginHideAnimation();
}
