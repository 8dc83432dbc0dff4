using System.Text;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// Reads the keys that the game uses. raylib reports keys by their position on an American keyboard.
/// The actual positions of the letters for shortcuts are learned from what the player types.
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

    readonly Dictionary<KeyboardKey, Key?> _learned = []; // letters by key, learned from typing; null for a letter without a shortcut
    readonly List<KeyboardKey> _pressed = []; // keys pressed since the last frame
    readonly StringBuilder _typed = new();

    public void Feed(Keys keys)
    {
        Read();
        foreach (var (key, devices) in Places)
        {
            // A modifier key released since the last frame still applies to the keys that were pressed with it.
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

    /// <summary>Returns true if the key is down, or if it was pressed briefly since the last frame.</summary>
    bool IsDown(KeyboardKey device) => RL.IsKeyDown(device) || _pressed.Contains(device);

    void Read()
    {
        _pressed.Clear();
        _typed.Clear();
        for (int key; (key = RL.GetKeyPressed()) != 0;) _pressed.Add((KeyboardKey)key);
        for (int character; (character = RL.GetCharPressed()) != 0;) _typed.Append(new Rune(character));
        if (_pressed.Count != 1 || _typed.Length != 1 || !char.IsAsciiLetter(_typed[0])) return;
        // With one key and one letter, it is clear which key produced the letter.
        _learned[_pressed[0]] = Enum.TryParse(char.ToUpperInvariant(_typed[0]).ToString(), out Key shortcut) ? shortcut : null;
    }
}
