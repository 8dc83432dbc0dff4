namespace Game;

/// <summary>Buys packs of diamonds from the shop that the game came from.</summary>
public sealed class PurchaseHandler : Service<PurchaseHandler>
{
    /// <summary>The player is known.</summary>
    public void Init() { }
}
