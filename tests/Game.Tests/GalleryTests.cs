/*
 * Opens templates with sample content on a test stage and inspects the result as a player would
 * see it: whether texts fit, can be read and don't overlap, whether buttons react, and whether
 * closed windows leave work behind. Each test builds a stage, attaches AutoScale, adds a sample
 * and plays one second before it measures anything. The helpers below convert areas into screen
 * coordinates, so boxes from different parents can be compared. Limits are slightly generous,
 * since letters and panels don't line up to the pixel.
 */
using System.Numerics;

namespace Game.Tests;

/// <summary>Opens every template in the smallest and the largest window, with normal and with very long content.</summary>
public sealed class GalleryTests
{
    public static TheoryData<string, int, int, bool> EveryTemplate()
    {
        TheoryData<string, int, int, bool> cases = [];
        // Each combination of template, window size and text length becomes a test case of its
        // own, so a failure names the exact one. New templates are included automatically.
        foreach (string slot in Templates.All.Keys)
            foreach (var (width, height) in Gallery.Sizes)
                foreach (bool isLong in new[] { false, true }) cases.Add(slot, width, height, isLong);
        return cases;
    }

    [Theory, MemberData(nameof(EveryTemplate))]
    public void Every_template_fits_the_screen_and_leaves_nothing_running(string slot, int width, int height, bool isLong)
    {
        WorldClock world = new(new WorldClock().Now); // advances with the frames, so that a slow machine gets the same result
        using var stage = new TestGame(width, height, world);
        stage.App.Root.Attach<AutoScale>().Init();
        var root = Gallery.AddSample(stage.Screen, slot, isLong);
        stage.Play(1);
        // A sample may have closed itself within the first second. Its layout can't be checked
        // then, but the checks for leftover work still apply.
        if (!root.IsGone)
        {
            // Hidden labels and texts scrolled out of a list are left out, since they can neither
            // overlap nor be unreadable.
            var texts = root.All<Label>().Where(static label => label.Letters.Count > 0 && IsSeen(label) && HasVisibleArea(label)).ToList();
            foreach (var label in texts)
            {
                var area = Bounds(label);
                Assert.True(Holds(PanelArea(label), area), $"'{label.Text}' sticks out of its panel");
                // Very long content may be squeezed, but normal content must have enough room.
                Assert.True(isLong || !label.IsCramped, $"'{label.Text}' has too little room");
                Assert.True(Contrast(label) > 1.6f, $"'{label.Text}' can hardly be read: {Contrast(label)}");
                // Texts may touch: an overlap counts only if it is wider than 2 and higher than 5
                // units.
                foreach (var other in texts)
                    if (other != label && Bounds(other) is var taken && taken.Intersect(area) is { Width: > 2, Height: > 5 })
                        Assert.Fail($"'{label.Text}' and '{other.Text}' lie over each other");
            }
        }
        Assert.InRange(CostlyFrames(stage, world), 0, 1); // an open window needs no work in each frame, except once for a clock

        root.Destroy();
        stage.Play(0.1f);
        // Anything still running after its window is gone would keep the app busy, so closing has
        // to stop it.
        Assert.Equal(0, stage.App.Busy);
    }

    [Theory]
    [InlineData("sceneWindow.VisitModeOverlayWindow")]
    [InlineData("popups.RecentAttacksPopupWindowItem")]
    public void Long_names_of_opponents_are_shown_completely(string slot)
    {
        using TestGame stage = new(1024, 600);
        stage.App.Root.Attach<AutoScale>().Init();
        var root = Gallery.AddSample(stage.Screen, slot, isLong: true);
        stage.Play(1);
        // The sample is created again only to learn its name, which relies on Create giving the
        // same name each time.
        string name = SamplePlayer.Create(isLong: true).info.name;
        Assert.Contains(root.All<Label>(), label => label.Text == name && !label.IsCramped);
    }

    [Fact]
    public void Buttons_react_to_clicks_on_everything_that_sticks_out_of_them()
    {
        List<string> ignored = [];
        foreach (string slot in Templates.All.Keys)
        {
            using TestGame stage = new(1280, 720);
            stage.App.Root.Attach<AutoScale>().Init();
            var root = Gallery.AddSample(stage.Screen, slot, isLong: false);
            stage.Play(1);
            if (root.IsGone) continue;
            // A part that is not reachable itself passes no click on, so it has to lie within the
            // area of its button.
            foreach (var button in root.All<Box>().Where(static box => box.Click.Count > 0 && box.IsReachable))
                foreach (var part in button.All<Box>().Where(static part => IsDrawn(part) && !part.IsReachable))
                {
                    // The box of a plain label can be larger than its text, so its letters are
                    // measured instead. Everything else counts with its full area.
                    var area = part is Label { Frame: null } text ? Bounds(text) : InScreen(part, part.Area);
                    // Findings are collected over all templates, so one run reports all of them.
                    if (!Holds(InScreen(button, button.Area), area)) ignored.Add($"{slot}: {part.Name} of {button.Name}");
                }
        }
        Assert.Empty(ignored);

        // Glow, rays and ring images are exempt and may stick out of a button.
        static bool IsDrawn(Box part) => part.IsInView && IsSeen(part)
            && (part.Frame is not null || part is Label { Letters.Count: > 0 } or Image { Sprite.Name: not ("glow" or "rays" or "ring") });
    }

