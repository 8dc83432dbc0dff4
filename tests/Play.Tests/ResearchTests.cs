/*
 * Plays the research of units at a workshop through scripted taps and clicks, then checks unit
 * levels, money and visible widgets. xUnit creates a new instance for each test case, so the home,
 * the scene controller and the request counter are not shared between cases. Cases that wait for a
 * result read the level first, start a research, move the clock a day ahead and then play on until
 * the game has noticed the new time. AssertSameAsServer adds a second view: it fetches the scene
 * from the server and compares both sides as text. After a restart, the scene controller has to be
 * looked up again instead of using the field.
 */
namespace Play.Tests;

/// <summary>Research at the workshop. After each change, the server has the same data as the game.</summary>
public sealed class ResearchTests : IDisposable
{
    const string Workshop = "merc_workshop_1";

    readonly Home _home = new(start: "month");
    readonly SceneController _scene;
    int _calls;

    /// <summary>
    /// The controller is read last, because the hood must be loaded before its instance can be
    /// used.
    /// </summary>
    public ResearchTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void Research_can_be_started_cancelled_and_finished_early()
    {
        int goon = Items.instance.GetItemByName("MERC_1_L1")!.itemId, level = Level(goon);
        var stats = User.instance.stats;
        // These are copies of the numbers at the start, while stats is read again after each step.
        var (cash, product, diamonds) = (stats.cash, stats.product, stats.specialCash);
        var research = _scene.researchHelper.GetResearchMasteryConfig(Items.instance.GetItem(goon)!.linkedResearchConf!.itemId)!;
        var price = Items.instance.GetPrice(research, User.instance);
        // With a price of zero, the comparisons below would also hold if nothing had been paid.
        Assert.True(price.Cash > 0 && price.Product > 0);

        _home.Do($"tap {Workshop}; wait 1; click UPGRADE CREW; wait 1; click GOON");
        var button = _home.App.Screen.Down<SceneItemPreviewResearchWidgetCtrl>()!.ButtonResearch.Node;
        // Starts as true and is combined with the button's state at each reply. It only becomes
        // false if a reply arrives while the button is disabled, so the check also proves that
        // there was a reply.
        bool wasEnabled = true;
        IO.instance.OnIOResponse += reply => wasEnabled &= button.Interactable;
        _home.Do("click RESEARCH; wait 1");
        Assert.False(wasEnabled); // the server had not answered yet
        Assert.Equal((cash - price.Cash, product - price.Product), (stats.cash, stats.product));
        AssertSameAsServer(isLearning: true);

        // only one research at a time
        _home.Do("click FIREBIRD; wait 0.2; click RESEARCH; wait 0.5");
        // The cash has gone down by one price and not by two, so the second click had no effect.
        Assert.Equal(cash - price.Cash, stats.cash);

        // Cancelling takes two clicks, the second one in the confirmation. The whole price is paid
        // back.
        _home.Do("click CANCEL; wait 0.5; click Cancel Unit Research; wait 1");
        Assert.Equal((cash, product), (stats.cash, stats.product));
        AssertSameAsServer(isLearning: false);

        _home.Do("click GOON; wait 0.2; click RESEARCH; wait 1; click FINISH NOW; wait 0.5");
        var queue = _home.App.Screen.Down<SceneItemPreviewResearchQueueWidgetCtrl>()!;
        // The reverse of wasEnabled: a single reply that finds the button enabled makes this true
        // for good.
        bool couldCancel = false;
        IO.instance.OnIOResponse += _ => couldCancel |= queue.CancelButton.Interactable;
        // The caption of the button contains the price in diamonds, so it is calculated here from
        // the whole build time of the research.
        _home.Do($"click {Items.instance.GetSpeedUpCost(research.buildInfo.buildTime, User.instance)} Diamonds; wait 2");
        Assert.False(couldCancel); // the player had paid already
        // The first payment was returned and the second was kept, which leaves the cash exactly
        // one price below the start.
        Assert.Equal((level + 1, cash - price.Cash), (Level(goon), stats.cash));
        Assert.True(stats.specialCash < diamonds);
        AssertSameAsServer(isLearning: false);
        Assert.Empty(_home.ServerErrors);
    }

