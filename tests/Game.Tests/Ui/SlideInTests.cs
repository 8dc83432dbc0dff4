/*
 * Queues notifications through Tell and checks which one the side panel shows as time is played.
 * The test framework creates a new instance of the class for each test, so _game and its queue
 * start empty and are disposed afterwards. The expected times build on one another: a notification
 * normally stays for about four seconds, and waiting, expiry and dismissal are measured against
 * that.
 */
namespace Game.Tests;

/// <summary>Notifications at the side of the screen.</summary>
public sealed class SlideInTests : IDisposable
{
    readonly Layered _game = new();

    /// <summary>
    /// Joins the texts of all items on the screen, so two notifications at once would read "first
    /// second" and fail the comparisons.
    /// </summary>
    string Said => string.Join(" ", _game.App.Screen.All<SlideInPanelItemCtrl>().Select(static item => item.Message.Text));

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Timeline: "first" is still there at 3.9 s, "second" from 4.9 s to 7.9 s, and nothing at 9.1
    /// s. "late" has a delay of 30 s and is visible at 30.6 s.
    /// </summary>
    [Fact]
    public void Notifications_are_shown_one_at_a_time_for_a_fixed_duration()
    {
        Tell("first");
        Tell("second");
        Tell("late", showDelay: 30);
        _game.Stage.Play(3.9f);
        Assert.Equal("first", Said);
        _game.Stage.Play(1);
        Assert.Equal("second", Said);
        _game.Stage.Play(3);
        Assert.Equal("second", Said);
        _game.Stage.Play(1.2f);
        Assert.Equal("", Said);
        _game.Stage.Play(21.5f);
        Assert.Equal("late", Said);
    }

    /// <summary>
    /// When the message closes, "old" has waited for 23 s and "fresh" for 5 s. Had "old" not
    /// expired, it would come first.
    /// </summary>
    [Fact]
    public void Notifications_wait_for_open_messages_and_old_ones_expire()
    {
        _game.Hub.ShowDealerMessageWindow("Listen, Boss.", "OK");
        Tell("old");
        _game.Stage.Play(18);
        Tell("fresh");
        _game.Stage.Play(5);
        Assert.Equal("", Said);
        _game.Open<DealerMessageWindowCtrl>().Close();
        _game.Stage.Play(2);
        Assert.Equal("fresh", Said);
    }

    [Fact]
    public void Notifications_are_hidden_when_the_guide_asks_a_question()
    {
        Tell("early");
        _game.Stage.Play(1);
        Assert.Equal("early", Said);
        // Only one second has passed, so without the question "early" would still be visible at
        // the next check.
        _game.Hub.ConfirmDealer("Well, Boss?", ["Yes"], null);
        _game.Stage.Play(1);
        Assert.Equal("", Said);
    }

    [Fact]
    public void Queued_notifications_wait_until_the_player_has_closed_the_window()
    {
        Tell("first");
        Tell("second");
        Tell("third");
        _game.Stage.Play(1);
        _game.Hub.ShowDealerMessageWindow("Listen, Boss.", "OK");
        _game.Stage.Play(0.5f);
        // Checks before each step of 0.1 s, for 3 s in total, so that even a brief appearance
        // behind the window is noticed.
        for (int i = 0; i < 30; i++, _game.Stage.Play(0.1f)) Assert.Equal("", Said);
        _game.Open<DealerMessageWindowCtrl>().Close();
        _game.Stage.Play(2);
        // "first" was interrupted after a second and is not shown again; the queue goes on with
        // the next one.
        Assert.Equal("second", Said);
        _game.Stage.Play(4);
        Assert.Equal("third", Said);
    }

    [Fact]
    public void Notifications_stay_visible_during_floating_messages()
    {
        Tell("raided");
        _game.Stage.Play(1);
        _game.Hub.ShowMinorMessage("Goon Ready", "TAP_BELL");
        _game.Stage.Play(0.5f);
        Assert.Equal("raided", Said);
    }

    [Fact]
    public void Notifications_appear_on_the_left_while_a_job_window_is_open()
    {
        var job = Templates.MissionItemWindow.Create(_game.App.Screen);
        Assert.Equal((Anchor.BottomLeft, Motions.SlideInFromLeft), Side());
        // The side is chosen anew for the next notification, so removing the job window is enough
        // to bring it back to the right.
        job.Node.Destroy();
        Assert.Equal((Anchor.BottomRight, Motions.SlideIn), Side());

        (Anchor, Motion?) Side()
        {
            Tell("news");
            _game.Stage.Play(1);
            var panel = _game.Open<SlideInPanelCtrl>().Node;
            // Lets the notification run out, so that the next call of Side measures a new one.
            _game.Stage.Play(5);
            return (panel.Anchor, panel.Get<Animator>()!.Motion);
        }
    }

