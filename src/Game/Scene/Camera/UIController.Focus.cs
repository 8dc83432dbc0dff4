namespace Game;

public sealed partial class UIController
{
    /// <summary>Makes the camera follow a node. Several calls are handled one after the other.</summary>
    /// <param name="sceneItem">If null, the camera does not move, and only the time passes.</param>
    /// <param name="followTime">Seconds to follow the node.</param>
    /// <param name="closeAfterDelay">Seconds until it ends and the next window can open.</param>
    /// <param name="focusTownCenterOnClose">Moves the view back to the mansion at the end.</param>
    /// <param name="initCallback">Called when it starts.</param>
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