    [Fact]
    public void The_unit_glides_to_its_place_above_the_queue()
    {
        _home.Do($"tap {Workshop}; wait 1; click UPGRADE CREW; wait 1; click GOON; wait 1");
        var unit = _home.App.Screen.Down<SceneItemPreviewWidgetCtrl>()!.Picture;
        var queue = _home.App.Screen.Down<SceneWindowCtrl>()!.ContentGroupFloat!;
        float before = unit.Size.Y;
        _home.Do("click RESEARCH");
        while (!queue.Active) _home.Play(1 / 60f);
        // Measured in the first frame in which the queue is active, as the loop advances by one
        // frame at a time. The unit must not have grown by then, and must still shrink by more
        // than 10 in the next half second. A unit that jumped to its final size at once would fail
        // the second condition.
        float then = unit.Size.Y;
        _home.Play(0.5f);
        Assert.True(before >= then && then > unit.Size.Y + 10, $"{before} {then} {unit.Size.Y}");
    }

    [Theory]
    [InlineData(130_000, 22_000)]
    [InlineData(1_200_000, 120_000)]
    public void Prices_that_the_player_lacks_are_not_cut_off(long cash, long product)
    {
        _home.Do($"tap {Workshop}; wait 1; click UPGRADE CREW; wait 1");
        var button = _home.App.Screen.Down<SceneItemPreviewResearchWidgetCtrl>()!.ButtonResearch;
        (User.instance.stats.cash, User.instance.stats.product) = (0, 0);
        // Replaces the amounts on the visible button while the player has no money, so both are
        // lacking. The short play afterwards gives the layout time to settle before it is
        // measured.
        button.Show("RESEARCH", cash, product);
        _home.Play(0.1f);
        Assert.Equal((false, false), (button.CashAmount.IsCramped, button.ProductAmount.IsCramped));
    }

    [Fact]
    public void The_daily_task_leads_to_an_idle_workshop_with_an_affordable_research()
    {
        var first = FollowTask();
        Assert.Equal("MERC_WORKSHOP", first.itemConf!.name[..13]); // the first workshop of the hood is the spa, which is too expensive
        int research = ResearchWindowBottomWidgetCtrl.GetResearches(first.itemConf!).First().itemId;
        // Both fields together make the workshop look busy without a request to the server, so the
        // task has to choose another building the next time.
        first.data[ThingField.Research] = $"{research}";
        first.data[ThingField.ResearchBegan] = (long)User.instance.Now();
        Assert.NotEqual(first, FollowTask());

        // Follows the task and returns the building that it selected. Single throws if no building
        // or more than one is selected, so the previous selection must be gone as well.
        SceneItemBaseCtrl FollowTask()
        {
            QuestDestinations.To(Quest.Get(QuestKind.Day).Single(static quest => quest.Name == "Night School"))!();
            return _scene.itemsHelper.GetSceneItems().Single(static house => house.GetSelected());
        }
    }

