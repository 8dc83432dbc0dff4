namespace Game;

/// <summary>One thing to tap on a way that the guide leads, and what is said about it. It counts while its target can be reached.</summary>
public sealed class GuideHint
{
    /// <summary>Null while it is not on the screen.</summary>
    public Func<Box?>? Button { get; init; }

    /// <summary>
    /// What he taps himself once, before anything that comes after it, even where it is chosen already. From then on the button counts.
    /// </summary>
    public Func<Box?>? Once { get; init; }

    /// <summary>A house of the scene instead, by its instance; null while it is not its turn.</summary>
    public Func<string?>? House { get; init; }

    /// <summary>Only while this house is chosen: others have such buttons, too.</summary>
    public Func<string?>? In { get; init; }

    /// <summary>Where in the scene a mark lies: whoever looks elsewhere is brought there. Null while he may look where he likes.</summary>
    public Func<Vector3?>? Place { get; init; }

    /// <summary>A word or two right beside the hand.</summary>
    public string? Message { get; init; }

    /// <summary>The same where it changes from tap to tap.</summary>
    public Func<string>? Count { get; init; }

    /// <summary>Of the dialogues: somebody says it when the hand comes here for the first time.</summary>
    public string? Line { get; init; }

    /// <summary>Heard when the hand comes here for the first time, where nobody is seen who says something.</summary>
    public string? Voice { get; init; }

    /// <summary>Told with the statistics when the hand comes here for the first time.</summary>
    public (int Number, string Name)? Step { get; init; }

    /// <summary>Called whenever the hand comes here.</summary>
    public Action? Shown { get; init; }

    /// <summary>What a tap does instead of what the thing itself would do.</summary>
    public Action? Instead { get; init; }

    /// <summary>Taps beside it work as always, as in a fight.</summary>
    public bool IsOpen { get; init; }

    /// <summary>In the scene, for houses: half of what is seen, in units.</summary>
    public float Zoom { get; init; } = 8;
}
