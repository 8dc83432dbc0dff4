using Catalogue;

namespace Game;

/// <summary>Those of the crew who are seen round the building.</summary>
public sealed partial class SI_AssignmentHelper
{
    /// <summary>PERF: each is a figure who looks for his way. In a full hood there would be hundreds.</summary>
    const int MostSeen = 3;

    /// <summary>How strong the colour of his side is below a guard, as long as nobody fights.</summary>
    const float Shadow = 0.6f;

    readonly List<SceneItemBaseCtrl> _assignies = [];

    public IReadOnlyList<SceneItemBaseCtrl> GetAllUnitsList() => _assignies;

    public override void OnParentInit()
    {
        if (parent.itemConf!.sceneItemInfo.isAttackable) Figures.AfterRepair(parent, PopulateInstances);
        else Figures.AfterLoading(parent, () => PopulateInstances(isSeen: false));
    }

    public override void OnMoveToCellConfirmed()
    {
        foreach (var unit in _assignies)
        {
            unit.assigneeHelper!.Leave();
            unit.assigneeHelper.SetAssignmentTarget(parent);
        }
    }

    public override void OnParentSetSelected(bool selected)
    {
        foreach (var unit in _assignies)
        {
            unit.assigneeHelper!.CheckUpdateUnitStandPosition();
            unit.renderHelper.StandOut(selected);
        }
    }

    public override void OnMoveSceneItemToBuffer()
    {
        foreach (var unit in _assignies) Figures.Remove(unit);
        _assignies.Clear();
    }

    /// <summary>Somebody comes over from his camp.</summary>
    /// <param name="info">From which camp, and who: see <see cref="MoveField"/>.</param>
    public SceneItemBaseCtrl? OnNewUnitAssigned(Json info)
    {
        int kind = Util.GetInt(info, [MoveField.Unit]);
        var camp = SceneController.instance!.itemsHelper.GetSceneItem(info[MoveField.Camp]?.Text ?? "");
        var unit = camp?.unitsCampHelper?.OnNewUnitAssignedToBuilding(kind)
            ?? Figures.Add(kind, Figures.DoorOf(camp ?? parent), parent.ownerId);
        if (unit is null) return null;
        Guard(unit);
        unit.uiHelper.ShowCharacterMessage("<color=#1E9E4A>On It!</color>");
        unit.PlaySound(unit.itemConf!.soundInfo.dropSoundAsset, targeted: false);
        return unit;
    }

    /// <summary>Somebody goes back to his camp.</summary>
    /// <param name="info">To which camp, and who: see <see cref="MoveField"/>.</param>
    public SceneItemBaseCtrl? OnNewUnitUnAssigned(Json info)
    {
        int kind = Util.GetInt(info, [MoveField.Unit]);
        if (_assignies.Find(unit => unit.ItemID == kind) is not { } unit) return null;
        _assignies.Remove(unit);
        unit.EndGuard();
        unit.renderHelper.ShowRing(null);
        unit.renderHelper.StandOut(false);
        unit.uiHelper.ShowBossHighlight(false);
        unit.uiHelper.ShowCharacterMessage("<color=#D63148>Ok!</color>");
        if (SceneController.instance!.itemsHelper.GetSceneItem(info[MoveField.Camp]?.Text ?? "")?.unitsCampHelper is { } camp)
            camp.OnNewUnitUnAssignedFromBuilding(unit);
        else Figures.Remove(unit);
        Figures.AfterLoading(parent, () => PopulateInstances(isSeen: true)); // others may still be inside
        return unit;
    }

    /// <summary>He belongs up there, and there is room.</summary>
    public bool CanMoveAssigneeToStandHeight(SceneItemBaseCtrl unit)
    {
        var info = parent.itemConf!.sceneItemInfo;
        if (parent.isDestroyed || parent.GetSelected() && info.isMovable || info.unitsStandHeight <= 0) return false;
        if (parent.carrierPostHelper is { Machine: null }) return false; // there is nothing to board yet
        int places = info.unitListStandHeight.GetValueOrDefault(unit.ItemID);
        if (unit.assigneeHelper!.isMovedToUnitsStand) return places > 0;
        if (info.classType == Items.SceneItemInfoClassTypes.Turret) places = 1; // one man, one gun
        foreach (var other in _assignies)
            if (other.assigneeHelper!.isMovedToUnitsStand
                && (info.classType == Items.SceneItemInfoClassTypes.Turret || other.ItemID == unit.ItemID)) places--;
        return places > 0 && Vector3.Distance(unit.Node.Position, parent.GetTransformCenterPoint()) < info.isoSize.X + 1;
    }

