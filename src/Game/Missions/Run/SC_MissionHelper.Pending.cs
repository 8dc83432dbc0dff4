using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Jobs of which the server has not heard yet. This device remembers them, so whoever leaves in the middle of one, or while the line is
/// down, finds it settled when he comes to the city again.
/// </summary>
public sealed partial class SC_MissionHelper
{
    const string _pendingMissionsKey = "_pending_missions";

    /// <summary>True if no window is open and the player is not dragging the map.</summary>
    bool HasTime => !OpenView.HasWindow && !parent.App.Pointer.IsDown;

    static Json Pending => LocalStore.instance.GetUserData(_pendingMissionsKey, Json.NewObject());

    /// <summary>It has begun, and counts as lost until it is done.</summary>
    static void BeginPending(Items.ItemConf job) =>
        KeepPending(job, isDone: false, Util.GetCurrentTimeStamp().ToString(CultureInfo.InvariantCulture));

    /// <param name="isDone">What the server is going to be told.</param>
    /// <param name="run">By which it knows this run again, should it hear of it twice.</param>
    static void KeepPending(Items.ItemConf job, bool isDone, string run)
    {
        var all = Pending;
        all[$"{job.itemId}"] = new Json { ["s"] = isDone, ["n"] = run };
        LocalStore.instance.SetUserData(_pendingMissionsKey, all);
    }

    static string RunOf(Items.ItemConf job) => Pending[$"{job.itemId}"]?["n"]?.Text ?? "";

    /// <summary>An older game has noted nothing but this.</summary>
    static bool IsDone(Json? pending) => (pending?["s"] ?? pending)?.Flag == true;

    /// <param name="run">He may have begun the same job anew meanwhile: that one is still to be told.</param>
    static void ForgetPending(Items.ItemConf job, string run)
    {
        if (RunOf(job) != run) return;
        var all = Pending;
        all.Remove($"{job.itemId}");
        LocalStore.instance.SetUserData(_pendingMissionsKey, all);
    }

    /// <summary>One after the other. When there is nothing to settle, the player is shown what he could do next.</summary>
    IEnumerator<Wait> ReportPending()
    {
        const float Look = 2;
        var city = currentMissionSetInfo!;
        yield return Wait.Seconds(1);
        var jobs = Items.instance.GetJobs(city).Where(static job => Pending[$"{job.itemId}"] is not null).ToList();
        foreach (var job in jobs)
        {
            if (city != currentMissionSetInfo || parent.sceneMode != SceneModes.Missions || missionExecInfo is not null) yield break;
            if (FindSceneItemForMission(job) is not { } target) continue; // it is gone from the city; it stays noted
            bool isDone = IsDone(Pending[$"{job.itemId}"]);
            Json? reply = null;
            OnTapSceneItem(target, openMissionWindow: false);
            Report(job, isDone, told => reply = told);
            yield return Wait.Until(() => reply is not null && HasTime);
            if (parent.sceneMode != SceneModes.Missions || IsBusy || !target.IsAlive()) yield break;
            OnTapSceneItem(null); // the line may have been slow: he looks at another job
            if (reply![ReplySection.Status]?.Text != "s")
            {
                parent.ioHelper.ShowErrorMessage(reply, target);
                continue;
            }
            if (reply[ReplySection.CityMastered] is null) ShowMarks();
            else Restore(isAll: true);
            if (FindSceneItemForMission(job) is not { } place) continue; // the same, or what stands there from now on
            Track(new(place) { success = isDone }, reply);
            ShowEarnings(place, reply);
            Choose(place);
            UIController.ShowMissionResultWindow(place, reply, isDone);
            yield return Wait.Until(static () => MissionResultWindowCtrl.instance is null);
        }
        if (jobs.Count > 0) yield break;
        yield return Wait.Seconds(Look);
        yield return Wait.Until(() => HasTime);
        if (city == currentMissionSetInfo) OfferFirst(city);
    }

    void OfferFirst(Items.ItemConf city)
    {
        if (_lastSelection.OrNull() is not null || missionExecInfo is not null || parent.sceneMode != SceneModes.Missions) return;
        if (FindNextAvailableMission(city, null) is not { } job || Items.FindJobLocks(job, User.instance).Count > 0) return;
        if (FindSceneItemForMission(job) is { } target) ShowJob(target);
    }
}
