namespace Game;

sealed class PromoCodeWidgetSample : Sample<PromoCodeWidgetCtrl>
{
    protected override void Fill(PromoCodeWidgetCtrl made, bool isLong)
    {
        Widen(made, 820);
        made.Name.Text = "PSST, GOT A CODE?";
        made.Description.Text = isLong ? "Whisper it, and then whisper it again a little louder." : "Whisper it.";
    }
}

sealed class LimitedOfferWidgetSample : Sample<LimitedOfferWidgetCtrl>
{
    protected override void Fill(LimitedOfferWidgetCtrl made, bool isLong)
    {
        Widen(made, 820);
        made.OfferName.Text = isLong ? "EVERYTHING UNDER THE BED" : "SUITCASE UNDER THE BED";
        (made.Diamonds.Text, made.Save.Text) = isLong ? ("1,000,000", "+180%") : ("900", "+80%");
        (made.EndTime.Text, made.PurchaseCost.Text) = ("Ends In 20h 15m", isLong ? "$1,249.99" : "$4.99");
    }
}
