/*
 * Fills a speech bubble's label directly, so that no speaker is needed.
 */
namespace Game;

sealed class StreetTalkSample : Sample<StreetTalkCtrl>
{
    protected override void Fill(StreetTalkCtrl made, bool isLong) => made.Words.Text = isLong ? "Which way is the beach?" : "Hey!";
}
