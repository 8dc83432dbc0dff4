/*
 * Drives message windows, floating messages and the back key through game.Hub, then reads the
 * result from the controls on the screen. Each test builds its own Layered, opens something and
 * lets Stage.Play run the clock through the window transition before it presses or clicks. Answers
 * are collected by callbacks, so both a missing and a repeated answer show up in the comparison.
 * Some tests leave out the waiting on purpose, to send input while a window is still moving.
 */
namespace Game.Tests;

public class MessageTests
{
    /// <summary>
    /// The expected number is the position in the button list, so "Yes" gives 2, and Enter gives
    /// the same because it stands for the last button. Closing without a choice reports -1. Null
    /// means that no answer arrives at all: a click on the mask leaves the question open.
    /// </summary>
    [Theory]
    [InlineData("Later", 0)]
    [InlineData("No", 1)]
    [InlineData("Yes", 2)]
    [InlineData("Enter", 2)]
    [InlineData("CloseButton", -1)]
    [InlineData("back key", -1)]
    [InlineData("mask", null)]
    public void A_question_reports_the_index_of_the_clicked_button_once(string pressed, int? expected)
    {
        using Layered game = new();
        // A list rather than a single variable, because a second answer to the same question has
        // to make the test fail.
        List<int> answers = [];
        game.Hub.Confirm("Sell it?", "You get 4,000 back.", ["Later", "No", "Yes"], answers.Add);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        for (int i = 0; i < 3; i++) Press(); // also during the closing animation
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Press();

        // Only null leads to an empty list; -1 is an answer like the others.
        Assert.Equal(expected is { } answer ? [answer] : [], answers);
        // The window shows its title in capitals, so the search must use them too. It may still
        // exist only in the mask case.
        Assert.Equal(expected is null, game.App.Screen.All<MessageWindowCtrl>().Exists(static window => window.Title!.Text == "SELL IT?"));

        void Press()
        {
            // Once the window is gone, Down returns null and a button press does nothing, which
            // lets the same helper run after closing. The close button is found by identity
            // instead of by a text.
            if (pressed == "back key") game.PressBack();
            else if (pressed == "Enter") game.Press(Key.Enter);
            else if (pressed == "mask") game.Stage.Click(game.App.Screen.Down<WindowMaskCtrl>()!.Node);
            else if (game.App.Screen.Down<MessageWindowCtrl>() is { } window)
                game.Stage.Click(window.Node.All<Button>()
                    .Find(it => it.Text == pressed || it == window.CloseButton && pressed == "CloseButton")!);
        }
    }

    /// <summary>
    /// The message has 160 * 19 + 3 = 3,043 characters, far more than fits at 960 x 640. A null
    /// title is tested as well, since the layout must hold with and without one.
    /// </summary>
    [Theory]
    [InlineData("Exit Game?")]
    [InlineData(null)]
    public void Long_messages_can_be_read_and_answered_on_the_smallest_screen(string? title)
    {
        using Layered game = new(960, 640);
        game.App.Root.Attach<AutoScale>().Init();
        game.Hub.ShowMessageWindow(title, string.Concat(Enumerable.Repeat("What a long story. ", 160)) + "End",
            [new() { text = "No" }, new() { text = "Yes" }], null);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        var window = game.Open<MessageWindowCtrl>();
        foreach (var button in window.Node.All<Button>())
        {
            // One corner goes through world coordinates into those of the screen, because the
            // button is nested in the window. The opposite corner follows by adding the button's
            // size, and both have to lie inside the screen.
            var corner = game.App.Screen.ToLocal(button.ToWorld(new(button.Area.X, button.Area.Y, 0)));
            Assert.True(game.App.Screen.Area.Contains(new(corner.X, corner.Y))
                && game.App.Screen.Area.Contains(new(corner.X + button.Size.X, corner.Y + button.Size.Y)), button.Text);
        }
        Assert.False(window.Message.IsCramped);
        // An end above 0 shows that the page can be scrolled, which is how the text stays readable
        // without being cramped.
        Assert.True(window.Page.End > 0);
        // The callback is null here, so closing must also work when nobody listens for the answer.
        game.Stage.Click(window.CloseButton!);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Empty(game.App.Screen.All<MessageWindowCtrl>());
    }

