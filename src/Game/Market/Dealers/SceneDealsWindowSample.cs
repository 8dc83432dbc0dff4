/*
 * Previews the dealer window: Open shows a catalogue offer through UIController, while Fill passes
 * made-up details straight to Show, so no offer is stored.
 */
using Catalogue;

namespace Game;

sealed class SceneDealsWindowSample : Sample<SceneDealsWindowCtrl>
{
    public override void Open(UIController hub) => UIController.ShowDeal(new() { offer = Items.instance.GetItemByName("DEAL_PEDDLER") });

    /// <summary>
    /// The long variant waits 2,505,600 seconds, exactly 29 days, to show the countdown caption;
    /// the short one waits 0 and shows DEAL.
    /// </summary>
    protected override void Fill(SceneDealsWindowCtrl made, bool isLong) => made.Show(isLong
        ? new("MAXIMILIAN THE BEACH SMUGGLER",
            "Buys by the barrel, leaves by the window. He has never said where he goes, and nobody has asked twice.",
            "smuggler", "DEAL", new(987_654_321, 0, 0, 0), new(0, 12_345_678, 0, 0))
        : new("SHADY PEDDLER", "He takes product and pays cash. He also takes your pen.",
            "peddler", "DEAL", new(12_000, 0, 0, 0), new(0, 400, 0, 0)), isLong ? 2_505_600 : 0);
}

sealed class SmugglerSample : Sample
{
    public override void Open(UIController hub) => UIController.ShowDeal(new() { offer = Items.instance.GetItemByName("DEAL_SMUGGLER") });
}
