using System.Numerics;

namespace Play.Tests;

public sealed class ShootingRangeTests
{
    static ShootingRangeWindowCtrl Range => App.Current.Screen.Down<ShootingRangeWindowCtrl>()!;

    [Fact]
    public void The_shooting_range_ends_after_five_hits_and_can_restart()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        Assert.Contains("--developer", Assert.Throws<ArgumentException>(() => home.Do("open ShootingRangeWindow")).Message);
        __Config.IS_DEV_BUILD = true;
        home.Do("open ShootingRangeWindow; wait 1; click START; wait 1");
        Assert.Equal("0", Range.HitCount.Text); // shots have no effect during the countdown
        home.Play(1.6f);
        var pointer = App.Current.Screen.Pixels / 2;
        for (int game = 0; game < 2; game++)
        {
            bool turns = game == 0; // turns the view in the first game, and points at the targets in the second
            for (int hit = 1; hit <= 5; hit++)
            {
                pointer = Aim(home, turns, pointer);
                if (turns && hit % 2 == 0) Range.OnClickShootButton();
                else Press(home, pointer);
                Assert.Equal($"{hit}", Range.HitCount.Text);
                home.Play(0.17f);
                Press(home, pointer); // the target is already falling
                Assert.Equal($"{hit}", Range.HitCount.Text);
                home.Play(0.5f);
            }
            home.PlayUntil(static () => Range.RestartButton.Active, "the end of the game");
            home.Play(0.2f);
            Assert.Null(Up());
            if (game == 0) home.Do("click TAP TO AIM; click RESTART; wait 0.05");
        }
        home.Do("click CloseButton; wait 1");
        Assert.Null(App.Current.Screen.Down<ShootingRangeWindowCtrl>());
        home.Do("open ShootingRangeWindow; wait 1; click START; wait 0.5; click CloseButton; wait 1");
        Assert.Null(App.Current.Screen.Down<CountdownWindowCtrl>()); // the countdown must not continue over the hood
    }

    /// <summary>Returns a target that has not been hit and is not sinking yet, or null.</summary>
    static Box? Up()
    {
        foreach (var box in Range.Targets.Children) if (box is Box { Clips: true } target && IsUp(target)) return target;
        return null;
    }

    static bool IsUp(Box target) =>
        !target.IsGone && target.Children[0] is Image board && board.Scale.Y == 1 && board.Offset.Y > -0.2f * target.Height;

    /// <summary>
    /// Turns the view until a target is in the middle of the screen, or points
    /// at the target. If it disappears meanwhile, continues with another one.
    /// </summary>
    /// <returns>The new position of the pointer.</returns>
    static Vector2 Aim(Home home, bool turns, Vector2 pointer)
    {
        const int Settled = 70; // frames until the view has stopped moving
        Box? target = null;
        for (int i = 0; i < Settled; i++)
        {
            if (target is null || !IsUp(target))
            {
                home.PlayUntil(static () => Up() is not null, "a target");
                (target, i) = (Up()!, 0);
            }
            var at = target.ToWorld(new(target.Area.Center, 0));
            Vector2 away = new(at.X, at.Y);
            pointer = turns ? pointer + away * 0.05f : App.Current.Screen.Pixels / 2 + away;
            ((IStepHost)home).Frame(new(pointer));
        }
        return pointer;
    }

    static void Press(Home home, Vector2 at)
    {
        ((IStepHost)home).Frame(new(at, Down: true));
        ((IStepHost)home).Frame(new(at));
    }
}
