namespace Game;

/// <summary>A piece of wall joins those beside it.</summary>
public sealed class SI_WallHelper(SceneItemBaseCtrl item)
{
    /// <summary>+x, +z, -x, -z: the bits by which the models of walls are named.</summary>
    static readonly (int X, int Z)[] Sides = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    /// <summary>Which sides go on.</summary>
    public int Joins { get; private set; }

    /// <param name="updateNeighbour">Those beside it join anew too. In a fight they stay as they are.</param>
    public void UpdateRender(bool updateNeighbour = false)
    {
        updateNeighbour &= SceneController.instance!.sceneMode is not (SceneModes.Attack or SceneModes.BossAttackWave or SceneModes.Replay or SceneModes.Missions);
        Joins = 0;
        for (int i = 0; i < Sides.Length; i++)
        {
            if (WallAt(Sides[i].X, Sides[i].Z) is not { } wall) continue;
            Joins |= 1 << i;
            if (updateNeighbour) wall.UpdateRender();
        }
        item.renderHelper.UpdateRenderView();
    }

    public void OnSetDestroyed() => UpdateRender(updateNeighbour: true);

    SI_WallHelper? WallAt(int right, int front)
    {
        var at = item.GetPosition();
        return SceneController.instance!.grid.GetCellAt((int)at.X + right, (int)at.Z + front)?.sceneItem?.wallHelper;
    }
}
