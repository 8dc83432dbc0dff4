namespace Game;

/// <summary>
/// A coarser picture of the scene, for whoever asks for it. The game never does: a computer that was only busy for a moment would keep
/// it. Players with a slow one switch HD off.
/// </summary>
public partial class AutoScale
{
    const float MinScreenScaleFactor = 0.5f;

    /// <summary>By the shorter side of the window, in pixels.</summary>
    public void UpdateQualitySettings() => App.Display.Sharpness = MathF.Min(App.Screen.Pixels.X, App.Screen.Pixels.Y) switch
    {
        < 320 => MinScreenScaleFactor,
        < 640 => 0.75f,
        _ => 1,
    };

    /// <summary>Counts the frames for a while, then makes the picture as coarse as it has to be.</summary>
    /// <param name="targetFPS">Frames a second that are wanted.</param>
    /// <param name="timeInterval">Seconds to count.</param>
    /// <param name="callback">Called when it is done.</param>
    public void CalibrateScreenSize(float targetFPS, float timeInterval, Action? callback) =>
        Run(Calibrate(targetFPS, timeInterval, callback));

    IEnumerator<Wait> Calibrate(float targetFPS, float timeInterval, Action? callback)
    {
        long before = App.Clock.Frame;
        yield return Wait.Seconds(timeInterval);
        App.Display.Sharpness = Math.Clamp((App.Clock.Frame - before) / timeInterval / targetFPS, MinScreenScaleFactor, 1);
        yield return Wait.Frame;
        callback?.Invoke();
    }
}
