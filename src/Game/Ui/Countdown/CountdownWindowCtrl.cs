/*
 * Shows one number per second, from the given duration down to 1, and then closes itself.
 * SetOptions registers the window as the current instance and starts Count, which drives the
 * label, the sounds and the tweens.
 */
namespace Game;

public sealed class CountdownWindowOptions : ClosableWindowOptions
{
    /// <summary>Duration in seconds.</summary>
    public required int countdownTime;
}

/// <summary>Counts down in large numbers over the scene, without blocking input.</summary>
public sealed class CountdownWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label TimeInfo;

    /// <summary>The running countdown, or null.</summary>
    public static CountdownWindowCtrl? instance => Single<CountdownWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<CountdownWindowCtrl>.It = this;
        base.SetOptions(options);
        // With options of another type no countdown starts, so the window does not close by
        // itself.
        if (options is CountdownWindowOptions own) Run(Count(own.countdownTime));
    }

    /// <summary>
    /// A duration of 3 shows 3, 2 and 1, one second each. Zero or less closes the window without
    /// showing a number.
    /// </summary>
    IEnumerator<Wait> Count(int left)
    {
        for (; left > 0; left--)
        {
            TimeInfo.Text = $"{left}";
            UiSounds.Play(left == 1 ? "count_down_tick_last" : "count_down_tick");
            Tween(1.5f, 1, 0.3f, size => TimeInfo.Scale = new(size), Ease.BackOut);
            // Fades in slightly less than the one second per number, so that it ends before the
            // next fade begins.
            Tween(1, 0, 0.95f, alpha => TimeInfo.Alpha = alpha, Ease.QuadIn);
            yield return Wait.Seconds(1);
        }
        Close();
    }
}
