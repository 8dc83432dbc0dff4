namespace Game;

public sealed partial class UIController
{
    /// <param name="countdownTime">Duration in seconds.</param>
    public void ShowCountdownWindow(int countdownTime) => Show<TutorialOverlayManager>(Templates.CountdownWindow, new CountdownWindowOptions
    {
        countdownTime = countdownTime, hasMask = false, noQueue = true, animate = false, soundEffect = false,
    });
}
