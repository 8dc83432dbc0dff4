/*
 * Plays particle effects in a test game and compares the places of single particles with ones
 * worked out by hand, for a shot with its smoke trail and for sparks that circle.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ParticleTests
{
    [Fact]
    public void A_projectile_flies_in_an_arc_and_leaves_a_smoke_trail()
    {
        using TestGame stage = new();
        ParticleLook smoke = new() { Course = ParticleCourse.Trails, Rate = 8, Life = 1 },
            ball = new() { Course = ParticleCourse.Flies, Life = 0, Burst = 1, Bow = 0.25f, Over = [smoke] };
        var shot = stage.App.Root.Add(new Particles(ball) { Position = new(0, 3, 0) });
        var trail = (Particles)shot.Children[0];
        shot.ShotPath = (new(8, -2, 0), 1);
        shot.Play();
        Assert.Equal(2, shot.Length);

        stage.Play(0.5f);
        // Halfway, the ball is at half of the path, counted from its own node, and raised by a
        // quarter of the path's length: about 2.06 for a path of 8.25.
        float bow = 0.25f * shot.ShotPath.Whole.Length();
        Assert.Equal(0, Vector3.Distance(new(4, -1 + bow, 0), shot[0].At), 0.01);

        stage.Play(0.75f);
        Assert.False(shot.IsPlaying); // the shot has arrived
        var (first, end) = trail.Seen;
        // Only visible puffs count. Their x must rise with their number, as the ball left them on
        // its way.
        float[] places = [.. Enumerable.Range(first, end - first).Select(number => trail[number])
            .Where(static puff => puff.Color.A > 0).Select(static puff => puff.At.X)];
        Assert.True(places.Length > 3 && places.SequenceEqual(places.Order()) && places[^1] is > 5 and <= 8, string.Join(' ', places));
    }

    [Fact]
    public void Turning_particles_circle_at_a_constant_distance()
    {
        using TestGame stage = new();
        var sparks = stage.App.Root.Add(new Particles(new() { Burst = 8, Life = 2, Spread = new(1, 0, 1), Turn = 90 }));
        sparks.Play();
        Vector3[] before = [.. Enumerable.Range(0, 8).Select(number => sparks[number].At)];
        stage.Play(1);
        // 90 degrees per second for one second is a quarter turn, which takes (1, 0, 0) to (0, 0,
        // -1).
        Assert.All(before, (at, number) => Assert.Equal(0, Vector3.Distance(new(at.Z, 0, -at.X), sparks[number].At), 0.01));
    }
}
