/*
 * Fills an item card with sample content; the long variant is locked, so Show hides the price set
 * just before.
 */
namespace Game;

sealed class ItemCardSample : Sample<ItemCardCtrl>
{
    protected override void Fill(ItemCardCtrl made, bool isLong)
    {
        made.Price.Text = "";
        made.Price.Show(Currency.Cash, isLong ? 1_250_000_000 : 12_500);
        if (isLong) made.Show("THE NEIGHBOURHOOD CASINO", Sprite.Named("crate"), "100/100", "MANSION LEVEL 12", badge: 9);
        else made.Show("WAREHOUSE", Sprite.Named("crate"), "2/3", badge: 1);
    }
}
