/*
 * Fills the feed widgets with invented content, in a short and a long variant chosen by isLong.
 * Each sample sets a width first, then writes to the widget's parts or calls its methods. The
 * entries come from MadeUpLine, which the samples for backup requests use too.
 */
namespace Game;

/// <summary>Creates feed entries for the samples.</summary>
static class MadeUpLine
{
    /// <summary>
    /// Times count in seconds, so minutes = 7 gives an entry 420 seconds old. The same number, as
    /// text, is the first argument, so entries with equal minutes share it.
    /// </summary>
    public static FeedItem Create(bool isLong, string text, Json? more = null, int minutes = 2, UserBase? from = null) =>
        new($"{minutes}", from ?? SamplePlayer.Create(isLong), (long)User.instance.Now() - 60 * minutes, text, more);
}

sealed class FeedListWidgetSample : Sample<FeedListWidgetCtrl>
{
    protected override void Fill(FeedListWidgetCtrl made, bool isLong)
    {
        if (made.Up<ClosableWindowCtrl>() is not null) return; // windows fill their lists themselves
        SetStandaloneWidth(made, 760);
        made.Node.Height = 260;
        const string Short = "Lost my tower to a man with a cake. ";
        string text = isLong ? string.Concat(Enumerable.Repeat(Short, 8)) : Short;
        // Multiplying by the index gives each row its own age, from 0 to 343 minutes.
        made.Show(Templates.CommentRow, Enumerable.Range(0, 50).Select(i => MadeUpLine.Create(isLong, text, minutes: 7 * i)));
    }
}

sealed class FeedPostWidgetSample : Sample<FeedPostWidgetCtrl>
{
    protected override void Fill(FeedPostWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        if (!isLong) return;
        made.BlocksButton.Active = true;
        made.MessageBox.Text = "The docks are ours tonight 😎🔥 and everybody who wants to come has to bring a car and a sandwich";
        made.OnClickEmojiButton();
    }
}

sealed class MetroInfoLabelSample : Sample<MetroInfoLabelCtrl>
{
    protected override void Fill(MetroInfoLabelCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 420);
        made.Text.Text = isLong ? "Everything that has happened in the neighbourhood lately" : "World Chat";
    }
}
