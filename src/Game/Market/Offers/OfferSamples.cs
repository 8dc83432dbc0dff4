/*
 * Fills the offer widgets and the offer window with fixed texts, in a short and a long variant, so
 * that they can be displayed without a running offer or a catalogue item. Each Fill bypasses
 * SetOptions and either calls the Show method that takes plain values or sets the labels directly.
 * The long variant brings longer texts, larger numbers or additional elements.
 */
namespace Game;

sealed class PromoCodeWidgetSample : Sample<PromoCodeWidgetCtrl>
{
    protected override void Fill(PromoCodeWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 820);
        made.Name.Text = "PSST, GOT A CODE?";
        made.Description.Text = isLong ? "Whisper it, and then whisper it again a little louder." : "Whisper it.";
    }
}

sealed class MarketPromoItemSample : Sample<MarketPromoItemCtrl>
{
    protected override void Fill(MarketPromoItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 196);
        // With 0 diamonds the name moves into the description and the Name label is hidden; with
        // 20, both labels are used.
        if (isLong) made.Show("Psst, Got a Code?", 0);
        else made.Show("Taco Tower Tycoon", 20);
    }
}

sealed class MarketPromoItemWidgetSample : Sample<MarketPromoItemWidgetCtrl>
{
    protected override void Fill(MarketPromoItemWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 820);
        string more = isLong ? " They also make better alibis, and bring their own chairs, mostly." : "";
        made.Show("Bring a Friend", "Friends make fine recruits." + more);
        if (isLong) foreach (string place in (string[])["Android", "iOS", "App Page"]) made.AddLink(place, "");
    }
}

sealed class LimitedOfferWidgetSample : Sample<LimitedOfferWidgetCtrl>
{
    protected override void Fill(LimitedOfferWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 820);
        // Written in capitals because setting the label directly skips the conversion in
        // SetOptions.
        made.OfferName.Text = isLong ? "EVERYTHING UNDER THE BED" : "SUITCASE UNDER THE BED";
        (made.Diamonds.Text, made.Save.Text) = isLong ? ("1,000,000", "+180%") : ("900", "+80%");
        (made.EndTime.Text, made.PurchaseCost.Text) = ("Ends In 20h 15m", isLong ? "$1,249.99" : "$4.99");
    }
}

sealed class LimitedOfferWindowSample : Sample<LimitedOfferWindowCtrl>
{
    protected override void Fill(LimitedOfferWindowCtrl made, bool isLong)
    {
        made.SetTitle("SUITCASE UNDER THE BED");
        made.Show(isLong ? 1_000_000 : 900, isLong ? "+180%" : "+80%", isLong ? "$1,249.99" : "$4.99");
        // Set separately, because Show leaves the countdown alone and Count does nothing without
        // an offer.
        made.EndTime.Text = isLong ? "29d 23h" : "20h 15m";
    }
}