    [Fact]
    public void Dismissing_a_notification_does_not_shorten_the_next_one()
    {
        Tell("first");
        Tell("second");
        _game.Stage.Play(3);
        var panel = _game.Open<SlideInPanelCtrl>();
        // A swipe: press, move 40 to the side while holding, release.
        _game.Stage.MovePointer(panel.Node, down: true);
        _game.Stage.MovePointer(panel.Node, down: true, beside: new(40, 0));
        _game.Stage.MovePointer(panel.Node, down: false);
        _game.Stage.Play(0.5f);
        Assert.Equal("second", Said);
        // "second" has now been up for about 3.7 s. If it had inherited the time left from
        // "first", it would have vanished long ago.
        _game.Stage.Play(3.2f);
        Assert.Equal("second", Said);
    }

    /// <summary>
    /// At four seconds each, 20 notifications would take 80 s, so a long queue has to be shown
    /// faster. The alert stays open throughout and must not hold them up, unlike a message of the
    /// guide.
    /// </summary>
    [Fact]
    public void Twenty_notifications_are_shown_within_a_minute()
    {
        for (int i = 0; i < 20; i++) Tell($"{i}");
        List<string> seen = [];
        _game.Stage.Play(1);
        _game.Hub.Alert("Wait", "This can't.");
        _game.Stage.Play(0.1f);
        Assert.Equal("WAIT", _game.Open<MessageWindowCtrl>().Title!.Text);
        // Samples 600 times at 0.1 s, which is one minute, and keeps each text once in the order
        // of its first appearance.
        for (int i = 0; i < 600; i++, _game.Stage.Play(0.1f)) if (Said != "" && !seen.Contains(Said)) seen.Add(Said);
        Assert.Equal(Enumerable.Range(0, 20).Select(static i => $"{i}"), seen);
        Assert.Equal("", Said);
    }

    [Fact]
    public void Long_notifications_are_truncated()
    {
        Tell(string.Concat(Enumerable.Repeat("All mine now! 😎 ", 200)));
        _game.Stage.Play(1);
        Assert.EndsWith("...", Said);
        Assert.InRange(_game.Open<SlideInPanelCtrl>().Node.Size.Y, 80, 220);
    }

    [Fact]
    public void A_click_dismisses_a_notification()
    {
        Tell("first");
        _game.Stage.Play(1);
        _game.Stage.Click(_game.Open<SlideInPanelCtrl>().Node);
        _game.Stage.Play(0.5f);
        Assert.Equal("", Said);
    }

    [Fact]
    public void Formatting_tags_in_player_messages_are_shown_as_text()
    {
        // The doubled backslash sends the escape sequence itself, as six characters, and the game
        // turns it into "<". Zero-width spaces keep the tag from taking effect and are removed
        // before comparing. No letter may be larger than the font size.
        Tell("\\u003Csize=90>BUY");
        _game.Stage.Play(1);
        var message = _game.Open<SlideInPanelItemPushMessageCtrl>().Message;
        Assert.Equal("<size=90>BUY", Said.Replace("\u200B", ""));
        Assert.DoesNotContain(message.Letters, letter => letter.Size > message.FontSize);
    }

    [Fact]
    public void The_game_restarts_after_the_maintenance_countdown()
    {
        _game.Hub.ShowSideInPanelMaintenance();
        _game.Stage.Play(0.1f);
        Assert.Equal("<b>10s</b>", Said);
        // The countdown follows the timer ticks, raised by hand here: nine lead from 10s to 1s,
        // and the tenth requests the restart.
        for (int i = 0; i < 9; i++) Main.instance!.OnTimerTick.Raise();
        Assert.Equal("<b>1s</b>", Said);
        Assert.False(_game.App.WantsRestart);
        Main.instance!.OnTimerTick.Raise();
        Assert.True(_game.App.WantsRestart);
    }

    void Tell(string message, float showDelay = 0) => _game.Hub.ShowSlideInPanel(new()
    {
        showDelay = showDelay,
        prefab = Templates.SlideInPanelItemPushMessage,
        options = new SlideInPanelItemPushMessageOptions { message = message },
    });
}
