namespace Game;

/// <summary>
/// Editor for the guards of all buildings. Signs above the buildings show how many
/// places are taken. Changes are sent at once, so there is no button to save them.
/// </summary>
public sealed class EditModeWindowAssignCtrl : ClosableWindowCtrl
{
    const float FocusSeconds = 0.5f;

    /// <summary>
    /// Width of the panel and height of the strip, in interface units. The selected building is centred in the remaining area.
    /// </summary>
    const float SheetWidth = 436, StripHeight = 152;

    readonly List<SceneItemBaseCtrl> _sceneItemsList = [];
    SceneItemBaseCtrl? _selectedSceneItem;
    MoveArrowsCtrl? _lot;

    /// <summary>The open editor; null if there is none.</summary>
    public static EditModeWindowAssignCtrl? instance => Single<EditModeWindowAssignCtrl>.It;

    [Part] public Label Building, Total;
    [Part] public Box HelpLine, Actions;
    [Part] public SceneItemPreviewAssignWidgetCtrl Sheet;
    [Part] public AssignWindowBottomWidgetCtrl Bar;

    static SceneController Scene => SceneController.instance!;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<EditModeWindowAssignCtrl>.It = this;
        base.SetOptions(options);
        if (SceneController.instance is null) return;
        PlayModeOverlayWindowCtrl.instance?.ShowHideComponents(false);
        CameraController.instance!.CoveredFoot = StripHeight / App.Screen.Height;
        Scene.eventsHelper.CancelSelection();
        Scene.sceneMode = SceneModes.AssignEdit;
        Scene.uiHelper.SetPlates(Node);
        Scene.uiHelper.CheckShowBuildingComponentsAll(false);
        _lot = Scene.SceneItemsContainer.Add(new Marks()).Attach(new MoveArrowsCtrl());
        _sceneItemsList.AddRange(Scene.itemsHelper.GetSceneItems().Where(static item => item.assignmentHelper is { CanTakeGuards: true }));
        Bar.SetOptions(new BottomScrollWidgetOptions { localStoreKeyLastSelectionItemId = "_arn_iid_" });
        RenderAssignSpaceCount();
    }

    /// <summary>Returns true if the buttons or the cards cover a part of this area of the screen.</summary>
    public bool Covers(Rect seen) => Actions.HasOver(seen) || Bar.Node.Seen.Overlaps(seen);

    public SceneItemBaseCtrl? GetSelectedItem() => _selectedSceneItem.OrNull();

    /// <summary>Selects the next building with places for guards.</summary>
    public void OnClickNextButton()
    {
        _sceneItemsList.RemoveAll(static item => !item.IsAlive());
        if (_sceneItemsList.Count > 0)
            Scene.eventsHelper.SetSelectedItem(_sceneItemsList[(_sceneItemsList.IndexOf(_selectedSceneItem!) + 1) % _sceneItemsList.Count]);
    }

    public void OnClickButtonDone() => Close();

    public override void OnClickAndroidBack() => OnClickButtonDone();

    protected override void OnCreate()
    {
        base.OnCreate();
        if (SceneController.instance is not { } scene) return;
        scene.eventsHelper.OnSelected += OnSetSelectedSceneItem;
        scene.unitsHelper.OnAssignedUnitsUpdate += OnAssignedUnitsUpdate;
        scene.unitsHelper.OnCampUnitsUpdate += _ => RenderAssignSpaceCount(); // a unit may have been trained
    }

    protected override void OnClosing()
    {
        if (instance != this) return;
        Single<EditModeWindowAssignCtrl>.It = null;
        if (SceneController.instance is null) return;
        CameraController.instance!.CoveredFoot = 0;
        Scene.uiHelper.SetPlates(null);
        _lot.OrNull()?.Node.Destroy();
        foreach (var item in _sceneItemsList) if (item.IsAlive()) item.uiHelper.ShowAssignCount(false);
        PlayModeOverlayWindowCtrl.instance?.ShowHideComponents(true);
        if (Scene.sceneMode != SceneModes.AssignEdit) return; // another scene has been opened
        Scene.eventsHelper.SetSelectedItem(null); // only now, because the editor keeps its content while it fades out
        Bar.MarkGuards(false);
        Scene.sceneMode = SceneModes.Play;
        Scene.uiHelper.CheckShowBuildingComponentsAll(true);
    }

    /// <summary>
    /// Also shows the selected building when it receives a guard. The camera may be at another one, because a click on a card moves it.
    /// </summary>
    void OnAssignedUnitsUpdate(AssignmentUpdateEvent news)
    {
        RenderAssignSpaceCount();
        if (instance != this || !news.isAssignEvent) return; // may already be closing
        if (GetSelectedItem() is { } item && item.instanceId == news.buildingInstanceId) Focus(item);
    }

    void OnSetSelectedSceneItem(SceneItemBaseCtrl? item)
    {
        if (instance != this) return; // already closing
        _selectedSceneItem = item;
        _lot.OrNull()?.ShowOutline(item);
        bool isPost = item?.assignmentHelper is { CanTakeGuards: true };
        (Sheet.Node.Active, HelpLine.Active) = (isPost, !isPost);
        Building.Text = isPost ? item!.itemConf!.locale.name.ToUpperInvariant() : "GUARDS";
        if (isPost)
        {
            Sheet.SetOptions(new SceneItemWidgetOptions { parent = item, itemConf = item!.itemConf });
            Focus(item);
        }
        else item?.uiHelper.ShowFlier("<color=red>Building Not Assignable!</color>");
        RenderAssignSpaceCount();
    }

    /// <summary>Updates all numbers. The signs above the buildings are hidden while one of these buildings is selected.</summary>
    void RenderAssignSpaceCount()
    {
        if (instance != this) return; // already closing
        foreach (var item in _sceneItemsList) if (item.IsAlive()) item.uiHelper.ShowAssignCount(!Sheet.Node.Active);
        Bar.Show(GetSelectedItem());
        var crew = Scene.unitsHelper.GetPossibleCrew().ToList();
        Total.Text =
            $"{Texts.Number(crew.Sum(static kind => kind.Assigned))} of {Texts.Number(crew.Sum(static kind => kind.Total))} are at work";
    }

    /// <summary>Moves the camera so that the item is in the centre of the visible area.</summary>
    void Focus(SceneItemBaseCtrl item) => CameraController.instance!.FocusToTarget(
        item, FocusSeconds, new Vector2(SheetWidth, StripHeight) / 2 * App.Screen.PixelsPerUnit);
}
