using System.Numerics;

namespace Game.Tests;

public sealed class FittingTests
{
    [Theory]
    [InlineData(1920, 1080, 1.6875f)]
    [InlineData(1024, 768, 1.0667f)]
    [InlineData(960, 640, 1)]
    [InlineData(20_000, 20_000, 10)]
    public void The_whole_design_is_always_in_the_window(int width, int height, float scale)
    {
        using Stage stage = new(width, height);
        stage.App.Root.Attach<AutoScale>().Init();
        Assert.Equal(scale, stage.Screen.PixelsPerUnit, 0.0001f);
    }

    [Fact]
    public void A_resized_window_is_told_once_a_frame_later()
    {
        using Stage stage = new();
        int told = 0;
        var scale = stage.App.Root.Attach<AutoScale>();
        scale.Init();
        scale.OnScreenSizeUpdate += () => told++;
        stage.Screen.Resize(new(1920, 1080), stage.Screen.PixelsPerUnit);
        Assert.Equal(0, told);
        stage.Play(1);
        Assert.Equal(1, told);
        scale.SetFullScreen(true);
        scale.ToggleFullScreen();
        Assert.Equal((3, false), (told, stage.App.Display.IsFull));
    }

    public static TheoryData<string, ScreenFitter, float, float, float> Fitters => new()
    {
        { "grows with a wide screen", new AutoScaleUp { scaleUp = true }, 200, 100, 1.3333f },
        { "covers a wide screen", new AutoStrech { autoStrechMethod = AutoStrechMethod.ScaleToCover }, 200, 100, 1.3333f },
        { "stays as high as the design", new AutoStrech { autoStrechMethod = AutoStrechMethod.ScaleToHeight }, 200, 100, 1 },
        { "keeps its form up to the screen's width", new AutoStrech(), 1280, 100, 1 },
        { "fills the height", new AutoStrechWithHeight(), 1280, 640, 1 },
        { "takes half, up to a limit", new RectTransformAutoStretchCtrl { stretchRange = 0.5f, maxStretchWidth = 600 }, 600, 100, 1 },
    };

    [Theory, MemberData(nameof(Fitters), DisableDiscoveryEnumeration = true)]
    public void Boxes_follow_the_screen(string what, ScreenFitter fitter, float width, float height, float scale)
    {
        using Stage stage = new(1920, 960);
        stage.App.Root.Attach<AutoScale>().Init();
        stage.Screen.Add(new Box { Width = 200, Height = 100 }).Attach(fitter);
        stage.Play(0.1f);
        var node = (Box)fitter.Node;
        Assert.True(Vector2.Distance(new(width, height), node.Size) < 0.1f && MathF.Abs(scale - node.Scale.X) < 0.001f, $"{what}: {node.Size} x {node.Scale.X}");
    }
}
