using Catalogue;

namespace Game;

/// <summary>Selects the units for the fight: all of them, or a squad that the player has put together.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>Window id of all questions about squads. They are closed when the fight begins.</summary>
    internal const string SquadQuestion = "AttackSquad";

    /// <summary>Raised when the player has chosen another squad, so that other units are available.</summary>
    public Signal FormationChanged;

    /// <param name="formationIndex">-1 for all available units.</param>
    /// <param name="isPaid">True if the player has just paid for missing units, and must not be asked again for the remaining ones.</param>
    public void SelectAttackFormation(int formationIndex, bool isPaid = false)
    {
        const int QuickReady = 1;
        var available = AttackInfo.GenerateUnitCountDict(GetAttackDataUnits());
        if (formationIndex < 0)
        {
            Take(formationIndex, available);
            return;
        }
        Dictionary<int, int> picked = [];
        List<(int Unit, int Count)> missing = [];
        int wanted = 0, fighting = 0;
        var squad = User.instance.attackFormations.GetFormationDataByIndex(Text(formationIndex))?["units"];
        foreach (var (unit, count) in AttackInfo.GenerateUnitCountDict(squad))
        {
            if (parent.researchHelper.GetUnitConfCurrentMasteryLevel(unit) is not { } conf) continue;
            int here = Math.Min(count,
                available.GetValueOrDefault(conf.itemIdOrg) + attackInfo.readyStateUnits.GetValueOrDefault(conf.itemIdOrg));
            if (here > 0) picked[conf.itemIdOrg] = here;
            if (!conf.aiConfig.targetSameTeam) fighting += here;
            if (count > here) missing.Add((conf.itemId, count - here));
            wanted += count;
        }
        if (fighting == 0 || wanted == 0)
            UIController.instance!.Confirm("Oops!", "Sorry, you don't have any attack units ready in this Squad!",
                ["Quick Ready", "Ok"], answer => Answer(answer == 0), windowId: SquadQuestion);
        else if (missing.Count == 0 || isPaid) Take(formationIndex, picked);
        else UIController.instance!.Confirm(
            "Confirm",
            "Some units in the selected Squad are NOT currently available in your current Crew list. "
                + "Do you want to select this Squad?\n\n"
                + "Only the available units from the selected Squad will be picked!",
            ["Cancel", "Quick Ready", "Yes, Continue"], answer =>
            {
                Answer(answer == QuickReady);
                if (answer > QuickReady) Take(formationIndex, picked);
            }, windowId: SquadQuestion);

        void Answer(bool getsReady)
        {
            if (getsReady) parent.unitsHelper.QuickReadyUnits(missing, isReady =>
            {
                if (isReady && attackInfo.status == AttackStatus.Waiting) SelectAttackFormation(formationIndex, isPaid: true);
            });
        }
    }

    void Take(int formationIndex, Dictionary<int, int> counts)
    {
        (attackInfo.formationIndex, _unitCounts) = (formationIndex, counts);
        UIController.instance!.Flier("Squad Selected...");
        FormationChanged.Raise();
        VisualizeAttackerCrew();
        Analytics.instance.Track("select_squad", new() { ["index"] = Text(formationIndex) });
    }
}
