/*
 * Fills a message window with a short or long question, or asks a real one through the hub.
 */
namespace Game;

sealed class MessageWindowSample : Sample<MessageWindowCtrl>
{
    /// <summary>
    /// Reports 1 for "Take it", or -1 if closed unanswered.
    /// </summary>
    public override void Open(UIController hub) => hub.Confirm(
        "A gift from Vera",
        "Vera sent <color=#FFD45E><b>12,500 cash</b></color> and a note:\n\"The docks are ours. <color=green>Come tonight</color>, and bring the big car.\"",
        ["Later", "Take it"], answer => hub.Flier($"Answer {answer}"));

    /// <summary>
    /// The long message has 75 * 41 + 74 = 3149 characters, above the limit of 500, so the window
    /// becomes 640 units wide.
    /// </summary>
    protected override void Fill(MessageWindowCtrl made, bool isLong) => made.SetOptions(new MessageWindowOptions
    {
        title = isLong ? "Maximilian the Unforgettable has left" : "Exit game?",
        message = string.Join(" ", Enumerable.Repeat("Are you sure you want to close this game?", isLong ? 75 : 1)),
        buttonPrefab = Templates.MessageWindowButton,
        buttons = [.. (isLong ? ["Cancel", "Ask me tomorrow", "Yes, Continue"] : new[] { "Cancel", "Yes, Exit Game" })
            .Select(static text => new MessageWindowButtonOptions { text = text })],
    });
}
