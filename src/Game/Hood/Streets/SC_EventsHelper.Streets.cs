using Catalogue;

namespace Game;

/// <summary>While streets are edited, a tap lays a piece or takes one up. Only the scene changes; the editor tells the server.</summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>What a finger does that is held and drawn over the ground: it lays streets, or takes them up.</summary>
    public bool LaysStreets { get; set; } = true;

    /// <summary>A piece was laid, or else taken up.</summary>
    public Signal<bool> OnStreetChanged;

    public static Items.ItemConf Street => Items.instance.GetItemByName("ROAD_2x2")!;

    public int CountStreets() => parent.itemsHelper.GetGroupedInstances(Street.itemId)?.Count ?? 0;

    /// <summary>It leaves the scene with a little dust.</summary>
    public void TakeUpStreet(SceneItemBaseCtrl street)
    {
        SoundController.instance.PlaySceneSound("road_remove", street.Node);
        RaiseDust(street);
        parent.itemsHelper.RemoveSceneItem(street.instanceId);
        OnStreetChanged.Raise(false);
    }

    /// <summary>Less than a house does: the next piece has to be seen.</summary>
    void RaiseDust(SceneItemBaseCtrl street) => parent.particlesHelper.ApplyParticleEffect("BUILD_CLOUD", street.GetTransformCenterPoint(), street.GetSize().X / 2);

    void EditStreet(CameraControllerEvent tap)
    {
        if (tap.point is not { } point) return;
        var size = Street.sceneItemInfo.isoSize;
        int width = (int)size.X, depth = (int)size.Z;
        int x = (int)MathF.Floor(point.X / width) * width, z = (int)MathF.Floor(point.Z / depth) * depth;
        var there = parent.grid.GetAreaContainingItems((x, z), (x + width, z + depth));
        if (there is [{ roadHelper: not null } street])
        {
            if (!tap.isLongTap || !LaysStreets) TakeUpStreet(street);
        }
        else if (tap.isLongTap && !LaysStreets) return;
        else if (there.Count == 0) LayStreet(x, z);
        else foreach (var item in there) item.renderHelper.ShowBlinkEffect(PlacingCellsCtrl.Taken);
    }

    void LayStreet(int x, int z)
    {
        if (CountStreets() >= Items.instance.GetStreetLimit())
        {
            UIController.instance?.Refuse("You Already Have Max Number Of Road Items");
            return;
        }
        if (!Footprint.Of(Street, x, z).IsInBuildingArea)
        {
            UIController.instance?.Refuse("You Cannot Build Roads On The Outside Area!");
            return;
        }
        if (parent.itemsHelper.AddSceneItem(new() { ["i"] = Street.itemId, ["x"] = x, ["z"] = z }, null, User.instance.userId) is not { } street) return;
        street.roadHelper?.SetColor(0, 1, 0, 1);
        RaiseDust(street);
        SoundController.instance.PlaySceneSound("road_add", street.Node);
        OnStreetChanged.Raise(true);
    }
}
