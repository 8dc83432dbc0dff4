using Catalogue;

namespace Game;

/// <summary>
/// A police car that patrols a city once the player has mastered it often enough. When it detects the player's units during a job,
/// it follows them and the officers get out. They return to the car when the job is over, or when no units are in sight any more.
/// </summary>
public sealed class SI_MissionCopCarHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Distance in cells at which units are detected, and at which the officers get out.</summary>
    const float Sight = 9, Near = 2;

    /// <summary>Seconds between two searches for units, and speed on patrol in hundredths of a cell per second.</summary>
    const float Glance = 0.5f, Cruising = 170;

    readonly List<SceneItemBaseCtrl> _copInstances = [];
    SceneItemBaseCtrl? _suspect;
    RangeRingCtrl? _sight;
    bool _copCarActive;

    static SceneController Scene => SceneController.instance!;

    /// <summary>True while the police follow or attack the player's units.</summary>
    public bool IsChasing => _copCarActive;

    public override void OnParentInit()
    {
        if (Scene.sceneMode != SceneModes.Missions) return;
        Scene.missionHelper.OnMissionSetUpdate += CheckMissionSetMastery;
        parent.After(0, CheckMissionSetMastery);
    }

    public override void OnMoveSceneItemToBuffer()
    {
        Scene.missionHelper.OnMissionSetUpdate -= CheckMissionSetMastery;
        _sight.OrNull()?.Node.Destroy(); // when the car is reused, it creates a new ring
        foreach (var cop in _copInstances) Figures.Remove(cop);
        _copInstances.Clear();
    }

    /// <summary>Starts to search for the player's units when the fight of a job begins.</summary>
    internal void OnMissionStart()
    {
        if (parent.Node.Active) Scene.combatHelper.After(Glance, LookRound);
    }

    /// <summary>Ends the operation when the job is over.</summary>
    internal void OnMissionEnd()
    {
        if (!_copCarActive) return;
        Suspect(null);
        parent.walkHelper!.NextWalkFinishCallback = null;
        if (_copInstances.Count == 0) Cruise();
        foreach (var cop in _copInstances.ToArray()) SendBackToCar(cop);
    }

    /// <summary>
    /// Chooses the next target of an officer. Officers only attack units that the car can detect, and return to it if there are none.
    /// </summary>
    internal void OnFinishSearchAndDestroyTargetCop(SceneItemBaseCtrl cop)
    {
        if (!_copCarActive) return;
        var seen = Scene.missionHelper.GetDroppedUnits().Where(IsInSight).ToList();
        if (cop.aiHelper.Pick(seen, considerMinRange: false) is { } next) cop.aiHelper.SetEngageTarget(next);
        else SendBackToCar(cop);
    }

    /// <summary>Hides the range and the mark of the suspect once all officers are defeated, because the danger is over.</summary>
    internal void OnCopDefeated()
    {
        if (!_copInstances.TrueForAll(static cop => cop.isDestroyed)) return;
        Suspect(null);
        _sight.OrNull()?.Show(null);
    }

    bool IsInSight(SceneItemBaseCtrl unit) =>
        unit is { IsGone: false, isDestroyed: false } && Vector3.Distance(unit.Node.Position, parent.Node.Position) < Sight;

    /// <summary>Hides the car until the player has mastered the city often enough.</summary>
    void CheckMissionSetMastery()
    {
        int city = Scene.missionHelper.currentMissionSetInfo!.itemId;
        parent.Node.Active = !TutorialManager.instance.IsMissionTutorialActive()
            && User.instance.missions.Cities.GetValueOrDefault(city).Mastery >= Util.GetInt(parent.data, [ThingMark.Mastery]);
        if (!parent.Node.Active) return;
        Scene.missionHelper.OnMissionSetUpdate -= CheckMissionSetMastery; // later updates must not interrupt the patrol
        Cruise();
    }

    void Cruise()
    {
        _copCarActive = false;
        _sight.OrNull()?.Show(null);
        parent.walkHelper!.SetRunMode(false);
        parent.walkHelper.speedOverride = Cruising;
        parent.aiHelper.SetWanderScene(true);
    }

    void LookRound()
    {
        if (Scene.missionHelper.missionExecInfo is not { status: MissionExecInfo.Status.Active }) return;
        var suspect = FindSuspect();
        if (!_copCarActive && suspect is not null) Chase(suspect);
        else if (_copCarActive && suspect is null) // defeated officers only return to the car when no units are near it
            foreach (var cop in _copInstances.Where(static cop => cop.isDestroyed).ToArray()) SendBackToCar(cop);
        Scene.combatHelper.After(Glance, LookRound);
    }

    SceneItemBaseCtrl? FindSuspect() => Scene.missionHelper.GetDroppedUnits().Where(IsInSight)
        .MinBy(unit => Vector3.DistanceSquared(unit.Node.Position, parent.Node.Position));

    void Chase(SceneItemBaseCtrl suspect)
    {
        _copCarActive = true;
        Scene.missionHelper.OnActivateCopCar();
        parent.aiHelper.StopWander();
        var wheels = parent.walkHelper!;
        wheels.speedOverride = -1;
        wheels.SetRunMode(true);
        wheels.NextWalkFinishCallback = (_, _) => GetOut();
        Vector3 to = suspect.Node.Position, way = parent.Node.Position - to;
        wheels.WalkToPoint(way.Length() > Near ? to + Vector3.Normalize(way) * Near : parent.Node.Position);
        SoundController.instance.PlaySceneSound("COP_TRIGGER", parent.Node);
        Suspect(suspect);
        parent.uiHelper.ShowCharacterMessage("<color=#1C6FC8>Freeze!</color>");
    }

    /// <summary>Marks the unit that the police follow; null removes the mark.</summary>
    void Suspect(SceneItemBaseCtrl? unit)
    {
        _suspect.OrNull()?.particleHelper.ClearParticles("Target_Building");
        _suspect = unit;
        unit?.particleHelper.ApplyParticle("Target_Building");
    }

    void GetOut()
    {
        const float Doors = 1;
        if (!_copCarActive || Items.instance.GetItemByName("COP_1") is not { } conf) return;
        parent.vehicleHelper?.OpenDoors();
        parent.vehicleHelper?.CloseDoors(Doors);
        _sight = _sight.OrNull() ?? Scene.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl());
        _sight.Show(parent.Node.Position, Sight);
        for (int i = Math.Max(1, Util.GetInt(parent.data, [ThingMark.Officers])); i > 0; i--)
        {
            var at = Scene.itemsHelper.GetPrefSpawnPoint(conf, ((int)parent.Node.Position.X, (int)parent.Node.Position.Z + 1));
            int level = Util.GetInt(parent.data, [ThingMark.OfficerLevel]);
            var record = SC_ItemsHelper.CreateItemData(conf.itemId, level, at, isScenery: true);
            record[SI_MissionCopHelper.Mark] = 1;
            if (Scene.itemsHelper.AddSceneItem(record, null, parent.ownerId) is not { } cop) return;
            _copInstances.Add(cop);
            cop.missionCopHelper!.SetLinkedCar(parent);
            cop.renderHelper.DropUnitEffect();
            Scene.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", cop.GetTransformCenterPoint());
            Scene.missionHelper.AddOpponent(cop);
            if (i == 1)
                SC_MissionHelper.SetFirstAttackMessage(cop); // the last officer has a message of its own, which this one would cover
            else cop.uiHelper.ShowCharacterMessage("<color=#1C6FC8>Freeze!</color>");
            cop.aiHelper.SetSearchAndDestroy(true);
        }
    }

    /// <summary>Sends an officer back to the car, even after a defeat. The player's units ignore the officer from now on.</summary>
    void SendBackToCar(SceneItemBaseCtrl cop)
    {
        Suspect(null);
        cop.RestoreDestroyed();
        cop.aiHelper.SetSearchAndDestroy(false);
        cop.attackSkippable = true;
        foreach (var unit in Scene.missionHelper.GetDroppedUnits())
            if (unit.aiHelper is var fighter && (fighter.GetDestroyTarget() ?? fighter.GetEngageTarget()) == cop)
                fighter.OnFinishSearchAndDestroyTarget();
        cop.walkHelper!.SetRunMode(false);
        cop.renderHelper.ShowRing(null);
        cop.uiHelper.HideEnergyBar();
        cop.uiHelper.ShowCharacterMessage("<color=#1C6FC8>!</color>");
        cop.ClimbInto(parent, () =>
        {
            const float Seconds = 2;
            _copInstances.Remove(cop);
            if (_copInstances.Count == 0) parent.After(Seconds, Cruise);
        });
    }
}
