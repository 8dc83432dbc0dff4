using System.Globalization;

namespace Game;

public sealed class FXBuilderOverlayWindowOptions : ClosableWindowOptions
{
    public required Workbench Bench;
}

/// <summary>Buildings and units by themselves, to see how they look, move, fire and sound. Whatever ends it, the hood is loaded anew.</summary>
public sealed class FXBuilderOverlayWindowCtrl : ClosableWindowCtrl, IDisplay
{
    [Part] public Label subTitle, sceneInfo;
    [Part] public Button BackToItems;
    [Part] public FXBSceneItemListCtrl ItemList;
    [Part] public FXBSceneItemOperationsCtrl Operations;
    [Part] public Choice environmentDropDown;
    [Part] public Switch sfxToggle, vfxToggle;

    Workbench? _bench;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        ShowOperations(false);
        if (options is not FXBuilderOverlayWindowOptions { Bench: var bench }) return;
        _bench = bench;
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
        if (bench.Chosen.Count > 0) AddItemsToScene();
    }

    public void OnClickBackToItems() => ShowOperations(false);

    public override void OnClickCloseButton() => SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance);

    public override void OnClickAndroidBack() => OnClickCloseButton();

    /// <summary>Operations stand in for the list of items once there is something to operate on.</summary>
    internal void ShowOperations(bool isShown)
    {
        (ItemList.Node.Active, Operations.Node.Active, BackToItems.Active) = (!isShown, isShown, isShown);
        subTitle.Text = isShown ? "ITEM OPERATIONS" : "ITEM SELECTION";
    }

    void AddItemsToScene()
    {
        Operations.ShowCount(_bench!.Place());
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
        _bench.ShowRange(item);
        sceneInfo.Active = _bench.DistanceOf(item) is not null;
        if (_bench.DistanceOf(item) is { } cells)
            sceneInfo.Text = string.Create(CultureInfo.InvariantCulture, $"<color=green>{item.itemConf!.locale.name}</color> and <color=yellow>DUMMY TARGET</color> are <color=orange>{MathF.Round(cells, 2)} cells</color> apart.");
    }
}
