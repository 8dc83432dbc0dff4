namespace Play.Tests;

/// <summary>Compares the player's data in the game with the data that the server sends after a restart.</summary>
static class SavedState
{
    /// <summary>Restarts the game and checks that the player's money and buildings are unchanged.</summary>
    public static void AssertUnchangedAfterRestart(Home home)
    {
        bool isIdle = false;
        SceneController.instance!.ioHelper.WaitForIOQueueToFinish(() => isIdle = true);
        home.PlayUntil(() => isIdle, "the last answer");
        string known = Write();
        home.Restart();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        Assert.Equal(known, Write());
    }

    static string Write()
    {
        var stats = User.instance.stats;
        var hood = SceneController.instance!.itemsHelper.GetSceneItems()
            .Where(static item =>
                item.itemConf!.sceneItemInfo is { isWalkable: false, classType: not Items.SceneItemInfoClassTypes.Background }
                    && item.ownerId == User.instance.userId)
            .Select(static item => $"{item.instanceId} {item.itemConf!.name} {item.GetPosition().X} {item.GetPosition().Z} {item.state}")
            .Order(StringComparer.Ordinal);
        return $"{stats.cash} {stats.product} {stats.specialCash} {stats.xp} {stats.buildCount} {stats.bankBalance}\n{string.Join('\n', hood)}";
    }
}
