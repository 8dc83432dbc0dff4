using Catalogue;

namespace Game;

/// <summary>
/// The actual target of a job if it hides behind a fence, where it cannot
/// be attacked. When a part of the fence is destroyed, it runs to its car.
/// </summary>
public sealed class SI_MissionRelatedHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    bool _isOut;

    public Getaway Getaway { get; } = new(parent);

    static SceneController Scene => SceneController.instance!;

    public override void OnParentInit() => parent.attackSkippable = true;

    /// <summary>Keeps the target hidden at the start of the fight. The player's units attack the guards first.</summary>
    internal void Hide()
    {
        Getaway.Park();
        SendIdleUnitsToFence();
    }

    /// <summary>Called each time a part of the fence has been destroyed, because this may have opened a way to the car.</summary>
    public void OnStartMission()
    {
        if (parent.isDestroyed || !parent.Node.Active) return; // the unit is already in the car
        if (!_isOut) ComeOut();
        Getaway.Begin();
    }

    void ComeOut()
    {
        (_isOut, parent.attackSkippable) = (true, false);
        parent.aiHelper.StopWander();
        parent.aiHelper.SetRangeOverride(0); // the unit flees and does not attack
        parent.aiHelper.EnableColliders(true);
        parent.uiHelper.ShowCharacterMessage("<color=#D63148>!</color>");
        Scene.missionHelper.AddOpponent(parent);
        foreach (var unit in Scene.missionHelper.GetDroppedUnits()) unit.aiHelper.OnFinishSearchAndDestroyTarget();
    }

    /// <summary>Sends idle units towards the target. The fence blocks their way, so they attack it.</summary>
    void SendIdleUnitsToFence()
    {
        const float Glance = 0.5f;
        if (_isOut || Scene.missionHelper.missionExecInfo is not { status: MissionExecInfo.Status.Active }) return;
        foreach (var unit in Scene.missionHelper.GetDroppedUnits())
            if (HasNothingToDo(unit)) unit.walkHelper!.WalkToPoint(parent.GetPosition());
        Scene.combatHelper.After(Glance, SendIdleUnitsToFence);
    }

    static bool HasNothingToDo(SceneItemBaseCtrl unit) =>
        unit is { IsGone: false, isDestroyed: false, state: SceneItemState.Idle, aiHelper: var fighter }
            && (fighter.GetEngageTarget() ?? fighter.GetDestroyTarget()) is null
            && fighter.FindNearestTarget(considerMinRange: false) is null;
}
