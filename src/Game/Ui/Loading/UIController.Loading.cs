namespace Game;

public sealed partial class UIController
{
    /// <summary>Shows the loading window, and replaces the previous one if it is still open.</summary>
    public void ShowLoadingWindowWithProgressBar(
        string title, string message, Character character = Character.UncleVin, CharacterPose characterPose = CharacterPose.Default)
    {
        LoadingWithProgressBarWindowCtrl.instance?.Close();
        Show<TutorialTopOverlayManager>(Templates.LoadingWithProgressBarWindow, new LoadingWindowOptions
        {
            title = title, message = message, character = character, characterPose = characterPose,
            animate = false, hasMask = false, soundEffect = false, noQueue = true,
        });
    }
}
