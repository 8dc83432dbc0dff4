/*
 * Guides the player from collecting income at the taco shop to training thugs at the ammo shop and
 * hurrying them. Each lead holds the routine until its condition is true, which keeps the steps in
 * order. Training progress comes from the player's stats and the scene, so a restarted stage
 * counts thugs already ordered.
 */
using Catalogue;

namespace Game;

static partial class Stages
{
    /// <summary>
    /// Takes the larger count because either may lag: with 1 in the stats and 2 in the scene, the
    /// result is 2.
    /// </summary>
    static long TrainedThugs => Math.Max(Player.stats.trainingStartedMobs, CountAll("MOB_1_L1"));

    static long WantedThugs => Items.instance.GetGameConfig("UCART", 0);

    /// <summary>Stage: collecting the first income, and training thugs with it.</summary>
    public static IEnumerator<Wait> Thugs(StageGuide guide)
    {
        var thug = Item("MOB_1_L1");
        TutorialManager.instance.Track(25, "collect_cash_from_taco"); // tracked in any case, to count all players who reach this stage
        if (Items.instance.PaysFirstCollection("taco01", Player))
        {
            yield return guide.Say("CASH_1");
            bool isCollected = false;
            yield return guide.Lead(() => isCollected, new GuideHint
            {
                House = static () => "taco01",
                Message = Gold("Tap on ", "TACO SHOP", " to collect ") + Gold("", "CASH"),
                TapAction = () =>
                {
                    // Ends the lead; the collection itself is triggered by the next statement.
                    isCollected = true;
                    Scene.itemsHelper.GetSceneItem("taco01")!.ioHelper.TriggerCollectIncome();
                },
            });
            yield return Wait.Seconds(1.5f); // duration of the collection's animation
        }
        yield return guide.Say("THUGS_1");
        // Thugs still in training count too, so this ends once enough are ordered; the later lead
        // waits for the queue.
        yield return guide.Lead(static () => TrainedThugs >= WantedThugs,
            [.. WayToTraining("am01", "AMMO SHOP", thug, null, "Brass Knuckles", "GF_EQUIP_MOB_BY_TAP"),
            new()
            {
                Button = () => GuideTargets.TrainOf(thug),
                Count = static () => $"Tap to <b>TRAIN</b> unit {TrainedThugs + 1}/{WantedThugs}",
                Voice = "GF_TAP_TO_TRAIN", Step = (26, "show_train_mobs"),
                Shown = static () =>
                {
                    // With 1 of 3 ordered, this says 2 more while the hint shows unit 2/3.
                    if (TrainedThugs > 0) UIController.instance!.Flier($"Add <b>{WantedThugs - TrainedThugs}</b> More", noQueue: true);
                },
            }]);
        yield return guide.Lead(static () => IsTrained("am01"), WayToHurry("am01", "AMMO SHOP"));
        yield return BackToHood();
        yield return guide.Run(WatchNewcomer("mc01"));
        yield return Exclaim("BUBBLE_NICE");
        yield return guide.Say("THUGS_2");
    }
}
