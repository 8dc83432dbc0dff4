namespace Game;

/// <summary>
/// Opens a stage: a building, or a catalogue of things. Each widget lies over the whole stage and puts its parts where they belong.
/// </summary>
public sealed class SceneWindowOptions : ClosableWindowOptions
{
    /// <summary>The building that the window is about; none for a catalogue.</summary>
    public SceneItemBaseCtrl? parent;

    /// <summary>What stands in the middle, below everything else.</summary>
    public List<ClosableWindowOptionsWidget> widgetsStatic = [];

    /// <summary>Along the foot.</summary>
    public List<ClosableWindowOptionsWidget> widgetsBottom = [];

    /// <summary>Between stage and foot, such as the line of those who are trained.</summary>
    public List<ClosableWindowOptionsWidget> widgetsFloat = [];

    /// <summary>In units.</summary>
    public float footHeight = 148;

    /// <summary>Of what lies at the left, in units. The other pages look out from behind it.</summary>
    public float sheetWidth = 318;

    /// <summary>A picture of the interface before the title, for a window without a building.</summary>
    public string? icon;

    /// <summary>A picture of the configuration, such as "PUB_TRAIN_BG".</summary>
    public string? backgroundImageAsset;

    /// <summary>The other pages of the building.</summary>
    public List<ScenePage> pages = [];

    /// <summary>Opens the same page for what the building has become meanwhile.</summary>
    public Action? renew;

    public SceneWindowOptions()
    {
        (hasMask, noQueue, closableOnExitButton, autoRenderWidgets) = (false, true, true, false);
    }

    public override IReadOnlyList<string> GetPreloadAssetUrls() =>
        backgroundImageAsset is { Length: > 0 } room
            ? [Catalogue.Items.instance.GetImageAssetUrl(room), .. base.GetPreloadAssetUrls()] : base.GetPreloadAssetUrls();
}

/// <summary>A page of a building that a tab leads to.</summary>
/// <param name="Picture">That of its button in the hood.</param>
/// <param name="Open">Null for the page that is open.</param>
public sealed record ScenePage(string Picture, Action? Open);
