namespace Game;

/// <summary>Whether the player looks at the scene, or reads and works with something that lies over it. What can wait comes when he has finished.</summary>
public static class OpenView
{
    public static bool IsOpen => IsOpenForNews && IsEmpty<TutorialOverlayManager>();

    /// <summary>The same, also while a few words float by: he reads them in passing.</summary>
    public static bool IsOpenForNews =>
        SceneOverlayManager.instance is not { IsDark: true } && !HasWindow
        && IsEmpty<EffectsOverlayManager>() && TutorialOverlayManager.instance is not { HasOnlyFliers: false }
        && IsEmpty<TutorialTopOverlayManager>();

    /// <summary>He has opened something. What is said or shown to him over it does not count.</summary>
    public static bool HasWindow => HasPage || !IsEmpty<WindowOverlayManager>();

    /// <summary>The same, but not while the view only goes along with something.</summary>
    public static bool HasPage =>
        SceneOverlayManager.instance is { HasRoomWindow: true } || !IsEmpty<SceneTopOverlayManager>()
        || WindowOverlayManager.instance is { IsInUse: true }
        || MetroOverlayManager.instance is { ActiveMetroWindow: not null } || !IsEmpty<PopupOverlayManager>();

    /// <summary>He is led somewhere: all that he has opened goes.</summary>
    public static void Clear()
    {
        SceneOverlayManager.instance?.CloseRooms();
        SceneTopOverlayManager.instance?.CloseAllActiveWindows();
        WindowOverlayManager.instance?.CloseAllActiveWindows();
        MetroOverlayManager.instance?.CloseActiveWindow();
    }

    static bool IsEmpty<T>() where T : OverlayLayer<T> => OverlayLayer<T>.instance is not { IsEmpty: false };
}
