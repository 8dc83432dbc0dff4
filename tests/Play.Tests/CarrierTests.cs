/*
 * Plays whole trips of the boat and the plane, with their crews, rewards, signs, guides and engine
 * sounds. A test usually waits until the post is ready, sends the vehicle through its window with
 * SendBoat or SendPlane, and then polls the post and the node of its machine. Long absences are
 * skipped by moving the clock to one second before the end, after which the return is played in
 * full. The sound tests reduce the library to one sound and measure the output of the mixer. After
 * a restart the hood has to be entered again, and scene items must be looked up anew.
 */
using System.Numerics;
using SoundForge;

namespace Play.Tests;

/// <summary>Boat and plane. Their animations follow the state on the server.</summary>
public sealed class CarrierTests : IDisposable
{
    readonly Home _home = new(start: "day3");

    public CarrierTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }

    /// <summary>
    /// Reads the instance at each call, so it also finds the new post after a restart. Before a
    /// post exists it yields null: the pattern "Buoy is { IsReady: true }" copes with that, while
    /// Buoy.Machine would throw.
    /// </summary>
    static SI_DailyShipmentPostHelper Buoy => SI_DailyShipmentPostHelper.instance!;

    static bool IsSeen => Buoy.Machine!.Item.Node.Active;

    /// <summary>True if the boat is highlighted with a ring of light.</summary>
    static bool IsCalling => Buoy.Machine!.Item.renderHelper.Thing!.Ring.A > 0;

    /// <summary>
    /// A hidden boat does not count as moving, whatever its state says.
    /// </summary>
    static bool IsMoving => IsSeen && Buoy.Machine!.Item.state == SceneItemState.Walk;

    public void Dispose() => _home.Dispose();

    [Fact]
    public void The_assignment_window_links_to_the_boat_trip()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        UIController.instance!.ShowSceneItemAssignWindow(
            SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.carrierPostHelper == Buoy)!);
        _home.Do("wait 1; click TripButton; wait 1");
        Assert.NotNull(_home.App.Screen.Down<DailyStreakWindowCtrl>());
    }

    [Fact]
    public void The_buoy_picture_fits_between_the_side_panels()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        UIController.instance!.ShowSceneItemAssignWindow(
            SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.carrierPostHelper == Buoy)!);
        // The size is set while the window is already open, so the layout has to adapt to it.
        _home.Do("size 1280 720; wait 1");
        var stage = SceneItemPreviewWidgetCtrl.instance!;
        // The lower bound rules out a picture without any width.
        Assert.InRange(stage.Picture.Size.X, 1, stage.Hero.Size.X);
    }

    [Fact]
    public void The_boat_leaves_after_a_trade_and_returns_with_the_reward()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        _home.Play(1);
        // The first waypoint is the berth, where the boat lies while it is ready.
        Assert.Equal(SurroundingsMainSceneCtrl.BoatWaypoints[0], Buoy.Machine!.Item.Node.Position);
        Assert.True(IsCalling);
        var (cash, product) = (User.instance.stats.cash, User.instance.stats.product);
        SendBoat();
        // The price of 47 is taken at once, before the boat has cast off.
        Assert.Equal(product - 47, User.instance.stats.product);
        _home.PlayUntil(static () => IsMoving, "its departure");
        _home.PlayUntil(static () => !IsSeen, "an empty sea");
        _home.Play(3);
        Assert.False(IsSeen || Buoy.IsReady || IsCalling);

        // If the game is running, the player sees the boat return.
        _home.Clock.Advance(TimeSpan.FromSeconds(Buoy.TimeRemaining!.Value - 1));
        // One second before the end of the trip the boat is to appear, but the post is ready only
        // after it has sailed in.
        _home.PlayUntil(static () => IsMoving, "its return");
        Assert.False(Buoy.IsReady);
        // Short steps check that the notification never precedes the arrival.
        while (!Buoy.IsReady)
        {
            Assert.False(_home.Shows("the boat is back"));
            _home.Play(0.1f);
        }
        _home.PlayUntil(() => _home.Shows("the boat is back"), "the notification");
        // The same button now collects what the boat has brought, which is why the cash is awaited
        // next.
        SendBoat();
        _home.PlayUntil(() => User.instance.stats.cash >= cash + 5_800, "the cash");
        // Collecting raises the level to 1 and clears the sent flag, so the next trip can start.
        Assert.Equal((1, false), (Offers.GetCurrentDailyStreakItem()!.masteryLevel, User.instance.info.dailyStreakSent));
        Assert.True(Buoy.IsReady);

        // If the game is started later, the boat is already there.
        _home.Play(6); // until the chest has been shown
        _home.Do("click SendButton; wait 1");
        // The clock moves inside the callback of Restart, so the 20 hours pass while the game is
        // closed.
        _home.Restart(() => _home.Clock.Advance(TimeSpan.FromHours(20)));
        _home.PlayToHood();
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "it");
        // The flag is still set because the reward of this second trip has not been collected yet.
        Assert.True(IsSeen && !IsMoving && User.instance.info.dailyStreakSent);
        Assert.EndsWith("/home-2", Buoy.Machine!.Item.renderHelper.Thing!.Look!.Name, StringComparison.Ordinal); // a stack for each day
    }

    /// <summary>The player is faster than the popup about the boat.</summary>
    [Fact]
    public void The_boat_window_does_not_open_again_after_its_reward_was_collected()
    {
        _home.PlayUntil(static () => Buoy is { IsReady: true }, "the boat");
        SendBoat();
        _home.Restart(() => _home.Clock.Advance(TimeSpan.FromHours(20)));
        _home.PlayToHood();
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "its return");
        UIController.instance!.ShowDailyStreakWindow();
        _home.Play(4); // the popup is waiting
        // The click collects the reward, the two Escapes close what is open, and the last four
        // seconds give the waiting popup its chance to open the window again.
        _home.Do("click SendButton; wait 4; key Escape; wait 1; key Escape; wait 4");
        Assert.Equal((false, null), (User.instance.info.dailyStreakSent, _home.App.Screen.Down<DailyStreakWindowCtrl>()));
    }

    [Fact]
    public void The_boat_engine_is_audible_during_departure()
    {
        const int Tenth = 4_410;
        // A constant level instead of a real engine: whichever sample is looked at, it is above
        // zero if the sound is being played.
        var engine = Sound.Read(new Wave(1, [.. Enumerable.Repeat((short)9_000, 34 * Tenth)]).ToFile())!;
        _home.App.Sounds.Library = name => name == "BOAT_SAIL" ? engine : null;
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        SendBoat();
        _home.PlayUntil(static () => IsMoving, "its departure");
        _home.Play(0.5f);
        // Left and right samples alternate, so a tenth of a second needs twice as many values.
        float[] heard = new float[2 * Tenth];
        _home.App.Sounds.Mixer.Fill(heard);
        Assert.True(heard[^1] > 0);
    }

    [Theory, InlineData("BOAT_SAIL"), InlineData("AIRCRAFT_TAKEOFF")]
    public void The_engine_is_heard_as_long_as_the_camera_follows_the_vehicle(string engine)
    {
        bool isBoat = engine == "BOAT_SAIL";
        HearOnly(engine);
        _home.PlayUntil(() => isBoat ? Buoy is { IsReady: true } : SI_MobGiftsPostHelper.instance is { IsReady: true }, "the vehicle");
        if (isBoat) SendBoat();
        else SendPlane();
        // Each Listen plays an eighth of a second and thus moves the trip forward. The loop ends
        // with the follow, which leaves the power of its final moment in "last".
        double loudest = 0, last = 0;
        while (CameraController.instance!.isFollowItemActive) loudest = Math.Max(loudest, last = Listen());
        // A quarter of the power is half the amplitude, so the engine may fade by that much but
        // not fall silent before the camera lets go.
        Assert.InRange(last, loudest / 4, loudest);
    }

    [Fact]
    public void The_plane_with_a_gift_is_loudest_above_the_crate()
    {
        HearOnly("AIRCRAFT_DROPOFF");
        _home.PlayUntil(static () => SI_MobGiftsPostHelper.instance?.GetMobGiftsStorage() is not null, "the crate");
        var (post, crate) = (SI_MobGiftsPostHelper.instance!, SI_MobGiftsPostHelper.instance!.GetMobGiftsStorage()!);
        var plane = post.OnReceiveMobGift(new() { ["t"] = 1, ["n"] = new Json { ["dbup"] = new Json { ["c"] = 390 } } })!;
        var (loudest, distance) = (0.0, 0f);
        while (!plane.IsGone)
        {
            float away = Vector3.Distance(plane.Node.Position, crate.Node.Position);
            // "is var" matches any value and only gives the result a name. The distance was taken
            // just before, as Listen moves the plane on.
            if (Listen() is var power && power > loudest) (loudest, distance) = (power, away);
        }
        Assert.InRange(distance, 0, 8);
    }

    [Fact]
    public void Escape_stops_following_the_boat_and_returns_to_the_mansion()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        SendBoat();
        var (camera, mansion) = (CameraController.instance!, SceneController.instance!.itemsHelper.GetSceneItem("tc")!.GetTransformCenterPoint());
        // The news window is opened on top of the follow, so that the first Escape has something
        // else to close.
        _home.Do("wait 1; click NEWS; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((null, true), (NotificationWindowCtrl.instance, camera.isFollowItemActive)); // the news window closes first
        _home.Do("key Escape; wait 1");
        Assert.False(camera.isFollowItemActive);
        // The follow does not merely stop: the view has to be back at the mansion, within one
        // unit.
        Assert.InRange(System.Numerics.Vector2.Distance(camera.Middle, new(mansion.X, mansion.Z)), 0, 1);
    }

    [Fact]
    public void The_plane_leaves_with_gifts_and_returns_empty()
    {
        _home.PlayUntil(static () => SI_MobGiftsPostHelper.instance is { IsReady: true }, "the plane");
        var strip = SI_MobGiftsPostHelper.instance!;
        SendPlane();
        _home.PlayUntil(IsFlying, "its departure");
        // The cargo is checked in the air on both legs: present on departure, gone on return.
        Assert.True(strip.Machine!.HasCargo);
        _home.PlayUntil(() => !strip.Machine.Item.Node.Active, "an empty sky");
        _home.Clock.Advance(TimeSpan.FromSeconds(strip.TimeRemaining!.Value - 1));
        _home.PlayUntil(IsFlying, "its return");
        Assert.False(strip.Machine.HasCargo);
        var plane = strip.Machine.Item.renderHelper.Thing!;
        // The heading is stored again after each step, so neighbouring steps of 0.1 seconds are
        // compared, up to the moment when the plane is ready again.
        for (float before = plane.Heading; !strip.IsReady; before = plane.Heading)
        {
            _home.Play(0.1f);
            // IEEERemainder brings the difference into the range from -180 to 180. A turn from 350
            // to 10 degrees gives -340, which becomes 20 and not a false jump.
            Assert.InRange(MathF.Abs(MathF.IEEERemainder(plane.Heading - before, 360)), 0, 45); // it also turns round without a jump
        }
        // The plane must end up exactly in its parking direction, not just near it.
        Assert.Equal(180, plane.Heading);

        bool IsFlying() => strip.Machine!.Item is { Node.Active: true, state: SceneItemState.Walk };
    }

    /// <summary>The text is wider than the bubble below it. Taps beside the bubble belong to the objects on the beach.</summary>
    [Fact]
    public void Only_the_text_and_bubble_of_the_boat_sign_react_to_taps()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        var sign = _home.App.Screen.All<SIC_PostIconCtrl>().First(static sign => sign.Parent!.dailyShipmentPostHelper is not null);
        // Brings the sign into view, as the taps below are aimed at its place on the screen.
        CameraController.instance!.FocusToTarget(sign.Parent!, 0.1f);
        _home.Play(1);
        // The third point takes its x from the right edge of the text and its y from the middle of
        // the bubble. It therefore lies beside the bubble, below the overhanging text, where the
        // sign must not react.
        Assert.Equal((true, true, false),
            (Means(sign.Ready.Seen.Center), Means(sign.Info.Seen.Center), Means(new(sign.Info.Seen.Right, sign.Ready.Seen.Center.Y))));

        // Seen is measured from the middle of the screen, FindItemAt from its corner; adding half
        // the size converts one into the other.
        bool Means(System.Numerics.Vector2 at) =>
            SceneController.instance!.uiHelper.FindItemAt(at + _home.App.Screen.Pixels / 2) == sign.Parent;
    }

    [Fact]
    public void The_boat_does_not_sail_without_a_captain()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        // In this test "buoy" is the item in the scene, which takes the crew, while "Buoy" is its
        // post helper, which knows about the trip.
        var buoy = SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.dailyShipmentPostHelper is not null)!;
        var thug = Items.instance.GetItemByName("MOB_1_L1")!;
        buoy.ioHelper.UnAssignNewUnit(thug);
        _home.PlayUntil(static () => !Buoy.IsReady, "the captain to leave");
        // Without a captain the boat stays visible at its berth but cannot be sent.
        Assert.True(IsSeen && !Buoy.IsBoarded);

        // If the captain is recalled during the jump into the boat, the unit stands on the ground again.
        buoy.ioHelper.AssignNewUnit(thug);
        var crew = buoy.assignmentHelper!.GetAllUnitsList();
        // The list pattern matches only a crew of exactly one whose picture is off the ground, so
        // the recall below falls into the middle of the leap.
        _home.PlayUntil(() => crew is [{ renderHelper.Thing.Lift: > 0 }], "his leap");
        // Kept in a variable because the unit is examined after it has left the crew.
        var jumper = crew[0];
        buoy.ioHelper.UnAssignNewUnit(thug);
        _home.Play(1);
        // An interrupted leap must neither leave the unit hanging in the air nor count as
        // boarding.
        Assert.Equal((0, false), (jumper.renderHelper.Thing!.Lift, Buoy.IsBoarded));

        buoy.ioHelper.AssignNewUnit(thug);
        _home.PlayUntil(static () => Buoy.IsReady, "the next captain");
        var captain = Buoy.Machine!.GetOnTopUnit()!;
        Assert.False(captain.Node.Active); // part of the boat's picture

        // If the captain is recalled during the trip, the boat waits at its berth and leaves again with the next captain.
        SendBoat();
        _home.PlayUntil(static () => !IsSeen, "an empty sea");
        // Recalled only once the boat is out of sight, so that the trip itself is already under
        // way.
        buoy.ioHelper.UnAssignNewUnit(thug);
        _home.PlayUntil(static () => IsSeen && !Buoy.IsBoarded, "the boat without him");
        // The boat is back at its berth, yet the post is not ready: the trip still has to be
        // finished.
        Assert.False(Buoy.IsReady);
        buoy.ioHelper.AssignNewUnit(thug);
        // The departure follows from the assignment alone; nothing is sent a second time.
        _home.PlayUntil(static () => IsMoving, "its second departure");
    }

    [Fact]
    public void The_boarding_guide_tells_the_player_when_no_unit_is_free()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        // Includes the buoy itself, which is looked up in this list and skipped when the others
        // are filled.
        var houses = SceneController.instance!.itemsHelper.GetSceneItems()
            .FindAll(static item => item.assignmentHelper is { CanTakeGuards: true });
        var buoy = houses.Find(static item => item.dailyShipmentPostHelper is not null)!;
        buoy.ioHelper.UnAssignNewUnit(Items.instance.GetItemByName("MOB_1_L1")!);
        _home.Play(1);
        // Fills one house after another until it refuses each unit that is left. Only then has the
        // buoy nobody to choose from. The short play after each assignment lets it take effect
        // before the next search.
        foreach (var house in houses) while (house != buoy && FindGuard(house) is { } guard)
        {
            house.ioHelper.AssignNewUnit(guard);
            _home.Play(0.3f);
        }
        _home.Do("look 0 0"); // moves the buoy out of view
        BoardingGuide.Show(buoy.itemConf!);
        _home.Play(2);
        var (seen, size) = (CameraController.instance!.SceneCamera.ToScreen(buoy.GetTransformCenterPoint()), _home.App.Screen.Pixels);
        // The view was moved away before, so this holds only if the guide has brought the buoy
        // back.
        Assert.True(seen.X > 0 && seen.X < size.X && seen.Y > 0 && seen.Y < size.Y, $"The boat lies out of view, at {seen}.");
        _home.Do("click assign; wait 2");
        Assert.True(_home.Shows("Nobody is free"));

        // Returns the first unit that this house would accept, or null if it refuses all of them,
        // which ends the loop above.
        static Items.ItemConf? FindGuard(SceneItemBaseCtrl house) => SceneItemAssignWidgetCtrl.GetAssignableUnitsList()
            .Select(static one => one.Unit).FirstOrDefault(unit => house.assignmentHelper!.FindRefusal(unit) is null);
    }

    /// <summary>The hint waits while the player is busy, or while another building is celebrated.</summary>
    [Theory, InlineData("click BUILD"), InlineData("tap tc"), InlineData("open UpgradeCompleteWindow")]
    public void The_boarding_guide_waits_until_the_player_is_idle(string other)
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        var hands = SceneController.instance!.eventsHelper;
        var buoy = SceneController.instance.itemsHelper.GetSceneItems().Find(static item => item.dailyShipmentPostHelper is not null)!;
        buoy.ioHelper.UnAssignNewUnit(Items.instance.GetItemByName("MOB_1_L1")!);
        _home.Play(1);
        // The guide is requested first and the player becomes busy right afterwards, so it has to
        // notice this while it waits.
        BoardingGuide.Show(buoy.itemConf!);
        _home.Do($"{other}; wait 3");
        Assert.Null(TutorialWindowMessageItemCtrl.instance);
        // Selecting the buoy is part of the guide too, and would take away what the player has
        // just opened or tapped.
        Assert.NotEqual(buoy, hands.selectedItem);
        // Escape ends each of the three activities. The guide must then start by itself, without a
        // second call of Show.
        _home.Do("key Escape");
        _home.PlayUntil(static () => TutorialWindowMessageItemCtrl.instance is not null, "the hand");
        Assert.Equal(buoy, hands.selectedItem);
    }

    /// <summary>After the player has finished the buoy, it is still selected.</summary>
    [Fact]
    public void The_boarding_guide_starts_while_the_post_is_selected()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        var buoy = SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.dailyShipmentPostHelper is not null)!;
        buoy.ioHelper.UnAssignNewUnit(Items.instance.GetItemByName("MOB_1_L1")!);
        _home.Play(1);
        SceneController.instance.eventsHelper.SetSelectedItem(buoy);
        BoardingGuide.Show(buoy.itemConf!);
        _home.Play(3);
        // With the buoy already selected, the hand goes straight to the option for assigning.
        Assert.Equal(GuideTargets.Option("assign"), TutorialWindowMessageItemCtrl.instance?.Target);
    }

    /// <summary>
    /// The player would otherwise not learn that the boat needs a captain. The view moves from the mansion to the boat.
    /// </summary>
    [Fact]
    public void The_explanation_of_the_boat_is_repeated_after_the_game_was_closed_during_it()
    {
        _home.PlayUntil(static () => SI_DailyShipmentPostHelper.instance is { IsReady: true }, "the boat");
        var buoy = SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.dailyShipmentPostHelper is not null)!;
        buoy.ioHelper.UnAssignNewUnit(Items.instance.GetItemByName("MOB_1_L1")!);
        // The explanation follows the window that celebrates the upgrade, so that window is shown
        // and closed as it would be in play.
        UIController.instance!.ShowSceneItemUpgradeCompleteWindow(buoy.itemConf!);
        _home.Play(3);
        UpgradeCompleteWindowCtrl.instance!.Close();
        _home.PlayUntil(() => _home.Shows("The buoy is in the water"), "the explanation");
        // One click leads into the explanation but not to its end, which makes the restart an
        // interruption.
        _home.Do("wait 1; click FullScreenButton; wait 1");
        Return();
        _home.PlayUntil(() => _home.Shows("The buoy is in the water"), "the explanation again");
        _home.Play(1.5f);
        // The restart has built a new scene, so the item found earlier no longer belongs to it.
        buoy = SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.dailyShipmentPostHelper is not null)!;
        Assert.True(CameraController.instance!.IsPointInCameraView(buoy.GetTransformCenterPoint()));
        _home.Do("click FullScreenButton; wait 1; click FullScreenButton");
        _home.PlayUntil(static () => TutorialWindowMessageItemCtrl.instance is not null, "the hand");
        // This time the explanation was seen to its end, up to the hand, so it must not come back.
        Return();
        _home.Play(8);
        Assert.False(_home.Shows("The buoy is in the water"));

        // Restarts without moving the clock, as if the player had closed the game and opened it
        // again at once.
        void Return()
        {
            _home.Restart();
            _home.PlayToHood();
            _home.PlayUntilSceneIsVisible();
        }
    }

    [Fact]
    public void A_gift_from_a_friend_lands_in_the_crate()
    {
        _home.PlayUntil(static () => SI_MobGiftsPostHelper.instance?.GetMobGiftsStorage() is not null, "the crate");
        var crate = SI_MobGiftsPostHelper.instance!.GetMobGiftsStorage()!;
        User.instance.atomic.UpdateData(new() { ["mg"] = 1 });
        Json gift = new() { ["f"] = "500101", ["t"] = 1, ["n"] = new Json { ["dbup"] = new Json { ["c"] = 390 } } };
        // Stored with the user as well, because GetNews has to find the gift again after the
        // window is closed.
        User.instance.infoExtended.UpdateData(new() { ["_gfi"] = new Json { ["lginfo"] = gift } });

        // While the player assigns guards, the arrival of a gift is not shown. It is shown later, in the hood.
        UIController.instance!.ShowEditModeAssignWindow();
        // Null means that no plane was sent; the gift itself remains available.
        Assert.Null(SI_MobGiftsPostHelper.instance.OnReceiveMobGift(gift));
        EditModeWindowAssignCtrl.instance!.OnClickButtonDone();
        _home.Play(1);
        var plane = SI_MobGiftsPostHelper.instance.OnReceiveMobGift(SI_MobGiftsPostHelper.instance.GetNews()!);
        // The crate shows frame 0 as long as the gift is in the air, and frame 1 once it has
        // landed.
        Assert.True(plane is not null && crate.renderHelper.GetRenderPlane(0)!.GetFrame() == 0);
        _home.PlayUntil(() => _home.Shows("390"), "the label");
        // Stops at whichever comes first, the landing or the end of the label. If the label went
        // first, the frame would still be 0 and the next line would fail.
        _home.PlayUntil(() => crate.renderHelper.GetRenderPlane(0)!.GetFrame() == 1 || !_home.Shows("390"), "its landing");
        Assert.Equal(1, crate.renderHelper.GetRenderPlane(0)!.GetFrame()); // the label is readable until then
        _home.PlayUntil(() => plane!.IsGone, "the plane to leave");
    }

    [Fact]
    public void A_falling_gift_is_not_shown_in_another_hood()
    {
        _home.PlayUntil(static () => SI_MobGiftsPostHelper.instance?.GetMobGiftsStorage() is not null, "the crate");
        SI_MobGiftsPostHelper.instance!.OnReceiveMobGift(new() { ["t"] = 1, ["n"] = new Json { ["dbup"] = new Json { ["c"] = 390 } } });
        _home.PlayUntil(() => _home.Shows("390"), "the present");
        // Leaves while the present is still falling, so its label has to vanish together with the
        // hood.
        _home.Do("visit 500103");
        Assert.False(_home.Shows("390"));
    }

    [Theory, InlineData("BOAT_SAIL"), InlineData("AIRCRAFT_TAKEOFF")]
    public void The_engine_is_heard_until_the_vehicle_is_back(string engine)
    {
        bool isBoat = engine == "BOAT_SAIL";
        _home.PlayUntil(() => isBoat ? Buoy is { IsReady: true } : SI_MobGiftsPostHelper.instance is { IsReady: true }, "the vehicle");
        if (isBoat) SendBoat();
        else SendPlane();
        // Both posts share this base type, so the rest of the test is the same for boat and plane.
        SI_CarrierPostHelper post = isBoat ? Buoy : SI_MobGiftsPostHelper.instance!;
        _home.PlayUntil(() => !post.Machine!.Item.Node.Active, "its departure");
        // The sounds are replaced only after the departure, so nothing but the return is measured.
        HearOnly(engine);
        _home.Clock.Advance(TimeSpan.FromSeconds(post.TimeRemaining!.Value - 1));
        _home.PlayUntil(() => post.Machine!.Item.Node.Active, "its return");
        List<double> heard = [];
        while (post.Machine!.Item.state == SceneItemState.Walk) heard.Add(Listen());
        // Each entry stands for an eighth of a second, so the sixteenth from the end is two
        // seconds before the arrival. The return must last at least that long, or the index would
        // be out of range.
        Assert.InRange(heard[^16], heard.Max() / 4, heard.Max()); // two seconds before its arrival
    }

    /// <summary>Replaces all sounds by silence, except this one.</summary>
    void HearOnly(string name)
    {
        // Sends the generated sound through its file format and back, since the library has to
        // return a sound that was read.
        var sound = Sound.Read(SoundBook.Make(name).ToFile());
        _home.App.Sounds.Library = asked => asked == name ? sound : null;
    }

    /// <summary>Plays for an eighth of a second, and returns the power of what is heard.</summary>
    double Listen()
    {
        _home.Play(0.125f);
        // Two channels for an eighth of a second, which must match the time played above.
        float[] heard = new float[2 * Wave.Rate / 8];
        _home.App.Sounds.Mixer.Fill(heard);
        // The mean of the squares: half the amplitude gives a quarter of the power, which is how
        // the limits in the tests are meant.
        return heard.Average(static sample => (double)sample * sample);
    }

    /// <summary>Adds a friend and sends a gift.</summary>
    void SendPlane()
    {
        // Entering a code adds the friend to whom the gift can be sent, so this must come before
        // the window for sending opens.
        _home.Do("click RecruitButton; until UseCodeButton; wait 0.5; click UseCodeButton; wait 1; key Escape; wait 1");
        UIController.instance!.ShowMobGiftsSendWindow();
        _home.Do("until SendButton; wait 1; click SendButton; wait 0.5");
    }

    /// <summary>
    /// Presses the button in the boat's window, which sends a waiting boat and also collects the
    /// reward of one that has returned. It ends half a second after the click, so callers wait for
    /// IsMoving before they expect the boat to sail.
    /// </summary>
    void SendBoat()
    {
        UIController.instance!.ShowDailyStreakWindow();
        _home.Do("until SendButton; wait 1; click SendButton; wait 0.5");
    }
}
