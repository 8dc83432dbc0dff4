namespace Game;

/// <summary>What whoever opens a piece of the interface tells it. Each piece has a record of its own that derives from this one.</summary>
public class BaseComponentOptions
{
    /// <summary>Tells it from its siblings; see <see cref="BaseComponent.Up{T}(string)"/>.</summary>
    public string? itemId;

    public int minimumHeight, minimumWidth;

    /// <summary>In units; -1 leaves the size that the template gives.</summary>
    public int preferredHeight = -1, preferredWidth = -1;

    /// <summary>Replaces the motion of a tab button.</summary>
    public Motion? customAnimatorController;
}
