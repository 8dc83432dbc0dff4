namespace Game;

/// <summary>
/// Handles one aspect of an item, such as walking or training. It is notified of changes and is destroyed together with the item.
/// </summary>
public abstract class SI_Helper(SceneItemBaseCtrl parent) : IDestroyable
{
    bool _followsClock;

    public bool IsGone => parent.IsGone;

    protected SceneItemBaseCtrl parent { get; } = parent;

    /// <summary>Called when the item is completely initialised.</summary>
    public virtual void OnParentInit() { }

    /// <summary>Called each time the item is placed on a cell, also while the player drags it.</summary>
    public virtual void OnParentMoveToCell() { }

    /// <summary>Called when the item's new position is final.</summary>
    public virtual void OnMoveToCellConfirmed() { }

    public virtual void OnParentStateChange() { }

    public virtual void OnParentSetSelected(bool selected) { }

    /// <summary>Called when the server has sent new data of the item.</summary>
    public virtual void OnInstanceUpdate(bool hasLevelChanged) { }

    public virtual void OnSetDestroyed() { }

    public virtual void OnRestoreDestroyed() { }

    /// <summary>Called when the item leaves the scene and its node is kept for another item. Shared objects must be returned.</summary>
    public virtual void OnMoveSceneItemToBuffer() { }

    /// <summary>Called when the item is destroyed. Event handlers are removed automatically.</summary>
    public virtual void OnDestroy() { }

    /// <summary>Called once a second after <see cref="EnableTimer"/> was turned on.</summary>
    protected virtual void OnTimerTick() { }

    protected void EnableTimer(bool isRunning)
    {
        if (isRunning == _followsClock || Main.instance is not { } main) return;
        _followsClock = isRunning;
        if (isRunning) main.OnTimerTick += OnTimerTick;
        else main.OnTimerTick -= OnTimerTick;
    }
}
