using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// Editor for the layout of the whole hood. Removed items wait in an inventory at the bottom of the screen.
/// Changes take effect when the layout is set active. Leaving the editor before that discards them.
/// </summary>
public sealed partial class EditModeWindowBaseCtrl : ClosableWindowCtrl
{
    /// <summary>Parts of the screen's height that the title and the inventory cover.</summary>
    const float Head = 0.1f, Foot = 0.23f;

    RoadGridCtrl? _roadGrid;
    SceneItemBaseCtrl? _lastWallAdded, _carried;
    Sprite? _activePicture;
    bool _roadEditMode;

    /// <summary>The open editor, or null.</summary>
    public static EditModeWindowBaseCtrl? instance => Single<EditModeWindowBaseCtrl>.It;

    [Part] public Label LayoutName, Help;
    [Part] public TileCtrl RoadEditButton, EraseModeButton, LoadButton, SaveButton, ButtonSaveAsLayout;
    [Part] public Button ButtonDone;
    [Part] public Box Options, Sweeps;
    [Part] public EditBaseWindowBottomWidgetCtrl Bar;

    public HoodInventory Inventory { get; } = new();

    /// <summary>True while clicking an item moves it to the inventory.</summary>
    public bool eraseMode { get; private set; }

    static SceneController Scene => SceneController.instance!;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<EditModeWindowBaseCtrl>.It = this;
        base.SetOptions(options);
        if (SceneController.instance is null) return;
        Scene.eventsHelper.SetSelectedItem(null);
        ShowHood();
        CameraController.instance!.CoveredFoot = Foot;
        App.AsksBeforeEnd = AskBeforeEnd;
        ShowLayout(Scene.savedLayoutsHelper.currentSavedLayoutInfo);
        Scene.savedLayoutsHelper.GetSceneLayoutPreview(Begin);
    }

    /// <summary>Returns the active layout as an entry for the list of layouts.</summary>
    public SavedLayoutInfo GetActiveLayoutInfo() => new() { previewTexture = _activePicture };

    /// <param name="layout">Saved layout in the editor. Null for the active layout.</param>
    public void ShowLayout(SavedLayoutInfo? layout)
    {
        const int Room = 24;
        LayoutName.Text = layout is null ? "ACTIVE DOVA" : Texts.EscapeMarkup(Util.ShortString(layout.layoutName, Room, "...")!);
        SaveButton.Text = layout is null ? "SAVE AS\nTEMPLATE" : "UPDATE\nTEMPLATE";
        ButtonSaveAsLayout.Node.Active = layout is not null;
    }

    /// <summary>
    /// Called when the layout in the editor has been deleted. Its arrangement then counts as unsaved and can be saved as a new layout.
    /// </summary>
    public void OnDeleteLayout()
    {
        ShowLayout(null);
        MarkAsSaved([]);
    }

    public static void Track(string action, string source) =>
        Analytics.instance.TrackCustom("dova_template", new() { ["action"] = action, ["source"] = source }, includeUserdata: true);

    /// <summary>Deselects the selected item. Without one, turns off the active tool. Without a tool, leaves the editor.</summary>
    public override void OnClickAndroidBack()
    {
        if (Scene.eventsHelper.selectedItem is not null) Scene.eventsHelper.Deselect();
        else if (_roadEditMode || eraseMode) TurnOffOtherEditModes();
        else OnClickCloseButton();
    }

    public void TurnOffOtherEditModes()
    {
        EditStreets(false);
        Erase(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        RoadEditButton.Node.Click += () => EditStreets(!_roadEditMode);
        EraseModeButton.Node.Click += () => Erase(!eraseMode);
        LoadButton.Node.Click += static () => UIController.instance?.ShowSavedLayoutsListWindow();
        SaveButton.Node.Click += () => SaveAsTemplate(Scene.savedLayoutsHelper.currentSavedLayoutInfo);
        ButtonSaveAsLayout.Node.Click += () => SaveAsTemplate(null);
        Bar.OnTaken += PutBack;
        if (SceneController.instance is not { } scene) return;
        scene.eventsHelper.OnSelected += OnSetSelectedSceneItem;
        scene.eventsHelper.OnStreetChanged += OnStreetChanged;
        CameraController.instance!.OnItemDragStop += OnDropped;
        ShowHelp();
    }

    protected override void OnClosing()
    {
        if (instance == this) Single<EditModeWindowBaseCtrl>.It = null;
        CameraController.instance.OrNull()?.CoveredFoot = 0;
        App.AsksBeforeEnd = null;
        SystemOverlayManager.instance?.CloseWindows(Questions);
        _roadGrid.OrNull()?.Node.Destroy();
        _activePicture?.Free();
    }

    /// <summary>
    /// Moves the camera so that all buildings are visible between the title and the inventory, within the limits of the zoom.
    /// </summary>
    static void ShowHood()
    {
        const float House = 4, Roofs = 3, Nearest = 9, Widest = 22;
        Vector2 low = new(float.PositiveInfinity), high = -low;
        foreach (var item in Scene.itemsHelper.GetSceneItems())
        {
            Vector3 from = item.GetPosition(), size = item.GetSize();
            if (size.X < House || !HoodInventory.CanTake(item)) continue;
            var seen = Iso.Bounds(new(from.X, from.Z, size.X, size.Z));
            (low, high) = (Vector2.Min(low, new(seen.X, seen.Y)), Vector2.Max(high, new(seen.Right, seen.Top + Roofs)));
        }
        if (low.X > high.X) return;
        var (room, pixels) = (high - low, App.Current.Screen.Pixels);
        float zoom = Math.Clamp(MathF.Max(room.Y / (1 - Head - Foot), room.X * pixels.Y / pixels.X) / 2, Nearest, Widest);
        CameraController.instance!.Show(Iso.OnGround((low + high) / 2 - new Vector2(0, (Foot - Head) * zoom)), zoom);
    }

    /// <summary>
    /// Starts editing. Called after the picture of the active layout has been taken, because the hood must not change before.
    /// </summary>
    void Begin(byte[]? picture)
    {
        if (!this.IsAlive() || IsWindowCloseCalled()) return;
        if (picture is not null) _activePicture = Sprite.Read("active_layout", picture);
        Scene.savedLayoutsHelper.Apply(Inventory);
        MarkAsSaved(DescribeArrangement());
        Bar.Show(Inventory);
        Inventory.Changed += HopWhenEmpty;
    }

    /// <summary>First hides the grid and the selection, which would be visible in the picture of the layout.</summary>
    /// <param name="layout">Saved layout to update. Null to save a new one.</param>
    void SaveAsTemplate(SavedLayoutInfo? layout)
    {
        TurnOffOtherEditModes();
        Scene.eventsHelper.SetSelectedItem(null);
        UIController.instance?.ShowSceneLayoutSaveWindow(layout, updateLiveData: true);
    }

    /// <summary>Lets the "set as active" button hop when the inventory is empty, because this is the next step.</summary>
    void HopWhenEmpty()
    {
        const float Height = 22;
        if (Inventory.Things.Count == 0)
            ButtonDone.Tween(0, 1, 0.4f, part => ButtonDone.Offset = new(0, Height * MathF.Sin(part * MathF.PI)), Ease.Linear).InRealTime();
    }

    /// <summary>Turns the street tool on or off. It cannot be on together with <see cref="Erase"/>.</summary>
    void EditStreets(bool isOn)
    {
        if (isOn) Erase(false);
        if (isOn == _roadEditMode) return;
        _roadEditMode = isOn;
        Switch(RoadEditButton, "ROAD EDIT", isOn);
        Scene.eventsHelper.SetSelectedItem(null);
        Scene.sceneMode = isOn ? SceneModes.RoadEdit : SceneModes.BaseEdit;
        _roadGrid.OrNull()?.Node.Destroy();
        _roadGrid = isOn ? RoadGridCtrl.Show() : null;
        ShowHelp();
    }

    void Erase(bool isOn)
    {
        if (isOn) EditStreets(false);
        if (isOn == eraseMode) return;
        eraseMode = isOn;
        Switch(EraseModeButton, "ERASE MODE", isOn);
        Scene.eventsHelper.SetSelectedItem(null);
        ShowHelp();
    }

    static void Switch(TileCtrl tool, string name, bool isOn) =>
        (tool.Node.Style, tool.Text) = isOn ? (Styles.HudGold, $"{name}\nON") : (Styles.HudButton, $"{name}\nOFF");

    void OnStreetChanged(SceneItemBaseCtrl? laid) => ShowHelp();

    void ShowHelp() => Help.Text = _roadEditMode ? $"ADD / REMOVE ROAD <b>[{EditModeWindowRoadCtrl.FormatStreetCount()}]</b>"
        : eraseMode ? "Tap buildings to take them off the map" : "Drag or Tap buildings from the inventory to place them";

    void OnSetSelectedSceneItem(SceneItemBaseCtrl? item)
    {
        if (item is null && _carried.OrNull() is { } unwanted) // the player has cancelled the placement
        {
            _carried = null;
            Inventory.Take(unwanted);
        }
        Options.DestroyChildren();
        Sweeps.Visible = item is null || !HoodInventory.CanTake(item) || eraseMode; // the item's options take the same place
        if (item is null || !HoodInventory.CanTake(item)) return;
        if (eraseMode)
        {
            After(0, () => Inventory.Take(item)); // delayed, because the selection is still in progress
            return;
        }
        var walls = Scene.wallHelper;
        if (walls.IsRowSelected())
        {
            Add(new("remove", "icon_box", "REMOVE", () => Remove(item)));
            Add(new("rotate", "arrow-clockwise-bold", "TURN", walls.RotateRow));
            return;
        }
        Add(new("remove", "icon_box", "REMOVE", () => Remove(item)));
        if (item.wallHelper is null) return;
        AddForWall(new("accept", "plus-bold", "NEXT WALL", () => AddNextWallToBase(item)), FindNextWall(item) is not null);
        AddForWall(new("row", "icon_wall", "SELECT ROW", () => SelectRow(item)), walls.GetSelectedRowItems(item).Count > 1);

        void Add(ItemOption option) => Templates.OptionButton.Create(Options).Show(option);

        // While the player places wall after wall, the buttons must not move under the pointer.
        void AddForWall(ItemOption option, bool isPossible)
        {
            if (isPossible || item == _lastWallAdded) Add(option with { IsDisabled = !isPossible });
        }
    }

    void SelectRow(SceneItemBaseCtrl wall)
    {
        Scene.wallHelper.EnableRowSelectionMode(true, wall);
        OnSetSelectedSceneItem(wall);
    }

    HoodInventory.Thing? FindNextWall(SceneItemBaseCtrl wall) => Inventory.Things.LastOrDefault(thing => thing.Conf == wall.itemConf);

    void AddNextWallToBase(SceneItemBaseCtrl wall)
    {
        _lastWallAdded = wall;
        if (FindNextWall(wall) is { } next) PutBack(next, isHeld: false);
    }

    /// <summary>
    /// Puts an item back into the hood, in the middle of the view. If the last wall is in view, the next one is placed beside it.
    /// </summary>
    /// <param name="isHeld">True if the player is dragging the item and will drop it elsewhere.</param>
    void PutBack(HoodInventory.Thing thing, bool isHeld)
    {
        TurnOffOtherEditModes();
        Scene.eventsHelper.SetSelectedItem(null);
        var camera = CameraController.instance!;
        var lastWall = thing.Conf.sceneItemInfo.classType == ClassTypes.Wall && !isHeld ? _lastWallAdded.OrNull() : null;
        if (lastWall is not null && !camera.IsPointInCameraView(lastWall.GetTransformCenterPoint())) lastWall = null; // starts a new row
        var near = lastWall?.wallHelper!.GetNextPrefSpawnPoint()
            ?? Scene.eventsHelper.FindVisibleCell((int)camera.Middle.X, (int)camera.Middle.Y);
        if (Inventory.Put(thing, near) is not { } item)
        {
            UIController.instance!.ShowError("There is no room for it. Move something else first.");
            return;
        }
        lastWall?.wallHelper!.UpdateWallDirection(lastWall, item);
        if (item.wallHelper is not null) _lastWallAdded = item;
        Scene.eventsHelper.SetSelectedItem(item, isSilent: lastWall is not null);
        if (lastWall is not null) SoundController.instance.PlaySceneSound("DROP_ANY", item.Node);
        if (isHeld) camera.BeginDrag(_carried = item);
        else if (lastWall is null || !SC_EventsHelper.IsInFreeArea(item)) camera.FocusToTarget(item, 0.5f);
    }

    /// <summary>
    /// Moves items that are dropped onto the inventory into it, because they would be hidden behind it. Places an item that was
    /// dragged out of the inventory on the nearest free cells. Without any, it returns to the inventory.
    /// </summary>
    void OnDropped(CameraControllerEvent drop)
    {
        bool isCarried = drop.sceneItem is { } item && item == _carried.OrNull();
        if (isCarried) _carried = null;
        if (Bar.Node.Seen.Contains(App.Pointer.Position - App.Screen.Pixels / 2)) Remove(drop.sceneItem!);
        else if (isCarried && !Scene.eventsHelper.SettleNear(drop.sceneItem!)) Inventory.Take(drop.sceneItem!);
    }

    /// <summary>Moves the selected item to the inventory, or the whole row if one is selected.</summary>
    void Remove(SceneItemBaseCtrl item) => Inventory.Take(Scene.wallHelper.IsRowSelected() ? [.. Scene.wallHelper.GetRowItems()] : [item]);
}
