using Catalogue;

namespace Game;

/// <summary>The participants of a job: its targets, their guards, and the units that the player deploys.</summary>
public sealed partial class SC_MissionHelper
{
    readonly List<SceneItemBaseCtrl> _targetBuildings = [], _opponents = [], _withWalls = [], _droppedUnits = [];
    readonly Dictionary<int, int> _unitCounts = [];
    readonly List<SceneItemBaseCtrl> _seen = [];
    DropZone _dropZone = new();
    LandingEdge? _landingEdge;
    FightView? _view;

    /// <summary>
    /// Time at which the camera reaches the target. Earlier taps are ignored: they belong to a double click on the start button.
    /// </summary>
    double _acceptsTapsFrom;

    /// <summary>The unit that is deployed next.</summary>
    public Items.ItemConf? selectedUnitConf
    {
        get;
        set
        {
            field = value;
            if (value is not null) parent.uiHelper.OnAttackUnitSelected(value, GetUnitCount(value.itemIdOrg));
        }
    }

    /// <summary>Raised when a unit has landed, or the state of the job has changed in another way.</summary>
    public Signal Changed;

    public IReadOnlyList<SceneItemBaseCtrl> GetDroppedUnits() => _droppedUnits;

    public int GetDroppedUnitsCount() => _droppedUnits.Count;

    /// <summary>Numbers of units that can still be deployed, by the id of the unit at its level.</summary>
    public IReadOnlyDictionary<int, int> GetUnitCounts() => _unitCounts;

    public int GetUnitCount(int itemIdOrg) => _unitCounts.GetValueOrDefault(itemIdOrg);

    /// <summary>Returns true if the point is too close to the targets of the job. There is no limit if the target can walk.</summary>
    public bool IsDropPositionRestricted(Vector3 point) =>
        missionExecInfo is { sceneItem.walkHelper: null } && !_dropZone.IsOpen(point.X, point.Z);

