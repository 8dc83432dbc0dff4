namespace Game;

/// <summary>One concern of the scene. The controller makes it, hands itself over once somebody has signed in, and ends it.</summary>
public abstract class SceneHelper : IMortal
{
    public bool IsGone { get; private set; }

    protected SceneController parent { get; private set; } = null!;

    public virtual void Init(SceneController parent) => this.parent = parent;

    /// <summary>The events that it follows drop it by themselves.</summary>
    public virtual void OnDestroy() => IsGone = true;
}
