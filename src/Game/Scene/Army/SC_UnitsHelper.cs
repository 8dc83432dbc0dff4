using System.Globalization;

namespace Game;

/// <summary>Who lives in the player's camps, as the server reports it, kept up to date with each reply.</summary>
public sealed class SC_UnitsHelper : SceneHelper
{
    /// <summary>The camp, or the gang's house, whose people have changed.</summary>
    public Signal<string> OnCampUnitsUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>For each camp how many of each unit: <c>{"mc01":{"101":5,"101a":2}}</c>. Two of these five are crew somewhere.</summary>
    public Json GetUnits() => HoodRecord.Of(parent, "units");

    public Json? GetInstanceUnits(string instanceId) => GetUnits()[instanceId];

    /// <summary>By the unit's id; crew is counted too.</summary>
    public Dictionary<int, int> GetInstanceUnitCounts(string instanceId)
    {
        Dictionary<int, int> counts = [];
        if (GetInstanceUnits(instanceId) is not { } camp) return counts;
        foreach (string unit in camp.Keys)
            if (int.TryParse(unit, CultureInfo.InvariantCulture, out int id) && Util.GetInt(camp, [unit]) is > 0 and var count) counts[id] = count;
        return counts;
    }

    public int GetUnitCount(int unitId) => GetUnits().Keys.Sum(camp => GetInstanceUnitCounts(camp).GetValueOrDefault(unitId));

    public void AddNewTrainedUnitToCamp(string campId, int unitId)
    {
        Change(campId, unitId, 1);
        OnCampUnitsUpdate.Raise(campId);
    }

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        HashSet<string> changed = [];
        foreach (var spent in Each(json["_lrmcu"])) Add(spent, -Util.GetInt(spent, ["rc"], 1));
        if (json["_lunits"] is { IsObject: true } camps)
        {
            foreach (string camp in camps.Keys)
            {
                GetUnits()[camp] = camps[camp];
                changed.Add(camp);
            }
        }
        foreach (var won in Each(json["_lcmpnrua"])) Add(won, 1);
        foreach (string camp in changed) OnCampUnitsUpdate.Raise(camp);
        if (json["_lrmcu"] is not null) parent.trainingHelper.ProcessTrainingQueue(); // beds have become free

        void Add(Json entry, int count)
        {
            if (entry["ic"]?.Text is not { } camp) return;
            Change(camp, Util.GetInt(entry, ["iid"]), count);
            changed.Add(camp);
        }
    }

    /// <summary>Never below none: a reply may tell of units that another has taken away already.</summary>
    void Change(string campId, int unitId, int by)
    {
        if (GetUnits()[campId] is not { IsObject: true } camp) GetUnits()[campId] = camp = Json.NewObject();
        string key = unitId.ToString(CultureInfo.InvariantCulture);
        camp[key] = new((long)Math.Max(0, Util.GetInt(camp, [key]) + by));
    }

    static IEnumerable<Json> Each(Json? list)
    {
        for (int i = 0; i < (list?.Count ?? 0); i++) if (list![i] is { } entry) yield return entry;
    }
}
