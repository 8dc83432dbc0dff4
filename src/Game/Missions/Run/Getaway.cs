using Catalogue;

namespace Game;

/// <summary>
/// The escape of a unit that is the target of a job: it runs to a waiting
/// car and drives away. If the car is destroyed, the unit is defeated, too.
/// </summary>
public sealed class Getaway(SceneItemBaseCtrl man)
{
    /// <summary>Seconds after which the route is shown again while the player deploys units.</summary>
    const float WaySeconds = 5;

    static SceneController Scene => SceneController.instance!;
    static SC_MissionHelper Jobs => Scene.missionHelper;

    /// <summary>The car that waits for the unit; null for none.</summary>
    SceneItemBaseCtrl? Car => Scene.itemsHelper.GetSceneItem(man.data[ThingMark.Car]?.Text);

    /// <summary>What has to be destroyed at the moment: the unit, or the car as long as the unit is in it.</summary>
    public SceneItemBaseCtrl Target => man is { isDestroyed: false, Node.Active: false } && Car is { } car ? car : man;

    /// <summary>Ids of the items to which the car can drive. If there are none, the unit hides in the car.</summary>
    Json? WaysOut => man.data[ThingMark.EscapeTargets];

    /// <summary>Shows the route of the car before the fight, so that the player can deploy units on it.</summary>
    public void ShowWay()
    {
        if (Car is { } car && WaysOut is { Count: > 0 }) man.Run(Show(car));

        IEnumerator<Wait> Show(SceneItemBaseCtrl car)
        {
            const float Wide = 8.5f, Seconds = 0.8f;
            List<Vector3> way = [];
            car.walkHelper!.FindWay(WayOut(0), way);
            CameraController.instance!.FocusToPosition(way.Count > 0 ? way[way.Count / 6] : car.GetPosition(), Seconds);
            CameraController.instance.ZoomTo(Wide, Seconds);
            while (Jobs.missionExecInfo is { status: MissionExecInfo.Status.Waiting })
            {
                Scene.particlesHelper.ShowPathTrace(way, 0);
                yield return Wait.Seconds(WaySeconds);
            }
        }
    }

    /// <summary>Makes the player's units ignore the empty car.</summary>
    public void Park()
    {
        if (Car is { } car) car.attackSkippable = true;
    }

    /// <returns>False if the unit has no car.</returns>
    public bool Begin()
    {
        if (Car is not { } car) return false;
        var legs = man.walkHelper!;
        legs.speedOverride = -1;
        legs.SetRunMode(true);
        Park();
        legs.NextWalkFinishCallback = (_, _) => GetIn(car);
        legs.WalkToPoint(car.GetTransformCenterPoint());
        return true;
    }

    void GetIn(SceneItemBaseCtrl car)
    {
        const float Reach = 3;
        if (man.isDestroyed || car.isDestroyed || Jobs.missionExecInfo is not { status: MissionExecInfo.Status.Active } run) return;
        if (Vector3.Distance(man.GetTransformCenterPoint(), car.GetTransformCenterPoint()) > Reach) return; // something has blocked the way
        (man.attackSkippable, man.Node.Active, car.attackSkippable) = (true, false, false);
        man.uiHelper.HideEnergyBar();
        car.vehicleHelper!.OpenDoors();
        car.vehicleHelper.CloseDoors(1);
        car.uiHelper.ShowEnergyBar();
        car.aiHelper.NextOnHealthReachZeroCallback = car =>
        {
            (man.Node.Active, man.attackSkippable, man.Node.Position) = (true, false, car.Node.Position);
            man.aiHelper.OnHealthReachZero();
        };
        foreach (var unit in Jobs.GetDroppedUnits()) unit.aiHelper.OnFinishSearchAndDestroyTarget();
        if (WaysOut is not { Count: > 0 } ways) return;
        car.walkHelper!.SetRunMode(true);
        car.walkHelper.NextWalkFinishCallback = (_, car) =>
        {
            car.Node.Active = false; // the car has left the city
            car.uiHelper.HideEnergyBar();
            if (Jobs.missionExecInfo == run) Jobs.ForceEndMission();
        };
        car.PlaySound(car.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        car.walkHelper.WalkToPoint(WayOut(car.App.Dice.Below(ways.Count)));
        Brake(car);
        Jobs.FollowEscape(car);
    }

    /// <summary>Stops the car as long as one of the player's units is in front of it.</summary>
    static void Brake(SceneItemBaseCtrl car, bool isStanding = false)
    {
        const float Glance = 0.2f;
        if (car.IsGone || car.isDestroyed || Jobs.missionExecInfo is not { status: MissionExecInfo.Status.Active }) return;
        bool isStopped = IsBlocked(car);
        if (isStopped) car.walkHelper!.Halt(2 * Glance);
        if (isStopped && !isStanding) SoundController.instance.PlaySceneSound("BRAKE_SKID", car.Node);
        Scene.combatHelper.After(Glance, () => Brake(car, isStopped));
    }

    static bool IsBlocked(SceneItemBaseCtrl car)
    {
        const float Near = 2.2f, Width = 1.1f;
        var legs = car.walkHelper!;
        if (legs.GetWalkNodes() is not { Count: > 0 } way) return false;
        Vector3 here = car.Node.Position, ahead = way[Math.Min(legs.GetWalkNodeIndex() + 2, way.Count - 1)] - here;
        if (ahead.Length() < 0.1f) return false;
        ahead = Vector3.Normalize(ahead);
        foreach (var unit in Jobs.GetDroppedUnits())
        {
            if (unit.IsGone || unit.isDestroyed) continue;
            var off = unit.Node.Position - here;
            float along = Vector3.Dot(off, ahead);
            if (along is > 0 and < Near && (off - ahead * along).Length() < Width) return true;
        }
        return false;
    }

    Vector3 WayOut(int number) => (Scene.itemsHelper.GetSceneItem(WaysOut?[number]?.Text) ?? man).GetPosition();
}
