using System.Numerics;

namespace Play.Tests;

public sealed class ShootingRangeTests
{
    static ShootingRangeWindowCtrl Range => App.Current.Screen.Down<ShootingRangeWindowCtrl>()!;

    [Fact]
    public void Five_have_to_fall_each_counts_once_and_it_can_be_played_again()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        Assert.Contains("--developer", Assert.Throws<ArgumentException>(() => home.Do("open ShootingRangeWindow")).Message);
        __Config.IS_DEV_BUILD = true;
        home.Do("open ShootingRangeWindow; wait 1; click START; wait 1");
        Assert.Equal("0", Range.HitCount.Text); // nobody can fire before the count is over
        home.Play(1.6f);
        for (int game = 0; game < 2; game++)
        {
            for (int hit = 1; hit <= 5; hit++)
            {
                home.PlayUntil(static () => Up() is not null, "a target");
                home.Play(0.3f);
                var at = Fire(home);
                Assert.Equal($"{hit}", Range.HitCount.Text);
                home.Play(0.17f);
                Press(home, at); // it is on its way down
                Assert.Equal($"{hit}", Range.HitCount.Text);
                home.Play(0.5f);
            }
            home.PlayUntil(static () => Range.RestartButton.Active, "the end of the game");
            Assert.Null(Up());
            if (game == 0) home.Do("click RESTART; wait 0.05");
        }
        home.Do("click CloseButton; wait 1");
        Assert.Null(App.Current.Screen.Down<ShootingRangeWindowCtrl>());
    }

    /// <summary>What stands behind a bench and has not been hit.</summary>
    static Box? Up()
    {
        foreach (var box in Range.Targets.Children) if (box is Box { Clips: true } target && target.Children[0].Scale.Y == 1) return target;
        return null;
    }

    /// <returns>Where that was.</returns>
    static Vector2 Fire(Home home)
    {
        const int Settled = 40; // frames: the room goes against the aim
        Vector2 pixel = default;
        for (int i = 0; i < Settled; i++)
        {
            var at = Up()!.ToWorld(new(Up()!.Area.Center, 0));
            ((IStage)home).Frame(new(pixel = new Vector2(at.X, at.Y) + App.Current.Screen.Pixels / 2));
        }
        Press(home, pixel);
        return pixel;
    }

    static void Press(Home home, Vector2 at)
    {
        ((IStage)home).Frame(new(at, Down: true));
        ((IStage)home).Frame(new(at));
    }
}
