/*
 * Connects the game's clipboard to the system's; a null text becomes empty.
 */
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

sealed class SystemClipboard : Clipboard
{
    public override string Text
    {
        get => RL.GetClipboardText_() ?? "";
        set => RL.SetClipboardText(value);
    }
}
