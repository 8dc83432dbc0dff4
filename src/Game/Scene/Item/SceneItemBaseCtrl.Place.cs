using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SceneItemBaseCtrl
{
    float _angle;
    RenderDirection _direction;

    /// <summary>Returns the cell with the item's lowest x and z.</summary>
    public Vector3 GetPosition() => Util.RoundVector3(Node.Position);

    /// <summary>Returns the size in cells.</summary>
    public Vector3 GetSize() => itemConf!.sceneItemInfo.isoSize with { Y = 0 };

    /// <summary>Returns the centre of the occupied area.</summary>
    public Vector3 GetTransformCenterPoint() => Node.WorldPosition + GetSize() / 2;

    /// <summary>Places the item on a cell. Call <see cref="UpdateCellInfo"/> to occupy the cells.</summary>
    public void MoveToCell(Vector3 point)
    {
        var fixedPlace = itemConf!.sceneItemInfo.isoValidPos;
        var place = fixedPlace != Vector3.Zero ? fixedPlace : Util.RoundVector3(point);
        Node.Position = place;
        renderHelper.OnMoveToCell();
        if (!SceneController.instance!.itemsHelper.isLoadingScene) uiHelper.OnMoveToCell();
        foreach (var role in _roles) role.OnParentMoveToCell();
    }

    /// <summary>Returns the direction in degrees: 0 faces +z, 90 faces +x.</summary>
    public float GetAngle() => _angle;

    /// <param name="updateOnly">If true, only the angle is stored, and the picture does not change.</param>
    public void SetAngle(float val, bool updateOnly = false)
    {
        val -= 360 * MathF.Floor(val / 360);
        _angle = IsAttacking ? val + itemConf!.aiConfig.attackLookAtAngleOffset : val;
        if (updateOnly) return;
        _direction = (RenderDirection)((int)((val + 22.5f) / 45) % 8);
        renderHelper.UpdateRenderView();
    }

    public RenderDirection GetDirection() => _direction;

    /// <summary>Sets the direction of the picture. It becomes visible with the next update.</summary>
    public void SetDirection(RenderDirection value) => _direction = value;

    /// <summary>
    /// Returns the distance from the corner of the building area that is
    /// furthest from the player. Items with a greater distance are in front.
    /// </summary>
    public float EvalCornerDepth() => Vector3.Distance(GetPosition() + GetSize() / 2, new(BuildingArea.First, 0, BuildingArea.First));

    /// <summary>Occupies the item's cells, or frees the cells that it still occupies.</summary>
    public void UpdateCellInfo(bool isAdd)
    {
        if (itemConf is null || !Placing.TakesCells(itemConf)) return;
        var info = itemConf.sceneItemInfo;
        var (position, size, grid) = (GetPosition(), GetSize(), SceneController.instance!.grid);
        for (int x = (int)position.X; x < (int)position.X + (int)size.X; x++)
        {
            for (int z = (int)position.Z; z < (int)position.Z + (int)size.Z; z++)
            {
                // cells outside the grid and in its first row and column can't be occupied
                if (x <= -AstarNodeBuilder.CELL_INFO_DELTA || z <= -AstarNodeBuilder.CELL_INFO_DELTA
                    || grid.GetCellAt(x, z) is not { } cell) continue;
                if (isAdd)
                {
                    bool isOpen = info.classType != ClassTypes.Wall && aiHelper.IsCellWalkable(x - (int)position.X, z - (int)position.Z);
                    (cell.sceneItem, cell.walkable[0], cell.walkable[1]) = (this, isOpen || info.classType == ClassTypes.Wall, isOpen);
                }
                else if (cell.sceneItem == this) (cell.sceneItem, cell.walkable[0], cell.walkable[1]) = (null, true, true);
            }
        }
    }
}
