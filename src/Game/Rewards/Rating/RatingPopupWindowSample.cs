/*
 * Shows the rating window in both of its states: the long variant has the claim button, the short
 * one the buttons for rating and declining.
 */
namespace Game;

sealed class RatingPopupWindowSample : Sample<RatingPopupWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowRatingPupupWindow();

    protected override void Fill(RatingPopupWindowCtrl made, bool isLong)
    {
        made.SetTitle("RATE THE GAME");
        if (isLong) made.Show("Collect Reward!", "Please click CLAIM to collect your FREE <b>1,000 Diamonds</b> reward!", isRated: true);
        else made.Show("Tell Us Lies", "Or the truth. Stars accepted either way.", isRated: false);
    }
}
