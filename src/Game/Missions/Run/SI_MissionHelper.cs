using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>What a job is about: it wears the job's mark, and whoever can run away does it when the job begins.</summary>
public sealed class SI_MissionHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Shown anew as often while the player decides.</summary>
    const float WaySeconds = 5;

    /// <summary>At its first mastery.</summary>
    public Items.ItemConf Job { get; } = Items.instance.GetItem(int.Parse(parent.data["mid"]!.Text!, CultureInfo.InvariantCulture))!;

    static SC_MissionHelper Jobs => SceneController.instance!.missionHelper;

    /// <summary>The car into which he jumps; null for whoever stays on his feet.</summary>
    SceneItemBaseCtrl? Car => SceneController.instance!.itemsHelper.GetSceneItem(parent.data["_mission_start_enter_target"]?.Text);

    public override void OnParentInit() => parent.After(0, ShowMark);

    /// <summary>As the player stands to it now.</summary>
    public void ShowMark()
    {
        if (!Jobs.IsBusy) parent.uiHelper.ShowMissionDetailsBar(true);
    }

    /// <summary>The player looks at it: everything that belongs to the job has a rim of light, and guns show how far they reach.</summary>
    public void OnSelectSceneItem(bool selected)
    {
        var scene = SceneController.instance!;
        string id = parent.data["mid"]!.Text!;
        foreach (var item in scene.itemsHelper.GetSceneItems())
        {
            if (item != parent && item.data["midr"]?.Text != id || item.renderHelper.Thing is not { } thing) continue;
            (thing.Outline, thing.OutlineWidth) = (SI_RenderHelper.Chosen, selected ? 3 : 0);
        }
        Jobs.ShowRange(selected ? parent : null);
        if (!selected) return;
        parent.renderHelper.ShakeSelection();
        SC_MissionHelper.LookAt(parent);
    }

    /// <summary>The player sees where a car is going to drive, so that he can put somebody in its way.</summary>
    public void ShowWayOut()
    {
        if (Car is { } car) parent.Run(Show(car));

        IEnumerator<Wait> Show(SceneItemBaseCtrl car)
        {
            const float Wide = 8.5f, Seconds = 0.8f;
            List<Vector3> way = [];
            car.walkHelper!.FindWay(WayOut(0), way);
            CameraController.instance!.FocusToPosition(way.Count > 0 ? way[way.Count / 6] : car.GetPosition(), Seconds);
            CameraController.instance.ZoomTo(Wide, Seconds);
            while (Jobs.missionExecInfo is { status: MissionExecInfo.Status.Waiting })
            {
                SceneController.instance!.particlesHelper.ShowPathTrace(way, 0);
                yield return Wait.Seconds(WaySeconds);
            }
        }
    }

    public void OnStartMission()
    {
        if (parent.walkHelper is not { } legs) return;
        legs.speedOverride = -1;
        legs.SetRunMode(true);
        if (Car is not { } car)
        {
            parent.aiHelper.SetWanderScene(true);
            return;
        }
        car.attackSkippable = true; // nobody minds an empty car
        legs.NextWalkFinishCallback = (_, _) => GetIn(car);
        legs.WalkToPoint(car.GetTransformCenterPoint());
    }

    /// <summary>The car is off with him. Whoever stops it has him, too.</summary>
    void GetIn(SceneItemBaseCtrl car)
    {
        if (parent.isDestroyed || car.isDestroyed || Jobs.missionExecInfo is not { status: MissionExecInfo.Status.Active } run) return;
        (parent.attackSkippable, parent.Node.Active, car.attackSkippable) = (true, false, false);
        car.vehicleHelper!.OpenDoors();
        car.vehicleHelper.CloseDoors(1);
        car.uiHelper.ShowEnergyBar();
        car.aiHelper.NextOnHealthReachZeroCallback = car =>
        {
            (parent.Node.Active, parent.attackSkippable, parent.Node.Position) = (true, false, car.Node.Position);
            parent.aiHelper.OnHealthReachZero();
        };
        foreach (var unit in Jobs.GetDroppedUnits()) unit.aiHelper.OnFinishSearchAndDestroyTarget();
        car.walkHelper!.SetRunMode(true);
        car.walkHelper.NextWalkFinishCallback = (_, car) =>
        {
            car.Node.Active = false; // round the corner, and gone
            if (Jobs.missionExecInfo == run) Jobs.ForceEndMission();
        };
        car.PlaySound(car.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        car.walkHelper.WalkToPoint(WayOut(car.App.Dice.Below(WaysOut!.Count)));
        Brake(car);
    }

    /// <summary>He runs nobody over: as long as somebody stands before the car, it stands too.</summary>
    void Brake(SceneItemBaseCtrl car, bool isStanding = false)
    {
        const float Glance = 0.2f;
        if (car.IsGone || car.isDestroyed || Jobs.missionExecInfo is not { status: MissionExecInfo.Status.Active }) return;
        bool isStopped = IsBlocked(car);
        if (isStopped) car.walkHelper!.Halt(2 * Glance);
        if (isStopped && !isStanding) SoundController.instance.PlaySceneSound("BRAKE_SKID", car.Node);
        SceneController.instance!.combatHelper.After(Glance, () => Brake(car, isStopped));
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

    /// <summary>Where he drives: there may be several places.</summary>
    Json? WaysOut => parent.data["_mission_start_enter_target_ride_to_position"];

    Vector3 WayOut(int number) => (SceneController.instance!.itemsHelper.GetSceneItem(WaysOut?[number]?.Text) ?? parent).GetPosition();
}
