using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Any reply may tell what it has changed about the player. He is up to date before whoever made the call hears of it.</summary>
public sealed partial class User
{
    /// <summary>Takes over what a reply tells. Each part stands for itself.</summary>
    /// <param name="ioResponse">Null for what is no reply of its own.</param>
    public void ProcessServerResponse(Json response, IOResponse? ioResponse = null)
    {
        if (response["_ltrnmwlrw"] is { } reward) tournamentRewards["trnmwlrw"] = reward;
        if (response["_mntc"] is not null && ioResponse?.orgOptions.ApiPath != "items/get" && !__Config.IS_DEV_BUILD && SceneController.instance?.sceneMode != SceneModes.Attack)
        {
            UIController.instance?.ShowSideInPanelMaintenance();
            return;
        }
        stats.UpdateData(response["_ls"]);
        atomic.UpdateData(response["_lat"]);
        accounts.UpdateData(response["_lacct"]);
        info.UpdateData(response["_lui"]);
        infoExtended.UpdateData(response["_lui"]);
        offers.UpdateData(response["_lof"]);
        achievements.UpdateData(response["_lna"]);
        if (response["_reload"]?.Text == "1") Util.ReloadApplication();
        if (response["_exit"]?.Text == "1") App.Current.Quit();
        if (response["_inv_lass"]?.Whole == 1)
        {
            UIController.instance?.ShowMultiLoginAlert();
            return;
        }
        if (response["_ls_delta"]?["xp"] is not null && GetLevelProgress() >= 1) IO.Api("user/check_level_update", null, null, Signed);
        for (int i = 0; response["_lvui"]?[i] is { } level; i++) ShowSlideInPanelLevelUp(level);
        bossFights.UpdateData(response["_lbsf"]);
        attackFormations.UpdateData(response["_laformations"]);
        if (response["dailytasks"] is { } day) dailyTask.UpdateData(day, resetData: true);
        if (response["_ldtask"] is { } tasks)
        {
            ShowFinishedTasks(tasks);
            dailyTask.UpdateData(tasks, resetData: false);
        }
        Announce(response);
    }

    /// <summary>Later in a fight, so that nobody loses one over it.</summary>
    public static void ShowSlideInPanelLevelUp(Json levelUpInfo) => UIController.instance?.ShowSlideInPanel(new()
    {
        showDelay = SceneController.instance?.sceneMode == SceneModes.Attack ? 10 : 1,
        prefab = Templates.SlideInPanelItemLevelUp,
        options = new SlideInPanelItemLevelUpOptions { levelUpInfo = levelUpInfo },
    });

    public static void ShowSlideInWindowXpGained(long xpDelta) =>
        UIController.instance?.ShowSlideInPanel(new() { showDelay = 10, prefab = Templates.SlideInPanelItemXpGain, options = new SlideInPanelItemXpGainOptions { xpDelta = xpDelta } });

    void OnIOResponse(IOResponse response)
    {
        if (response.json is { } json) ProcessServerResponse(json, response);
    }

    /// <summary>Last, when everything is in its place.</summary>
    void Announce(Json told)
    {
        if (told["_ls"] is not null) TriggerOnStatsUpdate();
        if (told["_lui"] is not null) OnInfoUpdate.Raise();
        if (told["_lat"] is not null) OnAtomicUpdate.Raise();
    }

    /// <summary>Those that were not finished before.</summary>
    void ShowFinishedTasks(Json told)
    {
        foreach (string key in told["stats"]?.Keys ?? [])
        {
            if (!int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id) || Items.instance.GetItem(id) is not { } task) continue;
            int target = Util.GetInt(task.data, ["C", "dtac"], 1), count = Util.GetInt(told, ["stats", key]);
            if (count <= 0 || count < target || dailyTask.GetCurrentTaskCount(task.itemIdOrg) >= target) continue;
            PushNotificationHandler.ShowDailyTaskReady(task.locale.name);
            Analytics.instance.TrackCustom("daily_task_completed", new() { ["daily_task_name"] = task.locale.name }, new() { ["daily_task_ml"] = target, ["completed_count"] = count });
        }
    }
}
