using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The city in which the player is, its jobs, and the current job.</summary>
public sealed partial class SC_MissionHelper : SceneHelper
{
    /// <summary>The city's data from the server: its items, the lots that the jobs need, and the time of day.</summary>
    Json _missionSetSceneData = Json.NewObject();

    /// <summary>Raised when the player has mastered a job or a city, with the rewards.</summary>
    public Signal<Json, Items.ItemConf> OnMissionMastery, OnMissionSetMastery;

    /// <summary>Raised when the player's progress in a city has been updated, even without a mastery.</summary>
    public Signal OnMissionSetUpdate;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>
    /// Returns the next job in the city that the player can still master. The search starts after the given job, which is checked last.
    /// </summary>
    /// <param name="job">Null to start with the first job.</param>
    /// <returns>Null if all jobs are mastered.</returns>
    public static Items.ItemConf? FindNextAvailableMission(Items.ItemConf city, Items.ItemConf? job)
    {
        Items.ItemConf[] jobs = [.. Items.instance.GetJobs(city)];
        int at = Array.FindIndex(jobs, one => one.itemId == job?.itemId);
        return jobs[(at + 1)..].Concat(jobs[..(at + 1)]).FirstOrDefault(static next => !Items.IsMastered(next, User.instance));
    }

    /// <summary>Returns the target of a job in the current city, or null.</summary>
    public SceneItemBaseCtrl? FindSceneItemForMission(Items.ItemConf job) =>
        parent.itemsHelper.GetSceneItems().Find(item => item.missionHelper?.Job.itemId == job.itemId);

    void OnResponse(IOResponse response)
    {
        if (response.json is not { } reply) return;
        if (reply["msscdata"] is { } scene) _missionSetSceneData = scene;
        if (reply[ReplySection.Cities] is { Count: > 0 } cities)
        {
            OnMissionSetUpdate.Raise();
            if (reply[ReplySection.CityMastered]?[Trade.JobGains] is { } prize && Find(cities) is { } city)
                OnMissionSetMastery.Raise(prize, city);
        }
        if (reply[ReplySection.JobMastered]?[Trade.JobGains] is { } reward && Find(reply[ReplySection.Jobs]) is { } job)
            OnMissionMastery.Raise(reward, job);

        static Items.ItemConf? Find(Json? records) =>
            records is { Count: > 0 } && int.TryParse(records.Keys[0], CultureInfo.InvariantCulture, out int id)
                ? Items.instance.GetItem(id) : null;
    }
}
