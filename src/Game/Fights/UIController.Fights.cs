namespace Game;

public sealed partial class UIController
{
    /// <summary>While the player raids somebody.</summary>
    public void ShowAttackModeOverlayWindow() =>
        Show<SceneOverlayManager>(Templates.AttackModeOverlayWindow, new AttackModeOverlayWindowOptions { noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display });
}
