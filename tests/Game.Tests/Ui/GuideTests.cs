/*
 * Covers the messages, questions and tutorial pointer with which the guide leads the player. The
 * tests open them through the hub or the TutorialManager, play frames until the animations are
 * over, then click or press a key and read what the callbacks recorded. Positions are offsets from
 * the centre of a 1280 x 720 screen, with Y growing upwards.
 */
using System.Numerics;

namespace Game.Tests;

public class GuideTests
{
    [Fact]
    public void Long_messages_of_the_guide_are_split_into_pages()
    {
        using Layered game = new();
        int read = 0;
        // The text is cut at "===", which gives "First", a line break and "  Second ". The blank
        // part makes no page, and the others are trimmed.
        game.Hub.ShowFAQDialouges("First===\n===  Second ", callback: () => read++);
        Assert.Equal("First", Said());
        game.Stage.Click(game.Open<DealerMessageWindowCtrl>().FullScreenButton);
        Assert.Equal("Second", Said());
        game.Stage.Click(game.Open<DealerMessageWindowCtrl>().FullScreenButton);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Null(game.App.Screen.Down<DealerMessageWindowCtrl>());
        // One call for each of the two pages, not one for the whole message.
        Assert.Equal(2, read);

        string Said()
        {
            game.Stage.Play(Layered.WindowTransitionSeconds);
            return game.Open<DealerMessagePanelCtrl>().Message.Text;
        }
    }

    /// <summary>
    /// The window is closed after 2 of its 3 seconds or left alone until 6 seconds have passed.
    /// Closing early must cancel the timeout. The timeout only calls the callback: this one does
    /// not close the window, so the window is still open at the end.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_guide_continues_after_a_timeout_unless_closed_before(bool isFaster, int expected)
    {
        using Layered game = new();
        int told = 0;
        game.Hub.ShowDealerMessageWindow(new DealerMessageWindowOptions { autoCloseTimeout = 3, buttonClickCallback = _ => told++ },
            new() { message = "Hey" });
        game.Stage.Play(2);
        if (isFaster) game.Open<DealerMessageWindowCtrl>().Close();
        game.Stage.Play(4);
        Assert.Equal(expected, told);
        Assert.Equal(isFaster, game.App.Screen.Down<DealerMessageWindowCtrl>() is null);
    }

    [Fact]
    public void The_back_key_answers_only_the_topmost_guide_message()
    {
        using Layered game = new();
        string told = "";
        // The question lies below the message and must stay unanswered; a second "upper " would
        // mean that the closing message had taken another key press.
        game.Hub.ConfirmDealer("Tonight?", ["Never", "Sure"], null);
        game.Hub.ShowDealerMessageWindow(new DealerMessageWindowOptions { buttonClickCallback = window => { told += "upper ";
        window.Close(); } }, new() { message = "Hey" });
        game.Stage.Play(Layered.WindowTransitionSeconds);
        for (int i = 0; i < 2; i++) game.PressBack(); // faster than the window can close
        Assert.Equal("upper ", told);
    }

    [Fact]
    public void A_guide_question_reports_the_answer_and_closes()
    {
        using Layered game = new();
        List<int> answers = [];
        game.Hub.ConfirmDealer("Tonight?", ["Never", "Maybe", "Sure"], answers.Add);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        // GetInstance counts from zero, so this is "Maybe", and the same index is what the
        // callback receives.
        game.Stage.Click(game.Open<DealerConfirmPanelCtrl>().ButtonList.GetInstance(1)!.Down<Button>()!);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Equal([1], answers);
        Assert.Null(game.App.Screen.Down<DealerMessageWindowCtrl>());
    }

