namespace Game;

/// <summary>One of the best players of a ranking.</summary>
/// <param name="Place">Rank. Several players can have the same one.</param>
/// <param name="Wins">Number of wins. Only shown if there is a cash prize.</param>
/// <param name="Cash">Cash prize; 0 for none.</param>
public sealed record Champion(UserBase User, long Place, long Points, long Wins = 0, long Cash = 0, long Diamonds = 0);

/// <summary>Shows the three best players of a ranking on a podium.</summary>
public sealed class PodiumCtrl : Component<Box>
{
    public const int Places = 3;

    Routine? _cheer;
    bool _hasCheered;

    [Part] public WinnerStepCtrl First, Second, Third;
    [Part] public Confetti Confetti;

    /// <param name="best">Ordered by rank. Only the first three are shown.</param>
    /// <param name="picture">Name of the icon for the points.</param>
    /// <param name="animate">True to let the players rise one after the other, the best one last, followed by cheers.</param>
    public void Show(IReadOnlyList<Champion> best, string picture, bool animate)
    {
        const float Gap = 0.35f;
        WinnerStepCtrl[] steps = [First, Second, Third];
        int count = Math.Min(best.Count, Places);
        for (int i = 0; i < Places; i++)
        {
            steps[i].Node.Active = i < count;
            if (i < count) steps[i].Show(best[i], i + 1, picture, animate ? Gap * (count - 1 - i) : -1);
        }
        if (!animate || count == 0) return;
        _cheer?.Stop();
        _cheer = Run(Cheer(Gap * Places));
    }

    /// <summary>Starts the cheers when all players have appeared, or after a few seconds.</summary>
    IEnumerator<Wait> Cheer(float rise)
    {
        const float Patience = 4;
        yield return Wait.Seconds(rise);
        double end = App.Clock.RealTime + Patience;
        yield return Wait.Until(() => App.Clock.RealTime > end || Node.All<StepsInCtrl>().TrueForAll(static winner => winner.HasAppeared));
        Confetti.Play();
        if (_hasCheered) yield break; // the player is looking through several rankings
        _hasCheered = true;
        UiSounds.Cheer();
    }
}
