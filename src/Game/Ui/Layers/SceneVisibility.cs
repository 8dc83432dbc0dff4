namespace Game;

/// <summary>
/// Tells whether the player can see the scene, or is reading or using something
/// on top of it. Less urgent messages wait until the scene is visible.
/// </summary>
public static class SceneVisibility
{
    /// <summary>True if no window, message or effect is in front of the scene.</summary>
    public static bool IsUncovered => CanShowNews && !HasQuestion && IsEmpty<TutorialOverlayManager>();

    /// <summary>True while a question or an error message waits for an answer.</summary>
    public static bool HasQuestion => App.Current.Screen.Down<MessageWindowCtrl>() is not null;

    /// <summary>
    /// Like <see cref="IsUncovered"/>, but also true while short messages, the list of builders' tasks or a question are shown.
    /// </summary>
    public static bool CanShowNews =>
        SceneOverlayManager.instance is not { IsDark: true } && !HasWindow
        && IsEmpty<EffectsOverlayManager>() && TutorialOverlayManager.instance is not { HasRoomForNews: false }
        && IsEmpty<TutorialTopOverlayManager>();

    /// <summary>True if the player has opened a window. Messages and tutorial hints on top of it don't count.</summary>
    public static bool HasWindow => HasInteractiveWindow || !IsEmpty<WindowOverlayManager>();

    /// <summary>Like <see cref="HasWindow"/>, but false if the window only lets the camera follow something.</summary>
    public static bool HasInteractiveWindow =>
        SceneOverlayManager.instance is { HasRoomWindow: true } || !IsEmpty<SceneTopOverlayManager>()
        || WindowOverlayManager.instance is { IsInUse: true }
        || MetroOverlayManager.instance is { ActiveMetroWindow: not null } || !IsEmpty<PopupOverlayManager>();

    /// <summary>Closes all windows that the player has opened, because the game is about to show something else.</summary>
    public static void CloseAllWindows()
    {
        CloseHigherWindows();
        SceneOverlayManager.instance?.CloseRooms();
        SceneTopOverlayManager.instance?.CloseAllActiveWindows();
    }

    /// <summary>Closes all windows that would cover a new window of <see cref="SceneTopOverlayManager"/>, such as the catalogue.</summary>
    public static void CloseHigherWindows()
    {
        PopupOverlayManager.instance?.CloseAllActiveWindows();
        WindowOverlayManager.instance?.CloseAllActiveWindows();
        MetroOverlayManager.instance?.CloseActiveWindow();
    }

    static bool IsEmpty<T>() where T : OverlayLayer<T> => OverlayLayer<T>.instance is not { IsEmpty: false };
}