    void FindTargets(MissionExecInfo run)
    {
        List<SceneItemBaseCtrl>[] lists = [_targetBuildings, _opponents, _withWalls, _droppedUnits, _seen];
        foreach (var list in lists) list.Clear();
        (_dropZone, string id) = (new(), $"{run.Job.itemId}");
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            if (item.data[ThingMark.TargetOf]?.Text != id && item.data[ThingMark.PartOf]?.Text != id) continue;
            _targetBuildings.Add(item);
            _dropZone.Add(item.itemConf!, (int)item.GetPosition().X, (int)item.GetPosition().Z);
            item.assignmentHelper?.PopulateForFight();
            item.renderHelper.PreloadForFight();
            ShowWay(item, isShut: true);
            if (item.missionRelatedHelper is null) AddOpponent(item);
            foreach (var guard in item.assignmentHelper?.GetAllUnitsList() ?? []) AddOpponent(guard);
        }
        if (run.sceneItem.walkHelper is not null) return;
        _landingEdge ??= parent.particlesHelper.ParticleItemsContainer.Add(new Marks()).Attach(new LandingEdge());
        _landingEdge.Show(_dropZone, isHood: false);
    }

    /// <summary>Outlines a part of a fence as long as it blocks the way.</summary>
    static void ShowWay(SceneItemBaseCtrl item, bool isShut)
    {
        if (item is { wallHelper: not null, renderHelper.Thing: { } piece })
            (piece.Outline, piece.OutlineWidth) = (SI_RenderHelper.Chosen, isShut ? 2 : 0);
    }

    /// <summary>Adds an opponent that the player's units attack.</summary>
    internal void AddOpponent(SceneItemBaseCtrl item)
    {
        item.renderHelper.PreloadForFight();
        if (item is { walkHelper: not null, vehicleHelper: null })
            item.renderHelper.ShowRing(_targetBuildings.Contains(item) ? SI_RenderHelper.JobTarget : SI_RenderHelper.Foes);
        _withWalls.Add(item);
        if (item.wallHelper is null && item != UnattackableTarget) _opponents.Add(item);
    }

    /// <summary>The actual target of the current job if it hides behind a fence; null for none.</summary>
    internal SceneItemBaseCtrl? HiddenTarget => _targetBuildings.Find(static item => item.missionRelatedHelper is not null);

    Getaway GetawayOf(MissionExecInfo run) => HiddenTarget?.missionRelatedHelper!.Getaway ?? run.sceneItem.missionHelper!.Getaway;

    /// <summary>Makes the camera follow only the car that is escaping.</summary>
    internal void FollowEscape(SceneItemBaseCtrl car)
    {
        _seen.Clear();
        _seen.Add(car);
    }

    /// <summary>Called when the police have detected a unit.</summary>
    internal void OnActivateCopCar()
    {
        if (missionExecInfo is { } run) run.copCarTriggered = true;
    }

    /// <summary>Returns the number of police cars that patrol the city.</summary>
    public int CountPolice() =>
        parent.itemsHelper.GetSceneItems().Count(static item => item is { missionCopCarHelper: not null, Node.Active: true });

    /// <summary>The item that represents the job if only the units around it have to be defeated; otherwise null.</summary>
    SceneItemBaseCtrl? UnattackableTarget =>
        missionExecInfo?.sceneItem is { } target && target.data[ThingMark.NeedsNoDefeat]?.Text == "1" ? target : null;

    void CountSquad(MissionExecInfo run)
    {
        _unitCounts.Clear();
        foreach (var (unit, count) in Items.instance.GetSquad(run.missionItemConf))
        {
            int own = Items.instance.GetUnitConfCurrentMasteryLevel(unit.itemId, User.instance)!.itemIdOrg;
            _unitCounts[own] = GetUnitCount(own) + count;
        }
        selectedUnitConf = Items.instance.GetItem(_unitCounts.Keys.First());
    }

    void OnTapDuringJob(CameraControllerEvent tap)
    {
        if (missionExecInfo is not { status: MissionExecInfo.Status.Waiting } || parent.App.Clock.Time < _acceptsTapsFrom) return;
        if (tap.IsRelease || PointOf(tap) is not { } at) return;
        var hub = UIController.instance!;
        if (selectedUnitConf is not { } unit) hub.ShowError("Please Select A Unit To Drop!");
        else if (GetUnitCount(unit.itemIdOrg) <= 0)
        {
            if (!tap.IsRepeated) hub.ShowError($"No <b>{unit.locale.name}</b> left! Select another unit.");
        }
        else
        {
            var (x, z) = DropZone.Snap(new(at.X, at.Z));
            if (!IsDropPositionRestricted(new(x, 0, z))) DropUnitToScene(new(x, 0, z));
            else
            {
                hub.ShowError("You Cannot Deploy Units On The Red Area!");
                parent.particlesHelper.ShowRestrictedArea(RedSeconds, _targetBuildings);
            }
        }
    }

    /// <summary>Returns the point that the player has tapped. For buildings, this is a cell in front of them.</summary>
    static Vector3? PointOf(CameraControllerEvent tap) =>
        tap.sceneItem is { } item ? item.App.Dice.Pick(item.aiHelper.GetFrontBoundaryCells()) : tap.point;

    /// <summary>
    /// Deploys the selected unit as close to the point as possible. The first unit brings the van, and the last one starts the fight.
    /// </summary>
    public SceneItemBaseCtrl? DropUnitToScene(Vector3 dropPoint, string? instanceId = null)
    {
        if (missionExecInfo is not { } run || selectedUnitConf is not { } conf) return null;
        var free = parent.itemsHelper.GetPrefSpawnPoint(conf, ((int)dropPoint.X, (int)dropPoint.Z), FindTaken());
        if (parent.combatHelper.Land(conf, free, User.instance.userId, instanceId) is not { } unit) return null;
        _unitCounts[conf.itemIdOrg]--;
        SC_CombatHelper.ShowLandingMessage(unit, _droppedUnits);
        _droppedUnits.Add(unit);
        if (_droppedUnits.Count == 1) BringVan(run);
        parent.uiHelper.OnAttackUnitDropped(GetUnitCount(conf.itemIdOrg));
        var next = _unitCounts.FirstOrDefault(static kind => kind.Value > 0);
        if (GetUnitCount(conf.itemIdOrg) == 0 && next.Key > 0) selectedUnitConf = Items.instance.GetItem(next.Key);
        Changed.Raise();
        if (_unitCounts.Values.All(static count => count <= 0)) OnStartMission();
        return unit;
    }

    /// <summary>Returns the cells on which no unit can land: those with other units, and the restricted area.</summary>
    bool[,] FindTaken()
    {
        const int Size = AstarNodeBuilder.GRID_SIZE, First = AstarNodeBuilder.CELL_INFO_DELTA;
        var taken = new bool[Size, Size];
        for (int x = 0; x < Size; x++) for (int z = 0; z < Size; z++) taken[x, z] = IsDropPositionRestricted(new(x - First, 0, z - First));
        foreach (var unit in _droppedUnits)
            if (!unit.IsGone) taken[(int)unit.GetPosition().X + First, (int)unit.GetPosition().Z + First] = true;
        return taken;
    }

    /// <summary>Drives the van to a place near the target.</summary>
    void BringVan(MissionExecInfo run)
    {
        if (mobVan is not { walkHelper: { } wheels } van) return;
        van.PlaySound(van.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        van.vehicleHelper!.BrakeOnArrival();
        int away = run.Rules.mobVanStopRadius;
        wheels.WalkToItem(run.sceneItem,
            new() { targetPositionType = TargetPositionType.NearestOuterX, targetPositionOuterXOffset = away });
    }

    /// <summary>Starts the fight as soon as all units are deployed.</summary>
    void OnStartMission()
    {
        if (missionExecInfo is not { status: MissionExecInfo.Status.Waiting } run) return;
        run.status = MissionExecInfo.Status.Active;
        _landingEdge?.Hide();
        _seen.AddRange([run.sceneItem, .. _droppedUnits]);
        _view?.HasReserve = false;
        _view?.Follow(_seen);
        SoundController.instance.PlaySceneSound("ATTACK_START", null);
        BeginPending(run.Job);
        foreach (var target in _targetBuildings) AlertDefenders(target, run.Rules.isFreeAssignedUnits);
        if (UnattackableTarget is { } house) house.attackSkippable = true;
        HiddenTarget?.missionRelatedHelper!.Hide();
        foreach (var unit in _droppedUnits) unit.aiHelper.SetSearchAndDestroy(true);
        parent.itemsHelper.UpdateTempPlaceHolder($"{run.Job.itemId}", enable: true);
        run.sceneItem.missionHelper!.OnStartMission();
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.missionCopCarHelper?.OnMissionStart();
        parent.combatHelper.WakeWaiting();
        Changed.Raise();
    }

    /// <summary>Makes a target and its guards react to the player's units.</summary>
    /// <param name="isCrewFree">True if the guards fight independently of the target. They always do if the target can walk.</param>
    static void AlertDefenders(SceneItemBaseCtrl target, bool isCrewFree)
    {
        var crew = target.assignmentHelper?.GetAllUnitsList() ?? [];
        if (isCrewFree || target.walkHelper is not null) foreach (var guard in crew) guard.EndGuard();
        target.assignmentHelper?.SetSearchAndDestroyAssignees(true);
        foreach (var one in crew.Append(target))
            if (one is { walkHelper: not null, vehicleHelper: null, missionRelatedHelper: null, Node.Active: true })
                one.uiHelper.ShowCharacterMessage("<color=#D63148>!</color>");
        foreach (var guard in crew.DistinctBy(static guard => guard.ItemID)) SetFirstAttackMessage(guard); // only one unit of each kind
        if (target.walkHelper is not null) target.aiHelper.SetRangeOverride(0); // the target flees and does not attack
        if (target.walkHelper is null && target.wallHelper is null) target.aiHelper.SetSearchAndDestroy(true);
        else target.aiHelper.EnableColliders(true);
        target.builderHelper?.ShowHideAllBuilders(false);
    }

    internal static void SetFirstAttackMessage(SceneItemBaseCtrl fighter)
    {
        if (fighter.itemConf!.locale.Get("dsf") is { Length: > 0 } words)
            fighter.aiHelper.nextFirstAttackDialogue = $"<color=#D63148>{words}</color>";
    }
}
