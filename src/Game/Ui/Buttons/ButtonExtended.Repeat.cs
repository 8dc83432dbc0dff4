namespace Game;

/// <summary>Repeats the click while the button is held.</summary>
public partial class ButtonExtended
{
    const float RepeatClickWait = 0.1f;

    Routine? _repeatClickEnumerator;
    bool _isPaused;

    /// <summary>
    /// Stops the repeated clicks, for example while a response is pending. After <see cref="Resume"/>, the button has to be pressed again.
    /// </summary>
    public void Pause() => _isPaused = true;

    public void Resume() => _isPaused = false;

    public void OnRepeatClickMouseDown()
    {
        if (_repeatClickEnumerator is not { IsRunning: true }) _repeatClickEnumerator = Host.Run(RepeatClicks());
    }

    public void OnRepeatClickMouseUp() => _repeatClickEnumerator?.Stop();

    IEnumerator<Wait> RepeatClicks()
    {
        while (this.IsAlive() && !_isPaused && Node.ActiveInTree)
        {
            yield return Wait.Seconds(RepeatClickWait);
            if (this.IsAlive() && Node.ActiveInTree) App.Pointer.Click(Node);
        }
    }
}
