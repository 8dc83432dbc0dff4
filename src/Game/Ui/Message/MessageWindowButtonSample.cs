/*
 * Fills one suggested button with a short or long text, or opens a real alert through the hub.
 */
namespace Game;

sealed class MessageWindowButtonSample : Sample<MessageWindowButtonCtrl>
{
    /// <summary>Shows a message with a single button.</summary>
    public override void Open(UIController hub) => hub.Alert("Oops!", "Sorry! This name is already taken by another player");

    protected override void Fill(MessageWindowButtonCtrl made, bool isLong)
    {
        // Just under the 194 units that MessageWindowCtrl reserves per button, gap included.
        made.Node.Width = 190;
        made.SetOptions(new DataListItemOptions { item =
            new MessageWindowButtonOptions { text = isLong ? "Move those Items to Inventory" : "OK", selected = true } });
    }
}
