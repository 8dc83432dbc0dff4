using Catalogue;

namespace Game;

/// <summary>When a fight is decided, everybody stands still. What that means is the battle's affair.</summary>
public sealed partial class SC_CombatHelper
{
    /// <summary>Seconds between two looks at who still stands.</summary>
    const double Look = 1;

    /// <summary>Nobody fights any more, and all is still to be seen.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>At once, and only once in a fight.</summary>
    public void Decide()
    {
        if (IsDecided) return;
        IsDecided = true;
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            if (item.isDestroyed || item is { attackSkippable: true, walkHelper: not null }) continue; // on his way home
            item.aiHelper.SetSearchAndDestroy(false);
            item.aiHelper.StopAttackLoop();
            item.walkHelper?.CancelWalk();
            item.uiHelper.HideEnergyBar(); // it would shine through the result, as the arrow would
            item.uiHelper.ShowBossHighlight(false);
            if (item.state is not (SceneItemState.Building or SceneItemState.Upgrading)) item.SetState(SceneItemState.Idle);
        }
        Battle.OnDecided();
    }

    void LookWhoStands() => After(Look, () =>
    {
        if (IsDecided) return;
        if (Battle.IsDecided) Decide();
        else LookWhoStands();
    });
}
