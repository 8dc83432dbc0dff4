/*
 * Previews a question: Open asks it through the hub and shows the received index in a flier, while
 * Fill sets up a single panel with two answers, or three in the long variant.
 */
namespace Game;

sealed class DealerConfirmPanelSample : Sample<DealerConfirmPanelCtrl>
{
    public override void Open(UIController hub) =>
        hub.ConfirmDealer("Do we go for the docks tonight?", ["Never", "Maybe", "Of course"], answer => hub.Flier($"Answer {answer}"));

    protected override void Fill(DealerConfirmPanelCtrl made, bool isLong)
    {
        made.Node.Width = 500;
        made.SetOptions(new DealerConfirmPanelOptions
        {
            message = "Do we go for the docks tonight?",
            buttonPrefab = Templates.DealerConfirmButton,
            buttons = [.. (isLong ? ["Never", "Ask the others", "Of course"] : new[] { "No", "Yes" })
                .Select(static text => new DealerConfirmButtonOptions { text = text })],
        });
    }
}
