using Game;
using Made = Game.Templates;

namespace Engine.Tests;

/// <summary>The budgets of a full screen.</summary>
public sealed class ScreenTests
{
    [Fact]
    public void A_full_screen_takes_one_draw_call_and_an_idle_frame_allocates_nothing()
    {
        using var stage = new Stage();
        var hud = Made.Hud.Create(stage.Screen);
        hud.Top.Show(HudCtrl.MadeUpPlayer());
        var painter = new Painter(new Paper());
        Frames(120);
        Assert.Equal(1, painter.Cost.Calls);
        Assert.Equal("1,248,730", hud.Top.Cash.Number.Node.Text);

        OverlayLayers.Create(stage.App);
        HomeCtrl.OpenRanks();
        Frames(60);
        Assert.Equal(3, painter.Cost.Calls); // the shade between display and window is drawn for itself

        int passes = stage.App.LayoutPasses;
        Assert.Equal(0, Stage.Allocates(() => Frames(60)));
        Assert.Equal(passes, stage.App.LayoutPasses);

        for (int i = 1; i < 200; i++)
        {
            stage.Screen.Resize(new(960, 640), 1 + i / 50f); // a window that is dragged larger needs its letters in each size
            painter.Paint(stage.Screen);
        }
        Frames(2);
        Assert.Equal(3, painter.Cost.Calls);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                stage.App.Step(Stage.Frame);
                painter.Paint(stage.Screen);
            }
        }
    }
}
