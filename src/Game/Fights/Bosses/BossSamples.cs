/*
 * Feeds the boss list, a single card and the boss introduction with example rounds. Each sample
 * passes its data to the component's own Show method. All three take their rounds from the list
 * sample, which looks them up by name and falls back to a fixed boss. Rounds from the tables
 * ignore the player's wins and rest times, but still appear locked if the player's level is too
 * low.
 */
using Catalogue;

namespace Game;

sealed class BossListWidgetMapViewSample : Sample<BossListWidgetMapViewCtrl>
{
    static readonly string[] Rounds = ["BOSS_5_FIGHT_L4", "BOSS_6_FIGHT_L2", "BOSS_4_FIGHT_L5", "BOSS_7_FIGHT_L1", "BOSS_8_FIGHT_L1"];

    public override void Open(UIController hub) => hub.ShowAttackMapWindow("bosses");

    /// <summary>Fills the lists of the open window with samples, now and whenever another tab is selected.</summary>
    public static void FillLists(UIController hub)
    {
        // Without an open attack window this does nothing, so open the window first.
        if (hub.App.Screen.Down<AttackWindowMapViewCtrl>()?.TabsWidget is not TabsWidgetCtrl tabs) return;
        tabs.OnTabRendered = _ => Fill(tabs.tabContentInstances[0].Node, isLong: false);
        // Assigning the handler doesn't fill the tab that is already visible, hence this direct
        // call.
        tabs.OnTabRendered(0);
    }

    /// <summary>Returns a round from the tables, or a sample if they don't contain it.</summary>
    public static BossRound Round(string name) =>
        Items.instance.GetItemByName(name) is { } round ? BossRound.Of(round, round.masteryLevel)
        : new("Nana Kaboom", "Tea with Nana", "She bakes. Stand back.", "boss-5", 3, 5, 160_000, 5_400);

    /// <summary>
    /// Fight stays null here, so a card with this boss ignores attacks and its countdown stands
    /// still.
    /// </summary>
    public static BossRound Longest => new(
        "Maximilian the Unforgettable", "Brine and Punishment",
        "Two lookouts and a harpoon, all staring along the road. Cross it, don't follow it.",
        "boss-6", 4, 5, 570_000, 22_000, "BACK IN 23h 59m");

    /// <summary>
    /// Shown in exactly this order, without the sorting of the real list; the long variant has 5 +
    /// 3 = 8 cards.
    /// </summary>
    protected override void Fill(BossListWidgetMapViewCtrl made, bool isLong) =>
        made.Show([.. Rounds.Select(Round), .. isLong ? [Longest, Longest, Longest] : (BossRound[])[]]);
}

sealed class BossListWidgetMapViewItemSample : Sample<BossListWidgetMapViewItemCtrl>
{
    protected override void Fill(BossListWidgetMapViewItemCtrl made, bool isLong) =>
        made.Show(isLong ? BossListWidgetMapViewSample.Longest : BossListWidgetMapViewSample.Round("BOSS_1_FIGHT_L2"));
}

sealed class BossIntroductionSample : Sample<BossIntroductionCtrl>
{
    public override void Open(UIController hub) =>
        hub.ShowTransitionWindow(null, "BOSS_FIGHT", BossIntroductionCtrl.Of(BossListWidgetMapViewSample.Round("BOSS_6_FIGHT_L1")));

    protected override void Fill(BossIntroductionCtrl made, bool isLong) => made.Show(
        isLong ? BossListWidgetMapViewSample.Longest with { Name = "Admiral Unforgettable" }
        : BossListWidgetMapViewSample.Round("BOSS_6_FIGHT_L1"));
}
