namespace Game;

sealed class MentionSample : Sample
{
    public override void Open(UIController hub)
    {
        hub.Mention("Goon Ready", "TAP_BELL");
        hub.After(0.4f, () => hub.Mention("Firebird Ready", "TAP_BELL"));
    }
}
