/*
 * Drives the FPS counter with a hand-set world clock, so slow frames, fast frames and a pause have
 * exact lengths.
 */
namespace Game.Tests;

public sealed class FrameRateTests
{
    [Fact]
    public void The_lowest_frame_rate_includes_slow_frames_but_no_pauses()
    {
        WorldClock world = new(DateTimeOffset.UnixEpoch);
        using TestGame game = new(world: world);
        Templates.FPSCounter.Create(game.Screen);
        Run(frames: 30, seconds: 0.25);
        // The hour passes between Leave and Return; counted as a frame, it would push the lowest
        // rate to almost 0 instead of 1 / 0.25 = 4.
        game.App.Leave();
        world.Advance(TimeSpan.FromHours(1));
        game.App.Return();
        Run(frames: 30, seconds: 0.1);
        Assert.Equal((10, 4), (R.FPSCounter!.GetCurrentFPS(), R.FPSCounter.GetLowestFPS()));

        void Run(int frames, double seconds)
        {
            for (int i = 0; i < frames; i++)
            {
                world.Advance(TimeSpan.FromSeconds(seconds));
                game.App.Step(0.1f); // the window never passes on more than this
            }
        }
    }
}
