/*
 * Checks the signs that float above buildings, such as collect icons, speech bubbles, amounts and
 * the long-press ring, together with the collecting of income. The constructor brings a "day3"
 * home to a visible hood, and xUnit creates and disposes one instance per test, so no test sees
 * another's changes. Most tests advance the clock by an hour to let income build up, play two
 * seconds so that the icons catch up, and then compare nodes on the screen with the state of the
 * scene.
 */
namespace Play.Tests;

/// <summary>Icons above buildings, and the effect of clicking them.</summary>
public sealed class StatusTests : IDisposable
{
    readonly Home _home = new(start: "day3");
    /// <summary>
    /// This is the scene of the first start. A test that restarts the home has to read
    /// SceneController.instance again.
    /// </summary>
    readonly SceneController _scene;

    public StatusTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// Number of icons for collectable income. Items on the beach that can be picked up have an icon, too, but do not count.
    /// </summary>
    int Icons => _home.App.Screen.All<SIC_CollectIconCtrl>().Count(static icon => SC_ItemsHelper.OfferOf(icon.Parent!) is null);

    [Fact]
    public void Scheduled_notifications_appear_while_the_game_is_running()
    {
        LocalPushNotificationHandler.instance.ScheduleNotification("BANK_INTEREST_COLLECT", "Bank", "The bank pays again", 60);
        // One second more than the delay of 60, so the notice is due as soon as frames are played.
        _home.Clock.Advance(TimeSpan.FromSeconds(61));
        _home.PlayUntil(() => _home.Shows("The bank pays again"), "the notice");
    }

    [Fact]
    public void Notifications_are_drawn_behind_questions()
    {
        UIController.instance!.Confirm("Sure?", "Really?", ["No", "Yes"], static _ => { });
        LocalPushNotificationHandler.ShowNow("Bank", "The bank pays again", "icon_cash");
        _home.PlayUntil(() => _home.App.Screen.Down<SlideInPanelCtrl>() is not null, "the news");
        // The node with the lower index is drawn first. The question was opened before the notice,
        // so the order in which they appear would give the opposite result.
        Assert.True(_home.App.Screen.Down<SlideInPanelCtrl>()!.Node.Index < _home.App.Screen.Down<MessageWindowCtrl>()!.Node.Index);
    }

    /// <summary>Positions on the screen, as fractions of its size: in the middle, near the money, and behind the build button.</summary>
    [Theory]
    [InlineData(0.5f, 0.4f, true), InlineData(0.5f, 0.85f, true), InlineData(0.93f, -0.1f, false)]
    public void Building_icons_are_hidden_where_buttons_would_cover_them(float x, float y, bool isSeen)
    {
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        var shop = _scene.itemsHelper.GetSceneItem("taco_shop_2")!;
        Util.SetSceneItemAtScreenPosition(shop, 6, _home.App.Screen.Pixels * new System.Numerics.Vector2(x, y));
        _home.Play(2);
        var sign = _home.App.Screen.All<SIC_CollectIconCtrl>().First(icon => icon.Parent == shop).Node;
        var display = PlayModeOverlayWindowCtrl.instance!;
        // A hidden sign keeps its rectangle, so the test can also prove the reason: the sign must
        // be hidden exactly where it overlaps the build button.
        Assert.Equal((isSeen, !isSeen), (sign.Visible, display.BuildButton.Node.Seen.Overlaps(sign.Seen)));
        // The rectangle is widened to 1000, so a sign at the height of the cash icon fails even if
        // it lies beside it. Hidden signs are exempt.
        Assert.True(!isSeen || !display.CashIcon.Seen.Overlaps(sign.Seen with { Width = 1000 }), "It lies behind the money.");
    }

