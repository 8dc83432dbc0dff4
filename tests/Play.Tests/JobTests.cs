/*
 * Plays jobs in the running game, from the tap on a target in a city to the payout or the defeat,
 * and checks the game's state and screen on the way. Each test sets up its own Home and drives it
 * with command scripts (Do), with played time (Play, PlayUntil) and with direct calls on game
 * objects. Begin brings a job to the status Waiting, DropSquad then lands units until that status
 * ends, and from there the fight runs as time is played. The game is reached through static
 * instances, so a test reads them only after its Home exists, and reads them again where a job or
 * a restart may have replaced them.
 */
using System.Numerics;

namespace Play.Tests;

public sealed class JobTests
{
    /// <summary>
    /// Evaluated on each use, so that it follows the current instance after a restart within a
    /// test. The `!` only silences the compiler; without an instance, the next member access fails.
    /// </summary>
    static SceneController Scene => SceneController.instance!;
    static SC_MissionHelper Jobs => Scene.missionHelper;

    /// <summary>Most jobs are at the edge of the city, but the signal does not come from its centre.</summary>
    [Fact]
    public void The_signal_for_the_start_is_equally_loud_everywhere()
    {
        using Home home = new(start: "day3");
        // A constant level makes each change in loudness visible: 3277 of 32768 is 0.1, the value
        // expected from the mixer below.
        var signal = Sound.Read(new Wave(1, [.. Enumerable.Repeat((short)3277, Wave.Rate * 2)]).ToFile());
        // The other names yield null, so that no second sound can add to the level that is
        // measured.
        home.App.Sounds.Library = name => name == "ATTACK_START" ? signal : null;
        // The two taps land units, which starts the fight and its signal. The last pause is short
        // so that the signal is still playing when the mixer is read.
        home.Do("city 1; job 1; wait 1; click ButtonDoIt; wait 1; tap 0 -10; wait 0.5; tap 0 -10; wait 0.2");
        float[] heard = new float[2 * 441];
        home.App.Sounds.Mixer.Fill(heard);
        // All samples must match, so a signal that is weaker on one side fails as well. The
        // tolerance covers rounding: 3277 / 32768 is 0.100006.
        Assert.All(heard, static sample => Assert.Equal(0.1f, sample, 0.001f));
    }

    /// <summary>
    /// Plays one job from the landing to the offer of the next one, and checks on the way what the
    /// player sees at each stage.
    /// </summary>
    [Fact]
    public void A_finished_job_pays_out_and_offers_the_next_job()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        // Cash is read before the fight, to compare with the payout. The run is kept in a variable
        // because Jobs.missionExecInfo may refer to something else once the job is over.
        var (cash, run) = (User.instance.stats.cash, Jobs.missionExecInfo!);
        DropSquad(run.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        Jobs.mobVan!.vehicleHelper!.OpenDoors();
        Assert.Equal("car-van/door", Jobs.mobVan.renderHelper.Thing!.Look!.Name);
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        // The account already holds the full reward of 620 when the result appears, although the
        // display checked next is still behind.
        Assert.Equal((true, cash + 620), (run.success, User.instance.stats.cash));
        Assert.InRange(MissionModeOverlayWindowCtrl.instance!.TopBar.Money.Cash.Number.Shown, cash, cash + 100); // still counting up
        // The target is looked up again by its job: at the time of the result, it has to stand
        // undamaged in the city.
        Assert.False(Jobs.FindSceneItemForMission(run.Job)!.isDestroyed);
        var marks = home.App.Screen.All<SIC_MissionDetailsBarCtrl>();
        Assert.DoesNotContain(marks, mark => mark.Parent == Jobs.FindSceneItemForMission(run.Job)); // the earnings are in its place
        Assert.All(marks, static mark => Assert.InRange(mark.Node.Alpha, 0, 0.1f)); // they fade in, unless the result covers them
        // Units are recognised by the player's id in "uid". The van carries no passenger role
        // here: items with a vehicleHelper are left out, as otherwise the wait would not end while
        // the van is there.
        home.PlayUntil(static () => !Scene.itemsHelper.GetSceneItems().Exists(static item => item.data["uid"]?.Text == User.instance.userId
            && item.vehicleHelper is null), "the squad to be in its van");
        home.Do("click NEXT JOB; wait 0.5");
        Assert.Equal("PIER PRESSURE", MissionItemWindowCtrl.instance!.Name.Text);
    }

    /// <summary>
    /// Moves the van while its units are walking to it, and checks that they follow it rather than
    /// vanish at the place where it was.
    /// </summary>
    [Fact]
    public void The_squad_catches_up_with_its_van_after_it_has_moved()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        var run = Jobs.missionExecInfo!;
        DropSquad(run.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        home.PlayUntil(() => run.status == MissionExecInfo.Status.Ended, "the end");
        home.Play(1.2f); // the units are on their way to the van
        var van = Jobs.mobVan!;
        // A copy of the list, so that the same units are followed to the end even if the helper
        // drops those that have left.
        SceneItemBaseCtrl[] squad = [.. Jobs.GetDroppedUnits()];
        van.Node.Position = Vector3.Zero; // the position where the van started
        float farthest = 0, last = 0;
        home.PlayUntil(() =>
        {
            // Units that are gone no longer count. When none is left, the wait ends, and `last`
            // keeps the distance from the check before.
            var left = squad.Where(static unit => !unit.IsGone).ToArray();
            if (left.Length == 0) return true;
            last = left.Max(unit => Vector3.Distance(unit.Node.Position, van.Node.Position));
            farthest = MathF.Max(farthest, last);
            return false;
        }, "the squad to be in its van");
        // The last unit has to vanish close to the van. The second check proves that the van
        // really was far away at some time; otherwise the first one could pass without any walk.
        Assert.InRange(last, 0, 5);
        Assert.True(farthest > 8);
    }

    [Fact]
    public void People_elsewhere_in_the_city_walk_on_after_a_job()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        var run = Jobs.missionExecInfo!;
        DropSquad(run.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        // Ends the fight at once by defeating the target directly, since only the time after the
        // job matters here.
        run.sceneItem.aiHelper.OnHealthReachZero();
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        // Selects those who have a goal to wander to or are marked as walking, and stores where
        // each of them is now. Vector3 is a value, so the stored positions do not move along with
        // the units.
        var people = Scene.itemsHelper.GetSceneItems().Where(static item => item.aiHelper.GetWanderTarget() is not null
            || item.data[ThingMark.Walks]?.Text == "1").ToDictionary(static unit => unit, static unit => unit.Node.Position);
        // Without this check, an empty selection would let the last assertion pass.
        Assert.True(people.Count > 3);
        home.Play(20);
        Assert.All(people, static unit => Assert.NotEqual(unit.Value, unit.Key.Node.Position));
    }

    /// <summary>
    /// A unit that was dropped before the job was cancelled must not be left behind in the city
    /// when the job is started again and finished.
    /// </summary>
    [Fact]
    public void Units_of_a_cancelled_job_reach_the_van_after_the_next_job()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        // A single unit does not complete the squad, so the job is still waiting and Escape
        // cancels it without a question.
        var late = Jobs.DropUnitToScene(new(20, 0, 20))!;
        home.Do("key Escape; wait 0.5; click ButtonDoIt; wait 0.5");
        // Read only after the second start, because the cancelled run is not the one that is
        // finished here.
        var run = Jobs.missionExecInfo!;
        DropSquad(run.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        run.sceneItem.aiHelper.OnHealthReachZero();
        // Long enough for the walk from (20, 0, 20) to the van, which starts only when the job is
        // over.
        home.Play(40);
        Assert.True(late.IsGone);
    }

