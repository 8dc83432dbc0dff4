using Catalogue;

namespace Game;

/// <summary>A widget that a window builds into its content.</summary>
public sealed class ClosableWindowOptionsWidget
{
    public required Template<BaseComponent> prefab;

    /// <summary>Without any, it stays as its template made it.</summary>
    public WidgetItemOptions? options;

    internal BaseComponent Create(Box parent)
    {
        var widget = prefab.Create(parent);
        if (options is not null) widget.SetOptions(options);
        return widget;
    }
}

public class ClosableWindowOptions : BaseComponentOptions
{
    /// <summary>What kind of window it is.</summary>
    public string? windowId;

    /// <summary>Null hides the title.</summary>
    public string? title;

    /// <summary>In units; as wide as the template makes it unless it is given.</summary>
    public float titleBoxWidth = Box.Auto;

    /// <summary>Under this key the layer keeps the window when it closes, and shows the same one again.</summary>
    public string? singleton;

    public bool animate = true;

    /// <summary>For a template that has no motion of its own; null for <see cref="Motions.Window"/>.</summary>
    public Motion? animationController;

    /// <summary>Shown at once, whatever is open or waiting.</summary>
    public bool noQueue;

    public bool hideCloseButton, closeOnMaskClick;

    /// <summary>The back key may close it.</summary>
    public bool closableOnExitButton;

    /// <summary>What is behind it is darkened and out of reach.</summary>
    public bool hasMask = true;

    /// <summary>Runs while the options are applied, before it shows.</summary>
    public Action<ClosableWindowCtrl>? initCallback;

    /// <summary>Its place among the windows of the layer; -1 is on top.</summary>
    public int siblingIndex = -1;

    /// <summary>It is heard when it comes and when it goes.</summary>
    public bool soundEffect = true;

    /// <summary>A clip.</summary>
    public string openSound = UiSounds.Open;

    /// <summary>The track that is heard while it is open. Null leaves what is playing.</summary>
    public string? music;

    /// <summary>Buttons in it report their clicks.</summary>
    public bool enableAnalyticsButtonClick;

    /// <summary>For the window's tab bar.</summary>
    public WidgetItemOptions? tabsWidgetOptions;

    public List<ClosableWindowOptionsWidget> widgets = [];

    /// <summary>The window builds <see cref="widgets"/> by itself, unless it has tabs.</summary>
    public bool autoRenderWidgets = true;

    /// <summary>Leave it out when its pictures cannot be had.</summary>
    public bool canSkipIfPreloadFailed;

    /// <summary>Pictures of the configuration that have to be there before it opens.</summary>
    public List<string>? preloadImageAssetNames;

    /// <summary>A window counts them for the player, who may skip them.</summary>
    public bool showLoader = true;

    /// <summary>Where the window came from; set by the layer.</summary>
    public string? streamingAssetBundleName;

    /// <summary>Goes ahead of everything that waits.</summary>
    public bool insertAsNext;

    /// <summary>The metro layer does not scroll while it is open.</summary>
    public bool ignoreMetroWindowScroll;

    /// <summary>Addresses of everything that has to be there before it opens.</summary>
    public virtual IReadOnlyList<string> GetPreloadAssetUrls() => preloadImageAssetNames?.ConvertAll(Items.instance.GetImageAssetUrl) ?? [];
}
