namespace Game;

/// <summary>A piece of wall joins those beside it.</summary>
public sealed class SI_WallHelper(SceneItemBaseCtrl item)
{
    /// <summary>+x, +z, -x, -z: the bits by which the models of walls are named.</summary>
    static readonly (int X, int Z)[] Sides = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    /// <summary>Which sides go on.</summary>
    public int Joins { get; private set; }

    public void UpdateRender()
    {
        var (grid, at) = (SceneController.instance!.grid, item.GetPosition());
        Joins = 0;
        for (int i = 0; i < Sides.Length; i++)
            if (grid.GetCellAt((int)at.X + Sides[i].X, (int)at.Z + Sides[i].Z)?.sceneItem?.wallHelper is not null) Joins |= 1 << i;
        item.renderHelper.UpdateRenderView();
    }
}
