using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SceneItemPreviewTrainWidgetCtrl
{
    /// <summary>Seconds between two thugs, who are added one by one, so that the player sees each of them arrive.</summary>
    const float SecondsBetweenThugs = 0.1f;

    /// <summary>Adds units to the queue of a building, as many as fit. If some thugs don't fit, the player is told why.</summary>
    /// <param name="callback">Receives true if at least one unit has been added.</param>
    public static void AddToTrainingQueue(SceneItemBaseCtrl building, Items.ItemConf unit, int count, Action<bool>? callback)
    {
        int fitting = Math.Max(1, Math.Min(count, GetFreeSpace(building) / Math.Max(1, unit.sceneItemInfo.unitSpace)));
        if (Evaluate(unit, building, checkResources: false) is { Count: > 0 } unmet)
        {
            Refuse(unmet, callback, hasAny: false);
            return;
        }
        string question = $"Do you want to refill {{0}} for training <color=#FFD45E><b>{fitting}x {unit.locale.name}</b></color>?";
        UIController.instance!.PayOrRefill(
            Items.instance.GetPrice(unit, User.instance, fitting),
            () => Main.instance!.Run(Add(building, unit, TrainsThugs(building) ? count : fitting, callback)),
            () => callback?.Invoke(false), question);
    }

    /// <summary>
    /// Returns true if the player lacks recruits and meets all other
    /// requirements except resources. Recruits can be bought at once, like cash.
    /// </summary>
    static bool LacksRecruits(List<Unmet> unmet) =>
        unmet.Exists(static need => need.Property == Stat.RecruitsUsed) && !unmet.Exists(static need => need.IsLock);

    static bool TrainsThugs(SceneItemBaseCtrl building) => building.itemConf!.sceneItemInfo.classType == ClassTypes.MobTrain;

    static void Refuse(List<Unmet> unmet, Action<bool>? callback, bool hasAny)
    {
        if (LacksRecruits(unmet)) UIController.instance!.ShowNeedMoreMobRecruits();
        else if (unmet is [{ Code: Refused.WagesTooHigh }])
            SceneController.instance!.ioHelper.ShowErrorMessage(new() { [Refused.Code] = Refused.WagesTooHigh }, item: null);
        else UIController.instance!.ShowError(string.Join("\n", unmet.Select(static need => need.Text).Distinct()));
        callback?.Invoke(hasAny);
    }

    /// <summary>Continues when the window is closed.</summary>
    static IEnumerator<Wait> Add(SceneItemBaseCtrl building, Items.ItemConf unit, int count, Action<bool>? callback)
    {
        bool isMob = TrainsThugs(building);
        int added = 0;
        List<Unmet> unmet = [];
        while (added < count)
        {
            if (!building.IsAlive()) yield break;
            unmet = Evaluate(unit, building, checkResources: true); // the player may have spent the resources meanwhile
            if (unmet.Count > 0) break;
            SceneController.instance!.ioHelper.AddUnitToTrainingQueue(building, unit);
            if (added++ == 0 || isMob) SceneItemPreviewTrainQueueWidgetCtrl.instance?.ShowArrival(unit, isMob ? 1 : count);
            if (isMob && added < count) yield return Wait.Seconds(SecondsBetweenThugs);
        }
        if (unmet.Count > 0) Refuse(unmet, callback, hasAny: added > 0);
        else callback?.Invoke(true);
        if (added == 0) yield break;
        Analytics.instance.TrackCustom("adding_unit_to_training_queue",
            new() { ["action"] = isMob ? "hire_mob" : "hire_merc", ["item_name"] = building.itemConf!.name,
                ["unit_name"] = unit.name }, includeUserdata: true);
    }

    static List<Unmet> Evaluate(Items.ItemConf unit, SceneItemBaseCtrl building, bool checkResources) =>
        SceneController.instance!.itemsHelper.EvalItemBuildRequirements(unit, building, SceneItemInfoModes.Build, checkResources);

    /// <summary>Returns the free space in the queue of a building.</summary>
    public static int GetFreeSpace(SceneItemBaseCtrl building) =>
        building.itemConf!.sceneItemInfo.trainingCapacity
            - SceneController.instance!.trainingHelper.GetInstanceTrainingQueueTotalSpaceUsed(building.instanceId);
}
