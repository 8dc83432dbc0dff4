using Catalogue;

namespace Game;

/// <summary>Sends the player's progress in the tutorial to analytics.</summary>
public sealed partial class TutorialManager
{
    /// <summary>Key in local storage for the playing time at which the first job was offered, in seconds.</summary>
    const string JobsBegun = "_mission_start_time";

    /// <summary>Saves the current step and sends it to analytics.</summary>
    public void Track(int step, string actionName)
    {
        if (User.instance.settings.tutorialStatus < Items.TutorialOver)
            User.instance.settings.UpdateViewerServerSettings("tuts", $"{step}");
        Analytics.instance.TrackCustom("tutorial_steps_v2", new() { ["step_name"] = actionName },
            new() { ["step"] = step }, includeUserdata: true, includeGamePlayTime: true);
    }

    /// <summary>Sends a step of the first jobs to analytics, with the time since the first job was offered.</summary>
    public static void TrackMission(int step, string actionName, Items.ItemConf? job = null)
    {
        long now = Analytics.instance.GetGamePlayTime();
        if (step == 1 && User.instance.stats.missionsCompleted == 0) LocalStore.instance.SetUserData(JobsBegun, now);
        long begun = LocalStore.instance.GetUserData(JobsBegun, 0L);
        Dictionary<string, double> numbers =
            new() { ["step"] = step, ["mission_start_time"] = begun, ["mission_step_duration"] = now - begun };
        if (job is not null) numbers["mid"] = job.itemIdOrg;
        Analytics.instance.TrackCustom("mission_steps_v1", new() { ["step_name"] = actionName }, numbers,
            includeUserdata: true, includeGamePlayTime: true);
    }
}
