namespace Engine;

/// <summary>
/// The state of a button, updated once per frame. A short press that begins and ends
/// between two frames, such as a tap on a touchpad, still counts as pressed for one frame.
/// </summary>
public sealed class DeviceButton
{
    int _unseen; // presses for which no frame has been reported yet
    bool _seen; // the state reported for the last frame

    /// <param name="isDown">Whether the button is pressed at this moment.</param>
    /// <param name="presses">Number of presses since the last frame; 0 if the operating system does not count them.</param>
    /// <returns>Whether the button counts as pressed in this frame.</returns>
    public bool See(bool isDown, int presses)
    {
        _unseen += presses;
        _seen = _seen ? isDown && _unseen == 0 : isDown || _unseen > 0; // released for one frame between two presses
        if (_seen && _unseen > 0) _unseen--;
        return _seen;
    }

    /// <summary>Discards presses that were counted while the game did not run.</summary>
    public void Forget() => _unseen = 0;
}
