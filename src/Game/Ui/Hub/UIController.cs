namespace Game;

/// <summary>
/// Opens every window of the game. Each has a row here, in the folder of its feature: the name that others call, its layer, its
/// template and what it is told. Nothing comes back but through the callbacks in the options.
/// </summary>
public sealed partial class UIController : Component
{
    public static UIController? instance => Single<UIController>.It;

    protected override void OnCreate() => Single<UIController>.It = this;

    static void Show<TLayer>(Template<ClosableWindowCtrl>? template, ClosableWindowOptions options) where TLayer : OverlayLayer<TLayer> =>
        OverlayLayer<TLayer>.instance?.ShowWindow(template, options);

    /// <summary>A piece of a window, with what it shows.</summary>
    static ClosableWindowOptionsWidget Widget(Template<BaseComponent> prefab, WidgetItemOptions? options = null) =>
        new() { prefab = prefab, options = options };
}
