using Catalogue;

namespace Game;

/// <summary>
/// Somebody who hides behind the fence of a job, and whom it is about. Nobody can touch him there. When a piece of the fence falls, he
/// runs for his car.
/// </summary>
public sealed class SI_MissionRelatedHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    bool _isOut;

    public Getaway Getaway { get; } = new(parent);

    static SceneController Scene => SceneController.instance!;

    public override void OnParentInit() => parent.attackSkippable = true;

    /// <summary>Those who have come for him begin with his guards.</summary>
    internal void Hide()
    {
        Getaway.Park();
        GoForFence();
    }

    /// <summary>Each time that a piece of the fence has fallen: it may have opened a way for him.</summary>
    public void OnStartMission()
    {
        if (parent.isDestroyed || !parent.Node.Active) return; // he sits in his car
        if (!_isOut) ComeOut();
        Getaway.Begin();
    }

    void ComeOut()
    {
        (_isOut, parent.attackSkippable) = (true, false);
        parent.aiHelper.StopWander();
        parent.aiHelper.SetRangeOverride(0); // he looks at nobody
        parent.aiHelper.EnableColliders(true);
        parent.uiHelper.ShowCharacterMessage("<color=#D63148>!</color>");
        Scene.missionHelper.Oppose(parent);
        foreach (var unit in Scene.missionHelper.GetDroppedUnits()) unit.aiHelper.OnFinishSearchAndDestroyTarget();
    }

    /// <summary>Whoever has no guard left to hit wants to get at him, and finds the fence in his way.</summary>
    void GoForFence()
    {
        const float Glance = 0.5f;
        if (_isOut || Scene.missionHelper.missionExecInfo is not { status: MissionExecInfo.Status.Active }) return;
        foreach (var unit in Scene.missionHelper.GetDroppedUnits())
            if (HasNothingToDo(unit)) unit.walkHelper!.WalkToPoint(parent.GetPosition());
        Scene.combatHelper.After(Glance, GoForFence);
    }

    static bool HasNothingToDo(SceneItemBaseCtrl unit) =>
        unit is { IsGone: false, isDestroyed: false, state: SceneItemState.Idle, aiHelper: var fighter }
            && (fighter.GetEngageTarget() ?? fighter.GetDestroyTarget()) is null
            && fighter.FindNearestTarget(considerMinRange: false) is null;
}
