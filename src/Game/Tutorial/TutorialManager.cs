using Catalogue;

namespace Game;

/// <summary>
/// Welcomes new players and runs the tutorial. The next stage always depends on what the
/// player owns and has done, so the tutorial continues correctly after the game was closed.
/// </summary>
public sealed partial class TutorialManager : Service<TutorialManager>
{
    /// <summary>Seconds between two stages, and seconds between two checks while no stage can be shown.</summary>
    const float Pause = 0.4f, RetryInterval = 2;

    readonly HashSet<string> _said = [];
    StageGuide? _guide;
    Routine? _round;
    bool _isAsking, _isBack;

    /// <summary>True during the tutorial, including the questions before it. Other panels and popups wait until it is over.</summary>
    public bool tutorialActive => _isAsking || _guide.IsAlive();

    /// <summary>Current stage of the tutorial.</summary>
    public TutorialStage Stage { get; private set; }

    /// <summary>Returns true if the tutorial currently explains jobs.</summary>
    public bool IsMissionTutorialActive() => tutorialActive && Stage == TutorialStage.Jobs;

    /// <summary>
    /// True during the tutorial's boss fight, which pauses at each step. Raids that the player starts before it don't pause.
    /// </summary>
    public bool IsBossAttackTutorialActive => tutorialActive && Stage == TutorialStage.BossFight
        && SceneController.instance?.attackHelper.attackInfo.isBossFight == true;

    /// <summary>
    /// Called when the hood is loaded. Asks for the player's name and talent if they are missing, and then starts the tutorial.
    /// </summary>
    public void Init()
    {
        _isAsking = true;
        Stage = GetStage();
        if (Stage != TutorialStage.None) // hide other buttons and badges during the questions
        {
            PlayModeOverlayWindowCtrl.instance?.ShowFor(Stage);
            SceneController.instance?.uiHelper.CheckShowBuildingComponentsAll(false);
        }
        if (Stage == TutorialStage.Welcome) Welcome.Preload(App.Current.Scene); // load the scene's pictures while the player is typing
        if (Stage != TutorialStage.None) ModelPictureCache.instance.Prefetch(["merc-1", "tc/1", "tc/2", "mob-1"]);
        if (User.instance.HasName() && User.instance.info.race != "") CheckTutorialStatus();
        else Main.instance?.Run(AskQuestions());
    }

    /// <summary>Starts the next stage of the tutorial, if there is one.</summary>
    public void CheckTutorialStatus()
    {
        _isAsking = false;
        if (tutorialActive || Main.instance is not { } main) return;
        if (!((IPlayerFacts)User.instance).IsTutorialActive && !Stages.IsQuestBookDue) return;
        if (GetStage() == TutorialStage.None && !Stages.IsQuestBookDue) main.After(RetryInterval, CheckAgain, nameof(CheckAgain));
        else Begin(main);
    }

    /// <summary>
    /// Starts the tutorial for jobs if the player had skipped the tutorial before reaching it,
    /// and now opens the jobs. Does nothing if the player has also skipped the tutorial for jobs.
    /// </summary>
    /// <returns>True if the tutorial has started again.</returns>
    public bool CheckForMissionTutorialOnButtonClick()
    {
        if (tutorialActive || Main.instance is not { } main) return false;
        if (User.instance.stats.level < 1 || TutorialWindowCtrl.HasLeftJobs) return false;
        _isBack = true;
        if (GetStage() == TutorialStage.Jobs) Begin(main);
        else _isBack = false;
        return _isBack;
    }

    /// <summary>Stops the tutorial until the game is started again.</summary>
    /// <param name="isForGood">True if the player has skipped the tutorial. It then never returns.</param>
    public void EndTutorial(bool isForGood = false)
    {
        if (isForGood) Track(Items.TutorialOver, "skip_tutorial");
        if (!_guide.IsAlive()) return;
        _round?.Stop();
        _guide.Node.Destroy();
        _guide = null;
        _isBack = false;
        Stage = TutorialStage.None;
        DealerMessageWindowCtrl.instance.OrNull()?.Close();
        TutorialWindowCtrl.instance?.Close();
        CameraController.instance?.FollowSceneItem(null, 0);
        App.Current.Clock.Scale = 1;
        PlayModeOverlayWindowCtrl.OnEndTutorial();
        MissionModeOverlayWindowCtrl.instance?.CountNews();
        if (SceneController.instance is { sceneMode: SceneModes.Play } scene)
        {
            scene.uiHelper.CheckShowBuildingComponentsAll(true);
            if (isForGood)
            {
                scene.dayNightHelper.ApplyCurrentHourSettings(toggle: true); // the tutorial's permanent night is over
                StageGuide.MoveCameraTo("tc", zoom: 6); // a dialogue may have shown only a piece of street
            }
        }
        Analytics.instance.TrackCustom("tutorial_end", includeUserdata: true);
    }

