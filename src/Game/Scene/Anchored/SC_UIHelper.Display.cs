namespace Game;

/// <summary>What hangs on the scene makes way for the display: half a sign would peep out from behind it.</summary>
public sealed partial class SC_UIHelper
{
    /// <summary>Units that the plates at the upper edge cover in every mode, and there more where the player is.</summary>
    const float Plates = 60, Player = 94, PlayerWidth = 254;

    /// <summary>Or it has left the screen for the greater part.</summary>
    public static bool IsBehindDisplay(Box sign)
    {
        var seen = sign.Seen;
        return MathF.Abs(seen.Center.X) > sign.App!.Screen.Pixels.X / 2 || GetUnderPlates(sign) > 0
            || PlayModeOverlayWindowCtrl.instance is { } display && display.Covers(seen)
            || MissionModeOverlayWindowCtrl.instance is { } city && city.Covers(seen)
            || SceneItemOptionsWindowCtrl.instance is { } options && options.Covers(seen);
    }

    /// <returns>Units by which it would have to hang lower to be free of the plates at the upper edge.</returns>
    public static float GetUnderPlates(Box sign)
    {
        var screen = sign.App!.Screen;
        var seen = sign.Seen;
        float above = screen.Pixels.Y / 2 - seen.Top, left = screen.Pixels.X / 2 + seen.X;
        return (left < screen.PixelsPerUnit * PlayerWidth ? Player : Plates) - above / screen.PixelsPerUnit;
    }

    /// <summary>Its buttons come and go, most of all with what is chosen.</summary>
    void FollowDisplay()
    {
        const float Moving = 0.4f;
        if (Main.instance is { } main)
        {
            main.OnTimerTick += LookForCrowd;
            main.OnTimerTick += FollowPan;
        }
        parent.eventsHelper.OnSelected += _ =>
        {
            parent.After(Moving, FollowPan, nameof(FollowDisplay));
            SortSceneUIComponents(); // what is let go may have been moved before its neighbours
        };
    }
}
