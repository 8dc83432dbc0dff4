using Engine;
using Engine.Raylib;

namespace Photography.Tests;

public sealed class LightPiecesTests
{
    static readonly Rect Everywhere = new(-100, -100, 200, 200);

    [Fact]
    public void TheGroundAroundAChangedBuildingIsRedrawnAtOnceWhenAllItsLightIsUpToDate()
    {
        LightPieces pieces = new();
        Rect lit = new(-2, -2, 12, 12);
        pieces.Mark(lit);
        Assert.True(pieces.Waiting > 1);
        while (pieces.Waiting > 0)
        {
            Assert.Null(pieces.TakeGroundToRedraw(Everywhere));
            pieces.TakeNext();
        }
        var redrawn = pieces.TakeGroundToRedraw(Everywhere)!.Value;
        Assert.Equal(Iso.Bounds(lit), Iso.Bounds(lit).Intersect(redrawn));
        Assert.Null(pieces.TakeGroundToRedraw(Everywhere));
    }

    [Fact]
    public void GroundOutsideTheViewIsNotRedrawn()
    {
        LightPieces pieces = new();
        pieces.Mark(new(-2, -2, 4, 4));
        while (pieces.TakeNext() >= 0) { }
        Assert.Null(pieces.TakeGroundToRedraw(new(40, 40, 5, 5)));
        Assert.Equal(0, pieces.Fresh);
    }
}
