namespace Game;

/// <summary>
/// Opens all windows of the game. Each feature folder has a part of this class with the methods for its windows:
/// they set the layer, the template and the options. Results are only returned through callbacks in the options.
/// </summary>
public sealed partial class UIController : Component
{
    public static UIController? instance => Single<UIController>.It;

    protected override void OnCreate() => Single<UIController>.It = this;

    static void Show<TLayer>(Template<ClosableWindowCtrl>? template, ClosableWindowOptions options) where TLayer : OverlayLayer<TLayer> =>
        OverlayLayer<TLayer>.instance?.ShowWindow(template, options);

    /// <summary>Describes a widget of a window by its template and options.</summary>
    static ClosableWindowOptionsWidget Widget(Template<BaseComponent> prefab, WidgetItemOptions? options = null) =>
        new() { prefab = prefab, options = options };
}
