namespace Game;

/// <summary>From this level to that one.</summary>
public sealed class LevelStepCtrl : Component<Box>
{
    [Part] public Label From, To;

    /// <summary>As players count levels, from 1.</summary>
    public void Show(int from, int to) => (From.Text, To.Text) = ($"{from}", $"{to}");
}
