namespace Game;

/// <summary>Shows newcomers round.</summary>
public sealed class TutorialManager : Service<TutorialManager>
{
    /// <summary>The step from which on the player knows his way.</summary>
    public const int Over = 999;

    /// <summary>The player is being shown round: panels and popups wait.</summary>
    public bool tutorialActive { get; private set; }

    /// <summary>The hood is there. Begins where the player has stopped.</summary>
    public void Init() => tutorialActive = false;
}
