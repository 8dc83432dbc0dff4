namespace Game;

/// <summary>A layer that everybody reaches by its own name.</summary>
public abstract class OverlayLayer<T>(BackKeyTurn turn = BackKeyTurn.Never) : BaseWindowManager where T : OverlayLayer<T>
{
    public static T? instance => Single<T>.It;

    public override BackKeyTurn BackKeyTurn => turn;

    protected override void OnCreate()
    {
        base.OnCreate();
        Single<T>.It = (T)this;
    }
}

/// <summary>A window that belongs to what is going on in the scene, and goes when another mode begins.</summary>
public interface IDisplay;

/// <summary>One that the player reads, with its own shade before the scene: news wait until he has seen enough of it.</summary>
public interface IPage : IDisplay;

/// <summary>The display of each mode, the options of what is selected, results of fights.</summary>
public sealed class SceneOverlayManager() : OverlayLayer<SceneOverlayManager>(BackKeyTurn.SceneLayer)
{
    readonly List<ClosableWindowFullScreenCtrl> _covers = [];

    /// <summary>The first window that hides the whole scene has opened, or the last one has gone. Told with that window.</summary>
    public Signal<bool, ClosableWindowFullScreenCtrl> OnFullScreenOverlay;

    public void CloseDisplays() => CloseActiveWindows(static window => window is IDisplay);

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

/// <summary>Over the display of the mode: building, training, maps, the editors.</summary>
public sealed class SceneTopOverlayManager() : OverlayLayer<SceneTopOverlayManager>(BackKeyTurn.SceneTopLayer);

/// <summary>Ordinary windows.</summary>
public sealed class WindowOverlayManager() : OverlayLayer<WindowOverlayManager>(BackKeyTurn.WindowLayer)
{
    protected override Template<WindowMaskCtrl> Mask => Templates.WindowMaskBlur;
}

/// <summary>Popups over windows.</summary>
public sealed class PopupOverlayManager() : OverlayLayer<PopupOverlayManager>(BackKeyTurn.PopupLayer)
{
    protected override Template<WindowMaskCtrl> Mask => Templates.WindowMaskBlur;
}

/// <summary>Transitions between scenes, and what flies to the purse.</summary>
public sealed class EffectsOverlayManager : OverlayLayer<EffectsOverlayManager>;

/// <summary>The guide's messages during missions.</summary>
public sealed class NotificationOverlayManager : OverlayLayer<NotificationOverlayManager>;

/// <summary>Fliers, the guide's messages, countdowns, pointers, and bubbles at parts of windows.</summary>
public sealed class TutorialOverlayManager() : OverlayLayer<TutorialOverlayManager>(BackKeyTurn.TutorialLayer);

/// <summary>What lies even over the guide.</summary>
public sealed class TutorialTopOverlayManager : OverlayLayer<TutorialTopOverlayManager>;

/// <summary>Messages and questions, and what the game has to say about its connection.</summary>
public sealed class SystemOverlayManager() : OverlayLayer<SystemOverlayManager>(BackKeyTurn.SystemLayer);

/// <summary>Over everything, while there is no connection at all.</summary>
public sealed class OfflineOverlayManager : OverlayLayer<OfflineOverlayManager>;

public static class OverlayLayers
{
    /// <summary>Lays them over what the screen shows already, the lowest first.</summary>
    public static void Create(App app)
    {
        app.Root.Attach<BackKey>();
        app.Root.Attach<UIController>();
        app.Root.Attach<ClickAnswer>();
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
