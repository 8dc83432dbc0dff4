/*
 * Checks which clicks on buttons are handled and which are ignored: delays, locks of one button or
 * of all, held buttons, and windows that ignore clicks just after they open. Time comes from the
 * game's clock, which the tests advance by playing frames, so a click falls within about a frame
 * of its stated moment. Pair supplies two buttons with equal settings and records their clicks in
 * order; the other tests use a full game with windows or a bare stage.
 */
namespace Game.Tests;

public sealed class ButtonTests
{
    /// <summary>Two buttons that record when their click handlers are called.</summary>
    sealed class Pair : IDisposable
    {
        /// <summary>
        /// Property initializers run before this body, so Stage and Heard exist when the buttons
        /// are added.
        /// </summary>
        public Pair(Action<ButtonExtended> set)
        {
            Stage.App.Root.Attach<Main>();
            Stage.App.Root.Attach<ClickFilter>();
            (A, B) = (Add("A", set), Add("B", set));
            Stage.Play(TestGame.Frame);
        }

        public TestGame Stage { get; } = new();
        public ButtonExtended A { get; }
        public ButtonExtended B { get; }
        public List<string> Heard { get; } = [];

        /// <summary>
        /// Plays up to the given time and then clicks. Times must ascend within a test, since a
        /// time that has already passed clicks at once.
        /// </summary>
        public void At(double time, ButtonExtended button)
        {
            while (Stage.App.Clock.Time < time) Stage.Play(TestGame.Frame);
            Stage.App.Pointer.Click(button.Node);
        }

        public void Dispose() => Stage.Dispose();

        ButtonExtended Add(string name, Action<ButtonExtended> set)
        {
            // The settings are applied before the button is attached to its node, so they are in
            // place from the start. B sits at 60, clear of A's width of 50.
            ButtonExtended made = new();
            set(made);
            made.m_OnClick += () => Heard.Add(name);
            Stage.Screen.Add(new Button { Width = 50, Height = 20, Offset = new(name == "A" ? 0 : 60, 0) }).Attach(made);
            return made;
        }
    }

    [Fact]
    public void A_click_is_handled_after_a_delay_and_locks_its_button()
    {
        using Pair pair = new(static button => button.mutliClickLockDuration = 0.5f);
        // A is locked from 1 to 1.5, so its click at 1.3 is dropped, while B has a lock of its
        // own. The click at 1.6 counts, which shows that the dropped one did not extend the lock
        // to 1.8.
        pair.At(1, pair.A);
        Assert.Empty(pair.Heard);
        pair.At(1.3, pair.A);
        pair.At(1.35, pair.B);
        pair.At(1.6, pair.A);
        pair.Stage.Play(0.5f);
        Assert.Equal(["A", "B", "A"], pair.Heard);
    }

    [Fact]
    public void A_global_lock_blocks_all_buttons_and_ignored_clicks_extend_it()
    {
        using Pair pair =
            new(static button => (button.enableGlobalMutliClickLock, button.mutliClickLockDuration, button.clickDelay) = (true, 2, 0));
        pair.At(1, pair.A);
        // B is clicked three times but heard once. Its own lock of 2 seconds outlasts the 0.9
        // seconds between the first and the last of these clicks, so the one that gets through
        // blocks those after it.
        pair.At(1.3, pair.B);
        pair.At(1.6, pair.A); // ignored because of the button's own lock
        pair.At(1.9, pair.B);
        pair.At(2.2, pair.B);
        pair.Stage.Play(0.1f);
        Assert.Equal(["A", "B"], pair.Heard);
    }

    [Fact]
    public void Plain_buttons_respect_the_click_lock_and_report_analytics()
    {
        using Layered game = new();
        __Config.IS_DEV_BUILD = true; // events are only kept in developer builds
        game.Windows.ShowWindow(Templates.MessageWindow, new MessageWindowOptions { title = "Shop", enableAnalyticsButtonClick = true });
        game.Stage.Play(Layered.WindowTransitionSeconds);
        var window = game.Open<MessageWindowCtrl>();
        // Locks the buttons for one second. The single analytics event at the end also shows that
        // the blocked click was not reported.
        ButtonExtended.globalMutliClickTime = game.App.Clock.Time + 1;
        game.Stage.Click(window.CloseButton!);
        Assert.False(window.IsWindowCloseCalled());
        game.Stage.Play(1);
        game.Stage.Click(window.CloseButton!);
        Assert.True(window.IsWindowCloseCalled());
        Assert.Contains("MessageWindow/CloseButton", Assert.Single(Analytics.instance.AnalyticsEventData).eventinfo);
    }

