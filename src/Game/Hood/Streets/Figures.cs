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
    public static Routine AfterLoading(SceneItemBaseCtrl item, Func<IEnumerator<Wait>> steps)
    {
        return item.Run(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.Frame;
            while (SceneController.instance!.itemsHelper.isLoadingScene) yield return Wait.Frame;
            yield return Wait.Seconds(item.App.Dice.Between(0, 0.5f));
            yield return Wait.For(item.Run(steps()));
        }
    }
}
