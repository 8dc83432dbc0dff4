using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Stores the results of jobs on this device until the server has received them. If the game is closed
/// during a job, or the connection is lost, the result is sent when the player returns to the city.
/// </summary>
public sealed partial class SC_MissionHelper
{
    const string _pendingMissionsKey = "_pending_missions";

    /// <summary>True if no window is open and the player is not moving the view or tapping.</summary>
    bool IsPlayerIdle => !SceneVisibility.HasWindow && !parent.App.Pointer.IsDown && !CameraController.instance!.IsInUse;

    static Json Pending => LocalStore.instance.GetUserData(_pendingMissionsKey, Json.NewObject());

    /// <summary>Stores a job that has just started. It counts as failed until it is finished.</summary>
    static void BeginPending(Items.ItemConf job) =>
        KeepPending(job, isDone: false, Util.GetCurrentTimeStamp().ToString(CultureInfo.InvariantCulture));

    /// <param name="isDone">True if the job was successful.</param>
    /// <param name="run">Id of the run, by which the server recognises a result that it has already received.</param>
    static void KeepPending(Items.ItemConf job, bool isDone, string run)
    {
        var all = Pending;
        all[$"{job.itemId}"] = new Json { ["s"] = isDone, ["n"] = run };
        LocalStore.instance.SetUserData(_pendingMissionsKey, all);
    }

    static string RunOf(Items.ItemConf job) => Pending[$"{job.itemId}"]?["n"]?.Text ?? "";

    /// <summary>Returns the stored result. Older versions of the game have stored only this value.</summary>
    static bool IsDone(Json? pending) => (pending?["s"] ?? pending)?.Flag == true;

    /// <param name="run">The run to remove. If the player has started the same job again in the meantime, that result is kept.</param>
    static void ForgetPending(Items.ItemConf job, string run)
    {
        if (RunOf(job) != run) return;
        var all = Pending;
        all.Remove($"{job.itemId}");
        LocalStore.instance.SetUserData(_pendingMissionsKey, all);
    }

    /// <summary>Sends all stored results, one after the other. If there are none, the player is shown the next job.</summary>
    IEnumerator<Wait> ReportPending()
    {
        const float Look = 2;
        var city = currentMissionSetInfo!;
        yield return Wait.Seconds(1);
        var jobs = Items.instance.GetJobs(city).Where(static job => Pending[$"{job.itemId}"] is not null).ToList();
        foreach (var job in jobs)
        {
            if (city != currentMissionSetInfo || parent.sceneMode != SceneModes.Missions || missionExecInfo is not null) yield break;
            if (FindSceneItemForMission(job) is not { } target) continue; // the job is no longer in the city; its result stays stored
            bool isDone = IsDone(Pending[$"{job.itemId}"]);
            Json? reply = null;
            OnTapSceneItem(target, openMissionWindow: false);
            Report(job, isDone, told => reply = told);
            yield return Wait.Until(() => reply is not null && IsPlayerIdle);
            if (parent.sceneMode != SceneModes.Missions || IsBusy || !target.IsAlive()) yield break;
            OnTapSceneItem(null); // the player may have selected another job in the meantime
            if (reply![ReplySection.Status]?.Text != "s")
            {
                parent.ioHelper.ShowErrorMessage(reply, target);
                continue;
            }
            if (reply[ReplySection.CityMastered] is null) ShowMarks();
            else Restore(isAll: true);
            if (FindSceneItemForMission(job) is not { } place) continue; // the city may have been updated, and with it the target
            Track(new(place) { success = isDone }, reply);
            ShowEarnings(place, reply);
            Choose(place);
            UIController.ShowMissionResultWindow(place, reply, isDone);
            yield return Wait.Until(static () => MissionResultWindowCtrl.instance is null);
        }
        if (jobs.Count > 0) yield break;
        yield return Wait.Seconds(Look);
        yield return Wait.Until(() => IsPlayerIdle);
        if (city == currentMissionSetInfo) OfferFirst(city);
    }

    void OfferFirst(Items.ItemConf city)
    {
        if (_lastSelection.OrNull() is not null || missionExecInfo is not null || parent.sceneMode != SceneModes.Missions) return;
        if (FindNextAvailableMission(city, null) is not { } job || Items.FindJobLocks(job, User.instance).Count > 0) return;
        if (FindSceneItemForMission(job) is { } target) ShowJob(target);
    }
}
