using Catalogue;

namespace Game;

/// <summary>
/// During an attack, shopkeepers stay at their shops until the fight begins, and then run to the mansion. Cars stay parked.
/// </summary>
public sealed partial class SI_LinkedGameItemsHelper
{
    /// <summary>Parking space of the car during an attack.</summary>
    (Vector3 Cell, Vector3 Along)? _place;

    /// <summary>
    /// Adds the figure at once, not with a delay as in peace: other units make way for it, so it must be part of the fight from the start.
    /// </summary>
    public void PopulateForFight()
    {
        if (_lastLinkedGameItem is not { } conf) return;
        _linked = Figures.Add(conf.itemId, Figures.DoorOf(parent), parent.ownerId, $"{parent.instanceId}_linked");
        if (GetInstance() is not { } linked) return;
        (linked.ownerId, linked.attackSkippable) = (parent.ownerId, true);
        if (IsShop)
        {
            linked.renderHelper.PreloadRunning();
            linked.aiHelper.SetWander(parent, wanderFront: true);
        }
        else if ((_place = FindPlace()) is { } place)
        {
            Stand(linked, place);
            SetBlocked(place, isTaken: true);
        }
        else Figures.Remove(linked);
    }

    /// <summary>A car is destroyed together with its building.</summary>
    public override void OnSetDestroyed()
    {
        if (_place is not { } place) return;
        _place = null;
        SetBlocked(place, isTaken: false);
        GetInstance()?.SetDestroyed();
    }

    /// <summary>Called when the fight begins. The shopkeeper runs away, crying for help.</summary>
    /// <param name="target">The mansion. Without it, the shopkeeper disappears at once.</param>
    public void WanderAssignedUnitsOnAttack(SceneItemBaseCtrl? target)
    {
        if (!IsShop || GetInstance() is not { walkHelper: { } legs } worker) return;
        worker.aiHelper.StopWander();
        legs.speedOverride = MathF.Max(2 * worker.itemConf!.aiConfig.speed, Items.instance.GetGameConfig("AUWDS", 0));
        legs.SetRunMode(true);
        legs.NextWalkFinishCallback = GoIn;
        if (target is null) GoIn(WalkEvent.WalkFinished, worker);
        else legs.WalkToPoint(Figures.DoorOf(target));
        worker.Run(ShowPanic(worker, legs));
    }

    static IEnumerator<Wait> ShowPanic(SceneItemBaseCtrl worker, SI_WalkHelper legs)
    {
        const float Longest = 1; // maximum delay in seconds, so that not all of them cry at once
        yield return Wait.Seconds(worker.App.Dice.Between(0, Longest));
        while (legs.IsRunning)
        {
            worker.uiHelper.ShowCharacterMessage("<size=28><color=red>!</color></size>");
            yield return Wait.Seconds(2);
        }
    }

    /// <summary>Called when the shopkeeper has reached the door, or has come as near as fences allow.</summary>
    static void GoIn(WalkEvent how, SceneItemBaseCtrl worker)
    {
        worker.renderHelper.Fade(isSeen: false, 1);
        SceneController.instance!.combatHelper.After(1, () => Figures.Remove(worker));
    }
}
