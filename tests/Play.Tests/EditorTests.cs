/*
 * Plays the hood editor and the street editor and checks that saving, leaving, retrying and lost
 * connections neither lose nor duplicate a building. A test usually calls Begin to reach the hood
 * and Enter to open the editor, changes items through clicks, camera events or MoveTo, and
 * finishes with Leave or SetActive. Places describes what stands on the ground, while Ids lists
 * what the player owns, inventory included; comparing them before and after is the main check.
 * Scene and Editor read global instances of the running game, so they depend on the game's current
 * state.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Editing the hood. Whatever happens, each building exists exactly once, and the server has the same layout.</summary>
public sealed class EditorTests
{
    static SceneController Scene => SceneController.instance!;

    /// <summary>
    /// Looked up on each use, because leaving the editor clears the instance. Code that may run
    /// outside the editor has to ask EditModeWindowBaseCtrl.instance and expect null, as Ids does.
    /// </summary>
    static EditModeWindowBaseCtrl Editor => EditModeWindowBaseCtrl.instance!;

    [Theory, InlineData("month"), InlineData("full")]
    public void A_cleared_and_rearranged_hood_is_saved_on_the_server(string start)
    {
        using var home = Begin(start);
        string before = Places();
        Enter(home);
        Clear(home, "ALL BUILDINGS");
        Clear(home, "ALL WALLS");
        // Places has one line for each item, streets included. Streets were not cleared, so the
        // things in the inventory and the streets still on the ground must add up to the old
        // number of lines.
        Assert.Equal(before.Split('\n').Length, Editor.Inventory.Things.Count + Scene.eventsHelper.CountStreets());
        home.Do("click SET AS ACTIVE; wait 1");
        // A layout cannot be set active while things are left in the inventory, so everything has
        // to be put back first.
        Assert.True(home.Shows("move all items from Inventory"));
        home.Do("click Alright; wait 0.5");

        // Places the largest buildings first, starting in one corner, so that everything fits.
        foreach (var thing in Editor.Inventory.Things.OrderByDescending(static thing => thing.Conf.sceneItemInfo.isoSize.X).ToList())
            Assert.NotNull(Editor.Inventory.Put(thing, (BuildingArea.First, BuildingArea.First)));
        // The new layout has to differ from the old one. Otherwise the comparisons after the save
        // and the restart would pass even if nothing had been stored.
        string laid = Places();
        Assert.NotEqual(before, laid);
        SetActive(home);
        Assert.Equal(laid, Places());
        // After the restart the hood is loaded afresh, so this last comparison checks what the
        // server has stored and not what the scene still held.
        home.Restart();
        Come(home);
        Assert.Equal(laid, Places());
    }

    [Fact]
    public void A_rejected_save_changes_nothing_and_keeps_the_editor_open()
    {
        using var home = Begin();
        string before = Places();
        Enter(home);
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        MoveTo(house, Free(house));
        // Unlike Inventory.Take, this puts the building nowhere, so the layout that is sent lacks
        // am01 and the server refuses it.
        Scene.itemsHelper.RemoveSceneItem("am01"); // simulates a building that the game does not know
        home.Do("click SET AS ACTIVE; wait 1; click Yes, Continue");
        home.PlayUntil(() => home.Shows("Changes are not saved"), "the refusal");
        home.Do("click OK; wait 1");
        Leave(home);
        // The old description contains am01 and the first position of taco01, so leaving has to
        // bring back the removed building and undo the move.
        Assert.Equal(before, Places());
    }

    [Fact]
    public void Leaving_the_editor_restores_the_hood_after_a_connection_loss()
    {
        using var home = Begin(start: null);
        string before = Places();
        Enter(home);
        // Cancel must leave the roads alone. This is checked before the confirmed clearing, after
        // which nothing would be left to compare.
        home.Do("click ALL ROADS; wait 0.5; click Cancel; wait 0.5");
        Assert.Equal(before, Places());
        foreach (string what in (string[])["ALL BUILDINGS", "ALL ROADS"]) Clear(home, what);
        Assert.Empty(Places());
        // The server is away when the editor closes and comes back three seconds later, so the way
        // home has to begin without a connection and recover by itself.
        home.StopServer();
        home.Do("click CloseButton; wait 0.5; click Yes, Exit Edit Mode; wait 3");
        home.StartServer();
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play, "the hood");
        home.PlayUntilSceneIsVisible();
        Assert.Equal(before, Places());
    }

    [Fact]
    public void A_save_can_be_retried_after_the_connection_is_lost()
    {
        using var home = Begin(start: null);
        Enter(home);
        // Takes the first item that the inventory would accept, since the instance IDs used with
        // the prepared player are not relied on for a newcomer.
        var house = Scene.itemsHelper.GetSceneItems().Find(HoodInventory.CanTake)!;
        MoveTo(house, Free(house));
        string laid = Places();
        home.Do("click SET AS ACTIVE; wait 1");
        home.StopServer();
        home.Do("click Yes, Continue");
        home.PlayUntil(() => home.Shows("Unable To Reach Server"), "the question");
        // While the question about the failed save is open, SET AS ACTIVE has to stay locked, so
        // that Retry remains the one way to send the layout again.
        Assert.False(Editor.ButtonDone.Interactable);
        home.StartServer();
        home.Do("click Yes, Retry");
        home.PlayUntil(static () => EditModeWindowBaseCtrl.instance is null, "the hood");
        home.PlayUntilSceneIsVisible();
        Assert.Equal(laid, Places());

        // The first request may have reached the server, although its answer was lost.
        var list = Json.List();
        foreach (var item in Scene.itemsHelper.GetSceneItems().Where(HoodInventory.IsPartOfLayout))
            list.Add(new() { ["i"] = item.instanceId, ["ap"] = item.ioHelper.SerializeData() });
        List<bool> answers = [];
        // The layout is already stored, so both requests repeat it unchanged. The server has to
        // accept a repetition, because a retry after a lost answer sends just that.
        for (int i = 0; i < 2; i++)
            IO.Api("scene/do_action_scene_edit", new() { ["el"] = list.ToString() },
                reply => answers.Add(reply.IsAccepted), IORequestOptions.Signed);
        home.PlayUntil(() => answers.Count == 2, "both answers");
        Assert.Equal([true, true], answers);
        home.Restart();
        Come(home);
        Assert.Equal(laid, Places());
    }

    [Fact]
    public void The_exit_question_closes_when_the_pending_save_succeeds()
    {
        using var home = Begin(start: null);
        Enter(home);
        home.Do("click SET AS ACTIVE; wait 1");
        home.StopServer();
        // The short waits bring up the exit question while the save is still without an answer and
        // before the game reports that the server cannot be reached.
        home.Do("click Yes, Continue; wait 0.3; click CloseButton; wait 0.4");
        Assert.True(home.Shows("Changes will be lost"));
        home.StartServer();
        // No step answers the question. The pending save has to go through once the server is
        // back, close the editor and take the question with it.
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play, "the hood");
        home.PlayUntilSceneIsVisible();
        Assert.Null(home.App.Screen.Down<MessageWindowCtrl>());
    }

    [Fact]
    public void Changes_made_during_a_pending_save_stay_in_the_editor()
    {
        using var home = Begin(start: null);
        Enter(home);
        var house = Scene.itemsHelper.GetSceneItems().Find(HoodInventory.CanTake)!;
        MoveTo(house, Free(house));
        string sent = Places();
        home.Do("click SET AS ACTIVE; wait 1");
        home.StopServer();
        home.Do("click Yes, Continue; wait 0.3");
        // Moves the house a second time while the save is under way. From here on, sent is the
        // layout in the request and changed is the one on the screen.
        MoveTo(house, Free(house));
        string changed = Places();
        Assert.NotEqual(sent, changed);
        home.StartServer();
        home.PlayUntil(static () => Editor.ButtonDone.Interactable, "the answer");
        home.Play(1);
        // The answer concerns the layout in sent. The editor must therefore stay open and keep the
        // later move, instead of going home as after an ordinary save.
        Assert.Equal((SceneModes.BaseEdit, changed), (Scene.sceneMode, Places()));
        home.Do("click CloseButton; wait 0.5");
        Assert.True(home.Shows("Changes will be lost"));
        home.Do("click Yes, Exit Edit Mode");
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play, "the hood");
        home.PlayUntilSceneIsVisible();
        // Leaving drops just the second move. The first one was saved, so the hood shows sent and
        // not the layout from before the editor was opened.
        Assert.Equal(sent, Places());
    }

    [Fact]
    public void Loading_an_old_layout_keeps_items_that_were_added_later()
    {
        using var home = Begin();
        Enter(home);
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        // The place is kept for later: the saved layout has taco01 there, and after leaving
        // without setting it active, the wall is built on the same spot.
        var place = Free(house);
        MoveTo(house, place);
        Editor.Inventory.Take(Scene.itemsHelper.GetSceneItem("am01")!);
        SaveLayout(home, new string('x', 10_000));
        // The 10,000 letters must be cut to the permitted length instead of making the save fail.
        Assert.Equal(SavedLayouts.MaxNameLength, Layout(home).layoutName.Length);
        Leave(home);

        // Since the layout was saved, a wall was built in a place that the layout needs.
        var wall = Items.instance.GetItemByName("WALL_1")!;
        Scene.eventsHelper.PlaceSceneItemForPurchase(wall.itemId);
        var made = Scene.eventsHelper.buyItem!;
        // Frees the cells where the new wall was offered before it is moved. Unlike in MoveTo,
        // they are not added again here, as the wall still waits for AcceptButton.
        made.UpdateCellInfo(isAdd: false);
        made.MoveToCell(place);
        home.Do("wait 0.5; click AcceptButton");
        home.PlayUntil(() => Scene.eventsHelper.buyItem != made, "the wall");
        // The game may offer another wall right after the purchase. It is declined, so that no
        // unpaid piece is around when the owned items are listed.
        if (Scene.eventsHelper.buyItem is { } next) Scene.eventsHelper.OnAcceptPlacement(next, accept: false);
        string[] own = Ids();

        Enter(home);
        Scene.sceneLoadHelper.LoadUserSceneForEditBase(Layout(home));
        WaitForEditor(home);
        Assert.Equal(place, Scene.itemsHelper.GetSceneItem("taco01")!.GetPosition());
        // The building am01 was in the inventory when the layout was saved and returns there. The
        // new wall is unknown to the layout and stands where taco01 belongs, so it has to give way
        // and follows as second.
        Assert.Equal(["am01", made.instanceId], Editor.Inventory.Things.Select(static thing => thing.InstanceId));
        Assert.Equal(own, Ids());
        Leave(home);
        Assert.Equal(own, Ids());
    }

    /// <summary>The layout contains buildings that were sold since, too many streets, and positions that this hood does not have.</summary>
    [Fact]
    public void A_layout_with_foreign_items_neither_adds_nor_removes_buildings()
    {
        using var home = Begin();
        string[] own = Ids();
        Enter(home);
        // Starts from the data that the editor itself generates, so that the layout is foreign
        // just in the entries changed below.
        var (data, street) = (Scene.savedLayoutsHelper.GenerateLayoutData(Editor.Inventory), SC_EventsHelper.Street.itemId);
        var placed = data["placed_items"]!;
        // The keys are copied first, because the loop removes entries from the object it reads
        // them from.
        foreach (string id in placed.Keys.ToList()) if (Items.instance.IsStreet(Util.GetInt(placed[id], ["i"]))) placed.Remove(id);
        // Lays 576 pieces in a grid with a step of 2 cells, as a street is 2 cells wide. For i =
        // 25 this gives column 1 and row 1, so both coordinates are BuildingArea.First + 2.
        for (int i = 0; i < 24 * 24; i++)
            placed[$"street{i}"] = new Json
            {
                ["i"] = street, ["x"] = BuildingArea.First + i % 24 * 2, ["z"] = BuildingArea.First + i / 24 * 2
            };
        placed["sold1"] = new Json { ["i"] = Items.instance.GetItemByName("CASINO_L1")!.itemId, ["x"] = 0, ["z"] = 0 };
        // The entry sold2 claims a thing that the player does not own. The next statement gives
        // three owned buildings unusable places: taco01 far outside at 500, tc at the very edge,
        // and pub01 a text where a position is expected.
        data["inventory_items"]!.Add("sold2");
        (placed["taco01"]!["x"], placed["tc"]!["x"], placed["pub01"]) = (500, BuildingArea.Last, "nowhere");
        // Stays null until the reply arrives. A reply without an ID sets an empty text, so the
        // wait ends in either case and Layout then notices that nothing was saved.
        string? layout = null;
        IO.Api("savedlayouts/save_layout", new() { ["n"] = "Other", ["data"] = data.ToString() },
            reply => layout = reply.json?["lid"]?.Text ?? "", IORequestOptions.Signed);
        home.PlayUntil(() => layout is not null, "the layout");

        Scene.sceneLoadHelper.LoadUserSceneForEditBase(Layout(home));
        WaitForEditor(home);
        Assert.Equal(own, Ids());
        // The lower bound of 1 matters too: dropping every street because there are too many would
        // keep to the limit but lose the layout.
        Assert.InRange(Scene.eventsHelper.CountStreets(), 1, Items.instance.GetStreetLimit());
        Assert.All(Scene.itemsHelper.GetSceneItems().Where(HoodInventory.IsPartOfLayout),
            static item => Assert.True(item.aiHelper.IsPositionValid(), item.instanceId));
        // A building without a valid place must not vanish. It has to wait in the inventory, where
        // the player can put it back.
        Assert.Contains(Editor.Inventory.Things, static thing => thing.InstanceId == "tc");
        Leave(home);
        Assert.Equal(own, Ids());
    }

    [Fact]
    public void The_save_dialog_reflects_a_renamed_or_deleted_layout()
    {
        using var home = Begin();
        Enter(home);
        SaveLayout(home, "Old");
        // Loading makes Old the current layout, which is the one that the save dialog refers to
        // afterwards.
        Scene.sceneLoadHelper.LoadUserSceneForEditBase(Layout(home));
        WaitForEditor(home);
        Scene.sceneLoadHelper.LoadUserSceneForEditBase(new() { layoutId = "gone" }); // is refused, and the current layout stays
        home.Do("until OK; click OK");
        home.PlayUntilSceneIsVisible();
        home.Do("wait 1; click LOAD; wait 1; click EditButton; wait 1");
        home.App.Screen.Down<SavedLayoutUpdateWidgetCtrl>()!.LayoutName.Text = "New";
        home.Do("click SAVE; wait 0.6; click LOAD; wait 2"); // before the list opens by itself
        home.Do("key Escape; wait 1; click SaveButton; wait 1");
        // Names come back in capitals: New was entered and NEW is expected. The dialog must have
        // taken over the new name without the layout being loaded again.
        Assert.Equal("NEW", home.App.Screen.Down<SavedLayoutUpdateWidgetCtrl>()!.LayoutName.Text);

        home.Do("click CloseButton; wait 1; click LOAD; wait 1; click DeleteButton; wait 0.5; click Yes, Continue; wait 1");
        home.Do("click CloseButton; wait 1");
        SaveLayout(home, "Next");
        // Layout accepts exactly one saved layout, so this also shows that the deleted one is gone
        // and that Next was stored although the current layout no longer exists.
        Assert.Equal("NEXT", Layout(home).layoutName);
    }

    [Theory, InlineData("wait 1.5"), InlineData("wait 0.3; click Yes, Continue; wait 0.45")]
    public void The_list_of_layouts_does_not_open_while_the_player_sets_the_saved_layout_active(string steps)
    {
        using var home = Begin();
        Enter(home);
        // The list normally opens by itself after a save, which SaveLayout relies on. Here SET AS
        // ACTIVE is clicked 0.3 seconds after saving. The list must stay away both while the
        // question is open for 1.5 seconds and after it was confirmed, 0.3 + 0.45 = 0.75 seconds
        // after the click.
        home.Do($"click SaveButton; wait 1; type Beach; key Enter; wait 0.3; click SET AS ACTIVE; {steps}");
        Assert.Null(SavedLayoutListWidgetCtrl.instance);
    }

    [Fact]
    public void Removing_an_overlapping_building_puts_it_into_the_inventory()
    {
        using var home = Begin();
        Enter(home);
        var (house, camera) = (Scene.itemsHelper.GetSceneItem("pub01")!, CameraController.instance!);
        Scene.eventsHelper.SetSelectedItem(house);
        // Raises the drag events of the camera directly, which avoids working out pointer
        // positions. The drag ends on top of tc, so pub01 is left without a valid place.
        camera.OnItemDragStart.Raise(new(house, house.GetPosition()));
        camera.OnItemMove.Raise(new(house, Scene.itemsHelper.GetSceneItem("tc")!.GetPosition()));
        camera.OnItemDragStop.Raise(new(house));
        home.Do("wait 0.5; click REMOVE; wait 0.5");
        // The building must not be reported as sent back to its old place, because REMOVE has put
        // it into the inventory.
        Assert.Equal(("pub01", false), (Assert.Single(Editor.Inventory.Things).InstanceId, home.Shows("went back")));
    }

    [Fact]
    public void The_editor_shows_the_whole_hood_and_escape_closes_its_tools()
    {
        const int House = 4; // in cells; smaller items are fences, guns or decorations
        using var home = Begin("month");
        Enter(home);
        var (camera, pixels) = (CameraController.instance!.SceneCamera, home.App.Screen.Pixels);
        var houses = Scene.itemsHelper.GetSceneItems().Where(static item => HoodInventory.CanTake(item) && item.GetSize().X >= House);
        Assert.InRange(houses.Count(item =>
        {
            // Turns pixels into shares of the screen and divides the depth by 1 to leave it as it
            // is. On a screen 720 pixels high, a centre at 144 gives 0.2. This is below 0.23 and
            // counts as hidden.
            var seen = camera.ToScreen(item.GetTransformCenterPoint()) / new Vector3(pixels, 1);
            return seen.X is < 0 or > 1 || seen.Y is < 0.23f or > 0.9f;
        }), 0, 1); // one building lies at the edge of the city
        foreach (string tool in (string[])["RoadEditButton", "EraseModeButton"])
        {
            home.Do($"click {tool}; wait 0.3; key Escape; wait 0.5");
            // Escape has to end the tool and nothing more: the editor stays open and does not ask
            // whether to leave.
            Assert.Equal((SceneModes.BaseEdit, false), (Scene.sceneMode, Editor.eraseMode));
            Assert.Null(home.App.Screen.Down<MessageWindowCtrl>());
        }
    }

    [Fact]
    public void New_streets_are_only_highlighted_while_the_player_lays_streets()
    {
        using var home = Begin();
        Enter(home);
        int count = Scene.eventsHelper.CountStreets();
        home.Do("look 19 -15; click RoadEditButton; wait 0.5; tap 19 -15; wait 0.5");
        // The tap adds one piece, and just this one is highlighted. After the tool is closed, the
        // piece stays and its highlight goes.
        Assert.Equal((count + 1, 1), (Scene.eventsHelper.CountStreets(), CountHighlights()));
        home.Do("click RoadEditButton; wait 0.5");
        Assert.Equal((count + 1, 0), (Scene.eventsHelper.CountStreets(), CountHighlights()));

        // Counts pieces of street with at least one mark, not the marks, so a piece with several
        // marks counts once.
        static int CountHighlights() => Scene.itemsHelper.GetSceneItems()
            .Count(static item => item.roadHelper is not null && item.Node.All<Marks>().Any(static marks => marks.All.Count > 0));
    }

    [Fact]
    public void The_picture_of_a_saved_layout_shows_neither_grid_nor_selection()
    {
        using var home = Begin();
        Enter(home);
        home.Do("click RoadEditButton; wait 0.5; click SaveButton; wait 0.1");
        // Looks just 0.1 seconds after the click, because the grid has to be gone by the time the
        // picture is taken and not merely when the dialog is closed.
        Assert.Null(home.App.Root.Down<RoadGridCtrl>());
        // Escape closes the dialog, then tc is selected by a tap. Saving must clear this selection
        // as well.
        home.Do("key Escape; wait 0.5; tap tc; wait 0.5; click SaveButton; wait 0.1");
        Assert.Null(Scene.eventsHelper.selectedItem);
    }

    /// <summary>The player clicks in the same place again and again.</summary>
    [Fact]
    public void Cards_and_buttons_stay_in_place_while_items_are_put_back()
    {
        using var home = Begin("month");
        Enter(home);
        Editor.Inventory.Take(Scene.itemsHelper.GetSceneItems().FindAll(static item => item.itemConf?.locale.name == "Fence").Take(3));
        home.Do("wait 0.3; click FENCE; wait 0.5");
        var place = NextWall().Seen;
        // Three pieces were taken and the click on FENCE has placed the first. The first NEXT WALL
        // leaves one in the inventory, so the button stays usable. The second uses up the last,
        // and the button has to be locked but remain in its place.
        for (int i = 0; i < 2; i++)
        {
            home.Do("click NEXT WALL; wait 0.5");
            Assert.Equal((place, i == 0), (NextWall().Seen, NextWall().Interactable));
        }

        home.Do("key Escape; wait 0.3");
        Clear(home, "ALL BUILDINGS");
        string[] cards = Cards();
        home.Do("click MERC GARAGE; wait 0.5");
        // One garage has been placed, yet the names must be the same in the same order. Otherwise
        // the next click in the same place would hit another card.
        Assert.Equal(cards, Cards());

        static string[] Cards() => [.. Editor.Bar.Node.All<EditBaseWindowBottomWidgetItemCtrl>().Select(static card => card.ItemName.Text)];
        // Looks the button up anew on each call, so position and state are current. Single also
        // fails if there are two such buttons or none.
        static Box NextWall() => Editor.Options.All<OptionButtonCtrl>().Single(static button => button.Option!.Id == "accept").Body.Node;
    }

    [Theory, InlineData(1280, 720), InlineData(1024, 600)]
    public void The_camera_follows_a_long_row_of_walls(int width, int height)
    {
        using var home = Begin();
        home.Do($"size {width} {height}");
        Enter(home);
        Clear(home, "ALL WALLS");
        home.Do("zoom 5; look 0 25; click FENCE; wait 1");
        for (int i = 0; i < 20; i++)
        {
            // Each click adds a piece to the row, and 0.7 seconds give the camera time to follow
            // before the position is measured.
            home.Do("click NEXT WALL; wait 0.7");
            var wall = Scene.eventsHelper.selectedItem!;
            var place = CameraController.instance!.SceneCamera.ToScreen(wall.GetTransformCenterPoint());
            var seen = new Vector2(place.X, place.Y) / home.App.Screen.Pixels;
            // Positions of boxes count from the middle of the screen, so 0.5 is added to get a
            // share from the lower edge. With a height of 720 and an upper edge at -180, this is
            // -0.25 + 0.5 = 0.25, and the wall has to be higher than that.
            float buttons = Editor.Options.Seen.Top / height + 0.5f;
            Assert.True(seen.X is > 0 and < 1 && seen.Y > buttons && seen.Y < 0.9f, $"piece {i} is at {seen}");
        }
    }

    [Fact]
    public void A_wall_from_the_inventory_starts_a_new_row_where_the_player_has_moved_the_view()
    {
        using var home = Begin();
        Enter(home);
        Clear(home, "ALL WALLS");
        // The first FENCE starts a row near (0, 25). After the view has moved to (20, -20), the
        // second one must appear there and not continue the old row.
        home.Do("zoom 5; look 0 25; click FENCE; wait 1; look 20 -20; click FENCE; wait 1");
        Assert.InRange(Vector3.Distance(Scene.eventsHelper.selectedItem!.GetPosition(), new(20, 0, -20)), 0, 5);
    }

    [Fact]
    public void Buildings_from_the_inventory_appear_above_the_buttons()
    {
        using var home = Begin();
        Enter(home);
        Clear(home, "ALL BUILDINGS");
        foreach (string name in (string[])["MANSION", "CASINO", "BOTTLING PLANT"])
        {
            home.Do($"click {name}; wait 1");
            float foot = CameraController.instance!.SceneCamera.ToScreen(Scene.eventsHelper.selectedItem!.GetTransformCenterPoint()).Y;
            // Half the screen height is added because Seen counts from the middle, while ToScreen
            // counts from the lower edge. Larger values are higher up.
            Assert.True(foot > Editor.Options.Seen.Top + home.App.Screen.Pixels.Y / 2, name);
        }
    }

    [Fact]
    public void Items_from_the_inventory_appear_in_front_of_the_building_in_the_middle()
    {
        using var home = Begin();
        Enter(home);
        Clear(home, "ALL WALLS");
        var mansion = Scene.itemsHelper.GetSceneItem("tc")!;
        // The mansion covers the cells from back up to front, with front itself being the first
        // cell beyond it.
        var (back, front) = (mansion.GetPosition(), mansion.GetPosition() + mansion.GetSize());
        // Looks at the middle of the mansion's rearmost cell, where a fence placed at the nearest
        // free spot could easily end up behind the building.
        home.Do($"look {back.X + 0.5f} {back.Z + 0.5f}; click FENCE; wait 1");
        var fence = Scene.eventsHelper.selectedItem!.GetPosition();
        // Passing the mansion on one axis is enough. With front at (14, 14), a fence at (14, 8)
        // counts as in front and one at (9, 12) does not.
        Assert.True(fence.X >= front.X || fence.Z >= front.Z, $"{fence} is behind {front}");
    }

    [Fact]
    public void The_name_of_a_selected_fence_does_not_cover_it()
    {
        using var home = Begin();
        Enter(home);
        var fence = Scene.itemsHelper.GetSceneItem("wall_1_64")!;
        Scene.eventsHelper.SetSelectedItem(fence);
        home.Play(1);
        float foot = Assert.Single(home.App.Screen.All<SIC_DetailsBarCtrl>()).Node.Seen.Y + home.App.Screen.Pixels.Y / 2;
        // Takes the centre of the fence raised to the height of its model. The lower edge of the
        // name has to be above this point on the screen.
        var roof = fence.renderHelper.SeenCenter with { Y = fence.renderHelper.Thing!.Look!.Height };
        Assert.True(foot > CameraController.instance!.SceneCamera.ToScreen(roof).Y);
    }

    [Fact]
    public void Only_one_editor_and_one_exit_question_can_be_open()
    {
        using var home = Begin();
        Enter(home);
        // Asks for the editor although it is already open, which must not create a second one.
        UIController.instance!.ShowBaseEditModeOverlayWindow();
        home.Play(0.5f);
        Assert.Single(home.App.Screen.All<EditModeWindowBaseCtrl>());
        // Both calls come without a frame in between, so the second one arrives before the
        // question from the first has had time to appear.
        Editor.OnClickCloseButton();
        Editor.OnClickCloseButton();
        home.Play(0.5f);
        Assert.Single(home.App.Screen.All<MessageWindowCtrl>());
        // Cancel has to make the question available again. A guard against double questions that
        // is not reset would make Escape do nothing here.
        home.Do("click Cancel; wait 0.5; key Escape; wait 0.5");
        Assert.True(home.Shows("Changes will be lost"));
    }

    [Fact]
    public void Transitions_ignore_escape_and_an_unchanged_layout_allows_quitting()
    {
        using var home = Begin();
        Enter(home);
        var house = Scene.itemsHelper.GetSceneItem("taco01")!;
        // The free place is looked up before the house moves, and the old position is kept for the
        // way back.
        var (from, to) = (house.GetPosition(), Free(house));
        MoveTo(house, to);
        MoveTo(house, from); // back to the original position
        home.Do("key Escape; wait 0.5; click Yes, Exit Edit Mode");
        home.PlayUntil(static () => TransitionWindowCtrl.instance is not null, "the way home");
        // Presses Escape about every 0.2 seconds for the whole transition, so an exit question at
        // any stage of it would be noticed.
        while (TransitionWindowCtrl.instance is not null)
        {
            home.Do("key Escape");
            home.Play(0.2f);
            Assert.Null(home.App.Screen.Down<MessageWindowCtrl>());
        }
        Assert.Equal(SceneModes.Play, Scene.sceneMode);
        Enter(home);
        // Nothing has been changed since the editor was opened again, so the game has to quit at
        // once. No frame is played before the check.
        home.App.Close();
        Assert.True(home.App.IsQuitting);
    }

    /// <summary>In other scenes, the game restarts after half an hour in the background.</summary>
    [Fact]
    public void The_editor_survives_two_hours_in_the_background()
    {
        using var home = Begin();
        Enter(home);
        // Taking a building into the inventory creates unsaved work that a restart would destroy.
        Editor.Inventory.Take(Scene.itemsHelper.GetSceneItem("taco01")!);
        home.App.Leave();
        home.Clock.Advance(TimeSpan.FromHours(2));
        home.App.Return();
        home.Play(3);
        Assert.Equal((false, 1), (home.App.WantsRestart, Editor.Inventory.Things.Count));
        home.Do("click CloseButton; wait 0.5; click Yes, Exit Edit Mode");
        // The restart is merely put off. Once the editor is closed and there is nothing left to
        // lose, the game has to ask for it.
        home.PlayUntil(() => home.App.WantsRestart, "the new beginning");
    }

    [Theory, InlineData(8, 0), InlineData(6, -14), InlineData(-10, 10)]
    public void A_quickly_drawn_street_has_no_gaps(int right, int down)
    {
        using var home = Begin(start: null);
        OpenStreets(home);
        var camera = CameraController.instance!;
        // Clears the player's own items, so that nothing blocks the way and old streets are not
        // counted. ToList copies the list, because the loop removes from it.
        foreach (var item in Scene.itemsHelper.GetSceneItems().ToList())
            if (HoodInventory.IsOwn(item)) Scene.itemsHelper.RemoveSceneItem(item.instanceId);
        Vector3 from = new(1, 0, 1), to = from + new Vector3(right, 0, down);
        // The first event starts the street, and the second jumps to its end with the earlier
        // point attached, like a pointer that covers the whole way between two frames. The pieces
        // in between have to be filled in.
        camera.OnClickGroundLongTap.Raise(new(null, from, isLongTap: true));
        camera.OnClickGroundLongTap.Raise(new(null, to, isLongTap: true, from));
        var laid = Scene.itemsHelper.GetGroupedInstances(SC_EventsHelper.Street.itemId)!.Values
            .Select(static street => street.GetPosition()).ToList();
        // A piece is 2 cells long and the starting piece is added. For (8, 0) this is 8 / 2 + 1 =
        // 5, for (6, -14) it is 20 / 2 + 1 = 11, with the corner counted once.
        Assert.Equal((Math.Abs(right) + Math.Abs(down)) / 2 + 1, laid.Count);
        // Neighbours have to be exactly 2 apart. Pieces that touch only at a corner are about 2.83
        // apart and would count as a gap.
        Assert.All(laid, place => Assert.Contains(laid, other => Vector3.Distance(place, other) == 2));
    }

    [Fact]
    public void The_ground_is_not_updated_while_a_building_is_dragged()
    {
        using var home = Begin();
        Enter(home);
        var (ground, camera, house) = (home.App.Scene.Ground, CameraController.instance!, Scene.itemsHelper.GetSceneItem("tc")!);
        int before = ground.Version;
        Scene.eventsHelper.SetSelectedItem(house);
        var from = house.GetPosition();
        camera.OnItemDragStart.Raise(new(house, from));
        // Lifting the building may change the ground, so the version is taken again here and
        // compared after the moves.
        int carried = ground.Version;
        for (int i = 1; i < 10; i++) camera.OnItemMove.Raise(new(house, from + new Vector3(i, 0, 0)));
        Assert.Equal(carried, ground.Version); // otherwise plants, people and cars would be updated for each cell
        camera.OnItemMove.Raise(new(house, from));
        camera.OnItemDragStop.Raise(new(house));
        Assert.NotEqual(before, ground.Version);
        // The building was put down where it started, so its lot has to be back in the ground at
        // the old position.
        Assert.Contains(ground.Lots, lot => lot.X == from.X && lot.Z == from.Z);
    }

    [Fact]
    public void Street_changes_are_only_saved_after_confirmation()
    {
        using var home = Begin(start: null);
        string before = Places();
        OpenStreets(home);
        var (laid, taken) = ChangeStreets();
        home.StopServer(); // discarding works without the server
        home.Do("click CloseButton; wait 0.5; click Discard; wait 1");
        Assert.Equal(before, Places());
        home.StartServer();

        OpenStreets(home);
        // Repeats both changes by their positions. Discarding has undone them, so the first tap
        // lays the piece again and the second removes the old one.
        Tap(laid);
        Tap(taken);
        string changed = Places();
        Assert.NotEqual(before, changed);
        home.Do("key Escape; wait 1"); // keeps the changes, like DONE
        bool isIdle = false;
        // Changes are sent through a queue. Restarting before it is empty could cut off the last
        // request, and the comparison would then fail by chance.
        Scene.ioHelper.WaitForIOQueueToFinish(() => isIdle = true);
        home.PlayUntil(() => isIdle, "the last answer");
        home.Restart();
        Come(home);
        Assert.Equal(changed, Places());
    }

    /// <summary>An editor has to wait until the server has received the earlier changes of the hood.</summary>
    [Theory, InlineData("STREETS", "BuildButton"), InlineData("STREETS", "CREW"), InlineData("EDIT HOOD", "BuildButton")]
    public void An_editor_stays_closed_if_the_player_opens_another_window_first(string editor, string button)
    {
        using var home = Begin(start: null);
        // Puts a request into the queue, and the server is stopped before it can answer. The
        // editor chosen from the menu therefore has to wait, which leaves time to open another
        // window.
        Scene.itemsHelper.GetSceneItem("tc")!.ioHelper.SaveInstance();
        home.StopServer();
        home.Do($"key Menu; wait 1; click {editor}; wait 1");
        if (editor == "EDIT HOOD") home.Do("click Yes, Continue; wait 0.5");
        home.Do($"click {button}; wait 1");
        home.StartServer();
        bool isSaved = false;
        Scene.ioHelper.WaitForIOQueueToFinish(() => isSaved = true);
        home.PlayUntil(() => isSaved, "the answer");
        // Plays on after the answer, so that an editor which opens late would still be noticed.
        home.Play(3);
        // The mode rules out the hood editor and the null the street editor, while the last value
        // shows that the window opened by the player is still there.
        Assert.Equal((SceneModes.Play, null, true),
            (Scene.sceneMode, EditModeWindowRoadCtrl.instance, SceneVisibility.HasInteractiveWindow));
    }

    [Fact]
    public void The_street_editor_closes_the_window_below_the_menu()
    {
        using var home = Begin();
        home.Do("click CREW; wait 1; key Menu; wait 1; click STREETS; wait 1");
        Assert.NotNull(EditModeWindowRoadCtrl.instance);
        // This is the window that CREW opened. It was still open below the menu when STREETS was
        // clicked.
        Assert.Null(home.App.Screen.Down<RoomWindowCtrl>());
    }

    [Theory, InlineData("Yes, Keep Them"), InlineData("Discard")]
    public void Closing_the_game_asks_whether_to_keep_street_changes(string answer)
    {
        using var home = Begin(start: null);
        string before = Places();
        OpenStreets(home);
        ChangeStreets();
        string changed = Places();
        home.App.Close();
        home.Play(0.5f);
        // With unsaved changes, closing must not end the game yet, because the question has to be
        // answered first.
        Assert.False(home.App.IsQuitting);
        home.Do($"click {answer}");
        // Both answers end the game. They differ in what the next start shows, which is why the
        // hood is loaded again.
        home.PlayUntil(() => home.App.IsQuitting, "the end");
        home.Restart();
        Come(home);
        Assert.Equal(answer == "Discard" ? before : changed, Places());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Escape_returns_a_dragged_building_to_its_place(bool isInEditor)
    {
        using var home = Begin();
        if (isInEditor) Enter(home);
        var house = Scene.itemsHelper.GetSceneItem("tc")!;
        var place = house.GetPosition();
        Scene.eventsHelper.SetSelectedItem(house);
        home.Play(1);
        var seen = CameraController.instance!.SceneCamera.ToScreen(house.GetTransformCenterPoint());
        Vector2 at = new(seen.X, seen.Y);
        ((IStepHost)home).Frame(new(at));
        // The frame before this has moved the pointer onto the house without pressing. Now it is
        // pressed and moves 5 pixels in each frame, 100 in all, which is enough to start a drag.
        for (int i = 0; i < 20; i++) ((IStepHost)home).Frame(new(at += new Vector2(5, 0), Down: true));
        // Makes sure that the drag has begun. Otherwise the house would be in its place at the end
        // without Escape having done anything.
        Assert.NotEqual(place, house.GetPosition());
        ((IStepHost)home).Frame(new(at, Down: true, Key: Key.Escape));
        // The pointer stays pressed and moves on after Escape, as a player's hand would. The
        // cancelled drag must not start again.
        for (int i = 0; i < 20; i++) ((IStepHost)home).Frame(new(at += new Vector2(5, 0), Down: true));
        home.Play(1);
        Assert.Equal((place, null), (house.GetPosition(), Scene.eventsHelper.selectedItem));
    }

    [Fact]
    public void Escape_returns_a_dragged_item_to_the_inventory()
    {
        using var home = Begin();
        Enter(home);
        Editor.Inventory.Take(Scene.itemsHelper.GetSceneItem("pub01")!);
        home.Play(0.5f);
        var at = home.App.Screen.Down<EditBaseWindowBottomWidgetItemCtrl>()!.Node.Seen.Center + home.App.Screen.Pixels / 2;
        // In the first frame the pointer only hovers over the card, then it is pressed and moves
        // up by 6 pixels in each frame, which pulls the item out of the bar.
        for (int i = 0; i < 40; i++) ((IStepHost)home).Frame(new(at += new Vector2(0, 6), Down: i > 0));
        Assert.Empty(Editor.Inventory.Things);
        ((IStepHost)home).Frame(new(at, Down: true, Key: Key.Escape));
        // The pointer is still held down for 20 frames, during which the item must not leave the
        // inventory again.
        for (int i = 0; i < 20; i++) ((IStepHost)home).Frame(new(at, Down: true));
        Assert.Equal(("pub01", null), (Assert.Single(Editor.Inventory.Things).InstanceId, Scene.itemsHelper.GetSceneItem("pub01")));
    }

    /// <summary>Otherwise, the building would be hidden behind the inventory.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_building_dropped_onto_the_inventory_moves_into_it(bool comesFromInventory)
    {
        using var home = Begin();
        Enter(home);
        var house = Scene.itemsHelper.GetSceneItem("pub01")!;
        // Boxes are measured from the middle of the screen and the pointer from its corner, so
        // half the screen size is added.
        var bar = Editor.Bar.Node.Seen.Center + home.App.Screen.Pixels / 2;
        Vector2 from;
        if (comesFromInventory)
        {
            Editor.Inventory.Take(house);
            home.Play(0.5f);
            from = home.App.Screen.Down<EditBaseWindowBottomWidgetItemCtrl>()!.Node.Seen.Center + home.App.Screen.Pixels / 2;
        }
        else
        {
            Scene.eventsHelper.SetSelectedItem(house);
            home.Play(1);
            var seen = CameraController.instance!.SceneCamera.ToScreen(house.GetTransformCenterPoint());
            from = new(seen.X, seen.Y);
        }
        // Both cases go by way of the middle of the screen, straight above the start. This way the
        // item from the inventory has really left the bar before it is dropped there.
        Vector2 map = new(from.X, home.App.Screen.Pixels.Y / 2);
        ((IStepHost)home).Frame(new(from));
        for (int i = 0; i <= 20; i++) ((IStepHost)home).Frame(new(Vector2.Lerp(from, map, i / 20f), Down: true));
        for (int i = 0; i <= 20; i++) ((IStepHost)home).Frame(new(Vector2.Lerp(map, bar, i / 20f), Down: true));
        // While the pointer is held over the bar, the building still belongs to the drag. It moves
        // into the inventory when the next frame releases it.
        Assert.Empty(Editor.Inventory.Things);
        ((IStepHost)home).Frame(new(bar));
        home.Play(0.5f);
        Assert.Equal(("pub01", null), (Assert.Single(Editor.Inventory.Things).InstanceId, Scene.eventsHelper.selectedItem));
        Assert.Null(Scene.itemsHelper.GetSceneItem("pub01"));
    }

    /// <summary>With so many cards that the list can be scrolled.</summary>
    [Theory]
    [InlineData(8, 6, true)]
    [InlineData(8, 0, false)]
    public void Dragging_a_card_sideways_places_its_item_only_outside_the_bar(int right, int up, bool isTaken)
    {
        using var home = Begin();
        Enter(home);
        Clear(home, "ALL BUILDINGS");
        // The things are copied before the drag, because the card that is dragged belongs to the
        // first of them and may leave the inventory.
        var (bar, things) = (Editor.Bar, Editor.Inventory.Things.ToList());
        var at = home.App.Screen.Down<EditBaseWindowBottomWidgetItemCtrl>()!.Node.Seen.Center + home.App.Screen.Pixels / 2;
        for (int i = 0; i < 40; i++) ((IStepHost)home).Frame(new(at += new Vector2(right, up), Down: i > 0));
        // The same gesture either scrolls the list or takes the item, but not both. Moving up by 6
        // pixels per frame leaves the bar and selects the first thing, while moving purely
        // sideways stays inside and drags the list.
        Assert.Equal((!isTaken, isTaken ? things[0].InstanceId : null), (bar.View.IsDragged, Scene.eventsHelper.selectedItem?.instanceId));
        ((IStepHost)home).Frame(new(at));
        home.Play(1);
        // One thing is missing only if it was taken out. In both cases the list has to rest at its
        // beginning again after the pointer was released.
        Assert.Equal((things.Count - (isTaken ? 1 : 0), 0), (Editor.Inventory.Things.Count, bar.View.At));
    }

    [Fact]
    public void Dragging_beside_the_cards_takes_nothing_out_of_the_inventory()
    {
        using var home = Begin();
        Enter(home);
        Editor.Inventory.Take(new[] { "pub01", "taco01", "am01" }.Select(static id => Scene.itemsHelper.GetSceneItem(id)!));
        home.Play(0.5f);
        var at = PixelOf(home.App.Screen.Down<EditBaseWindowBottomWidgetItemCtrl>()!.Node);
        // Hovers, presses for two frames and releases, which is a click. It takes the first of the
        // three items out and leaves two.
        for (int i = 0; i < 4; i++) ((IStepHost)home).Frame(new(at, Down: i is 1 or 2));
        Assert.Equal(2, Editor.Inventory.Things.Count);
        at = PixelOf(Editor.Bar.Pending);
        // Starts the same upward drag that takes an item when it begins on a card. Beginning on
        // Pending, it must leave both things where they are.
        for (int i = 0; i < 40; i++) ((IStepHost)home).Frame(new(at += new Vector2(0, 6), Down: i > 0));
        Assert.Equal(2, Editor.Inventory.Things.Count);

        Vector2 PixelOf(Box box) => box.Seen.Center + home.App.Screen.Pixels / 2;
    }

    /// <param name="start">Name of the prepared player. Null for a new player, whose server can be stopped and started again.</param>
    static Home Begin(string? start = "month")
    {
        Home home = new(start: start);
        // A newcomer has to get through the beginning of the game before there is a hood to come
        // to.
        if (start is null) home.PlayAsNewcomer();
        Come(home);
        return home;
    }

    static void Come(Home home)
    {
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
    }

    static void Enter(Home home)
    {
        Scene.eventsHelper.SetSelectedItem(null); // otherwise the buttons are moved aside
        home.Do("wait 0.5; click EDIT; wait 0.5; click Yes, Continue");
        WaitForEditor(home);
    }

    /// <summary>
    /// Call this right after the step that starts the transition. It first waits for the transition
    /// to appear, because the old scene is still visible until then and the second wait could end
    /// too early.
    /// </summary>
    static void WaitForEditor(Home home)
    {
        home.PlayUntil(static () => TransitionWindowCtrl.instance is not null, "the way to the editor");
        home.PlayUntilSceneIsVisible();
        home.Play(1);
        Assert.Equal(SceneModes.BaseEdit, Scene.sceneMode);
    }

    /// <summary>
    /// The text in what is the caption of the button to click. The question that follows is
    /// confirmed, so the items end up in the inventory.
    /// </summary>
    static void Clear(Home home, string what) => home.Do($"click {what}; wait 0.5; click Yes, Clear Them; wait 0.5");

    /// <summary>
    /// Leaves without saving. The mode changes before the hood can be seen, so both are awaited in
    /// this order.
    /// </summary>
    static void Leave(Home home)
    {
        home.Do("click CloseButton; wait 0.5; click Yes, Exit Edit Mode");
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play, "the hood");
        home.PlayUntilSceneIsVisible();
    }

    /// <summary>
    /// Fits a save that succeeds: a refusal keeps the editor open, and the wait for the hood would
    /// then fail.
    /// </summary>
    static void SetActive(Home home)
    {
        home.Do("click SET AS ACTIVE; wait 1; click Yes, Continue");
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play, "the hood");
        home.PlayUntilSceneIsVisible();
    }

    static void SaveLayout(Home home, string name)
    {
        home.Do("click SaveButton; wait 1");
        // Empties the field first, because typed letters would be added to a name that is already
        // there.
        home.App.Screen.All<SavedLayoutUpdateWidgetCtrl>()[0].LayoutName.Text = "";
        home.Do($"type {name}; click SaveButton");
        // The list opens by itself after a successful save. It is awaited and closed, so that the
        // buttons of the editor can be clicked again.
        home.PlayUntil(static () => SavedLayoutListWidgetCtrl.instance is not null, "the list");
        home.Do("wait 1; click CloseButton; wait 1");
    }

    /// <summary>Returns the only saved layout.</summary>
    static SavedLayoutInfo Layout(Home home)
    {
        // Set by the reply, which arrives while PlayUntil lets the game run. The server is asked
        // directly, so the result does not depend on what the editor has remembered.
        SavedLayoutInfo? found = null;
        IO.Api("savedlayouts/get_layouts_list", null, reply =>
        {
            string id = Assert.Single(reply.json!["layouts"]!.Keys);
            found = new() { layoutId = id };
            found.UpdateData(reply.json["layouts"]![id]!);
        }, IORequestOptions.Signed);
        home.PlayUntil(() => found is not null, "the layouts");
        return found!;
    }

    static void OpenStreets(Home home)
    {
        UIController.instance!.ShowEditModeRoadWindow();
        home.PlayUntil(static () => EditModeWindowRoadCtrl.instance is not null, "the streets");
        home.Play(0.5f);
    }

    /// <summary>Removes one piece of street and adds another.</summary>
    static (Vector3 Laid, Vector3 Taken) ChangeStreets()
    {
        int count = Scene.eventsHelper.CountStreets();
        var taken = Scene.itemsHelper.GetGroupedInstances(SC_EventsHelper.Street.itemId)!.Values.First().GetPosition();
        Tap(taken);
        Assert.Equal(count - 1, Scene.eventsHelper.CountStreets());
        // Searches the area row by row in steps of 2 cells. The loop has no end of its own and
        // relies on a free place being found.
        for (int i = 0; ; i++)
        {
            Vector3 place = new(BuildingArea.First + i % 24 * 2, 0, BuildingArea.First + i / 24 * 2);
            // The place just cleared is free too, but a tap there would restore the old layout,
            // and the test would have no change to compare.
            if (place == taken || !Placing.CanStand(SC_EventsHelper.Street, (int)place.X, (int)place.Z, Scene.grid, null)) continue;
            Tap(place);
            Assert.Equal(count, Scene.eventsHelper.CountStreets());
            return (place, taken);
        }
    }

    /// <summary>
    /// Aims inside the piece instead of at its corner. A piece at (10, 20) covers 2 by 2 cells and
    /// is tapped at (10.5, 21.5).
    /// </summary>
    static void Tap(Vector3 place) => CameraController.instance!.OnClickGround.Raise(new(null, place + new Vector3(0.5f, 0, 1.5f)));

    static void MoveTo(SceneItemBaseCtrl item, Vector3 place)
    {
        // The cells are released at the old place and taken at the new one. Moving first would
        // release the wrong cells and leave the old ones occupied.
        item.UpdateCellInfo(isAdd: false);
        item.MoveToCell(place);
        item.UpdateCellInfo(isAdd: true);
    }

    /// <summary>
    /// Searches for a place where the item fits, with one corner of the building area as the
    /// preferred spot. The item itself stays where it is until MoveTo is called.
    /// </summary>
    static Vector3 Free(SceneItemBaseCtrl item) =>
        Scene.itemsHelper.GetPrefSpawnPoint(item.itemConf!, (BuildingArea.First, BuildingArea.Last));

    /// <summary>
    /// Returns the instance IDs of all items that the player owns, in the hood and in the inventory, including duplicates.
    /// </summary>
    static string[] Ids() =>
        [.. Scene.itemsHelper.GetSceneItems().Where(HoodInventory.CanTake).Select(static item => item.instanceId)
            .Concat(EditModeWindowBaseCtrl.instance?.Inventory.Things.Select(static thing => thing.InstanceId) ?? [])
            .Order(StringComparer.Ordinal)];

    /// <summary>
    /// Gives one line for each item on the ground with its ID, name and position. Sorting makes two
    /// layouts equal even if the scene lists their items in a different order. Things in the
    /// inventory are missing here, so a cleared hood gives an empty text.
    /// </summary>
    static string Places() => string.Join('\n', Scene.itemsHelper.GetSceneItems().Where(HoodInventory.IsPartOfLayout)
        .Select(static item => $"{item.instanceId} {item.itemConf!.name} {item.GetPosition().X} {item.GetPosition().Z}")
        .Order(StringComparer.Ordinal));
}
