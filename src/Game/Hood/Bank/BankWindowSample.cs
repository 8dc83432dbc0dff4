/*
 * Provides samples of the bank: two widgets filled with fixed short and long values, and the whole
 * window opened for a bank building.
 */
namespace Game;

sealed class SceneItemBankWidgetSample : Sample<SceneItemBankWidgetCtrl>
{
    protected override void Fill(SceneItemBankWidgetCtrl made, bool isLong) =>
        made.Show(isLong ? 6_100_000 : 40_000, isLong ? 6_100_000 : 150_000, isLong ? 10 : 5, isLong ? 6_100_000 : 110_000);
}

sealed class SceneItemPreviewBankWidgetSample : Sample<SceneItemPreviewBankWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewBankWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        // 86,399 seconds is one second less than a day and shows the countdown; 0 seconds shows
        // the payment as ready, with the collect button.
        made.Show(isLong ? 1.25f : 2, isLong ? 122_000 : 400, isLong ? 86_399 : 0);
    }
}

sealed class BankWindowSample : Sample
{
    public override void Open(UIController hub) => hub.ShowBankWindow(Building("BANK_L1"));
}
