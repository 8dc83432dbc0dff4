/*
 * Fills a sample card with 14 units and 12 more ready, or with 999 and none ready as the long
 * variant. An unknown item name gives id 0.
 */
using Catalogue;

namespace Game;

sealed class AttackLogUnitItemSample : Sample<AttackLogUnitItemCtrl>
{
    protected override void Fill(AttackLogUnitItemCtrl made, bool isLong)
    {
        var unit = Unit("MERC_1_L4", isLong ? 999 : 14);
        unit.unitCountReady = isLong ? 0 : 12;
        made.SetOptions(unit);
    }

    public static AttackLogUnitItemOptions Unit(string name, int count) =>
        new() { itemId = Items.instance.GetItemByName(name)?.itemId ?? 0, unitCount = count, showBossHealthStatus = true };
}
