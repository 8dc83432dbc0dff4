using Catalogue;

namespace Game;

/// <summary>Who takes part in a job: what has to fall, who guards it, and whom the player puts down where.</summary>
public sealed partial class SC_MissionHelper
{
    readonly List<SceneItemBaseCtrl> _targetBuildings = [], _opponents = [], _withWalls = [], _droppedUnits = [];
    readonly Dictionary<int, int> _unitCounts = [];
    readonly List<SceneItemBaseCtrl> _seen = [];
    DropZone _dropZone = new();
    LandingEdge? _landingEdge;
    FightView? _view;

    /// <summary>Whom the player puts down next. He is shown round the finger.</summary>
    public Items.ItemConf? selectedUnitConf
    {
        get;
        set
        {
            field = value;
            if (value is not null) parent.uiHelper.OnAttackUnitSelected(value, GetUnitCount(value.itemIdOrg));
        }
    }

    /// <summary>Somebody has landed, or something has changed about those who are at it.</summary>
    public Signal Changed;

    public IReadOnlyList<SceneItemBaseCtrl> GetDroppedUnits() => _droppedUnits;

    public int GetDroppedUnitsCount() => _droppedUnits.Count;

    /// <summary>Who can still be put down, by the id of the unit at its level.</summary>
    public IReadOnlyDictionary<int, int> GetUnitCounts() => _unitCounts;

    public int GetUnitCount(int itemIdOrg) => _unitCounts.GetValueOrDefault(itemIdOrg);

