using Catalogue;

namespace Game;

/// <summary>The figures of the guards around the building.</summary>
public sealed partial class SI_AssignmentHelper
{
    /// <summary>
    /// PERF: maximum number of figures per building. Each of them searches for paths, and a fully built hood has hundreds of guards.
    /// </summary>
    const int MaxFigures = 3;

    /// <summary>Opacity of the ring below a guard while there is no fight. Its colour shows the side.</summary>
    const float Shadow = 0.6f;

    /// <summary>
    /// Places on a platform for one, two, three and four guards, as distances from its centre to the right in cells.
    /// </summary>
    static readonly float[][] StandPlaces = [[0], [-0.35f, 0.35f], [-0.35f, 0.35f, 0], [-0.45f, 0.45f, -0.15f, 0.15f]];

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
        if (SceneController.instance!.eventsHelper.IsReselecting) return; // otherwise the guards would jump up and down again
        foreach (var unit in _assignies)
        {
            unit.assigneeHelper!.CheckUpdateUnitStandPosition(jumps: true);
            unit.renderHelper.DrawAboveBuilding(selected);
        }
    }

    public override void OnMoveSceneItemToBuffer()
    {
        foreach (var unit in _assignies) Figures.Remove(unit);
        _assignies.Clear();
    }

    /// <summary>Moves a unit from its camp to this building.</summary>
    /// <param name="info">The unit and its camp, with the field names in <see cref="MoveField"/>.</param>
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

    /// <summary>Sends a guard back to its camp.</summary>
    /// <param name="info">The unit and its camp, with the field names in <see cref="MoveField"/>.</param>
    public SceneItemBaseCtrl? OnNewUnitUnAssigned(Json info)
    {
        int kind = Util.GetInt(info, [MoveField.Unit]);
        if (_assignies.Find(unit => unit.ItemID == kind) is not { } unit) return null;
        _assignies.Remove(unit);
        unit.EndGuard();
        unit.renderHelper.ShowRing(null);
        unit.renderHelper.DrawAboveBuilding(false);
        unit.uiHelper.ShowBossHighlight(false);
        unit.uiHelper.ShowCharacterMessage("<color=#D63148>Ok!</color>");
        if (SceneController.instance!.itemsHelper.GetSceneItem(info[MoveField.Camp]?.Text ?? "")?.unitsCampHelper is { } camp)
            camp.OnNewUnitUnAssignedFromBuilding(unit);
        else Figures.Remove(unit);
        Figures.AfterLoading(parent, () => PopulateInstances(isSeen: true)); // some guards may not have a figure yet
        return unit;
    }

    /// <summary>Returns true if the building has a free place for the unit, and the unit is near enough to take it.</summary>
    public bool CanMoveAssigneeToStandHeight(SceneItemBaseCtrl unit)
    {
        var info = parent.itemConf!.sceneItemInfo;
        bool isLifted = parent.GetSelected() && info.isMovable && SceneController.instance!.sceneMode == SceneModes.Play; // can be moved
        if (parent.isDestroyed || isLifted || info.unitsStandHeight <= 0) return false;
        if (parent.carrierPostHelper is { Machine: null }) return false; // the vehicle has not been created yet
        int places = info.unitListStandHeight.GetValueOrDefault(unit.ItemID);
        if (unit.assigneeHelper!.isMovedToUnitsStand) return places > 0;
        if (info.classType == Items.SceneItemInfoClassTypes.Turret) places = 1; // each gun has a single operator
        foreach (var other in _assignies)
            if (other.assigneeHelper!.isMovedToUnitsStand
                && (info.classType == Items.SceneItemInfoClassTypes.Turret || other.ItemID == unit.ItemID)) places--;
        return places > 0 && Vector3.Distance(unit.Node.Position, parent.GetTransformCenterPoint()) < info.isoSize.X + 1;
    }

    /// <summary>Returns the distance of a free place from the centre of the platform.</summary>
    public float FindStandPlace()
    {
        float[] places = StandPlaces[Math.Clamp(parent.itemConf!.sceneItemInfo.assignCapacity, 1, StandPlaces.Length) - 1];
        return Array.Find(places, place =>
            !_assignies.Exists(other => other.assigneeHelper is { isMovedToUnitsStand: true } there && there.standPlace == place));
    }

    /// <summary>Removes a guard from the hood permanently.</summary>
    public void Dismiss(SceneItemBaseCtrl unit)
    {
        _assignies.Remove(unit);
        Figures.Remove(unit);
    }

    /// <summary>Adds a guard. A ring distinguishes guards from other units.</summary>
    void Guard(SceneItemBaseCtrl unit)
    {
        _assignies.Add(unit);
        unit.BeginGuard().SetAssignmentTarget(parent);
        var side = parent.ownerId == User.instance.userId ? SI_RenderHelper.Own : SI_RenderHelper.Foes;
        unit.renderHelper.ShowRing(side with { A = Shadow });
        unit.renderHelper.DrawAboveBuilding(parent.GetSelected());
        unit.uiHelper.ShowBossHighlight(true);
        EditModeWindowAssignCtrl.instance?.Bar.MarkGuards(true);
    }

    /// <summary>
    /// Shows all guards at their posts. Each guard has the same id in every attack on this hood, except figures that were already shown.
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
            unit.walkHelper!.speedOverride = -1; // walks at normal speed again
            unit.renderHelper.ShowRing(battle.IsOwn(unit) ? SI_RenderHelper.Own : SI_RenderHelper.Foes);
            unit.uiHelper.ShowBossHighlight(true); // removed at the end of the previous fight
        }
        if (hideAssignedUnitsTillTriggered) Hide();
    }

    IEnumerator<Wait> PopulateInstances(bool isSeen)
    {
        if (!CanBeSeen() || hideAssignedUnitsTillTriggered) yield break;
        for (int round = 1; round <= MaxFigures; round++) // first one of each kind
        {
            foreach (string id in parent.data[ThingField.Guards]?.Keys.ToArray() ?? [])
            {
                if (_assignies.Count >= MaxFigures || !int.TryParse(id, out int kind)
                    || CountOf(kind) >= Math.Min(round, Util.GetInt(parent.data[ThingField.Guards], [id]))) continue;
                if (Figures.Add(kind, isSeen ? Figures.DoorOf(parent) : FindPost(), parent.ownerId) is not { } unit) continue;
                Guard(unit);
                unit.assigneeHelper!.CheckUpdateUnitStandPosition(); // the guard was assigned earlier, so it stands at its post
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>Returns a position near the building for a guard who was assigned before the scene was opened.</summary>
    Vector3 FindPost() => wanderFrontEdge
        ? parent.aiHelper.FindRandomTargetFrontBoundaryCell(parent) : parent.aiHelper.FindRandomTargetBoundaryCell(parent, 0);

    /// <param name="kind">Id of the unit; in other players' hoods, id of the unit's level.</param>
    int CountOf(int kind) => _assignies.Count(unit => unit.ItemID == kind || unit.itemConf!.itemIdOrg == kind);

    /// <summary>
    /// Returns true if guards are visible in this scene. Other players' guards are only visible to members of the same gang.
    /// </summary>
    static bool CanBeSeen() =>
        SceneController.instance!.sceneMode is var mode
            && (mode is SceneModes.Play or SceneModes.AssignEdit or SceneModes.Missions
                || mode == SceneModes.Visit && SceneController.instance.visitHelper.visitInfo.showUnitsToClanMembers);
}
