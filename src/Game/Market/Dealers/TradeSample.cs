/*
 * Previews a trade amount: the long variant is an unaffordable payment, the short one a gain.
 */
namespace Game;

sealed class TradeSample : Sample<TradeCtrl>
{
    protected override void Fill(TradeCtrl made, bool isLong) =>
        made.Show(Currency.Cash, isLong ? 987_654_321 : 12_000, isGiven: isLong, canAfford: !isLong);
}
