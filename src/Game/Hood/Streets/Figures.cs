using Catalogue;

namespace Game;

/// <summary>Units and cars that are shown in the hood. They are scenery; the units that a player owns are stored in the camps.</summary>
static class Figures
{
    /// <param name="kind">Id of the unit; in other players' hoods, id of the unit's level.</param>
    /// <param name="ownerId">Owner of the building that the figure belongs to.
    /// The player's own units are shown at their current research level.</param>
    /// <param name="instanceId">Id by which the figure can be found; null for a generated id.</param>
    public static SceneItemBaseCtrl? Add(int kind, Vector3 at, string? ownerId, string? instanceId = null)
    {
        var scene = SceneController.instance!;
        bool isOwn = ownerId == User.instance.userId;
        var conf = isOwn ? scene.researchHelper.GetUnitConfCurrentMasteryLevel(kind) : Items.instance.GetItem(kind);
        int level = conf?.masteryLevel ?? 0;
        var figure = scene.itemsHelper.AddSceneItem(SC_ItemsHelper.CreateItemData(kind, level, at, isScenery: true), instanceId, null);
        figure?.uiHelper.ShowBossHealth(scene.uiHelper.showsStatus);
        return figure;
    }

    public static void Remove(SceneItemBaseCtrl figure)
    {
        if (figure.IsAlive()) SceneController.instance!.itemsHelper.RemoveSceneItem(figure.instanceId);
    }

    /// <summary>Returns the cell in front of a building's door.</summary>
    public static Vector3 DoorOf(SceneItemBaseCtrl building)
    {
        var door = building.itemConf!.aiConfig.doorPosition;
        return building.GetPosition() + new Vector3(MathF.Round(door.X), 0, building.GetSize().Z);
    }

    /// <summary>
    /// Runs steps when the whole scene has been loaded. A random delay for each item distributes the work over several frames.
    /// </summary>
    public static Routine AfterLoading(SceneItemBaseCtrl item, Func<IEnumerator<Wait>> steps) =>
        item.Run(Later(item, _ => steps(), staysInside: false));

    /// <summary>Like <see cref="AfterLoading"/>, but for units, which stay inside until nothing in the hood is destroyed.</summary>
    /// <param name="steps">Receives true if the player is already watching. Figures
    /// then come out of the door; otherwise, they appear around the building.</param>
    public static Routine AfterRepair(SceneItemBaseCtrl item, Func<bool, IEnumerator<Wait>> steps) =>
        item.Run(Later(item, steps, staysInside: true));

    static IEnumerator<Wait> Later(SceneItemBaseCtrl item, Func<bool, IEnumerator<Wait>> steps, bool staysInside)
    {
        var (scene, dice) = (SceneController.instance!, item.App.Dice);
        yield return Wait.Frame;
        while (scene.itemsHelper.isLoadingScene) yield return Wait.Frame;
        yield return Wait.Seconds(dice.Between(0, 0.5f));
        bool isSeen = false;
        for (; staysInside && scene.repairStateHelper.IsDeserted; isSeen = true) yield return Wait.Seconds(dice.Between(0.1f, 1));
        using var step = steps(isSeen); // a separate routine would continue when this one is stopped
        while (step.MoveNext()) yield return step.Current;
    }
}
