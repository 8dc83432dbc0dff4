using Catalogue;

namespace Game;

/// <summary>
/// Editing of streets: a click adds or removes a piece. The changes apply only to the scene, and the editor sends them to the server.
/// </summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>True if dragging over the ground adds streets; false if it removes them.</summary>
    public bool AddsStreets { get; set; } = true;

    /// <summary>Raised with a new piece, or with null when a piece has been removed.</summary>
    public Signal<SceneItemBaseCtrl?> OnStreetChanged;

    public static Items.ItemConf Street => Items.instance.GetItemByName("ROAD_2x2")!;

    public int CountStreets() => parent.itemsHelper.GetGroupedInstances(Street.itemId)?.Count ?? 0;

    /// <summary>Removes a piece of street, with a little dust.</summary>
    public void RemoveStreet(SceneItemBaseCtrl street)
    {
        SoundController.instance.PlaySceneSound("road_remove", street.Node);
        RaiseDust(street);
        parent.itemsHelper.RemoveSceneItem(street.instanceId);
        OnStreetChanged.Raise(null);
    }

    /// <summary>
    /// Shows less dust than for a building, so that the next piece remains visible, and sparks along the sides without a connected street.
    /// </summary>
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

    /// <summary>Edits all pieces between the last two positions of the pointer, so that a fast movement leaves no gaps.</summary>
    void DrawStreets(CameraControllerEvent tap)
    {
        if (tap.point is not { } point) return;
        var end = PieceAt(point);
        if (tap.from is not { } from) EditStreet(end, isDrawn: true);
        else foreach (var piece in WayOf(PieceAt(from), end)) if (!EditStreet(piece, isDrawn: true)) return;
    }

    /// <summary>Returns the corner of the piece that contains this point. Pieces are aligned to a grid.</summary>
    static (int X, int Z) PieceAt(Vector3 point)
    {
        var size = Street.sceneItemInfo.isoSize;
        return ((int)(MathF.Floor(point.X / size.X) * size.X), (int)(MathF.Floor(point.Z / size.Z) * size.Z));
    }

    /// <summary>
    /// Returns the pieces after the first one, up to and including the last one. Each of them has a common side with the one before.
    /// </summary>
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

    /// <param name="isDrawn">True if the pointer is dragged over the ground; false for a click.</param>
    /// <returns>False if no street can be built. The player has been told why.</returns>
    bool EditStreet((int X, int Z) place, bool isDrawn)
    {
        var (x, z) = place;
        var size = Street.sceneItemInfo.isoSize;
        var there = parent.grid.GetAreaContainingItems((x, z), (x + (int)size.X, z + (int)size.Z));
        if (there is [{ roadHelper: not null } street])
        {
            if (!isDrawn || !AddsStreets) RemoveStreet(street);
        }
        else if (isDrawn && !AddsStreets) return true;
        else if (there.Count == 0) return LayStreet(x, z);
        else
        {
            foreach (var item in there) item.renderHelper.ShowBlinkEffect(PlacingCellsCtrl.Taken);
            parent.particlesHelper.ShowOccupiedCells(Footprint.Of(Street, x, z));
        }
        return true;
    }

    bool LayStreet(int x, int z)
    {
        string? why = CountStreets() >= Items.instance.GetStreetLimit() ? "You Already Have Max Number Of Road Items"
            : !Footprint.Of(Street, x, z).IsInBuildingArea ? "You Cannot Build Roads On The Outside Area!" : null;
        if (why is not null)
        {
            UIController.instance?.ShowError(why);
            return false;
        }
        if (parent.itemsHelper.AddSceneItem(new() { [ThingField.Item] = Street.itemId, ["x"] = x, ["z"] = z },
            null, User.instance.userId) is not { } street) return false;
        RaiseDust(street);
        SoundController.instance.PlaySceneSound("road_add", street.Node);
        OnStreetChanged.Raise(street);
        return true;
    }
}
