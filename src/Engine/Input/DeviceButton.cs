namespace Engine;

/// <summary>
/// A button as the game sees it, frame by frame. A quick click or a touchpad's tap begins and ends between two frames: it is seen
/// for one frame all the same.
/// </summary>
public sealed class DeviceButton
{
    int _unseen;
    bool _seen;

    /// <param name="isDown">At this moment.</param>
    /// <param name="presses">How often it went down since the last frame; zero where the system does not count.</param>
    /// <returns>Whether it is down for the game.</returns>
    public bool See(bool isDown, int presses)
    {
        _unseen += presses;
        _seen = _seen ? isDown && _unseen == 0 : isDown || _unseen > 0; // between two presses it is up
        if (_seen && _unseen > 0) _unseen--;
        return _seen;
    }

    /// <summary>What was pressed while nobody looked does not count.</summary>
    public void Forget() => _unseen = 0;
}
