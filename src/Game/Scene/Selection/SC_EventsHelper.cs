using Catalogue;

namespace Game;

/// <summary>What a tap in the scene does: it selects an item, and one on the ground lets go of it.</summary>
public sealed partial class SC_EventsHelper : SceneHelper
{
    /// <summary>Null when nothing is selected.</summary>
    public SceneItemBaseCtrl? selectedItem { get => field.OrNull(); private set; }

    /// <summary>What is being chosen was chosen before: nobody has tapped it now.</summary>
    public bool IsRenewing { get; private set; }

    /// <summary>Another item is chosen, or none.</summary>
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

    /// <param name="item">Null lets go.</param>
    public void SetSelectedItem(SceneItemBaseCtrl? item)
    {
        if (item == selectedItem) return;
        if (item is not null && buyItem is { } offered && offered != item) EmptyHands(); // some page has led him to another house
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
        SoundController.instance.PlaySceneSound("BUILDING_SELECT", item.Node);
        item.PlaySound(item.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        if (parent.sceneMode == SceneModes.Play) parent.preloadHelper.ForeseeWindowsOf(item.itemConf);
    }

    /// <summary>Whatever is open for the item shows what it has become. The view stays where the player has taken it meanwhile.</summary>
    public void SelectAgain(SceneItemBaseCtrl item)
    {
        if (selectedItem != item || IsLifted) return; // it would fall out of the player's hand
        IsRenewing = SceneItemOptionsWindowCtrl.instance is not null; // else it has only just been bought
        SetSelectedItem(null);
        SetSelectedItem(item);
        IsRenewing = false;
    }

    /// <summary>
    /// The player turns to something else: what he has chosen is let go, and what he has not bought yet goes back to the shop.
    /// </summary>
    public void EmptyHands()
    {
        if (buyItem is { } item && !IsPaying) OnAcceptPlacement(item, accept: false);
        SetSelectedItem(null);
    }

    /// <summary>The scene goes, with all that was chosen or offered while its doors closed. What is still being paid for is kept.</summary>
    public void OnUnloadScene()
    {
        EmptyHands();
        buyItem = null;
    }

    /// <summary>It leaves the scene.</summary>
    public void OnItemRemove(SceneItemBaseCtrl item)
    {
        if (item == selectedItem) SetSelectedItem(null);
    }

    /// <summary>The camera is back where it begins.</summary>
    public void OnLoadSceneComplete() => CameraController.instance!.ResetCameraPosition();

    void OnItemTap(CameraControllerEvent tap)
    {
        if (CameraController.instance!.isUsingUI || buyItem is not null
            || tap.sceneItem is not { } item || !TutorialManager.instance.Admits(item)) return;
        if (parent.combatHelper.Battle.OnTap(tap)) return;
        if (item.Tapped is { } answer) answer();
        else if (parent.sceneMode == SceneModes.Missions) parent.missionHelper.OnTapSceneItem(item);
        else if (parent.sceneMode == SceneModes.Play && GetReadyProperty(item) is { } property) Collect(item, property);
        else Choose(item);
    }

    void Choose(SceneItemBaseCtrl item)
    {
        if (parent.sceneMode == SceneModes.AssignEdit && item == selectedItem) SetSelectedItem(null); // all posts are seen again
        else if (parent.sceneMode is SceneModes.Play or SceneModes.Attack or SceneModes.Visit or SceneModes.AssignEdit or SceneModes.BaseEdit)
            SetSelectedItem(item);
    }

    void OnClickGround(CameraControllerEvent tap)
    {
        if (!TutorialManager.instance.Admits((SceneItemBaseCtrl?)null)) return;
        if (parent.sceneMode == SceneModes.RoadEdit && !tap.isLongTap && tap.point is { } at) EditStreet(PieceAt(at), isDrawn: false);
        if (!tap.isLongTap && parent.combatHelper.Battle.OnTap(tap)) return;
        if (parent.sceneMode == SceneModes.Missions && !tap.isLongTap) parent.missionHelper.OnClickGround(tap);
        if (parent.sceneMode is SceneModes.RoadEdit or SceneModes.Missions or SceneModes.Attack
            || selectedItem is not { } item || item == buyItem) return;
        SoundController.instance.PlaySceneSound("BUILDING_UNSELECT", item.Node);
        SetSelectedItem(null);
    }

    void OnClickGroundLongTap(CameraControllerEvent tap)
    {
        if (parent.sceneMode == SceneModes.RoadEdit) DrawStreets(tap);
        else parent.combatHelper.Battle.OnTap(tap);
    }

    /// <summary>Any reply may tell what has changed in the records of the player's items. Others have some of the same names.</summary>
    void OnResponse(IOResponse reply)
    {
        if (!parent.sceneMode.IsHome || reply.json?[ReplySection.Things] is not { IsObject: true } changed) return;
        foreach (string id in changed.Keys) if (changed[id] is { IsObject: true } news)
            parent.itemsHelper.GetSceneItem(id)?.UpdateInstanceData(news);
    }
}
