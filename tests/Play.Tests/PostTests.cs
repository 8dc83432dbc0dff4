/*
 * Checks how guards are assigned to buildings, drawn, selected and sent home. xUnit creates a new
 * instance for each test, so each one starts with its own loaded and visible hood, which Dispose
 * ends. Tests change guards through the interface or directly through a building's ioHelper, play
 * on for the replies, and then compare data, figures and signs. AssertSameAsServer fetches the
 * server's scene and describes it with Write in the same form as the game's data. Tests that need
 * another start create a second Home and take SceneController.instance again, because _scene
 * belongs to the first one.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Assignment of guards to buildings. After each change, the server has the same data as the game.</summary>
public sealed class PostTests : IDisposable
{
    readonly Home _home = new(start: "month");
    /// <summary>
    /// Taken from the singleton once the hood is loaded. It must not be used in a test that creates
    /// its own Home.
    /// </summary>
    readonly SceneController _scene;
    /// <summary>
    /// Goes into each scene request as a parameter, so no two requests of a test are equal.
    /// </summary>
    int _calls;

    public PostTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void An_assigned_thug_guards_the_casino_until_removed()
    {
        var casino = Find("CASINO_L1");
        // The free thugs are counted before the assignment, so the later checks can show that a
        // guard leaves the camps and comes back to them.
        int thug = Id("MOB_3_L1"), free = Free(thug);
        _home.Do($"tap {casino.instanceId}; wait 1; click ASSIGN; wait 1; click SLINGSHOT; wait 2");
        Assert.Equal((1, free - 1), (Guards(casino, thug), Free(thug)));
        AssertSameAsServer();

        // there is room for one guard, and the game knows this without asking the server
        _home.Do("click BRASS KNUCKLES; wait 1");
        Assert.Equal((1, free - 1), (casino.assignmentHelper!.GetTotalAssignedSpaceUsed(), Free(thug)));

        // the guard stays assigned when the building is moved
        var place = _scene.itemsHelper.GetPrefSpawnPoint(casino.itemConf!, (0, 0));
        casino.MoveToCell(place);
        // MoveToCell is followed by an explicit save, and the second played below leaves time for
        // the reply. Only then can the server's data be compared.
        casino.ioHelper.SaveInstance();
        _home.Play(1);
        AssertSameAsServer();
        Assert.Equal(1, Guards(casino, thug));

        _home.Do("click SendHomeButton; wait 2");
        Assert.Equal((0, free), (Guards(casino, thug), Free(thug)));
        AssertSameAsServer();
        Assert.Empty(_home.ServerErrors);
    }

    /// <summary>The card of a boss disappears when the boss is assigned. The other cards must not jump.</summary>
    [Fact]
    public void Assigning_a_unit_keeps_the_scroll_position()
    {
        // The small screen and the long drag bring the strip to its end, where the removal of a
        // card affects the position most.
        _home.Do("size 960 720; tap tc; wait 1; click ASSIGN; wait 1; drag -500 0 900 80; wait 1");
        var strip = _home.App.Screen.Down<SceneItemAssignWidgetCtrl>()!.List;
        int cards = strip.Cards.Children.Length;
        _home.App.Pointer.Click((Box)strip.Cards.Children[^1]);
        // The number of cards shows that the assignment has happened. Without this wait, the
        // position would be compared before anything could move it.
        _home.PlayUntil(() => strip.Cards.Children.Length < cards, "the assignment");
        _home.Play(0.1f);
        // The strip must still be longer than its view. Otherwise the end would be 0, and the
        // comparison below would hold even after a jump to the start.
        Assert.True(strip.View.End > 0);
        Assert.Equal(strip.View.End, strip.View.At);
    }

    /// <summary>The card of the last thug makes room for the next one, whose button is then under the pointer.</summary>
    [Fact]
    public void Fast_clicks_on_the_last_thug_assign_nobody_else()
    {
        var mansion = Find("TC_L7");
        int thug = Id("MOB_1_L1"), free = Free(thug), used = mansion.assignmentHelper!.GetTotalAssignedSpaceUsed();
        // Eight short presses at intervals of about 0.13 seconds, so they continue for roughly one
        // second while the next card moves under the pointer.
        string fastClicks = string.Concat(Enumerable.Repeat("wait 0.1; hold 0.03; ", 8));
        _home.Do($"tap tc; wait 1; click ASSIGN; wait 1; click BRASS KNUCKLES; {fastClicks} wait 1");
        // The scenario needs exactly one free thug before the clicks, so this checks the
        // precondition together with the result.
        Assert.Equal((1, 0), (free, Free(thug)));
        Assert.Equal(used + 1, mansion.assignmentHelper.GetTotalAssignedSpaceUsed());
    }

    /// <summary>The guards who walk in front of the building are easier to see without its outline.</summary>
    [Fact]
    public void A_selected_building_has_no_outline_in_the_guard_editor()
    {
        var casino = Find("CASINO_L1");
        _home.Do("open EditModeWindowAssign; wait 0.5");
        _scene.eventsHelper.SetSelectedItem(casino);
        Assert.Equal((casino, 0f), (EditModeWindowAssignCtrl.instance!.GetSelectedItem(), casino.renderHelper.Thing!.OutlineWidth));
        // The same building is selected again without the editor, which proves that the editor
        // suppresses the outline and not the building itself.
        _home.Do("click DONE; wait 0.5");
        _scene.eventsHelper.SetSelectedItem(casino);
        Assert.True(casino.renderHelper.Thing.OutlineWidth > 0);
    }

    [Fact]
    public void Guards_are_drawn_in_front_of_their_selected_building()
    {
        var mansion = _scene.itemsHelper.GetSceneItem("tc")!;
        var guards = mansion.assignmentHelper!.GetAllUnitsList();
        // The list is fetched once and has to fill while the game plays. The checks below rely on
        // it containing somebody, since Assert.All accepts an empty list.
        _home.PlayUntil(() => guards.Count > 0, "its guards");
        _scene.eventsHelper.SetSelectedItem(mansion);
        Assert.All(guards, static guard => Assert.True(guard.renderHelper.Thing!.IsOnTop));
        _scene.eventsHelper.SetSelectedItem(null);
        Assert.All(guards, static guard => Assert.False(guard.renderHelper.Thing!.IsOnTop));
    }

    /// <summary>Requests that a fast player sends before the first reply arrives.</summary>
    [Fact]
    public void Guard_assignments_refused_by_the_server_are_reverted()
    {
        var (casino, gun) = (Find("CASINO_L1"), Find("TURRET_1_L1"));
        var (thug, boss) = (Items.instance.GetItemByName("MOB_3_L1")!, Items.instance.GetItemByName("BOSS_1_L1")!);
        List<string?> refusals = [];
        // Collects only replies that contain an error code, in the order of their arrival.
        // Successful replies add nothing.
        IO.instance.OnIOResponse += reply => { if (reply.json?["err"]?.Text is { } code) refusals.Add(code); };
        // No time passes between these four calls, so the game cannot know any reply yet. The
        // first assignment is accepted, and the other three requests are refused in the order in
        // which they are sent.
        casino.ioHelper.AssignNewUnit(thug);
        casino.ioHelper.AssignNewUnit(thug);
        gun.ioHelper.AssignNewUnit(boss);
        casino.ioHelper.UnAssignNewUnit(boss);
        _home.Play(1);
        Assert.Equal(["aspnf", "asulas", "uasunf"], refusals);
        // Undoing the second assignment must not remove the first one, which concerns the same
        // unit and the same building.
        Assert.Equal(1, Guards(casino, thug.itemId));
        AssertSameAsServer();
    }

    [Fact]
    public void A_second_click_before_the_reply_moves_no_other_guard()
    {
        var mansion = _scene.itemsHelper.GetSceneItem("tc")!;
        _home.Do("tap tc; wait 1; click ASSIGN; wait 1");
        // Not every boss can be assigned at this moment, so the test takes the first card that the
        // mansion accepts.
        var boss = _home.App.Screen.All<SceneItemAssignWidgetItemCtrl>()
            .First(card => card.Item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss && card.CanGoTo(mansion));
        ClickTwice(boss.AssignButton);
        Assert.Equal(1, Guards(mansion, boss.Item.itemId));
        Assert.False(_home.Shows("Assign Unit Not Available"));

        var slots = _home.App.Screen.All<GuardSlotCtrl>();
        // Takes a kind with at least two guards. With only one, a second removal by mistake could
        // not show up in the count.
        var (thug, count) = mansion.assignmentHelper!.GetGuards().First(static kind => kind.Count > 1);
        ClickTwice(slots.First(slot => slot.Unit?.itemId == thug.itemId).SendHomeButton);
        Assert.Equal(count - 1, Guards(mansion, thug.itemId));
        AssertSameAsServer();

        // Both clicks happen without a step in between, so the second one always comes before the
        // reply to the first. The second played afterwards covers both replies.
        void ClickTwice(Button button)
        {
            _home.App.Pointer.Click(button);
            _home.App.Pointer.Click(button);
            _home.Play(1);
        }
    }

    /// <summary>There is only one camp. The server adds the new thug to it up to two seconds before the game does.</summary>
    [Fact]
    public void A_thug_who_is_ready_when_a_guard_returns_is_added_only_once()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var scene = SceneController.instance!;
        var (school, tower) = (scene.itemsHelper.GetSceneItem("am01")!, scene.itemsHelper.GetSceneItem("tower_1_1")!);
        var thug = Items.instance.GetItemByName("MOB_1_L1")!;
        scene.ioHelper.AddUnitToTrainingQueue(school, thug);
        home.Play(3);
        // The sum includes thugs in training and in camps, so it stays the same when one moves
        // from the first to the second. It only grows if he is counted twice.
        int thugs = scene.unitsHelper.GetTotalUnitsCountTrainingAndCamps(thug.itemId);
        // Advances by exactly the remaining time, so the thug has just become ready when the guard
        // is sent home. Space in the camp is ignored, because it must not influence this time.
        home.Clock.Advance(TimeSpan.FromSeconds(Items.instance.GetInstanceTrainingQueueTotalTimeRemaining(
            User.instance, school.instanceId, (long)User.instance.Now(), considerCampSpaceAvailability: false)));
        // The keys of the guard data are item ids as text. Any guard of the tower will do, since
        // only his return to the camp matters.
        tower.ioHelper.UnAssignNewUnit(Items.instance.GetItem(int.Parse(tower.data[ThingField.Guards]!.Keys[0]))!);
        home.Play(3);
        Assert.Equal(thugs, scene.unitsHelper.GetTotalUnitsCountTrainingAndCamps(thug.itemId));
    }

    /// <summary>The guard was assigned a moment before the building disappeared.</summary>
    [Fact]
    public void A_guard_is_not_lost_when_the_building_disappears()
    {
        var casino = Find("CASINO_L1");
        var thug = Items.instance.GetItemByName("MOB_3_L1")!;
        casino.ioHelper.AssignNewUnit(thug);
        // Follows the assignment without a step in between, so the building disappears before the
        // game has received the reply.
        _scene.itemsHelper.RemoveSceneItem(casino.instanceId);
        _home.Play(1);
        Assert.Empty(Posted(casino));
        // The thug must be back in a camp in both sets of data. If one side had lost him, the two
        // descriptions would differ.
        AssertSameAsServer();
    }

    /// <summary>
    /// Guards are in place when the hood is loaded. Guards who are assigned
    /// later walk there from the motel, and walk back when they are removed.
    /// </summary>
    [Fact]
    public void Guards_stand_on_towers_and_guns()
    {
        var gun = Find("TURRET_1_L1");
        var thug = Items.instance.GetItemByName("MOB_3_L1")!;
        var tower = Find("TOWER_1_L1");
        _home.Play(1);
        // One second is too short for a walk from the motel, so these guards must have been put in
        // place while loading.
        Assert.True(Operator() is not null && Posted(tower).Count(static unit => unit.assigneeHelper!.isMovedToUnitsStand) == 2);

        gun.ioHelper.UnAssignNewUnit(thug);
        _home.Play(1);
        // The removed guard may still be on his way back, but he no longer has the gun as his
        // target and does not count.
        Assert.Empty(Posted(gun));
        gun.ioHelper.AssignNewUnit(thug);
        _home.PlayUntil(() => Operator() is not null, "the new one at the gun");

        SceneItemBaseCtrl? Operator() => Posted(gun).Find(static unit => unit.assigneeHelper!.isMovedToUnitsStand);
    }

    /// <summary>They come down from a selected tower, because the player may move it.</summary>
    [Fact]
    public void Guards_jump_down_from_a_tower_and_up_again_instead_of_vanishing()
    {
        var tower = Find("TOWER_1_L1");
        _home.Play(1);
        var guard = Posted(tower).First(static unit => unit.assigneeHelper!.isMovedToUnitsStand);
        // This variable is shared with Watch, which replaces it after each step. After a call, it
        // therefore contains the last position of the guard.
        var before = Seen();
        float height = before.Y;
        _scene.eventsHelper.SetSelectedItem(tower);
        Watch();
        Assert.Equal(0, before.Y);
        _scene.eventsHelper.SetSelectedItem(null);
        Watch();
        Assert.Equal(height, before.Y);

        // Combines the place on the ground with the height above it, so a jump in any direction
        // counts as distance.
        Vector3 Seen() => guard.renderHelper.Thing!.WorldPosition with { Y = guard.renderHelper.Thing.Lift };

        void Watch()
        {
            // Half a second in 32 steps. The guard may move at most 0.5 units in each, so a fall
            // or jump passes and a sudden change of place does not.
            for (int i = 0; i < 32; i++)
            {
                _home.Play(1 / 64f);
                Assert.InRange(Vector3.Distance(before, Seen()), 0, 0.5f);
                before = Seen();
            }
        }
    }

    [Fact]
    public void All_guards_of_the_selected_type_are_highlighted()
    {
        var thug = Items.instance.GetItemByName("MOB_3_L1")!;
        var gun = Find("TURRET_1_L1");
        _home.PlayUntil(() => Posted(gun).Count > 0, "somebody at the gun");
        _home.Do("open EditModeWindowAssign; wait 0.5; click SLINGSHOT; wait 0.5");
        var man = Posted(gun)[0];
        // Both sides filter the same list of scene items, so they have the same order and can be
        // compared as sequences.
        Assert.Equal(AllGuards().Where(unit => unit.ItemID == thug.itemId), Marked());
        Assert.Contains(man, Marked());
        gun.ioHelper.UnAssignNewUnit(thug);
        _home.Play(0.5f);
        // The man still exists and walks home, so his missing outline below is not just the result
        // of his removal from the scene.
        Assert.True(man.IsAlive());
        Assert.DoesNotContain(man, Marked());

        // the mansion has more guards than it shows, and one of these takes the place of a removed one
        var soaker = Items.instance.GetItemByName("MOB_5_L1")!;
        _home.Do("click PUMP SOAKER");
        _scene.itemsHelper.GetSceneItem("tc")!.ioHelper.UnAssignNewUnit(soaker);
        _home.Play(1);
        Assert.Equal(AllGuards().Where(unit => unit.ItemID == soaker.itemId), Marked());

        _home.Do("drag -50 0 900 70; wait 0.5"); // scrolls through the cards
        int chosen = EditModeWindowAssignCtrl.instance!.Bar.Selected!.Item.itemId;
        Assert.NotEqual(thug.itemId, chosen);
        // Needed because the check on the next line would also pass if nobody were marked.
        Assert.NotEmpty(Marked());
        Assert.All(Marked(), guard => Assert.Equal(chosen, guard.ItemID));
        _home.Do("drag 30 0 900 70; key Escape; wait 0.5");
        Assert.Empty(Marked());

        IEnumerable<SceneItemBaseCtrl> AllGuards() => _scene.itemsHelper.GetSceneItems().Where(static item => item.assigneeHelper is not null);
        // Only units that can walk count, because a building may have an outline too. Like
        // AllGuards, this is evaluated again at each use and shows the current state.
        IEnumerable<SceneItemBaseCtrl> Marked() => _scene.itemsHelper.GetSceneItems()
            .Where(static item => item is { walkHelper: not null, renderHelper.Thing.OutlineWidth: > 0 });
    }

    [Fact]
    public void Clicking_a_free_place_in_the_guard_editor_assigns_the_selected_unit()
    {
        var casino = Find("CASINO_L1");
        _home.Do($"open EditModeWindowAssign; wait 0.5; click SLINGSHOT; wait 1; tap {casino.instanceId}; wait 1; click FREE; wait 1");
        Assert.Equal(1, Guards(casino, Id("MOB_3_L1")));
    }

    [Fact]
    public void The_guard_editor_shows_the_building_that_receives_a_guard()
    {
        var casino = Find("CASINO_L1");
        _home.Do("open EditModeWindowAssign; wait 0.5");
        _scene.eventsHelper.SetSelectedItem(casino);
        _home.Do("wait 1; click SLINGSHOT; wait 1");
        // If the casino were still visible here, the last check would pass without any movement of
        // the camera back to it.
        Assert.False(IsSeen()); // the camera has moved to another guard of this kind
        _home.Do("click FREE; wait 2");
        Assert.True(IsSeen());

        bool IsSeen() => CameraController.instance!.IsPointInCameraView(casino.GetTransformCenterPoint());
    }

    [Fact]
    public void Units_trained_while_the_guard_editor_is_open_can_be_selected()
    {
        var camps = _scene.unitsHelper.GetUnits();
        // The loop replaces entries of the object whose keys it goes through, so it uses a copy of
        // the keys. Only the game's data is emptied, and no request is sent.
        foreach (string camp in camps.Keys.ToArray()) camps[camp] = Json.NewObject();
        _home.Do("open EditModeWindowAssign; wait 0.5");
        Assert.True(_home.Shows("You don't have anybody yet"));
        // The unit that is selected at the end arrives second, so the bar has to accept new cards
        // even when it is no longer empty.
        foreach (string name in (string[])["MOB_3_L1", "MOB_1_L1"])
        {
            _scene.unitsHelper.AddBackup(camps.Keys.Order().First(), Id(name), house: null);
            _home.Play(0.5f);
        }
        _home.Do("click BRASS KNUCKLES; wait 0.5");
        Assert.Equal(Id("MOB_1_L1"), EditModeWindowAssignCtrl.instance!.Bar.Selected!.Item.itemId);
    }

    [Fact]
    public void The_guard_editor_works_after_an_unfinished_placement()
    {
        // The wall is neither confirmed nor cancelled, so the editor opens while the placement is
        // still active.
        _scene.eventsHelper.PlaceSceneItemForPurchase(Id("WALL_1"));
        _home.Do("wait 0.5; open EditModeWindowAssign; wait 0.5; tap tc; wait 0.5");
        Assert.Equal("tc", EditModeWindowAssignCtrl.instance!.GetSelectedItem()?.instanceId);
    }

    [Fact]
    public void Deselecting_a_building_shows_all_guard_counts_again()
    {
        _home.Do("open EditModeWindowAssign; wait 0.5; tap tc; wait 1");
        Assert.Empty(_home.App.Screen.All<SIC_AssignedCountCtrl>());
        // A second tap on the same building removes the selection.
        _home.Do("tap tc; wait 0.5");
        Assert.NotEmpty(_home.App.Screen.All<SIC_AssignedCountCtrl>());
    }

    [Fact]
    public void Guard_counts_disappear_even_if_a_unit_arrives_while_the_editor_closes()
    {
        _home.Do("open EditModeWindowAssign; wait 0.5");
        EditModeWindowAssignCtrl.instance!.OnClickButtonDone();
        // Comes directly after the click that closes the editor, so the unit arrives while it is
        // closing. An update of the signs at this moment must not bring them back.
        _scene.unitsHelper.AddBackup(_scene.unitsHelper.GetUnits().Keys[0], Id("MOB_1_L1"), house: null);
        _home.Play(1);
        Assert.Empty(_home.App.Screen.All<SIC_AssignedCountCtrl>());
    }

    [Fact]
    public void A_gun_that_is_selected_in_the_guard_editor_keeps_its_operator()
    {
        var gun = Find("TURRET_1_L1");
        _home.Do("open EditModeWindowAssign; wait 0.5");
        _scene.eventsHelper.SetSelectedItem(gun);
        _home.Play(1);
        // Unlike the guards of a selected tower, the operator has to stay at his place. Single
        // also fails if the gun has lost or gained a guard.
        Assert.True(Posted(gun).Single().assigneeHelper!.isMovedToUnitsStand);
    }

    [Fact]
    public void The_guard_editor_keeps_its_content_while_it_closes()
    {
        _home.Do("open EditModeWindowAssign; wait 0.5; tap tc; wait 1");
        var editor = EditModeWindowAssignCtrl.instance!;
        editor.OnClickButtonDone();
        // No time is played after the click, so this is the state at the start of the closing: the
        // sheet is still there, while the help line and the selection are gone at once.
        Assert.Equal((true, false), (editor.Sheet.Node.Active, editor.HelpLine.Active));
        Assert.Null(_scene.eventsHelper.selectedItem);
    }

    [Fact]
    public void The_buttons_of_the_guard_editor_do_not_cover_parts_of_signs()
    {
        _home.Do("open EditModeWindowAssign; wait 0.5");
        // The signs move relative to the buttons with each zoom level, so one level alone would
        // prove little.
        foreach (int zoom in (int[])[6, 9, 12, 15, 18])
        {
            _home.Do($"zoom {zoom}; wait 0.5");
            var signs = _home.App.Screen.All<SIC_AssignedCountCtrl>().FindAll(static sign => sign.Node.Visible);
            // Without visible signs, the search for overlaps would find nothing and pass.
            Assert.NotEmpty(signs);
            foreach (string part in (string[])["NextButton", "ButtonDone", "Strip", "HelpLine"])
            {
                var cover = (Box)EditModeWindowAssignCtrl.instance!.Node.Find(part)!;
                Assert.DoesNotContain(signs, sign => sign.Node.Seen.Overlaps(cover.Seen));
            }
        }
    }

    [Fact]
    public void Signs_behind_the_display_appear_as_soon_as_it_is_gone()
    {
        _home.Do("zoom 9; wait 0.5");
        bool hasTicked = false;
        Main.instance!.OnTimerTick += () => hasTicked = true;
        // Starts right after a tick, so the next regular update is almost a second away. Signs
        // that are counted after 0.7 seconds have not waited for it.
        _home.PlayUntil(() => hasTicked, "the timer"); // it also updates the signs, once a second
        UIController.instance!.ShowEditModeAssignWindow();
        _home.Play(0.7f);
        int count = CountSigns();
        // At least one tick falls into these two seconds. If it changed the number of signs, some
        // had been missing before.
        _home.Play(2);
        Assert.Equal(CountSigns(), count);

        int CountSigns() => _home.App.Screen.All<SIC_AssignedCountCtrl>().Count(static sign => sign.Node.Visible);
    }

    /// <summary>Only some of the guards of a building are visible at the same time.</summary>
    [Fact]
    public void A_hidden_guard_takes_the_place_of_a_removed_one()
    {
        var mansion = _scene.itemsHelper.GetSceneItem("tc")!;
        var seen = mansion.assignmentHelper!.GetAllUnitsList();
        _home.PlayUntil(() => seen.Count == 3, "its guards");
        // The mansion starts with four guards and shows three. After the first removal, three are
        // left and all are shown, because the hidden one has moved up. Then both numbers fall
        // together to 2 and 1.
        for (int left = 3; left > 0; left--)
        {
            mansion.ioHelper.UnAssignNewUnit(seen[0].itemConf!);
            _home.Play(2);
            Assert.Equal((left, left), (mansion.assignmentHelper.GetGuards().Sum(static kind => kind.Count), seen.Count));
        }
    }

    /// <summary>Guards have a green ring on the ground. Bosses on guard also have an arrow above them.</summary>
    [Fact]
    public void Guards_have_a_ring_and_bosses_on_guard_also_an_arrow()
    {
        var mansion = _scene.itemsHelper.GetSceneItem("tc")!;
        // The figures appear one after another, and the checks below need the boss among them.
        _home.PlayUntil(() => Posted(mansion).Exists(IsBoss), "a boss on guard");
        var boss = Posted(mansion).Find(IsBoss)!;
        Assert.All(Posted(mansion), static guard => Assert.True(guard.renderHelper.Thing!.Ring.A > 0));
        Assert.Equal([boss], Marked());

        mansion.ioHelper.UnAssignNewUnit(boss.itemConf!);
        _home.Play(1);
        Assert.Empty(Marked());
        // Looks at all instances of this boss in the scene, because the removed guard can still be
        // walking home and must have lost his ring already.
        Assert.All(_scene.itemsHelper.GetGroupedInstances(boss.ItemID)!.Values, static one => Assert.Equal(0, one.renderHelper.Thing!.Ring.A));

        IEnumerable<SceneItemBaseCtrl?> Marked() => _home.App.Screen.All<SIC_CharacterHighlightCtrl>().Select(static arrow => arrow.Parent);
        static bool IsBoss(SceneItemBaseCtrl unit) => unit.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss;
    }

    [Fact]
    public void Bosses_on_a_tower_stand_side_by_side_below_their_arrows()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var tower = SceneController.instance!.itemsHelper.GetSceneItem("tower_1_1")!;
        // Works on a copy, since each removal changes the guards that are being enumerated.
        foreach (var (unit, count) in tower.assignmentHelper!.GetGuards().ToArray())
            for (int i = 0; i < count; i++) tower.ioHelper.UnAssignNewUnit(unit);
        for (int boss = 3; boss <= 6; boss++) tower.ioHelper.AssignNewUnit(Items.instance.GetItemByName($"BOSS_{boss}_L1")!);
        var guards = tower.assignmentHelper.GetAllUnitsList();
        home.PlayUntil(() => guards.Count(static guard => guard.assigneeHelper!.isMovedToUnitsStand) == 4, "all bosses on the tower");

        var arrows = home.App.Screen.All<SIC_CharacterHighlightCtrl>().FindAll(arrow => guards.Contains(arrow.Parent!));
        // Arrows above each other would share a rounded horizontal position. Four different values
        // mean that the bosses stand side by side on the screen.
        Assert.Equal(4, arrows.Select(static arrow => MathF.Round(arrow.Node.Offset.X)).Distinct().Count());
        Assert.All(arrows, arrow =>
        {
            var body = arrow.Parent!.renderHelper.Thing!;
            // The top of the head: the position on the ground, plus the height of the platform,
            // plus the height of the figure.
            Vector3 head = body.WorldPosition + new Vector3(0, body.Lift + body.Look!.Height, 0),
                seen = CameraController.instance!.SceneCamera.ToScreen(head);
            // Compares both points in units of the screen. The arrow may be at most one unit to
            // the side of the head, and less than 100 units above it.
            var way = arrow.Node.Offset - home.App.Screen.ToUnits(new(seen.X, seen.Y));
            Assert.True(MathF.Abs(way.X) < 1 && way.Y is > 0 and < 100, $"{way}");
        });
    }

    /// <summary>
    /// Finds the figures in the scene that have this building as their target. Guards who are
    /// assigned but not shown are missing here, so use Guards for the real number.
    /// </summary>
    List<SceneItemBaseCtrl> Posted(SceneItemBaseCtrl building) =>
        _scene.itemsHelper.GetSceneItems().FindAll(item => item.assigneeHelper?.assignmentTarget == building);

    static int Id(string item) => Items.instance.GetItemByName(item)!.itemId;

    SceneItemBaseCtrl Find(string item) => _scene.itemsHelper.GetGroupedInstances(Id(item))!.Values.First();

    /// <summary>
    /// Adds up the free units of this kind in all camps, because a guard may return to a different
    /// camp than the one he came from.
    /// </summary>
    int Free(int unit) =>
        _scene.unitsHelper.GetUnits().Keys.Sum(camp => Catalogue.Camp.Free(_scene.unitsHelper.GetInstanceUnits(camp), unit));

    /// <summary>
    /// Reads the building's data and not its figures, so hidden guards are included. The key is the
    /// id of the unit as text.
    /// </summary>
    static int Guards(SceneItemBaseCtrl building, int unit) => Util.GetInt(building.assignmentHelper!.Guards, [$"{unit}"]);

    void AssertSameAsServer()
    {
        // Empty means that no reply has arrived yet. The comparison therefore needs at least one
        // unit or guard on the server, otherwise the wait would not end.
        string theirs = "";
        // The reply is described as soon as it arrives. A building that is unknown to the server
        // yields null and is left out by Write.
        IO.Api("scene/get", new() { ["uid"] = User.instance.userId, ["sid"] = "", ["number"] = $"{_calls++}" },
            reply => theirs = Write(reply.json!["scene"]!["units"]!, id => reply.json["scene"]!["data"]![id]?["as"]),
            IORequestOptions.Signed);
        _home.PlayUntil(() => theirs != "", "the server's books");
        Assert.Equal(theirs, Write(_scene.unitsHelper.GetUnits(), id => _scene.itemsHelper.GetSceneItem(id)!.data["as"]));
    }

    /// <summary>Describes which units live in which camps, and which units guard which buildings.</summary>
    string Write(Json units, Func<string, Json?> crewOf)
    {
        // The buildings come from the game's scene in both descriptions, and only their guards are
        // taken from the source that crewOf reads.
        var crews = _scene.itemsHelper.GetSceneItems().Where(static item => item.assignmentHelper is not null)
            .Select(item => (item.instanceId, crewOf(item.instanceId)));
        var camps = units.Keys.Select(camp => (camp, units[camp]));
        // Entries without units are dropped, so an empty object and a missing one are equal.
        // Ordinal sorting removes differences in the order of keys: one unit 9 and two units 12 in
        // camp "a" give "a 12:2 9:1", since the ids are compared as text.
        return string.Join('\n',
            crews.Concat(camps).Where(static one => one.Item2 is { Count: > 0 }).OrderBy(static one => one.Item1, StringComparer.Ordinal)
            .Select(static one =>
                $"{one.Item1} {string.Join(' ', one.Item2!.Keys.Order(StringComparer.Ordinal).Select(key => $"{key}:{one.Item2[key]!.Whole}"))}"));
    }
}
