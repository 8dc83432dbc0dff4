using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Jobs: the city in which the player is, what can be done there, and the job that is being done.</summary>
public sealed partial class SC_MissionHelper : SceneHelper
{
    /// <summary>As the server told the city: what stands in it, the lots that its jobs need, and the hour.</summary>
    Json _missionSetSceneData = Json.NewObject();

    /// <summary>The player knows a job, or its city, better than before. Told what he gets for it.</summary>
    public Signal<Json, Items.ItemConf> OnMissionMastery, OnMissionSetMastery;

    /// <summary>He has done something in a city, whether he knows it better or not.</summary>
    public Signal OnMissionSetUpdate;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>The first after a job that the player still has to master, in the order of the city; the job itself comes last.</summary>
    /// <param name="job">Null for the first of all.</param>
    /// <returns>Null when he has mastered all of them.</returns>
    public static Items.ItemConf? FindNextAvailableMission(Items.ItemConf city, Items.ItemConf? job)
    {
        Items.ItemConf[] jobs = [.. Items.instance.GetJobs(city)];
        int at = Array.FindIndex(jobs, one => one.itemId == job?.itemId);
        return jobs[(at + 1)..].Concat(jobs[..(at + 1)]).FirstOrDefault(static next => !Items.IsMastered(next, User.instance));
    }

    /// <summary>What stands for a job in the city on show.</summary>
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
