/*
 * Previews the speech bubble, with a message that the long variant repeats four times.
 */
namespace Game;

sealed class DealerMessagePanelSample : Sample<DealerMessagePanelCtrl>
{
    public static DealerMessagePanelOptions Say(bool isLong) => new()
    {
        message = string.Join(" ",
            Enumerable.Repeat("You're out! Six months, and not one postcard. I kept your chair warm.", isLong ? 4 : 1)),
        buttonText = isLong ? "Of course, whatever you say" : "Hmm...",
    };

    protected override void Fill(DealerMessagePanelCtrl made, bool isLong)
    {
        made.Node.Width = 500;
        // isFullScreenButton keeps its default of true, so ButtonText and the arrow appear instead
        // of ContinueButton.
        made.SetOptions(Say(isLong));
    }
}
