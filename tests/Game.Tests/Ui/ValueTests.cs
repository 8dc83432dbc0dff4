/*
 * Checks how values reach the screen: counting numbers, durations, progress rings, emoji and
 * sprite sheets. Most tests put a single control on a TestGame, play a known time and compare the
 * text, colour or sprite it shows. Animated values are often read twice, once on the way and once
 * after the end, to tell an animation from an immediate change.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class ValueTests
{
    static T Put<T>(TestGame stage, Box node) where T : Component, new() => stage.Screen.Add(node).Attach<T>();

    /// <summary>
    /// 9,007,199,254,740,993 is 2^53 + 1, which a double cannot hold, so the final text has to come
    /// from the integer itself. 3,725 s are 1 h, 2 min and 5 s, of which the seconds are dropped.
    /// </summary>
    [Theory]
    [InlineData(1234, false, "x", " pts", "x1,234 pts")]
    [InlineData(9_007_199_254_740_993, false, "", "", "9,007,199,254,740,993")]
    [InlineData(3725, true, "", "", "1h 02m")]
    [InlineData(65, true, "", "", "1m 05s")]
    public void Counters_format_numbers_with_separators_or_as_time(long value, bool isTime, string before, string after, string expected)
    {
        using TestGame stage = new();
        var number = Put<NumberTweenCtrl>(stage, new Label());
        (number.prefix, number.postfix) = (before, after);
        number.FormatAsTime(isTime);
        number.AnimateValue(value, 1);
        stage.Play(0.5f);
        Assert.NotEqual(expected, number.Node.Text);
        stage.Play(0.6f);
        Assert.Equal(expected, number.Node.Text);
    }

    /// <summary>
    /// Smaller units are cut off, not rounded: 86,399 s stay at "23h 59m". Negative values count as
    /// 0, and a second unit of zero is left out, as in "1m". Minutes and seconds in second place
    /// have two digits, hours do not. The last case exceeds the range of int: 34,722 days leave
    /// 19,200 s, which are 5 full hours.
    /// </summary>
    [Theory]
    [InlineData(-5, "0s")]
    [InlineData(59, "59s")]
    [InlineData(60, "1m")]
    [InlineData(185, "3m 05s")]
    [InlineData(9_660, "2h 41m")]
    [InlineData(27_001, "7h 30m")]
    [InlineData(86_399, "23h 59m")]
    [InlineData(108_000, "1d 6h")]
    [InlineData(3_000_000_000, "34722d 5h")]
    public void Durations_are_shown_in_their_two_largest_units(long seconds, string expected) =>
        Assert.Equal(expected, Texts.Time(seconds));

    [Fact]
    public void Setting_a_value_stops_the_counting_animation()
    {
        using TestGame stage = new();
        var number = Put<NumberTweenCtrl>(stage, new Label());
        number.AnimateValue(1000, 2);
        stage.Play(1);
        // Parsing this way accepts no thousands separator, which is fine as long as the number is
        // below 1,000.
        Assert.InRange(int.Parse(number.Node.Text, System.Globalization.CultureInfo.InvariantCulture), 300, 999);
        number.SetValue(5);
        // Runs past the end of the stopped animation, which would otherwise have put 1,000 here.
        stage.Play(2);
        Assert.Equal("5", number.Node.Text);
    }

    [Theory, InlineData(67), InlineData(65)]
    public void A_change_by_one_is_shown_immediately(long value)
    {
        using TestGame stage = new();
        var number = Put<NumberTweenCtrl>(stage, new Label());
        number.SetValue(66);
        number.AnimateValue(value);
        stage.Play(0.1f);
        Assert.Equal($"{value}", number.Node.Text);
    }

    [Fact]
    public void A_counter_keeps_up_with_frequent_changes()
    {
        using TestGame stage = new();
        var number = Put<NumberTweenCtrl>(stage, new Label());
        number.SetValue(900);
        // A new target arrives every 0.2 s. The first three steps are left for the counter to
        // gather speed; from 780 on it may lag by at most 45, one and a half steps.
        for (long left = 870; left >= 600; left -= 30)
        {
            number.AnimateValue(left);
            stage.Play(0.2f);
            if (left < 800) Assert.InRange(int.Parse(number.Node.Text, System.Globalization.CultureInfo.InvariantCulture), left, left + 45);
        }
    }

    /// <summary>
    /// The three colours lie at 0, 0.5 and 1. A progress of 0.25 is halfway between red and yellow,
    /// and 1.7 is limited to the last colour.
    /// </summary>
    [Theory]
    [InlineData(0, 0xFF0000)]
    [InlineData(0.25f, 0xFF8000)]
    [InlineData(0.5f, 0xFFFF00)]
    [InlineData(1.7f, 0x00FF00)]
    public void The_colour_of_a_progress_ring_depends_on_its_progress(float progress, uint color)
    {
        using TestGame stage = new();
        var ring = Templates.ProgressRing.Create(stage.Screen);
        (ring.colors, ring.edgeSparkRadius) = ([new(0xFF0000), new(0xFFFF00), new(0x00FF00)], 10);
        ring.progress = progress;
        // Compares red and green in a single number. The factor 10 keeps an error in one from
        // being cancelled by an equal error in the other.
        Assert.InRange(ring.Filler.Tint.R + ring.Filler.Tint.G * 10 - new Color(color).R - new Color(color).G * 10, -0.05f, 0.05f);
        ring.progress = 0.25f;
        // After a quarter of the circle the tip is exactly to the side, at the distance of
        // edgeSparkRadius.
        Assert.True(Vector2.Distance(new(10, 0), ring.FillerTip!.Offset) < 0.001f);
    }

    [Fact]
    public void A_progress_ring_plays_its_focus_clip_once_per_animation()
    {
        using TestGame stage = new();
        int focused = 0;
        var ring = Templates.ProgressRing.Create(stage.Screen);
        // Replaces the animator by one whose "focus" clip merely counts how often it is played.
        ring.Animator =
            ring.Node.Attach(new Animator { Motion = new() { ["focus"] = new Clip(0.01f).At<ProgressRingCtrl>(0, _ => focused++) } });
        ring.focusOnProgress = 0.8f;
        ring.AnimateProgress(1, 1);
        stage.Play(1.2f);
        Assert.Equal(1, focused);
        ring.AnimateProgress(0, 0.1f);
        stage.Play(0.3f);
        ring.AnimateProgress(1, 1);
        stage.Play(1.2f);
        // Going back to 0 and rising again past 0.8 together add just one more.
        Assert.Equal(2, focused);
    }

    /// <summary>
    /// Spaces between emoji do not matter, but a single word brings back the normal size, and so
    /// does an empty text.
    /// </summary>
    [Theory]
    [InlineData("docks \U0001F60E\U0001F525", 22)]
    [InlineData("\U0001F60E \U0001F525", 50)]
    [InlineData("\U0001F44D\U0001F389", 50)]
    [InlineData("", 22)]
    public void Messages_with_only_emoji_are_larger(string text, float size)
    {
        using TestGame stage = new();
        var label = stage.Screen.Add(new Label { Style = Styles.Body });
        UnityUIEmoji.SetUITextThatHasEmoji(label, text, 22, 50);
        stage.Play(TestGame.Frame);
        Assert.Equal((text, size), (label.Text, label.FontSize));
        // Emoji in these cases lie above 0xFFFF and take two chars each, so runes are counted.
        // Every one of them must become a letter with a sprite.
        Assert.Equal(text.EnumerateRunes().Count(static rune => rune.Value > 0xFFFF),
            label.Letters.Count(static letter => letter.Sprite is not null));
        // An inactive label is left alone, so it keeps the earlier text.
        label.Active = false;
        UnityUIEmoji.SetUITextThatHasEmoji(label, "hidden");
        Assert.Equal(text, label.Text);
    }

    [Fact]
    public void Flag_emoji_are_one_sprite_and_sprite_sheets_show_one_cell()
    {
        using TestGame stage = new();
        var flag = stage.Screen.Add(new Label { Style = Styles.Body, Text = "🇩🇪❤️" });
        stage.Play(TestGame.Frame);
        // The flag consists of two code points and the heart of a symbol with a variation
        // selector. Each pair becomes one letter, and the sprite is named after both code points.
        Assert.Equal(["1f1e9-1f1ea", "2764-fe0f"], flag.Letters.Select(static letter => letter.Sprite?.Name));
        flag.Text = "👨‍👩‍👧"; // not in the sheet
        stage.Play(TestGame.Frame);
        // The whole joined sequence is replaced by a single question mark, not by one for each
        // person.
        Assert.Equal('?', Assert.Single(flag.Letters).Character);

        Image image = new();
        UISpriteSheet sheet = new() { numberOfColumns = 4, numberOfRows = 2, frameCount = 6, fps = 10, loop = false };
        stage.Screen.Add(image).Attach(sheet);
        stage.Play(2);
        // Six frames at 10 per second end after 0.6 s, and without a loop the last one stays.
        // Frame 5 of four columns is in column 1 of the second row: x = 1 / 4, and y = 0 because y
        // is counted from the bottom.
        Assert.Equal(new(0.25f, 0, 0.25f, 0.5f), image.Cell);
    }
}
