namespace Game.Tests;

/// <summary>A stage with the game's layers and window hub on it.</summary>
sealed class Layered : IDisposable
{
    /// <summary>Until any window has come or gone, and the next one after it.</summary>
    public const float Settled = 0.6f;

    public Layered(float width = 1280, float height = 720)
    {
        Stage = new(width, height);
        Stage.App.Root.Attach<Main>();
        OverlayLayers.Create(Stage.App);
        Stage.Play(Stage.Frame);
    }

    public Stage Stage { get; }
    public App App => Stage.App;
    public UIController Hub => UIController.instance!;
    public BaseWindowManager Windows => WindowOverlayManager.instance!;

    /// <summary>Those that can be seen on a layer, the lowest first.</summary>
    public static string Titles(BaseWindowManager layer) =>
        string.Join(" ", layer.Node.All<ClosableWindowCtrl>().Select(static window => window.GetOptions()!.windowId));

    public T Open<T>() where T : class => App.Screen.Down<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} is open.");

    public void PressBack() => Press(Key.Escape);

    public void Press(Key key)
    {
        App.Keys.Feed(key, true);
        Stage.Play(Stage.Frame);
        App.Keys.Feed(key, false);
        Stage.Play(Stage.Frame);
    }

    public void Dispose() => Stage.Dispose();
}
