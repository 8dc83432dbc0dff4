using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>The mouse, or a touchpad. The window has to be open.</summary>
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

    /// <summary>The player has worked elsewhere, or a tool has played.</summary>
    public void Forget()
    {
        _presses.Take();
        _left.Forget();
    }
}
