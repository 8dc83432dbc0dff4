namespace Game;

public sealed partial class UIController
{
    /// <summary>While the player looks round in somebody else's hood.</summary>
    public void ShowVisitModeOverlayWindow() =>
        Show<SceneOverlayManager>(Templates.VisitModeOverlayWindow,
            new() { noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display });
}
