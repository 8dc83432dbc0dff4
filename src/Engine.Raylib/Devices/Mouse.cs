using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Reads the mouse or touchpad. Can only be created when the window is open.</summary>
sealed class Mouse
{
    readonly DeviceButton _left = new();
    readonly PressCounter _presses = PressCounter.Open();

    public void Feed(App app)
    {
        var at = RL.GetMousePosition() * RL.GetWindowScaleDPI();
        app.Pointer.Feed(new(at.X, app.Screen.Pixels.Y - at.Y),
            _left.See(RL.IsMouseButtonDown(MouseButton.Left), _presses.Take()), RL.GetMouseWheelMove());
        RL.SetMouseCursor(app.Pointer.Over is Field ? MouseCursor.IBeam : MouseCursor.Default);
    }

    /// <summary>Discards the presses counted while the player used another program, or while a tool controlled the game.</summary>
    public void Forget()
    {
        _presses.Take();
        _left.Forget();
    }
}
