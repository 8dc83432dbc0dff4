using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>What is built, researched and trained in the player's hood.</summary>
public sealed partial class LocalPushNotificationHandler
{
    const string Build = "BUILD_", Research = "RESEARCH_", Train = "TRAIN_";

    /// <summary>The record of something in a scene has changed.</summary>
    public void OnInstanceUpdate(SceneItemBaseCtrl item)
    {
        if (SceneController.instance?.sceneMode != SceneModes.Play) return;
        RegisterUpdateBuildCompleteNotification(item);
        RegisterUpdateResearchNotification(item);
    }

    /// <summary>A building has begun to grow, or has stopped.</summary>
    public void RegisterUpdateBuildCompleteNotification(SceneItemBaseCtrl building)
    {
        string key = Build + building.instanceId;
        int level = Util.GetInt(building.data, [ThingField.NextLevel], -1);
        if (building.itemConf is not { } conf || building.state == SceneItemState.Idle || level < 0)
            CancelScheduledNotification(key, showSlideInPanel: true);
        else if (building.state == SceneItemState.Building)
        {
            var next = conf.AtLevel(level);
            long left = Items.GetTimeRemaining(Util.GetLong(building.data, [ThingField.BuildBegan]),
                next.buildInfo.GetBuildTime(Items.instance, User.instance), Now);
            Json picture = new() { ["instId"] = building.instanceId, ["iid"] = next.itemIdOrg };
            var (title, message) = Describe(next);
            ScheduleNotification(key, title, message, left, picture);
        }
    }

    /// <summary>Its time is over, and the server has yet to agree. Then the player is told, and not before.</summary>
    public void ForgetBuilding(SceneItemBaseCtrl building) => CancelScheduledNotification(Build + building.instanceId);

    /// <summary>Tells the player, if he wants to hear of his buildings.</summary>
    /// <param name="building">At its new level.</param>
    public static void SayFinished(Items.ItemConf building)
    {
        if (!User.instance.settings.enablePushNotifications) return;
        var (title, message) = Describe(building);
        Announce(new() { ["title"] = title, ["message"] = message, ["extraData"] = new Json { ["iid"] = building.itemIdOrg } });
    }

    /// <summary>The player wants to hear of his buildings again.</summary>
    public void ResumeLocalNotifications()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene) return;
        foreach (var item in scene.itemsHelper.GetSceneItems())
            if (item.state == SceneItemState.Building) RegisterUpdateBuildCompleteNotification(item);
    }

    /// <summary>Buildings that were finished, or given up, while nobody looked.</summary>
    public void CheckAndRemoveExpiredLocalNotifications()
    {
        foreach (string key in KeysFrom(Build))
            if (SceneController.instance?.itemsHelper.GetSceneItem(key[Build.Length..]) is null or { state: SceneItemState.Idle })
                CancelScheduledNotification(key, showSlideInPanel: true);
    }

    /// <summary>A workshop has begun a research, or has none any more.</summary>
    public void RegisterUpdateResearchNotification(SceneItemBaseCtrl workshop)
    {
        foreach (string old in KeysFrom(Research))
            if (_notifications[old]!["extraData"]?["instId"]?.Text == workshop.instanceId) CancelScheduledNotification(old);
        if (Items.instance.GetItem(Util.GetInt(workshop.data, [ThingField.Research])) is not { } chain) return;
        var research = chain.AtLevel(Items.GetResearchMasteryLevel(chain.itemId, User.instance));
        if (research.researchInfo?.linkedUnitConf is not { } unit) return;
        long left = Items.GetTimeRemaining(Util.GetLong(workshop.data, [ThingField.ResearchBegan]), research.buildInfo.buildTime, Now);
        ScheduleNotification(
            $"{Research}{chain.itemId}", "Unit Research Complete!", "RESEARCH_COMPLETE", left,
            [unit.locale.name, (unit.masteryLevel + 1).ToString(CultureInfo.InvariantCulture)],
            new() { ["instId"] = workshop.instanceId, ["iid"] = unit.itemIdOrg });
    }

    public void CheckResumeTrainingNotifications()
    {
        foreach (string building in ((IPlayerFacts)User.instance).TrainingQueue.Keys) RegisterUpdateTrainingNotification(building);
    }

    public void ClearAllTrainingNotifications(string instanceId) => Cancel($"{Train}{instanceId}_");

    /// <summary>One for each batch in the queue of a building. None while the player sorts: nobody moves on then.</summary>
    void RegisterUpdateTrainingNotification(string instanceId)
    {
        TellWhoIsReady(instanceId);
        ClearAllTrainingNotifications(instanceId);
        if (SceneController.instance is { trainingHelper.isActiveReOrderMode: true }) return;
        int batch = 0;
        foreach (var (unit, ready) in Items.instance.GetTrainingBatches(User.instance, instanceId, Now))
            ScheduleNotification($"{Train}{instanceId}_{batch++}", "Units Trained!", "TRAINING_BATCH_COMPLETE",
                ready - Now, [unit.locale.name], new() { ["iid"] = unit.itemIdOrg });
    }

    /// <summary>The queue moves on as soon as somebody is trained, and takes his notice with it before its moment.</summary>
    void TellWhoIsReady(string instanceId)
    {
        foreach (string key in KeysFrom($"{Train}{instanceId}_"))
        {
            var notification = _notifications[key]!;
            if (Now + Margin - Util.GetLong(notification, ["eta"]) is >= 0 and < Stale) Announce(notification, comesLast: true);
        }
    }

    static (string Title, string Message) Describe(Items.ItemConf building) => building.masteryLevel == 0
        ? ("Build Complete!", Format("BUILD_COMPLETE", building.locale.name))
        : ("Upgrade Complete!", Format("UPGRADE_COMPLETE", building.locale.name, $"LEVEL {building.masteryLevel + 1}"));

    string[] KeysFrom(string prefix) => [.. _notifications.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal))];
}
