namespace Doors.Purchases;

/// <summary>Sells all that the game names.</summary>
public sealed class PhoneShopStandIn(Till till) : IPhoneShop
{
    Action<Payment>? _paid;

    /// <summary>It can be reached.</summary>
    public bool IsOpen { get; set; } = true;

    public void Open(IReadOnlyList<string> products, Action<Payment> paid, Action<IReadOnlyDictionary<string, string>?> then) => Main.instance?.After(1, () =>
    {
        if (!IsOpen)
        {
            then(null);
            return;
        }
        _paid = paid;
        then(products.ToDictionary(static product => product, static product => PurchaseHandler.InDollars(Till.GetPack(product)!)));
        foreach (var receipt in till.Unfinished) Deliver(receipt);
    });

    public void Buy(string product, Action<string> failed) => till.Ask(product, Deliver, failed);

    public void Finish(Payment payment) => till.Finish(Json.Parse(payment.Receipt!)!["TransactionID"]!.Text!);

    void Deliver(Json receipt) => _paid?.Invoke(new(receipt["product_id"]!.Text!, receipt.ToString()));
}
