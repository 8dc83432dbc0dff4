namespace Game;

sealed class OfferFlagSample : Sample<OfferFlagCtrl>
{
    protected override void Fill(OfferFlagCtrl made, bool isLong) => (made.Icon, made.Text) = (Sprite.Named("icon_trophy"), Texts.Time(isLong ? 2_505_600 : 108_000));
}
