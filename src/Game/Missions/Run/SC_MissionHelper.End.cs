using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Ends a job: the units leave, the server sends the rewards, and the city is restored.</summary>
public sealed partial class SC_MissionHelper
{
    /// <summary>Seconds between the end of the fight and its result.</summary>
    const float Aftermath = 3;

    /// <summary>Cancels the job. It only counts as a failure if all units have been deployed.</summary>
    public void ForceEndMission()
    {
        if (missionExecInfo is not { status: not MissionExecInfo.Status.Ended } run) return;
        run.forceEndCalled = true;
        if (run.status != MissionExecInfo.Status.Waiting) return;
        run.status = MissionExecInfo.Status.Ended;
        Recall(run);
        Main.instance!.Run(FinishRun(run, Wait.Frame, reply: null));
    }

    void OnEndMission(MissionExecInfo run)
    {
        (run.status, run.success) = (MissionExecInfo.Status.Ended, IsTaken(run));
        parent.App.Clock.Scale = 1;
        SoundController.instance.Play("TIME_WRAP_END");
        SoundController.instance.Play(run.success ? "UPGRADE_COMPLETE" : "ATTACK_LOST");
        if (run.success) DefeatRemainingGuards();
        Recall(run);
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.missionCopCarHelper?.OnMissionEnd();
        Json? reply = null;
        Report(run.Job, run.success, told => reply = told);
        Main.instance!.Run(FinishRun(run, run.forceEndCalled ? Wait.Frame : Wait.Seconds(Aftermath), () => reply));
    }

    /// <summary>Defeats all remaining guards after a success, except police officers. Empty cars stay as they are.</summary>
    void DefeatRemainingGuards()
    {
        foreach (var other in _opponents.ToArray())
            if (!IsBeaten(other) && other is { walkHelper: not null, missionCopHelper: null, attackSkippable: false })
                other.aiHelper.OnHealthReachZero();
    }

    /// <summary>Sends the result to the server, and repeats this until the server has received it.</summary>
    void Report(Items.ItemConf job, bool isDone, Action<Json> callback)
    {
        string run = RunOf(job);
        KeepPending(job, isDone, run);
        Dictionary<string, string?> form = new()
        {
            ["mid"] = job.itemId.ToString(CultureInfo.InvariantCulture), ["s"] = isDone ? "1" : "0", ["run"] = run
        };
        IO.Api("missions/do_it", form, response =>
        {
            ForgetPending(job, run);
            callback(response.json ?? new());
        }, IORequestOptions.Signed with { waitTillSuccess = true });
    }

    /// <param name="reply">Returns the server's response, or null as long as there
    /// is none. The function itself is null if the job never started.</param>
    IEnumerator<Wait> FinishRun(MissionExecInfo run, Wait first, Func<Json?>? reply)
    {
        yield return first;
        if (missionExecInfo != run) yield break; // the player has left the city
        MissionUnitsWindowCtrl.instance?.Close();
        if (reply is not null) yield return Wait.Until(() => reply() is not null || missionExecInfo != run);
        if (missionExecInfo != run) yield break;
        parent.combatHelper.End();
        parent.itemsHelper.UpdateTempPlaceHolder($"{run.Job.itemId}", enable: false);
        missionExecInfo = null;
        var told = reply?.Invoke();
        string[] fallen = [.. _targetBuildings.Where(static item => item is { IsGone: false, isDestroyed: true })
            .Select(static item => item.instanceId)];
        Restore(isAll: told?[ReplySection.CityMastered] is not null);
        if (parent.itemsHelper.GetSceneItem(run.TargetId) is not { missionHelper: not null } target) yield break;
        if (told is null) OnTapSceneItem(target);
        else if (told[ReplySection.Status]?.Text != "s")
        {
            parent.ioHelper.ShowErrorMessage(told, target);
            OnTapSceneItem(target);
        }
        else
        {
            Track(run, told);
            ShowEarnings(target, told);
            Choose(target);
            UIController.ShowMissionResultWindow(target, told, run.success);
            if (!run.success) Tell(run.Job, Hint);
            Main.instance!.Run(ShowRuins([.. fallen.Select(parent.itemsHelper.GetSceneItem).OfType<SceneItemBaseCtrl>()]));
        }
    }

