namespace Game;

/// <summary>Hides signs above buildings where buttons and counters of the display would partly cover them.</summary>
public sealed partial class SC_UIHelper
{
    /// <summary>
    /// Height in interface units of the plates at the upper edge of the screen:
    /// in general, and within the width of the player's plate on the left.
    /// </summary>
    const float Plates = 60, Player = 94, PlayerWidth = 254;

    /// <summary>
    /// Returns true if a sign should be hidden: buttons or counters cover it, or its centre is beyond the left or right edge of the screen.
    /// </summary>
    public static bool IsBehindDisplay(Box sign)
    {
        var seen = sign.Seen;
        return MathF.Abs(seen.Center.X) > sign.App!.Screen.Pixels.X / 2 || GetPlateOverlap(sign) > 0
            || PlayModeOverlayWindowCtrl.instance is { } display && display.Covers(seen)
            || MissionModeOverlayWindowCtrl.instance is { } city && city.Covers(seen)
            || SceneItemOptionsWindowCtrl.instance is { } options && options.Covers(seen);
    }

    /// <returns>Distance in interface units by which a sign would have to be lower to be free of the plates at the upper edge.</returns>
    public static float GetPlateOverlap(Box sign)
    {
        var screen = sign.App!.Screen;
        var seen = sign.Seen;
        float above = screen.Pixels.Y / 2 - seen.Top, left = screen.Pixels.X / 2 + seen.X;
        return (left < screen.PixelsPerUnit * PlayerWidth ? Player : Plates) - above / screen.PixelsPerUnit;
    }

    /// <summary>Updates the signs once a second and after each selection, because the buttons of the display change.</summary>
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
            SortSceneUIComponents(); // the deselected item may have been moved in front of its neighbours
        };
    }
}