    /// <summary>Beside those who are up there already. Who has it for himself stands in the middle.</summary>
    public float FindStandPlace()
    {
        var info = parent.itemConf!.sceneItemInfo;
        if (info.classType == Items.SceneItemInfoClassTypes.Turret
            || !info.unitListStandHeight.Values.Any(static places => places > 1)) return 0;
        foreach (float place in (ReadOnlySpan<float>)[-0.35f, 0.35f])
            if (!_assignies.Exists(other => other.assigneeHelper is { isMovedToUnitsStand: true } there && there.standPlace == place))
                return place;
        return 0;
    }

    /// <summary>He leaves the hood for good.</summary>
    public void Dismiss(SceneItemBaseCtrl unit)
    {
        _assignies.Remove(unit);
        Figures.Remove(unit);
    }

    /// <summary>From now on one tells him from those who only stroll.</summary>
    void Guard(SceneItemBaseCtrl unit)
    {
        _assignies.Add(unit);
        unit.BeginGuard().SetAssignmentTarget(parent);
        var side = parent.ownerId == User.instance.userId ? SI_RenderHelper.Own : SI_RenderHelper.Foes;
        unit.renderHelper.ShowRing(side with { A = Shadow });
        unit.renderHelper.StandOut(parent.GetSelected());
        unit.uiHelper.ShowBossHighlight(true);
    }

    /// <summary>
    /// All of them come out, and are at their posts at once.
    /// Whenever the same hood is attacked, each has the same id; only who was seen before keeps his own.
    /// </summary>
    public void PopulateForFight()
    {
        var battle = SceneController.instance!.combatHelper.Battle;
        foreach (string id in parent.data[ThingField.Guards]?.Keys.ToArray() ?? [])
        {
            int count = Util.GetInt(parent.data[ThingField.Guards], [id]);
            if (!int.TryParse(id, out int kind)) continue;
            for (int number = CountOf(kind); number < count; number++)
            {
                if (Figures.Add(kind, FindPost(), parent.ownerId, $"{parent.instanceId}_{kind}_{number}") is not { } unit) continue;
                Guard(unit);
                unit.assigneeHelper!.CheckUpdateUnitStandPosition();
            }
        }
        foreach (var unit in _assignies)
        {
            unit.ownerId = parent.ownerId;
            unit.walkHelper!.speedOverride = -1; // he has no time any more
            unit.renderHelper.ShowRing(battle.IsOwn(unit) ? SI_RenderHelper.Own : SI_RenderHelper.Foes);
            unit.uiHelper.ShowBossHighlight(true); // it went when the fight before this one ended
        }
        if (hideAssignedUnitsTillTriggered) Hide();
    }

    IEnumerator<Wait> PopulateInstances(bool isSeen)
    {
        if (!CanBeSeen() || hideAssignedUnitsTillTriggered) yield break;
        for (int round = 1; round <= MostSeen; round++) // one of each kind first
        {
            foreach (string id in parent.data[ThingField.Guards]?.Keys.ToArray() ?? [])
            {
                if (_assignies.Count >= MostSeen || !int.TryParse(id, out int kind)
                    || CountOf(kind) >= Math.Min(round, Util.GetInt(parent.data[ThingField.Guards], [id]))) continue;
                if (Figures.Add(kind, isSeen ? Figures.DoorOf(parent) : FindPost(), parent.ownerId) is not { } unit) continue;
                Guard(unit);
                unit.assigneeHelper!.CheckUpdateUnitStandPosition(); // he has been there since he was sent
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>Where one of them has been before anybody looked.</summary>
    Vector3 FindPost() => wanderFrontEdge
        ? parent.aiHelper.FindRandomTargetFrontBoundaryCell(parent) : parent.aiHelper.FindRandomTargetBoundaryCell(parent, 0);

    /// <param name="kind">The unit at home; elsewhere the id of its level.</param>
    int CountOf(int kind) => _assignies.Count(unit => unit.ItemID == kind || unit.itemConf!.itemIdOrg == kind);

    /// <summary>At others' only friends see who guards what.</summary>
    static bool CanBeSeen() =>
        SceneController.instance!.sceneMode is var mode
            && (mode is SceneModes.Play or SceneModes.AssignEdit or SceneModes.Missions
                || mode == SceneModes.Visit && SceneController.instance.visitHelper.visitInfo.showUnitsToClanMembers);
}
