namespace Doors.Purchases;

/// <summary>A phone's shop, in which players pay.</summary>
public interface IPhoneShop
{
    /// <param name="products">What the game would sell.</param>
    /// <param name="paid">
    /// Told of all that is paid: now, outside of the game, or in a run that was broken off. What is not finished is told again in the next
    /// one.
    /// </param>
    /// <param name="then">What it sells of them, with the price as players there read it; null when it cannot be reached.</param>
    void Open(IReadOnlyList<string> products, Action<Payment> paid, Action<IReadOnlyDictionary<string, string>?> then);

    /// <param name="failed">It is not bought: the name of the reason.</param>
    void Buy(string product, Action<string> failed);

    /// <summary>The game has the receipt.</summary>
    void Finish(Payment payment);
}

/// <param name="Receipt">JSON text; null when there is none.</param>
public sealed record Payment(string Product, string? Receipt);
