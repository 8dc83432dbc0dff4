namespace Game;

/// <summary>Whether the player looks at the scene, or reads and works with something that lies over it. What can wait comes when he has finished.</summary>
public static class OpenView
{
    public static bool IsOpen =>
        SceneOverlayManager.instance is not { IsDark: true } && IsEmpty<SceneTopOverlayManager>() && IsEmpty<WindowOverlayManager>()
            && MetroOverlayManager.instance is not { ActiveMetroWindow: not null } && IsEmpty<PopupOverlayManager>()
        && IsEmpty<EffectsOverlayManager>() && IsEmpty<TutorialOverlayManager>() && IsEmpty<TutorialTopOverlayManager>();

    static bool IsEmpty<T>() where T : OverlayLayer<T> => OverlayLayer<T>.instance is not { IsEmpty: false };
}
