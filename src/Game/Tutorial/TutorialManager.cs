using Catalogue;

namespace Game;

/// <summary>
/// Meets newcomers, and shows them round. It keeps no place in a story: what comes next is worked out from what the player has and
/// has done, so whoever ends the game in the middle goes on where he was.
/// </summary>
public sealed partial class TutorialManager : Service<TutorialManager>
{
    /// <summary>Seconds between a stage and the next, and from look to look while nothing can be shown.</summary>
    const float Pause = 0.4f, Rest = 2;

    readonly HashSet<string> _said = [];
    StageGuide? _guide;
    Routine? _round;
    bool _isAsking, _isBack;

    /// <summary>The player is being talked to: panels and popups wait.</summary>
    public bool tutorialActive => _isAsking || _guide.IsAlive();

    /// <summary>What he is being shown.</summary>
    public TutorialStage Stage { get; private set; }

    /// <summary>The player is shown how a job goes.</summary>
    public bool IsMissionTutorialActive() => tutorialActive && Stage == TutorialStage.Jobs;

    /// <summary>His first fight with a boss, which waits for him at every step. Whom he raids before that does not.</summary>
    public bool IsBossAttackTutorialActive => tutorialActive && Stage == TutorialStage.BossFight
        && SceneController.instance?.attackHelper.attackInfo.isBossFight == true;

    /// <summary>The hood is there. What the player has not told yet is asked again at each start.</summary>
    public void Init()
    {
        _isAsking = true;
        Stage = GetStage();
        if (Stage != TutorialStage.None) // nothing else calls while he is asked
        {
            PlayModeOverlayWindowCtrl.instance?.ShowFor(Stage);
            SceneController.instance?.uiHelper.CheckShowBuildingComponentsAll(false);
        }
        if (Stage == TutorialStage.Welcome) Welcome.Foresee(App.Current.Scene); // while he types
        if (Stage != TutorialStage.None) PortraitShelf.instance.Foresee(["merc-1", "tc/1", "tc/2", "mob-1"]);
        if (User.instance.HasName() && User.instance.info.race != "") CheckTutorialStatus();
        else Main.instance?.Run(Meet());
    }

    /// <summary>Shows what comes next, or leaves the player alone.</summary>
    public void CheckTutorialStatus()
    {
        _isAsking = false;
        if (tutorialActive || Main.instance is not { } main) return;
        if (!((IPlayerFacts)User.instance).IsTutorialActive) return;
        if (GetStage() == TutorialStage.None) main.After(Rest, CheckAgain, nameof(CheckAgain));
        else Begin(main);
    }

    /// <summary>
    /// Whoever has sent the guide away before he had done his first jobs looks for work after all: he is shown how it goes, unless he
    /// has been shown in a city, and has left there, too.
    /// </summary>
    /// <returns>The guide is back.</returns>
    public bool CheckForMissionTutorialOnButtonClick()
    {
        if (tutorialActive || Main.instance is not { } main) return false;
        if (User.instance.stats.level < 1 || TutorialWindowCtrl.HasLeftJobs) return false;
        _isBack = true;
        if (GetStage() == TutorialStage.Jobs) Begin(main);
        else _isBack = false;
        return _isBack;
    }

    /// <summary>Ends it in this run of the game.</summary>
    /// <param name="isForGood">It does not come back either.</param>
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
            if (isForGood) scene.dayNightHelper.ApplyCurrentHourSettings(toggle: true); // his first night is over, too
        }
        Analytics.instance.TrackCustom("tutorial_end", includeUserdata: true);
    }

    /// <summary>Whether a tap in the scene goes on.</summary>
    /// <param name="item">Null for the ground.</param>
    public bool Admits(SceneItemBaseCtrl? item) => _guide.OrNull()?.Admits(item) ?? true;

    /// <summary>
    /// What he could not pay he may have earned in a fight, or while he builds: the guide waits until he looks at his hood.
    /// </summary>
    void CheckAgain()
    {
        bool isTold = UpgradeCompleteWindowCtrl.instance is not null || DealerMessageWindowCtrl.instance is not null; // one at a time
        if (StageGuide.IsHoodFree && !isTold) CheckTutorialStatus();
        else Main.instance?.After(Rest, CheckAgain, nameof(CheckAgain));
    }

    TutorialStage GetStage() => Items.instance.GetTutorialStage(User.instance, _isBack ? 0 : User.instance.settings.tutorialStatus);

    void Begin(Main main)
    {
        _guide = main.Node.Add(new Node { Name = "Guide" }).Attach(new StageGuide(_said));
        _round = main.Run(ShowRound(_guide));
        SceneController.instance?.uiHelper.CheckShowBuildingComponentsAll(false);
    }

    IEnumerator<Wait> Meet()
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

    /// <summary>One stage after the other. One for which the money has gone is left, and comes again.</summary>
    IEnumerator<Wait> ShowRound(StageGuide guide)
    {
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
