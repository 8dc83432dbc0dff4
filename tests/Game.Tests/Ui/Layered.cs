namespace Game.Tests;

/// <summary>A test stage with the overlay layers and the <see cref="UIController"/> of the game.</summary>
sealed class Layered : IDisposable
{
    /// <summary>Seconds until a window has opened or closed, and the next one in the queue has opened.</summary>
    public const float WindowTransitionSeconds = 0.6f;

    public Layered(float width = 1280, float height = 720)
    {
        Stage = new(width, height);
        Stage.App.Root.Attach<Main>();
        OverlayLayers.Create(Stage.App);
        Stage.Play(TestGame.Frame);
    }

    public TestGame Stage { get; }
    public App App => Stage.App;
    public UIController Hub => UIController.instance!;
    public BaseWindowManager Windows => WindowOverlayManager.instance!;

    /// <summary>Returns the ids of the visible windows on a layer, starting with the lowest.</summary>
    public static string VisibleWindowIds(BaseWindowManager layer) =>
        string.Join(" ", layer.Node.All<ClosableWindowCtrl>().Select(static window => window.GetOptions()!.windowId));

    public T Open<T>() where T : class => App.Screen.Down<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} is open.");

    public void PressBack() => Press(Key.Escape);

    public void Press(Key key)
    {
        App.Keys.Feed(key, true);
        Stage.Play(TestGame.Frame);
        App.Keys.Feed(key, false);
        Stage.Play(TestGame.Frame);
    }

    public void Dispose() => Stage.Dispose();
}
