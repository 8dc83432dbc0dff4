/*
 * Fills an offer flag with a trophy and a time; the flames appear only in the short case.
 */
namespace Game;

sealed class OfferFlagSample : Sample<OfferFlagCtrl>
{
    protected override void Fill(OfferFlagCtrl made, bool isLong) =>
        (made.Icon, made.Text, made.IsHot) = (Sprite.Named("icon_trophy"), Texts.Time(isLong ? 2_505_600 : 9_720), !isLong);
}
