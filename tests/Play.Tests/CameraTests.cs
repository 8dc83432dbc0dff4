/*
 * Plays a real game up to the hood and checks its camera: zoom limits, the line between tap and
 * drag, panning, following, and the bounds of the view. The constructor has to reach the visible
 * scene before it reads CameraController.instance; xUnit builds a new object for each test case,
 * so no camera state carries over. Input arrives as scripts for Home.Do, with commands separated
 * by semicolons, or as single Hand frames sent through IStepHost where a test must look at the
 * camera between frames. Results are read from the camera and from the events helper of the scene.
 */
using System.Numerics;

namespace Play.Tests;

public sealed class CameraTests : IDisposable
{
    readonly Home _home = new(start: "day3");
    readonly CameraController _camera;

    public CameraTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        // The "!" performs no check: if no controller existed yet, the tests would fail at their
        // first use of _camera, not here.
        _camera = CameraController.instance!;
    }

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// The limit depends on the shape of the window. 1440x720 gets 22.27 * 1280 / 1440 = 19.8, but
    /// 960x720 gets 25 where the same rule would give 29.7. Turning 1280x720 upright leaves the
    /// limit as it is.
    /// </summary>
    [Theory]
    [InlineData("1280x720", 22.27f)]
    [InlineData("1440x720", 19.8f)]
    [InlineData("960x720", 25)]
    [InlineData("720x1280", 22.27f)]
    public void The_zoom_is_limited_and_springs_back_from_its_limits(string size, float most)
    {
        _home.Do($"size {size}; wheel -10; wheel -10; wheel -10");
        Assert.Equal(most, _camera.GetCameraZoomFactor(), 0.01f);
        _home.Play(5);
        // A larger factor shows more of the city. The player can pull the view out to the limit,
        // but it then settles at 80 to 90 percent of it, so for 22.27 between 17.8 and 20.05.
        Assert.InRange(_camera.GetCameraZoomFactor(), 0.8f * most, 0.9f * most + 0.01f);
        _home.Do("wheel 9; wheel 9; wheel 9");
        Assert.Equal(3, _camera.GetCameraZoomFactor(), 0.01f);
        _home.Play(5);
        // The near end works likewise: 3 is reached only under the wheel, and the view eases back
        // to about 3.6 or slightly more.
        Assert.InRange(_camera.GetCameraZoomFactor(), 3.59f, 4);
    }

    [Fact]
    public void The_ground_below_the_pointer_stays_there_while_the_player_zooms()
    {
        Vector2 pointer = new(900, 500);
        _home.Do("look 0 0; zoom 8");
        var aimed = _camera.ScreenToGroundPoint(pointer)!.Value;
        // The wheel turns in the first frame only. The other 39 let the smooth zoom run out while
        // the pointer rests at the same pixel.
        for (int i = 0; i < 40; i++) ((IStepHost)_home).Frame(new Hand(pointer, Wheel: i == 0 ? 3 : 0));
        Assert.InRange(_camera.GetCameraZoomFactor(), 5, 6);
        Assert.InRange(Vector3.Distance(aimed, _camera.ScreenToGroundPoint(pointer)!.Value), 0, 0.01f);
    }

    /// <summary>If a notch changed the whole view within a frame, it would look like a jump.</summary>
    [Fact]
    public void The_wheel_zooms_smoothly_and_quick_turns_add_up()
    {
        _home.Do("zoom 6");
        float largestStep = 0;
        // The second notch comes three frames after the first, while that one is still being
        // played out.
        for (int i = 0; i < 40; i++)
        {
            float before = _camera.GetCameraZoomFactor();
            ((IStepHost)_home).Frame(new Hand(new(500, 300), Wheel: i is 0 or 3 ? -1 : 0));
            largestStep = MathF.Max(largestStep, MathF.Abs(_camera.GetCameraZoomFactor() - before));
        }
        // Two notches give 6 * 1.1 * 1.1 = 7.26, so the second multiplies the target of the first,
        // not the factor reached so far.
        Assert.Equal(6 * 1.1f * 1.1f, _camera.GetCameraZoomFactor(), 0.001f);
        // One notch from 6 is worth 0.6, so a notch applied within a single frame would exceed
        // 0.4.
        Assert.InRange(largestStep, 0, 0.4f);
    }

    [Fact]
    public void Taps_work_after_a_window_has_interrupted_camera_following()
    {
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        // The follow is delayed so that it begins while the script is already clicking the button
        // that opens the window.
        _camera.After(0.05f, () => _camera.FollowSceneItem(pub.Node, 1));
        _home.Do("click BuildButton; wait 2; key Escape; wait 2");
        Assert.False(_camera.isFollowItemActive);
        // A cleared flag alone would not prove that input reaches the scene again, so the pub is
        // tapped as well.
        _home.Do("tap pub01; wait 0.3");
        Assert.Equal(pub, SceneController.instance.eventsHelper.selectedItem);
    }

    [Fact]
    public void The_view_is_not_shifted_after_a_window_has_interrupted_a_camera_shake()
    {
        var position = _camera.SceneCamera.WorldPosition;
        _camera.Shake(3);
        _home.Do("click BuildButton; wait 2; key Escape; wait 2");
        // Compared without tolerance, so that even a small offset left over from the shake is
        // noticed.
        Assert.Equal(position, _camera.SceneCamera.WorldPosition);
    }

    [Fact]
    public void Taps_work_after_releasing_a_button_while_the_camera_is_following()
    {
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        // The follow begins halfway through the 0.4 seconds for which the button is held, so the
        // press starts before it and is released after it.
        _camera.After(0.2f, () => _camera.FollowSceneItem(pub.Node, 1));
        _home.Do("hover BuildButton; hold 0.4; drag 0 0 640 360; wait 2");
        _home.Do("zoom 14; tap pub01; wait 0.3"); // from this distance, pedestrians cannot be tapped
        Assert.Equal(pub, SceneController.instance.eventsHelper.selectedItem);
    }

    [Fact]
    public void Taps_work_after_the_camera_has_followed_something_while_the_player_was_panning()
    {
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        bool isPanning = true;
        // The handler stays subscribed for the rest of the test and reads the captured variable at
        // each call. isPanning must therefore be false before the next script, or a movement there
        // could start another follow.
        _camera.MovedByPlayer += () => { if (isPanning) _camera.FollowSceneItem(pub.Node, 1); };
        _home.Do("drag 80 0 500 300; wait 2");
        isPanning = false;
        _home.Do("zoom 14; tap pub01; wait 0.3");
        Assert.Equal(pub, SceneController.instance.eventsHelper.selectedItem);
    }

    [Fact]
    public void Loading_another_scene_ends_camera_following()
    {
        _camera.FollowSceneItem(SceneController.instance!.itemsHelper.GetSceneItem("pub01")!.Node, 0);
        _home.Do("visit 500101");
        Assert.False(_camera.isFollowItemActive);
    }

    [Fact]
    public void Opening_a_window_ends_camera_following()
    {
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        UIController.instance!.ShowFocusSceneItemWindow(pub.Node, 6, 6, focusTownCenterOnClose: true);
        _home.Do("wait 1; click BuildButton; wait 2; key Escape; wait 1");
        Assert.Null(_home.App.Screen.Down<SceneWindowCtrl>()); // Escape closes the build window
        var middle = _camera.Middle;
        // A follow or a return to the mansion that was still running would shift the middle during
        // these five seconds.
        _home.Play(5);
        Assert.Equal(middle, _camera.Middle);
    }

    [Fact]
    public void Panning_and_zooming_stop_automatic_camera_movements()
    {
        // Far longer than the few seconds played here, so both movements would still be under way
        // at the comparison if the player's input had not ended them.
        const float Long = 20;
        _camera.FocusToPosition(new(15, 0, 15), Long);
        _camera.ZoomTo(12, Long);
        _home.Do("drag 100 0 500 300; wheel 1; wait 2"); // the view glides on after it was dragged
        var (middle, zoom) = (_camera.Middle, _camera.GetCameraZoomFactor());
        _home.Play(1);
        Assert.Equal((middle, zoom), (_camera.Middle, _camera.GetCameraZoomFactor()));
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(80, false)]
    public void A_slight_movement_counts_as_a_tap_and_a_drag_moves_the_view(int pixels, bool isTap)
    {
        List<CameraControllerEvent> taps = [];
        // Both events feed one list, because it depends on what lies at the pressed point whether
        // the ground or an item reports the tap.
        _camera.OnClickGround += taps.Add;
        _camera.OnItemTap += taps.Add;
        var held = _camera.ScreenToGroundPoint(new(500, 300));
        var middle = _camera.Middle;
        _home.Do($"drag {pixels} 0 500 300");
        Assert.Equal(isTap ? 1 : 0, taps.Count);
        Assert.Equal(isTap, middle == _camera.Middle);
        // The ground that was under the pointer at x = 500 should now be under x = 500 + pixels,
        // as if the player had gripped it.
        var now = _camera.ScreenToGroundPoint(new(500 + pixels, 300))!.Value;
        if (!isTap) Assert.True(Vector3.Distance(now, held!.Value) < 0.4f, $"{held} is at {now}"); // the view glides on a little
        _home.Play(3);
        var settled = _camera.Middle;
        // After three seconds the glide must be over. Half a second more shows that the view does
        // not creep on.
        _home.Play(0.5f);
        Assert.Equal(settled, _camera.Middle);
    }

    /// <summary>
    /// Both distance and time count: 16 pixels pass as a tap in 0.1 seconds but not in 0.4, and 40
    /// pixels are too many even when quick. The tolerance grows with the window: 24 pixels at 1080
    /// lines equal 16 at 720.
    /// </summary>
    [Theory]
    [InlineData("1280x720", 16, 0.1f, true)]
    [InlineData("1280x720", 16, 0.4f, false)]
    [InlineData("1280x720", 40, 0.1f, false)]
    [InlineData("1920x1080", 24, 0.1f, true)]
    public void A_quick_press_counts_as_a_tap_although_the_pointer_is_still_moving(string size, int pixels, float seconds, bool isTap)
    {
        List<CameraControllerEvent> taps = [];
        _camera.OnClickGround += taps.Add;
        _camera.OnItemTap += taps.Add;
        _home.Do($"size {size}");
        var middle = _camera.Middle;
        Slide(pixels, seconds);
        // The pointer is still down here. The tap is counted only after the following frame, which
        // lifts it.
        Assert.Equal(isTap, middle == _camera.Middle);
        ((IStepHost)_home).Frame(new(new(500 + pixels, 300)));
        Assert.Equal(isTap ? 1 : 0, taps.Count);
    }

    /// <summary>Otherwise, players who hold the pointer down to land several units would move the view.</summary>
    [Fact]
    public void A_press_can_become_a_long_tap_although_the_pointer_was_still_moving()
    {
        int count = 0;
        _camera.OnClickGroundLongTap += _ => count++;
        _camera.SetMinLongTapHoldTime(0.3f);
        Slide(16, 0.1f);
        for (int i = 0; i < 40; i++) ((IStepHost)_home).Frame(new(new(516, 300), Down: true));
        // One press has to report several long taps, so a single event would fail too.
        Assert.InRange(count, 3, 5);
    }

    [Fact]
    public void The_view_does_not_jump_when_slow_panning_begins()
    {
        float largestStep = 0;
        var middle = _camera.Middle;
        for (int i = 0; i < 40; i++)
        {
            ((IStepHost)_home).Frame(new(new(500 + i, 300), Down: true));
            // Arguments are evaluated from left to right: the first is the old middle, then the
            // second stores the new one and passes it on.
            largestStep = MathF.Max(largestStep, Vector2.Distance(middle, middle = _camera.Middle));
        }
        // The lower bound proves that the view moved at all. The upper one is below two pixels
        // (0.033), so the distance covered before panning began must not be made up in one frame.
        Assert.InRange(largestStep, 0.01f, 0.03f); // a pixel is 1/60 of a unit
    }

    /// <summary>Presses the pointer and moves it to the right.</summary>
    void Slide(int pixels, float seconds)
    {
        // Steps of 1/64 second give seven frames for 0.1 seconds, the last at 6/64. With 16 pixels
        // the pointer thus stops at 515, a little short of the end. It stays down, so the caller
        // decides whether to hold or release it.
        for (float time = 0; time <= seconds; time += 1 / 64f)
            ((IStepHost)_home).Frame(new(new(500 + pixels * time / seconds, 300), Down: true));
    }

    /// <summary>The rest of the press has no effect, and the pointer works on buttons again.</summary>
    [Fact]
    public void Deselecting_a_dragged_building_ends_the_drag()
    {
        var events = SceneController.instance!.eventsHelper;
        _home.Do("tap pub; wait 0.5; hold 0.1");
        ((IStepHost)_home).Frame(new Hand(_home.App.Pointer.Position + new Vector2(40, 0), Down: true));
        // Makes sure that the 40 pixels really began a drag; otherwise deselecting would have
        // nothing to end.
        Assert.True(events.IsLifted);
        events.SetSelectedItem(null);
        _home.Do("hold 0.1; wait 0.1; hover BUILD");
        Assert.Equal((null, true), (events.selectedItem, _camera.isUsingUI));
    }

    [Fact]
    public void A_building_dragged_out_of_the_window_stays_visible()
    {
        _home.Do("tap pub; wait 0.5; hold 0.1");
        for (int i = 0; i < 3; i++) ((IStepHost)_home).Frame(new Hand(new(9000), Down: true));
        var pub = SceneController.instance!.eventsHelper.selectedItem!;
        var seen = _camera.SceneCamera.ToScreen(pub.GetTransformCenterPoint());
        // Pixels is the size of the window and so also its bottom right corner, the point nearest
        // to a pointer at (9000, 9000).
        Assert.InRange(Vector2.Distance(new(seen.X, seen.Y), _home.App.Screen.Pixels), 0, 150);
    }

    [Fact]
    public void The_camera_glides_equally_far_at_every_frame_rate()
    {
        float slow = Glide(30), fast = Glide(120);
        // Without a real glide, the ratio below would say nothing.
        Assert.True(slow > 0.5f, $"{slow}");
        Assert.Equal(1, slow / fast, 0.06f);

        // Each run starts from the reset position and lasts two seconds: 60 steps of 1/30 or 240
        // steps of 1/120. App.Step is called directly because it takes the length of the frame.
        float Glide(int frames)
        {
            _camera.ResetCameraPosition();
            _home.Do("drag 200 0 500 300");
            var from = _camera.Middle;
            for (int i = 0; i < 2 * frames; i++) _home.App.Step(1f / frames);
            return Vector2.Distance(from, _camera.Middle);
        }
    }

    [Fact]
    public void The_view_never_leaves_the_city()
    {
        for (int i = 0; i < 12; i++) _home.Do("drag 600 300 300 200");
        _home.Play(2);
        Check();
        // Movements started by code must respect the border as well as drags; this target lies far
        // outside.
        _camera.FocusToPosition(new(500, 0, -500), 0.1f);
        _home.Play(1);
        Check();

        // The corners are those of a 1280x720 window, so the test depends on that size.
        void Check()
        {
            foreach (var corner in new Vector2[] { new(0, 0), new(1280, 0), new(0, 720), new(1280, 720) })
            {
                var at = _camera.ScreenToGroundPoint(corner)!.Value;
                // The larger of |x - z| and |x + z| equals |x| + |z|, so the city is a square
                // standing on its corner. A point at x = 40, z = 20 gives 60 and lies just on the
                // edge.
                Assert.InRange(MathF.Max(MathF.Abs(at.X - at.Z), MathF.Abs(at.X + at.Z)), 0, 60.01f);
            }
        }
    }

    [Fact]
    public void The_camera_keeps_a_followed_object_centred_until_it_is_destroyed()
    {
        var walker = SceneController.instance!.SceneItemsContainer.Add(new Node { Position = new(5, 0, 8) });
        _camera.FollowSceneItem(walker, 0);
        _home.Play(3);
        // Middle is a point on the ground: its Y holds the z of the world.
        Assert.Equal((5, 8), (MathF.Round(_camera.Middle.X), MathF.Round(_camera.Middle.Y)));
        walker.Position = new(5, 6, 8); // the target flies
        _home.Play(3);
        // Height does not change the ground position but does change where the object is seen, so
        // the flying target is checked on the screen and not through Middle.
        var seen = _home.App.Scene.Camera!.ToScreen(walker.WorldPosition);
        Assert.True(Vector2.Distance(new(seen.X, seen.Y), _home.App.Screen.Pixels / 2) < 20, $"He is seen at {seen}.");
        walker.Destroy();
        _home.Play(0.1f);
        Assert.False(_camera.isFollowItemActive);
    }
}
