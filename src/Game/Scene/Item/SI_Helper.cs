namespace Game;

/// <summary>One concern of an item. It hears what happens to the item, and ends with it.</summary>
public abstract class SI_Helper(SceneItemBaseCtrl parent) : IMortal
{
    bool _followsClock;

    public bool IsGone => parent.IsGone;

    protected SceneItemBaseCtrl parent { get; } = parent;

    /// <summary>The item has all its concerns, a place and a look.</summary>
    public virtual void OnParentInit() { }

    /// <summary>It is being moved.</summary>
    public virtual void OnParentMoveToCell() { }

    /// <summary>It stays where it has been moved to.</summary>
    public virtual void OnMoveToCellConfirmed() { }

    public virtual void OnParentStateChange() { }

    public virtual void OnParentSetSelected(bool selected) { }

    /// <summary>The server has told something new about it.</summary>
    public virtual void OnInstanceUpdate(bool hasLevelChanged) { }

    public virtual void OnSetDestroyed() { }

    public virtual void OnRestoreDestroyed() { }

    /// <summary>Its place in the scene is given to another item. What is shared goes back.</summary>
    public virtual void OnMoveSceneItemToBuffer() { }

    /// <summary>The events that it follows drop it by themselves.</summary>
    public virtual void OnDestroy() { }

    /// <summary>Once a second while something runs here; see <see cref="FollowClock"/>.</summary>
    protected virtual void OnTimerTick() { }

    protected void FollowClock(bool isRunning)
    {
        if (isRunning == _followsClock || Main.instance is not { } main) return;
        _followsClock = isRunning;
        if (isRunning) main.OnTimerTick += OnTimerTick;
        else main.OnTimerTick -= OnTimerTick;
    }
}
