/*
 * Tests the window layers: the queue, windows outside it, singletons, masks, and how a full-screen
 * window hides the scene. Show asks the window layer for a plain test window, and CloseTop waits,
 * closes the topmost one and waits again. By default a window waits in the queue until the one
 * before it has closed; noQueue opens it at once above the others. The windowId in the options has
 * no effect on the order and serves the tests to tell windows apart. Openings and closings are
 * animated, so a check made without playing frames sees a state in between.
 */
namespace Game.Tests;

public class LayerTests
{
    [Fact]
    public void Queued_windows_open_one_after_another_with_a_short_delay()
    {
        using Layered game = new();
        List<(string, double)> told = [];
        game.Windows.OnWindowEvent += (what, window) => told.Add(($"{what} {window.GetOptions()!.windowId}", game.App.Clock.Time));

        foreach (string id in new[] { "A", "B", "C" }) Show(game, id);
        Assert.Equal("A", Layered.VisibleWindowIds(game.Windows));
        double gone = 0;
        // Only A is watched: the handler belongs to this window, and B is created after A has
        // closed.
        game.Open<ClosableWindowCtrl>().OnClose += _ => gone = game.App.Clock.Time;
        CloseTop(game);
        Assert.Equal("B", Layered.VisibleWindowIds(game.Windows));
        CloseTop(game);
        CloseTop(game);

        Assert.Equal(["ShowWindow A", "CloseWindow A", "ShowWindow B", "CloseWindow B", "ShowWindow C", "CloseWindow C"],
            told.Select(static it => it.Item1));
        // Entry 2 is "ShowWindow B". It must come at least 0.1 seconds after A has gone, with two
        // frames of tolerance because times advance in whole frames.
        Assert.InRange(told[2].Item2 - gone, 0.1, 0.1 + 2 * TestGame.Frame);
        Assert.Equal(0, game.Windows.GetWindowCount());
    }

    [Fact]
    public void A_window_inserted_as_next_opens_before_the_queued_ones()
    {
        using Layered game = new();
        Show(game, "A");
        Show(game, "B");
        Show(game, "D", insertAsNext: true);
        // Only one window can hold the next place: the queue goes from B to D, B and then to E, B,
        // and D is never shown.
        Show(game, "E", insertAsNext: true); // replaces D
        CloseTop(game);
        Assert.Equal("E", Layered.VisibleWindowIds(game.Windows));
        CloseTop(game);
        Assert.Equal("B", Layered.VisibleWindowIds(game.Windows));
        CloseTop(game);
        Assert.Equal("", Layered.VisibleWindowIds(game.Windows));
    }

    [Fact]
    public void Windows_outside_the_queue_open_at_once_and_do_not_affect_it()
    {
        using Layered game = new();
        Show(game, "A");
        Show(game, "B");
        Show(game, "X", noQueue: true);
        Assert.Equal("A X", Layered.VisibleWindowIds(game.Windows));
        CloseTop(game);
        // Closing X must not be taken for the end of A, or B would open here.
        Assert.Equal("A", Layered.VisibleWindowIds(game.Windows));
    }

    [Fact]
    public void Quick_presses_of_the_back_key_close_one_window_each()
    {
        using Layered game = new();
        foreach (string id in new[] { "A", "B", "C" }) Show(game, id, noQueue: true);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        // The second press comes while C is still closing. It has to go to B instead of being lost
        // or closing C twice, so only A remains.
        for (int i = 0; i < 2; i++) game.PressBack();
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Equal("A", Layered.VisibleWindowIds(game.Windows));
    }

    /// <summary>
    /// At 0.1 seconds the opening animation still runs. Minimizing has to take over from it, or
    /// both would change alpha and scale at the same time.
    /// </summary>
    [Theory]
    [InlineData(0.1f)] // during the opening animation
    [InlineData(1)]
    public void A_minimized_window_can_be_restored_and_closed(float after)
    {
        using Layered game = new();
        Show(game, "A");
        game.Stage.Play(after);
        var window = game.Open<ClosableWindowCtrl>();
        foreach (bool isAway in new[] { true, false })
        {
            window.Minimize(isAway);
            game.Stage.Play(Layered.WindowTransitionSeconds);
            // Minimizing hides the window by alpha alone; the scale must end at 1 in both
            // directions.
            Assert.Equal((isAway ? 0 : 1, 1), (window.Node.Alpha, window.Node.Scale.X));
        }
        // A restored window must react to the back key again.
        game.PressBack();
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.True(window.IsGone);
    }

