/*
 * Paints real screens onto a Paper that records what is drawn, and checks the number of draw
 * calls, the memory used by idle frames and the scaling of a box. Each check steps the game before
 * it paints.
 */
using System.Numerics;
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
        // Lets the display settle before anything is measured.
        Frames(120);
        Assert.Equal(1, painter.Cost.Calls);
        Assert.Equal("1,248,730", hud.Top.Money.Cash.Number.Node.Text);

        OverlayLayers.Create(stage.App);
        HomeCtrl.OpenRanks();
        Frames(60);
        Assert.Equal(3, painter.Cost.Calls); // the shade between display and window is drawn for itself

        // The number of passes must stay the same over the idle frames, which shows that nothing
        // is laid out again without a change.
        int passes = stage.App.LayoutPasses;
        Assert.Equal(0, Stage.Allocates(() => Frames(60)));
        Assert.Equal(passes, stage.App.LayoutPasses);

        // The scale runs from 1.02 to 4.98, and even after all these sizes the screen must still
        // need only three calls.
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

    [Fact]
    public void Everything_of_a_frame_shrinks_with_its_box()
    {
        using Stage stage = new();
        Paper paper = new();
        var box = stage.Screen.Add(new Box { Frame = new(Color.White, Color.White) { Radius = 20, Border = 4, Shadow = 1 }, Width = 200, Height = 100, Anchor = Anchor.Center });
        var whole = Paint(1);
        var half = Paint(0.5f);
        Assert.Equal(new Vector2(200, 100), new(whole.Source.X, whole.Source.Y));
        Assert.Equal(whole.Source / 2, half.Source);
        Assert.Equal((whole.Radius / 2, whole.Border / 2), (half.Radius, half.Border));

        // Single also checks that the frame, with border and shadow, is painted as one quad.
        Quad Paint(float scale)
        {
            box.Scale = new(scale, scale, 1);
            stage.App.Step(Stage.Frame);
            new Painter(paper).Paint(stage.Screen);
            return paper.Last.Single();
        }
    }
}
