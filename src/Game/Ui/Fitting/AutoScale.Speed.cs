namespace Game;

/// <summary>
/// Reduces the resolution of the scene on slow devices. The game does not use this at present: a device that was
/// only busy for a moment would keep the low resolution. Players with slow devices can switch off HD instead.
/// </summary>
public partial class AutoScale
{
    const float MinScreenScaleFactor = 0.5f;

    /// <summary>Sets the resolution according to the shorter side of the window in pixels.</summary>
    public void UpdateQualitySettings() => App.Display.Sharpness = MathF.Min(App.Screen.Pixels.X, App.Screen.Pixels.Y) switch
    {
        < 320 => MinScreenScaleFactor,
        < 640 => 0.75f,
        _ => 1,
    };

    /// <summary>Measures the frame rate, and then reduces the resolution as far as the target requires.</summary>
    /// <param name="targetFPS">Desired frames per second.</param>
    /// <param name="timeInterval">Duration of the measurement in seconds.</param>
    /// <param name="callback">Called when the resolution has been set.</param>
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
