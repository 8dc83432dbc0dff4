using Catalogue;

namespace Game;

/// <summary>People and cars that are seen in the hood. They are scenery, and nobody's: what the player owns is counted elsewhere.</summary>
static class Figures
{
    /// <param name="kind">The unit; of others' people the id of their level.</param>
    /// <param name="ownerId">Of the house to which he belongs. The player's own look as good as research has made them.</param>
    /// <param name="instanceId">By which he can be found; null for anybody.</param>
    public static SceneItemBaseCtrl? Add(int kind, Vector3 at, string? ownerId, string? instanceId = null)
    {
        var scene = SceneController.instance!;
        bool isOwn = ownerId == User.instance.userId;
        var conf = isOwn ? scene.researchHelper.GetUnitConfCurrentMasteryLevel(kind) : Items.instance.GetItem(kind);
        int level = conf?.masteryLevel ?? 0;
        var figure = scene.itemsHelper.AddSceneItem(SC_ItemsHelper.RecordOf(kind, level, at, isScenery: true), instanceId, null);
        figure?.uiHelper.ShowBossHealth(scene.uiHelper.showsStatus);
        return figure;
    }

    public static void Remove(SceneItemBaseCtrl figure)
    {
        if (figure.IsAlive()) SceneController.instance!.itemsHelper.RemoveSceneItem(figure.instanceId);
    }

    /// <summary>Where people come out of a house: the cell before its door.</summary>
    public static Vector3 DoorOf(SceneItemBaseCtrl building)
    {
        var door = building.itemConf!.aiConfig.doorPosition;
        return building.GetPosition() + new Vector3(MathF.Round(door.X), 0, building.GetSize().Z);
    }

    /// <summary>Runs the steps once the whole hood stands, a little later for each, so that no frame has to make a crowd.</summary>
    public static Routine AfterLoading(SceneItemBaseCtrl item, Func<IEnumerator<Wait>> steps) =>
        item.Run(Later(item, _ => steps(), staysInside: false));

    /// <summary>The same for people. As long as anything lies in ruins they stay inside.</summary>
    /// <param name="steps">Told whether the player looks on: then they come out of the door, and not out of nothing.</param>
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
        yield return Wait.For(item.Run(steps(isSeen)));
    }
}
