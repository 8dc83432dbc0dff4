using Catalogue;

namespace Game;

/// <summary>Notifications about buildings, research and training in the player's hood.</summary>
public sealed partial class LocalPushNotificationHandler
{
    const string Build = "BUILD_", Research = "RESEARCH_", Train = "TRAIN_";

    /// <summary>Minimum number of seconds between two identical messages about a finished building.</summary>
    const long RepeatGap = 20;

    /// <summary>Messages about buildings that were finished while another scene was shown, with the time of each message.</summary>
    readonly Dictionary<string, long> _toldElsewhere = [];

    /// <summary>Called when the data of an item in the hood has changed.</summary>
    public void OnInstanceUpdate(SceneItemBaseCtrl item)
    {
        if (SceneController.instance?.sceneMode != SceneModes.Play) return;
        RegisterUpdateBuildCompleteNotification(item);
        RegisterUpdateResearchNotification(item);
    }

    /// <summary>Schedules the notification for the end of an upgrade or construction, or cancels it if there is none.</summary>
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

    /// <summary>
    /// Cancels the notification of a building whose time is over. The player is notified when the server has confirmed it.
    /// </summary>
    public void CancelBuildingNotification(SceneItemBaseCtrl building) => CancelScheduledNotification(Build + building.instanceId);

    /// <summary>
    /// Notifies the player that a building or a research is finished, unless the player has disabled
    /// notifications, or has just read the same message in another scene.
    /// </summary>
    /// <param name="item">The building or the unit at its new level.</param>
    public static void NotifyFinished(Items.ItemConf item)
    {
        if (!User.instance.settings.enablePushNotifications) return;
        var (title, message) = Describe(item);
        if (instance._toldElsewhere.Remove(message, out long told) && Now - told < RepeatGap) return;
        Announce(new() { ["title"] = title, ["message"] = message, ["extraData"] = new Json { ["iid"] = item.itemIdOrg } },
            neverExpires: true);
    }

    /// <summary>Schedules the notifications for all buildings again, for example after the player has enabled notifications.</summary>
    public void ResumeLocalNotifications()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene) return;
        foreach (var item in scene.itemsHelper.GetSceneItems())
            if (item.state == SceneItemState.Building) RegisterUpdateBuildCompleteNotification(item);
    }

    /// <summary>Cancels notifications for buildings that were finished or removed while the hood was not open.</summary>
    public void CheckAndRemoveExpiredLocalNotifications()
    {
        foreach (string key in KeysFrom(Build))
            if (SceneController.instance?.itemsHelper.GetSceneItem(key[Build.Length..]) is null or { state: SceneItemState.Idle })
                CancelScheduledNotification(key, showSlideInPanel: true);
    }

    /// <summary>Updates the notification for the research in a workshop.</summary>
    public void RegisterUpdateResearchNotification(SceneItemBaseCtrl workshop)
    {
        foreach (string old in KeysFrom(Research))
            if (_notifications[old]!["extraData"]?["instId"]?.Text == workshop.instanceId) CancelScheduledNotification(old);
        if (Items.instance.GetItem(Util.GetInt(workshop.data, [ThingField.Research])) is not { } chain) return;
        var research = chain.AtLevel(Items.GetResearchMasteryLevel(chain.itemId, User.instance));
        if (research.researchInfo?.linkedUnitConf is not { } unit) return;
        long left = Items.GetTimeRemaining(Util.GetLong(workshop.data, [ThingField.ResearchBegan]), research.buildInfo.buildTime, Now);
        var (title, message) = Describe(unit);
        ScheduleNotification(
            $"{Research}{chain.itemId}", title, message, left, new() { ["instId"] = workshop.instanceId, ["iid"] = unit.itemIdOrg });
    }

    public void CheckResumeTrainingNotifications()
    {
        foreach (string building in ((IPlayerFacts)User.instance).TrainingQueue.Keys) RegisterUpdateTrainingNotification(building);
    }

    /// <summary>
    /// Schedules a notification for each batch in the training queue of a building. There
    /// are none while the player reorders the queue, because training is paused then.
    /// </summary>
    void RegisterUpdateTrainingNotification(string instanceId)
    {
        Cancel($"{Train}{instanceId}_", showSlideInPanel: true);
        if (SceneController.instance is { trainingHelper.isActiveReOrderMode: true }) return;
        int batch = 0;
        foreach (var (unit, ready) in Items.instance.GetTrainingBatches(User.instance, instanceId, Now))
            ScheduleNotification($"{Train}{instanceId}_{batch++}", "Units Trained!", "TRAINING_BATCH_COMPLETE",
                ready - Now, [unit.locale.name], new() { ["iid"] = unit.itemIdOrg });
    }

    /// <param name="item">A building or a unit at its new level.</param>
    static (string Title, string Message) Describe(Items.ItemConf item) => item switch
    {
        { sceneItemInfo.isWalkable: true } =>
            ("Unit Research Complete!", Format("RESEARCH_COMPLETE", item.locale.name, $"{item.masteryLevel + 1}")),
        { masteryLevel: 0 } => ("Build Complete!", Format("BUILD_COMPLETE", item.locale.name)),
        _ => ("Upgrade Complete!", Format("UPGRADE_COMPLETE", item.locale.name, $"LEVEL {item.masteryLevel + 1}")),
    };

    string[] KeysFrom(string prefix) => [.. _notifications.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal))];
}
