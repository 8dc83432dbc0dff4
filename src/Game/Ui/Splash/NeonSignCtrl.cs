namespace Game;

/// <summary>
/// The name of the game as a neon sign. The letters light up one after the other, and one of them flickers from time to time.
/// </summary>
public sealed class NeonSignCtrl : Component<Box>
{
    /// <summary>Seconds until the first letter lights up, seconds between two letters, and maximum seconds between two flickers.</summary>
    const float StartDelay = 0.35f, Next = 0.07f, MaxSecondsWithoutFlicker = 6;

    readonly Dice _dice = new(31);

    [Part] public NeonTubes Tubes;

    protected override void OnCreate() => Run(Light());

    IEnumerator<Wait> Light()
    {
        yield return Wait.RealSeconds(StartDelay);
        List<int> dark = [.. Enumerable.Range(0, Tubes.Light.Length)];
        while (dark.Count > 0)
        {
            int next = _dice.Pick(dark);
            dark.Remove(next);
            Run(Stutter(next));
            yield return Wait.RealSeconds(Next);
        }
        while (true)
        {
            yield return Wait.RealSeconds(_dice.Between(MaxSecondsWithoutFlicker / 2, MaxSecondsWithoutFlicker));
            yield return Run(Stutter(_dice.Below(Tubes.Light.Length)));
        }
    }

    IEnumerator<Wait> Stutter(int letter)
    {
        for (int i = _dice.Between(1, 4); i > 0; i--)
        {
            Tubes.Light[letter] = _dice.Between(0.5f, 0.9f);
            yield return Wait.RealSeconds(_dice.Between(0.02f, 0.07f));
            Tubes.Light[letter] = _dice.Between(0, 0.25f);
            yield return Wait.RealSeconds(_dice.Between(0.03f, 0.1f));
        }
        Tubes.Light[letter] = 1;
    }
}
