/*
 * Compares what the game shows with what the server tells after a restart, as text with the
 * player's stats and one line per building.
 */
namespace Play.Tests;

/// <summary>What the game knows, and what its server tells whoever comes anew.</summary>
static class Books
{
    /// <summary>The player leaves and comes again: nothing of his is different.</summary>
    public static void AssertEqual(Home home)
    {
        bool isIdle = false;
        // Requests that are still under way would be missing on the server's side, so the queue
        // has to be empty before the state is written down.
        SceneController.instance!.ioHelper.WaitForIOQueueToFinish(() => isIdle = true);
        home.PlayUntil(() => isIdle, "the last answer");
        string known = Write();
        home.Restart();
        home.PlayToHood();
        home.PlayToOpenView();
        Assert.Equal(known, Write());
    }

    static string Write()
    {
        var stats = User.instance.stats;
        // Walking figures and the background are left out, and the lines are sorted, so that
        // neither movement nor loading order causes a difference.
        var hood = SceneController.instance!.itemsHelper.GetSceneItems()
            .Where(static item =>
                item.itemConf!.sceneItemInfo is { isWalkable: false, classType: not Items.SceneItemInfoClassTypes.Background }
                    && item.ownerId == User.instance.userId)
            .Select(static item => $"{item.instanceId} {item.itemConf!.name} {item.GetPosition().X} {item.GetPosition().Z} {item.state}")
            .Order(StringComparer.Ordinal);
        return $"{stats.cash} {stats.product} {stats.specialCash} {stats.xp} {stats.buildCount} {stats.bankBalance}\n{string.Join('\n', hood)}";
    }
}