    [Fact]
    public void Units_inside_an_intact_fence_can_leave_after_the_job()
    {
        using Home home = new(start: "month");
        Begin(home, city: 2, job: 4);
        var run = Jobs.missionExecInfo!;
        DropSquad(run.sceneItem.GetPosition() + new Vector3(6, 0, 1));
        // Any one unit will do. It is moved by hand because the fence would keep it from walking
        // there.
        var man = Jobs.GetDroppedUnits()[0];
        man.Node.Position = run.sceneItem.GetPosition() - new Vector3(1, 0, 1); // between the building and the fence
        run.sceneItem.aiHelper.OnHealthReachZero();
        home.Play(30);
        Assert.True(man.IsGone);
    }

    /// <summary>
    /// Begin is not used because it pauses for 0.5 s after the click, which is too long for the
    /// second half of a double click.
    /// </summary>
    [Fact]
    public void A_double_click_on_the_start_button_does_not_drop_a_unit()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // The short hold, 0.2 s after the first click, is the second click. By then the button has
        // started the job, so the pointer presses on the city.
        home.Do("city 1; job 1; wait 1; click ButtonDoIt; wait 0.2; hold 0.05; wait 0.5");
        // The first value proves that the job has started; without it, a count of 0 would say
        // nothing about the second click.
        Assert.Equal((true, 0), (Jobs.IsBusy, Jobs.GetDroppedUnitsCount()));
    }

    /// <summary>
    /// Compares three gestures: a tap on the target lands nobody, a tap on the ground lands one
    /// unit, and a held pointer lands the rest.
    /// </summary>
    [Fact]
    public void Holding_the_pointer_drops_one_unit_after_another()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        var at = Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(4, 0, 1);
        home.Do($"tap {Jobs.missionExecInfo.TargetId}; wait 0.2");
        Assert.Equal(0, Jobs.GetDroppedUnitsCount()); // a click on the roof does not drop a unit behind the building
        home.Do($"tap {at.X} {at.Z}; wait 0.2");
        // One unit is not the whole squad, so the job is still waiting. It becomes active only
        // when the hold has landed the others.
        Assert.Equal((1, MissionExecInfo.Status.Waiting), (Jobs.GetDroppedUnitsCount(), Jobs.missionExecInfo.status));
        home.Do("hold 1");
        Assert.Equal(MissionExecInfo.Status.Active, Jobs.missionExecInfo.status);
    }

    /// <summary>The bubbles of a whole squad would cover each other and the target.</summary>
    [Fact]
    public void Only_the_first_unit_of_each_kind_speaks_when_a_squad_lands()
    {
        using Home home = new(start: "month");
        Begin(home, city: 4, job: 8);
        DropSquad(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(7, 0, 0));
        // Only a moment passes, so that the bubbles of the landing are on the screen when the
        // labels are read.
        home.Play(0.2f);
        // Units of the same kind share a line, so the distinct lines stand for the kinds in the
        // squad.
        string[] words = [.. Jobs.GetDroppedUnits().Select(static unit => unit.itemConf!.locale.Get("dd")!).Distinct()];
        // The job has to bring two kinds of units; with a single kind, the test could not tell one
        // bubble per kind from one per squad.
        Assert.Equal(2, words.Length);
        var labels = home.App.Screen.All<Label>();
        // Assert.Single fails for no label as well as for two, so each line has to be shown
        // exactly once.
        Assert.All(words, line => Assert.Single(labels, label => label.Text.Contains(line, StringComparison.Ordinal)));
    }

    [Fact]
    public void Only_one_unit_of_each_kind_speaks_when_a_squad_leaves()
    {
        using Home home = new(start: "month");
        Begin(home, city: 4, job: 8);
        DropSquad(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(7, 0, 0));
        Jobs.ForceEndMission();
        // More than a second, because the game notices the end of a job in a check that runs once
        // per second.
        home.Play(1.2f);
        var answers = home.App.Screen.All<Label>().Where(static label => label.Text.Contains("Ok!", StringComparison.Ordinal));
        // The expected number comes from the squad itself: with 5 units of one kind and 3 of
        // another, two answers are expected, not eight.
        Assert.Equal(Jobs.GetDroppedUnits().DistinctBy(static unit => unit.ItemID).Count(), answers.Count());
    }

    [Fact]
    public void Speech_bubbles_do_not_overlap_the_health_bar_of_the_speaker()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        Jobs.DropUnitToScene(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        home.Play(0.5f);
        // Assert.Single also makes sure that the only health bar on the screen is that of the unit
        // just dropped, so that bubble and bar belong together.
        var (words, health) = (home.App.Screen.All<StreetTalkCtrl>()[^1], Assert.Single(home.App.Screen.All<SIS_EnergyBarCtrl>()));
        Assert.False(words.Node.Seen.Overlaps(health.Node.Seen));
    }

    /// <summary>
    /// Samples the health bars throughout a whole fight and measures how long each number stays
    /// hidden before it returns. A short gap would be seen as flickering.
    /// </summary>
    [Fact]
    public void Numbers_above_the_health_bars_of_units_side_by_side_do_not_flicker()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 3);
        DropSquad(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(3, 0, 2));
        // Maps each bar whose number is hidden at the moment to the time at which that was first
        // noticed.
        Dictionary<SIS_EnergyBarCtrl, double> hidden = [];
        List<double> gaps = [];
        while (MissionResultWindowCtrl.instance is null)
        {
            // The step is the resolution of the measurement and has to be much smaller than the
            // limit of 0.3 s.
            home.Play(0.01f);
            foreach (var bar in home.App.Screen.All<SIS_EnergyBarCtrl>())
            {
                // A bar without a number is forgotten, so that its pause does not count as a gap.
                // TryAdd keeps the first time: a number hidden at 5.00 and at 5.01 that is seen
                // again at 5.35 gives one gap of 0.35, which passes. If it were seen again at
                // 5.10, the gap of 0.10 would fail.
                if (!bar.HasNumber) hidden.Remove(bar);
                else if (!bar.ValueText.Visible) hidden.TryAdd(bar, home.App.Clock.Time);
                else if (hidden.Remove(bar, out double since)) gaps.Add(home.App.Clock.Time - since);
            }
        }
        // The units have to have stood so close that numbers were hidden and came back; otherwise
        // nothing has been measured.
        Assert.NotEmpty(gaps);
        Assert.All(gaps, static seconds => Assert.InRange(seconds, 0.3, double.MaxValue));
    }

    [Fact]
    public void Intact_fence_pieces_are_outlined_until_the_job_is_over()
    {
        using Home home = new(start: "month");
        Begin(home, city: 2, job: 4);
        var run = Jobs.missionExecInfo!;
        // A single true means that all pieces have an outline, because Rims returns each value
        // only once.
        Assert.Equal([true], Rims());
        Scene.itemsHelper.GetSceneItems().Find(static item => item.wallHelper is not null)!.aiHelper.OnHealthReachZero();
        // With one piece broken, both values occur. Their order in the scene is arbitrary, so they
        // are sorted: Order puts false before true, and Reverse turns that round.
        Assert.Equal([true, false], Rims().Order().Reverse());
        DropSquad(run.sceneItem.GetPosition() + new Vector3(6, 0, 1));
        Jobs.ForceEndMission();
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        home.Do("wait 0.5; click CloseButton; wait 0.5");
        // By now, the pieces that are still intact must have lost their outline too.
        Assert.Equal([false], Rims());

        // Reduces all fence pieces to the distinct answers to whether they have an outline.
        // Without any fence, the result would be empty and equal to none of the expected lists.
        static IEnumerable<bool> Rims() => Scene.itemsHelper.GetSceneItems().Where(static item => item.wallHelper is not null)
            .Select(static piece => piece.renderHelper.Thing!.OutlineWidth > 0).Distinct();
    }

    /// <summary>The target and its guard may look the same, so their rings have different colours.</summary>
    [Fact]
    public void The_target_and_its_guard_have_rings_of_different_colours()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 2);
        var sought = Jobs.missionExecInfo!.sceneItem;
        // The job must have exactly one guard, so that the comparison of the rings is unambiguous.
        var guard = Assert.Single(sought.assignmentHelper!.GetAllUnitsList());
        Assert.Equal((SI_RenderHelper.JobTarget, SI_RenderHelper.Foes),
            (sought.renderHelper.Thing!.Ring, guard.renderHelper.Thing!.Ring));
    }

    /// <summary>
    /// The job is only selected, not started. The target has to look alive without wandering off
    /// from the place that the window shows.
    /// </summary>
    [Fact]
    public void The_target_of_a_selected_job_moves_but_stays_nearby()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 3; job 3");
        var man = MissionItemWindowCtrl.instance!.SceneItem!;
        var at = man.Node.Position;
        home.Play(2);
        // The lower limit proves that the man has moved within the two seconds, the upper one that
        // he has not gone far.
        Assert.InRange(Vector3.Distance(at, man.Node.Position), 0.5f, 2);
    }

    [Fact]
    public void Large_jobs_show_the_ground_in_front_of_all_target_buildings()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 7; job 6"); // a job with three casinos
        Jobs.Begin(new(MissionItemWindowCtrl.instance!.SceneItem!)); // with any units in the player's camps
        home.Play(1);
        string job = $"{Jobs.missionExecInfo!.Job.itemId}";
        var houses = Scene.itemsHelper.GetSceneItems()
            .FindAll(item => (item.data[ThingMark.TargetOf] ?? item.data[ThingMark.PartOf])?.Text == job);
        Assert.Equal(3, houses.Count);
        foreach (var house in houses)
        {
            // A point 2 units past the corner at position plus size, which is the ground before
            // the house. For a house at 10 with a size of 4, it is at 16 on that axis. The camera
            // has to show this point, not just the building.
            var before = CameraController.instance!.SceneCamera.ToScreen(house.GetPosition() + house.GetSize() + new Vector3(2, 0, 2));
            Assert.InRange(before.X, 0, home.App.Screen.Pixels.X);
            Assert.InRange(before.Y, 0, home.App.Screen.Pixels.Y);
        }
    }

    /// <summary>
    /// Destroys the target buildings directly and leaves the guards alone, so that only the
    /// buildings can decide the job.
    /// </summary>
    [Fact]
    public void A_job_against_buildings_is_won_even_if_guards_survive()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 2; job 6");
        Jobs.Begin(new(MissionItemWindowCtrl.instance!.SceneItem!)); // with any units in the player's camps
        var run = Jobs.missionExecInfo!;
        // Far from the target, so that the squad starts the job but does not reach the guards
        // during the short time played.
        DropSquad(new(20, 0, 20));
        foreach (var house in Scene.itemsHelper.GetSceneItems()
            .FindAll(item => (item.data[ThingMark.TargetOf] ?? item.data[ThingMark.PartOf])?.Text == $"{run.Job.itemId}"))
            house.aiHelper.OnHealthReachZero();
        // Checked before time is played: if all guards were defeated too, the win would prove
        // nothing about the buildings.
        Assert.Contains(run.sceneItem.assignmentHelper!.GetAllUnitsList(), static guard => !guard.isDestroyed);
        home.Play(1.5f); // the game checks once per second whether the job is finished
        Assert.Equal((MissionExecInfo.Status.Ended, true), (run.status, run.success));
    }

    /// <summary>
    /// Uses a target with many guards, where a place on top of the target is most likely to be
    /// taken.
    /// </summary>
    [Fact]
    public void Guards_do_not_cover_the_target_that_they_protect()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 8; job 4");
        var chief = MissionItemWindowCtrl.instance!.SceneItem!;
        Jobs.Begin(new(chief)); // with any units in the player's camps
        // Gives the guards time to take up their places before the distances are measured.
        home.Play(2);
        var guards = chief.assignmentHelper!.GetAllUnitsList();
        Assert.Equal(19, guards.Count);
        // The distance is measured to each guard. The count above ensures that there are guards to
        // measure.
        Assert.All(guards, guard => Assert.True(Vector3.Distance(guard.Node.Position, chief.Node.Position) > 0.9f));
    }

    /// <summary>The player can start a raid before the tutorial is over, while it waits for notifications.</summary>
    [Fact]
    public void Damage_is_doubled_in_jobs_during_their_tutorial_but_not_in_raids()
    {
        using Home home = new(backstage: ShownJobs());
        home.PlayToHood();
        home.PlayUntil(TutorialManager.instance.IsMissionTutorialActive, "the guide");
        // Both hits have to be measured while the tutorial is active, because the command that
        // follows ends it. The hit after it is the measure for the other two.
        var (shown, raid) = (Hit(SceneModes.Missions), Hit(SceneModes.Attack));
        home.Do("skip");
        float usual = Hit(SceneModes.Missions);
        // If the usual hit does 5, a job during the tutorial has to give 10 and a raid 5. The
        // first value excludes 0, for which doubling could not be seen.
        Assert.Equal((true, 2 * usual, usual), (usual > 0, shown, raid));

        // Lets the first item with a defence power hit the building "tc" once and returns the
        // damage. The mode is switched only for this call and then set to Play, so this must be
        // used at home, where Play is the mode before the call as well.
        static float Hit(SceneModes mode)
        {
            var gun = Scene.itemsHelper.GetSceneItems().First(static item => item.itemConf!.aiConfig.defensePower > 0);
            Scene.sceneMode = mode;
            float damage = Scene.itemsHelper.GetSceneItem("tc")!.aiHelper.OnReceiveHit(gun, 1, 0, default);
            Scene.sceneMode = SceneModes.Play;
            return damage;
        }
    }

    [Fact]
    public void The_jobs_tutorial_does_not_warn_about_a_full_cash_storage()
    {
        using Home home = new(backstage: ShownJobs());
        home.PlayToHood();
        home.PlayUntil(TutorialManager.instance.IsMissionTutorialActive, "the guide");
        // Follows the guide in small steps until the window of the job opens. The limit keeps a
        // guide that leads nowhere from running for ever; the assertions at the end then fail.
        for (int i = 0; i < 600 && MissionItemWindowCtrl.instance is null; i++) home.Do("follow 0.1");
        // The storage is filled only now, when the guide has reached the job's window. With so
        // much cash, the start of a job outside the tutorial asks for confirmation first.
        User.instance.stats.cash = 9_000_000;
        for (int i = 0; i < 200 && !Jobs.IsBusy; i++) home.Do("follow 0.1");
        // Both have to hold: the job has started by following the guide alone, and the tutorial
        // was not given up for it.
        Assert.Equal((true, true), (TutorialManager.instance.IsMissionTutorialActive(), Jobs.IsBusy));
    }

    /// <summary>
    /// The player leaves the path of the tutorial once, and from then on only follows the guide
    /// again.
    /// </summary>
    [Theory]
    [InlineData(null)] // the player has closed the job's window
    [InlineData("MISSION_1_4_MASTERY_1")] // the player looks at a job that is not available yet
    public void The_jobs_tutorial_leads_back_to_the_first_available_job(string? looksAt)
    {
        using Home home = new(backstage: ShownJobs(knowsCity: false));
        home.PlayToHood();
        home.PlayUntil(TutorialManager.instance.IsMissionTutorialActive, "the guide");
        for (int i = 0; i < 600 && MissionItemWindowCtrl.instance is null; i++) home.Do("follow 0.1");
        // Null stands for a tap on no item, which closes the window. Otherwise the window changes
        // to the other job.
        Jobs.OnTapSceneItem(looksAt is null ? null : Jobs.FindSceneItemForMission(Items.instance.GetItemByName(looksAt)!));
        for (int i = 0; i < 200 && !Jobs.IsBusy; i++) home.Do("follow 0.1");
        // The name is compared rather than just the start, because the guide could also have led
        // to the job at which the player was looking.
        Assert.Equal("MISSION_1_1_MASTERY_1", Jobs.missionExecInfo?.Job.name);
    }

    /// <summary>Returns server data in which new players start at the stage of the tutorial that explains jobs.</summary>
    static string ShownJobs(bool knowsCity = true)
    {
        // Json.Parse gives an object of its own, so the changes here do not reach the data of
        // other tests. It is turned back into text for Home at the end.
        var backstage = Json.Parse(TestConfigurations.WithNewPlayersLike("day3"))!;
        var newcomer = backstage["Players"]!["new"]!;
        // An empty object takes away the progress in all cities, so that the guide also has to
        // lead a player who has not been to any.
        if (!knowsCity) newcomer["Cities"] = Json.NewObject();
        (newcomer["IsGuided"], newcomer["Stats"]!["mic"]) = (true, 1);
        // Runs through the hood until an index yields null, and resets the mark only on the
        // building with the instance name "tc".
        for (int i = 0; newcomer["Hood"]![i] is { } house; i++) if (house["Instance"]!.Text == "tc") house["Marks"]!["_tut_assign"] = 0;
        return backstage.ToString();
    }

    /// <summary>
    /// The reward for mastering a job must not be lost or shown too early, whether the player stays
    /// at the result, starts the next job or goes home.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("ButtonDoIt")] // the player starts the next job at once, and the reward follows after it
    [InlineData("HOME")] // the player goes home, and the reward follows there
    public void A_mastered_job_is_celebrated_wherever_the_player_goes_next(string next)
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        // Reports six results to the server without playing them, so that the job played below is
        // the seventh and completes the mastery.
        for (int i = 1; i < 7; i++)
        {
            // Declared inside the loop, so that each call waits for its own answer and not for the
            // one before.
            bool isTold = false;
            Dictionary<string, string?> form = new()
            {
                ["mid"] = $"{Items.instance.GetItemByName("MISSION_1_1_MASTERY_1")!.itemId}", ["s"] = "1"
            };
            IO.Api("missions/do_it", form, _ => isTold = true, IORequestOptions.Signed);
            home.PlayUntil(() => isTold, "the server");
            // The pauses grow from 0.5 to 3 s, so that no two of them are equal.
            home.Play(i / 2f); // an equal call after an equal pause would be treated as a repeated one
        }
        home.Clock.Advance(TimeSpan.FromHours(8));
        Begin(home, city: 1, job: 1);
        // Read before the fight is won, because the mastery adds a point to it.
        double points = User.instance.stats.skillPoints;
        DropSquad(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        if (next != "")
        {
            home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
            home.Do($"wait 1; click {next}; wait 0.7");
            // While the next job runs or the way home is in progress, the celebration has to wait.
            // The first value proves that the player has in fact left the result.
            Assert.Equal((true, false),
                (Jobs.IsBusy || TransitionWindowCtrl.instance is not null, home.App.Screen.Down<StatsCollectWindowCtrl>() is not null));
            // Ends the next job, if one was started, since the celebration waits for it.
            Jobs.ForceEndMission();
            home.PlayUntil(() => home.App.Screen.Down<StatsCollectWindowCtrl>() is not null, "the celebration");
            return;
        }
        home.PlayUntil(() => home.App.Screen.Down<StatsCollectWindowCtrl>() is not null, "the celebration");
        Assert.NotNull(MissionResultWindowCtrl.instance); // the result is shown first
        Assert.Equal(points + 1, User.instance.stats.skillPoints);
        // The celebration closes without a click, and the result below it must still be open, so
        // that the next job can be chosen there.
        home.PlayUntil(() => MissionResultWindowCtrl.instance is not null
            && home.App.Screen.Down<StatsCollectWindowCtrl>() is null, "the result");
        home.Do("wait 1; click NEXT JOB; wait 0.5");
        Assert.NotNull(MissionItemWindowCtrl.instance);
    }

    [Fact]
    public void A_job_starts_after_stamina_is_refilled_with_diamonds()
    {
        var backstage = Json.Parse(TestConfigurations.WithNewPlayersLike("day3"))!;
        // Less than the 11 that this job costs, so the button leads to the offer of a refill
        // instead of the job.
        backstage["Players"]!["new"]!["Stats"]!["s"] = 4;
        using Home home = new(backstage: backstage.ToString());
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        long diamonds = User.instance.stats.specialCash;
        // Begin cannot be used, as it expects the job to start right after the button. Here the
        // job has to start by itself once the purchase is complete.
        home.Do("city 1; job 1; click ButtonDoIt; wait 1; click Refill Stamina; wait 1; click BuyButton; wait 2");
        Assert.Equal(MissionExecInfo.Status.Waiting, Jobs.missionExecInfo?.status);
        // The refill has cost 2 diamonds. The 14 are still untouched, because a job that is
        // waiting for its squad has not been charged yet.
        Assert.Equal((14, diamonds - 2), (User.instance.stats.stamina, User.instance.stats.specialCash));
    }

    /// <summary>
    /// Builders at work on the target would stand in the middle of the fight, so they disappear for
    /// its duration and come back after it.
    /// </summary>
    [Fact]
    public void Builders_are_hidden_during_a_job_at_their_building()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("city 3; job 2; wait 1");
        // Two builders have to be visible first, so that the check during the job is not about an
        // empty list.
        Assert.Equal([true, true], Builders());
        home.Do("click DO IT; wait 0.5");
        var run = Jobs.missionExecInfo!;
        DropSquad(run.sceneItem.GetPosition() + new Vector3(5, 0, 1));
        Assert.Equal([false, false], Builders());
        // The end is recognised by the run being replaced or removed, not by its status. The
        // builders get a little more time to return.
        home.PlayUntil(() => Jobs.missionExecInfo != run, "the end");
        home.Play(1.5f);
        Assert.Equal([true, true], Builders());

        // Looks the builders up on each call and returns for each whether it is shown, so the
        // length of the list also proves that none was removed.
        static IEnumerable<bool> Builders() =>
            Scene.itemsHelper.GetSceneItems().Where(static item => item.itemConf!.name == "BUILDER")
                .Select(static builder => builder.Node.Active);
    }

    /// <summary>
    /// The guards stay hidden when the squad lands and appear only as it approaches the house.
    /// </summary>
    [Fact]
    public void Hidden_guards_appear_when_units_come_near()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("month"));
        Begin(home, city: 3, job: 7);
        var house = Jobs.missionExecInfo!.sceneItem;
        Assert.Empty(Seen());
        DropSquad(house.GetPosition() + new Vector3(6, 0, 1));
        Assert.Empty(Seen());
        home.PlayUntil(() => Seen().Any(), "the guards");
        // As soon as one guard is visible, all of them have to be: the list is compared with the
        // full one, in the same order.
        Assert.Equal(house.assignmentHelper!.GetAllUnitsList(), Seen());
        // The guards must take part after they have appeared: either the house falls or all
        // visible guards are defeated. Otherwise the wait fails.
        home.PlayUntil(() => house.isDestroyed || !Seen().Any(static guard => !guard.isDestroyed), "a fight");

        // Asks the house for its guards each time the sequence is read, so that the result is that
        // of the current moment.
        IEnumerable<SceneItemBaseCtrl> Seen() => house.assignmentHelper!.GetAllUnitsList().Where(static guard => guard.Node.Active);
    }

    [Fact]
    public void Bouncers_stay_at_the_door_of_their_club()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("city 2; job 1; wait 1");
        var club = Scene.itemsHelper.GetSceneItems().First(static item => item.itemConf!.name == "NIGHT_CLUB_L1");
        var bouncers = club.assignmentHelper!.GetAllUnitsList();
        Assert.NotEmpty(bouncers);
        // Looks once per second for 40 s, so that a bouncer who walks behind the club only now and
        // then is found too.
        for (int second = 0; second < 40; second++)
        {
            home.Play(1);
            Assert.All(bouncers, bouncer =>
            {
                var at = bouncer.Node.Position - club.GetPosition();
                // The door is on a side with a high X or Z. For a club of size 5, a bouncer at
                // (4.5, 0, 1) passes, as 4.5 is more than 4, while one at (1, 0, 2) is behind it.
                // The X size is used for both axes.
                Assert.True(MathF.Max(at.X, at.Z) > club.GetSize().X - 1, $"One of them is behind it, at {at}.");
            });
        }
    }

    /// <summary>
    /// Checks two occasions for a hint, the first look at a job and a defeat, and that the first
    /// hint does not return.
    /// </summary>
    [Fact]
    public void Characters_give_hints_before_new_jobs_and_after_lost_ones()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 2; job 1; wait 0.5");
        Assert.Equal(("BABE", true), (DealerMessageWindowCtrl.instance!.CharacterNameLeft.Text, IsSaid("Bouncers first, darling.")));
        // Closes the hint and then the window of the job, and selects the same job again.
        home.Do("click ContinueButton; wait 0.5; click CloseButton; wait 0.5; job 1; wait 0.5");
        Assert.Null(home.App.Screen.Down<DealerMessageWindowCtrl>()); // each hint is shown only once
        home.Do("city 1; job 1; click ButtonDoIt; wait 0.5");
        // The squad lands far from the target and the job is ended at once, so it is certain to be
        // lost.
        DropSquad(new(20, 0, 20));
        Jobs.ForceEndMission();
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        home.Play(0.5f);
        Assert.Equal(("ZOVOR", true), (DealerMessageWindowCtrl.instance!.CharacterNameLeft.Text, IsSaid("Tip from the bar:")));

        // Reads the message from the options of the panel and compares only its beginning, so that
        // the rest of the text can change.
        bool IsSaid(string words) =>
            home.App.Screen.Down<DealerMessagePanelCtrl>()!.GetOptions<DealerMessagePanelOptions>()!.message
                .StartsWith(words, StringComparison.Ordinal);
    }

    [Fact]
    public void Job_hints_close_when_the_player_goes_home_to_train_units()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 2; job 1; wait 0.5");
        Assert.NotNull(home.App.Screen.Down<DealerMessageWindowCtrl>());
        // Called directly, as the way home from a job that lacks units, while the hint is still
        // open.
        Scene.sceneLoadHelper.ShowHelperTrainMobs();
        // Both conditions are needed: the transition has to be over as well as the mode changed,
        // before home can be judged.
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null, "home");
        home.Play(1);
        Assert.Null(home.App.Screen.Down<DealerMessageWindowCtrl>()); // the dialogue would cover the tutorial's hints
    }

    [Fact]
    public void The_training_page_selects_the_thugs_that_a_job_lacks()
    {
        using Home home = new(start: "full"); // has enough of the first kind
        home.PlayToHood();
        home.Do("city 2; job 1; click ButtonDoIt; wait 1; click Train; home; until hire; wait 3; click hire; wait 1");
        // Only the beginning is compared, so that any level of this kind is accepted. The first
        // kind of unit would fail.
        Assert.StartsWith("MOB_3_L", home.App.Screen.Down<TrainingWindowBottomWidgetCtrl>()!.Selected!.Item.name, StringComparison.Ordinal);
    }

    [Fact]
    public void Job_hints_close_when_the_player_opens_the_map()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        DropSquad(new(20, 0, 20));
        Jobs.ForceEndMission();
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        home.Play(1);
        // Proves that the hint is there before the map opens; otherwise its absence afterwards
        // would mean nothing.
        Assert.NotNull(home.App.Screen.Down<DealerMessageWindowCtrl>());
        home.Do("click MapButton; wait 1");
        Assert.Null(home.App.Screen.Down<DealerMessageWindowCtrl>());
    }

    /// <summary>Speech bubbles in the middle of the screen were hidden for one frame.</summary>
    [Fact]
    public void A_job_window_covers_nothing_in_the_middle_while_it_opens()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("city 1; wait 1");
        // Selects the job by a direct call, and no time is played before the assertions, so they
        // see the window in the state in which it was just created.
        Jobs.OnTapSceneItem(Scene.itemsHelper.GetSceneItems().Find(static item => item.missionHelper is not null));
        Assert.NotNull(MissionItemWindowCtrl.instance);
        // The rectangle starts at (-1, -1) and is 2 wide and high, so it surrounds the point (0,
        // 0) in the middle.
        Assert.False(MissionModeOverlayWindowCtrl.instance!.Covers(new(-1, -1, 2, 2)));
    }

    [Fact]
    public void Giving_up_a_job_shows_the_result_and_outlines_its_target()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        // Away from the target, so that it is still standing when the job is given up.
        DropSquad(new(20, 0, 20));
        home.Play(1);
        Jobs.ForceEndMission();
        home.Play(1.5f); // the game checks once per second whether the job is finished
        Assert.True(MissionResultWindowCtrl.instance!.SceneItem!.renderHelper.Thing!.OutlineWidth > 0);
    }

    [Fact]
    public void A_lost_job_costs_stamina_pays_nothing_and_can_be_repeated()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        // Stamina is read while the job is waiting and nothing has been charged, so that the full
        // price shows up in the comparison below.
        var (cash, stamina, run) = (User.instance.stats.cash, User.instance.stats.stamina, Jobs.missionExecInfo!);
        DropSquad(run.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        // With a maximum of 1, the units fall at the first hits, and the job is lost by fighting
        // rather than by giving up.
        foreach (var unit in Jobs.GetDroppedUnits()) unit.aiHelper.SetHpMaxOverride(1);
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        var result = MissionResultWindowCtrl.instance!;
        Assert.Equal(("NOT THIS TIME", "Your crew comes back empty-handed.", false),
            (result.Kind.Text, result.Words.Text, result.Cash.Node.Active));
        // A defeat leaves the cash as it was but still costs the 11 stamina.
        Assert.Equal((false, cash, stamina - 11), (run.success, User.instance.stats.cash, User.instance.stats.stamina));
        home.Do("wait 1; click TRY AGAIN; wait 0.5");
        Assert.Equal(MissionExecInfo.Status.Waiting, Jobs.missionExecInfo?.status);
    }

    [Fact]
    public void A_full_storage_is_reported_when_a_job_pays_out()
    {
        var backstage = Json.Parse(TestConfigurations.WithNewPlayersLike("day3"))!;
        // More than the storage can hold, so there is no room for the cash that the job pays.
        backstage["Players"]!["new"]!["Stats"]!["c"] = 9_000_000;
        using Home home = new(backstage: backstage.ToString());
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // The game warns about the full storage before the job starts, and Continue confirms this.
        // Begin does not expect the question and would fail.
        home.Do("city 1; job 1; click ButtonDoIt; wait 0.5; click Continue; wait 0.5");
        DropSquad(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        var result = MissionResultWindowCtrl.instance!;
        Assert.StartsWith("Your cash storage is full", result.Words.Text);
        // The line for cash is hidden because none was added, but the experience still counts.
        Assert.Equal((false, true), (result.Cash.Node.Active, result.Experience.Node.Active));
        Json mastery = new() { [Stat.Cash] = 0, [Stat.Product] = 5 }; // the part of the reward for which there was room
        UIController.instance!.ShowStatsCollectWindowWithItemThumb("Job Mastered", mastery, Jobs.currentMissionSetInfo);
        home.PlayUntil(() => home.App.Screen.Down<FlyingPictures>() is not null, "bottles on their way");
        // Only the product flies to its display. An amount of 0 must not start a second group of
        // pictures.
        Assert.Single(home.App.Screen.All<FlyingPictures>());
    }

    [Fact]
    public void Cancelling_a_job_before_all_units_have_landed_is_free()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        double stamina = User.instance.stats.stamina;
        // One unit is too few to complete the squad, so the job is still free to cancel.
        Jobs.DropUnitToScene(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        home.Do("wait 0.5; key Escape; wait 0.5");
        home.PlayUntil(static () => MissionItemWindowCtrl.instance is not null, "the job's window");
        // Once the squad is complete, a lost job costs 11, so equal stamina proves that the
        // cancelled one was not charged.
        Assert.Equal((false, stamina), (Jobs.IsBusy, User.instance.stats.stamina));
    }

    /// <summary>
    /// The question whether to end the job is left open while the fight comes to its own end, and
    /// must then go away unanswered.
    /// </summary>
    [Fact]
    public void A_job_that_is_over_can_no_longer_be_ended()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        DropSquad(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        // The squad is complete, so Escape asks first instead of cancelling the job at once.
        home.Do("wait 0.5; key Escape; wait 0.5");
        Assert.True(home.Shows("END MISSION?"));
        home.PlayUntil(static () => Jobs.missionExecInfo!.status == MissionExecInfo.Status.Ended, "the end of the fight");
        home.Play(0.5f);
        // Neither the open question nor the button may offer an end any more.
        Assert.Equal((false, false), (home.Shows("END MISSION?"), MissionUnitsWindowCtrl.instance!.End.Active));
    }

    /// <summary>The game is killed. A result that has not reached the server is sent when the player returns to the city.</summary>
    [Theory]
    [InlineData(false)] // killed during the job
    [InlineData(true)] // killed after the job, while there was no connection to the server
    public void An_unreported_job_is_settled_after_the_next_start(bool isDone)
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        var (cash, stamina, run) = (User.instance.stats.cash, User.instance.stats.stamina, Jobs.missionExecInfo!);
        DropSquad(run.sceneItem.GetPosition() + new Vector3(4, 0, 1));
        // Stopped after the squad has landed, so that the server cannot receive how the job ended.
        home.StopServer();
        // Waits for the win only in the second case. In the first, the game is killed while the
        // outcome is still open.
        if (isDone) home.PlayUntil(() => run.success, "the end of the fight");
        home.Play(4);
        // Without an answer from the server, no result may be shown, even if the fight has been
        // won.
        Assert.Null(MissionResultWindowCtrl.instance);
        // The server is started again in the course of the restart, so that the returning player
        // can reach it.
        home.Restart(() => home.StartServer(), kills: true);
        home.PlayToHood();
        home.Do("city 1");
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        // A fight that had been won is paid in full, with the same 620 as usual. One that was cut
        // short counts as lost and pays nothing.
        Assert.Equal(cash + (isDone ? 620 : 0), User.instance.stats.cash);
        // The stamina is spent in both cases, so killing the game does not make a job free.
        Assert.True(User.instance.stats.stamina < stamina);
        home.Restart(); // the result is not shown again
        home.PlayToHood();
        home.Do("city 1; wait 4");
        Assert.Null(MissionResultWindowCtrl.instance);
    }

    /// <summary>
    /// Two results wait on the device, and the first of them is for a job that only becomes
    /// available through the second.
    /// </summary>
    [Fact]
    public void A_refused_job_result_does_not_block_other_pending_results()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        string Id(string job) => $"{Items.instance.GetItemByName(job)!.itemId}";
        Json pending = new() { [Id("MISSION_2_2_MASTERY_1")] = true, [Id("MISSION_2_1_MASTERY_1")] = true }; // in the wrong order
        // Written straight to the player's stored data, as if the game had kept the results from
        // an earlier session. They are sent on entering the city.
        LocalStore.instance.SetUserData("_pending_missions", pending);
        home.Do("city 2");
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        // The first result is refused and counts nothing, and the second must still be accepted.
        Assert.Equal((0L, 1L), (Done("MISSION_2_2_MASTERY_1"), Done("MISSION_2_1_MASTERY_1")));
        var next = Jobs.FindSceneItemForMission(Items.instance.GetItemByName("MISSION_2_2_MASTERY_1")!);
        Assert.True(home.App.Screen.All<SIC_MissionDetailsBarCtrl>().Single(mark => mark.Parent == next).Plate.Active); // now available

        static long Done(string job) => User.instance.missions.Jobs.GetValueOrDefault(Items.instance.GetItemByName(job)!.itemId).Done;
    }

    /// <summary>
    /// Each gesture has to put off the offer, which comes only after a pause in which the player
    /// does nothing.
    /// </summary>
    [Theory]
    [InlineData("tap 3 3; hold 1; wait 0.2")] // a window that opens earlier would be closed by the release of the pointer
    [InlineData("drag -40 20 700 400; wait 0.5")]
    public void A_city_offers_its_next_job_when_the_player_has_stopped_looking_round(string look)
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 1");
        // The gestures together take longer than the 3 s that suffice afterwards: eight times 1.2
        // s is 9.6 s in the first case. A delay that was not restarted by each gesture would run
        // out within the loop.
        for (int i = 0; i < 8; i++)
        {
            home.Do(look);
            Assert.Null(MissionItemWindowCtrl.instance);
        }
        home.Play(3);
        Assert.NotNull(MissionItemWindowCtrl.instance);
    }

    /// <summary>
    /// The player opens something else while the result of an earlier job is still on its way from
    /// the server.
    /// </summary>
    [Theory]
    [InlineData("job 3")] // selects another job
    [InlineData("click MapButton")] // opens the map of cities
    public void Results_of_pending_jobs_are_not_hidden_by_other_windows(string looksAt)
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        Json pending = new() { [$"{Items.instance.GetItemByName("MISSION_2_1_MASTERY_1")!.itemId}"] = true };
        LocalStore.instance.SetUserData("_pending_missions", pending);
        home.Do($"city 2; {looksAt}; wait 3");
        // A window that fills the screen holds the result back until it is closed. Another job
        // that is merely selected does not, and its window gives way to the result.
        if (SceneVisibility.HasWindow)
        {
            Assert.Null(MissionResultWindowCtrl.instance);
            home.Do("key Escape; wait 1");
        }
        Assert.Equal((true, false), (MissionResultWindowCtrl.instance is not null, MissionItemWindowCtrl.instance is not null));
    }

    /// <summary>
    /// The game sets off for a city that this player has not reached, and has to end up at home in
    /// a usable state.
    /// </summary>
    [Fact]
    public void Loading_an_unavailable_city_returns_the_player_home()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        bool isTold = false;
        // The callback is for an arrival in the city, so it must not be called when the trip ends
        // at home.
        Scene.sceneLoadHelper.LoadMissionSceneForMissions(Items.instance.GetItemByName("MISSION_SET_8_MASTERY_1")!, () => isTold = true);
        // Waits for the transition to appear before waiting for its end. The second wait alone
        // would be over at once, before the trip had begun.
        home.PlayUntil(static () => TransitionWindowCtrl.instance is not null, "the way there");
        home.PlayUntil(static () => TransitionWindowCtrl.instance is null, "the way back");
        Assert.Equal((SceneModes.Play, User.instance.userId), (Scene.sceneMode, Scene.sceneUser!.userId));
        Assert.NotNull(PlayModeOverlayWindowCtrl.instance);
        Assert.False(isTold);
    }

    /// <summary>
    /// Each case is a target beside ground on which a vehicle should not park, so a van that simply
    /// chose the nearest place could end up there.
    /// </summary>
    [Theory]
    [InlineData(1, 5)] // next to a sports court
    [InlineData(6, 1)] // next to rails
    [InlineData(7, 1)] // next to a runway
    public void The_van_does_not_stop_on_courts_rails_or_runways(int city, int job)
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Do($"city {city}; job {job}");
        Jobs.Begin(new(MissionItemWindowCtrl.instance!.SceneItem!)); // with any units in the player's camps
        // The van comes with the first unit, so its helper can be used only after this call.
        Jobs.DropUnitToScene(Jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(9, 0, 2));
        bool hasStopped = false;
        Jobs.mobVan!.walkHelper!.NextWalkFinishCallback += (_, _) => hasStopped = true;
        home.PlayUntil(() => hasStopped, "the van");
        var at = Jobs.mobVan.Node.Position;
        // Floor finds the tile that contains the van, also below zero: -0.3 belongs to tile -1,
        // while a plain cast would give 0.
        Assert.False(home.App.Scene.Ground.Garden.IsDesigned((int)MathF.Floor(at.X), (int)MathF.Floor(at.Z)));
    }

    /// <summary>The car does not drive over units that are in its way.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_target_escapes_by_car_unless_units_block_its_way(bool isBlocked)
    {
        using Home home = new(start: "month");
        Begin(home, city: 2, job: 3);
        var run = Jobs.missionExecInfo!;
        List<Vector3> way = [];
        var car = Scene.itemsHelper.GetSceneItem($"{run.TargetId}_car")!;
        // Fills `way` with the route of the car to its first corner, so that the squad can be
        // placed exactly on it.
        car.walkHelper!.FindWay(Scene.itemsHelper.GetSceneItem($"{run.TargetId}_corner_0")!.GetPosition(), way);
        // A third of the way along: of 9 points, the one with index 3. Without a blockade, the
        // squad lands far from the route.
        DropSquad(isBlocked ? way[way.Count / 3] : new(20, 0, 20));
        run.sceneItem.uiHelper.ShowEnergyBar(); // as if the target had been hit
        home.PlayUntil(() => !run.sceneItem.Node.Active, "a man in his car");
        // While the man sits in the car, the health of the job is that of the car: half of its
        // maximum as damage leaves 0.5.
        car.stats!.damage = car.aiHelper.GetMaxHP() / 2;
        Assert.Equal(0.5f, Jobs.GetHealthLeft());
        // Taken back, so that the damage does not influence how the escape ends.
        car.stats.damage = 0;
        home.Play(0.1f);
        Assert.DoesNotContain(home.App.Screen.All<SIS_EnergyBarCtrl>(), bar => bar.Parent == run.sceneItem);
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        // The squad can win only if it holds up the car. If the car gets away, the job is lost.
        Assert.Equal(isBlocked, run.success);
    }

    /// <summary>Projectiles that fly over the fence do not hurt the witness.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1_000_000)]
    public void The_witness_is_invulnerable_until_the_fence_is_broken(int health)
    {
        using Home home = new(start: "full");
        Begin(home, city: 8, job: 5);
        var run = Jobs.missionExecInfo!;
        // The position is noted before the fight, to check at the end that the witness has come
        // back to it.
        var (man, yard) = (Find("witness"), Find("witness").GetPosition());
        // With 1, the witness falls soon after the fence does, and the job is won. With 1,000,000,
        // he outlasts the squad, and it is lost.
        foreach (var one in (SceneItemBaseCtrl[])[man, Find("car")]) one.aiHelper.SetHpMaxOverride(health);
        DropSquad(run.sceneItem.GetPosition() + new Vector3(7, 0, 2));
        float least = 1;
        home.PlayUntil(() =>
        {
            // Checked first, so that hits in the moment when the fence breaks are not counted.
            // `least` thus holds the health from the last check before the hole.
            if (HasHole()) return true;
            least = man.aiHelper.GetHealthPercentage();
            return false;
        }, "a hole in the fence");
        Assert.Equal(1, least);
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        Assert.Equal(health == 1, run.success);
        Assert.True(Find("witness").attackSkippable); // the witness has returned and is protected again
        Assert.True(Vector3.Distance(Find("witness").GetPosition(), yard) < 7);

        static bool HasHole() =>
            Scene.itemsHelper.GetSceneItems().Exists(static item => item is { wallHelper: not null, isDestroyed: true });
        // Searches by id on each call, so that after the job it finds the witness who stands in
        // the city then.
        SceneItemBaseCtrl Find(string who) => Scene.itemsHelper.GetSceneItem($"{run.TargetId}_{who}")!;
    }

    [Fact]
    public void The_police_chase_units_until_the_job_is_over()
    {
        using Home home = new(start: "month");
        Begin(home, city: 2, job: 7);
        // Cars that are not on patrol are in the scene as well but inactive, so the pattern asks
        // for an active one.
        var car = Scene.itemsHelper.GetSceneItems().Find(static item => item is { missionCopCarHelper: not null, Node.Active: true })!;
        var run = Jobs.missionExecInfo!;
        DropSquad(car.GetPosition()); // in sight of the police
        home.PlayUntil(() => car.missionCopCarHelper!.IsChasing, "the chase");
        // One light marks the one unit that is being chased, and the run remembers that the police
        // were alerted.
        Assert.Equal((1, true), (Lights(), run.copCarTriggered));
        home.PlayUntil(static () => Officers() > 0, "officers");
        Jobs.ForceEndMission();
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        Assert.Equal(0, Lights());
        // The officers have to be removed and the car has to give up the chase, not just switch
        // off the light.
        home.PlayUntil(() => Officers() == 0 && !car.missionCopCarHelper!.IsChasing, "a car that drives on");

        static int Officers() =>
            Scene.itemsHelper.GetSceneItems().Count(static item => item.ItemID == Items.instance.GetItemByName("COP_1")!.itemId);
    }

    /// <summary>The server's response to each job contains the progress in the city.</summary>
    [Fact]
    public void Police_cars_appear_after_a_mastery_and_keep_their_way_after_later_jobs()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("city 1; wait 1");
        // Before the mastery, the car exists but is inactive, which is why the pattern asks for
        // the opposite of that in the other police tests.
        var car = Scene.itemsHelper.GetSceneItems().Find(static item => item is { missionCopCarHelper: not null, Node.Active: false })!;
        FinishJob();
        home.PlayUntil(() => car.state == SceneItemState.Walk, "a car on patrol");
        // The goal is compared after a second, equal response: if the patrol were set up again,
        // the car would get a new way.
        var goal = car.walkHelper!.Goal;
        FinishJob();
        Assert.Equal(goal, car.walkHelper.Goal);

        // Raises the event of a server response with progress for the current city, so that no job
        // has to be played.
        static void FinishJob()
        {
            Json cities = new() { [$"{Jobs.currentMissionSetInfo!.itemId}"] = new Json { ["msml"] = 2 } };
            IO.TriggerIOResponseEvent(new() { orgOptions = new(), json = new() { [ReplySection.Cities] = cities } });
        }
    }

    [Fact]
    public void Police_officers_do_not_count_as_guards_who_have_to_be_defeated()
    {
        using Home home = new(start: "month");
        Begin(home, city: 2, job: 1);
        var car = Scene.itemsHelper.GetSceneItems().Find(static item => item is { missionCopCarHelper: not null, Node.Active: true })!;
        var run = Jobs.missionExecInfo!;
        // Landing beside the police car alerts it, so that officers join the fight before the
        // guards are defeated.
        DropSquad(car.GetPosition());
        home.PlayUntil(static () => Scene.itemsHelper.GetSceneItems().Exists(static item => item.missionCopHelper is not null), "officers");
        // Goes through a copy, since defeating guards could change the list during the loop.
        foreach (var guard in run.sceneItem.assignmentHelper!.GetAllUnitsList().ToArray()) guard.aiHelper.OnHealthReachZero();
        // The officers are still there, and yet no health is left to defeat, because only the
        // guards count.
        Assert.Equal(0, Jobs.GetHealthLeft());
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        Assert.True(run.success);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the player has beaten the officers, who remain on the ground
    public void The_police_stop_chasing_units_that_are_out_of_sight(bool hasBeatenThem)
    {
        using Home home = new(start: "month");
        Begin(home, city: 2, job: 7);
        var car = Scene.itemsHelper.GetSceneItems().Find(static item => item is { missionCopCarHelper: not null, Node.Active: true })!;
        var run = Jobs.missionExecInfo!;
        DropSquad(car.GetPosition());
        SceneItemBaseCtrl[] officers = [];
        // The condition also stores the officers that it finds, so that the same ones can be
        // checked after they have left the scene.
        home.PlayUntil(() => (officers = FindOfficers()).Length > 0, "officers");
        if (hasBeatenThem)
        {
            foreach (var officer in officers) officer.aiHelper.OnHealthReachZero();
            home.Play(0.5f);
            // Beating the officers must remove the lights as well as the rings that show ranges.
            Assert.Equal((0, 0), (Lights(), Scene.Node.All<RangeRingCtrl>().Sum(static ring => ring.Node.All.Count)));
        }
        home.PlayUntil(() =>
        {
            // Repeated at each check, because the units would walk back. The position is mirrored
            // at the centre: for a car at (12, 0, -8), the units go to (-12, 0, 8).
            foreach (var unit in Jobs.GetDroppedUnits()) unit.Node.Position = -car.GetPosition(); // to the other end of the city
            Assert.DoesNotContain(Jobs.GetDroppedUnits(), static unit => // officers on their way back to the car are no targets
                unit.aiHelper.GetDestroyTarget() is { missionCopHelper: not null, attackSkippable: true });
            return !car.missionCopCarHelper!.IsChasing;
        }, "a car that drives on");
        Assert.All(officers, static officer => Assert.True(officer.IsGone));
        // Only the chase is over, not the job.
        Assert.Equal(MissionExecInfo.Status.Active, run.status);
        // Another car may have noticed the units at their new place, so the lights need not be
        // out, but there can be no more of them than cars that are still chasing.
        Assert.InRange(Lights(), 0, Scene.itemsHelper.GetSceneItems().Count(static item => item.missionCopCarHelper?.IsChasing == true));

        static SceneItemBaseCtrl[] FindOfficers() =>
            [.. Scene.itemsHelper.GetSceneItems().Where(static item => item.missionCopHelper is not null)];
    }

    [Fact]
    public void The_landing_line_of_a_job_is_gone_after_returning_home()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        Begin(home, city: 1, job: 1);
        // The line has to be there while the job waits for its squad, or the check after the
        // return would prove nothing.
        Assert.True(IsShown());
        home.Do("visit; wait 1"); // without an argument: returns home
        Assert.False(IsShown());

        // Empty groups of marks are skipped before a group is asked for its LandingEdge.
        bool IsShown() =>
            Array.Exists(home.App.Scene.Marks.ToArray(), static marks => marks.All.Count > 0 && marks.Get<LandingEdge>() is not null);
    }

    /// <summary>
    /// Goes from home to a city and back, and checks at each place that only the badges that belong
    /// there are shown.
    /// </summary>
    [Fact]
    public void Badges_over_buildings_of_the_hood_are_not_shown_in_cities()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Play(1);
        Assert.NotEmpty(Signs());
        home.Do("city 1; wait 1");
        Assert.All(Signs(), static sign => Assert.IsType<SIC_MissionDetailsBarCtrl>(sign));
        home.Do("click HOME");
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null, "home");
        home.Play(1);
        Assert.NotEmpty(Signs());
        Assert.DoesNotContain(Signs(), static sign => sign is SIC_MissionDetailsBarCtrl);

        // Leaves out the texts that fly up, since they can appear in either place.
        List<SIC_UIComponentBaseCtrl> Signs() =>
            home.App.Screen.All<SIC_UIComponentBaseCtrl>().FindAll(static sign => sign is not SIC_FlierCtrl);
    }

    [Fact]
    public void Job_badges_appear_in_their_place()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("city 1; wait 1");
        var target = Scene.itemsHelper.GetSceneItems().First(static item => item.missionHelper is not null);
        // Hidden and shown again, so that the badge is looked at from the moment it appears.
        target.uiHelper.ShowMissionDetailsBar(false);
        home.Play(1);
        target.uiHelper.ShowMissionDetailsBar(true);
        var badge = home.App.Screen.All<SIC_MissionDetailsBarCtrl>().First(badge => badge.Parent == target);
        // Read before any time is played. If the badge slid or bounced into place, its height
        // would differ one second later.
        float first = badge.Node.Offset.Y;
        home.Play(1);
        Assert.Equal(badge.Node.Offset.Y, first);
    }

    [Fact]
    public void Earnings_behind_the_name_of_the_city_are_hidden_from_the_first_frame_on()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("city 1; wait 1");
        var target = Scene.itemsHelper.GetSceneItems().First(static item => item.missionHelper is not null);
        var at = target.GetPosition();
        home.Do($"look {at.X + 4} {at.Z - 2}; wait 0.1"); // only the beginning of the text is behind the name
        target.uiHelper.ShowFlier("CASH +12,950, PRODUCT +240, XP +28");
        // No time is played between the call and this check, so even a first frame with visible
        // text fails.
        Assert.False(home.App.Screen.All<SIC_FlierCtrl>()[^1].Node.Visible);
    }

    /// <summary>
    /// Moves the view across the city, so that badges pass behind the buttons at the edge, and
    /// checks each position.
    /// </summary>
    [Fact]
    public void Job_badges_are_hidden_while_they_are_behind_buttons()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("city 4; job 2; wait 2");
        var display = MissionModeOverlayWindowCtrl.instance!;
        var signs = home.App.Screen.All<SIC_MissionDetailsBarCtrl>();
        int behind = 0;
        // Eleven positions from -20 to 20. The short pause after each lets the badges follow the
        // view.
        for (int x = -20; x <= 20; x += 4)
        {
            home.Do($"look {x} 0; wait 0.2");
            Assert.DoesNotContain(signs, sign => sign.Node.Visible && display.Ways.HasOver(sign.Node.Seen));
            // Counts badges behind buttons whether visible or not. At least one is needed over the
            // whole sweep, or the rule was never put to the test.
            behind += signs.Count(sign => display.Ways.HasOver(sign.Node.Seen));
        }
        Assert.NotEqual(0, behind);
    }

    [Fact]
    public void Job_badges_are_hidden_while_they_are_behind_the_result()
    {
        using Home home = new(start: "month");
        Begin(home, city: 2, job: 1);
        DropSquad(new(20, 0, 20));
        Jobs.ForceEndMission();
        home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        home.Play(1.5f);
        var result = MissionResultWindowCtrl.instance!.Node.Seen;
        // Selects by position only, including hidden badges, so that the last assertion can tell
        // whether those behind the result are hidden.
        var signs = home.App.Screen.All<SIC_MissionDetailsBarCtrl>().FindAll(sign => sign.Node.Seen.Overlaps(result));
        Assert.NotEmpty(signs);
        Assert.All(signs, static sign => Assert.False(sign.Node.Visible));
    }

    /// <summary>Number of lights that mark units chased by the police.</summary>
    static int Lights() => Scene.particlesHelper.CountActive("Target_Building");

    /// <summary>
    /// Goes from the start of the game to a job that waits for its squad. The player must have the
    /// stamina and units for it, and nothing may ask for confirmation, or the last check fails. The
    /// `?.` turns a job that has not started into a failed assertion instead of a null reference.
    /// </summary>
    static void Begin(Home home, int city, int job)
    {
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do($"city {city}; job {job}; click ButtonDoIt; wait 0.5");
        Assert.Equal(MissionExecInfo.Status.Waiting, Jobs.missionExecInfo?.status);
    }

    /// <summary>
    /// Lands units at one point until the job no longer waits, which is when the squad is complete;
    /// it does nothing if that is already so. A job must have been started. No time is played
    /// between the drops, and Assert.NotNull ends the test if a unit is refused, where the loop
    /// would otherwise not end.
    /// </summary>
    static void DropSquad(Vector3 at)
    {
        while (Jobs.missionExecInfo!.status == MissionExecInfo.Status.Waiting) Assert.NotNull(Jobs.DropUnitToScene(at));
    }
}