    [Fact]
    public void Queued_windows_can_be_removed_but_not_the_open_one()
    {
        using Layered game = new();
        foreach (string id in new[] { "A", "B", "A", "C" }) Show(game, id);
        game.Windows.RemoveCache("A");
        // The open A counts as well: A, B and C are left, and only the waiting second A is
        // dropped.
        Assert.Equal(3, game.Windows.GetWindowCount());
        game.Windows.RemoveWindowQueue();
        Assert.Equal(1, game.Windows.GetWindowCount());
        Assert.Equal("A", Layered.VisibleWindowIds(game.Windows));
    }

    [Fact]
    public void Missing_failing_or_destroyed_windows_do_not_block_the_queue()
    {
        using Layered game = new();
        // The five requests cover a missing creator, a callback that throws, a window that closes
        // itself while it is set up, one destroyed from outside, and a normal one. The queue must
        // move on after each of the first four.
        game.Windows.ShowWindow(null, new() { windowId = "missing" });
        game.Windows.ShowWindow(Plain,
            new() { windowId = "broken", initCallback = static _ => throw new InvalidOperationException("No data.") });
        game.Windows.ShowWindow(Plain, new() { windowId = "empty", initCallback = static window => window.Close() });
        Show(game, "gone");
        Show(game, "last");
        game.Stage.Play(1);
        // The window "broken" opens from the queue, so its exception reaches no caller and is
        // found among the stage's failures. The missing creator adds no failure of its own.
        Assert.Contains("No data.", Assert.Single(game.Stage.TakeFailures()), StringComparison.Ordinal);
        Assert.Equal("gone", Layered.VisibleWindowIds(game.Windows));
        // The queue must notice that the node is gone, since no closing animation reports it.
        game.Open<ClosableWindowCtrl>().Node.Destroy(); // without calling Close
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Equal("last", Layered.VisibleWindowIds(game.Windows));
    }

    [Fact]
    public void A_window_that_fails_to_open_leaves_no_mask_behind()
    {
        using Layered game = new();
        // Here nothing else is open, so the window is created inside ShowWindow and the caller
        // gets the exception. The window and its mask must be cleaned up all the same, on both
        // layers.
        foreach (var layer in new BaseWindowManager[] { game.Windows, MetroOverlayManager.instance! })
            Assert.Throws<InvalidOperationException>(() => layer.ShowWindow(Plain,
                new() { initCallback = static _ => throw new InvalidOperationException("No data.") }));
        game.Stage.Play(1);
        Assert.Empty(game.App.Screen.All<WindowMaskCtrl>()); // no mask blocks the player's clicks
        Assert.Equal(0, MetroOverlayManager.instance!.GetWindowCount());
    }

    [Fact]
    public void A_singleton_window_is_reused_with_new_options()
    {
        using Layered game = new();
        Show(game, "first", singleton: "panel");
        var kept = game.Open<ClosableWindowCtrl>();
        CloseTop(game);
        // Closing a singleton only deactivates its node; it lives on until DestroySingleton.
        Assert.False(kept.Node.Active);
        Show(game, "second", singleton: "panel");
        // The panel is still open as "second". The request takes over the same window and only
        // exchanges its options, so a single close is enough to bring the count to 0.
        Show(game, "third", singleton: "panel", noQueue: true);
        Assert.Same(kept, game.Open<ClosableWindowCtrl>());
        Assert.Equal("third", kept.GetOptions()!.windowId);
        CloseTop(game);
        Assert.False(game.Windows.IsActiveWindowExitCancellable());
        Assert.Equal(0, game.Windows.GetWindowCount());
        game.Windows.DestroySingleton("panel");
        Assert.True(kept.IsGone);
    }

