namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows a frame around a part of a window for a moment.</summary>
    /// <param name="delay">Seconds until the frame appears.</param>
    public void ShowHighlightTargetWindow(Box target, float delay = 0) =>
        Show<TutorialOverlayManager>(Templates.HighlightTargetWindow, new HighlightTargetWindowOptions
        {
            targetRectTransform = target, delayTime = delay, hasMask = false, noQueue = true, animate = false, soundEffect = false,
        });
}