    /// <summary>
    /// Each string becomes one button, and "Cancel" is put in front of them. The first case
    /// therefore has four buttons side by side, two of them with two lines of text.
    /// </summary>
    [Theory]
    [InlineData("Train: 12,492", "119 Diamonds\n[All Units]", "111 Diamonds\n[Mercs Only]")]
    [InlineData("119 Diamonds\n[All Units]", "111 Diamonds\n[Mercs Only]")] // during a fight
    [InlineData("Train: 12,492", "119 Diamonds")] // all bosses are ready
    public void Price_buttons_have_enough_room_for_their_text(params string[] prices)
    {
        using Layered game = new(960, 640);
        game.App.Root.Attach<AutoScale>().Init();
        game.Hub.ShowMessageWindow("Quick Ready Units?", "Zovor", [new() { text = "Cancel" }, .. prices.Select(static text =>
            new MessageWindowButtonOptions { text = text, icon = text.StartsWith("Train") ? "icon_product" : "gem" })], null);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        var labels = game.Open<MessageWindowCtrl>().Node.All<Label>();
        // Comparing the texts with an empty list, instead of counting, makes a failure name the
        // labels that are too narrow.
        Assert.Equal([], labels.Where(static label => label.IsCramped).Select(static label => label.Text));
    }

    [Fact]
    public void The_enter_key_does_not_confirm_a_purchase()
    {
        using Layered game = new();
        // The balance must be set before ConfirmPrice is called. A price of 31 is one too many and
        // opens no message window, while 30 uses up the balance exactly and is allowed.
        User.instance.stats.specialCash = 30;
        int paid = 0;
        game.Hub.ConfirmPrice("New Name", "Vera?", 31, () => paid++);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Null(game.App.Screen.Down<MessageWindowCtrl>()); // the player has too few diamonds
        game.Hub.ConfirmPrice("New Name", "Vera?", 30, () => paid++);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        game.Press(Key.Enter);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        var window = game.Open<MessageWindowCtrl>();
        Assert.Equal(0, paid);
        // Enter has left the window open, so the purchase still needs this click on the button
        // that carries the price.
        game.Stage.Click(window.Node.All<Button>().Single(static button => button.Text == "30 Diamonds"));
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Equal(1, paid);
    }

    /// <summary>
    /// Enter picks the last button, index 1 of two, and Escape reports -1. The text field had the
    /// focus before, so its Done event would fire if Enter still reached it.
    /// </summary>
    [Theory]
    [InlineData(Key.Enter, 1)]
    [InlineData(Key.Escape, -1)]
    public void A_question_takes_the_keyboard_focus_from_a_text_field(Key key, int expected)
    {
        using Layered game = new();
        string sent = "", answers = "";
        Field chat = game.App.Screen.Add(new Field { Style = Styles.Input, Width = 200, Height = 50 });
        chat.Done += text => sent += text;
        chat.Focus();
        game.Hub.Confirm("Exit Game?", "", ["Cancel", "Yes"], answer => answers += answer);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        game.Press(key);
        // Answers are appended as text, so a doubled answer would read "11" instead of "1".
        Assert.Equal(("", $"{expected}"), (sent, answers));
    }

    [Fact]
    public void The_last_answer_is_highlighted()
    {
        using Layered game = new();
        game.Hub.Confirm("Exit game?", "Are you sure?", ["Cancel", "Yes"], null);
        var window = game.Open<MessageWindowCtrl>();
        Assert.Equal("EXIT GAME?", window.Title!.Text);
        // Frames are compared in button order: the plain one for "Cancel", the highlighted one for
        // "Yes".
        Assert.Equal([Styles.Plain.Frame, Styles.Go.Frame],
            window.ButtonList.GetInstances().Select(static row => ((MessageWindowButtonCtrl)row).Button.Frame));
    }

