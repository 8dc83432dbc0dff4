namespace Game;

/// <summary>How smoothly the game runs, and what memory it takes: for windows that cover the counter, or stand in its place.</summary>
public sealed class ProfileStats : Component<Box>
{
    [Part] public Label FPS, TotalAllocatedMemory, TotalReservedMemory;

    protected override void OnCreate()
    {
        R.FPSCounter?.Measured += Show;
        Show();
    }

    void Show() => (FPS.Text, TotalAllocatedMemory.Text, TotalReservedMemory.Text) =
        ($"{R.FPSCounter?.GetCurrentFPS() ?? 0}", $"{FPSCounter.AllocatedMemory} MB", $"{FPSCounter.ReservedMemory} MB");
}
