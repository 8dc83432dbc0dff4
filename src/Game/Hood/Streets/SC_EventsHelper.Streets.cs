using Catalogue;

namespace Game;

/// <summary>While streets are edited, a tap lays a piece or takes one up. Only the scene changes; the editor tells the server.</summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>What a finger does that is held and drawn over the ground: it lays streets, or takes them up.</summary>
    public bool LaysStreets { get; set; } = true;

    /// <summary>The piece that was laid; null when one was taken up.</summary>
    public Signal<SceneItemBaseCtrl?> OnStreetChanged;

    public static Items.ItemConf Street => Items.instance.GetItemByName("ROAD_2x2")!;

    public int CountStreets() => parent.itemsHelper.GetGroupedInstances(Street.itemId)?.Count ?? 0;

    /// <summary>It leaves the scene with a little dust.</summary>
    public void TakeUpStreet(SceneItemBaseCtrl street)
    {
        SoundController.instance.PlaySceneSound("road_remove", street.Node);
        RaiseDust(street);
        parent.itemsHelper.RemoveSceneItem(street.instanceId);
        OnStreetChanged.Raise(null);
    }

    /// <summary>Less than a house does: the next piece has to be seen. Sparks fly along the sides at which no other street goes on.</summary>
    void RaiseDust(SceneItemBaseCtrl street)
    {
        parent.particlesHelper.ApplyParticleEffect("BUILD_CLOUD", street.GetTransformCenterPoint(), street.GetSize().X / 2);
        var (at, size) = (street.GetPosition(), street.GetSize());
        var joins = parent.App.Scene.Ground.JoinsAt((int)at.X, (int)at.Z);
        Spark(Sides.Back, "KERB_SPARKS_X", at);
        Spark(Sides.Front, "KERB_SPARKS_X", at + size with { X = 0 });
        Spark(Sides.Left, "KERB_SPARKS_Z", at);
        Spark(Sides.Right, "KERB_SPARKS_Z", at + size with { Z = 0 });

        void Spark(Sides side, string effect, Vector3 corner)
        {
            if (!joins.HasFlag(side)) parent.particlesHelper.ApplyParticleEffect(effect, corner with { Y = 0 });
        }
    }

    /// <summary>However fast the finger is, no piece on its way is left out.</summary>
    void DrawStreets(CameraControllerEvent tap)
    {
        if (tap.point is not { } point) return;
        var end = PieceAt(point);
        if (tap.from is not { } from) EditStreet(end, isDrawn: true);
        else foreach (var piece in WayOf(PieceAt(from), end)) if (!EditStreet(piece, isDrawn: true)) return;
    }

    /// <summary>The corner of the piece that lies, or would lie, at a point of the ground.</summary>
    static (int X, int Z) PieceAt(Vector3 point)
    {
        var size = Street.sceneItemInfo.isoSize;
        return ((int)(MathF.Floor(point.X / size.X) * size.X), (int)(MathF.Floor(point.Z / size.Z) * size.Z));
    }

    /// <summary>The pieces after the first one up to the last, each with a side in common with the one before.</summary>
    static IEnumerable<(int X, int Z)> WayOf((int X, int Z) at, (int X, int Z) end)
    {
        var size = Street.sceneItemInfo.isoSize;
        int width = (int)size.X, depth = (int)size.Z, columns = Math.Abs(end.X - at.X) / width, rows = Math.Abs(end.Z - at.Z) / depth;
        for (int column = 0, row = 0; column < columns || row < rows;)
        {
            if ((2 * column + 1) * rows < (2 * row + 1) * columns)
            {
                at.X += Math.Sign(end.X - at.X) * width;
                column++;
            }
            else
            {
                at.Z += Math.Sign(end.Z - at.Z) * depth;
                row++;
            }
            yield return at;
        }
    }

    /// <param name="isDrawn">A finger is drawn over the ground; else it has tapped there.</param>
    /// <returns>False when there can be no street: the player has been told why.</returns>
    bool EditStreet((int X, int Z) place, bool isDrawn)
    {
        var (x, z) = place;
        var size = Street.sceneItemInfo.isoSize;
        var there = parent.grid.GetAreaContainingItems((x, z), (x + (int)size.X, z + (int)size.Z));
        if (there is [{ roadHelper: not null } street])
        {
            if (!isDrawn || !LaysStreets) TakeUpStreet(street);
        }
        else if (isDrawn && !LaysStreets) return true;
        else if (there.Count == 0) return LayStreet(x, z);
        else
        {
            foreach (var item in there) item.renderHelper.ShowBlinkEffect(PlacingCellsCtrl.Taken);
            parent.particlesHelper.ShowTaken(Footprint.Of(Street, x, z));
        }
        return true;
    }

    bool LayStreet(int x, int z)
    {
        string? why = CountStreets() >= Items.instance.GetStreetLimit() ? "You Already Have Max Number Of Road Items"
            : !Footprint.Of(Street, x, z).IsInBuildingArea ? "You Cannot Build Roads On The Outside Area!" : null;
        if (why is not null)
        {
            UIController.instance?.Refuse(why);
            return false;
        }
        if (parent.itemsHelper.AddSceneItem(new() { [ThingField.Item] = Street.itemId, ["x"] = x, ["z"] = z },
            null, User.instance.userId) is not { } street) return false;
        street.roadHelper?.SetColor(0, 1, 0, 1);
        RaiseDust(street);
        SoundController.instance.PlaySceneSound("road_add", street.Node);
        OnStreetChanged.Raise(street);
        return true;
    }
}
