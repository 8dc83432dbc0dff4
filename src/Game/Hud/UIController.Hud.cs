namespace Game;

public sealed partial class UIController
{
    /// <summary>While the player is in his own hood.</summary>
    public void ShowPlayModeOverlayWindow()
    {
        if (PlayModeOverlayWindowCtrl.instance is not null) return;
        Show<SceneOverlayManager>(Templates.PlayModeOverlayWindow, new() { noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display });
    }
}
