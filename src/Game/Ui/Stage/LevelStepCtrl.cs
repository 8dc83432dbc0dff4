namespace Game;

/// <summary>Shows an upgrade from one level to another.</summary>
public sealed class LevelStepCtrl : Component<Box>
{
    [Part] public Label From, To;

    /// <summary>Both levels are counted from 1, as players see them.</summary>
    public void Show(int from, int to) => (From.Text, To.Text) = ($"{from}", $"{to}");
}
