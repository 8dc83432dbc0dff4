namespace Game;

/// <summary>
/// Base class of the options that a component receives when it is opened or filled. Components add their own options in a subclass.
/// </summary>
public class BaseComponentOptions
{
    /// <summary>Identifies the component among its siblings; see <see cref="BaseComponent.Up{T}(string)"/>.</summary>
    public string? itemId;

    public int minimumHeight, minimumWidth;

    /// <summary>In units; -1 keeps the size from the template.</summary>
    public int preferredHeight = -1, preferredWidth = -1;

    /// <summary>Replaces the animation of a tab button.</summary>
    public Motion? customAnimatorController;
}
