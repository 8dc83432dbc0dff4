namespace Game;

sealed class MoneySample : Sample<MoneyCtrl>
{
    protected override void Fill(MoneyCtrl made, bool isLong) => made.Show(HudCtrl.MadeUpPlayer(cash: isLong ? 987_654_321_012 : 1_248_730), animate: false);
}
