namespace Game;

/// <summary>Options of a stage, for a building or a catalogue. Each widget covers the whole stage and positions its own parts.</summary>
public sealed class SceneWindowOptions : ClosableWindowOptions
{
    /// <summary>The building that the window belongs to; null for a catalogue.</summary>
    public SceneItemBaseCtrl? parent;

    /// <summary>Widgets in the centre, behind all others.</summary>
    public List<ClosableWindowOptionsWidget> widgetsStatic = [];

    /// <summary>Widgets in the strip at the bottom.</summary>
    public List<ClosableWindowOptionsWidget> widgetsBottom = [];

    /// <summary>Widgets between the stage and the strip, such as a training queue.</summary>
    public List<ClosableWindowOptionsWidget> widgetsFloat = [];

    /// <summary>Height of the strip at the bottom, in interface units.</summary>
    public float footHeight = 148;

    /// <summary>Width of the panel on the left, in interface units. The tabs begin at its right edge.</summary>
    public float sheetWidth = 318;

    /// <summary>Name of an interface picture beside the title, for windows without a building.</summary>
    public string? icon;

    /// <summary>Name of a picture in the catalogue, such as "PUB_TRAIN_BG".</summary>
    public string? backgroundImageAsset;

    /// <summary>
    /// Returns the pages of the building, including this one. Called again when the level of the building has changed.
    /// </summary>
    public Func<IReadOnlyList<ScenePage>> pages = static () => [];

    /// <summary>
    /// Opens the same page again when the level of the building has changed. If null, only the title
    /// and the tabs are updated, for example because the player may have typed something in the window.
    /// </summary>
    public Action? reopen;

    public SceneWindowOptions()
    {
        (hasMask, noQueue, closableOnExitButton, autoRenderWidgets) = (false, true, true, false);
    }

    public override IReadOnlyList<string> GetPreloadAssetUrls() =>
        backgroundImageAsset is { Length: > 0 } room
            ? [Catalogue.Items.instance.GetImageAssetUrl(room), .. base.GetPreloadAssetUrls()] : base.GetPreloadAssetUrls();
}

/// <summary>A page of a building, shown as a tab.</summary>
/// <param name="Picture">Icon of the page's button in the hood.</param>
/// <param name="Open">Opens the page; null for the page that is open.</param>
public sealed record ScenePage(string Picture, Action? Open);
