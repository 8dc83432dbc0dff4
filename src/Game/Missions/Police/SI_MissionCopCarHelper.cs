using Catalogue;

namespace Game;

/// <summary>
/// A car of the police. It cruises through a city that knows the player, and when it comes upon his people at work, it is after them:
/// officers jump out, and drive on when it is over, or when nobody is in sight any more.
/// </summary>
public sealed class SI_MissionCopCarHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Cells that they see, and from which they get out.</summary>
    const float Sight = 9, Near = 2;

    /// <summary>Seconds between two looks round, and hundredths of a cell a second of a car that has time.</summary>
    const float Glance = 0.5f, Cruising = 170;

    readonly List<SceneItemBaseCtrl> _copInstances = [];
    SceneItemBaseCtrl? _suspect;
    RangeRingCtrl? _sight;
    bool _copCarActive;

    static SceneController Scene => SceneController.instance!;

    /// <summary>They have their eyes on somebody, or somebody in their hands.</summary>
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
        _sight.OrNull()?.Node.Destroy(); // the next car that comes out of the buffer has a ring of its own
        foreach (var cop in _copInstances) Figures.Remove(cop);
        _copInstances.Clear();
    }

    /// <summary>Blows are struck in the city. They may come past.</summary>
    internal void OnMissionStart()
    {
        if (parent.Node.Active) Scene.combatHelper.After(Glance, LookRound);
    }

    /// <summary>Nobody makes trouble any more.</summary>
    internal void OnMissionEnd()
    {
        if (!_copCarActive) return;
        Suspect(null);
        parent.walkHelper!.NextWalkFinishCallback = null;
        if (_copInstances.Count == 0) Cruise();
        foreach (var cop in _copInstances.ToArray()) ReCall(cop);
    }

    /// <summary>An officer has nobody to hit. None of them goes for whom the car cannot see.</summary>
    internal void OnFinishSearchAndDestroyTargetCop(SceneItemBaseCtrl cop)
    {
        if (!_copCarActive) return;
        var seen = Scene.missionHelper.GetDroppedUnits().Where(IsInSight).ToList();
        if (cop.aiHelper.Pick(seen, considerMinRange: false) is { } next) cop.aiHelper.SetEngageTarget(next);
        else ReCall(cop);
    }

    bool IsInSight(SceneItemBaseCtrl unit) =>
        unit is { IsGone: false, isDestroyed: false } && Vector3.Distance(unit.Node.Position, parent.Node.Position) < Sight;

    void CheckMissionSetMastery()
    {
        int city = Scene.missionHelper.currentMissionSetInfo!.itemId;
        bool isWanted = !TutorialManager.instance.IsMissionTutorialActive()
            && User.instance.missions.Cities.GetValueOrDefault(city).Mastery >= Util.GetInt(parent.data, [ThingMark.Mastery]);
        parent.Node.Active = isWanted;
        if (isWanted && !_copCarActive) Cruise();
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
        else if (_copCarActive && suspect is null) // those who were beaten get up as soon as nobody is there any more to beat them
            foreach (var cop in _copInstances.Where(static cop => cop.isDestroyed).ToArray()) ReCall(cop);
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

    /// <summary>Their light falls on him, until they let him go.</summary>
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
            var record = SC_ItemsHelper.RecordOf(conf.itemId, level, at, isScenery: true);
            record[SI_MissionCopHelper.Mark] = 1;
            if (Scene.itemsHelper.AddSceneItem(record, null, parent.ownerId) is not { } cop) return;
            _copInstances.Add(cop);
            cop.missionCopHelper!.SetLinkedCar(parent);
            cop.renderHelper.DropUnitEffect();
            Scene.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", cop.GetTransformCenterPoint());
            Scene.missionHelper.Oppose(cop);
            if (i == 1) SC_MissionHelper.SayWithFirstBlow(cop); // the last one out, who would talk over himself
            else cop.uiHelper.ShowCharacterMessage("<color=#1C6FC8>Freeze!</color>");
            cop.aiHelper.SetSearchAndDestroy(true);
        }
    }

    /// <summary>Back into the car, whatever has happened to him. Nobody minds him any more.</summary>
    void ReCall(SceneItemBaseCtrl cop)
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
