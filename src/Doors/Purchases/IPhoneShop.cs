namespace Doors.Purchases;

/// <summary>App store of a phone, through which players pay.</summary>
public interface IPhoneShop
{
    /// <param name="products">Products that the game wants to sell.</param>
    /// <param name="paid">Called for each payment: new ones, those made outside the game, and those from
    /// an interrupted run. A payment that is not finished is reported again at the next start.</param>
    /// <param name="then">Receives the available products and their localised prices; null if the store is unavailable.</param>
    void Open(IReadOnlyList<string> products, Action<Payment> paid, Action<IReadOnlyDictionary<string, string>?> then);

    /// <param name="failed">Called with the name of the reason if the product was not bought.</param>
    void Buy(string product, Action<string> failed);

    /// <summary>Confirms that the game has received the receipt.</summary>
    void Finish(Payment payment);
}

/// <param name="Receipt">JSON text; null if there is none.</param>
public sealed record Payment(string Product, string? Receipt);