    [Fact]
    public void The_price_below_a_button_is_part_of_it()
    {
        using TestGame stage = new();
        int clicks = 0;
        var option = Templates.OptionButton.Create(stage.Screen);
        option.Show(new("upgrade", "icon_upgrade", "UPGRADE", () => clicks++) { Cost = "720,000" });
        stage.Play(TestGame.Frame);
        // The click lands on the cost row, not on the button proper, and must still reach the
        // handler.
        stage.Click(option.CostRow);
        Assert.Equal(1, clicks);
    }

    /// <summary>Some players double-click everything, as on their desktop.</summary>
    [Fact]
    public void A_double_click_does_not_close_the_window_it_opens()
    {
        using Layered game = new();
        var button = game.App.Screen.Add(new Button { Width = 60, Height = 60, Anchor = Anchor.BottomLeft });
        button.Index = 0;
        int opened = 0;
        button.Click += () =>
        {
            opened++;
            game.Windows.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions { closeOnMaskClick = true, animate = false });
        };
        game.Stage.Play(TestGame.Frame);
        game.Stage.Click(button);
        game.Stage.Play(0.15f);
        // The second press comes 0.15 seconds after the first click, while closeOnMaskClick makes
        // the mask under the pointer a way to close the window. Both its press and its release
        // must be ignored.
        game.Stage.MovePointer(button, down: true, beside: new(3, 0));
        Assert.NotNull(game.App.Pointer.Over!.Get<WindowMaskCtrl>()); // the mask of the new window covers the button
        game.Stage.MovePointer(button, down: false, beside: new(3, 0));
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Equal((1, false), (opened, game.Open<ScrollWindowCtrl>().IsWindowCloseCalled()));
    }

    /// <summary>
    /// Declares no IsExpected and so takes the interface's default, which gives the longest wait of
    /// the cases below.
    /// </summary>
    sealed class Result : ClosableWindowCtrl, IResultWindow;

    sealed class ExpectedResult : ClosableWindowCtrl, IResultWindow
    {
        public bool IsExpected => true;
    }

    sealed class JobResult : ClosableWindowCtrl, IModeWindow;

    [Theory]
    [InlineData("news", 0.1f, false)]
    [InlineData("beside news", 0.1f, false)]
    [InlineData("news while he collects", 0.1f, false)]
    [InlineData("news", 0.5f, true)]
    [InlineData("result of a job", 0.1f, false)]
    [InlineData("result of a job", 0.5f, true)]
    [InlineData("result of a fight", 0.5f, false)] // the player may still be tapping to send units
    [InlineData("result of a fight", 0.9f, true)]
    [InlineData("result of a fight that the player has ended", 0.1f, true)]
    public void Windows_that_open_by_themselves_ignore_clicks_at_first(string what, float after, bool closes)
    {
        using Layered game = new();
        game.Stage.Play(2);
        // A click 0.4 seconds earlier must not make the window pass for an answer to it, so its
        // first clicks are still ignored.
        if (what == "news while he collects")
        {
            game.Stage.Click(game.App.Screen);
            game.Stage.Play(0.4f);
        }
        Template<ClosableWindowCtrl> template = what switch
        {
            "result of a fight" => Page<Result>,
            "result of a fight that the player has ended" => Page<ExpectedResult>,
            "result of a job" => Page<JobResult>,
            _ => Templates.WindowFrame,
        };
        game.Windows.ShowWindow(template, new() { closeOnMaskClick = true });
        game.Stage.Play(after);
        var window = game.Open<ClosableWindowCtrl>();
        // Presses and releases on the close button or, if the window has none, on its node, in
        // whose centre Page puts a button. The offset of -700 aims at the mask instead, which
        // closeOnMaskClick makes a way to close too.
        foreach (bool down in new[] { true, false })
            game.Stage.MovePointer(window.CloseButton ?? window.Node, down, beside: what == "beside news" ? new(-700, 0) : default);
        Assert.Equal(closes, window.IsWindowCloseCalled());

        // Builds a bare window from a controller, with a centred button that calls Close. As a
        // static generic method it converts to a Template for each result type.
        static ClosableWindowCtrl Page<T>() where T : ClosableWindowCtrl, new()
        {
            T made = new();
            Button close = new() { Width = 60, Height = 60, Anchor = Anchor.Center };
            close.Click += made.Close;
            new Box().Attach(made).Node.Add(close);
            return made;
        }
    }

    /// <summary>Otherwise, new players could train many units by accident while the tutorial shows them something else.</summary>
    [Theory]
    [InlineData("nothing is in the way", 3)]
    [InlineData("clicks are locked", 0)]
    [InlineData("a question opens over it", 1)]
    public void Click_locks_and_new_windows_stop_a_held_button(string meanwhile, int expected)
    {
        using Layered game = new();
        var button = game.App.Screen.Add(new Button { Width = 60, Height = 60, Anchor = Anchor.Center });
        button.Index = 0;
        int held = 0, answered = 0;
        // Hold is raised for each repetition while the button is down. In the last case the first
        // repetition opens the question, which stops the others, so the count stays at 1.
        button.Hold += _ =>
        {
            held++;
            if (meanwhile == "a question opens over it") game.Hub.Alert("More?", "");
        };
        game.App.Pointer.Clicked += _ => answered++;
        // This lock ends shortly before the button is released, and still no repetition is
        // expected in the time that is left.
        if (meanwhile == "clicks are locked") ButtonExtended.globalMutliClickTime = game.App.Clock.Time + 0.7f;
        game.Stage.Play(TestGame.Frame);
        game.Stage.MovePointer(button, down: true);
        game.Stage.Play(0.75f);
        game.Stage.MovePointer(button, down: false);
        Assert.Equal((expected, expected), (held, answered)); // each repetition also triggers the click feedback
    }

    [Fact]
    public void A_held_button_repeats_its_click()
    {
        using Pair pair = new(static button => (button.repeatsWhileHeld, button.clickDelay) = (true, 0));
        // With a delay of 0, each repetition is heard at once, so the list counts repetitions and
        // not clicks that are still waiting.
        pair.Stage.MovePointer((Box)pair.A.Node, down: true);
        pair.Stage.Play(0.34f);
        pair.Stage.MovePointer((Box)pair.A.Node, down: false);
        pair.Stage.Play(0.5f);
        Assert.Equal(["A", "A", "A", "A"], pair.Heard); // three while it was held, and one on release
    }

    [Fact]
    public void A_delayed_click_is_still_handled_when_its_button_is_hidden()
    {
        using Pair pair = new(static _ => { });
        // A click waits for the default delay before it is handled, so a button can be hidden or
        // destroyed between the two.
        pair.At(1, pair.A);
        pair.A.Node.Active = false;
        pair.At(1.1, pair.B);
        pair.B.Node.Destroy();
        pair.Stage.Play(1);
        Assert.Equal(["A"], pair.Heard); // A is only hidden, but B is destroyed
    }

    [Fact]
    public void A_legacy_button_is_disabled_while_it_is_locked()
    {
        using TestGame stage = new();
        stage.App.Root.Attach<Main>();
        var button = stage.Screen.Add(new Button { Width = 50, Height = 20 });
        int clicks = 0;
        button.Click += () => clicks++;
        button.Attach(new ButtonExtendedLegacy { mutliClickLockDuration = 1 });
        // The legacy button handles the click at once, without a frame in between, and shows its
        // lock by turning off Interactable.
        stage.App.Pointer.Click(button);
        Assert.Equal((1, false), (clicks, button.Interactable));
        button.Active = false;
        button.Active = true; // a button that is shown again is not locked
        Assert.True(button.Interactable);
        // The second click locks the button again; 1.1 seconds outlast the lock of 1, so it ends
        // up interactable.
        stage.Play(1.1f);
        stage.App.Pointer.Click(button);
        stage.Play(1.1f);
        Assert.Equal((2, true), (clicks, button.Interactable));
    }
}
