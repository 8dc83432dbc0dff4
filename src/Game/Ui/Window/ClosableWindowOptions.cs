using Catalogue;

namespace Game;

/// <summary>A widget that a window adds to its content.</summary>
public sealed class ClosableWindowOptionsWidget
{
    public required Template<BaseComponent> prefab;

    /// <summary>If null, the widget keeps the state from its template.</summary>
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
    /// <summary>Identifies windows of the same kind.</summary>
    public string? windowId;

    /// <summary>Null hides the title.</summary>
    public string? title;

    /// <summary>In units. By default, the width from the template is used.</summary>
    public float titleBoxWidth = Box.Auto;

    /// <summary>If set, the layer keeps the closed window under this key, and shows the same one next time.</summary>
    public string? singleton;

    public bool animate = true;

    /// <summary>For templates that have no animation of their own; null for <see cref="Motions.Window"/>.</summary>
    public Motion? animationController;

    /// <summary>Opens the window immediately, even if others are open or waiting.</summary>
    public bool noQueue;

    public bool hideCloseButton, closeOnMaskClick;

    /// <summary>True if the back key can close the window.</summary>
    public bool closableOnExitButton;

    /// <summary>Darkens the background behind the window, and blocks input to it.</summary>
    public bool hasMask = true;

    /// <summary>Called while the options are applied, before the window is shown.</summary>
    public Action<ClosableWindowCtrl>? initCallback;

    /// <summary>Position among the windows of the layer; -1 for the top.</summary>
    public int siblingIndex = -1;

    /// <summary>Plays a sound when the window opens, and when it closes.</summary>
    public bool soundEffect = true;

    /// <summary>Name of the sound clip.</summary>
    public string openSound = UiSounds.Open;

    /// <summary>Music to play while the window is open. If null, the current music continues.</summary>
    public string? music;

    /// <summary>Reports clicks on buttons in the window to the analytics.</summary>
    public bool enableAnalyticsButtonClick;

    /// <summary>Options of the window's tab bar.</summary>
    public WidgetItemOptions? tabsWidgetOptions;

    public List<ClosableWindowOptionsWidget> widgets = [];

    /// <summary>Creates the <see cref="widgets"/> automatically, unless the window has tabs.</summary>
    public bool autoRenderWidgets = true;

    /// <summary>Skips the window if its pictures can't be loaded.</summary>
    public bool canSkipIfPreloadFailed;

    /// <summary>Names of pictures from the configuration that have to be loaded before the window opens.</summary>
    public List<string>? preloadImageAssetNames;

    /// <summary>Shows a loading window during the downloads, in which the player can skip them.</summary>
    public bool showLoader = true;

    /// <summary>Name of the template, if the window was opened by name. Set by the layer.</summary>
    public string? streamingAssetBundleName;

    /// <summary>Opens the window before all others that are waiting.</summary>
    public bool insertAsNext;

    /// <summary>Prevents scrolling in the open menu while the window is open.</summary>
    public bool ignoreMetroWindowScroll;

    /// <summary>Returns the addresses of all files that have to be loaded before the window opens.</summary>
    public virtual IReadOnlyList<string> GetPreloadAssetUrls() => preloadImageAssetNames?.ConvertAll(Items.instance.GetImageAssetUrl) ?? [];
}