    [Fact]
    public void The_mask_is_directly_below_the_topmost_window_that_needs_one()
    {
        using Layered game = new();
        Show(game, "A", noQueue: true);
        Show(game, "bare", noQueue: true, hasMask: false);
        Show(game, "B", noQueue: true);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        // The bar stands for the mask. There is one mask for the whole layer, and it moves: when C
        // opens it goes from below B to below C, and back when C closes. A window without a mask
        // never attracts it, so none is left when only "bare" remains.
        Assert.Equal("A bare | B", Order());
        Close("A");
        Assert.Equal("bare | B", Order());
        Show(game, "C", noQueue: true);
        Assert.Equal("bare B | C", Order());
        Close("C");
        Assert.Equal("bare | B", Order());
        Close("B");
        Assert.Equal("bare", Order());

        void Close(string id)
        {
            game.Windows.Node.All<ClosableWindowCtrl>().Find(window => window.GetOptions()!.windowId == id)!.Close();
            game.Stage.Play(Layered.WindowTransitionSeconds);
        }

        string Order()
        {
            List<string> order = [];
            // Children come from the lowest to the topmost. Inactive ones are skipped, and a node
            // without a window controller is taken for the mask.
            foreach (var node in game.Windows.Node.Children)
                if (node.Active) order.Add(node.Get<ClosableWindowCtrl>()?.GetOptions()!.windowId ?? "|");
            return string.Join(" ", order);
        }
    }

    [Fact]
    public void Closing_a_window_stops_its_tweens_and_delayed_calls()
    {
        using Layered game = new();
        // The layers' own start must be over before the count is taken, or its end would distort
        // the comparison.
        game.Stage.Play(Layered.WindowTransitionSeconds);
        int busy = game.App.Busy;
        Show(game, "A");
        var window = game.Open<ClosableWindowCtrl>();
        window.Tween(0, 1, 60, static _ => { }).Repeat(1000);
        window.After(60, static () => Assert.Fail("It is gone."));
        CloseTop(game);
        Assert.True(window.IsGone);
        // The tween and the call last far longer than the test plays, so the Fail above would not
        // run in time. A leftover shows only in the number of busy entries.
        Assert.Equal(busy, game.App.Busy);
    }

    [Fact]
    public void A_full_screen_window_hides_the_scene_below_it()
    {
        using Layered game = new();
        List<bool> told = [];
        SceneOverlayManager.instance!.OnFullScreenOverlay += (covered, _) => told.Add(covered);
        // Both windows cover the scene at the same time, but the event is raised only when the
        // covered state changes: true for the first, false after the last has closed, true for the
        // reopened one.
        for (int i = 0; i < 2; i++)
        {
            game.Windows.ShowWindow(static () => Full(), new() { noQueue = true, singleton = $"{i}" });
            game.Stage.Play(Layered.WindowTransitionSeconds);
            Assert.False(SceneOverlayManager.instance.Node.Visible);
        }
        for (int i = 0; i < 2; i++) CloseTop(game);
        Assert.True(SceneOverlayManager.instance.Node.Visible);
        game.Windows.ShowWindow(static () => Full(), new() { noQueue = true, singleton = "0" }); // reuses the first window
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Equal([true, false, true], told);
        game.Windows.ShowWindow(static () => Full(), new() { noQueue = true, animate = false }); // another full-screen window replaces it
        // Closing the older window must not show the scene, because the newer one still covers it.
        game.Windows.Node.All<ClosableWindowCtrl>().First(static window => window.GetOptions() is { singleton: "0" }).Close();
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.False(SceneOverlayManager.instance.Node.Visible);
        Assert.False(game.App.Scene.IsWindowOpening);

        static ClosableWindowCtrl Full()
        {
            var window = Plain();
            window.Node.Attach<ClosableWindowFullScreenCtrl>();
            return window;
        }
    }

    /// <summary>
    /// Creates a new window on each call. It is passed as the creator, so the layer decides when it
    /// runs, and for a reused singleton it does not run again.
    /// </summary>
    static ClosableWindowCtrl Plain() => new Box { Width = 200, Height = 100, Anchor = Anchor.Center }.Attach(new ClosableWindowCtrl());

    /// <summary>
    /// The windows can be closed with the back key, which the tests that call PressBack depend on.
    /// </summary>
    static void Show(
        Layered game, string id, bool noQueue = false, bool insertAsNext = false, bool hasMask = true, string? singleton = null) =>
        game.Windows.ShowWindow(Plain, new()
        {
            windowId = id, noQueue = noQueue, insertAsNext = insertAsNext,
            hasMask = hasMask, singleton = singleton, closableOnExitButton = true,
        });

    /// <summary>
    /// The first wait lets a queued window open, the second lets the closed one disappear and the
    /// next one open. The last controller in the list belongs to the topmost window; without an
    /// open window the index throws.
    /// </summary>
    static void CloseTop(Layered game)
    {
        game.Stage.Play(Layered.WindowTransitionSeconds);
        game.Windows.Node.All<ClosableWindowCtrl>()[^1].Close();
        game.Stage.Play(Layered.WindowTransitionSeconds);
    }
}
