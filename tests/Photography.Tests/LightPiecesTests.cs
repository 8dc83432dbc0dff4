/*
 * Checks how LightPieces queues changed areas with Mark, works them off with TakeNext, and hands
 * out ground to redraw only when it lies in the view.
 */
using Engine;
using Engine.Raylib;

namespace Photography.Tests;

public sealed class LightPiecesTests
{
    static readonly Rect Everywhere = new(-100, -100, 200, 200);

    [Fact]
    public void The_ground_around_a_changed_building_is_redrawn_at_once()
    {
        LightPieces pieces = new();
        Rect lit = new(-2, -2, 12, 12);
        pieces.Mark(lit with { Width = 6 }); // a building is replaced by a larger one
        pieces.Mark(lit);
        Assert.True(pieces.Waiting > 1);
        while (pieces.Waiting > 0)
        {
            // While a piece still waits no ground is handed out, so the whole change appears in
            // one step.
            Assert.Null(pieces.TakeGroundToRedraw(Everywhere));
            pieces.TakeNext();
        }
        var redrawn = pieces.TakeGroundToRedraw(Everywhere)!.Value;
        // The intersection equals the full bounds only if the redrawn area contains them; it may
        // be larger.
        Assert.Equal(Iso.Bounds(lit), Iso.Bounds(lit).Intersect(redrawn));
        Assert.Null(pieces.TakeGroundToRedraw(Everywhere));
    }

    [Fact]
    public void Light_that_changes_while_all_ground_is_redrawn_is_not_forgotten()
    {
        LightPieces pieces = new();
        pieces.Mark(new(-2, -2, 4, 4));
        pieces.ForgetReady();
        while (pieces.TakeNext() >= 0) { }
        Assert.NotNull(pieces.TakeGroundToRedraw(Everywhere));
    }

    [Fact]
    public void Ground_outside_the_view_is_not_redrawn()
    {
        LightPieces pieces = new();
        pieces.Mark(new(-2, -2, 4, 4));
        while (pieces.TakeNext() >= 0) { }
        Assert.Null(pieces.TakeGroundToRedraw(new(40, 40, 5, 5)));
        // Ground outside the view is dropped, not kept for later.
        Assert.Equal(0, pieces.Ready);
    }
}
