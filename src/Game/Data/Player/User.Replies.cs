using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Any reply may tell what it has changed about the player. He is up to date before whoever made the call hears of it.</summary>
public sealed partial class User
{
    /// <summary>Told what the server says of the level.</summary>
    public Signal<Json> OnLevelUp;

    /// <summary>A task of the day is done. Told with how often the player did it.</summary>
    public Signal<Items.ItemConf, int> OnTaskDone;

    /// <summary>The server is about to stand still.</summary>
    public Signal OnMaintenance;

    /// <summary>Somebody plays with this account on another device.</summary>
    public Signal OnMultiLogin;

    /// <summary>Takes over what a reply tells. Each part stands for itself.</summary>
    /// <param name="ioResponse">Null for what is no reply of its own.</param>
    public void ProcessServerResponse(Json response, IOResponse? ioResponse = null)
    {
        if (response[ReplySection.WorldPrize] is { } reward) tournamentRewards[PrizeField.World] = reward;
        if (response["_mntc"] is not null && ioResponse?.orgOptions.ApiPath != "items/get"
            && !__Config.IS_DEV_BUILD && !IsFighting)
        {
            OnMaintenance.Raise();
            return;
        }
        Take(response);
        if (response["_reload"]?.Text == "1") Util.ReloadApplication();
        if (response["_exit"]?.Text == "1") App.Current.Quit();
        if (response[ReplySection.SignedInElsewhere]?.Whole == 1)
        {
            OnMultiLogin.Raise();
            return;
        }
        if (response[ReplySection.Learnt]?[Stat.Xp] is not null && GetLevelProgress() >= 1)
            CheckLevel();
        for (int i = 0; response[ReplySection.LevelUps]?[i] is { } level; i++) OnLevelUp.Raise(level);
        Announce(response);
    }

    /// <summary>Whoever reads the result of his fight has time for news.</summary>
    static bool IsFighting =>
        SceneController.instance is { sceneMode: SceneModes.Attack, attackHelper.attackInfo.status: not AttackStatus.Completed };

    /// <summary>The server tells what the player has learnt meanwhile, and the level that it has brought him to.</summary>
    internal static void CheckLevel() => IO.Api("user/check_level_update", null, null, IORequestOptions.Signed);

    /// <summary>All that has changed about the player, whoever changed it: his own call, somebody else's, or the clock.</summary>
    void Take(Json told)
    {
        stats.UpdateData(told[ReplySection.Stats]);
        atomic.UpdateData(told[ReplySection.Badges]);
        accounts.UpdateData(told[ReplySection.Accounts]);
        info.UpdateData(told[ReplySection.Info]);
        infoExtended.UpdateData(told[ReplySection.Info]);
        offers.UpdateData(told[ReplySection.Offers]);
        achievements.UpdateData(told[ReplySection.Achievements]);
        bossFights.UpdateData(told[ReplySection.BossFights]);
        missions.UpdateData(told[ReplySection.Jobs], told[ReplySection.Cities]);
        attackFormations.UpdateData(told[ReplySection.Squads]);
        if (told["dailytasks"] is { } day) dailyTask.UpdateData(day, resetData: true);
        if (told[ReplySection.TaskDay] is not { } tasks) return;
        TellFinishedTasks(tasks);
        dailyTask.UpdateData(tasks, resetData: false);
    }

    void OnIOResponse(IOResponse response)
    {
        if (response.json is { } json) ProcessServerResponse(json, response);
    }

    /// <summary>Last, when everything is in its place.</summary>
    void Announce(Json told)
    {
        if (told[ReplySection.Stats] is not null) TriggerOnStatsUpdate();
        if (told[ReplySection.Info] is not null) OnInfoUpdate.Raise();
        if (told[ReplySection.Badges] is not null) OnAtomicUpdate.Raise();
    }

    /// <summary>Those that were not finished before.</summary>
    void TellFinishedTasks(Json told)
    {
        foreach (string key in told["stats"]?.Keys ?? [])
        {
            if (!int.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id)
                || Items.instance.GetItem(id) is not { } task) continue;
            long target = Items.GetDailyTaskTarget(task);
            int count = Util.GetInt(told, ["stats", key]);
            if (count > 0 && count >= target && dailyTask.GetCurrentTaskCount(task.itemIdOrg) < target) OnTaskDone.Raise(task, count);
        }
    }
}
