using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Handles changes to the player in the replies of the server. They are applied before the callback of the call.</summary>
public sealed partial class User
{
    /// <summary>Key in local storage, see <see cref="UncelebratedLevel"/>.</summary>
    const string Uncelebrated = "_uncelebrated_level";

    /// <summary>Raised with the server's data about the new level.</summary>
    public Signal<Json> OnLevelUp;

    /// <summary>Raised when a daily task has been completed, with the number of times that the player has done it.</summary>
    public Signal<Items.ItemConf, int> OnTaskDone;

    /// <summary>Raised when the server is about to go down for maintenance.</summary>
    public Signal OnMaintenance;

    /// <summary>Raised when the account is used on another device.</summary>
    public Signal OnMultiLogin;

    /// <summary>Sections with values that the player sees, such as the balance.</summary>
    static readonly string[] NumberedSections =
        [ReplySection.Stats, ReplySection.Info, ReplySection.Badges, ReplySection.Offers, ReplySection.Achievements];

    /// <summary>Highest <see cref="ReplySection.Number"/> so far.</summary>
    long _newestReply;

    /// <summary>Highest <see cref="ReplySection.Number"/> of a reply that contained this value.</summary>
    readonly Dictionary<(string Section, string Key), long> _newestReplies = [];

    /// <summary>
    /// Latest new level whose reward has not been shown yet; 0 if there is none.
    /// It is stored, so that the level is still celebrated if the game is closed before.
    /// </summary>
    public long UncelebratedLevel
    {
        get => LocalStore.instance.GetUserData(Uncelebrated, 0L);
        set => LocalStore.instance.SetUserData(Uncelebrated, value, defferedCommit: false);
    }

    /// <summary>Applies the changes in a reply. All sections are optional.</summary>
    /// <param name="ioResponse">Null if the data does not come from a reply to a call.</param>
    public void ProcessServerResponse(Json response, IOResponse? ioResponse = null)
    {
        if (response[ReplySection.WorldPrize] is { } reward) tournamentRewards[PrizeField.World] = reward;
        if (response["_mntc"] is not null && ioResponse?.orgOptions.ApiPath != "items/get"
            && !__Config.IS_DEV_BUILD && !IsFighting)
        {
            OnMaintenance.Raise();
            return;
        }
        ApplyChanges(response);
        if (response["_reload"]?.Text == "1") Util.ReloadApplication();
        if (response["_exit"]?.Text == "1") App.Current.Quit();
        if (response[ReplySection.SignedInElsewhere]?.Whole == 1)
        {
            OnMultiLogin.Raise();
            return;
        }
        if (response[ReplySection.GainedXp]?[Stat.Xp] is not null && GetLevelProgress() >= 1)
            CheckLevel();
        for (int i = 0; response[ReplySection.LevelUps]?[i] is { } level; i++)
        {
            UncelebratedLevel = Util.GetLong(level, [Stat.Level]);
            OnLevelUp.Raise(level);
        }
        RaiseUpdateEvents(response);
    }

    /// <summary>True during an attack until its result is shown. Messages about maintenance would disturb the player.</summary>
    static bool IsFighting =>
        SceneController.instance is { sceneMode: SceneModes.Attack, attackHelper.attackInfo.status: not AttackStatus.Completed };

    /// <summary>Asks the server for the experience that has been earned in the meantime, and for the resulting level.</summary>
    internal static void CheckLevel() => IO.Api("user/check_level_update", null, null,
        IORequestOptions.Signed with { waitTillSuccess = true });

    /// <summary>
    /// Applies all changes to the player, whether they come from a call of the player, from other players or from the passing of time.
    /// </summary>
    void ApplyChanges(Json told)
    {
        UpdateStats(told[ReplySection.Stats]);
        atomic.UpdateData(told[ReplySection.Badges]);
        accounts.UpdateData(told[ReplySection.Accounts]);
        info.UpdateData(told[ReplySection.Info]);
        infoExtended.UpdateData(told[ReplySection.Info]);
        mobs.UpdateFamily(told[ReplySection.Info]?[PlayerInfo.Family]);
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
        if (response.json is not { } json) return;
        var number = json[ReplySection.Number]?.Whole;
        if (number is not null) RemoveOutdatedValues(json, number.Value);
        ProcessServerResponse(json, response);
        if (number is null) return;
        if (number < _newestReply) SceneController.instance?.ioHelper.Refresh(); // other parts of the reply can be out of date, too
        _newestReply = Math.Max(number.Value, _newestReply);
    }

    /// <summary>Removes the values that a newer reply has already replaced. Otherwise, the player would see old amounts.</summary>
    void RemoveOutdatedValues(Json reply, long number)
    {
        foreach (string section in NumberedSections)
        {
            if (reply[section] is not { } values) continue;
            foreach (string key in values.Keys.ToArray())
            {
                if (_newestReplies.GetValueOrDefault((section, key)) > number) values.Remove(key);
                else _newestReplies[(section, key)] = number;
            }
        }
    }

    /// <summary>Raises the events for the changes. Called last, when all data is up to date.</summary>
    void RaiseUpdateEvents(Json told)
    {
        if (told[ReplySection.Stats] is not null) TriggerOnStatsUpdate();
        if (told[ReplySection.Info] is not null) OnInfoUpdate.Raise();
        if (told[ReplySection.Badges] is not null) OnAtomicUpdate.Raise();
    }

    /// <summary>Raises <see cref="OnTaskDone"/> for each task that was not completed before.</summary>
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
