namespace Game;

/// <summary>A layer with a static property for access from everywhere.</summary>
public abstract class OverlayLayer<T>(BackKeyPriority turn = BackKeyPriority.Never) : BaseWindowManager where T : OverlayLayer<T>
{
    public static T? instance => Single<T>.It;

    public override BackKeyPriority BackKeyTurn => turn;

    protected override void OnCreate()
    {
        base.OnCreate();
        Single<T>.It = (T)this;
    }
}

/// <summary>Marks windows that belong to the current mode of the scene. They close when the mode changes.</summary>
public interface IModeWindow;

/// <summary>Marks displays that the player reads, with a dark background of their own. News wait until they are closed.</summary>
public interface IResultWindow : IModeWindow
{
    /// <summary>True if the player has ended the fight, so that the first click on its result is no late tap of the fight.</summary>
    bool IsExpected => false;
}

/// <summary>Displays of the scene modes, options of the selected item, and results of fights.</summary>
public sealed class SceneOverlayManager() : OverlayLayer<SceneOverlayManager>(BackKeyPriority.SceneLayer)
{
    readonly List<ClosableWindowFullScreenCtrl> _covers = [];

    /// <summary>
    /// Raised with true when the first window that hides the whole scene has opened, and with false when the last one closes.
    /// </summary>
    public Signal<bool, ClosableWindowFullScreenCtrl> OnFullScreenOverlay;

    public void CloseDisplays() => CloseActiveWindows(static window => window is IModeWindow);

    public void CloseRooms() => CloseActiveWindows(static window => window is RoomWindowCtrl);

    internal void Cover(ClosableWindowFullScreenCtrl window, bool covers)
    {
        if (covers == _covers.Contains(window)) return;
        if (covers) _covers.Add(window);
        else _covers.Remove(window);
        if (_covers.Count != (covers ? 1 : 0)) return;
        Node.Visible = !covers;
        OnFullScreenOverlay.Raise(covers, window);
    }
}

/// <summary>Windows for building, training, maps and the editors, above the displays of the scene modes.</summary>
public sealed class SceneTopOverlayManager() : OverlayLayer<SceneTopOverlayManager>(BackKeyPriority.SceneTopLayer);

/// <summary>Ordinary windows.</summary>
public sealed class WindowOverlayManager() : OverlayLayer<WindowOverlayManager>(BackKeyPriority.WindowLayer)
{
    protected override Template<WindowMaskCtrl> Mask => Templates.WindowMaskBlur;
}

/// <summary>Popups above the windows.</summary>
public sealed class PopupOverlayManager() : OverlayLayer<PopupOverlayManager>(BackKeyPriority.PopupLayer)
{
    protected override Template<WindowMaskCtrl> Mask => Templates.WindowMaskBlur;
}

/// <summary>Transitions between scenes, and rewards that fly to the player's resources.</summary>
public sealed class EffectsOverlayManager : OverlayLayer<EffectsOverlayManager>;

/// <summary>Messages of the guide during missions.</summary>
public sealed class NotificationOverlayManager : OverlayLayer<NotificationOverlayManager>;

/// <summary>Short messages, messages of the guide, countdowns, pointers, and speech bubbles for parts of windows.</summary>
public sealed class TutorialOverlayManager() : OverlayLayer<TutorialOverlayManager>(BackKeyPriority.TutorialLayer);

/// <summary>Windows that are even above the guide, such as loading windows.</summary>
public sealed class TutorialTopOverlayManager : OverlayLayer<TutorialTopOverlayManager>;

/// <summary>Messages, questions, and information about the connection.</summary>
public sealed class SystemOverlayManager() : OverlayLayer<SystemOverlayManager>(BackKeyPriority.SystemLayer);

/// <summary>Covers everything while there is no internet connection.</summary>
public sealed class OfflineOverlayManager : OverlayLayer<OfflineOverlayManager>;

public static class OverlayLayers
{
    /// <summary>Adds the layers above the existing content of the screen, from bottom to top, and the services that they need.</summary>
    public static void Create(App app)
    {
        app.Root.Attach<BackKey>();
        app.Root.Attach<UIController>();
        app.Root.Attach<ClickFilter>();
        app.Root.Attach<AutoScale>().Init();
        app.Root.Attach<NotchManager>();
        Add<SceneOverlayManager>();
        Add<SceneTopOverlayManager>();
        Add<WindowOverlayManager>();
        Add<MetroOverlayManager>();
        Add<PopupOverlayManager>();
        Add<EffectsOverlayManager>();
        Add<NotificationOverlayManager>();
        Add<TutorialOverlayManager>();
        Add<TutorialTopOverlayManager>();
        Add<SystemOverlayManager>();
        Add<OfflineOverlayManager>();

        void Add<T>() where T : BaseWindowManager, new() => app.Screen.Add(new Box { Name = typeof(T).Name }).Attach<T>();
    }
}
