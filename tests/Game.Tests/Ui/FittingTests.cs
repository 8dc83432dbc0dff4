/*
 * Checks how the interface adapts to the window size, the camera notch and the frame rate. The
 * tests build a TestGame with a size in pixels, attach AutoScale to the root, and read the result
 * from the screen, a box or the display. Boxes are measured in interface units, and PixelsPerUnit
 * converts between the two. Play runs frames between a change and its check, because a resize is
 * not reported before the next frame.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class FittingTests
{
    /// <summary>
    /// The expected scale is the smaller of width / 960 and height / 640, with a ceiling of 10. For
    /// 1920 x 1080 these are 2 and 1.6875, so the height decides; for 1024 x 768 they are 1.0667
    /// and 1.2, so the width does. 20,000 pixels would give 20.8 and stop at 10.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1.6875f)]
    [InlineData(1024, 768, 1.0667f)]
    [InlineData(960, 640, 1)]
    [InlineData(20_000, 20_000, 10)]
    public void The_interface_is_scaled_to_fit_the_window(int width, int height, float scale)
    {
        using TestGame stage = new(width, height);
        stage.App.Root.Attach<AutoScale>().Init();
        Assert.Equal(scale, stage.Screen.PixelsPerUnit, 0.0001f);
    }

    /// <summary>
    /// The expected size is the largest 16:9 rectangle within 80 % of the screen's width and
    /// height. 2560 x 1080 leaves 2048 x 864, where the height limits the width to 1536; 1280 x
    /// 1024 leaves 1024 x 819, where the width limits the height to 576.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1536, 864)]
    [InlineData(2560, 1080, 1536, 864)]
    [InlineData(1280, 1024, 1024, 576)]
    [InlineData(1080, 1920, 864, 486)]
    public void The_window_fits_every_screen_and_keeps_its_aspect_ratio(int width, int height, int windowWidth, int windowHeight) =>
        Assert.Equal(new(windowWidth, windowHeight), AutoScale.GetWindowedSize(new(width, height)));

    [Fact]
    public void A_window_resize_is_reported_once_in_the_next_frame()
    {
        using TestGame stage = new();
        int told = 0;
        var scale = stage.App.Root.Attach<AutoScale>();
        scale.Init();
        scale.OnScreenSizeUpdate += () => told++;
        stage.Screen.Resize(new(1920, 1080), stage.Screen.PixelsPerUnit);
        // Resize itself must not call the handlers; the frames played next do, and a whole second
        // of them still adds only one call.
        Assert.Equal(0, told);
        stage.Play(1);
        Assert.Equal(1, told);
        scale.SetFullScreen(true);
        Assert.Equal("1", LocalStore.instance.GetLocalSetting(AutoScale.FullScreenSetting, "")); // for the next start
        scale.ToggleFullScreen();
        Assert.Equal("0", LocalStore.instance.GetLocalSetting(AutoScale.FullScreenSetting, ""));
        // The two full-screen calls add two reports without a frame in between, so the count is 1
        // + 2.
        Assert.Equal((3, false), (told, stage.App.Display.IsFull));
    }

    /// <summary>
    /// The expected values are for a 200 x 100 box on a screen of 1920 x 960 pixels, which is 1280
    /// x 640 units at 1.5 pixels per unit. Scaling up gives 1280 / 960 = 1.3333, half the width is
    /// 640 but is cut to 600, and a quarter is 320. The property builds new fitters on each read,
    /// so none is still attached to a node of an earlier run.
    /// </summary>
    public static TheoryData<string, ScreenFitter, float, float, float> Fitters => new()
    {
        { "grows with a wide screen", new AutoScaleUp { scaleUp = true }, 200, 100, 1.3333f },
        { "covers a wide screen", new AutoStrech { autoStrechMethod = AutoStrechMethod.ScaleToCover }, 200, 100, 1.3333f },
        { "stays as high as the design", new AutoStrech { autoStrechMethod = AutoStrechMethod.ScaleToHeight }, 200, 100, 1 },
        { "is as wide as the screen", new AutoStrech(), 1280, 100, 1 },
        { "fills the height", new AutoStrechWithHeight(), 1280, 640, 1 },
        { "takes half, up to a limit", new RectTransformAutoStretchCtrl { stretchRange = 0.5f, maxStretchWidth = 600 }, 600, 100, 1 },
        { "takes a quarter", new LayoutElementAutoStretchCtrl { stretchRange = 0.25f }, 320, 100, 1 },
        { "waits until it is told", new RectTransformAutoStretchCtrl { stretchAutomatically = false }, 200, 100, 1 },
    };

    /// <summary>
    /// The fitters are live objects, so the rows are read when the test runs and not while tests
    /// are discovered.
    /// </summary>
    [Theory, MemberData(nameof(Fitters), DisableDiscoveryEnumeration = true)]
    public void Boxes_are_stretched_or_scaled_to_the_screen(string what, ScreenFitter fitter, float width, float height, float scale)
    {
        using TestGame stage = new(1920, 960);
        stage.App.Root.Attach<AutoScale>().Init();
        stage.Screen.Add(new Box { Width = 200, Height = 100 }).Attach(fitter);
        stage.Play(0.1f);
        var node = (Box)fitter.Node;
        Assert.True(Vector2.Distance(new(width, height), node.Size) < 0.1f && MathF.Abs(scale - node.Scale.X) < 0.001f,
            $"{what}: {node.Size} x {node.Scale.X}");
    }

    [Fact]
    public void Stretched_boxes_shrink_again_with_the_window()
    {
        using TestGame stage = new(1920, 720);
        stage.App.Root.Attach<AutoScale>().Init();
        Box backdrop = stage.Screen.Add(new Box { Width = 100, Height = 100 }), crest = stage.Screen.Add(new Box { Width = 100, Height = 100 });
        backdrop.Attach<AutoStrech>();
        crest.Attach(new AutoScaleUp { scaleUp = true });
        stage.Play(0.1f);
        Assert.Equal(stage.Screen.Size.X, backdrop.Size.X, 0.1f);
        // The call still passes the old scale of 720 / 640 = 1.125. AutoScale has to replace it
        // with 1 before the backdrop can shrink from 1706.7 to 960 units and the crest can return
        // to scale 1.
        stage.Screen.Resize(new(960, 640), stage.Screen.PixelsPerUnit);
        stage.Play(0.1f);
        Assert.Equal((960, 1), (backdrop.Size.X, crest.Scale.X));
    }

    [Fact]
    public void A_row_splits_its_width_by_shares_and_limits()
    {
        using TestGame stage = new(960, 640);
        var whole = stage.Screen.Add(new Row());
        Box left = whole.Add(new Box()), right = whole.Add(new Box());
        // A quarter of 960 is 240; three quarters would be 720, but the limit cuts it to 500. The
        // width left over is not given to the other box.
        whole.Attach(new ScreenSplitCtrl { contents =
            [new() { rect = left, splitRange = 0.25f }, new() { rect = right, splitRange = 0.75f, maxStretchWidth = 500 }] });
        stage.Play(0.1f);
        Assert.Equal((240, 500), (left.Size.X, right.Size.X));
    }

    [Fact]
    public void Content_stays_clear_of_the_camera_notch()
    {
        using TestGame stage = new(2400, 1080);
        var app = stage.App;
        app.Root.Attach<AutoScale>().Init();
        app.Root.Attach<NotchManager>();
        var hud = stage.Screen.Add(new Box());
        Box backdrop = hud.Add(new Box()), list = hud.Add(new Box { Clips = true }),
            window = stage.Screen.Add(new Box { Margin = new(5) }), content = window.Add(new Box());
        hud.Attach<NotchLimit>();
        hud.Attach(new NotchExtend
        {
            extendRects = [new() { rect = backdrop, top = false }], extendMasks = [new() { mask = list, right = false }]
        });
        window.Attach(new NotchSupport { Backgrounds = [window], SafeArea = [content] });

        foreach (int width in new[] { 2000, 2400 }) // the margins for the first size must not remain
        {
            // The safe area leaves out 132 pixels on the left, 60 on the right and 30 at the top,
            // and nothing at the bottom. It is set before the resize so that both changes are in
            // place when the frames run.
            app.Display.SafeArea = new(132, 0, width - 132 - 60, 1080 - 30);
            stage.Screen.Resize(new(width, 1080), stage.Screen.PixelsPerUnit);
            stage.Play(0.1f);
        }

        Assert.Equal(new Rect(132, 0, 2400 - 192, 1050), OnScreen(hud));
        // The backdrop undoes the limits of its parent on the left and right, but top = false
        // keeps it at 1050.
        Assert.Equal(new Rect(0, 0, 2400, 1050), OnScreen(backdrop));
        // Negative padding widens the clipping area beyond the list. The pixels are divided by the
        // scale of 1080 / 640 = 1.6875; the right side stays 0 because it is switched off, the
        // bottom because it has no inset.
        Assert.Equal(new Edges(-132 / 1.6875f, -30 / 1.6875f, 0, 0), list.ClipPad);
        // The window's own margin of 5 must survive, so the result is 5 - 78.2 = -73.2 and not
        // just the inset.
        Assert.Equal(-132 / 1.6875f + 5, window.Margin.Left, 0.01f);
        // The content is held back by its anchor, a fraction of the screen width, and not by a
        // margin in units.
        Assert.Equal(132 / 2400f, content.Anchor.MinX, 0.0001f);

        // Converts a box to whole pixels counted from the lower left corner. World positions start
        // at the centre of the screen, so half of 2400 x 1080 is added; this fits only the second
        // size of the loop. Rounding removes float errors before the exact comparison.
        Rect OnScreen(Box box)
        {
            Vector3 low = box.ToWorld(new(box.Area.X, box.Area.Y, 0)), high = box.ToWorld(new(box.Area.Right, box.Area.Top, 0));
            return new(MathF.Round(low.X + 1200), MathF.Round(low.Y + 540), MathF.Round(high.X - low.X), MathF.Round(high.Y - low.Y));
        }
    }

    /// <summary>
    /// The first two sizes lie just below a height of 320 and 640. The third is narrower than both
    /// and still gets full resolution, so a small width alone does not lower it.
    /// </summary>
    [Theory]
    [InlineData(960, 319, 0.5f)]
    [InlineData(960, 639, 0.75f)]
    [InlineData(640, 960, 1)]
    public void Small_windows_are_rendered_at_a_lower_resolution(int width, int height, float sharpness)
    {
        using TestGame stage = new(width, height);
        stage.App.Root.Attach<AutoScale>().UpdateQualitySettings();
        Assert.Equal(sharpness, stage.App.Display.Sharpness);
    }

    /// <summary>
    /// The test runs at 64 frames per second, and the expected sharpness is 64 / wanted, kept
    /// between 0.5 and 1. 80 gives 0.8, 640 would give 0.1 and is raised to 0.5, and 30 is already
    /// reached and stays at 1.
    /// </summary>
    [Theory]
    [InlineData(80, 0.8f)]
    [InlineData(640, 0.5f)]
    [InlineData(30, 1)]
    public void The_resolution_is_reduced_to_reach_the_target_frame_rate(float wanted, float sharpness)
    {
        using TestGame stage = new();
        bool isDone = false;
        stage.App.Root.Attach<AutoScale>().CalibrateScreenSize(wanted, 1, () => isDone = true);
        stage.Play(1.2f); // 64 frames per second
        Assert.True(isDone);
        Assert.Equal(sharpness, stage.App.Display.Sharpness, 0.02f);
    }
}
