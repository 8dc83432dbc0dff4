using Catalogue;

namespace Game;

/// <summary>
/// A hood that is attacked: shopkeepers mind their shops until it begins, and then run for the mansion. Cars stay where they are parked.
/// </summary>
public sealed partial class SI_LinkedGameItemsHelper
{
    /// <summary>Of a car in a raid.</summary>
    (Vector3 Cell, Vector3 Along)? _place;

    /// <summary>At once, not one by one as in peace: others make way for them, so they belong to the fight and its beats.</summary>
    public void PopulateForFight()
    {
        if (_lastLinkedGameItem is not { } conf) return;
        _linked = Figures.Add(conf.itemId, Figures.DoorOf(parent), parent.ownerId, $"{parent.instanceId}_linked");
        if (GetInstance() is not { } linked) return;
        (linked.ownerId, linked.attackSkippable) = (parent.ownerId, true);
        if (IsShop)
        {
            linked.renderHelper.ExpectFlight();
            linked.aiHelper.SetWander(parent, wanderFront: true);
        }
        else if ((_place = FindPlace()) is { } place)
        {
            Stand(linked, place);
            Take(place, isTaken: true);
        }
        else Figures.Remove(linked);
    }

    /// <summary>A car goes with the house to which it belongs.</summary>
    public override void OnSetDestroyed()
    {
        if (_place is not { } place) return;
        _place = null;
        Take(place, isTaken: false);
        GetInstance()?.SetDestroyed();
    }

    /// <param name="target">The mansion. Without one there is nowhere to run.</param>
    public void WanderAssignedUnitsOnAttack(SceneItemBaseCtrl? target)
    {
        if (!IsShop || GetInstance() is not { walkHelper: { } legs } worker) return;
        worker.aiHelper.StopWander();
        legs.speedOverride = MathF.Max(2 * worker.itemConf!.aiConfig.speed, Items.instance.GetGameConfig("AUWDS", 0));
        legs.SetRunMode(true);
        legs.NextWalkFinishCallback = GoIn;
        if (target is null) GoIn(WalkEvent.WalkFinished, worker);
        else legs.WalkToPoint(Figures.DoorOf(target));
        worker.Run(Cry(worker, legs));
    }

    static IEnumerator<Wait> Cry(SceneItemBaseCtrl worker, SI_WalkHelper legs)
    {
        const float Longest = 1; // so that not all of them cry at once
        yield return Wait.Seconds(worker.App.Dice.Between(0, Longest));
        while (legs.IsRunning)
        {
            if (worker.renderHelper.Thing is { } thing)
                SceneController.instance!.uiHelper.Say(thing, "<size=28><color=red>!</color></size>");
            yield return Wait.Seconds(2);
        }
    }

    /// <summary>He is at the door, or as near as fences let him.</summary>
    static void GoIn(WalkEvent how, SceneItemBaseCtrl worker)
    {
        worker.renderHelper.Fade(isSeen: false, 1);
        SceneController.instance!.combatHelper.After(1, () => Figures.Remove(worker));
    }
}
