/*
 * Asks the walk helper for paths across a fenced hood, and steps through shops with the mine
 * helper. Path requests are answered by callbacks in later frames, so the tests collect the
 * answers in a list and play until enough have come. Browsing takes effect at once, except for the
 * camera, which gets a second to move.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Paths through a hood, and navigation between buildings of the same kind.</summary>
public sealed class WayTests : IDisposable
{
    readonly Home _home = new();
    readonly SceneController _scene;

    public WayTests()
    {
        _home.PlayAsNewcomer();
        _scene = SceneController.instance!;
    }

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// A fence crosses the whole hood. The first row and column of the grid
    /// are always free, so there is a path around the fence, along the beach.
    /// </summary>
    [Fact]
    public void Paths_lead_through_or_around_fences_depending_on_the_graph()
    {
        Json fence = Json.NewObject();
        // The fence covers x = -29 to 29, which leaves only the column at x = -30 open.
        for (int x = -29; x < 30; x++) fence[$"w{x}"] = Item("WALL_1", x, 0);
        Show(fence);
        List<string> told = [];
        Ask("through", AstarGraphIndex.Ground);
        Ask("round", AstarGraphIndex.GroundWithWall);
        // A cancelled request must stay silent, so three answers are expected from four requests.
        Ask("taken back", AstarGraphIndex.Ground).Cancel();
        Ask("through again", AstarGraphIndex.Ground);
        Assert.Empty(told); // callbacks are never called within the request
        _home.PlayUntil(() => told.Count == 3, "the ways");
        // Sorted, because the order in which the answers come doesn't matter.
        Assert.Equal(["round: beach", "through again: straight", "through: straight"], told.Order());

        // Opens the fence at (5, 0), so even the graph with walls no longer needs the beach.
        _scene.itemsHelper.RemoveSceneItem("w5");
        told.Clear();
        Ask("gap", AstarGraphIndex.GroundWithWall);
        _home.PlayUntil(() => told.Count == 1, "the way");
        Assert.Equal("gap: straight", told[0]);

        Ask("too late", AstarGraphIndex.Ground);
        // Unloading drops the waiting request and also leaves the next one unanswered, so the list
        // still has only the answer for the gap.
        _scene.walkHelper.OnUnloadScene();
        Ask("nobody there", AstarGraphIndex.Ground);
        _home.Play(0.5f);
        Assert.Single(told);

        PathRequest Ask(string key, AstarGraphIndex graph)
        {
            // A corner with x below -28 can only belong to the way around the end of the fence.
            PathRequest search =
                new(way =>
                    told.Add($"{key}: {(way.Failed ? "none" : way.Corners.Any(static corner => corner.X < -28) ? "beach" : "straight")}"));
            _scene.walkHelper.FindPathSequential(search, new(0, 0, -10), new(0, 0, 10), graph);
            return search;
        }
    }

    [Fact]
    public void Buildings_of_the_same_type_can_be_browsed_in_order()
    {
        // A shop like the others, but with two more values, and browsing has to pass over it.
        var site = Item("TACO_SHOP_L1", 8, 0);
        (site["mlbld"], site["tb"]) = (2, (long)User.instance.Now());
        Show(new() { ["a"] = Item("TACO_SHOP_L1", 0, 0), ["b"] = Item("TACO_SHOP_L1", 4, 0),
            ["site"] = site, ["other"] = Item("MINE_2_L1", 0, 8), ["c"] = Item("TACO_SHOP_L1", 12, 0) });
        // Sets the starting point without selecting anything.
        _scene.mineHelper.SelectMine(_scene.itemsHelper.GetSceneItem("a"));
        Assert.Null(_scene.eventsHelper.selectedItem);
        string seen = "";
        // The order is a, b, c and wraps at both ends: from a, two steps back give c and b, then
        // three forward give c, a and b. The site and the mine don't appear.
        for (int i = 0; i < 2; i++) Step(_scene.mineHelper.SelectPrevious);
        for (int i = 0; i < 3; i++) Step(_scene.mineHelper.SelectNext);
        Assert.Equal("cbcab", seen);
        _home.Play(1);
        var at = CameraController.instance!.Middle;
        // The last stop is b at (4, 0). It is three cells wide and deep, so its middle is 4 + 1.5
        // and 0 + 1.5.
        Assert.Equal(new Vector2(5.5f, 1.5f), new(MathF.Round(at.X, 1), MathF.Round(at.Y, 1)));

        void Step(Action go)
        {
            go();
            seen += _scene.eventsHelper.selectedItem!.instanceId;
        }
    }

    void Show(Json items)
    {
        bool isShown = false;
        _scene.sceneLoadHelper.LoadScene(User.instance.userId, new() { ["data"] = items }, () => isShown = true, null);
        _home.PlayUntil(() => isShown, "the scene");
        _home.PlayUntilSceneIsVisible();
    }

    static Json Item(string name, int x, int z) => new() { ["i"] = Items.instance.GetItemByName(name)!.itemId, ["x"] = x, ["z"] = z };
}