    /// <summary>Returns true if a tap in the scene has its normal effect.</summary>
    /// <param name="item">Tapped item. Null for the ground.</param>
    public bool Admits(SceneItemBaseCtrl? item) => _guide.OrNull()?.Admits(item) ?? true;

    /// <summary>Checks again later whether the player can afford the next stage. Waits until no window is open in the hood.</summary>
    void CheckAgain()
    {
        // the tutorial does not interrupt other messages
        bool isTold = UpgradeCompleteWindowCtrl.instance is not null || DealerMessageWindowCtrl.instance is not null;
        if (StageGuide.IsHoodFree && !isTold) CheckTutorialStatus();
        else Main.instance?.After(RetryInterval, CheckAgain, nameof(CheckAgain));
    }

    TutorialStage GetStage() => Items.instance.GetTutorialStage(User.instance, _isBack ? 0 : User.instance.settings.tutorialStatus);

    void Begin(Main main)
    {
        _guide = main.Node.Add(new Node { Name = "Guide" }).Attach(new StageGuide(_said));
        _round = main.Run(RunStages(_guide));
        SceneController.instance?.uiHelper.CheckShowBuildingComponentsAll(false);
    }

    IEnumerator<Wait> AskQuestions()
    {
        yield return DialoguePage.Turn;
        if (User.instance.HasName()) AskRace();
        else UIController.instance?.ShowPlayerNameWindow(AskRace);
    }

    void AskRace()
    {
        if (User.instance.info.race != "") CheckTutorialStatus();
        else UIController.instance?.ShowPlayerRaceWindow(CheckTutorialStatus);
    }

    /// <summary>Runs all stages. If the player can no longer afford the current one, it is stopped and continues later.</summary>
    IEnumerator<Wait> RunStages(StageGuide guide)
    {
        yield return DialoguePage.Turn;
        while (UIController.instance is { HasFinishedMeanwhile: true } hub)
        {
            hub.CelebrateFinishedMeanwhile();
            yield return Wait.Frame; // the page is open from the next frame on
            yield return Wait.Until(static () => UpgradeCompleteWindowCtrl.instance is null);
        }
        while (GetStage() is not TutorialStage.None and var stage)
        {
            Stage = stage;
            if (TutorialWindowCtrl.instance is { } open) open.ShowSkip(stage == TutorialStage.Jobs);
            else UIController.instance?.ShowTutorialWindow(isMission: stage == TutorialStage.Jobs);
            PlayModeOverlayWindowCtrl.instance?.ShowFor(stage);
            var showing = guide.Run(Play(stage, guide));
            while (showing.IsRunning)
            {
                yield return Wait.Seconds(Pause);
                if (!Items.instance.IsTutorialStageHeld(stage, User.instance)) continue;
                guide.StopRoutines();
                if (SceneController.instance is { sceneMode: SceneModes.Play }) yield return Stages.BackToHood();
            }
            HidePointer();
            yield return Wait.Seconds(Pause);
        }
        if (Stages.IsQuestBookDue) yield return guide.Run(Stages.QuestBook(guide)); // the game was closed before the player had opened it
        Main.instance!.After(0, () =>
        {
            EndTutorial();
            CheckTutorialStatus();
        });
    }

    static IEnumerator<Wait> Play(TutorialStage stage, StageGuide guide) => stage switch
    {
        TutorialStage.Welcome => Stages.Welcome(guide),
        TutorialStage.BossFight => Stages.BossFight(guide),
        TutorialStage.ProductLab => Stages.ProductLab(guide),
        TutorialStage.Mercs => Stages.Mercs(guide),
        TutorialStage.Raid => Stages.Raid(guide),
        TutorialStage.Mansion => Stages.Mansion(guide),
        TutorialStage.Thugs => Stages.Thugs(guide),
        TutorialStage.Guards => Stages.Guards(guide),
        _ => Stages.Jobs(guide, instance._isBack ? "JOBS_ENTRY" : "JOBS_1"),
    };
}
