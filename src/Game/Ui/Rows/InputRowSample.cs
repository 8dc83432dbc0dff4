/*
 * Fills an input row with a hint; the long form also enters text, whose emojis take two chars
 * each.
 */
namespace Game;

sealed class InputRowSample : Sample<InputRowCtrl>
{
    protected override void Fill(InputRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 360);
        made.Hint = "Say something...";
        if (isLong) made.Field.Text = "The docks are ours tonight 😎🔥 and everybody who wants to come has to bring a car";
    }
}
