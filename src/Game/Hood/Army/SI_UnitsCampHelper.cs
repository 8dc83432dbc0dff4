using Catalogue;

namespace Game;

/// <summary>Crew sleeps here, and strolls round the house. Who is at work elsewhere is not seen.</summary>
public sealed class SI_UnitsCampHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>PERF: more of a camp are not seen at a time. A full hood has beds for more than two hundred.</summary>
    const int MostSeen = 5;

    /// <summary>Seconds in which somebody is news.</summary>
    const long News = 5;

    readonly List<SceneItemBaseCtrl> _units = [];
    Routine? _coming;

    /// <summary>Those who live there are seen. Whoever comes from now on comes out of the door.</summary>
    bool _unitsPopulated;

    public IReadOnlyList<SceneItemBaseCtrl> GetAllUnitsList() => _units;

    public override void OnParentInit()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play or SceneModes.Visit } scene) return;
        _coming = Figures.AfterRepair(parent, PopulateInstances);
        if (scene.sceneMode != SceneModes.Play) return;
        scene.trainingHelper.OnNewUnitTrained += OnNewUnitTrained;
        scene.unitsHelper.OnCampUnitsUpdate += OnCampUnitsUpdate;
    }

    /// <summary>Everybody follows the house.</summary>
    public override void OnMoveToCellConfirmed() => _units.ForEach(Stroll);

    public override void OnMoveSceneItemToBuffer()
    {
        SceneController.instance!.trainingHelper.OnNewUnitTrained -= OnNewUnitTrained;
        SceneController.instance.unitsHelper.OnCampUnitsUpdate -= OnCampUnitsUpdate;
        _units.ForEach(Figures.Remove);
        _units.Clear();
    }

    /// <summary>One of them goes to guard something.</summary>
    /// <returns>Null when none is seen just now.</returns>
    public SceneItemBaseCtrl? OnNewUnitAssignedToBuilding(int unitItemId)
    {
        if (_units.Find(unit => unit.ItemID == unitItemId) is not { } unit) return null;
        _units.Remove(unit);
        return unit;
    }

    /// <summary>He is back.</summary>
    public void OnNewUnitUnAssignedFromBuilding(SceneItemBaseCtrl unit)
    {
        _units.Add(unit);
        Stroll(unit);
    }

    void OnNewUnitTrained(TrainedUnit trained)
    {
        if (trained.CampId != parent.instanceId
            || SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(trained.UnitId) is not { } conf) return;
        if (trained.Finished is not { } finished || (long)User.instance.Now() - finished > News) return; // he has been here for a while
        UIController.instance?.Mention($"{conf.locale.name} Ready", sound: "TAP_BELL");
        if (SceneController.instance.itemsHelper.GetSceneItem(trained.BuildingId)?.trainingHelper is not { } school) return;
        if (Figures.Add(trained.UnitId, school.GetTrainingUnitPosition(), parent.ownerId) is not { } unit) return;
        OnNewUnitUnAssignedFromBuilding(unit);
        unit.uiHelper.ShowCharacterMessage("<color=#1E9E4A>Ready!</color>");
    }

    void OnCampUnitsUpdate(string campId)
    {
        if (campId != parent.instanceId) return;
        _coming?.Stop();
        _coming = Figures.AfterRepair(parent, PopulateInstances);
    }

    /// <summary>Those who are not there any more go in; others come out, one a frame.</summary>
    IEnumerator<Wait> PopulateInstances(bool isSeen)
    {
        _unitsPopulated |= isSeen;
        var wanted = GetWanted();
        for (int i = _units.Count - 1; i >= 0; i--)
        {
            int kind = _units[i].ItemID;
            if (wanted.GetValueOrDefault(kind) > 0) wanted[kind]--;
            else GoIn(_units[i]);
        }
        foreach (var (kind, count) in wanted)
        {
            for (int i = 0; i < count; i++)
            {
                var at = _unitsPopulated ? Figures.DoorOf(parent) : parent.aiHelper.FindRandomTargetBoundaryCell(parent, 0);
                if (Figures.Add(kind, at, parent.ownerId) is not { } unit) break;
                OnNewUnitUnAssignedFromBuilding(unit);
                yield return Wait.Frame;
            }
        }
        _unitsPopulated = true;
    }

    /// <summary>One of each kind first, then a second one, until there are enough to see.</summary>
    Dictionary<int, int> GetWanted()
    {
        Dictionary<int, int> wanted = [];
        var scene = SceneController.instance!;
        var camp = scene.sceneMode == SceneModes.Visit ? scene.visitHelper.GetInstanceUnits(parent.instanceId)
            : scene.unitsHelper.GetInstanceUnits(parent.instanceId);
        int[] kinds = [.. Camp.Entries(camp).Where(static entry => !entry.IsGuard).Select(static entry => entry.Unit)];
        for (int round = 1, left = MostSeen, before = 0; left > 0 && left != before; round++)
        {
            before = left;
            foreach (int kind in kinds)
            {
                if (left == 0 || Camp.Free(camp, kind) < round) continue;
                wanted[kind] = round;
                left--;
            }
        }
        return wanted;
    }

    void Stroll(SceneItemBaseCtrl unit) =>
        unit.aiHelper.SetWander(parent, wanderFront: parent.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Gang);

    void GoIn(SceneItemBaseCtrl unit)
    {
        _units.Remove(unit);
        unit.aiHelper.StopWander();
        unit.walkHelper!.NextWalkFinishCallback = static (_, unit) => Figures.Remove(unit);
        unit.walkHelper.WalkToPoint(Figures.DoorOf(parent));
    }
}
