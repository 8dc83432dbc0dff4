using Catalogue;

namespace Game;

/// <summary>Editor for the streets of the hood. The changes are sent to the server when the player is done.</summary>
public sealed class EditModeWindowRoadCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds that the pointer is held before it draws streets, and the value that disables long taps.</summary>
    const float Rest = 0.5f, NoLongTaps = -1;

    readonly Dictionary<string, Json> _before = [];
    RoadGridCtrl? _roadGrid;
    bool _isAsked;

    /// <summary>The open editor, or null.</summary>
    public static EditModeWindowRoadCtrl? instance => Single<EditModeWindowRoadCtrl>.It;

    [Part] public Label InfoMessage, RoadCount;
    [Part] public TileCtrl AddRoadButton, RemoveRoadButton;

    static SceneController Scene => SceneController.instance!;

    /// <summary>Returns the number of streets and the maximum, such as 7/100. It is red if the maximum is reached.</summary>
    public static string FormatStreetCount()
    {
        int count = SceneController.instance?.eventsHelper.CountStreets() ?? 0, most = Items.instance.GetStreetLimit();
        return $"<color={(count < most ? "#28FF00FF" : "red")}>{count}/{most}</color>";
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<EditModeWindowRoadCtrl>.It = this;
        base.SetOptions(options);
        if (SceneController.instance is null) return;
        PlayModeOverlayWindowCtrl.instance?.ShowHideComponents(false);
        Scene.eventsHelper.CancelSelection();
        Scene.sceneMode = SceneModes.RoadEdit;
        foreach (var street in Streets()) _before[street.instanceId] = street.data;
        _roadGrid = RoadGridCtrl.Show();
        ChangeRoadEditStatus(true);
        CameraController.instance!.SetMinLongTapHoldTime(Rest);
        App.AsksBeforeEnd = AskBeforeEnd;
        Scene.uiHelper.CheckShowBuildingComponentsAll(false);
        ShowCount();
    }

    /// <param name="adds">True if holding and dragging the pointer lays streets, false if it removes them.</param>
    public void ChangeRoadEditStatus(bool adds)
    {
        if (SceneController.instance is { } scene) scene.eventsHelper.AddsStreets = adds;
        (AddRoadButton.Node.Style, RemoveRoadButton.Node.Style) = adds
            ? (Styles.HudGold, Styles.HudButton) : (Styles.HudButton, Styles.HudGold);
        const string Add = "<color=#28FF00FF><b>ADD</b></color>", Remove = "<color=#FC4218FF><b>REMOVE</b></color>";
        InfoMessage.Text = $"Tap hold and drag to {(adds ? Add : Remove)} multiple roads. Tap once to {Add}/{Remove}.";
    }

    /// <summary>Saves the changes: buys the new streets and deletes the removed ones.</summary>
    public void OnClickButtonDone()
    {
        var streets = Streets();
        foreach (string gone in _before.Keys.Except(streets.Select(static street => street.instanceId))) // first, to stay within the limit
            Scene.ioHelper.DoActionBatched(
                gone, new() { [HoodAction.Code] = HoodAction.Edit, ["isdel"] = 1, ["id"] = gone }, null, isInstantApi: true);
        foreach (var street in streets)
            if (!_before.ContainsKey(street.instanceId)) street.ioHelper.SaveInstance(reply => RemoveIfRejected(street, reply));
        _before.Clear();
        Close();
    }

    /// <summary>Asks whether to keep the changes, if there are any.</summary>
    public override void OnClickCloseButton()
    {
        if (HasChanged()) Ask(static () => { });
        else Restore();
    }

    public override void OnClickAndroidBack() => OnClickButtonDone();

    /// <summary>
    /// Asks the same question if the player closes the game. If the player closes it again instead of answering, it quits.
    /// </summary>
    bool AskBeforeEnd()
    {
        if (_isAsked || !HasChanged()) return false;
        Ask(() => Scene.ioHelper.WaitForIOQueueToFinish(App.Quit));
        return true;
    }

    /// <param name="then">Called after the changes have been kept or discarded.</param>
    void Ask(Action then)
    {
        const int Discard = 0, Keep = 1;
        _isAsked = true;
        UIController.instance!.Confirm("Keep Your Roads?",
            "You have changed your roads. If you discard the changes, they go back to how they were.",
            ["Discard", "Yes, Keep Them"], answer =>
        {
            _isAsked = false;
            if (!this.IsAlive() || IsWindowCloseCalled() || answer is not (Discard or Keep)) return;
            if (answer == Keep) OnClickButtonDone();
            else Restore();
            then();
        });
    }

    /// <summary>Restores the streets as they were when the editor opened. This works without a connection to the server.</summary>
    void Restore()
    {
        foreach (var street in Streets()) if (!_before.ContainsKey(street.instanceId)) Scene.itemsHelper.RemoveSceneItem(street.instanceId);
        foreach (var (id, record) in _before) Scene.itemsHelper.AddSceneItem(record, id, User.instance.userId);
        Close();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        AddRoadButton.Node.Click += () => ChangeRoadEditStatus(true);
        RemoveRoadButton.Node.Click += () => ChangeRoadEditStatus(false);
        if (SceneController.instance is { } scene) scene.eventsHelper.OnStreetChanged += OnStreetChanged;
    }

    protected override void OnClosing()
    {
        if (instance != this) return;
        Single<EditModeWindowRoadCtrl>.It = null;
        if (SceneController.instance is null) return;
        _roadGrid.OrNull()?.Node.Destroy();
        CameraController.instance!.SetMinLongTapHoldTime(NoLongTaps);
        App.AsksBeforeEnd = null;
        PlayModeOverlayWindowCtrl.instance?.ShowHideComponents(true);
        if (Scene.sceneMode != SceneModes.RoadEdit) return; // another scene has been loaded
        Scene.sceneMode = SceneModes.Play;
        Scene.uiHelper.CheckShowBuildingComponentsAll(true);
    }

    static List<SceneItemBaseCtrl> Streets() =>
        Scene.itemsHelper.GetSceneItems().FindAll(static item => item.roadHelper is not null && HoodInventory.IsOwn(item));

    /// <summary>Compares positions only, so that a street that was removed and laid again is no change.</summary>
    bool HasChanged() =>
        !_before.Values.Select(static street => new Vector3(Util.GetInt(street, ["x"]), 0, Util.GetInt(street, ["z"]))).ToHashSet()
        .SetEquals(Streets().Select(static street => street.GetPosition()));

    /// <summary>Removes a street that the server has rejected.</summary>
    static void RemoveIfRejected(SceneItemBaseCtrl street, IOResponse reply)
    {
        if (!reply.IsAccepted && street.IsAlive()) Scene.itemsHelper.RemoveSceneItem(street.instanceId);
    }

    void OnStreetChanged(SceneItemBaseCtrl? laid)
    {
        Scene.uiHelper.OnAddRemoveRoad(laid is not null);
        ShowCount();
    }

    void ShowCount() => RoadCount.Text = $"Road Items <b>{FormatStreetCount()}</b>";
}
