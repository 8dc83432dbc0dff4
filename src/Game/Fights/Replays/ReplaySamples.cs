/*
 * Fills the list of past fights, its rows, the share window and the replay display with invented
 * data, so that they can be looked at without real fights. Defences and Longest are shared between
 * the samples. The isLong variants use long names, huge amounts or many entries to strain the
 * layout; the others show an ordinary or empty state.
 */
using Catalogue;

namespace Game;

sealed class AttackLogWindowSample : Sample
{
    /// <summary>
    /// Newest first, as AttackLogListCtrl.Show expects. Loot is zero or negative even in won
    /// defences, because the player can only lose it there.
    /// </summary>
    public static readonly PastFight[] Defences =
    [
        Fight(4, 31, "Raid", "2h ago", false, 84, -42_600, -1_240), Fight(7, 24, "Raid", "5h ago", true, 31, -3_900, 0),
        Fight(8, 26, "Rival Retaliation", "9h ago", true, 12, 0, 0),
        Fight(3, 22, "Retaliation", "1d ago", false, 61, -18_300, -420), Fight(6, 25, "Raid", "2d ago", true, 44, -7_200, -90),
    ];

    /// <summary>
    /// Every lost defence can be avenged here. Recording stays null, so these rows offer neither
    /// Replay nor Share.
    /// </summary>
    static PastFight Fight(int face, int level, string kind, string when, bool isWon, int damage, long cash, long product) =>
        new(SamplePlayer.Neighbour(face, level), kind, when, isWon, damage, cash, product) { CanRevenge = !isWon };

    public override void Open(UIController hub)
    {
        hub.ShowAttackLogWindow();
        // The window opens first and its list is filled a second later, which replaces the rows it
        // holds by then. If the list is gone, nothing happens.
        hub.After(1, () => hub.App.Screen.Down<AttackLogListCtrl>()?.Show(Defences, ""));
    }
}

sealed class AttackLogListSample : Sample<AttackLogListCtrl>
{
    protected override void Fill(AttackLogListCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        // The message only appears in the short variant, since its list is empty.
        made.Show(isLong ? AttackLogWindowSample.Defences : [], "Nobody dares to attack you.");
    }
}

sealed class AttackLogItemSample : Sample<AttackLogItemCtrl>
{
    /// <summary>
    /// Has both a recording and the right to revenge, so the row shows Revenge and Replay together,
    /// its widest text and amounts included.
    /// </summary>
    public static PastFight Longest =>
        new(SamplePlayer.Create(isLong: true), "Gang Friendly Fight", "12h ago", false,
            100, -1_234_567_890, -1_234_567) { Recording = "1_1", CanRevenge = true };

    protected override void Fill(AttackLogItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        made.Show(isLong ? Longest : AttackLogWindowSample.Defences[1]);
    }
}

sealed class ReplayShareWindowSample : Sample<ReplayShareWindowCtrl>
{
    protected override void Fill(ReplayShareWindowCtrl made, bool isLong)
    {
        // The short variant has no recording, so Share returns without posting.
        made.SetOptions(new ReplayShareWindowOptions
        {
            title = "SHARE REPLAY", fight = isLong ? AttackLogItemSample.Longest : AttackLogWindowSample.Defences[1]
        });
    }
}

sealed class ReplayModeOverlayWindowSample : Sample<ReplayModeOverlayWindowCtrl>
{
    static readonly (string Unit, int Count)[] Crew =
        [("BOSS_2_L3", 1), ("MERC_1_L4", 18), ("MERC_3_L3", 7), ("MERC_2_L3", 4), ("MERC_5_L2", 3), ("MERC_9_L2", 2)];

    /// <summary>
    /// Closes the normal display before opening the replay's, then fills the window right away, so
    /// it must already be on the screen at that point.
    /// </summary>
    public override void Open(UIController hub)
    {
        PlayModeOverlayWindowCtrl.instance?.Close();
        UIController.ShowReplayModeOverlayWindow();
        Fill(hub.App.Screen.Down<ReplayModeOverlayWindowCtrl>()!, isLong: false);
    }

    protected override void Fill(ReplayModeOverlayWindowCtrl made, bool isLong)
    {
        // The long variant repeats the crew three times, which makes 18 cards instead of 6. A name
        // missing from the catalogue gives item id 0.
        made.Show(isLong ? SamplePlayer.Create(isLong) : SamplePlayer.Neighbour(4, 31), "raided you 2h ago",
            [.. (isLong ? [.. Crew, .. Crew, .. Crew] : Crew).Select(static one =>
                new AttackLogUnitItemOptions { itemId = Items.instance.GetItemByName(one.Unit)?.itemId ?? 0, unitCount = one.Count })]);
        // Without a running replay _seconds is still -1, so OnUpdate leaves this time standing.
        if (isLong) made.ShowCourse(180, 1_234_567_890, 2_000_000_000, 1_234_567, 2_000_000, animate: false);
        else made.ShowCourse(67, 42_600, 64_000, 1_240, 3_000, animate: false);
    }
}
