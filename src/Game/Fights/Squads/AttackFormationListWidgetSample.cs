/*
 * Fills the squad window and a single squad card with invented squads, all built by Some.
 */
namespace Game;

sealed class AttackFormationListWidgetSample : Sample<AttackFormationListWidgetCtrl>
{
    public override void Open(UIController hub)
    {
        // Opening the window sets instance, so this must precede Fill, which then replaces the
        // listed squads.
        hub.ShowAttackFormationSelectWindow();
        Fill(AttackFormationListWidgetCtrl.instance!, isLong: false);
    }

    protected override void Fill(AttackFormationListWidgetCtrl made, bool isLong)
    {
        made.Title!.Text = "ATTACK SQUADS";
        Squad[] squads = [Some(-1, "All Units", isLong ? 16 : 7), Some(0, "Squad 1", 4), Some(1, "Squad 2", 3)];
        made.Show(isLong ? squads : squads[..2], squads[0], static _ => { });
    }

    /// <summary>
    /// The remainder keeps the picture numbers from 1 to 11: kind 10 gives MERC_11, kind 11 gives
    /// MERC_1.
    /// </summary>
    public static Squad Some(int index, string name, int kinds) =>
        new(index, name, [.. Enumerable.Range(1, kinds).Select(i => AttackLogUnitItemSample.Unit($"MERC_{i % 11 + 1}_L1", 3 * i))]);
}

sealed class AttackFormationListItemSample : Sample<AttackFormationListItemCtrl>
{
    protected override void Fill(AttackFormationListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 820);
        // The short form has 0 kinds, which shows the hint and disables the button.
        made.Show(AttackFormationListWidgetSample.Some(0, isLong ? "Squad 100" : "All Units", isLong ? 14 : 0), isChosen: !isLong);
    }
}
