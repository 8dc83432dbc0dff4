/*
 * Fills a choice row with three options; the long form selects index 2, the longest text, instead
 * of 0.
 */
namespace Game;

sealed class ChoiceRowSample : Sample<ChoiceRowCtrl>
{
    protected override void Fill(ChoiceRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 440);
        made.Text = "Language";
        made.Choice.Options = ["English", "Deutsch", "The longest language of all the world"];
        made.Choice.Chosen = isLong ? 2 : 0;
    }
}
