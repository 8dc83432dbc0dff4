using Catalogue;

namespace Game;

/// <summary>Ends a fight once it is decided. What this means for the player is up to the <see cref="Battle"/>.</summary>
public sealed partial class SC_CombatHelper
{
    /// <summary>Seconds between two checks whether the fight is decided.</summary>
    const double DecisionCheckInterval = 1;

    /// <summary>True once the fight is decided. All units stand still, but the scene stays visible.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>Ends the fight and stops all units. Does nothing if the fight is already decided.</summary>
    public void Decide()
    {
        if (IsDecided) return;
        IsDecided = true;
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            if (item.isDestroyed || item is { attackSkippable: true, walkHelper: not null }) continue; // already on its way home
            if (!Battle.IsPlayedBack && item is { walkHelper: not null, aiHelper.IsFighter: false }) continue; // not involved
            item.aiHelper.SetSearchAndDestroy(false);
            item.aiHelper.StopAttackLoop();
            item.walkHelper?.CancelWalk();
            item.uiHelper.HideEnergyBar(); // the bar and the boss marker would be visible through the result window
            item.uiHelper.ShowBossHighlight(false);
            if (item.state is not (SceneItemState.Building or SceneItemState.Upgrading)) item.SetState(SceneItemState.Idle);
        }
        Battle.OnDecided();
    }

    void ScheduleDecisionCheck() => After(DecisionCheckInterval, () =>
    {
        if (IsDecided) return;
        if (Battle.IsDecided) Decide();
        else ScheduleDecisionCheck();
    });
}