    [Theory]
    [InlineData("PlayerRow", "Level", 8)] // beside the portrait
    [InlineData("sceneWindow.VisitModeOverlayWindow", "PlayerLevelOther", 0)]
    public void The_level_on_a_portrait_is_part_of_it(string slot, string level, float pixelsToTheRight)
    {
        using TestGame stage = new(1280, 720);
        stage.App.Root.Attach<AutoScale>().Init();
        var root = Gallery.AddSample(stage.Screen, slot, isLong: false);
        stage.Play(1);
        // The pointer is only moved, not pressed. If the level were not part of the profile
        // button, the button would not count as hovered at this point.
        stage.MovePointer(root.All<Label>().First(label => label.Name == level), down: false, beside: new(pixelsToTheRight, 0));
        Assert.True(stage.App.Pointer.Hovers(root.Down<ProfileButtonCtrl>()!.ProfileButton!));
    }

    /// <summary>
    /// Returns how many of eight frames allocate memory or need a layout. Frames during a garbage collection
    /// are repeated, because the unused memory that is reserved for this thread would be counted, too.
    /// </summary>
    static int CostlyFrames(TestGame stage, WorldClock world)
    {
        Painter painter = new(new FakeGraphics());
        // The first painting is done before measuring, so what it allocates once is not counted.
        painter.Paint(stage.Screen);
        int costly = 0;
        for (int frames = 0; frames < 8;)
        {
            int passes = stage.App.LayoutPasses, collections = GC.CollectionCount(0);
            // The clock is advanced before the memory is read, so only the step and the painting
            // are measured.
            world.Advance(TimeSpan.FromSeconds(TestGame.Frame));
            long before = GC.GetAllocatedBytesForCurrentThread();
            stage.App.Step(TestGame.Frame);
            painter.Paint(stage.Screen);
            bool allocates = GC.GetAllocatedBytesForCurrentThread() != before;
            // Skips the increment below, so the loop still delivers eight usable frames.
            if (GC.CollectionCount(0) != collections) continue;
            frames++;
            if (allocates || stage.App.LayoutPasses != passes) costly++;
        }
        return costly;
    }

    static bool IsSeen(Node node)
    {
        // One invisible or fully transparent ancestor hides everything below it. Any other alpha,
        // however small, counts as visible.
        for (Node? above = node; above is not null; above = above.Parent)
            if (above is Box { Visible: false } or Box { Alpha: 0 }) return false;
        return true;
    }

    /// <summary>Returns true if a part of the text is visible.</summary>
    static bool HasVisibleArea(Label label) => Bounds(label) is { Width: > 0, Height: > 0 };

    /// <summary>Returns the visible area of a text, in screen coordinates.</summary>
    static Rect Bounds(Label label)
    {
        // Starting with the extremes lets the first letter set both corners. A label without
        // letters would keep them and give a meaningless area, so callers pass only labels that
        // have some.
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < label.Letters.Count; i++)
        {
            var letter = label.AreaOf(i);
            (low, high) = (Vector2.Min(low, new(letter.X, letter.Y)), Vector2.Max(high, new(letter.Right, letter.Top)));
        }
        var area = InScreen(label, new(low.X, low.Y, high.X - low.X, high.Y - low.Y));
        // Each clipping ancestor cuts the area further, so a text outside its list ends up without
        // width or height.
        for (var above = label.Parent as Box; above is not null; above = above.Parent as Box)
            if (above.Clips) area = area.Intersect(InScreen(above, above.Area));
        return area;
    }

    /// <summary>
    /// Returns the area of the nearest panel behind the text. Lists clip their content, so any position is allowed there.
    /// </summary>
    static Rect PanelArea(Label label)
    {
        // A label with a frame of its own is its own panel; otherwise the search starts at its
        // parent.
        for (var above = label.Frame is null ? label.Parent as Box : label; above is not null; above = above.Parent as Box)
        {
            if (above.Clips) return new(-9999, -9999, 19999, 19999);
            if (above.Frame is not null || above is Screen) return InScreen(above, above.Area);
        }
        return default;
    }

    static bool Holds(Rect room, Rect area) =>
        // lines are higher than their letters
        area.X >= room.X - 2 && area.Right <= room.Right + 2 && area.Y >= room.Y - 6 && area.Top <= room.Top + 6;

    /// <summary>
    /// Returns the contrast between letters and background: 1 if they are equal, 21 for black on white. Outlines are ignored.
    /// </summary>
    static float Contrast(Label label)
    {
        // The nearest frame that is more than half opaque counts as background, with the mean of
        // its top and bottom color. White on black gives (1 + 0.05) / (0 + 0.05) = 21; equal
        // colors give 1. Without such a frame the result is 21, so the text passes.
        for (Box? below = label; below is not null; below = below.Parent as Box)
            if (below.Frame is { Top.A: > 0.5f } frame)
            {
                float ground = (Light(frame.Top) + Light(frame.Bottom)) / 2, letters = Light(label.Color);
                return (MathF.Max(ground, letters) + 0.05f) / (MathF.Min(ground, letters) + 0.05f);
            }
        return 21;

        // The weights add up to 1, so white has a light of 1. Green counts most, because eyes are
        // most sensitive to it.
        static float Light(Color color) =>
            0.2126f * MathF.Pow(color.R, 2.2f) + 0.7152f * MathF.Pow(color.G, 2.2f) + 0.0722f * MathF.Pow(color.B, 2.2f);
    }

    static Rect InScreen(Box box, Rect area)
    {
        // Two opposite corners go through world coordinates into those of the screen. This
        // describes the area only while the box isn't rotated, and the box must belong to an app.
        var screen = box.App!.Screen;
        Vector3 low = screen.ToLocal(box.ToWorld(new(area.X, area.Y, 0))), high = screen.ToLocal(box.ToWorld(new(area.Right, area.Top, 0)));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
