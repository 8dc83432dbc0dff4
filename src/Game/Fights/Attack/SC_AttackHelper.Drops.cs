using Catalogue;

namespace Game;

/// <summary>Deploys units where the player taps the ground.</summary>
public sealed partial class SC_AttackHelper
{
    const float RestrictedAreaSeconds = 2;

    readonly List<SceneItemBaseCtrl> _droppedUnits = [];
    Dictionary<int, int> _unitCounts = [], _clanUnitCounts = [];
    DropZone? _dropZone;
    Items.ItemConf? _selectedUnitConf;

    /// <summary>True if the latest tap began with units to deploy. While the player holds the pointer down, it gives no orders.</summary>
    bool _isDeploying;

    /// <summary>Raised when a unit has landed.</summary>
    public Signal<SceneItemBaseCtrl> Dropped;

    /// <summary>Raised when the player taps a deployed boss, in order to command it.</summary>
    public Signal<SceneItemBaseCtrl> BossTapped;

    public UnitOwnerType SelectedOwner { get; private set; }

    public void SetUnitOwnerType(UnitOwnerType owner) => SelectedOwner = owner;

    public void SetSelectedUnitConf(Items.ItemConf? unitConf)
    {
        _selectedUnitConf = unitConf;
        foreach (var unit in _droppedUnits) ShowRing(unit);
        if (unitConf is not null)
            parent.uiHelper.OnAttackUnitSelected(unitConf, GetUnitCount(unitConf.itemIdOrg, SelectedOwner == UnitOwnerType.Clan));
    }

    public Items.ItemConf? GetSelectedUnitConf() => _selectedUnitConf;

    /// <param name="itemId">Id of the unit at its level.</param>
    public int GetUnitCount(int itemId, bool isClan) => GetUnitCounts(isClan).GetValueOrDefault(itemId);

    public IReadOnlyDictionary<int, int> GetUnitCounts(bool isClan) => isClan ? _clanUnitCounts : _unitCounts;

    public Dictionary<int, int> GetCombinedUnitsCounts()
    {
        Dictionary<int, int> all = new(_unitCounts);
        foreach (var (unit, count) in _clanUnitCounts) all[unit] = all.GetValueOrDefault(unit) + count;
        return all;
    }

    /// <param name="unitID">Id of the unit, regardless of its level; negative for all units.</param>
    public int GetDroppedUnitsCount(int unitID) => unitID < 0 ? _droppedUnits.Count : _droppedUnits.Count(unit => unit.ItemID == unitID);

    public IReadOnlyList<SceneItemBaseCtrl> GetDroppedUnits() => _droppedUnits;

    /// <summary>Returns true if units cannot land at this point.</summary>
    public bool IsDropPositionRestricted(Vector3 point) => _dropZone?.IsOpen(point.X, point.Z) != true;

    public void OnItemTap(CameraControllerEvent tap) => OnClickGround(tap);

    public void OnClickGround(CameraControllerEvent tap)
    {
        var hub = UIController.instance!;
        if (IsOver || attackInfo.forcedEndAttackCalled || tap.point is not { } at) return;
        if (_selectedUnitConf is not { } unit)
        {
            hub.ShowError("Please select a unit to drop!");
            return;
        }
        bool hasUnits = GetUnitCount(unit.itemIdOrg, SelectedOwner == UnitOwnerType.Clan) > 0;
        if (!tap.IsRepeated && !tap.IsRelease) _isDeploying = hasUnits;
        if (hasUnits)
        {
            if (tap.IsRelease) return;
            var cell =
                DropZone.Snap(TutorialManager.instance.IsBossAttackTutorialActive ? LandingHint.Clamp(new(at.X, at.Z)) : new(at.X, at.Z));
            var (x, z) = _landingEdge?.FindLandingCell(_dropZone!, cell) ?? cell;
            if (IsDropPositionRestricted(new(x, 0, z)))
            {
                hub.ShowError("You Cannot Deploy Units On The Red Area!");
                parent.particlesHelper.ShowRestrictedArea(RestrictedAreaSeconds);
            }
            else DropUnitToScene(new(x, 0, z));
        }
        else if (_isDeploying) return;
        // The player is still holding the finger down: the boss has already received this order.
        else if (IsHeldInPlace(tap, at) && unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss) return;
        else if (FindBossNear(at) is { } tapped && (tapped.ItemID != unit.itemId || tap.sceneItem is null || tap.sceneItem == tapped))
            BossTapped.Raise(tapped);
        else if (FindDroppedBoss(unit) is { } boss)
        {
            if (boss.isDestroyed) hub.ShowError($"<b>{unit.locale.name}</b> is down! Select another unit.");
            else boss.aiHelper.ReTargetToNextOpponent(tap.sceneItem, at);
        }
        else if (!tap.IsRepeated && !tap.IsRelease) // players often hold the pointer down until all units of a kind have landed
            hub.ShowError(HasAnybodyToDrop() ? $"No <b>{unit.locale.name}</b> left! Select another unit." : "All units dropped");
    }