    /// <summary>While the camera moves, an icon can be visible for a single frame in the gap between two buttons.</summary>
    [Fact]
    public void Building_icons_fade_in_when_buttons_no_longer_cover_them()
    {
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        var shop = _scene.itemsHelper.GetSceneItem("taco_shop_2")!;
        var sign = _home.App.Screen.All<SIC_CollectIconCtrl>().First(icon => icon.Parent == shop).Node;
        Show(0.93f, -0.1f);
        // The icon has to be gone first, otherwise the next wait would end at once and the fading
        // would not be seen from its beginning.
        _home.PlayUntil(() => !sign.Visible, "an icon behind the build button");
        Show(0.5f, 0.4f);
        _home.PlayUntil(() => sign.Visible, "its return");
        // PlayUntil stops as soon as the sign is visible, when it must still be almost
        // transparent. Half a second later it must have reached full opacity.
        Assert.InRange(sign.Alpha, 0, 0.1f);
        _home.Play(0.5f);
        Assert.Equal(1, sign.Alpha);

        void Show(float x, float y) =>
            Util.SetSceneItemAtScreenPosition(shop, 6, _home.App.Screen.Pixels * new System.Numerics.Vector2(x, y));
    }

    /// <summary>The plate of the player is higher than those of the money, so signs have to be lower there.</summary>
    [Fact]
    public void Speech_bubbles_behind_buttons_are_never_seen()
    {
        foreach (var item in SceneController.instance!.itemsHelper.GetSceneItems()) item.uiHelper.ShowCharacterMessage("Hey!");
        _home.Play(1 / 64f);
        // Bubbles visible after the first frame must not be among the hidden ones after the
        // second. A bubble that was placed first and hidden afterwards would be in both lists.
        var seen = Bubbles(isVisible: true);
        _home.Play(1 / 64f);
        // Without a visible bubble, the check below would pass for an empty scene, too.
        Assert.NotEmpty(Bubbles(isVisible: true));
        Assert.Empty(seen.Intersect(Bubbles(isVisible: false)));

        List<StreetTalkCtrl> Bubbles(bool isVisible) =>
            _home.App.Screen.All<StreetTalkCtrl>().FindAll(bubble => bubble.Node.Visible == isVisible);
    }

