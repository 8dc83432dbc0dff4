/*
 * Takes the player through upgrading the mansion and, in a separate routine, assigning thugs to
 * it. Both routines look the mansion up afresh through one shared property. Their guided parts end
 * when its state shows the work is done, not after a given number of taps.
 */
using Catalogue;

namespace Game;

static partial class Stages
{
    static HoodItem? House => ((IPlayerFacts)Player).GetInstance(MansionId());

    static string MansionId() => "tc";

    /// <summary>Stage: the first upgrade of the mansion.</summary>
    public static IEnumerator<Wait> Mansion(StageGuide guide)
    {
        TutorialManager.instance.Track(24, "upgrade_tc");
        // the line is not repeated if the upgrade had already started before the game was closed
        if (House is { Conf.masteryLevel: 0, IsUpgrading: false }) yield return guide.Say("MANSION_1");
        // Also true when there is no mansion, since the negated pattern matches null, so the wait
        // can't hang on a missing building. An upgrade in progress still has level 0 and keeps the
        // hints going.
        yield return guide.Lead(static () => House is not { Conf.masteryLevel: 0 },
            new() { House = MansionId, Message = Gold("Tap on the ", "MANSION", " to select") },
            new() { Button = static () => GuideTargets.Option("upgrade"), RequiredBuilding = MansionId },
            new() { Button = static () => GuideTargets.BuildOf(Item("TC_L2")), RequiredBuilding = MansionId },
            new() { Button = static () => GuideTargets.Option("speedup"), RequiredBuilding = MansionId });
        yield return Celebrate(guide);
        yield return BackToHood();
        yield return Exclaim("BUBBLE_WOW");
        yield return guide.Say("MANSION_2");
    }

    /// <summary>Stage: assigning thugs to guard the mansion.</summary>
    public static IEnumerator<Wait> Guards(StageGuide guide)
    {
        TutorialManager.instance.Track(27, "assign_troops_to_tc");
        yield return guide.Lead(static () => FreeThug is null,
            new() { House = MansionId, Message = Gold("Tap on the ", "MANSION", " to select"), Zoom = 10 },
            new() { Button = static () => GuideTargets.Option("assign"), RequiredBuilding = MansionId, Line = "ASSIGN_1" },
            new() { Button = static () => FreeThug is { } thug ? GuideTargets.AssignOf(thug) : null, RequiredBuilding = MansionId });
        yield return Wait.Seconds(1); // the last thug is still on the way
        yield return BackToHood();
    }

    /// <summary>
    /// Null both without a mansion and with no thug left to assign; either ends the lead in Guards.
    /// Each read searches again, so the pointer moves on after an assignment.
    /// </summary>
    static Items.ItemConf? FreeThug => House is { } house ? Items.instance.GetFreeThug(Player, house) : null;
}
