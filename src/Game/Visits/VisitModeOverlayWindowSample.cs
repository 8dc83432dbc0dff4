/*
 * Opens the visit display through the UI controller and then fills it with invented data by
 * calling Show.
 */
using Catalogue;

namespace Game;

sealed class VisitModeOverlayWindowSample : Sample<VisitModeOverlayWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowVisitModeOverlayWindow();

    protected override void Fill(VisitModeOverlayWindowCtrl made, bool isLong)
    {
        string loot = isLong ? "999999999-999999999" : "1000-2500";
        // The short form reads RETALIATE because of its 2 paybacks; the long one sets IsMate,
        // which hides the loot and gives FRIENDLY FIGHT.
        made.Show(isLong ? SamplePlayer.Create(isLong: true) : User.instance,
            new(new()
            {
                [HoodField.Loot] = new Json { [HoodField.LootCash] = loot, [HoodField.LootProduct] = loot },
                [HoodField.IsMob] = 1, [HoodField.Paybacks] = 2, [HoodField.IsMate] = isLong ? 1 : 0,
            }));
    }
}
