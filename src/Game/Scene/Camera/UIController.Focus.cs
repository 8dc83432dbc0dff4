namespace Game;

public sealed partial class UIController
{
    /// <summary>Several follow each other.</summary>
    /// <param name="sceneItem">Null only waits.</param>
    /// <param name="followTime">Seconds in which the view goes along with it.</param>
    /// <param name="closeAfterDelay">Seconds.</param>
    /// <param name="focusTownCenterOnClose">The view goes back to the mansion.</param>
    /// <param name="initCallback">When its turn has come.</param>
    public void ShowFocusSceneItemWindow(
        Node? sceneItem, float followTime = 1, float closeAfterDelay = 1,
        bool focusTownCenterOnClose = false, bool insertAsNext = false, Action? initCallback = null) =>
        Show<WindowOverlayManager>(Templates.FocusSceneItemWindow, new FocusSceneItemWindowOptions
        {
            focusSceneItem = sceneItem, followTime = followTime, closeAfterDelay = closeAfterDelay,
            focusTownCenterOnClose = focusTownCenterOnClose, insertAsNext = insertAsNext,
            windowId = "FocusSceneItemWindow", hasMask = false, soundEffect = false,
            initCallback = _ => initCallback?.Invoke(),
        });
}
