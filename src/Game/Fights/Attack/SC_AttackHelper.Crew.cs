using Catalogue;

namespace Game;

/// <summary>Shows the vehicles and units of the attacker beside the hood. Only units that can still be deployed are shown.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>
    /// Positions in cells: the columns of the street and the pavement, the first place
    /// and the spacing of the vehicles and of the units, and the length of the drive.
    /// </summary>
    const int Kerb = 28, Pavement = 26, FirstCar = -11, Cars = 4, First = -13, People = 2, Approach = 14;

    readonly Dictionary<int, SceneItemBaseCtrl> _attackerCrewUnits = [];
    readonly List<SceneItemBaseCtrl> _attackerCrewVehicles = [];
    Routine? _arrival;

    /// <summary>Loads the pictures of all units that can be deployed.</summary>
    /// <returns>The looks that are needed as soon as a unit has landed.</returns>
    internal List<Look> PreloadUnits()
    {
        List<Look> landed = [];
        foreach (var (unit, count) in GetCombinedUnitsCounts())
        {
            if (count <= 0 || Items.instance.GetItem(unit)?.prefabDataLinks is not { } links || !links.HasPrefabIdle()) continue;
            string model = links.names[SceneItemState.Idle][0];
            foreach (var state in (ReadOnlySpan<SceneItemState>)[SceneItemState.Attack, SceneItemState.WalkRun])
                landed.Add(parent.App.Scene.Ask(SceneLooks.InFight(model, state)));
        }
        return landed;
    }

    /// <summary>Shows the vehicles and units again, for example after the player has chosen another squad.</summary>
    void VisualizeAttackerCrew()
    {
        _arrival?.Stop();
        if (attackInfo.userCampItems is { Count: > 0 }) _arrival = Main.instance!.Run(Arrive());
    }

    IEnumerator<Wait> Arrive()
    {
        SendCrewAway();
        DriveUp();
        if (_attackerCrewVehicles.Count == 0) yield break;
        yield return Wait.Until(() => _attackerCrewVehicles.TrueForAll(static car => car.IsGone || !car.walkHelper!.IsRunning));
        GetOut();
    }

    /// <summary>Adds a vehicle for each camp with units that can be deployed.</summary>
    void DriveUp()
    {
        var counts = GetCombinedUnitsCounts();
        for (int i = 0; attackInfo.userCampItems?[i] is { } camp; i++)
        {
            if (!int.TryParse(camp.Text, out int id)
                || Items.instance.GetItem(id) is not { sceneItemInfo: { linkedGameItem: { } car } info }) continue;
            var passengers = info.classType == Items.SceneItemInfoClassTypes.BossCamp
                ? Items.SceneItemInfoClassTypes.Boss : Items.SceneItemInfoClassTypes.Merc;
            if (!counts.Any(unit => unit.Value > 0 && Items.instance.GetItem(unit.Key)?.sceneItemInfo.classType == passengers)) continue;
            Vector3 stop = new(Kerb, 0, FirstCar + Cars * _attackerCrewVehicles.Count);
            if (Stand(car, stop - new Vector3(0, 0, Approach), 0) is not { walkHelper: { } wheels } vehicle) continue;
            _attackerCrewVehicles.Add(vehicle);
            wheels.speedOverride = 700;
            vehicle.vehicleHelper?.BrakeOnArrival();
            wheels.WalkThroughPath([vehicle.GetPosition(), stop]);
        }
    }

    void GetOut()
    {
        const float Seconds = 1.2f;
        foreach (var car in _attackerCrewVehicles)
        {
            if (car.IsGone) continue;
            car.vehicleHelper?.OpenDoors();
            car.vehicleHelper?.CloseDoors(Seconds);
        }
        var counts = GetCombinedUnitsCounts();
        foreach (int unit in SC_UnitsHelper.AttackOrder())
        {
            foreach (var level in Items.instance.GetItem(unit)?.masteries ?? [])
            {
                Vector3 place = new(Pavement, 0, First + People * _attackerCrewUnits.Count);
                if (counts.GetValueOrDefault(level.itemIdOrg) <= 0 || Stand(level, place, level.masteryLevel) is not { } figure) continue;
                _attackerCrewUnits[level.itemIdOrg] = figure;
                figure.SetAngle(270);
                figure.renderHelper.PreloadForFight();
                figure.renderHelper.DropUnitEffect();
                parent.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", figure.GetTransformCenterPoint());
                ShowLeft(figure, counts[level.itemIdOrg]);
            }
        }
        if (_attackerCrewUnits.Count > 0) SoundController.instance.PlaySceneSound("DROP_ANY", _attackerCrewUnits.Values.First().Node);
    }

    /// <summary>Updates the number beside a waiting unit after one has been deployed. Removes the unit if none are left.</summary>
    void UpdateAttackerCrewCount(int unitIdOrg)
    {
        if (!_attackerCrewUnits.TryGetValue(unitIdOrg, out var figure)) return;
        if (GetCombinedUnitsCounts().GetValueOrDefault(unitIdOrg) is > 0 and var left)
        {
            ShowLeft(figure, left);
            return;
        }
        _attackerCrewUnits.Remove(unitIdOrg);
        Figures.Remove(figure);
    }

    void SendCrewAway()
    {
        foreach (var item in _attackerCrewUnits.Values.Concat(_attackerCrewVehicles)) Figures.Remove(item);
        _attackerCrewUnits.Clear();
        _attackerCrewVehicles.Clear();
    }

    SceneItemBaseCtrl? Stand(Items.ItemConf conf, Vector3 at, int level)
    {
        var record = SC_ItemsHelper.CreateItemData(conf.itemId, level, at, isScenery: true);
        if (parent.itemsHelper.AddSceneItem(record, null, attackInfo.user?.userId) is not { } item) return null;
        item.attackSkippable = true;
        if (item.renderHelper.Thing is { } thing) thing.IsLit = true;
        return item;
    }

    static void ShowLeft(SceneItemBaseCtrl figure, int count) => figure.uiHelper.ShowCharacterCount($"<color=#8DF06A>x{count}</color>");
}