    [Fact]
    public void The_tutorial_pointer_continues_when_its_target_is_clicked()
    {
        using Layered game = new();
        string told = "";
        var (target, other) = (Add(300), Add(-300));
        target.Click += () => told += "pressed ";
        TutorialManager.instance.ShowPointer(new() { target = target, characterMessage = "This one." }, () => told += "done");
        game.Stage.Play(1);
        // Taking away the target's offset leaves the fingertip relative to the centre of the
        // button.
        var fingertip = game.Open<TutorialWindowMessageItemCtrl>().Content.Offset - new Vector2(300, 0);
        // The button is 100 x 50, so 50 - |x| and 25 - |y| are the distances to its sides, and the
        // smaller one counts. A fingertip at (0, -22) gives min(50, 3) = 3 and passes; a negative
        // value would lie outside the button.
        Assert.InRange(MathF.Min(50 - MathF.Abs(fingertip.X), 25 - MathF.Abs(fingertip.Y)), 0, 5); // at the edge of the target
        // A click elsewhere must not end the step.
        game.Stage.Click(other);
        Assert.Equal("", told);
        game.Stage.Click(target);
        game.Stage.Play(1);
        // The button's own handler runs before the tutorial continues.
        Assert.Equal("pressed done", told);
        Assert.Null(game.App.Screen.Down<TutorialWindowMessageItemCtrl>());

        TutorialManager.instance.ShowPointer(new() { target = target }, () => told = "?");
        game.Stage.Play(1);
        target.Destroy(); // the pointer disappears together with its target
        game.Stage.Play(1);
        // Losing the target ends the pointer without its callback, otherwise the text would be
        // "?".
        Assert.Equal(("pressed done", null), (told, game.App.Screen.Down<TutorialWindowMessageItemCtrl>()));

        Button Add(float x)
        {
            Button made = new() { Style = Styles.Go, Width = 100, Height = 50, Anchor = Anchor.Center, Offset = new(x, 0) };
            made.Click += static () => { };
            // Index 0 puts the button below the overlay layers, so the pointer is drawn above it.
            game.App.Screen.Add(made).Index = 0;
            return made;
        }
    }

    /// <summary>
    /// The text is once below and once above the target, so a hand that keeps to one side would
    /// fail one of the cases.
    /// </summary>
    [Theory, InlineData(-70), InlineData(70)]
    public void The_tutorial_pointer_does_not_cover_text(float y)
    {
        using Layered game = new();
        var target = game.App.Screen.Add(new Button { Style = Styles.Go, Width = 100, Height = 50, Anchor = Anchor.Center });
        Label words = new() { Text = "Tap the Lookout Tower", Width = 400, Height = 40, Anchor = Anchor.Center, Offset = new(0, y) };
        game.App.Screen.Add(words);
        TutorialManager.instance.ShowPointer(new() { target = target });
        game.Stage.Play(1.5f);
        var pointer = game.Open<TutorialWindowMessageItemCtrl>();
        // The hand's offset is relative to the content, so both are added to get its place on the
        // screen. The label is 40 high and reaches 20 from its centre, which leaves at least 20
        // for the hand's own half.
        Assert.True(MathF.Abs(pointer.Content.Offset.Y + pointer.Hand.Offset.Y - y) > 40);
    }

    [Fact]
    public void Tutorial_messages_fit_into_narrow_gaps_between_buttons()
    {
        using Layered game = new();
        // With buttons 50 high, the gap above the target is 90 - 50 = 40 units and the one below
        // it only 60 - 50 = 10.
        var (above, target, below) = (Add(90), Add(0), Add(-60));
        TutorialManager.instance.ShowPointer(new() { target = target, message = "Press to SPEED UP! and get now" });
        game.Stage.Play(1.5f);
        var words = game.Open<TutorialWindowMessageItemCtrl>().Message;
        Assert.All([above, target, below], button => Assert.False(button.Seen.Overlaps(words.Seen)));

        Button Add(float y) => game.App.Screen.Add(
            new Button { Style = Styles.Go, Width = 150, Height = 50, Anchor = Anchor.Center, Offset = new(0, y) });
    }

    [Fact]
    public void Tutorial_messages_near_the_screen_edge_cover_no_buttons()
    {
        using Layered game = new();
        // The target ends at 580 + 45 = 625, only 15 units from the right edge at 640. A message
        // centred on it would leave the screen and has to move left, towards the other button.
        var target = Add(580, 0);
        var other = Add(400, 62); // would not be covered if the message could leave the screen
        TutorialManager.instance.ShowPointer(new() { target = target, message = "Press to SPEED UP! and get now" });
        game.Stage.Play(1.5f);
        var words = game.Open<TutorialWindowMessageItemCtrl>().Message;
        // Offset is the centre of the message, so half its width is added to get its right edge.
        Assert.True(words.Offset.X + words.Size.X / 2 < 640);
        Assert.True(MathF.Abs(words.Offset.Y - other.Offset.Y) > 40);

        Button Add(float x, float y) => game.App.Screen.Add(
            new Button { Style = Styles.Go, Width = 90, Height = 50, Anchor = Anchor.Center, Offset = new(x, y) });
    }
}
