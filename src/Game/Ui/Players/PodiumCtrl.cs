namespace Game;

/// <summary>One of the best.</summary>
/// <param name="Place">Several may share one.</param>
/// <param name="Wins">They are told together with what he got for his place; and so are the diamonds.</param>
/// <param name="Cash">0 where there is nothing to get.</param>
public sealed record Champion(UserBase User, long Place, long Points, long Wins = 0, long Cash = 0, long Diamonds = 0);

/// <summary>The three best of something, each of them himself on his step.</summary>
public sealed class PodiumCtrl : Component<Box>
{
    public const int Places = 3;

    Routine? _cheer;

    [Part] public WinnerStepCtrl First, Second, Third;
    [Part] public Confetti Confetti;

    /// <param name="best">In their order; those who have no step are left out.</param>
    /// <param name="picture">Of the points.</param>
    /// <param name="animate">They rise, the best one last, and everybody cheers.</param>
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

    /// <summary>Nobody cheers empty steps, but nobody waits for ever either.</summary>
    IEnumerator<Wait> Cheer(float rise)
    {
        const float Patience = 4;
        yield return Wait.Seconds(rise);
        double end = App.Clock.RealTime + Patience;
        yield return Wait.Until(() => App.Clock.RealTime > end || Node.All<StepsInCtrl>().TrueForAll(static winner => winner.IsThere));
        Confetti.Play();
        UiSounds.Play("crowd_cheer");
    }
}
