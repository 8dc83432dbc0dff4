/*
 * Fills the raid display, its unit cards, boost items and stars with fixed values, so that they
 * can be viewed without fight data. Each sample has a short and a long variant, chosen by isLong;
 * the long one tests the layout with larger numbers. The window sample takes its boosts from the
 * boost sample, and the card sample builds its unit through the window sample.
 */
using Catalogue;

namespace Game;

sealed class AttackModeOverlayWindowSample : Sample<AttackModeOverlayWindowCtrl>
{
    static readonly (string Unit, int Count, float? Health)[] Crew =
        [("BOSS_1_L4", 0, 0.72f), ("GF_L4", 1, 1), ("MERC_1_L4", 14, null), ("MERC_3_L3", 6, null), ("MERC_2_L3", 4, null),
            ("MERC_5_L2", 2, null), ("MERC_6_L2", 0, null), ("MERC_7_L3", 1, null), ("MERC_9_L2", 2, null)];

    public override void Open(UIController hub)
    {
        PlayModeOverlayWindowCtrl.instance?.Close();
        hub.ShowAttackModeOverlayWindow();
        // The window registers itself as instance in SetOptions, so it has to be shown before this
        // line.
        Fill(AttackModeOverlayWindowCtrl.instance!, isLong: false);
    }

    protected override void Fill(AttackModeOverlayWindowCtrl made, bool isLong)
    {
        made.ShowFoe(isLong ? AttackListWidgetMapViewItemSample.Longest
            : AttackListWidgetMapViewSample.Someone("Salty Simon", "Neon Knuckles", 3, 31, 8, "", ""));
        if (isLong) made.ShowLoot(1_234_567_890, 2_000_000_000, 1_234_567, 2_000_000, animate: false);
        else made.ShowLoot(128_400, 214_000, 1_980, 5_600, animate: false);
        made.ShowBoosts(AttackBoostItemSample.Own(isLong ? 100 : 12), AttackBoostItemSample.Foe(isLong ? 100 : 5));
        // 107 seconds of a running fight are above the limit of 20, so the clock keeps its normal
        // style and no tick sounds.
        made.ShowTime(isLong ? 30 : 107, isWaiting: isLong);
        // 58 percent without the mansion wins only the star for half; the long variant wins all
        // three.
        made.ShowDamage(isLong ? 100 : 58, isMansionDown: isLong);
        if (isLong) made.ShowTip("Choose somebody below, then tap the ground");
        IEnumerable<AttackModeOverlayUnitItemOptions> units =
            [.. Crew.Select(static one => Unit(one.Unit, one.Count, one.Health)), Unit("MERC_3_L2", 3, isClanUnit: true)];
        // The long variant repeats the ten units, so twenty cards compete for the width.
        made.ShowUnits([.. isLong ? units.Concat(units) : units]);
        // Must follow ShowUnits, because only existing cards are marked. The clan card stays
        // unselected, as isClanUnit defaults to false.
        made.SelectUnit(Items.instance.GetItemByName("MERC_3_L3"));
    }

    public static AttackModeOverlayUnitItemOptions Unit(string name, int count, float? health = null, bool isClanUnit = false) =>
        new() { unitConf = Items.instance.GetItemByName(name), count = count, health = health, isClanUnit = isClanUnit };
}

sealed class AttackModeOverlayUnitItemSample : Sample<AttackModeOverlayUnitItemCtrl>
{
    protected override void Fill(AttackModeOverlayUnitItemCtrl made, bool isLong) =>
        made.SetOptions(AttackModeOverlayWindowSample.Unit("MERC_1_L4", isLong ? 999 : 14));
}

sealed class AttackBoostItemSample : Sample<AttackBoostItemCtrl>
{
    protected override void Fill(AttackBoostItemCtrl made, bool isLong) => made.Show("icon_attack_power_boost", isLong ? 100 : 5);

    public static (string, long)[] Own(long percent) => [("icon_attack_power_boost", percent), ("icon_attack_hp_boost", percent / 2)];
    /// <summary>
    /// Integer division rounds down: 5 percent gives 2 for the second boost.
    /// </summary>
    public static (string, long)[] Foe(long percent) => [("icon_defense_power_boost", percent), ("icon_defense_hp_boost", percent / 2)];
}

sealed class AttackStarSample : Sample<AttackStarCtrl>
{
    protected override void Fill(AttackStarCtrl made, bool isLong)
    {
        made.Name(isLong ? "MANSION" : "50%");
        // A new star has no earlier state, so even a won one appears without sound or animation.
        made.Show(isLong);
    }
}
