using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// Placement of new items. A new item hangs over the hood. It is paid for when the player confirms its position.
/// </summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>Seconds in which the camera moves to the item.</summary>
    const float FocusSeconds = 0.5f;

    /// <summary>Distance of an item from the message in the centre of the screen, as a part of the screen's height.</summary>
    const float BelowMessage = 0.15f;

    /// <summary>
    /// Strength with which the camera shakes when a building lands. It doesn't shake for walls, of which players build many in a row.
    /// </summary>
    const float LandingShake = 0.16f;

    /// <summary>The item that is being placed; null if there is none.</summary>
    public SceneItemBaseCtrl? buyItem { get => field.OrNull(); private set; }

    /// <summary>True if the position has been confirmed, but the server has not answered yet.</summary>
    bool IsPaying { get => field && buyItem is not null; set; }

    /// <summary>True if the player has already confirmed the next piece of a wall, while the last one was being paid for.</summary>
    bool _isNextConfirmed;

    /// <summary>
    /// Seconds that everything hidden for a selected item stays hidden after the deselection. Until the server has
    /// confirmed a purchase, nothing is selected, but the new item or the next piece of a wall soon will be.
    /// </summary>
    public float HudReturnDelay => IsPaying ? 2 : 0;

    /// <param name="lastSceneItem">For a row of walls, the piece that was built before.</param>
    public void PlaceSceneItemForPurchase(int itemId, SceneItemBaseCtrl? lastSceneItem = null)
    {
        if (IsPaying) // removing the item now would cost the player both the item and the money
        {
            UIController.instance?.ShowError("One moment, the last one is still being paid for.");
            return;
        }
        CancelSelection(); // an item that is being moved must return to its cells first
        if (Items.instance.GetItem(itemId) is not { } conf) return;
        var camera = CameraController.instance!;
        var view = camera.ScreenToGroundPoint(camera.App.Screen.Pixels / 2) ?? Vector3.Zero;
        var near = lastSceneItem?.wallHelper?.GetNextPrefSpawnPoint() ?? FindVisibleCell((int)view.X, (int)view.Z);
        var fixedPlace = conf.sceneItemInfo.isoValidPos;
        var place = fixedPlace != Vector3.Zero ? fixedPlace : parent.itemsHelper.GetPrefSpawnPoint(conf, near);
        if (!Placing.CanStand(conf, (int)place.X, (int)place.Z, parent.grid, null))
        {
            UIController.instance?.ShowError("There is no room for it. Move something else first.");
            return;
        }
        Json record =
            new() { [ThingField.Item] = itemId, [ThingField.Owner] = User.instance.userId, ["x"] = (int)place.X, ["z"] = (int)place.Z };
        if (parent.itemsHelper.AddSceneItem(record, null, User.instance.userId) is not { } item) return;
        buyItem = item;
        if (lastSceneItem is null) SceneVisibility.CloseAllWindows(); // not for further pieces of a wall, which appear automatically
        if (lastSceneItem?.wallHelper is { } wall) wall.UpdateWallDirection(lastSceneItem, item);
        item.OnPlaceForPurchase();
        SetSelectedItem(item, isSilent: lastSceneItem is not null);
        Cells.Show(_held.Keys);
        UIController.instance?.ShowPlacementBar(item);
        if (lastSceneItem is null || !IsInFreeArea(item)) camera.FocusToTarget(item, FocusSeconds);
    }

    /// <summary>Returns true if the item is visible between a title and the buttons, and not at the edge of the screen.</summary>
    internal static bool IsInFreeArea(SceneItemBaseCtrl item)
    {
        const float Side = 0.08f, Buttons = 0.4f, Title = 0.1f;
        return CameraController.instance!.IsPointInCameraView(item.GetTransformCenterPoint(), Side, Buttons, Title);
    }

    /// <summary>
    /// Returns the cell in front of the building at this position, as a new item
    /// would be hidden behind it. Without a building, returns the same cell.
    /// </summary>
    public (int X, int Z) FindVisibleCell(int x, int z)
    {
        if (parent.grid.GetCellAt(x, z)?.sceneItem is not { } house) return (x, z);
        var foot = Footprint.Of(house.itemConf!, (int)house.GetPosition().X, (int)house.GetPosition().Z);
        return (foot.X + foot.Width, foot.Z + foot.Depth);
    }

    /// <summary>Buys the item if it fits at its position, or removes it if the player cancels.</summary>
    public void OnAcceptPlacement(SceneItemBaseCtrl item, bool accept)
    {
        if (item != buyItem) return;
        if (IsPaying)
        {
            _isNextConfirmed = accept;
            if (!accept) PlacementBarCtrl.instance?.Close(); // ends the row
            return;
        }
        if (!accept)
        {
            CameraController.instance!.MarkUsed(); // the player is often about to click on something else
            SetSelectedItem(null);
            PlacementBarCtrl.instance?.Close();
            buyItem = null;
            parent.itemsHelper.RemoveSceneItem(item.instanceId);
            return;
        }
        if (!CanComeDown(item)) return;
        parent.itemsHelper.WhenPossible(item.itemConf!, null, SceneItemInfoModes.Build, () =>
        {
            if (item == buyItem && CanComeDown(item)) Buy(item); // the item may have been moved while the player bought resources
        });
    }

    /// <summary>Returns true if the item fits at its position. If not, the player is told what to do.</summary>
    bool CanComeDown(SceneItemBaseCtrl item)
    {
        if (item.aiHelper.IsPositionValid()) return true;
        var camera = CameraController.instance!;
        camera.FocusToTarget(item, FocusSeconds, new(0, -BelowMessage * camera.App.Screen.Pixels.Y)); // it may be outside the screen
        item.renderHelper.ShowBlinkEffect(PlacingCellsCtrl.Taken);
        UIController.instance!.ShowError("Something is in the way. Drag it to where all is green.");
        return false;
    }

    void Buy(SceneItemBaseCtrl item)
    {
        (IsPaying, _isNextConfirmed) = (true, false);
        if (item.wallHelper is null) PlacementBarCtrl.instance?.Close(); // for walls, it stays open for the next piece
        item.OnMoveToCellConfirmed();
        Land(item);
        var camera = CameraController.instance!;
        if (!camera.IsPointInCameraView(item.GetTransformCenterPoint())) camera.FocusToTarget(item, FocusSeconds);
        item.ioHelper.SaveInstance(reply =>
        {
            if (!item.IsAlive() || item != buyItem) return;
            IsPaying = false;
            if (reply.IsAccepted) OnBought(item);
            else
            {
                SetSelectedItem(item);
                Cells.Show(_held.Keys);
                UIController.instance?.ShowPlacementBar(item);
            }
        });
    }

    /// <summary>Lets the item land, with dust and a shaking camera.</summary>
    void Land(SceneItemBaseCtrl item)
    {
        SetSelectedItem(null);
        OccupyCells(item);
        item.particleHelper.ApplyParticles(["BUILD_CLOUD"]);
        if (item.itemConf!.soundInfo.buildStartSoundAsset is { } start) item.PlaySound(start, targeted: true);
        else SoundController.instance.PlaySceneSound("DROP_ANY", item.Node); // decorations are finished at once
        if (item.wallHelper is null) CameraController.instance!.Shake(LandingShake);
        item.renderHelper.ShakeSelection();
    }

    void OnBought(SceneItemBaseCtrl item)
    {
        var conf = item.itemConf!;
        Analytics.instance.TrackCustom("scene_action",
            new() { ["type"] = "build_item", ["class_type"] = conf.sceneItemInfo.classTypeStr, ["item_name"] = conf.name });
        buyItem = null;
        parent.sceneLoadHelper.UserSceneData?[HoodField.Things]?[item.instanceId] = item.data; // this data is also used outside the hood
        var stats = User.instance.stats;
        // The player may have reached the maximum number.
        bool isAllowed =
            parent.itemsHelper.EvalItemBuildRequirements(conf, null, SceneItemInfoModes.Build, checkResources: false).Count == 0;
        bool goesOn = item.wallHelper is not null && PlacementBarCtrl.instance is not null && isAllowed
            && (conf.buildInfo.GetBuildTime(Items.instance, User.instance) == 0 || stats.buildCount < stats.buildCountMax);
        if (goesOn) PlaceSceneItemForPurchase(conf.itemId, item);
        if (buyItem is { } next)
        {
            if (_isNextConfirmed) OnAcceptPlacement(next, accept: true);
        }
        else
        {
            PlacementBarCtrl.instance?.Close();
            parent.uiHelper.HideSigns(isCarrying: false); // without a delay
            if (selectedItem is null) SetSelectedItem(item, isSilent: true);
        }
        if (conf.sceneItemInfo.classType == ClassTypes.Decorations && UIController.IsFirstOfItsKind(conf))
            UIController.instance?.Celebrate(conf);
    }
}
