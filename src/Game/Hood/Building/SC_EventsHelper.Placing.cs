using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Something new hangs over the hood until the player puts it down. Nothing is paid before that.</summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>Seconds in which the camera comes to it.</summary>
    const float FocusSeconds = 0.5f;

    /// <summary>How the camera feels that a house has come down. One fence after the other would only be a nuisance.</summary>
    const float Thud = 0.16f;

    /// <summary>What is being placed; null when nothing is.</summary>
    public SceneItemBaseCtrl? buyItem { get => field.OrNull(); private set; }

    /// <summary>It has come down, and the server has not said yes yet.</summary>
    bool IsPaying => buyItem is not null && PlacementBarCtrl.instance is null;

    /// <param name="lastSceneItem">The piece of wall that it continues.</param>
    public void PlaceSceneItemForPurchase(int itemId, SceneItemBaseCtrl? lastSceneItem = null)
    {
        if (IsPaying) // to take it away now would leave the player without house and money
        {
            UIController.instance?.Refuse("One moment, the last one is still being paid for.");
            return;
        }
        EmptyHands(); // what hangs over the hood gets its own ground back first
        if (Items.instance.GetItem(itemId) is not { } conf) return;
        var camera = CameraController.instance!;
        var view = camera.ScreenToGroundPoint(camera.App.Screen.Pixels / 2) ?? Vector3.Zero;
        var near = lastSceneItem?.wallHelper?.GetNextPrefSpawnPoint() ?? InSight((int)view.X, (int)view.Z);
        var fixedPlace = conf.sceneItemInfo.isoValidPos;
        var place = fixedPlace != Vector3.Zero ? fixedPlace : parent.itemsHelper.GetPrefSpawnPoint(conf, near);
        if (!Placing.CanStand(conf, (int)place.X, (int)place.Z, parent.grid, null))
        {
            UIController.instance?.Refuse("There is no room for it. Move something else first.");
            return;
        }
        Json record =
            new() { [ThingField.Item] = itemId, [ThingField.Owner] = User.instance.userId, ["x"] = (int)place.X, ["z"] = (int)place.Z };
        if (parent.itemsHelper.AddSceneItem(record, null, User.instance.userId) is not { } item) return;
        buyItem = item;
        if (lastSceneItem is null) OpenView.Clear(); // one fence after the other comes by itself
        if (lastSceneItem?.wallHelper is { } wall) wall.UpdateWallDirection(lastSceneItem, item);
        item.OnPlaceForPurchase();
        SetSelectedItem(item);
        Cells.Show(_held.Keys);
        UIController.instance?.ShowPlacementBar(item);
        camera.FocusToTarget(item, FocusSeconds);
    }

    /// <summary>Where the player looks at a house, the place before it: nobody would see what stands behind.</summary>
    (int X, int Z) InSight(int x, int z)
    {
        if (parent.grid.GetCellAt(x, z)?.sceneItem is not { } house) return (x, z);
        var foot = Footprint.Of(house.itemConf!, (int)house.GetPosition().X, (int)house.GetPosition().Z);
        return (foot.X + foot.Width, foot.Z + foot.Depth);
    }

    /// <summary>Puts it down, if it can stand there, or takes it away again.</summary>
    public void OnAcceptPlacement(SceneItemBaseCtrl item, bool accept)
    {
        if (item != buyItem) return;
        if (!accept)
        {
            PlacementBarCtrl.instance?.Close();
            SetSelectedItem(null);
            buyItem = null;
            parent.itemsHelper.RemoveSceneItem(item.instanceId);
            return;
        }
        if (!CanComeDown(item)) return;
        parent.itemsHelper.WhenPossible(item.itemConf!, null, SceneItemInfoModes.Build, () =>
        {
            if (item == buyItem && CanComeDown(item)) Buy(item); // he may have dragged it on while he waited for his refill
        });
    }

    /// <summary>If not, the player is told what to do.</summary>
    bool CanComeDown(SceneItemBaseCtrl item)
    {
        if (item.aiHelper.IsPositionValid()) return true;
        CameraController.instance!.FocusToTarget(item, FocusSeconds); // it may have been left behind
        item.renderHelper.ShowBlinkEffect(PlacingCellsCtrl.Taken);
        UIController.instance!.Refuse("Something is in the way. Drag it to where all is green.");
        return false;
    }

    void Buy(SceneItemBaseCtrl item)
    {
        PlacementBarCtrl.instance?.Close();
        item.OnMoveToCellConfirmed();
        Land(item);
        item.ioHelper.SaveInstance(reply =>
        {
            if (!item.IsAlive() || item != buyItem) return;
            if (reply.IsAccepted) OnBought(item);
            else
            {
                SetSelectedItem(item);
                Cells.Show(_held.Keys);
                UIController.instance?.ShowPlacementBar(item);
            }
        });
    }

    /// <summary>It comes down with dust, and the camera feels it.</summary>
    void Land(SceneItemBaseCtrl item)
    {
        SetSelectedItem(null);
        Settle(item);
        item.particleHelper.ApplyParticles(["BUILD_CLOUD"]);
        SoundController.instance.PlaySceneSound("BUILD_START", item.Node);
        if (item.wallHelper is null) CameraController.instance!.Shake(Thud);
        item.renderHelper.ShakeSelection();
    }

    void OnBought(SceneItemBaseCtrl item)
    {
        var conf = item.itemConf!;
        Analytics.instance.TrackCustom("scene_action",
            new() { ["type"] = "build_item", ["class_type"] = conf.sceneItemInfo.classTypeStr, ["item_name"] = conf.name });
        item.PlaySound(conf.soundInfo.buildStartSoundAsset, targeted: false);
        buyItem = null;
        parent.sceneLoadHelper.UserSceneData?[HoodField.Things]?[item.instanceId] = item.data; // what he has is asked away from home, too
        var stats = User.instance.stats;
        // he may have all that he can have
        bool isAllowed =
            parent.itemsHelper.EvalItemBuildRequirements(conf, null, SceneItemInfoModes.Build, checkResources: false).Count == 0;
        bool goesOn = conf.sceneItemInfo.classType == ClassTypes.Wall && isAllowed
            && (conf.buildInfo.GetBuildTime(Items.instance, User.instance) == 0 || stats.buildCount < stats.buildCountMax);
        if (goesOn) PlaceSceneItemForPurchase(conf.itemId, item);
        else if (selectedItem is null) SetSelectedItem(item);
        if (conf.sceneItemInfo.classType == ClassTypes.Decorations && UIController.IsFirstOfItsKind(conf))
            UIController.instance?.Celebrate(conf); // nobody has to build it
    }
}
