namespace Game.Tests;

/// <summary>Performance budgets of a full screen.</summary>
public sealed class ScreenTests
{
    [Fact]
    public void A_full_screen_needs_few_draw_calls_and_allocates_no_memory()
    {
        using TestGame stage = new();
        var bar = Templates.TopBar.Create(stage.Screen);
        bar.Show(SamplePlayer.Create(isLong: false));
        Painter painter = new(new FakeGraphics());
        Frames(120);
        Assert.Equal(1, painter.Cost.Calls);
        Assert.Equal("1,248,730", bar.Money.Cash.Number.Node.Text);

        stage.App.Root.Attach<Main>();
        OverlayLayers.Create(stage.App);
        WindowOverlayManager.instance!.ShowWindow(Templates.WindowSheet, new() { title = "NEIGHBOURHOOD" });
        Frames(60);
        Assert.Equal(3, painter.Cost.Calls); // the mask between the top bar and the window needs its own draw call

        int passes = stage.App.LayoutPasses;
        Assert.Equal(0, TestGame.Allocates(() => Frames(60)));
        Assert.Equal(passes, stage.App.LayoutPasses);

        for (int i = 1; i < 200; i++)
        {
            stage.Screen.Resize(new(960, 640), 1 + i / 50f); // resizing a window needs the letters in many sizes
            painter.Paint(stage.Screen);
        }
        Frames(2);
        Assert.Equal(3, painter.Cost.Calls);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                stage.App.Step(TestGame.Frame);
                painter.Paint(stage.Screen);
            }
        }
    }
}
