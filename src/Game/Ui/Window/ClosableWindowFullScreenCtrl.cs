namespace Game;

/// <summary>
/// Placed next to the controller of a window that covers the whole screen.
/// While such a window is open, the scene behind it does not have to be drawn.
/// </summary>
public sealed class ClosableWindowFullScreenCtrl : Component, IWindowAnimationEvents
{
    /// <summary>Whether the scene, and the icons and labels above its buildings, are hidden while the window is open.</summary>
    public bool disableSceneCamera = true, disableSceneUICamera;

    bool _hideCalled;

    /// <summary>Closes the open menu, because it would cover the window.</summary>
    public void OnSetOptions()
    {
        _hideCalled = false;
        App.Scene.IsWindowOpening = disableSceneCamera;
        MetroOverlayManager.instance?.CloseActiveWindow();
    }

    /// <summary>Called when the window is completely visible, with or without an animation.</summary>
    public void OnShown()
    {
        if (_hideCalled) return;
        App.Scene.IsWindowOpening = false;
        SceneOverlayManager.instance?.Cover(this, true);
    }

    public void OnBeginHideAnimation()
    {
        _hideCalled = true;
        App.Scene.IsWindowOpening = false;
        SceneOverlayManager.instance?.Cover(this, false);
    }

    protected override void OnDisable() => OnBeginHideAnimation();
}
