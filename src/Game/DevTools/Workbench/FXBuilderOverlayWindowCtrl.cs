using System.Globalization;
using Catalogue;

namespace Game;

public sealed class FXBuilderOverlayWindowOptions : ClosableWindowOptions
{
    public required Workbench Bench;
}

/// <summary>
/// Window of the workbench, where developers can inspect buildings and
/// units: how they look, move, shoot and sound. Closing it reloads the hood.
/// </summary>
public sealed class FXBuilderOverlayWindowCtrl : ClosableWindowCtrl, IModeWindow
{
    [Part] public Label subTitle, sceneInfo;
    [Part] public Button BackToItems, PropertiesButton;
    [Part] public FXBSceneItemListCtrl ItemList;
    [Part] public FXBSceneItemOperationsCtrl Operations;
    [Part] public FXBSceneItemPropertyListCtrl Properties;
    [Part] public Choice environmentDropDown;
    [Part] public Switch sfxToggle, vfxToggle;

    Workbench? _bench;

    /// <summary>True if the frame rate counter was visible. This window has its own, and shows the other one again when closed.</summary>
    bool _hidesCounter;

    /// <summary>Selected copy, whose range and properties are shown.</summary>
    SceneItemBaseCtrl? _picked;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        ShowOperations(false);
        if (options is not FXBuilderOverlayWindowOptions { Bench: var bench }) return;
        _bench = bench;
        __Config.IS_PRELOADER_DISABLED = bench.IsRenewed;
        _hidesCounter = R.FPSCounter is { IsShown: true };
        R.EnableFPSView(false);
        var settings = User.instance.settings;
        (sfxToggle.On, vfxToggle.On) = (settings.enableSceneSounds, settings.fxStats);
        sfxToggle.Changed += isOn => settings.UpdateLocalSettings("stscs", isOn ? "1" : "0");
        vfxToggle.Changed += isOn => settings.UpdateLocalSettings("fxs", isOn ? "1" : "0");
        environmentDropDown.Options = [.. Workbench.Grounds.Select(static scene => scene.name)];
        environmentDropDown.Chosen = bench.Ground;
        environmentDropDown.Changed += OnEnvironmentIndexChanged;
        CameraController.instance!.OnItemTap += OnItemTap;
        ItemList.Show(bench, AddItemsToScene);
        Operations.Show(bench, AddItemsToScene);
        if (bench.HasChoice) AddItemsToScene();
        FetchStructure();
    }

    public void OnClickBackToItems() => ShowOperations(Properties.Node.Active);

    /// <summary>Reloads the configuration and all files from the server, so that changes are visible without restarting the game.</summary>
    public void OnClickButtonReload()
    {
        UIController.instance!.Flier("Please wait...");
        FetchStructure();
        Items.LoadJSONFromRemoteConfigDirect(isLoaded =>
        {
            if (IsGone) return;
            UIController.instance!.Flier(isLoaded ? "Reload Complete!" : "RemoteConfig reload failed.");
            if (!isLoaded) return;
            __Config.IS_PRELOADER_DISABLED = _bench!.IsRenewed = true;
            Assets.ClearIOResponseCache();
            if (_bench.Copies.Count > 0) AddItemsToScene();
        });
    }

    public void OnClickProperties()
    {
        if (_picked.OrNull() is null) return;
        ShowOperations(true);
        (Operations.Node.Active, Properties.Node.Active, PropertiesButton.Active) = (false, true, false);
        subTitle.Text = "ITEM PROPERTIES";
        ShowProperties();
    }

    public override void OnClickCloseButton() => SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance);

    public override void OnClickAndroidBack() => OnClickCloseButton();

    /// <summary>Shows the operations for placed items, or the list of items to choose from.</summary>
    internal void ShowOperations(bool isShown)
    {
        (ItemList.Node.Active, Operations.Node.Active, BackToItems.Active) = (!isShown, isShown, isShown);
        (Properties.Node.Active, PropertiesButton.Active) = (false, isShown);
        subTitle.Text = isShown ? "ITEM OPERATIONS" : "ITEM SELECTION";
    }

    /// <summary>
    /// While this window is still fading out, the copies are removed, and the window for another ground may already be open.
    /// </summary>
    protected override void OnClosing()
    {
        Operations.StopRoutines();
        RestoreSettings();
    }

    protected override void OnDestroy()
    {
        if (!IsWindowCloseCalled()) RestoreSettings(); // the game is being reloaded
        base.OnDestroy();
    }

    void RestoreSettings()
    {
        if (_hidesCounter) R.EnableFPSView(true);
        __Config.IS_PRELOADER_DISABLED = false;
    }

    void FetchStructure() => Items.FetchRemoteConfigStructureDataAsync(structure =>
    {
        if (!IsGone && structure is not null) Properties.Structure = structure;
    });

    void AddItemsToScene()
    {
        Operations.ShowCount(_bench!.Place());
        _picked = _bench.Copies is [var first, ..] ? first : null;
        ShowOperations(true);
    }

    void OnEnvironmentIndexChanged(int index)
    {
        _bench!.Ground = index;
        SceneController.instance!.sceneLoadHelper.LoadWorkbench(_bench, Workbench.Grounds[index]);
    }

    void OnItemTap(CameraControllerEvent tap)
    {
        if (tap.sceneItem is not { } item || !_bench!.Copies.Contains(item)) return;
        _picked = item;
        _bench.ShowRange(item);
        if (Properties.Node.Active) ShowProperties();
        sceneInfo.Active = _bench.DistanceOf(item) is not null;
        if (_bench.DistanceOf(item) is { } cells)
            sceneInfo.Text = string.Create(CultureInfo.InvariantCulture,
                $"<color=green>{item.itemConf!.locale.name}</color> and <color=yellow>DUMMY TARGET</color> are <color=orange>{MathF.Round(cells, 2)} cells</color> apart.");
    }

    void ShowProperties() => Properties.Show(_picked!.itemConf!, () => _bench!.ApplyChanges(_picked.OrNull()));
}
