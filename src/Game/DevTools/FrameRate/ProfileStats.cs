namespace Game;

/// <summary>Shows the frame rate and the memory usage in windows that cover or replace the <see cref="FPSCounter"/>.</summary>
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
