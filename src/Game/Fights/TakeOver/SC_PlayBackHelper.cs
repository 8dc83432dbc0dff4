namespace Game;

/// <summary>Fights in the player's own hood that are part of the story. Their result can be fixed in advance.</summary>
public sealed class SC_PlayBackHelper : SceneHelper
{
    /// <summary>Owner of the units that occupy one of the player's buildings.</summary>
    const string Enemy = "e";

    const int Wanted = 100, Nobody = -1;

    /// <summary>Health of units that are defeated by the first hit, and of units that cannot be defeated.</summary>
    const float Weak = 5, Strong = 100_000;

    /// <summary>Maximum duration of a fight in seconds.</summary>
    const double Longest = 60;

    /// <summary>The building that is being attacked; null for none.</summary>
    public SceneItemBaseCtrl? currentTakeOverTarget { get; private set; }

    /// <summary>Lets the player's units attack the guards of a building.</summary>
    /// <param name="callback">Called when the fight is over, or the player has left the hood.</param>
    /// <param name="overrideHP">True to let the attackers win in any case.</param>
    /// <param name="destroyDefendersAtEnd">True to remove the defenders at the end. Otherwise they guard the building as before.</param>
    /// <param name="restoreAttackers">True to stop the attackers at the end.</param>
    public IEnumerator<Wait> PlayBackTakeOver(SceneItemBaseCtrl targetBuilding,
        IReadOnlyList<SceneItemBaseCtrl> attackers, Action? callback,
        bool overrideHP, bool destroyDefendersAtEnd, bool restoreAttackers, bool controlCamera)
    {
        const float Near = 5, Approach = 5;
        var (camera, combat) = (CameraController.instance!, parent.combatHelper);
        SceneItemBaseCtrl[] defenders = [.. targetBuilding.assignmentHelper?.GetAllUnitsList() ?? []];
        TakeOver fight = new(attackers, defenders);
        currentTakeOverTarget = targetBuilding;
        if (controlCamera) camera.ZoomTo(Near, Approach);
        combat.Begin("takeover", fight);
        foreach (var unit in defenders) unit.EndGuard();
        foreach (var unit in defenders) Prepare(unit, Enemy, overrideHP ? Weak : Nobody, "<color=#D63148>!</color>");
        foreach (var unit in attackers)
        {
            Prepare(unit, unit.ownerId, overrideHP ? Strong : Nobody, "<color=#1E9E4A>On It!</color>");
            SoundController.instance.PlaySceneSound("DROP_ANY", unit.Node);
            unit.PlaySound(unit.itemConf!.soundInfo.dropSoundAsset, targeted: false);
        }
        if (controlCamera && attackers.Count > 0) camera.FollowSceneItem(attackers[0].Node, 0);

        for (double end = parent.App.Clock.Time + Longest; combat.Battle == fight && !fight.IsWon
            && !fight.IsLost && parent.App.Clock.Time < end;) yield return Wait.Seconds(1);
        currentTakeOverTarget = null;
        if (controlCamera) camera.FollowSceneItem(null, 0);
        if (combat.Battle != fight) // the player has left the hood
        {
            callback?.Invoke();
            yield break;
        }
        combat.End();
        foreach (var unit in attackers) Release(unit, unit.ownerId, restoreAttackers);
        yield return Wait.Seconds(1);
        callback?.Invoke();
        if (!destroyDefendersAtEnd)
        {
            foreach (var unit in defenders)
            {
                Release(unit, owner: null, isStill: false);
                unit.BeginGuard().SetAssignmentTarget(targetBuilding);
            }
            yield break;
        }
        yield return Wait.Seconds(5);
        foreach (var unit in defenders) unit.renderHelper.TweenColor(default, 1);
        yield return Wait.Seconds(1);
        foreach (var unit in defenders) targetBuilding.assignmentHelper?.Dismiss(unit);
    }

    static void Prepare(SceneItemBaseCtrl unit, string? owner, float health, string words)
    {
        unit.aiHelper.StopWander();
        unit.ownerId = owner;
        unit.aiHelper.SetHpMaxOverride(health);
        unit.aiHelper.SetAttackAffinityOverride(Wanted);
        unit.uiHelper.ShowCharacterMessage(words);
        unit.aiHelper.SetSearchAndDestroy(true);
    }

    static void Release(SceneItemBaseCtrl unit, string? owner, bool isStill)
    {
        if (unit.IsGone) return;
        unit.ownerId = owner;
        unit.aiHelper.SetHpMaxOverride(Nobody);
        unit.aiHelper.SetAttackAffinityOverride(Nobody);
        unit.uiHelper.HideEnergyBar();
        if (isStill) unit.walkHelper?.CancelWalk();
    }
}
