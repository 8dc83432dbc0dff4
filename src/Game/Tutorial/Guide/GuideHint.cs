namespace Game;

/// <summary>
/// A control or building that the tutorial points at, with explanations. The hint applies while its target can be reached.
/// </summary>
public sealed class GuideHint
{
    /// <summary>Returns the control to tap. Null while it is not on the screen.</summary>
    public Func<Box?>? Button { get; init; }

    /// <summary>
    /// Returns a card that the pointer shows once before any later hint, even if it is already
    /// selected. Afterwards, <see cref="Button"/> applies. A tap on the next target skips a selected card.
    /// </summary>
    public Func<Box?>? Once { get; init; }

    /// <summary>Returns the instance ID of the building to tap, instead of a control. Null while it is not to be tapped.</summary>
    public Func<string?>? House { get; init; }

    /// <summary>
    /// Returns the instance ID of the building that has to be selected for this hint. Other buildings have the same buttons.
    /// </summary>
    public Func<string?>? RequiredBuilding { get; init; }

    /// <summary>
    /// Returns the position in the scene that has to be visible. The camera
    /// moves back to it if the player looks elsewhere. Null if any view is fine.
    /// </summary>
    public Func<Vector3?>? Place { get; init; }

    /// <summary>Short text beside the pointer.</summary>
    public string? Message { get; init; }

    /// <summary>Returns the text beside the pointer, if it changes with each tap.</summary>
    public Func<string>? Count { get; init; }

    /// <summary>Name of the line of dialogue that is shown the first time the pointer appears here.</summary>
    public string? Line { get; init; }

    /// <summary>Voice recording that is played the first time the pointer appears here, if no dialogue is shown.</summary>
    public string? Voice { get; init; }

    /// <summary>Step that is sent to analytics the first time the pointer appears here.</summary>
    public (int Number, string Name)? Step { get; init; }

    /// <summary>Called each time the pointer appears here.</summary>
    public Action? Shown { get; init; }

    /// <summary>Replaces the normal effect of the tap.</summary>
    public Action? TapAction { get; init; }

    /// <summary>True if other taps keep their normal effect, for example in a fight.</summary>
    public bool AllowsOtherTaps { get; init; }

    /// <summary>Camera zoom for buildings: half the height of the view, in units.</summary>
    public float Zoom { get; init; } = 8;
}
