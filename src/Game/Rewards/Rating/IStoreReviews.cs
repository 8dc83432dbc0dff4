namespace Game;

/// <summary>A phone's shop, where it can ask for stars over the running game.</summary>
public interface IStoreReviews : IMortal
{
    /// <summary>Null everywhere else.</summary>
    static IStoreReviews? instance
    {
        get => Single<IStoreReviews>.It;
        set => Single<IStoreReviews>.It = value;
    }

    /// <param name="callback">Whether it asks the player now. What he says to it, nobody learns.</param>
    void RequestReview(Action<bool> callback);
}
