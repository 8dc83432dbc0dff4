using Catalogue;

namespace Game;

/// <summary>What is offered to the player for a time.</summary>
public sealed class Offers : Service<Offers>
{
    /// <summary>Null when nothing is on sale.</summary>
    public Items.ItemConf? GetActiveSale() => null;
}
