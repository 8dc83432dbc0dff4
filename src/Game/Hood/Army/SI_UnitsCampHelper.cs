using Catalogue;

namespace Game;

/// <summary>A camp. Some of its units are shown walking around the building; those who guard another building are shown there.</summary>
public sealed class SI_UnitsCampHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>PERF: maximum number of figures per camp. A fully built hood has room for more than two hundred units.</summary>
    const int MaxFigures = 5;

    /// <summary>Maximum number of seconds after the end of a training in which it is still announced.</summary>
    const long MaxAnnouncementAge = 5;

    readonly List<SceneItemBaseCtrl> _units = [];
    Routine? _coming;

    /// <summary>True once the first figures have been created. Later ones come out of the door.</summary>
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

    /// <summary>The figures follow the building to its new position.</summary>
    public override void OnMoveToCellConfirmed() => _units.ForEach(Stroll);

    public override void OnMoveSceneItemToBuffer()
    {
        SceneController.instance!.trainingHelper.OnNewUnitTrained -= OnNewUnitTrained;
        SceneController.instance.unitsHelper.OnCampUnitsUpdate -= OnCampUnitsUpdate;
        _units.ForEach(Figures.Remove);
        _units.Clear();
    }

    /// <summary>Removes a figure from the camp, because the unit starts to guard a building.</summary>
    /// <returns>The figure of the unit; null if none is shown.</returns>
    public SceneItemBaseCtrl? OnNewUnitAssignedToBuilding(int unitItemId)
    {
        if (_units.Find(unit => unit.ItemID == unitItemId) is not { } unit) return null;
        _units.Remove(unit);
        return unit;
    }

    /// <summary>Adds the figure of a unit that returns to the camp.</summary>
    public void OnNewUnitUnAssignedFromBuilding(SceneItemBaseCtrl unit)
    {
        _units.Add(unit);
        Stroll(unit);
    }

    void OnNewUnitTrained(TrainedUnit trained)
    {
        if (trained.CampId != parent.instanceId
            || SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(trained.UnitId) is not { } conf) return;
        if (trained.Finished is not { } finished || (long)User.instance.Now() - finished > MaxAnnouncementAge)
            return; // the training ended a while ago
        bool isLast = !SceneController.instance.trainingHelper.IsTraining(trained.BuildingId); // a bell every few seconds would annoy
        UIController.instance?.ShowMinorMessage($"{conf.locale.name} Ready",
            sound: isLast ? "TAP_BELL" : "none", isCentered: SceneItemPreviewWidgetCtrl.instance is not null);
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

    /// <summary>Sends surplus figures into the building, and adds missing ones, one per frame.</summary>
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

    /// <summary>
    /// Returns the number of figures to show by unit id: first one of each kind, then a second one of each, up to the maximum.
    /// </summary>
    Dictionary<int, int> GetWanted()
    {
        Dictionary<int, int> wanted = [];
        var scene = SceneController.instance!;
        var camp = scene.sceneMode == SceneModes.Visit ? scene.visitHelper.GetInstanceUnits(parent.instanceId)
            : scene.unitsHelper.GetInstanceUnits(parent.instanceId);
        int[] kinds = [.. Camp.Entries(camp).Where(static entry => !entry.IsGuard).Select(static entry => entry.Unit)];
        for (int round = 1, left = MaxFigures, before = 0; left > 0 && left != before; round++)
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
