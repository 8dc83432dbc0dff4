using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SceneItemOptionsWindowCtrl
{
    /// <summary>Returns the actions for a row of walls. Actions for a single piece are available when it is selected alone.</summary>
    static List<ItemOption> GetRowOptions()
    {
        var walls = SceneController.instance!.wallHelper;
        List<ItemOption> list = [new("rotate", "arrow-clockwise-bold", "TURN", walls.RotateRow)];
        long cost = walls.EvalUpgradeCostForSelectedWalls();
        if (cost > 0)
        {
            list.Add(new("upgrade_walls", "icon_upgrade", "UPGRADE ROW", walls.UpgradeSelectedWalls)
            {
                Cost = Texts.Short(cost), Currency = Currency.Cash, IsTooDear = cost > User.instance.stats.cash, IsMain = true,
            });
        }
        AddRowForDevelopers(list);
        return list;
    }

    /// <summary>
    /// Adds a button to a wall that selects its whole row, and buttons to traps and electric fences that select the next one.
    /// </summary>
    static void AddRowAndNeighbours(List<ItemOption> list, SceneItemBaseCtrl parent)
    {
        if (parent.state != SceneItemState.Idle) return;
        var scene = SceneController.instance!;
        if (parent.wallHelper is not null && scene.wallHelper.GetSelectedRowItems(parent).Count > 1)
            list.Add(new("row", "icon_wall", "SELECT ROW", () => scene.wallHelper.EnableRowSelectionMode(true, parent)));
        if (parent.itemConf!.sceneItemInfo.classType != ClassTypes.Mine && parent.wallHelper is not { IsElectric: true }) return;
        list.Add(new("prev_mine", "caret-left-bold", "PREVIOUS", () => Step(scene.mineHelper.SelectPrevious)));
        list.Add(new("next_mine", "caret-right-bold", "NEXT", () => Step(scene.mineHelper.SelectNext)));

        void Step(Action select)
        {
            scene.mineHelper.SelectMine(parent);
            select();
        }
    }

    static string TellRow() => SceneController.instance!.wallHelper.GetRowItems() is { Count: > 0 } row ? $"Row of {row.Count}" : "";
}
