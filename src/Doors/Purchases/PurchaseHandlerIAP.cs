/*
 * Sells packs through a phone's app store and has the game's server verify the receipts. Init
 * opens the shop, which supplies the prices that PurchaseItem requires and registers OnPaid for
 * payments. A purchase started by the player and a payment left from an earlier run both arrive in
 * OnPaid; _last tells whether a buyer is waiting for that product. The base class saves and
 * delivers the receipt.
 */
using Catalogue;

namespace Doors.Purchases;

/// <summary>Purchases in the app store of a phone.</summary>
public sealed class PurchaseHandlerIAP(IPhoneShop shop) : ReceiptHandler(new(
    "Verifying purchase receipt...", "Purchase completed successfully.",
    "Unable to verify purchase receipt... please contact developer", " for support.", "receipt_verification_failed"))
{
    /// <summary>Prefix of all product ids.</summary>
    readonly string _prefix = __Config.platform == ConfigPlatforms.iOS ? __Config.packageName + "." : "";

    /// <summary>Prices by product; null while the store is unavailable.</summary>
    IReadOnlyDictionary<string, string>? _prices;

    /// <summary>The product that the player has most recently tried to buy.</summary>
    (string Product, SingleCallback<PurchaseResult> Buyer) _last;

    protected override float Pause => 1;

    public override void Init()
    {
        var packs = Items.instance.GetGroup("INAPP_PURCHASES")?.items ?? [];
        // While prices are null, another Init opens the shop again; once they are known, it only
        // delivers saved receipts.
        if (_prices is null) shop.Open([.. packs.Select(GetProduct)], OnPaid, prices => _prices = prices);
        base.Init();
    }

    public override void PurchaseItem(Items.ItemConf pack, Action<bool> callback)
    {
        string product = GetProduct(pack);
        if (_prices is not null) Analytics.instance.TrackPurchaseSteps("isInitialized");
        // True both when the shop is unavailable and when it lacks this product; the lines below
        // tell the two apart.
        if (_prices?.ContainsKey(product) != true)
        {
            _lastPurchaseError = _prices is null ? "purchase_module_not_initialized" : "purchase_item_not_found";
            SetStatus(_prices is null ? "Unable to initialize purchase module"
                : "Purchase item is not found or is not available for purchase");
            callback(false);
            return;
        }
        _lastPurchaseError = "";
        Analytics.instance.TrackPurchaseSteps("availableToPurchase");
        SetStatus("Invoking Purchase... Please Wait...");
        var buyer = Await(pack, Failure("Unknown"), callback);
        // Must be set before Buy, because OnPaid finds the waiting buyer through it.
        _last = (product, buyer);
        shop.Buy(product, reason => buyer.Answer(Failure(reason)));
    }

    /// <summary>
    /// Drops zero cents, so "$5.00" becomes "$5" while "$4.99" stays. Without a shop price, the
    /// base class gives the price in dollars.
    /// </summary>
    public override string GetLocalizedPrice(Items.ItemConf pack) =>
        _prices?.GetValueOrDefault(GetProduct(pack))?.Replace(".00", "", StringComparison.Ordinal) ?? base.GetLocalizedPrice(pack);

    protected override string GetId(Json receipt) => Util.GetStr(receipt, ["TransactionID"]) ?? "";

    protected override Items.ItemConf? GetPack(Json receipt) => Items.instance.GetItem(Util.GetInt(receipt, ["itemId"]));

    protected override (string Path, Dictionary<string, string?> Fields) GetCall(Json receipt, bool isRetry) => (
        __Config.platform == ConfigPlatforms.iOS ? "purchase/buy_ios" : "purchase/buy",
        new() { ["receipt"] = receipt.ToString(), ["isRetryUndelivered"] = "False" }); // the receipt identifies a repeated call

    void OnPaid(Payment payment)
    {
        Util.Log($"IAP: ProcessPurchase: {payment.Product}, {(payment.Receipt is null ? "without a receipt" : "with a receipt")}");
        // A payment for another product has no buyer here and is delivered by DeliverKept instead.
        var buyer = payment.Product == _last.Product ? _last.Buyer : null;
        var receipt = Json.Parse(payment.Receipt ?? "");
        if (receipt is { IsObject: true })
        {
            // Stored within the receipt, because GetPack finds the pack by this field, even in a
            // later run.
            if (Items.instance.FindPurchaseItem(payment.Product) is { } pack) receipt["itemId"] = pack.itemId;
            // Finishing means that the receipt is on disk, not that the server has accepted it.
            // Finishing before saving could lose a paid purchase if the game stopped in between.
            if (Receive(receipt, buyer)) shop.Finish(payment); // otherwise the store reports it again at the next start
        }
        else buyer?.Answer(Failure("Unknown")); // the store reports it again, and a later version may read it
    }

    /// <summary>
    /// The reason serves twice: "UserCancelled" is shown as "Purchase Failed: UserCancelled" and
    /// recorded unchanged for the analytics.
    /// </summary>
    static PurchaseResult Failure(string reason) => new(null, $"Purchase Failed: {reason}", reason);

    string GetProduct(Items.ItemConf pack) => _prefix + Util.GetStr(pack.data, ["C", "prid"]);
}
