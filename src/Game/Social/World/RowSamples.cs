/*
 * Samples for the rows of the chat and event walls, and for the world window opened at either tab.
 * The row samples turn invented text into a feed item with MadeUpLine and show it at a fixed
 * width.
 */
namespace Game;

sealed class CommentRowSample : Sample<CommentRowCtrl>
{
    /// <summary>
    /// Combines wrapping text, emoji and nine digits, the length to which CommentRowCtrl pads a
    /// player code.
    /// </summary>
    const string Long = "Thanks for the crate! It landed on the roof I like least, and now I have none that I like 🎁🎁🎁 123 456 789";

    protected override void Fill(CommentRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 760);
        made.Show(MadeUpLine.Create(isLong, isLong ? Long : "The docks are ours tonight 😎🔥"));
    }
}

sealed class EventRowSample : Sample<EventRowCtrl>
{
    protected override void Fill(EventRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        const string Long =
            "Maximilian the Unforgettable took everything that was not nailed down from Maximilian the Even Less Forgettable.";
        string text = isLong ? Long : "Vera raided Rusty Anchor.";
        // "mansion" is a kind that can have a visit button, and 0 stars hides the star label;
        // "raid" has no button but shows three stars.
        made.Show(MadeUpLine.Create(isLong, text, new() { ["t"] = isLong ? "mansion" : "raid", ["st"] = isLong ? 0 : 3 }));
    }
}

sealed class WorldWindowSample : Sample
{
    public override void Open(UIController hub) => hub.ShowWorldChatWindow("shoutbox");
}

sealed class WorldEventsSample : Sample
{
    public override void Open(UIController hub) => hub.ShowWorldChatWindow("events");
}
