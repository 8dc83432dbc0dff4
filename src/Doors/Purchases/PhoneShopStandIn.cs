/*
 * Passes purchases on to the till and its receipts back to the game as payments. Open has to come
 * first, because it stores the callback that Deliver needs; without it a receipt only stays in the
 * till.
 */
using Catalogue;

namespace Doors.Purchases;

/// <summary>Simulated app store that sells every product of the game.</summary>
public sealed class PhoneShopStandIn(PaymentStandIn till) : IPhoneShop
{
    Action<Payment>? _paid;

    /// <summary>False if the store is unavailable.</summary>
    public bool IsOpen { get; set; } = true;

    public void Open(IReadOnlyList<string> products, Action<Payment> paid, Action<IReadOnlyDictionary<string, string>?> then)
    {
        _paid = paid;
        Main.instance?.After(1, () =>
        {
            // Prices are handed over before old receipts, so the game knows its products when the
            // first payment arrives.
            then(IsOpen ? products.ToDictionary(static product => product, GetPrice) : null);
            if (IsOpen) foreach (var receipt in till.Unfinished) Deliver(receipt);
        });
    }

    public void Buy(string product, Action<string> failed) => till.Ask(product, Deliver, failed);

    public void Finish(Payment payment) => till.Finish(Json.Parse(payment.Receipt!)!["TransactionID"]!.Text!);

    static string GetPrice(string product) => PurchaseHandler.InDollars(Items.instance.FindPurchaseItem(product)!);

    void Deliver(Json receipt) => _paid?.Invoke(new(receipt["product_id"]!.Text!, receipt.ToString()));
}
