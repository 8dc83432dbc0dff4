/*
 * Visits cities 1 to 8 within one game and checks that items stand on usable ground and that a
 * path from the mob van reaches each job without crossing a closed cell. Path results arrive
 * through a callback, so the test counts them and plays on until the count matches before it loads
 * the next city.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>The cities with jobs.</summary>
public sealed class CityTests
{
    [Fact]
    public void Every_job_in_every_city_can_be_reached_on_open_ground()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        for (int city = 1; city <= 8; city++)
        {
            home.Do($"city {city}");
            var scene = SceneController.instance!;
            var jobs = scene.itemsHelper.GetSceneItems().Where(static item => item.missionHelper is not null).ToList();
            Assert.Equal(Items.instance.GetJobs(scene.missionHelper.currentMissionSetInfo!).Count(), jobs.Count);
            foreach (var item in scene.itemsHelper.GetSceneItems())
                Assert.False(IsClosed(item.GetPosition()), $"City {city}: {item.instanceId} stands in a house or in the water");
            int told = 0;
            foreach (var job in jobs)
            {
                PathRequest search = new(way =>
                {
                    Assert.False(way.Failed, $"City {city}: no way leads to {job.instanceId}");
                    for (int i = 1; i < way.Corners.Count; i++)
                        for (float part = 0; part <= 1; part += 0.05f)
                            Assert.False(IsClosed(Util.RoundVector3(Vector3.Lerp(way.Corners[i - 1], way.Corners[i], part))),
                                $"City {city}: the way to {job.instanceId} leads through a house");
                    told++;
                });
                scene.walkHelper.FindPathSequential(search, scene.missionHelper.mobVan!.GetPosition(),
                    job.GetPosition() - new Vector3(1, 0, 1), AstarGraphIndex.Ground);
            }
            home.PlayUntil(() => told == jobs.Count, "the ways");

            // A cell is closed only if it exists, holds no item and its first `walkable` entry is
            // false. A cell occupied by an item therefore passes, and so does a position outside
            // the grid.
            bool IsClosed(Vector3 at) => scene.grid.GetCellAt((int)at.X, (int)at.Z) is { sceneItem: null } cell && !cell.walkable[0];
        }
    }
}
