namespace Game.Tests;

/// <summary>Notifications at the side of the screen.</summary>
public sealed class SlideInTests : IDisposable
{
    readonly Layered _game = new();

    string Said => string.Join(" ", _game.App.Screen.All<SlideInPanelItemCtrl>().Select(static item => item.Message.Text));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void News_come_one_after_the_other_and_each_stays_its_time()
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

    [Fact]
    public void News_wait_until_the_player_has_read_what_lies_before_him()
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
    public void News_make_way_for_a_question_that_lies_among_the_displays()
    {
        Tell("early");
        _game.Stage.Play(1);
        Assert.Equal("early", Said);
        _game.Hub.ConfirmDealer("Well, Boss?", ["Yes"], null);
        _game.Stage.Play(1);
        Assert.Equal("", Said);
    }

    [Fact]
    public void News_stay_while_a_few_words_float_by()
    {
        Tell("raided");
        _game.Stage.Play(1);
        _game.Hub.Mention("Goon Ready", "TAP_BELL");
        _game.Stage.Play(0.5f);
        Assert.Equal("raided", Said);
    }

    [Fact]
    public void News_come_from_the_left_only_as_long_as_a_job_is_read_at_the_right()
    {
        var job = Templates.MissionItemWindow.Create(_game.App.Screen);
        Assert.Equal((Anchor.BottomLeft, Motions.SlideInFromLeft), Side());
        job.Node.Destroy();
        Assert.Equal((Anchor.BottomRight, Motions.SlideIn), Side());

        (Anchor, Motion?) Side()
        {
            Tell("news");
            _game.Stage.Play(1);
            var panel = _game.Open<SlideInPanelCtrl>().Node;
            _game.Stage.Play(5);
            return (panel.Anchor, panel.Get<Animator>()!.Motion);
        }
    }

    [Fact]
    public void What_the_player_pushes_away_takes_nothing_from_the_next()
    {
        Tell("first");
        Tell("second");
        _game.Stage.Play(3);
        var panel = _game.Open<SlideInPanelCtrl>();
        _game.Stage.Touch(panel.Node, down: true);
        _game.Stage.Touch(panel.Node, down: true, beside: new(40, 0));
        _game.Stage.Touch(panel.Node, down: false);
        _game.Stage.Play(0.5f);
        Assert.Equal("second", Said);
        _game.Stage.Play(3.2f);
        Assert.Equal("second", Said);
    }

    [Fact]
    public void Twenty_at_once_are_all_seen_within_a_minute_and_hold_up_nobody()
    {
        for (int i = 0; i < 20; i++) Tell($"{i}");
        List<string> seen = [];
        _game.Stage.Play(1);
        _game.Hub.Alert("Wait", "This can't.");
        _game.Stage.Play(0.1f);
        Assert.Equal("WAIT", _game.Open<MessageWindowCtrl>().Title!.Text);
        for (int i = 0; i < 600; i++, _game.Stage.Play(0.1f)) if (Said != "" && !seen.Contains(Said)) seen.Add(Said);
        Assert.Equal(Enumerable.Range(0, 20).Select(static i => $"{i}"), seen);
        Assert.Equal("", Said);
    }

    [Fact]
    public void A_novel_is_cut_to_what_can_be_read_in_passing()
    {
        Tell(string.Concat(Enumerable.Repeat("All mine now! 😎 ", 200)));
        _game.Stage.Play(1);
        Assert.EndsWith("...", Said);
        Assert.InRange(_game.Open<SlideInPanelCtrl>().Node.Size.Y, 80, 220);
    }

    [Fact]
    public void A_click_has_read_them()
    {
        Tell("first");
        _game.Stage.Play(1);
        _game.Stage.Click(_game.Open<SlideInPanelCtrl>().Node);
        _game.Stage.Play(0.5f);
        Assert.Equal("", Said);
    }

    [Fact]
    public void Marks_in_what_players_write_do_nothing()
    {
        Tell("\\u003Csize=90>BUY");
        _game.Stage.Play(1);
        var message = _game.Open<SlideInPanelItemPushMessageCtrl>().Message;
        Assert.Equal("<size=90>BUY", Said.Replace("\u200B", ""));
        Assert.DoesNotContain(message.Letters, letter => letter.Size > message.FontSize);
    }

    [Fact]
    public void Maintenance_counts_down_and_begins_anew()
    {
        _game.Hub.ShowSideInPanelMaintenance();
        _game.Stage.Play(0.1f);
        Assert.Equal("<b>10s</b>", Said);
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
