using Catalogue;

namespace Game;

/// <summary>What the statistics hear of a newcomer's way.</summary>
public sealed partial class TutorialManager
{
    /// <summary>When he was first shown a city, in seconds that he has played.</summary>
    const string JobsBegun = "_mission_start_time";

    /// <summary>Tells how far the player has come.</summary>
    public void Track(int step, string actionName)
    {
        if (User.instance.settings.tutorialStatus < Items.TutorialOver)
            User.instance.settings.UpdateViewerServerSettings("tuts", $"{step}");
        Analytics.instance.TrackCustom("tutorial_steps_v2", new() { ["step_name"] = actionName },
            new() { ["step"] = step }, includeUserdata: true, includeGamePlayTime: true);
    }

    /// <summary>The same of his first jobs, and how long they have taken so far.</summary>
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
