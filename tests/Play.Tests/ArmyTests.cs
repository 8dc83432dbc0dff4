/*
 * Checks how server replies change the unit counts, camps and training queues that the scene's
 * helpers report. The constructor starts a newcomer's game and loads a made-up hood with three
 * thug camps, one of them a building site, one camp for mercs and two training buildings. xUnit
 * creates the class anew for each test, so each one starts from that hood. Tell raises IO's
 * response event with a reply in which THUG and MERC become item IDs. The tests then compare the
 * helpers' totals and events with numbers that follow from the reply.
 */
namespace Play.Tests;

/// <summary>Units in camps and in training, as updated by the server's replies.</summary>
public sealed class ArmyTests : IDisposable
{
    readonly Home _home = new();
    readonly SceneController _scene;
    readonly int _thug, _merc, _camp, _mercCamp;

    /// <summary>
    /// The item IDs must be known before the hood is described, and the scene must be shown before
    /// a test starts, because the helpers read the loaded buildings.
    /// </summary>
    public ArmyTests()
    {
        _home.PlayAsNewcomer();
        _scene = SceneController.instance!;
        (_thug, _merc, _camp, _mercCamp) = (Id("MOB_1_L1"), Id("MERC_1_L1"), Id("MOB_CAMP_L1"), Id("MERC_CAMP_L1"));
        bool isShown = false;
        // The instance names matter to the tests: replies address buildings by these keys.
        // Measured from the shop at (0, 6), the site is 6 cells away, the camp 6 and the far camp
        // about 16.
        Json hood = new() { ["camp"] = Item(_camp, 0, 0), ["far"] = Item(_camp, 15, 0), ["site"] = Item(_camp, 6, 6),
            ["mercs"] = Item(_mercCamp, -10, 0), ["shop"] = Item(Id("AMMO_SHOP_L1"), 0, 6), ["pub"] = Item(Id("PUB_L1"), 0, -6) };
        (hood["site"]!["mlbld"], hood["site"]!["tb"]) = (0, (long)User.instance.Now());
        _scene.sceneLoadHelper.LoadScene(User.instance.userId, new() { ["data"] = hood }, () => isShown = true, null);
        _home.PlayUntil(() => isShown, "the scene");
    }

    public void Dispose() => _home.Dispose();

