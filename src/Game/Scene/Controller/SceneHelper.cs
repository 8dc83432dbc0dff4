namespace Game;

/// <summary>
/// Handles one aspect of the scene, such as loading or effects.
/// <see cref="SceneController"/> creates it, initialises it after login, and destroys it.
/// </summary>
public abstract class SceneHelper : IDestroyable
{
    public bool IsGone { get; private set; }

    protected SceneController parent { get; private set; } = null!;

    public virtual void Init(SceneController parent) => this.parent = parent;

    /// <summary>Called when the scene controller is destroyed. Event handlers are removed automatically.</summary>
    public virtual void OnDestroy() => IsGone = true;
}
