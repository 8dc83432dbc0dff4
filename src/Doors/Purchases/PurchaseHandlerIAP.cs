using Catalogue;

namespace Doors.Purchases;

/// <summary>Buys in the shop of a phone.</summary>
public sealed class PurchaseHandlerIAP(IPhoneShop shop) : ReceiptHandler(new(
    "Verifying purchase receipt...", "Purchase completed successfully.",
    "Unable to verify purchase receipt... please contact developer", " for support.", "receipt_verification_failed"))
{
    /// <summary>Seconds after which the player can try again. Should he have paid, he gets it all the same.</summary>
    const float Patience = 120;

    const string Unknown = "Unknown";

    /// <summary>Before the name of each product.</summary>
    readonly string _prefix = __Config.platform == ConfigPlatforms.iOS ? __Config.packageName + "." : "";

    /// <summary>By product. Null as long as the shop is closed.</summary>
    IReadOnlyDictionary<string, string>? _prices;

    /// <summary>What the player is buying just now, and who waits for its receipt, or for the reason why there is none. Null for nothing.</summary>
    (string Product, Pending<(Json? Receipt, string Reason)> Outcome)? _buying;

    protected override float Pause => 1;

    public override void Init()
    {
        if (_prices is null) shop.Open([.. (Items.instance.GetGroup("INAPP_PURCHASES")?.items ?? []).Select(GetProduct)], OnPaid, prices => _prices = prices);
        base.Init();
    }

    public override void PurchaseItem(Items.ItemConf pack, Action<bool> callback)
    {
        string product = GetProduct(pack);
        if (_prices is not null) Analytics.instance.TrackPurchaseSteps("isInitialized");
        if (_prices?.ContainsKey(product) != true)
        {
            Tell(_prices is null ? "Unable to initialize purchase module" : "Purchase item is not found or is not available for purchase");
            callback(false);
            return;
        }
        Analytics.instance.TrackPurchaseSteps("availableToPurchase");
        Tell("Invoking Purchase... Please Wait...");
        Pending<(Json? Receipt, string Reason)> outcome = new(came =>
        {
            _buying = null;
            if (came.Receipt is { } paid)
            {
                Redeem(paid, callback);
                return;
            }
            Tell($"Purchase Failed: {came.Reason}");
            Fail(pack, came.Reason);
            callback(false);
        }, Patience, silence: (null, Unknown));
        _buying = (product, outcome);
        shop.Buy(product, reason => outcome.Answer((null, reason)));
    }

    public override string GetLocalizedPrice(Items.ItemConf pack) =>
        _prices?.GetValueOrDefault(GetProduct(pack))?.Replace(".00", "", StringComparison.Ordinal) ?? base.GetLocalizedPrice(pack);

    protected override string GetId(Json receipt) => Util.GetStr(receipt, ["TransactionID"]) ?? "";

    protected override Items.ItemConf? GetPack(Json receipt) => Items.instance.GetItem(Util.GetInt(receipt, ["itemId"]));

    protected override (string Path, Dictionary<string, string?> Fields) GetCall(Json receipt, bool isRetry) =>
        (__Config.platform == ConfigPlatforms.iOS ? "purchase/buy_ios" : "purchase/buy", new() { ["receipt"] = receipt.ToString(), ["isRetryUndelivered"] = "False" });

    /// <summary>It is on this disk before the shop forgets it. Only what he is buying just now has somebody who waits; all else is given as what was left over.</summary>
    void OnPaid(Payment payment)
    {
        Util.Log($"IAP: ProcessPurchase: {payment.Product}, {(payment.Receipt is null ? "without a receipt" : "with a receipt")}");
        var receipt = Json.Parse(payment.Receipt ?? "");
        if (receipt is { IsObject: true })
        {
            string name = _prefix == "" ? payment.Product : payment.Product.Replace(_prefix, "", StringComparison.Ordinal);
            if (Items.instance.GetPurchaseItem(name) is { } pack) receipt["itemId"] = pack.itemId;
            Keep(receipt);
        }
        else receipt = null;
        shop.Finish(payment);
        if (_buying is not { } buying || buying.Product != payment.Product || !buying.Outcome.Answer((receipt, Unknown))) DeliverKept();
    }

    string GetProduct(Items.ItemConf pack) => _prefix + Util.GetStr(pack.data, ["C", "prid"]);
}
