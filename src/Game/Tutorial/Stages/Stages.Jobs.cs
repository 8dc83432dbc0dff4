using Catalogue;

namespace Game;

static partial class Stages
{
    /// <summary>Key in local storage. "1" from the first offered job on, until the player has opened the quest book.</summary>
    const string NeedsQuestBook = "_quest_book_due";

    /// <summary>True if the first jobs are done, but the player has not opened the quest book since.</summary>
    public static bool IsQuestBookDue => Player.stats.missionsCompleted >= Items.FirstJobs
        && Player.settings.tutorialStatus < Items.TutorialOver && LocalStore.instance.GetUserData(NeedsQuestBook, "") == "1";

    static SC_MissionHelper Missions => Scene.missionHelper;

    static bool IsInCity => Scene.sceneMode == SceneModes.Missions && MissionModeOverlayWindowCtrl.instance is not null;

    /// <summary>Stage: two short jobs in the first city, and afterwards the quest book.</summary>
    /// <param name="offer">Name of the dialogue in which Uncle Vin offers the jobs.</param>
    public static IEnumerator<Wait> Jobs(StageGuide guide, string offer)
    {
        TutorialManager.instance.Track(28, "showing_mission_start");
        LocalStore.instance.SetUserData(NeedsQuestBook, "1");
        if (!IsInCity) yield return guide.Say(offer);
        yield return guide.Lead(static () => IsInCity,
            new() { Button = static () => GuideTargets.Jobs, Step = (141, "show_mission_button_pointer") },
            new()
            {
                Button = static () => GuideTargets.FirstCity, Line = "JOBS_2",
                Shown = static () => TutorialManager.TrackMission(1, "show_pointer_in_mission_map"),
            });
        TutorialManager.TrackMission(2, "button_click_mission_do_it");
        yield return guide.Run(DoJobs(guide));
        // if the player has gone home early, the stage starts again from there
        if (Player.stats.missionsCompleted < Items.FirstJobs) yield break;
        yield return guide.Say("JOBS_END");
        TutorialManager.TrackMission(6, "end_mission");
        bool isHome = false;
        Scene.sceneLoadHelper.LoadUserSceneForPlay(Player, () => isHome = true);
        yield return Wait.Until(() => isHome && IsHome);
        yield return guide.Run(QuestBook(guide));
    }

    /// <summary>Points at the quest book, in which rewards for the first jobs are waiting, until the player opens it.</summary>
    public static IEnumerator<Wait> QuestBook(StageGuide guide)
    {
        PlayModeOverlayWindowCtrl.OnEndTutorial(); // shows all buttons of the display
        yield return guide.Run(WaitForNotifications());
        yield return guide.Lead(static () => App.Current.Screen.Down<QuestWindowCtrl>() is not null,
            new GuideHint { Button = static () => GuideTargets.Tasks, Step = (151, "show_button_tasks") });
        LocalStore.instance.SetUserData(NeedsQuestBook, "0");
    }

    /// <summary>
    /// Waits until notifications such as a new level have been shown, because the quest book brings more of
    /// them. They only appear while no window is open, so the tutorial's own buttons are hidden meanwhile.
    /// </summary>
    static IEnumerator<Wait> WaitForNotifications()
    {
        if (UIController.instance!.IsShowingNews)
        {
            TutorialWindowCtrl.instance?.Close();
            yield return Wait.Until(static () => !UIController.instance!.IsShowingNews && SceneVisibility.IsUncovered);
        }
        if (TutorialWindowCtrl.instance is null) UIController.instance!.ShowTutorialWindow(isMission: true);
    }

    static IEnumerator<Wait> DoJobs(StageGuide guide)
    {
        var show = Scene.Node.Add(new Node { Name = "Drops" }).Attach(new LandingHint());
        int dropped = -1;
        double looked = 0, lost = 0;
        try
        {
            yield return guide.Lead(static () => !IsInCity || Player.stats.missionsCompleted >= Items.FirstJobs && !Missions.IsBusy,
                new() { House = FindJob },
                new() { Button = static () => GuideTargets.DoJob, Shown = static () => Tell(MissionItemWindowCtrl.instance?.SceneItem) },
                new()
                {
                    Button = static () => GuideTargets.NextJob, Shown = static () => Tell(MissionResultWindowCtrl.instance?.SceneItem),
                },
                new() { Button = static () => GuideTargets.SameJob, Line = "JOBS_AGAIN", Shown = TellAgain },
                new() { Button = FindGround, Place = () => show.Middle, AllowsOtherTaps = true });
        }
        finally
        {
            show.Node.Destroy();
        }

        // Returns the job to tap, if the player has not opened one for a few seconds. Usually it opens by itself.
        string? FindJob()
        {
            const double Glance = 1, Patience = 5;
            if (GuideTargets.OpenJob is not { } job) return null;
            double now = App.Current.Clock.RealTime;
            if (now > looked + Glance) lost = now;
            looked = now;
            return now > lost + Patience ? job : null;
        }

        // Returns the marker at the landing place until all units have landed.
        Box? FindGround()
        {
            if (Missions.missionExecInfo is not { status: MissionExecInfo.Status.Waiting, sceneItem: var target }
                || Missions.selectedUnitConf is not { } unit)
            {
                if (dropped >= 0) show.Stop();
                dropped = -1;
                return null;
            }
            if (dropped < 0) TutorialManager.TrackMission(5, "button_click_mission_do_job", Missions.missionExecInfo.missionItemConf);
            if (dropped != Missions.GetDroppedUnitsCount())
                show.Show(unit, Missions.GetUnitCount(unit.itemIdOrg), FindWay(unit, target));
            dropped = Missions.GetDroppedUnitsCount();
            return show.Mark;
        }

        static void Tell(SceneItemBaseCtrl? job) =>
            TutorialManager.TrackMission(4, "show_pointer_on_do_job", job?.missionHelper?.Job);

        static void TellAgain()
        {
            var job = MissionResultWindowCtrl.instance?.SceneItem;
            TutorialManager.TrackMission(3, "show_mission_tip_same", job?.missionHelper?.Job);
            SoundController.instance.Play("gf_uh");
            Tell(job);
        }
    }

    /// <summary>
    /// Returns a lane that leads to the job's target, starting where units can land and preferably where nothing hides them.
    /// </summary>
    static (Vector2 From, Vector2 To) FindWay(Items.ItemConf unit, SceneItemBaseCtrl target)
    {
        const int Nearest = 3, Ways = 8; // with some margin, because the camera still moves during the tap
        var (middle, size) = (target.GetTransformCenterPoint(), target.GetSize());
        var ways = from step in Enumerable.Range(Nearest, Ways)
            from side in (Vector2[])[Vector2.UnitY, Vector2.UnitX]
            let edge = new Vector2(middle.X, middle.Z) + side * new Vector2(size.X, size.Z) / 2
            let wish = edge + side * step
            let at = Scene.itemsHelper.GetPrefSpawnPoint(unit, ((int)wish.X, (int)wish.Y))
            where !Missions.IsDropPositionRestricted(at)
            select (From: new Vector2(at.X, at.Z), To: edge);
        Vector2 there = new(middle.X, middle.Z);
        return ways.OrderByDescending(static way => IsInTheOpen(way.From)).FirstOrDefault((there, there));
    }

    /// <summary>Returns true if no building in front hides the position.</summary>
    static bool IsInTheOpen(Vector2 at) =>
        Enumerable.Range(1, 3).All(step => Scene.grid.GetCellAt((int)at.X + step, (int)at.Y + step) is not { } cell || cell.walkable[1]);
}