    /// <summary>Too near to what the job is about. Whoever runs can be landed on.</summary>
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
            item.renderHelper.ExpectFight();
            ShowWay(item, isShut: true);
            if (item.missionRelatedHelper is null) Oppose(item);
            foreach (var guard in item.assignmentHelper?.GetAllUnitsList() ?? []) Oppose(guard);
        }
        if (run.sceneItem.walkHelper is not null) return;
        _landingEdge ??= parent.particlesHelper.ParticleItemsContainer.Add(new Marks()).Attach(new LandingEdge());
        _landingEdge.Show(_dropZone, isHood: false);
    }

    /// <summary>What still stands of a fence is in the way, and has a rim of light.</summary>
    static void ShowWay(SceneItemBaseCtrl item, bool isShut)
    {
        if (item is { wallHelper: not null, renderHelper.Thing: { } piece })
            (piece.Outline, piece.OutlineWidth) = (SI_RenderHelper.Chosen, isShut ? 2 : 0);
    }

    /// <summary>From now on the player's people go for him too.</summary>
    internal void Oppose(SceneItemBaseCtrl item)
    {
        item.renderHelper.ExpectFight();
        if (item is { walkHelper: not null, vehicleHelper: null })
            item.renderHelper.ShowRing(_targetBuildings.Contains(item) ? SI_RenderHelper.Sought : SI_RenderHelper.Foes);
        _withWalls.Add(item);
        if (item.wallHelper is null && item != NoTarget) _opponents.Add(item);
    }

    /// <summary>Who hides behind the fence of the job that is being done. It is about him then. Null when there is nobody.</summary>
    internal SceneItemBaseCtrl? Witness => _targetBuildings.Find(static item => item.missionRelatedHelper is not null);

    /// <summary>Somebody is getting away: the player's eye goes with him.</summary>
    internal void Watch(SceneItemBaseCtrl car)
    {
        _seen.Clear();
        _seen.Add(car);
    }

    /// <summary>The police has seen somebody.</summary>
    internal void OnActivateCopCar()
    {
        if (missionExecInfo is { } run) run.copCarTriggered = true;
    }

    /// <summary>Cars of the police that patrol the city.</summary>
    public int CountPolice() =>
        parent.itemsHelper.GetSceneItems().Count(static item => item is { missionCopCarHelper: not null, Node.Active: true });

    /// <summary>It is only there: the people round it are meant.</summary>
    SceneItemBaseCtrl? NoTarget =>
        missionExecInfo?.sceneItem is { } target && target.data[ThingMark.IsOnlyThere]?.Text == "1" ? target : null;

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
        if (missionExecInfo is not { status: MissionExecInfo.Status.Waiting } || PointOf(tap) is not { } at) return;
        var hub = UIController.instance!;
        if (selectedUnitConf is not { } unit) hub.Refuse("Please Select A Unit To Drop!");
        else if (GetUnitCount(unit.itemIdOrg) <= 0) hub.Refuse($"No <b>{unit.locale.name}</b> left! Select another unit.");
        else
        {
            var (x, z) = DropZone.Snap(new(at.X, at.Z));
            if (!IsDropPositionRestricted(new(x, 0, z))) DropUnitToScene(new(x, 0, z));
            else
            {
                hub.Refuse("You Cannot Deploy Units On The Red Area!");
                parent.particlesHelper.ShowRestrictedArea(RedSeconds, _targetBuildings);
            }
        }
    }

    /// <summary>Who taps on a roof means the ground before the house, and not that behind it.</summary>
    static Vector3? PointOf(CameraControllerEvent tap) =>
        tap.sceneItem is { } item ? item.App.Dice.Pick(item.aiHelper.GetFrontBoundaryCells()) : tap.point;

    /// <summary>As near as there is room beside the others. The first one brings the van, the last one begins the fight.</summary>
    public SceneItemBaseCtrl? DropUnitToScene(Vector3 dropPoint, string? instanceId = null)
    {
        if (missionExecInfo is not { } run || selectedUnitConf is not { } conf) return null;
        var free = parent.itemsHelper.GetPrefSpawnPoint(conf, ((int)dropPoint.X, (int)dropPoint.Z), FindTaken());
        if (parent.combatHelper.Land(conf, free, User.instance.userId, instanceId) is not { } unit) return null;
        _unitCounts[conf.itemIdOrg]--;
        _droppedUnits.Add(unit);
        if (_droppedUnits.Count == 1) BringVan(run);
        SC_CombatHelper.SayOnLanding(unit);
        parent.uiHelper.OnAttackUnitDropped(GetUnitCount(conf.itemIdOrg));
        var next = _unitCounts.FirstOrDefault(static kind => kind.Value > 0);
        if (GetUnitCount(conf.itemIdOrg) == 0 && next.Key > 0) selectedUnitConf = Items.instance.GetItem(next.Key);
        Changed.Raise();
        if (_unitCounts.Values.All(static count => count <= 0)) OnStartMission();
        return unit;
    }

    /// <summary>Where one of them stands already, and the red.</summary>
    bool[,] FindTaken()
    {
        const int Size = AstarNodeBuilder.GRID_SIZE, First = AstarNodeBuilder.CELL_INFO_DELTA;
        var taken = new bool[Size, Size];
        for (int x = 0; x < Size; x++) for (int z = 0; z < Size; z++) taken[x, z] = IsDropPositionRestricted(new(x - First, 0, z - First));
        foreach (var unit in _droppedUnits)
            if (!unit.IsGone) taken[(int)unit.GetPosition().X + First, (int)unit.GetPosition().Z + First] = true;
        return taken;
    }

    /// <summary>It stops a few cells from the place.</summary>
    void BringVan(MissionExecInfo run)
    {
        if (mobVan is not { walkHelper: { } wheels } van) return;
        van.PlaySound(van.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        wheels.NextWalkFinishCallback = static (_, van) => SoundController.instance.PlaySceneSound("BRAKE_STOP", van.Node);
        int away = run.Rules.mobVanStopRadius;
        wheels.WalkToItem(run.sceneItem,
            new() { targetPositionType = TargetPositionType.NearestOuterX, targetPositionOuterXOffset = away });
    }

    /// <summary>Everybody has landed.</summary>
    void OnStartMission()
    {
        if (missionExecInfo is not { status: MissionExecInfo.Status.Waiting } run) return;
        run.status = MissionExecInfo.Status.Active;
        _landingEdge?.Hide();
        _seen.AddRange([run.sceneItem, .. _droppedUnits]);
        _view?.Follow(_seen);
        SoundController.instance.PlaySceneSound("ATTACK_START", parent.Node);
        BeginPending(run.Job);
        foreach (var target in _targetBuildings) Wake(target, run.Rules.isFreeAssignedUnits);
        if (NoTarget is { } house) house.attackSkippable = true;
        Witness?.missionRelatedHelper!.Hide();
        foreach (var unit in _droppedUnits) unit.aiHelper.SetSearchAndDestroy(true);
        parent.itemsHelper.UpdateTempPlaceHolder($"{run.Job.itemId}", enable: true);
        run.sceneItem.missionHelper!.OnStartMission();
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.missionCopCarHelper?.OnMissionStart();
        parent.combatHelper.WakeWaiting();
        Changed.Raise();
    }

    /// <summary>Its people see who has come.</summary>
    /// <param name="isCrewFree">They fight for themselves, as everybody does whose boss runs away.</param>
    static void Wake(SceneItemBaseCtrl target, bool isCrewFree)
    {
        var crew = target.assignmentHelper?.GetAllUnitsList() ?? [];
        if (isCrewFree || target.walkHelper is not null) foreach (var guard in crew) guard.EndGuard();
        target.assignmentHelper?.SetSearchAndDestroyAssignees(true);
        foreach (var one in crew.Append(target))
            if (one is { walkHelper: not null, vehicleHelper: null, missionRelatedHelper: null, Node.Active: true })
                one.uiHelper.ShowCharacterMessage("<color=#D63148>!</color>");
        foreach (var guard in crew.DistinctBy(static guard => guard.ItemID)) SayWithFirstBlow(guard); // one of each kind is enough
        if (target.walkHelper is not null) target.aiHelper.SetRangeOverride(0); // he runs, and looks at nobody
        if (target.walkHelper is null && target.wallHelper is null) target.aiHelper.SetSearchAndDestroy(true);
        else target.aiHelper.EnableColliders(true);
        target.builderHelper?.ShowHideAllBuilders(false);
    }

    internal static void SayWithFirstBlow(SceneItemBaseCtrl fighter)
    {
        if (fighter.itemConf!.locale.Get("dsf") is { Length: > 0 } words)
            fighter.aiHelper.nextFirstAttackDialogue = $"<color=#D63148>{words}</color>";
    }
}
