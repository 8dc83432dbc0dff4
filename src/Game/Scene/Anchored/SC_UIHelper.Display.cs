namespace Game;

/// <summary>Hides signs above buildings where buttons and counters of the display would partly cover them.</summary>
public sealed partial class SC_UIHelper
{
    /// <summary>
    /// Height in interface units of the plates at the upper edge of the screen, if the display shows the player's counters:
    /// in general, and within the width of the player's plate on the left.
    /// </summary>
    const float Plates = 60, Player = 94, PlayerWidth = 254;

    /// <summary>Width in interface units beside a plate in which signs glide from the height below it to the height next to it.</summary>
    const float Slope = 60;

    readonly List<Rect> _plates = []; // areas of the plates in pixels, if the display has its own
    Box? _plateOwner;

    /// <summary>
    /// Keeps signs clear of the plates of a display without the player's counters, such as the clock of a fight, until it is closed.
    /// </summary>
    /// <param name="display">Null for the display of the hood.</param>
    public void SetPlates(Box? display)
    {
        _plateOwner = display;
        parent.After(0, FindPlates, nameof(SetPlates)); // the sizes are only known after the first layout
    }

    /// <summary>
    /// Returns true if a sign should be hidden: buttons or counters cover it, or its centre is beyond the left or right edge of the screen.
    /// </summary>
    /// <inheritdoc cref="GetPlateOverlap"/>
    public static bool IsBehindDisplay(Box sign, float overhang = 0)
    {
        var seen = sign.Seen;
        return MathF.Abs(seen.Center.X) > sign.App!.Screen.Pixels.X / 2 || GetPlateOverlap(sign, overhang) > 0
            || PlayModeOverlayWindowCtrl.instance is { } display && display.Covers(seen)
            || MissionModeOverlayWindowCtrl.instance is { } city && city.Covers(seen)
            || SceneItemOptionsWindowCtrl.instance is { } options && options.Covers(seen)
            || EditModeWindowAssignCtrl.instance is { } editor && editor.Covers(seen);
    }

    /// <param name="overhang">Interface units by which the content of the sign extends beyond its upper edge.</param>
    /// <returns>Distance in interface units by which a sign would have to be lower to be free of the plates at the upper edge.</returns>
    public static float GetPlateOverlap(Box sign, float overhang = 0)
    {
        var screen = sign.App!.Screen;
        var seen = sign.Seen;
        float unit = screen.PixelsPerUnit, top = seen.Top + overhang * sign.Scale.Y * unit;
        float above = screen.Pixels.Y / 2 - top, left = screen.Pixels.X / 2 + seen.X;
        if (SceneController.instance?.uiHelper is not { _plates: { Count: > 0 } plates })
            return float.Lerp(Player, Plates, Math.Clamp((left / unit - PlayerWidth) / Slope, 0, 1)) - above / unit;
        float overlap = -above;
        foreach (var plate in plates)
        {
            float beside = MathF.Max(plate.X - seen.Right, seen.X - plate.Right) / unit;
            overlap = MathF.Max(overlap, top - float.Lerp(plate.Y, screen.Pixels.Y / 2, Math.Clamp(beside / Slope, 0, 1)));
        }
        return overlap / unit;
    }

    /// <summary>Updates the signs once a second and after each selection, because the buttons of the display change.</summary>
    void FollowDisplay()
    {
        const float Moving = 0.4f;
        if (Main.instance is { } main)
        {
            main.OnTimerTick += LookForCrowd;
            main.OnTimerTick += FindPlates;
            main.OnTimerTick += FollowPan;
        }
        parent.eventsHelper.OnSelected += _ =>
        {
            parent.After(Moving, FollowPan, nameof(FollowDisplay));
            SortSceneUIComponents(); // the deselected item may have been moved in front of its neighbours
        };
    }

    void FindPlates()
    {
        _plates.Clear();
        if (_plateOwner.OrNull() is { } display) AddPlates(display);
    }

    /// <summary>
    /// Adds the visible boxes that are anchored to the upper edge of the display, or their parts if they have no background.
    /// </summary>
    void AddPlates(Box group)
    {
        foreach (var node in group.Children)
        {
            if (node is not Box { Active: true } box || group == _plateOwner && box.Anchor.MinY < 1) continue;
            if (box.Frame is null && box.Children.Length > 0) AddPlates(box);
            else if (box.Size.Y > 0) _plates.Add(box.Seen);
        }
    }
}