    /// <summary>The research may end while the game is closed or while it is running.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Finished_research_raises_the_level_of_the_unit(bool isAway)
    {
        int goon = Items.instance.GetItemByName("MERC_1_L1")!.itemId, level = Level(goon);
        // The script stops with the confirmation for finishing early still open. The end of the
        // research has to close it, which is checked below.
        _home.Do($"tap {Workshop}; wait 1; click UPGRADE CREW; wait 1; click GOON; click RESEARCH; wait 1; click FINISH NOW; until MessageWindow");
        // The callback moves the clock during the restart, so the game finds the research already
        // over when it loads.
        if (isAway) _home.Restart(() => _home.Clock.Advance(TimeSpan.FromDays(1)));
        else _home.Clock.Advance(TimeSpan.FromDays(1));
        if (isAway) _home.PlayToHood();
        _home.PlayUntil(() => Level(goon) > level, "the new level");
        _home.Play(1);
        Assert.Equal((level + 1, null), (Level(goon), _home.App.Screen.Down<MessageWindowCtrl>()));
        // Goes through the current instance, since _scene was taken before a possible restart.
        Assert.Null(SceneController.instance!.itemsHelper.GetSceneItem(Workshop)!.researchHelper!.GetActiveResearchConfig());
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Open_lists_of_units_show_the_new_level(bool isCamp)
    {
        int thug = Items.instance.GetItemByName("MOB_1_L1")!.itemId, level = Level(thug);
        // Starts the research directly with an action, so that no workshop window is open besides
        // the list under test.
        _scene.itemsHelper.GetSceneItem("mob_workshop_1")!.ioHelper.DoAction(
            new() { [HoodAction.Code] = HoodAction.Research, ["i"] = $"{thug}" }, isInstantApi: true);
        var camp = _scene.itemsHelper.GetSceneItems()
            .First(item => Camp.Free(_scene.unitsHelper.GetInstanceUnits(item.instanceId), thug) > 0);
        if (isCamp) UIController.instance!.ShowSceneItemInfoWindow(camp);
        else UIController.instance!.ShowSceneItemAssignWindow(_scene.itemsHelper.GetSceneItem("tc")!);
        _home.Play(1);
        // The shown level is one higher than masteryLevel: a unit with masteryLevel 0 is shown as
        // 1, and as 2 after the research.
        Assert.Equal($"{level + 1}", ShownLevel());

        _home.Clock.Advance(TimeSpan.FromDays(1));
        _home.PlayUntil(() => Level(thug) > level, "the new level");
        _home.Play(0.5f);
        Assert.Equal($"{level + 2}", ShownLevel());

        // Returns null if the list has no entry for the unit, which fails the comparison with the
        // expected text.
        string? ShownLevel() => isCamp
            ? _home.App.Screen.All<SceneItemPreviewCampUnitsWidgetItemCtrl>().Find(row => row.Unit!.itemId == thug)?.Level.Text
            : _home.App.Screen.All<SceneItemAssignWidgetItemCtrl>().Find(card => card.Item.itemId == thug)?.Level.Text;
    }

    [Theory]
    [InlineData("EditModeWindowAssign"), InlineData("EditModeWindowRoad")]
    public void Research_and_training_continue_after_closing_an_editor(string editor)
    {
        int goon = Items.instance.GetItemByName("MERC_1_L1")!.itemId, level = Level(goon);
        _home.Do($"tap {Workshop}; wait 1; click UPGRADE CREW; wait 1; click GOON; click RESEARCH; wait 1; key Escape; wait 1; key Escape; wait 1");
        _home.Do($"tap pub01; wait 1; click HIRE; wait 1; click GOON; click TRAIN; wait 1; key Escape; wait 1; key Escape; open {editor}; wait 2");
        // The bars are hidden while the editor is open. They must return when it closes, one for
        // the research and one for the training.
        Assert.Equal((0, 0), CountBars());
        _home.Do("key Escape; wait 2");
        Assert.Equal((1, 1), CountBars());
        _home.Clock.Advance(TimeSpan.FromDays(1));
        _home.PlayUntil(() => Level(goon) > level, "the new level");

        (int, int) CountBars() =>
            (_home.App.Screen.All<SIC_ResearchProgressBarCtrl>().Count, _home.App.Screen.All<SIC_TrainingProgressBarCtrl>().Count);
    }

    [Fact]
    public void The_idle_sign_appears_when_the_research_of_a_workshop_ends()
    {
        _home.Do($"tap {Workshop}; wait 1; click UPGRADE CREW; wait 1; click GOON; click RESEARCH; wait 1; key Escape; wait 1; key Escape; wait 1");
        Assert.False(IsIdle());
        _home.Clock.Advance(TimeSpan.FromDays(1));
        _home.PlayUntil(IsIdle, "the sign over its roof");

        // nothing is left to research
        Json levels = new();
        // Sets each research of this workshop to its number of masteries, so that no further level
        // remains.
        foreach (var research in ResearchWindowBottomWidgetCtrl.GetResearches(_scene.itemsHelper.GetSceneItem(Workshop)!.itemConf!))
            levels[$"{research.itemId}"] = research.masteries.Count;
        // Hands the levels to the game as if a server had replied, without sending a request.
        IO.TriggerIOResponseEvent(new() { orgOptions = new(), json = new() { [ReplySection.Researches] = levels } });
        Assert.False(IsIdle());

        bool IsIdle() => _home.App.Screen.All<SIC_BuildingInfoCtrl>().Any(static sign => sign.Parent!.instanceId == Workshop);
    }

    [Fact]
    public void Finished_research_is_shown_before_other_notifications()
    {
        _home.Do($"tap {Workshop}; wait 1; click UPGRADE CREW; wait 1; click GOON; click RESEARCH; wait 1");
        _home.Restart(() => _home.Clock.Advance(TimeSpan.FromDays(1)));
        _home.PlayToHood();
        _home.CloseRecentAttacks();
        // Waits for whichever of the two comes first. Waiting for the window alone would also
        // succeed if a notification had been shown before it.
        _home.PlayUntil(() => IsShown<UpgradeCompleteWindowCtrl>() || IsShown<SlideInPanelItemLocalNotificationCtrl>(), "news");
        Assert.True(IsShown<UpgradeCompleteWindowCtrl>());

        bool IsShown<T>() where T : Component => _home.App.Screen.Down<T>() is not null;
    }

    static int Level(int unit) => SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(unit)!.masteryLevel;

    /// <summary>
    /// Compares the game's researches and workshop with a fresh copy from the server, and checks
    /// that the active research and the number of progress bars agree with isLearning.
    /// </summary>
    void AssertSameAsServer(bool isLearning)
    {
        // The game's side is written before the request, so the reply cannot influence it. An
        // empty text means that there is no answer yet, as Write returns at least the separator.
        string mine = Write(_scene.researchHelper.GetResearches(), _scene.itemsHelper.GetSceneItem(Workshop)!.data), theirs = "";
        Assert.Equal(isLearning, _scene.itemsHelper.GetSceneItem(Workshop)!.researchHelper!.GetActiveResearchConfig() is not null);
        Assert.Equal(isLearning ? 1 : 0, _home.App.Screen.All<SIC_ResearchProgressBarCtrl>().Count);
        var (cash, product, diamonds) = (User.instance.stats.cash, User.instance.stats.product, User.instance.stats.specialCash);
        IO.Api("scene/get", new() { ["uid"] = User.instance.userId, ["sid"] = "", ["number"] = $"{_calls++}" },
            reply => theirs = Write(reply.json!["scene"]!["researches"]!, Find(reply.json["scene"]!)), IORequestOptions.Signed);
        _home.PlayUntil(() => theirs != "", "the server's books");
        Assert.Equal(theirs, mine);
        // If the reply brought other amounts into the player's stats, they would differ from the
        // ones noted before the request.
        Assert.Equal((cash, product, diamonds), (User.instance.stats.cash, User.instance.stats.product, User.instance.stats.specialCash));
    }

    static Json Find(Json scene) => scene["data"]![Workshop]!;

    /// <summary>
    /// Sorts the ids so that the order of the keys does not matter. Levels of 2 for id 7 and 1 for
    /// id 12 become "12:1 7:2", followed by the workshop's own two research fields.
    /// </summary>
    static string Write(Json researches, Json workshop) =>
        $"{string.Join(' ', researches.Keys.Order(StringComparer.Ordinal).Select(id => $"{id}:{researches[id]!.Whole}"))} / {Util.GetStr(workshop, ["rid"])} {Util.GetLong(workshop, ["rts"])}";
}
