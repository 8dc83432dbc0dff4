using System.Text;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// The keys that the game knows. raylib tells them by their place, as on an American keyboard; where the letters of shortcuts lie
/// on the player's own is learned from what he writes.
/// </summary>
sealed class Keyboard
{
    static readonly (Key Key, KeyboardKey[] Devices)[] Places =
    [
        (Key.Escape, [KeyboardKey.Escape]), (Key.Enter, [KeyboardKey.Enter, KeyboardKey.KpEnter]), (Key.Space, [KeyboardKey.Space]),
        (Key.Backspace, [KeyboardKey.Backspace]), (Key.Delete, [KeyboardKey.Delete]), (Key.Tab, [KeyboardKey.Tab]),
        (Key.Left, [KeyboardKey.Left]), (Key.Right, [KeyboardKey.Right]), (Key.Up, [KeyboardKey.Up]), (Key.Down, [KeyboardKey.Down]),
        (Key.Home, [KeyboardKey.Home]), (Key.End, [KeyboardKey.End]),
        (Key.PageUp, [KeyboardKey.PageUp]), (Key.PageDown, [KeyboardKey.PageDown]),
        (Key.Menu, [KeyboardKey.Menu]), (Key.Shift, [KeyboardKey.LeftShift, KeyboardKey.RightShift]),
        (Key.Control, OperatingSystem.IsMacOS() ? [KeyboardKey.LeftSuper, KeyboardKey.RightSuper]
            : [KeyboardKey.LeftControl, KeyboardKey.RightControl]),
    ];

    static readonly (Key Key, KeyboardKey Usual)[] Letters =
        [(Key.A, KeyboardKey.A), (Key.C, KeyboardKey.C), (Key.V, KeyboardKey.V),
            (Key.X, KeyboardKey.X), (Key.Y, KeyboardKey.Y), (Key.Z, KeyboardKey.Z)];

    readonly Dictionary<KeyboardKey, Key?> _learned = []; // null for a letter that is no shortcut
    readonly List<KeyboardKey> _pressed = []; // since the last frame
    readonly StringBuilder _typed = new();

    public void Feed(Keys keys)
    {
        Read();
        foreach (var (key, devices) in Places)
        {
            // let go since, but not before what was struck with it
            bool down = key is Key.Shift or Key.Control && _pressed.Count > 0 && keys.IsHeld(key);
            foreach (var device in devices) down |= IsDown(device);
            keys.Feed(key, down);
        }
        foreach (var (key, usual) in Letters)
        {
            bool down = !_learned.ContainsKey(usual) && IsDown(usual);
            foreach (var (device, letter) in _learned) down |= letter == key && IsDown(device);
            keys.Feed(key, down);
        }
        if (_typed.Length > 0) keys.Feed(_typed.ToString());
    }

    /// <summary>A short stroke may be over before the frame begins.</summary>
    bool IsDown(KeyboardKey device) => RL.IsKeyDown(device) || _pressed.Contains(device);

    void Read()
    {
        _pressed.Clear();
        _typed.Clear();
        for (int key; (key = RL.GetKeyPressed()) != 0;) _pressed.Add((KeyboardKey)key);
        for (int character; (character = RL.GetCharPressed()) != 0;) _typed.Append(new Rune(character));
        if (_pressed.Count != 1 || _typed.Length != 1 || !char.IsAsciiLetter(_typed[0])) return;
        // they belong together
        _learned[_pressed[0]] = Enum.TryParse(char.ToUpperInvariant(_typed[0]).ToString(), out Key shortcut) ? shortcut : null;
    }
}
