namespace Game;

/// <summary>Whether the player looks at the scene, or reads and works with something that lies over it. What can wait comes when he has finished.</summary>
public static class OpenView
{
    public static bool IsOpen =>
        IsEmpty<SceneTopOverlayManager>() && IsEmpty<WindowOverlayManager>() && MetroOverlayManager.instance is not { ActiveMetroWindow: not null } && IsEmpty<PopupOverlayManager>()
        && IsEmpty<EffectsOverlayManager>() && IsEmpty<TutorialOverlayManager>() && IsEmpty<TutorialTopOverlayManager>();

    /// <summary>He holds something, or is choosing what to build: whatever comes now would be in his way.</summary>
    public static bool HasFullHands => App.Current.Pointer.IsDown || SceneController.instance is { eventsHelper.buyItem: not null } || !IsEmpty<SceneTopOverlayManager>();

    static bool IsEmpty<T>() where T : OverlayLayer<T> => OverlayLayer<T>.instance is not { IsEmpty: false };
}
