/*
 * Fills a strip with a title and twelve cards, or with a hint alone.
 */
namespace Game;

sealed class CardStripSample : Sample<CardStripCtrl>
{
    protected override void Fill(CardStripCtrl made, bool isLong) => Show(made, isLong);

    public static void Show(CardStripCtrl made, bool isLong)
    {
        made.Text = isLong ? "OPENS" : "";
        // Has to come before the loop, because Clear destroys all cards in the strip.
        made.Clear(isLong ? "" : "Everything is built. Time for a party!");
        for (int i = 0; isLong && i < 12; i++)
            made.Cards.Add(new Box { Style = i == 1 ? Styles.StripCardOn : Styles.StripCard, Width = 126, Height = 124 });
    }
}
