namespace Game;

/// <summary>What hangs on the scene makes way for the display: half a sign would peep out from behind it.</summary>
public sealed partial class SC_UIHelper
{
    /// <summary>Units that the plates at the upper edge cover in every mode, and there more where the player is.</summary>
    const float Plates = 60, Player = 94, PlayerWidth = 254;

    public static bool IsBehindDisplay(Box sign)
    {
        var screen = sign.App!.Screen;
        var seen = sign.Seen;
        float above = screen.Pixels.Y / 2 - seen.Top, left = screen.Pixels.X / 2 + seen.X;
        return above < screen.PixelsPerUnit * (left < screen.PixelsPerUnit * PlayerWidth ? Player : Plates)
            || PlayModeOverlayWindowCtrl.instance is { } display && display.Covers(seen);
    }

    /// <summary>Buttons of the display come and go, too.</summary>
    void FollowDisplay()
    {
        if (Main.instance is { } main) main.OnTimerTick += FollowPan;
    }
}
