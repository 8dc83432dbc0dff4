/*
 * Fills a unit card with fixed values: a short one that is unlocked and selected, and a long one
 * that is locked and maxed.
 */
namespace Game;

sealed class UnitCardSample : Sample<UnitCardCtrl>
{
    protected override void Fill(UnitCardCtrl made, bool isLong)
    {
        made.Picture.Sprite = Sprite.Named("bruiser");
        made.Show(isLong ? "Party Crasher" : "Goon", isLong ? "7 > 8" : "4",
            isLong ? null : "14", isLong ? "AMMO SHOP 10" : null, isMaxed: isLong);
        made.New.Active = false;
        // Must follow Show, which stores the requirement that decides between the normal and the
        // locked style.
        made.ShowSelected(!isLong);
    }
}
