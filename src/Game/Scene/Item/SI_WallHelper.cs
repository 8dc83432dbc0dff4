namespace Game;

/// <summary>A piece of wall joins those beside it.</summary>
public sealed class SI_WallHelper(SceneItemBaseCtrl item)
{
    /// <summary>+x, +z, -x, -z.</summary>
    static readonly (int X, int Z)[] Sides = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    /// <summary>
    /// The picture on a wall's sheet by the sides at which it goes on: 1 for +x, 2 for +z, 4 for -x, 8 for -z. A piece without
    /// neighbours is a part of a straight run.
    /// </summary>
    static readonly int[] Pieces = [0, 11, 0, 4, 1, 1, 3, 6, 0, 2, 0, 7, 5, 9, 8, 10];

    /// <summary>On its sheet.</summary>
    public int Piece { get; private set; }

    /// <param name="updateNeighbour">Those beside it join anew too. In a fight they stay as they are.</param>
    public void UpdateRender(bool updateNeighbour = false)
    {
        updateNeighbour &= SceneController.instance!.sceneMode is not (SceneModes.Attack or SceneModes.BossAttackWave or SceneModes.Replay or SceneModes.Missions);
        int joins = 0;
        for (int i = 0; i < Sides.Length; i++)
        {
            if (WallAt(Sides[i].X, Sides[i].Z) is not { } wall) continue;
            joins |= 1 << i;
            if (updateNeighbour) wall.UpdateRender();
        }
        Piece = Pieces[joins];
        item.renderHelper.UpdateRenderView();
    }

    public void OnSetDestroyed() => UpdateRender(updateNeighbour: true);

    SI_WallHelper? WallAt(int right, int front)
    {
        var at = item.GetPosition();
        return SceneController.instance!.grid.GetCellAt((int)at.X + right, (int)at.Z + front)?.sceneItem?.wallHelper;
    }
}
