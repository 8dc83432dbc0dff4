using Catalogue;

namespace Game;

static partial class Stages
{
    const string Select = "GF_TAP_TO_SELECT";

    static long TrainedMercs => Math.Max(Player.stats.trainingStartedMercs, CountAll("MERC_1_L1"));

    static long WantedMercs => Items.instance.GetGameConfig("TTMRCTRC", 0);

    /// <summary>
    /// Stage: building the first product lab. Mercs cost product, which only labs
    /// make, so the player first finds out that there is not enough for a merc.
    /// </summary>
    public static IEnumerator<Wait> ProductLab(StageGuide guide)
    {
        var lab = Item("LAB_L1");
        if (FindLab() is null)
        {
            TutorialManager.instance.Track(17, "training_mercs_1");
            StageGuide.MoveCameraTo("pub01", zoom: 5);
            yield return guide.Say("TRAIN_1");
            yield return guide.Run(TrainFirst(guide, Item("MERC_1_L1")));
        }
        if (FindLab() is null)
        {
            TutorialManager.instance.Track(18, "no_enough_product");
            yield return BackToHood();
            yield return guide.Say("TRAIN_NO_PRODUCT");
        }
        yield return guide.Lead(static () => HasFinishedLab,
            new()
            {
                Button = static () => FindLab() is null && Scene.eventsHelper.buyItem is null ? GuideTargets.Build : null,
                Line = "LAB_1", Step = (19, "build_product_lab"),
            },
            new() { House = FindLab },
            new()
            {
                Button = () => GuideTargets.OtherCard(lab), Once = () => GuideTargets.Card(lab),
                Message = Gold("", "Product Lab", " (Tap to Select)"), Voice = "GF_PRODUCT_LAB_TAP",
                Shown = static () => // the new building appears in the middle of the view
                    CameraController.instance!.FocusToTarget(Scene.itemsHelper.GetSceneItem(MansionId()), 0.5f),
            },
            new() { Button = () => GuideTargets.BuildOf(lab) },
            new() { Button = static () => GuideTargets.Accept, Shown = static () => CameraController.instance!.ZoomTo(10, 2) },
            new() { Button = static () => GuideTargets.Option("speedup"), RequiredBuilding = FindLab });
        yield return Celebrate(guide);
        yield return BackToHood();
        var page = guide.Say("LAB_READY");
        TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Product });
        yield return page;
        TutorialManager.HidePointer();
    }

    /// <summary>
    /// Lets the player try to train a merc. If the player cannot pay for it, the dialogue explains this instead of the usual message.
    /// Ends early if the player builds a lab instead.
    /// </summary>
    static IEnumerator<Wait> TrainFirst(StageGuide guide, Items.ItemConf goon)
    {
        bool isRefused = false, canPay = Items.CanPay(Items.instance.GetPrice(goon, Player), Player);
        Choose("pub01");
        yield return guide.Lead(() => isRefused || TrainedMercs > 0 || FindLab() is not null,
            [.. WayToTraining("pub01", "ZOVOR'S PUB", goon, "TRAIN_2", "Goon", Select),
            new() { Button = () => GuideTargets.TrainOf(goon), TapAction = canPay ? null : () => isRefused = true }]);
        if (TrainedMercs > 0) yield return Wait.Seconds(1.5f); // time for the merc to sit down
    }

    /// <summary>Stage: training the first mercs.</summary>
    public static IEnumerator<Wait> Mercs(StageGuide guide)
    {
        var goon = Item("MERC_1_L1");
        TutorialManager.instance.Track(20, "training_mercs_2");
        yield return guide.Say("TRAIN_3");
        if (Choose("pub01", isSilent: true) is { state: SceneItemState.Idle } pub) UIController.instance!.ShowTrainingWindow(pub);
        long counted = -1;
        yield return guide.Lead(static () => TrainedMercs >= WantedMercs,
            [.. WayToTraining("pub01", "ZOVOR'S PUB", goon, null, "Goon", voice: null),
            new() { Button = () => GuideTargets.TrainOf(goon) is { } train ? SetOnce(train) : null }]);
        yield return guide.Lead(static () => IsTrained("pub01"), WayToHurry("pub01", "ZOVOR'S PUB"));
        TutorialManager.instance.Track(21, "speedup_merc_train");
        yield return BackToHood();
        yield return guide.Run(WatchNewcomer("mrc01"));

        // Sets the number of mercs to train: twice the required number, including existing ones, but no
        // more than the player can afford. Otherwise, the pointer would lead to the same error message
        // again and again. If the player has ordered fewer than required, a message asks for more.
        Box SetOnce(Box train)
        {
            if (counted == TrainedMercs) return train;
            counted = TrainedMercs;
            int left = Math.Max(1, Items.instance.GetAffordableCount(goon, Player, (int)(2 * WantedMercs - TrainedMercs)));
            SceneItemPreviewTrainWidgetCtrl.instance!.SetTrainingCount(left);
            if (TrainedMercs > 0) UIController.instance!.Flier($"Add <b>{left}</b> More");
            return train;
        }
    }

    /// <param name="voice">Voice recording that asks the player to select
    /// the unit's card. Null if the card may already be selected.</param>
    static GuideHint[] WayToTraining(string house, string name, Items.ItemConf unit, string? line, string label, string? voice) =>
    [
        new() { House = () => house, Message = Gold("Tap on ", name, " to select") },
        new() { Button = static () => GuideTargets.Option("hire"), RequiredBuilding = () => house, Line = line },
        new()
        {
            Button = () => GuideTargets.OtherCard(unit), Once = voice is null ? null : () => GuideTargets.Card(unit),
            Message = Gold("", label, " (Tap to Select)"), Voice = voice,
        },
    ];

    static GuideHint[] WayToHurry(string house, string name) =>
    [
        new() { House = () => house, Message = Gold("Tap on ", name, " to select") },
        new() { Button = static () => GuideTargets.Option("hire"), RequiredBuilding = () => house },
        new() { Button = static () => GuideTargets.HurryTraining, RequiredBuilding = () => house,
            Message = "No time to wait! Press <b>FINISH ALL</b>" },
    ];

    static bool IsTrained(string house) =>
        Scene.trainingHelper.GetInstanceTrainingQueueTotalTimeRemaining(house, considerCampSpaceAvailability: true) < 1;

    static IEnumerable<HoodItem> Labs => ((IPlayerFacts)Player).GetInstances(Item("LAB_L1").itemId);

    static bool HasFinishedLab => Labs.Any(static lab => !lab.IsFirstBuild);

    /// <summary>Returns the instance ID of the player's first lab, which may still be under construction.</summary>
    static string? FindLab() => Labs.Select(static lab => lab.InstanceId).FirstOrDefault();
}
