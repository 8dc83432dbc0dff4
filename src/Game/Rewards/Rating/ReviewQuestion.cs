using Catalogue;

namespace Game;

/// <summary>Asks for a review after the player has won some fights, and then not again for some days.</summary>
static class ReviewQuestion
{
    const string LastDay = "app_review_trigger_time";
    const long Day = 24 * 3600;

    /// <summary>Minimum number of won fights since the start of the game.</summary>
    const int Victories = 2;

    static long Today => (long)User.instance.Now() / Day;

    public static bool IsDue()
    {
        if (IStoreReviews.instance is null) return false;
        long last = LocalStore.instance.GetUserData(LastDay, 0L);
        return (last == 0 || Today - last >= Items.instance.GetGameConfig("RWTI", 0))
            && User.instance.stats.level > Items.instance.GetGameConfig("RWTL", 0)
            && SceneController.instance?.attackHelper.sessionWinCount >= Victories;
    }

    public static void Ask()
    {
        LocalStore.instance.SetUserData(LastDay, Today);
        IStoreReviews.instance?.RequestReview(static _ => { });
    }
}
