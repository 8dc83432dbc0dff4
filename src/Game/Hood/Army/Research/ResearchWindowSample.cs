/*
 * Samples for the research page, opened for one workshop, and for the research widget, filled with
 * made-up values in a short and a long variant.
 */
namespace Game;

sealed class ResearchWindowSample : Sample
{
    public override void Open(UIController hub) => hub.ShowResearchWindow(Building("MERC_WORKSHOP_L1"));
}

sealed class SceneItemPreviewResearchWidgetSample : Sample<SceneItemPreviewResearchWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewResearchWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        (made.TimeLabel.Text, made.Xp.Text, made.Note.Text) = isLong
            ? ("12d 23h", "+12,345", "One at a time: somebody else is learning") : ("15m", "+25", "");
        made.Note.Active = isLong;
        // The long variant passes isOpen: false to match its note; the short one leaves isOpen at
        // its default.
        if (isLong) made.ButtonResearch.Show("RESEARCH", 1_123_000, 123_650, isOpen: false);
        else made.ButtonResearch.Show("RESEARCH", 2_400, 680);
    }
}
