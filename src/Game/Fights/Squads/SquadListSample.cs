/*
 * One sample opens the attack formation window through the hub; the other passes made-up squads
 * straight to Show, in a short and a long variant.
 */
namespace Game;

sealed class CrewWindowSample : Sample
{
    public override void Open(UIController hub) => hub.ShowAttackFormationWindow();
}

sealed class SquadListSample : Sample<SquadListCtrl>
{
    protected override void Fill(SquadListCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 820);
        made.Show([AttackFormationListWidgetSample.Some(-1, "All Units", isLong ? 16 : 7),
            AttackFormationListWidgetSample.Some(0, isLong ? "Squad 100" : "Squad 1", isLong ? 12 : 0)]);
    }
}
