/*
 * Shows two different minor messages 0.4 seconds apart; an identical second one would be dropped.
 */
namespace Game;

sealed class MentionSample : Sample
{
    public override void Open(UIController hub)
    {
        hub.ShowMinorMessage("Goon Ready", "TAP_BELL");
        hub.After(0.4f, () => hub.ShowMinorMessage("Firebird Ready", "TAP_BELL"));
    }
}