    /// <summary>Shows the destroyed buildings as ruins until the player closes the result.</summary>
    static IEnumerator<Wait> ShowRuins(SceneItemBaseCtrl[] fallen)
    {
        foreach (var item in fallen) item.renderHelper.ShowAsRuin(true);
        yield return Wait.Until(static () => MissionResultWindowCtrl.instance is null);
        foreach (var item in fallen) if (!item.IsGone) item.renderHelper.ShowAsRuin(false);
    }

    static void Track(MissionExecInfo run, Json told)
    {
        Dictionary<string, double> numbers = new() { ["mission_mastery"] = Items.GetPresentJob(run.Job, User.instance).masteryLevel };
        var (gains, costs) = (told[ReplySection.JobDone]?[Trade.JobGains], told[ReplySection.JobDone]?[Trade.JobCosts]);
        if (costs?[Stat.Stamina] is not null) numbers["stamina_spent"] = -Util.GetLong(costs, [Stat.Stamina]);
        foreach (var (name, key) in ((string, string)[])
            [("xp_gained", Stat.Xp), ("cash_gained", Stat.Cash), ("skill_points_gained", Stat.SkillPoints)])
            if (gains?[key] is not null) numbers[name] = Util.GetLong(gains, [key]);
        if (Util.GetLong(told, [ReplySection.JobMastered, Trade.JobGains, Stat.SkillPoints]) is > 0 and var points)
            numbers["skill_points_gained"] = points;
        Dictionary<string, string?> texts = new()
        {
            ["name"] = run.missionItemConf.locale.name,
            ["success"] = run.success ? "true" : "false",
            ["cop_car_triggered"] = run.copCarTriggered ? "true" : "false",
        };
        Analytics.instance.TrackCustom("mission_status", texts, numbers, includeUserdata: true);
    }

    /// <summary>Restores everything that took part in the fight.</summary>
    /// <param name="isAll">True to replace the targets of all jobs, because they change when the player masters the city.</param>
    void Restore(bool isAll)
    {
        var things = _missionSetSceneData["scene"]?[HoodField.Things];
        var old = isAll
            ? parent.itemsHelper.GetSceneItems()
                .FindAll(static item => (item.data[ThingMark.TargetOf] ?? item.data[ThingMark.PartOf]) is not null)
            : _targetBuildings;
        foreach (string id in old.Select(static item => item.instanceId).ToArray()) parent.itemsHelper.RemoveSceneItem(id);
        foreach (string id in things?.Keys ?? [])
        {
            if (parent.itemsHelper.GetSceneItem(id) is not null) continue;
            if (parent.itemsHelper.AddSceneItem(things![id]!.Copy(), id, parent.sceneUser!.userId) is { } item) StartWandering(item);
        }
        ShowMarks();
    }

    /// <summary>Updates the marks of all jobs, because a finished job can unlock others.</summary>
    void ShowMarks()
    {
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.missionHelper?.ShowMark();
    }

    /// <summary>Sends all deployed units back to the van. Only one unit of each kind speaks, because all say the same.</summary>
    void Recall(MissionExecInfo run)
    {
        const float Anger = 1;
        LeaveView();
        SoundController.instance.SwitchBackgroundMusic("mission_mode_bg");
        string words = run.forceEndCalled ? "<color=#B06A00>Ok!" : run.success ? "<color=#1E9E4A>Done!" : "<color=#D63148>!";
        mobVan?.walkHelper!.CancelWalk();
        var units = _droppedUnits.FindAll(static unit => !unit.IsGone);
        foreach (var unit in units)
        {
            unit.RestoreDestroyed();
            unit.attackSkippable = true;
            unit.uiHelper.HideEnergyBar();
            unit.After(Anger, () => GoHome(unit));
        }
        foreach (var unit in units.DistinctBy(static unit => unit.ItemID)) unit.uiHelper.ShowCharacterMessage($"{words}</color>");
        Changed.Raise();
    }

    void GoHome(SceneItemBaseCtrl unit)
    {
        if (mobVan is not { } van)
        {
            Figures.Remove(unit);
            return;
        }
        unit.walkHelper!.SetRunMode(true);
        unit.ClimbInto(van);
    }

    void LeaveView()
    {
        _landingEdge?.Hide();
        _view?.Remove();
        _view = null;
    }

    /// <summary>Ends the current job when the player leaves the city.</summary>
    public void OnCloseMissionModeOverlay()
    {
        missionExecInfo = null;
        CloseJobWindows();
        LeaveView();
        parent.App.Clock.Scale = 1;
    }
}