    /// <summary>Returns true if the player holds a finger down without moving it.</summary>
    static bool IsHeldInPlace(CameraControllerEvent tap, Vector3 at) =>
        tap.from is { } from && Util.RoundVector3(from) == Util.RoundVector3(at);

    /// <param name="instanceId">Null to create a new id.</param>
    public SceneItemBaseCtrl? DropUnitToScene(Vector3 dropPoint, string? instanceId = null)
    {
        if (_selectedUnitConf is not { } conf) return null;
        if (_droppedUnits.Count == 0) OnStartAttack("drop");
        bool isClan = SelectedOwner == UnitOwnerType.Clan;
        var counts = isClan ? _clanUnitCounts : _unitCounts;
        if (counts.TryGetValue(conf.itemIdOrg, out int left)) counts[conf.itemIdOrg] = left - 1;
        if (parent.combatHelper.Land(conf, dropPoint, attackInfo.user!.userId, instanceId, isClan) is not { } unit) return null;
        SC_CombatHelper.ShowLandingMessage(unit, _droppedUnits);
        _droppedUnits.Add(unit);
        _landingEdge?.Hide();
        bool isReplay = parent.combatHelper.Battle.IsPlayedBack;
        _view?.Follow(_droppedUnits);
        _view?.HasReserve = !isReplay && HasAnybodyToDrop();
        ShowRing(unit);
        UpdateAttackerCrewCount(conf.itemIdOrg);
        if (!isReplay)
        {
            parent.uiHelper.OnAttackUnitDropped(left - 1);
            if (BeginEvent(FightEvent.UnitDropped))
                _events.Add("i", Text(conf.itemIdOrg)).Add("x", dropPoint.X).Add("z", dropPoint.Z).Add("id", unit.instanceId)
                    .Add("type", isClan ? "clan" : null).End();
            if (isClan) attackInfo.OnDropNewClanUnit(conf.itemIdOrg);
            else attackInfo.OnDropNewUnit(conf.itemIdOrg);
            unit.aiHelper.SetSearchAndDestroy(true);
            parent.combatHelper.WakeWaiting();
        }
        Dropped.Raise(unit);
        Changed.Raise();
        return unit;
    }

    /// <summary>Updates the coloured ring below a unit. It is golden for the boss that the player commands.</summary>
    void ShowRing(SceneItemBaseCtrl unit)
    {
        if (unit.isDestroyed) return;
        bool isLed = !parent.combatHelper.Battle.IsPlayedBack && unit.ItemID == _selectedUnitConf?.itemId
            && unit.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss;
        unit.renderHelper.ShowRing(isLed ? SI_RenderHelper.Controlled
            : unit.data["type"]?.Text == "clan" ? SI_RenderHelper.Friends
            : parent.combatHelper.Battle.IsOwn(unit) ? SI_RenderHelper.Own : SI_RenderHelper.Foes);
    }

    void FindRestrictedPositions()
    {
        _dropZone = new();
        foreach (var item in parent.itemsHelper.GetSceneItems())
            if (!item.isDestroyed) _dropZone.Add(item.itemConf!, (int)item.GetPosition().X, (int)item.GetPosition().Z);
    }

    /// <summary>Returns true if the player can still deploy units other than healers, which cannot win a fight alone.</summary>
    bool HasAnybodyToDrop()
    {
        if (attackInfo.forcedEndAttackCalled) return false;
        foreach (var (unit, count) in _unitCounts) if (count > 0 && Fights(unit)) return true;
        foreach (var (unit, count) in _clanUnitCounts) if (count > 0 && Fights(unit)) return true;
        return false;

        static bool Fights(int unit) => Items.instance.GetItem(unit)?.aiConfig.targetSameTeam == false;
    }

    /// <summary>Returns the deployed boss that is nearest to a point, or null if none is near enough.</summary>
    SceneItemBaseCtrl? FindBossNear(Vector3 at)
    {
        const float Reach = 1.5f;
        var boss = _droppedUnits
            .Where(static unit => unit is { isDestroyed: false, itemConf.sceneItemInfo.classType: Items.SceneItemInfoClassTypes.Boss })
            .MinBy(AwayFrom);
        return boss is not null && AwayFrom(boss) < Reach ? boss : null;

        float AwayFrom(SceneItemBaseCtrl unit) => Vector3.Distance(unit.GetTransformCenterPoint(), at);
    }

    SceneItemBaseCtrl? FindDroppedBoss(Items.ItemConf conf) =>
        conf.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Boss ? null : _droppedUnits.Find(unit => unit.ItemID == conf.itemId);
}