    [Fact]
    public void The_request_to_wait_disappears_when_the_result_is_announced()
    {
        using Layered game = new();
        game.Hub.ShowPleaseWait();
        game.Stage.Play(0.2f);
        game.Hub.Flier("Template Saved!");
        game.Stage.Play(0.5f);
        // Single fails when another floating message is still on the screen as well as when the
        // announcement is missing.
        Assert.Equal("Template Saved!", Assert.Single(game.App.Screen.All<FlierCtrl>()).Message.Text);
    }

    [Fact]
    public void Consecutive_duplicates_of_a_floating_message_are_skipped()
    {
        using Layered game = new();
        string said = "";
        // Other window events add an empty text, so the string holds just the messages that were
        // really shown, in order.
        TutorialOverlayManager.instance!.OnWindowEvent += (what, flier) => said += what == "ShowWindow"
            ? flier.GetOptions<FlierOptions>()!.message : "";
        game.App.Clock.Scale = 0; // the interval is measured in real time
        // The number is the pause before the message. "A" is shown at once and again after 1.5 s,
        // but skipped after 0.5 s. "B" differs and is shown; the next "A" follows "B" and is shown
        // too, and its repetition after 0.1 s is skipped. That gives "AABA".
        foreach (var (text, after) in new[] { ("A", 0), ("A", 1.5f), ("A", 0.5f), ("B", 0.1f), ("A", 0.1f), ("A", 0.1f) })
        {
            game.Stage.Play(after);
            game.Hub.Flier(text);
        }
        Assert.Equal("AABA", said);
        game.Stage.Play(0.25f);
        var heights = game.App.Screen.All<FlierCtrl>().Select(static flier => flier.Node.Offset.Y);
        Assert.Equal(3, heights.Distinct().Count()); // they do not overlap
        game.Stage.Play(4);
        Assert.Empty(game.App.Screen.All<FlierCtrl>());

        const string Long = "No Firebird left! Select another unit.";
        game.Hub.Flier(Long);
        // This pause is longer than the 1.5 s after which the short "A" was shown again, yet the
        // repetition is skipped. The interval is therefore not the same for every text.
        game.Stage.Play(2.3f);
        game.Hub.Flier(Long);
        Assert.Single(game.App.Screen.All<FlierCtrl>()); // the first one can still be read
    }

    [Fact]
    public void The_back_key_closes_the_top_window_and_finally_asks_to_exit()
    {
        using Layered game = new();
        game.App.Root.Attach<MenuKeys>();
        game.Windows.ShowWindow(Templates.MessageWindow, new MessageWindowOptions { title = "below", closableOnExitButton = true });
        game.Hub.Alert("above", "");
        game.PressBack(); // ignored during the opening animation, and not passed on to another window
        Assert.Equal("BELOW ABOVE", Titles());
        game.PressBack();
        Assert.Equal("BELOW", Titles());
        game.Hub.ShowDealerMessageWindow("Tap to go on", "OK");
        game.PressBack();
        Assert.Equal("BELOW", Titles()); // only closes the message of the guide
        // This press has to reach "below", which works only if the previous one really removed the
        // message of the guide.
        game.PressBack();
        Assert.Equal("", Titles());
        game.PressBack();
        Assert.Equal("EXIT GAME?", Titles());
        game.PressBack();
        Assert.Equal("", Titles());

        // Plays the transition before it reads the titles, so calling it also moves time forward.
        // A PressBack after it meets windows that have finished opening or closing.
        string Titles()
        {
            game.Stage.Play(Layered.WindowTransitionSeconds);
            return string.Join(" ", game.App.Screen.All<ClosableWindowCtrl>().Select(static window => window.Title?.Text));
        }
    }
}
