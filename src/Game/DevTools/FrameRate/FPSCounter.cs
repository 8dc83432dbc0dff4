namespace Game;

/// <summary>Measures the frame rate and its minimum, and shows them to developers.</summary>
public sealed class FPSCounter : Component<Box>
{
    const int MiB = 1 << 20;

    [Part] public Label FPS;

    /// <summary>Raised once a second, after the frame rate has been measured.</summary>
    public Signal Measured;

    int _fps, _fpsLowest = int.MaxValue;
    bool _showDisplay = true;

    /// <summary>Managed memory in use, in MiB.</summary>
    public static long AllocatedMemory => GC.GetTotalMemory(false) / MiB;

    /// <summary>Physical memory of the whole process, in MiB, including native memory such as pictures.</summary>
    public static long ReservedMemory => Environment.WorkingSet / MiB;

    public bool IsShown => _showDisplay;

    public void showDisplay(bool enabled) => _showDisplay = FPS.Active = enabled;

    public int GetCurrentFPS() => _fps;

    public int GetLowestFPS() => _fpsLowest;

    public void ResetLowestFPS() => _fpsLowest = int.MaxValue;

    protected override void OnCreate() => Single<FPSCounter>.It = this;

    protected override void OnStart()
    {
        App.Paused += OnPaused;
        Run(Measure());
    }

    /// <summary>Starts a new measurement after a pause, because no frames run until then.</summary>
    void OnPaused(bool isPaused)
    {
        if (isPaused) return;
        StopRoutines();
        Run(Measure());
    }

    IEnumerator<Wait> Measure()
    {
        while (true)
        {
            var (frame, time) = (App.Clock.Frame, App.Clock.Now); // unlike RealTime, Now includes the whole duration of slow frames
            yield return Wait.RealSeconds(1);
            _fps = (int)Math.Round((App.Clock.Frame - frame) / (App.Clock.Now - time).TotalSeconds);
            _fpsLowest = Math.Min(_fpsLowest, _fps);
            if (_showDisplay) FPS.Text = $"FPS : {_fps}\nTAM : {AllocatedMemory}\nTRM : {ReservedMemory}";
            Measured.Raise();
        }
    }
}
