using Catalogue;

namespace Game;

/// <summary>Handles taps in the scene. A tap on an item selects the item, and a tap on the ground deselects it.</summary>
public sealed partial class SC_EventsHelper : SceneHelper
{
    /// <summary>Null if no item is selected.</summary>
    public SceneItemBaseCtrl? selectedItem { get => field.OrNull(); private set; }

    /// <summary>True while an item is being selected again because it has changed, and not because the player has tapped it.</summary>
    public bool IsReselecting { get; private set; }

    /// <summary>Raised when another item is selected. Null if no item is selected any more.</summary>
    public Signal<SceneItemBaseCtrl?> OnSelected;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        var camera = CameraController.instance!;
        camera.OnItemTap += OnItemTap;
        camera.OnClickGround += OnClickGround;
        ListenToMoves(camera);
        camera.OnClickGroundLongTap += OnClickGroundLongTap;
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <param name="item">Null to deselect the current item.</param>
    /// <param name="isSilent">True if the player has not selected the item, but has just done something with it.</param>
    public void SetSelectedItem(SceneItemBaseCtrl? item, bool isSilent = false)
    {
        if (item == selectedItem) return;
        if (item is not null && buyItem is { } offered && offered != item) CancelSelection(); // selected by a window during a placement
        var before = selectedItem;
        selectedItem = item;
        if (before is not null)
        {
            LetGo(before);
            before.SetSelected(false);
        }
        OnSelected.Raise(item);
        if (item is null) return;
        TakeToMove(item);
        item.SetSelected(true);
        if (parent.sceneMode == SceneModes.Play) parent.preloadHelper.PrepareWindowPicturesOf(item.itemConf!);
        if (isSilent) return;
        SoundController.instance.PlaySceneSound("BUILDING_SELECT", null);
        item.PlaySound(item.itemConf!.soundInfo.tapSoundAsset, targeted: false);
    }

    /// <summary>Deselects the current item because the player has clicked elsewhere or pressed Escape.</summary>
    public void Deselect()
    {
        if (selectedItem is not { } item) return;
        SoundController.instance.PlaySceneSound("BUILDING_UNSELECT", null);
        SetSelectedItem(null);
    }

    /// <summary>Selects an item again after it has changed, so that open windows show its new state. The view does not move.</summary>
    public void Reselect(SceneItemBaseCtrl item)
    {
        if (selectedItem != item || IsLifted) return; // don't interrupt a drag
        IsReselecting = SceneItemOptionsWindowCtrl.instance is not null; // false for an item that was just bought
        SetSelectedItem(null);
        SetSelectedItem(item, isSilent: true);
        IsReselecting = false;
    }

    /// <summary>Deselects the current item, and removes a new building that was not bought yet.</summary>
    public void CancelSelection()
    {
        if (buyItem is { } item && !IsPaying) OnAcceptPlacement(item, accept: false);
        SetSelectedItem(null);
    }

    /// <summary>
    /// Deselects everything before the scene is unloaded, because the player can still select items until
    /// the loading window covers the scene. A building whose payment is in progress is not removed.
    /// </summary>
    public void OnUnloadScene()
    {
        CancelSelection();
        PlacementBarCtrl.instance?.Close();
        buyItem = null;
    }

    /// <summary>Deselects an item that is being removed from the scene.</summary>
    public void OnItemRemove(SceneItemBaseCtrl item)
    {
        if (item == selectedItem) SetSelectedItem(null);
    }

    /// <summary>Moves the camera to its initial position.</summary>
    public void OnLoadSceneComplete() => CameraController.instance!.ResetCameraPosition();

    void OnItemTap(CameraControllerEvent tap)
    {
        if (CameraController.instance!.isUsingUI || buyItem is not null
            || tap.sceneItem is not { } item || !TutorialManager.instance.Admits(item)) return;
        if (parent.combatHelper.Battle.OnTap(tap)) return;
        if (item.TapHandler is { } answer) answer();
        else if (parent.sceneMode == SceneModes.Missions) parent.missionHelper.OnTapSceneItem(item);
        else if (parent.sceneMode == SceneModes.Play && GetReadyProperty(item) is { } property) Collect(item, property);
        else Choose(item);
    }

    void Choose(SceneItemBaseCtrl item)
    {
        if (parent.sceneMode == SceneModes.AssignEdit && item == selectedItem) SetSelectedItem(null); // shows all guarded buildings again
        else if (parent.sceneMode is SceneModes.Play or SceneModes.Attack or SceneModes.Visit
            or SceneModes.AssignEdit or SceneModes.BaseEdit)
            SetSelectedItem(item);
    }

    void OnClickGround(CameraControllerEvent tap)
    {
        if (!TutorialManager.instance.Admits((SceneItemBaseCtrl?)null)) return;
        if (parent.sceneMode == SceneModes.RoadEdit && !tap.isLongTap && tap.point is { } at) EditStreet(PieceAt(at), isDrawn: false);
        if (!tap.isLongTap && parent.combatHelper.Battle.OnTap(tap)) return;
        if (parent.sceneMode == SceneModes.Missions && !tap.isLongTap) parent.missionHelper.OnClickGround(tap);
        if (parent.sceneMode is SceneModes.RoadEdit or SceneModes.Missions or SceneModes.Attack
            || selectedItem == buyItem) return;
        Deselect();
    }

    void OnClickGroundLongTap(CameraControllerEvent tap)
    {
        if (parent.sceneMode == SceneModes.RoadEdit) DrawStreets(tap);
        else parent.combatHelper.Battle.OnTap(tap);
    }

    /// <summary>
    /// Applies changes of the player's items, which can be part of any
    /// response. In other scenes, items of other players may have the same IDs.
    /// </summary>
    void OnResponse(IOResponse reply)
    {
        if (!parent.sceneMode.IsHome || reply.json?[ReplySection.Things] is not { IsObject: true } changed) return;
        foreach (string id in changed.Keys) if (changed[id] is { IsObject: true } news)
            parent.itemsHelper.GetSceneItem(id)?.UpdateInstanceData(news);
    }
}
