using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Who lives in the player's camps, as the server reports it, kept up to date with each reply.</summary>
public sealed partial class SC_UnitsHelper : SceneHelper
{
    Json _units = Json.NewObject();
    string _clanBuildingInstanceId = "";

    /// <summary>The camp, or the gang's house, whose people have changed.</summary>
    public Signal<string> OnCampUnitsUpdate = new(once: true);

    /// <summary>Crew has come to a building or left it. Told a frame later than the server's reply, when the crew stands there.</summary>
    public Signal<AssignmentUpdateEvent> OnAssignedUnitsUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>For each camp how many of each unit: <c>{"mc01":{"101":5,"101a":2}}</c>. Two of these five are crew somewhere.</summary>
    public Json GetUnits() => _units;

    public Json? GetInstanceUnits(string instanceId) => _units[instanceId];

    /// <summary>Friends from the gang wait there to help.</summary>
    public void SetClanBuildingInstanceId(string instanceId) => _clanBuildingInstanceId = instanceId;

    public void AddNewTrainedUnitToCamp(string campId, int unitId)
    {
        Camp.Add(_units, campId, unitId);
        OnCampUnitsUpdate.Raise(campId);
    }

    /// <summary>The gang has sent somebody.</summary>
    /// <param name="house">All who are there now; null when the server has not told them.</param>
    public void AddBackup(string houseId, int unitId, Json? house)
    {
        if (house is null) Camp.Add(_units, houseId, unitId);
        else _units[houseId] = house;
        OnCampUnitsUpdate.Raise(houseId);
    }

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        if (json["scene"]?[HoodField.Units] is { IsObject: true } all) _units = all;
        if (json[ReplySection.UnitsSpent] is { } spent) Remove(spent);
        var camps = json[ReplySection.Units] is { IsObject: true } told ? told : null;
        foreach (string camp in camps?.Keys ?? []) _units[camp] = camps![camp];
        Assign(json[ReplySection.Assigned], isAssignEvent: true); // first, or the one who is sent would be gone from his camp
        Assign(json[ReplySection.Unassigned], isAssignEvent: false);
        foreach (string camp in camps?.Keys ?? []) OnCampUnitsUpdate.Raise(camp);
        for (int i = 0; json["_lcmpnrua"]?[i] is { } won; i++)
            if (won[MoveField.Camp]?.Text is { } camp && _units[camp] is not null)
                Camp.Add(_units, camp, Util.GetInt(won, [MoveField.Unit]));
    }

    /// <summary>Spent in a fight, or sent away. A reply may tell of units that another has taken away already.</summary>
    void Remove(Json spent)
    {
        List<string> changed = [];
        for (int i = 0; spent[i] is { } entry; i++)
        {
            if (entry[MoveField.Camp]?.Text is not { } camp) continue;
            int unit = Util.GetInt(entry, [MoveField.Unit]);
            bool isHere = _units[camp]?[unit.ToString(CultureInfo.InvariantCulture)] is not null;
            if (isHere) Camp.Add(_units, camp, unit, -Util.GetInt(entry, [MoveField.Count], 1));
            if (!changed.Contains(camp)) changed.Add(camp);
        }
        foreach (string camp in changed) OnCampUnitsUpdate.Raise(camp);
        parent.trainingHelper.ProcessTrainingQueue(); // beds have become free
    }

    void Assign(Json? buildings, bool isAssignEvent)
    {
        foreach (string building in buildings?.Keys ?? [])
        {
            var post = parent.itemsHelper.GetSceneItem(building)?.assignmentHelper;
            var info = buildings![building]!;
            string? unit = (isAssignEvent ? post?.OnNewUnitAssigned(info) : post?.OnNewUnitUnAssigned(info))?.instanceId;
            parent.After(0, () => OnAssignedUnitsUpdate.Raise(new(building, unit, isAssignEvent)));
        }
    }
}
