using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Units in the player's camps, as sent by the server. Each response updates them.</summary>
public sealed partial class SC_UnitsHelper : SceneHelper
{
    Json _units = Json.NewObject();
    string _clanBuildingInstanceId = "";

    /// <summary>Raised with the instance id of the camp, or of the gang's building, whose units have changed.</summary>
    public Signal<string> OnCampUnitsUpdate = new(once: true);

    /// <summary>
    /// Raised when a unit has been assigned to a building or called back, one frame after the figures in the scene have been updated.
    /// </summary>
    public Signal<AssignmentUpdateEvent> OnAssignedUnitsUpdate = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
    }

    /// <summary>Number of units in each camp: <c>{"mc01":{"101":5,"101a":2}}</c>. Here, two of the five units guard a building.</summary>
    public Json GetUnits() => _units;

    public Json? GetInstanceUnits(string instanceId) => _units[instanceId];

    /// <summary>Sets the building where backup units from the gang wait.</summary>
    public void SetClanBuildingInstanceId(string instanceId) => _clanBuildingInstanceId = instanceId;

    /// <summary>Adds a backup unit that the gang has sent.</summary>
    /// <param name="house">All units that are in the building now; null if the server has not sent them.</param>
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
        Assign(json[ReplySection.Assigned], isAssignEvent: true); // must precede OnCampUnitsUpdate, which removes the unit's figure
        Assign(json[ReplySection.Unassigned], isAssignEvent: false);
        foreach (string camp in camps?.Keys ?? []) OnCampUnitsUpdate.Raise(camp);
        for (int i = 0; json["_lcmpnrua"]?[i] is { } won; i++)
            if (won[MoveField.Camp]?.Text is { } camp && _units[camp] is not null)
                Camp.Add(_units, camp, Util.GetInt(won, [MoveField.Unit]));
    }

    /// <summary>
    /// Removes units that have been used in a fight or dismissed. Ignores units that another response has already removed.
    /// </summary>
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
        parent.trainingHelper.ProcessTrainingQueue(); // there may be room in the camps now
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