    /// <summary>Otherwise, a camp shows too many figures if another unit is trained while they arrive.</summary>
    [Fact]
    public void No_more_figures_arrive_after_their_routine_was_stopped()
    {
        // The routine counts once per frame. PlayUntil returns after the first figure, so a
        // routine that kept running would raise the count during the next 0.1 seconds.
        int arrived = 0;
        var coming = Figures.AfterLoading(_scene.itemsHelper.GetSceneItem("camp")!, Arrive);
        _home.PlayUntil(() => arrived > 0, "the first one");
        coming.Stop();
        _home.Play(0.1f);
        Assert.Equal(1, arrived);

        IEnumerator<Wait> Arrive()
        {
            while (true)
            {
                arrived++;
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void Units_are_counted_by_class_camp_and_task()
    {
        // The suffix "a" marks units that are assigned to a task: THUGa becomes the item ID
        // followed by "a". The building "gone" is not in the hood, which shows where the helpers
        // still count units of unknown buildings and where they leave them out.
        Tell("""
            {"scene":{"units":{"camp":{"THUG":5,"THUGa":2,"1":9},"mercs":{"MERC":3},"gone":{"THUG":1},"gang":{"MERC":4}},
            "training_queue":{"pub":{"tle":-1,"list":[{"iid":"MERC","c":0,"_ready":2}]},"shop":{"tle":-1,"list":[{"iid":"THUG","c":3,"_ready":1}]},"gone":{"list":[{"iid":"MERC","_ready":7}]}}}}
            """);
        var units = _scene.unitsHelper;
        units.SetClanBuildingInstanceId("gang");
        int bed = Conf(_thug).unitSpace, mercBed = Conf(_merc).unitSpace;
        // Thugs: 5 in the camp and 1 in "gone" make 6, without the 2 assigned ones. Mercs: 3 in
        // their camp and 4 in the gang make 7. The nine units under the key 1 do not appear.
        Assert.Equal([(_thug, 6), (_merc, 7)], units.GetAllUnitCounts().Select(static it => (it.Key, it.Value)));
        // Without the gang, 3 mercs remain. The thugs in camps and training are 6 + 3 in the queue
        // + 1 ready = 10.
        Assert.Equal((3, 7, 10),
            (units.GetAllUnitCounts(ignoreClanBuilding: true)[_merc],
                units.GetUnitCount(_merc), units.GetTotalUnitsCountTrainingAndCamps(_thug)));
        // Assigned units take no beds, an unknown camp uses no space, and the total of mobs leaves
        // out the thug in "gone".
        Assert.Equal((5 * bed, 0, 5),
            (units.GetSpaceUsedInCamp("camp"), units.GetSpaceUsedInCamp("nowhere"), units.GetTotalMobUnitCount()));
        Assert.Equal([("camp", 5 * bed), ("far", 0), ("site", 0)],
            units.GetSpaceUsedInCampsAndMax(_camp).Select(static it => (it.Key, it.Value.Used)).Order());
        // The 7 ready mercs of "gone" are not counted. The sort puts the mercs first, then the
        // thugs, then the two totals by key, because the order of the dictionary is not part of
        // the check.
        Assert.Equal([(_merc, 2), (_thug, 1), (SC_UnitsHelper.ReadyMobs, 1), (SC_UnitsHelper.ReadyMercs, 2)],
            units.GetReadyStateUnitCounts().Select(static it => (it.Key, it.Value)).OrderByDescending(it => it.Key == _merc)
                .ThenByDescending(it => it.Key == _thug).ThenBy(static it => it.Key));
        // The space before the last brace separates it from the interpolated value. Replace
        // removes it, so that the text equals the compact JSON.
        Assert.Equal($$"""
            {"mobsCount":5,"mercsCount":3,"bossesCount":0,"assignedMobs":2,"assignedBosses":0,"bossCampSpaceAvailable":0,"bossCampSpaceUsed":0,"mercCampSpaceAvailable":{{Conf(_mercCamp).campCapacity}},"mercCampSpaceUsed":{{3 * mercBed}},"mobCampSpaceAvailable":{{Conf(_camp).campCapacity}},"mobCampSpaceUsed":{{5 * bed}} }
            """.Replace(" }", "}", StringComparison.Ordinal), units.GetUnitsSummary().ToString());
        var assigned = units.GetUnitsAssignedSummary();
        Assert.Equal((6, 2, 2, 2),
            (assigned.unitsTotal[_thug], assigned.unitsAssigned[_thug], assigned.unitsAssignedCountTotal, assigned.unitsAssignedCountMobs));
        // Thugs are missing here although 6 exist, and the 4 mercs of the gang are skipped: 3 in
        // the camp and 2 ready ones remain.
        Assert.Equal([(_merc, 3, 2)],
            units.GetAllAvailableAttackUnits(ignoreClanBuilding: true).Select(static it => (it.itemId, it.unitCount, it.unitCountReady)));
        Assert.Equal([(_merc, 4, true)], units.GetClanUnits().Select(static it => (it.itemId, it.unitCount, it.isClanUnit)));
    }

    [Theory, InlineData("formations"), InlineData("crew")]
    public void The_crew_window_counts_units_that_wait_for_a_bed_but_no_backup_from_the_gang(string tab)
    {
        // The mercs' camp is filled with units of another kind, so the 2 trained mercs have no
        // bed. The window has to show 0 in the camp and 2 waiting, and must not add the gang's 4.
        _scene.unitsHelper.SetClanBuildingInstanceId("gang");
        Tell($$"""
            {"scene":{"units":{"mercs":{"{{Id("MERC_2_L1")}}":{{Conf(_mercCamp).campCapacity}} },"gang":{"MERC":4} },
            "training_queue":{"pub":{"tle":-1,"list":[{"iid":"MERC","c":0,"_ready":2}]} } } }
            """);
        UIController.instance!.ShowAttackFormationWindow(tab);
        _home.Play(1);
        Assert.True(_home.Shows("x0<color=#B9F59A>+2"));
    }

    [Fact]
    public void The_crew_window_stays_scrolled_when_a_unit_has_been_trained()
    {
        // Row looks up the scroll box again on each call, so the check also holds if the update
        // replaces the row.
        UIController.instance!.ShowAttackFormationWindow("formations");
        _home.Play(1);
        Row().At = 50;
        _scene.unitsHelper.OnCampUnitsUpdate.Raise("mercs");
        Assert.Equal(50, Row().At);

        Scroll Row() => _home.App.Screen.Down<AttackFormationListItemCtrl>()!.Units.Up<Scroll>()!;
    }

    [Fact]
    public void Server_replies_update_the_units_in_camps()
    {
        Tell("""{"scene":{"units":{"camp":{"THUG":5}}}}""");
        List<string> told = [];
        _scene.unitsHelper.OnCampUnitsUpdate += told.Add;
        _scene.unitsHelper.OnAssignedUnitsUpdate += news => told.Add($"{news.buildingInstanceId} {news.isAssignEvent}");
        // The count carries over from row to row, starting with 5: minus 1 and 2 leaves 2, minus 9
        // stops at 0, a full list sets 4, one more makes 5, and assignments leave it at 5. Two
        // removals from the same camp raise one event, and the addition raises none.
        foreach (var (reply, left, heard) in new (string, int, string)[]
        {
            ("""{"_lrmcu":[{"ic":"camp","iid":"THUG"},{"ic":"camp","iid":"THUG","rc":2}]}""", 2, "camp"),
            ("""{"_lrmcu":[{"ic":"camp","iid":"THUG","rc":9},{"ic":"nowhere","iid":"THUG"}]}""", 0, "camp,nowhere"),
            ("""{"_lunits":{"camp":{"THUG":4}}}""", 4, "camp"),
            ("""{"_lcmpnrua":[{"ic":"camp","iid":"THUG"},{"ic":"nowhere","iid":"THUG"}]}""", 5, ""),
            ("""{"_lasu":{"shop":{}},"_luasu":{"pub":{}}}""", 5, "shop True,pub False"),
        })
        {
            Tell(reply);
            _home.Play(0.1f);
            Assert.Equal((left, heard), (_scene.unitsHelper.GetUnitCount(_thug), string.Join(',', told)));
            // Each row lists its own events only, so those of the previous reply have to go.
            told.Clear();
        }
    }

    [Fact]
    public void Trained_units_move_into_the_nearest_camp_or_wait()
    {
        const int Beginning = 100;
        // The queue began 100 seconds ago. If a thug took 20 seconds, 5 would be finished, 6
        // queued, and 6 * 20 - 100 = 20 seconds would remain.
        long now = (long)User.instance.Now(),
            seconds = Items.instance.GetItem(_thug)!.buildInfo.GetBuildTime(Items.instance, User.instance);
        int beds = Conf(_camp).campCapacity / Conf(_thug).unitSpace;
        List<(string Camp, long? Finished)> trained = [];
        List<string> told = [];
        _scene.trainingHelper.OnNewUnitTrained += unit => trained.Add((unit.CampId, unit.Finished));
        _scene.trainingHelper.OnTrainingQueueUpdate += told.Add;
        _scene.trainingHelper.OnTrainingQueuePauseStateChange += (building, isPaused) => told.Add($"{building} {isPaused}");

        // Each camp has room for two more units. The building site is the nearest camp, but has no room yet.
        int finished = (int)(Beginning / seconds);
        Tell($$"""
            {"_lunits":{"camp":{"THUG":{{beds - 2}} },"far":{"THUG":{{beds - 2}} } },
            "_ltrq":{"shop":{"tle":{{now - Beginning}},"list":[{"iid":"THUG","c":{{finished + 1}} }] } } }
            """);
        Assert.Equal((finished + 1) * seconds - Beginning,
            _scene.trainingHelper.GetInstanceTrainingQueueTotalTimeRemaining("shop", considerCampSpaceAvailability: false));
        _home.Play(1);
        // Two finished units fit into each of the two camps, the nearer one first, and unit i
        // carries the time now - 100 + i * seconds. Units beyond the fourth wait in the queue as
        // ready.
        Assert.Equal(Enumerable.Range(1, Math.Min(finished, 4))
            .Select(i => (i <= 2 ? "camp" : "far", (long?)(now - Beginning + i * seconds))), trained);
        Assert.Equal(Math.Max(0, finished - 4), _scene.trainingHelper.GetUnitTotalTrainingCountReady(_thug));
        Assert.False(_scene.trainingHelper.IsTrainingQueuePaused("shop"));

        told.Clear();
        // After one more training time the last unit is finished as well. It finds no bed, so the
        // queue pauses.
        _home.Clock.Advance(TimeSpan.FromSeconds(seconds));
        _home.Play(2);
        Assert.True(_scene.trainingHelper.IsTrainingQueuePaused("shop"));
        // An update can be reported several times, so the check ignores repetitions and order.
        Assert.Equal(["shop", "shop True"], told.Distinct().Order());
        // An empty object for a building means that its queue no longer exists.
        Tell("""{"_ltrq":{"shop":{}}}""");
        _home.Play(1);
        Assert.Null(_scene.trainingHelper.GetInstanceTrainingQueue("shop"));
    }

    /// <param name="reply">Server reply in which THUG and MERC stand for the item IDs.</param>
    void Tell(string reply) =>
        IO.TriggerIOResponseEvent(new()
        {
            orgOptions = new(),
            json = Json.Parse(reply.Replace("THUG", $"{_thug}", StringComparison.Ordinal)
                .Replace("MERC", $"{_merc}", StringComparison.Ordinal))
        });

    static int Id(string name) => Items.instance.GetItemByName(name)!.itemId;

    static Items.SceneItemConf Conf(int item) => Items.instance.GetItem(item)!.sceneItemInfo;

    static Json Item(int id, int x, int z) => new() { ["i"] = id, ["x"] = x, ["z"] = z };
}