    [Fact]
    public void Building_icons_glide_around_the_plate_of_the_player()
    {
        const float Left = 0.1f, Right = 0.4f, Top = 0.75f, Step = 0.005f; // fractions of the screen
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        var shop = _scene.itemsHelper.GetSceneItem("taco_shop_2")!;
        var sign = _home.App.Screen.All<SIC_CollectIconCtrl>().First(icon => icon.Parent == shop).Node;
        List<float> heights = [];
        // The building moves to the right in about 60 small steps at the same height, with half a
        // second at each for the icon to settle.
        for (float x = Left; x < Right; x += Step)
        {
            Util.SetSceneItemAtScreenPosition(shop, 6, _home.App.Screen.Pixels * new System.Numerics.Vector2(x, Top));
            _home.Play(0.5f);
            heights.Add(sign.Offset.Y);
        }
        // The offset has to grow by more than 20 units from the left end to the right one.
        // Otherwise nothing has pushed the icon away, and the check of the single steps would
        // prove nothing.
        Assert.True(heights[^1] - heights[0] > 20, "The icon has not been moved.");
        // Each height is paired with the next one. From one step to the next the icon may sink by
        // 1 unit and rise by 8 at most, so a rise of 20 has to be spread over at least 3 steps.
        Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, -1, 8));
    }

    [Fact]
    public void Building_icons_stay_where_they_are_after_zooming()
    {
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        var icons = _home.App.Screen.All<SIC_CollectIconCtrl>();
        foreach (string step in (string[])["wheel 3", "wheel -6", "wheel -3", "wheel 5"])
        {
            _home.Do(step);
            // The places are noted directly after zooming. The wait is longer than the update
            // interval of one second, so each icon has been placed anew before the comparison,
            // which allows no difference at all.
            var places = icons.ConvertAll(static icon => icon.Node.Offset);
            _home.Play(1.2f); // all icons are updated once a second
            Assert.All(icons.Zip(places), static pair => Assert.Equal(pair.Second, pair.First.Node.Offset));
        }
    }

    [Fact]
    public void Collected_income_comes_from_its_building_when_the_camera_moves()
    {
        const float Near = 80; // interface units
        var shop = _scene.itemsHelper.GetSceneItem("taco_shop_2")!;
        _scene.uiHelper.AnimateIncome(shop, Engine.Sprite.Named("cash"), PlayModeOverlayWindowCtrl.instance!.CashIcon, 1);
        _home.Play(0.25f); // until the cash appears
        // The same flying cash is checked at two camera positions. If it kept the screen position
        // from its start, it would be far from the building after at least one of them.
        foreach (string place in (string[])["-10 0", "10 5"])
        {
            _home.Do($"look {place}; wait 0.1");
            var seen = CameraController.instance!.SceneCamera.ToScreen(shop.GetTransformCenterPoint());
            var cash = Assert.Single(_home.App.Screen.All<GlidingPictures>()).Locate(0)!.Value.Position;
            // ToScreen returns pixels, while the cash is located in interface units, so the
            // building's position is converted before the distance is taken.
            Assert.InRange((cash - _home.App.Screen.ToUnits(new(seen.X, seen.Y))).Length(), 0, Near);
        }
    }

    [Fact]
    public void Collected_income_is_shown_for_a_building_of_which_only_the_roof_is_visible()
    {
        const int Hidden = 20; // pixels
        var (camera, shop) = (CameraController.instance!, _scene.itemsHelper.GetSceneItem("taco_shop_2")!);
        var at = shop.GetTransformCenterPoint();
        _home.Do($"look {at.X} {at.Z}");
        var seen = camera.SceneCamera.ToScreen(at);
        // The first look puts the shop at the height seen.Y. The point at twice this height plus
        // 20 is seen.Y + 20 above it, so looking there moves the shop down by that much, to about
        // -20. With seen.Y at 300, the point is at 620 and the shop ends at 300 - 320.
        var above = camera.ScreenToGroundPoint(new(seen.X, seen.Y * 2 + Hidden))!.Value;
        _home.Do($"look {above.X} {above.Z}");
        // The centre of the building must be below the lower edge of the screen, but by no more
        // than 21 pixels, so that the roof still reaches into view.
        Assert.InRange(camera.SceneCamera.ToScreen(at).Y, -Hidden - 1, 0);
        _scene.eventsHelper.ShowRegainCollectIncomeEffect(Stat.Cash, 100_000);
        Assert.Contains(_home.App.Screen.All<SIC_FlierCtrl>(), flier => flier.Parent == shop);
    }

    /// <summary>Near the counters, amounts are placed lower than usual or hidden, which depends on their size.</summary>
    [Fact]
    public void Amounts_above_buildings_do_not_jump_after_their_first_frame()
    {
        // Items with a walkHelper are left out, as they move by themselves and their amounts would
        // move with them.
        foreach (var item in _scene.itemsHelper.GetSceneItems()) if (item.walkHelper is null) item.uiHelper.ShowFlier("+$19.6K");
        var fliers = _home.App.Screen.All<SIC_FlierCtrl>().ConvertAll(static flier => flier.Node);
        // Visibility is compared along with the offset, because an amount that is hidden one frame
        // late would flash.
        var places = fliers.ConvertAll(static flier => (flier.Visible, flier.Offset));
        _home.Play(1 / 64f);
        Assert.Equal(places, fliers.ConvertAll(static flier => (flier.Visible, flier.Offset)));
    }

    [Fact]
    public void Building_icons_are_sorted_by_the_depth_of_their_buildings()
    {
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(3);
        string before = Order();
        var house = _scene.itemsHelper.GetSceneItem("taco01")!;
        _scene.eventsHelper.SetSelectedItem(house);
        // The cells of the house are given up before it moves, while it still stands on them.
        // Afterwards the call would concern the new place.
        house.UpdateCellInfo(isAdd: false);
        house.MoveToCell(_scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, (BuildingArea.Last, BuildingArea.Last)));
        _scene.eventsHelper.SetSelectedItem(null);
        _home.Play(2);
        // The move must have changed the order. Otherwise the next check could pass with icons
        // that are never sorted again.
        Assert.NotEqual(before, Order());
        Assert.Equal(Order(static sign => sign.Parent!.EvalCornerDepth()), Order());

        // Lists the buildings' ids in the order of the given key, or in drawing order without one.
        // Equal strings for both keys mean that the icons are drawn in the order of depth.
        string Order(Func<SIC_CollectIconCtrl, float>? by = null) => string.Join(' ', _home.App.Screen.All<SIC_CollectIconCtrl>()
            .OrderBy(by ?? (static sign => sign.Node.Index)).Select(static sign => sign.Parent!.instanceId));
    }

    [Fact]
    public void One_click_collects_the_cash_of_all_businesses()
    {
        Assert.Equal((0, false), (Icons, HasPile("taco_shop_2")));
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        // Buildings count if they earn cash, products or both. Each of them has one icon, however
        // many kinds it earns.
        int businesses = _scene.itemsHelper.GetSceneItems()
            .Count(static item => item.itemConf!.buildInfo is { incomeTotal: > 0 } or { productIncomeTotal: > 0 });
        Assert.Equal(businesses, Icons);
        Assert.Equal((true, true), (HasPile("taco_shop_2"), HasPile("laundromat_1")));

        var (shop, user) = (_scene.itemsHelper.GetSceneItem("taco_shop_2")!, User.instance);
        // The expected amount is worked out before the click, from the time when cash was last
        // collected until now.
        long before = user.stats.cash,
            waiting = Items.instance.GetCollectable("c", user, user.infoExtended.regainTimeLastEvalCash, (long)user.Now());
        string at = TapSign(shop);
        // TapSign plays half a second before it clicks, and income keeps growing meanwhile, hence
        // the margin of 2.
        Assert.InRange(user.stats.cash - before, waiting, waiting + 2);
        Assert.Null(_scene.eventsHelper.selectedItem);
        // A click on a cash icon empties the piles of cash only, so the pile of the laundromat
        // stays.
        Assert.Equal((false, true), (HasPile("taco_shop_2"), HasPile("laundromat_1")));
        _home.Play(0.1f);
        // Businesses that earn nothing but products keep their icons, and those with cash lose
        // theirs.
        Assert.Equal(_scene.itemsHelper.GetSceneItems()
            .Count(static item => item.itemConf!.buildInfo is { incomeTotal: 0, productIncomeTotal: > 0 }), Icons);
        long shown = user.stats.cash;
        _home.Play(4); // until the server has answered
        // The cash rises at once, before the server has confirmed it. The answer must neither add
        // the amount again nor take it back.
        Assert.Equal(shown, user.stats.cash);

        _home.Do(at); // without the icon, the click selects the building
        Assert.Same(shop, _scene.eventsHelper.selectedItem);
    }

    [Fact]
    public void Quick_clicks_on_icons_do_not_select_buildings_behind_them()
    {
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        CameraController.instance!.FocusToTarget(_scene.itemsHelper.GetSceneItem("taco_shop_2")!, 0.1f);
        _home.Play(0.5f);
        // These are the places of all cash icons in view. The centre of a sign is counted from the
        // middle of the screen, so half the screen size is added to get the pixels that the step
        // expects. ToArray fixes the places before the first click makes the icons disappear.
        var signs = _home.App.Screen.All<SIC_CollectIconCtrl>()
            .Where(static icon => icon.Node.IsInView && icon.Parent!.itemConf!.buildInfo.incomeTotal > 0)
            .Select(icon => icon.Node.Seen.Center + _home.App.Screen.Pixels / 2).ToArray();
        // With a single icon there would be no second click that could hit a building behind a
        // vanished icon.
        Assert.True(signs.Length > 1);
        // A drag by 0 0 is a click at the given place. The steps follow each other without a wait,
        // so the later clicks arrive where icons have only just been collected.
        _home.Do(string.Join("; ", signs.Select(static at => $"drag 0 0 {(int)at.X} {(int)at.Y}")));
        Assert.Null(_scene.eventsHelper.selectedItem);
    }

    /// <summary>Returns true if a pile of uncollected income is visible in front of the building.</summary>
    bool HasPile(string house) => _scene.itemsHelper.GetSceneItem(house)!.renderHelper.GetRenderPlane(2)!.Node.ActiveInTree;

    [Theory]
    [InlineData("closed"), InlineData("begun anew"), InlineData("left, then killed")]
    public void Income_collected_just_before_the_game_ends_is_kept(string end)
    {
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        TapSign(_scene.itemsHelper.GetSceneItem("taco_shop_2")!);
        // This is read directly after the click, so the ways of ending the game below follow
        // before the server has had the time that other tests give it.
        long collected = User.instance.stats.cash;
        if (end == "closed") _home.Restart();
        else if (end == "begun anew")
        {
            Util.ReloadApplication();
            _home.Play(0.1f);
        }
        else
        {
            _home.App.Leave();
            _home.Restart(kills: true);
        }
        _home.PlayToHood();
        // Less than the collected amount would be a loss. Up to 100 more is accepted, as the hood
        // may earn a little in between.
        Assert.InRange(User.instance.stats.cash, collected, collected + 100);
    }

    /// <summary>Clicks the building's icon. Returns the step that clicks the same place again.</summary>
    string TapSign(SceneItemBaseCtrl shop)
    {
        // The sign is found before the camera moves, but its offset is read after half a second,
        // when the camera has arrived and the sign is at its final place. The offset counts from
        // the middle of the screen in interface units, so it is scaled to pixels and shifted by
        // half the screen.
        var sign = _home.App.Screen.All<SIC_CollectIconCtrl>().First(icon => icon.Parent == shop).Node;
        CameraController.instance!.FocusToTarget(shop, 0.1f);
        _home.Play(0.5f);
        var at = sign.Offset * _home.App.Screen.PixelsPerUnit + _home.App.Screen.Pixels / 2;
        string tap = $"drag 0 0 {(int)at.X} {(int)at.Y}";
        _home.Do(tap);
        return tap;
    }

    /// <summary>The player already has flamingos, which are introduced as new to others.</summary>
    [Fact]
    public void Items_that_the_player_owns_are_not_introduced_as_new()
    {
        _home.Restart();
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _home.Play(5);
        Assert.Null(_home.App.Screen.Down<UpgradeCompleteWindowCtrl>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_upgraded_gun_shows_again_that_it_needs_an_operator(bool isAway)
    {
        var gun = _scene.itemsHelper.GetSceneItem("turret_1_2")!;
        // The gun of this home has an operator, who is taken away first so that the sign appears.
        gun.ioHelper.UnAssignNewUnit(Items.instance.GetItemByName("MOB_2_L1")!);
        _home.Play(1);
        Assert.True(NeedsOperator());
        _home.Do("upgrade turret_1_2; wait 1");
        Assert.False(NeedsOperator());
        // Only the clock moves here. The upgrade is completed either by the running game or, if
        // the player was away, by the next start.
        _home.Clock.Advance(TimeSpan.FromSeconds(gun.stageHelper!.GetTimeRemaining()));
        if (isAway)
        {
            _home.Restart();
            _home.PlayToHood();
        }
        // The item is looked up in each round, because a restart replaces the scene and the gun
        // from above would then be outdated. Levels count from 0, so 1 is the second one.
        _home.PlayUntil(static () =>
            SceneController.instance!.itemsHelper.GetSceneItem("turret_1_2") is { itemConf.masteryLevel: 1 }, "the next level");
        _home.Play(0.5f);
        Assert.True(NeedsOperator());

        // Compares ids instead of objects, so it also works after a restart.
        bool NeedsOperator() => _home.App.Screen.All<SIC_BuildingInfoCtrl>().Exists(static sign => sign.Parent!.instanceId == "turret_1_2");
    }

    [Fact]
    public void Building_icons_are_hidden_in_editors_and_during_visits()
    {
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.Play(2);
        Assert.InRange(Icons, 1, 50);
        _scene.uiHelper.CheckShowBuildingComponentsAll(false);
        _home.Play(0.1f);
        Assert.Empty(_home.App.Screen.All<SIC_UIComponentBaseCtrl>());
        _scene.uiHelper.CheckShowBuildingComponentsAll(true);
        // No frame is played after switching the icons on again, so they have to be back
        // immediately.
        Assert.InRange(Icons, 1, 50);
        _home.Do("visit 500101");
        Assert.Empty(_home.App.Screen.All<SIC_UIComponentBaseCtrl>());
    }

    [Theory, InlineData("EditModeWindowAssign"), InlineData("EditModeWindowRoad")]
    public void Coins_above_a_business_remain_while_an_editor_is_open(string editor)
    {
        _scene.itemsHelper.GetSceneItem("taco_shop_2")!.renderHelper.Thing!.Look!.Show(new object(), new(-2, -1, 4, 8), height: 6);
        int coins = Coins();
        // Without coins at the start, the comparison at the end would hold for 0 and 0.
        Assert.NotEqual(0, coins);
        _home.Do($"open {editor}; wait 0.5");
        // Announces changed stats while the editor is open, since a refresh caused by this could
        // remove the coins.
        User.instance.OnStatsUpdate.Raise();
        Assert.Equal(coins, Coins());

        int Coins() => _scene.particlesHelper.CountActive("CASH_COMES_IN");
    }

    [Fact]
    public void A_ring_appears_during_a_long_press()
    {
        var (ring, camera) = (_scene.uiHelper.longTapIndicator, CameraController.instance!);
        List<float> held = [];
        camera.OnClickGroundLongTap += _ => held.Add(1);
        camera.SetMinLongTapHoldTime(0.5f);
        Hold(0.4f);
        Assert.False(ring.IsShown());
        // The pointer was not released in between, so this continues the same press to about 0.8
        // seconds, beyond the minimum of 0.5.
        Hold(0.4f);
        Assert.True(ring.IsShown());
        Assert.InRange(held.Count, 2, 5); // repeatedly, as long as the pointer is held down
        // The frames of this step come without a pressed pointer, which ends the press and hides
        // the ring.
        _home.Do("wait 0.1");
        Assert.False(ring.IsShown());

        _scene.uiHelper.OnAttackUnitSelected(Items.instance.GetItemByName("MERC_1_L1")!, 1);
        Assert.False(ring.IsShown());
        _scene.uiHelper.OnAttackUnitDropped(0);
        // The ring also serves as a counter of the selected unit. After the last one is dropped,
        // it stays with a 0 and turns grey.
        Assert.Equal((true, "0", Effect.Grey), (ring.IsShown(), ring.Text.Text, ring.ImageItem.RawImage.Effect));
        Assert.Equal(1, ((Box)ring.Node.Find("Ring")!).Alpha); // fully visible at once

        ring.Hide(); // back home, in the street editor
        _scene.uiHelper.OnAddRemoveRoad(true);
        // The text and the grey of the previous use must not remain when the ring is shown for
        // another purpose.
        Assert.Equal((true, "", Effect.None), (ring.IsShown(), ring.Text.Text, ring.ImageItem.RawImage.Effect));

        void Hold(float seconds)
        {
            // Sends single frames with the pointer down at one place. A hold of 0.4 seconds takes
            // 26 frames, as 25 frames of 1/64 second are only 0.39.
            for (float time = 0; time < seconds; time += 1 / 64f) ((IStepHost)_home).Frame(new(new(500, 300), Down: true));
        }
    }
}
