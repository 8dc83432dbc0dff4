namespace Game;

/// <summary>The shop of a phone, which can ask for a review while the game is running.</summary>
public interface IStoreReviews : IDestroyable
{
    /// <summary>Null on all other platforms.</summary>
    static IStoreReviews? instance
    {
        get => Single<IStoreReviews>.It;
        set => Single<IStoreReviews>.It = value;
    }

    /// <param name="callback">Receives true if the shop asks the player now.
    /// The shop does not tell the game what the player answers.</param>
    void RequestReview(Action<bool> callback);
}
