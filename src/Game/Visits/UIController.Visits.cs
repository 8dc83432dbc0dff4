namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows the display for a visit to another player's hood.</summary>
    public void ShowVisitModeOverlayWindow() =>
        Show<SceneOverlayManager>(Templates.VisitModeOverlayWindow,
            new() { noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display });
}
