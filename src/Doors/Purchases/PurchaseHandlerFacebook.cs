/*
 * Sells packs through the social network in a chain of callbacks: PurchaseItem signs the player
 * in, AskForRequestId gets an id from the game's server, Invoke may ask for confirmation, and Pay
 * opens the network's dialog. All steps share one buyer, which is answered once, with a receipt or
 * a reason for failure. Receipts go to Receive in the base class, which saves them and has the
 * server verify them. Separately, CollectOpen fetches purchases that the network still lists and
 * feeds them into the same path.
 */
using System.Globalization;
using Catalogue;
using Doors.Network;
using Doors.Page;

namespace Doors.Purchases;

/// <summary>Purchases in a browser, which the player pays through the social network.</summary>
/// <param name="player">Signs the player in to the network.</param>
public sealed class PurchaseHandlerFacebook(ISocialNetwork network, ILoginHandler player) : ReceiptHandler(new(
    "Verifying Purchase Response...", "Purchase Completed Successfully.",
    "Unable To Verify Purchase Response... Please Contact Developer", " For support.", "fb_response_verification_failed"))
{
    static readonly PurchaseResult Cancelled = new(null, "Purchase Cancelled...", "fb_purchase_cancelled");

    /// <summary>
    /// The latest collecting routine, kept so that CollectOpen doesn't start a second one while the
    /// first still waits for the sign-in.
    /// </summary>
    Routine? _collecting;

    public override void Init()
    {
        base.Init();
        CollectOpen();
    }

    public override void PurchaseItem(Items.ItemConf pack, Action<bool> callback)
    {
        // The timeout starts here, so time spent on signing in and in dialogs counts towards its
        // 120 seconds. Silence is reported as Cancelled.
        var buyer = Await(pack, Cancelled, callback);
        SetStatus("Connecting...");
        player.Authorize(isKnown =>
        {
            if (!isKnown)
            {
                buyer.Answer(new(null, "Failed Connecting To Facebook..."));
                return;
            }
            // The routine from Init may have finished long ago; this looks for open purchases
            // again now that the player is signed in.
            CollectOpen();
            if (!buyer.IsAnswered) AskForRequestId(pack, buyer); // otherwise the timeout has passed
        });
    }

    /// <summary>Price in the player's currency if it is known, otherwise in dollars.</summary>
    public override string GetLocalizedPrice(Items.ItemConf pack)
    {
        // The rate is multiplied with the pack's price and rounded to whole units: price 10 at
        // rate 150 gives 1,500 after the currency's name.
        var currency = player.GetUserInfo()["currency"];
        return currency?["usd_exchange_inverse"]?.Number is { } dollar
            ? string.Create(CultureInfo.InvariantCulture, $"{Util.GetStr(currency, ["user_currency"])} {Items.GetPackPrice(pack) * dollar:n0}")
            : base.GetLocalizedPrice(pack);
    }

    protected override string GetId(Json receipt) => Util.GetStr(receipt, ["payment_id"]) ?? "";

    protected override Items.ItemConf? GetPack(Json receipt) => Items.instance.GetPurchaseItem(Util.GetStr(receipt, ["product_id"]) ?? "");

    protected override (string Path, Dictionary<string, string?> Fields) GetCall(Json receipt, bool isRetry) =>
        ("fbcredits/purchase_verify", new() { ["order_data"] = receipt.ToString(), ["isRetryUndelivered"] = isRetry ? "True" : "False" });

    /// <summary>Tells the network that the purchase was delivered, so that the player can buy the product again.</summary>
    protected override void OnDelivered(Json receipt)
    {
        // Runs only after the server has accepted the receipt and the saved copy is removed.
        Analytics.instance.TrackPurchaseSteps("fbVerifyPurchase");
        string token = Util.GetStr(receipt, ["purchase_token"]) ?? "";
        if (token != "") network.Graph($"/{Uri.EscapeDataString(token)}/consume", "POST", static _ => { });
    }

    /// <summary>Delivers purchases from a run that ended before the game received the receipt.</summary>
    void CollectOpen()
    {
        if (_collecting is not { IsRunning: true }) _collecting = Main.instance!.Run(CollectWhenKnown());
    }

    /// <summary>After the start, the network needs some time until the player is signed in again.</summary>
    IEnumerator<Wait> CollectWhenKnown()
    {
        yield return Wait.Until(() => network is { IsInitialized: true, IsLoggedIn: true });
        network.Graph("/app/purchases", "GET", result =>
        {
            var open = Json.Parse(result.Raw)?["data"];
            // Stops at the first index without an object, and does nothing if the reply has no
            // data. With no buyer, Receive saves the receipt and starts DeliverKept, which skips
            // ids already tried in this run.
            for (int i = 0; open?[i] is { IsObject: true } receipt; i++) Receive(receipt, null);
        });
    }

    void AskForRequestId(Items.ItemConf pack, SingleCallback<PurchaseResult> buyer)
    {
        Analytics.instance.TrackPurchaseSteps("authorizeSuccess");
        SetStatus("Getting Request ID...");
        IO.Api("fbcredits/get_purchase_request_id", new() { ["item_id"] = pack.itemId.ToString(CultureInfo.InvariantCulture) }, reply =>
        {
            // An accepted reply without a request id also counts as a failure, since Pay cannot go
            // on without one.
            if (reply.IsAccepted && reply.json?["request_id"]?.Text is { } request) Invoke(pack, request, buyer);
            else buyer.Answer(new(null, "Failed Getting RequestId From Server...", "get_purchase_request_id_failed"));
        }, IORequestOptions.Signed);
    }

    /// <summary>Web pages outside the social network must ask the player for confirmation first.</summary>
    void Invoke(Items.ItemConf pack, string request, SingleCallback<PurchaseResult> buyer)
    {
        SetStatus("Invoking Purchase...");
        // Pays directly if there is no bridge or the game is embedded in the network; page is set
        // only in the other case.
        if (BrowserBridge.instance is not { IsFBCanvasView: false } page) Pay(pack, request, buyer);
        else page.BrowserConfirmCallback("Facebook Purchase", "", "Cancel", "Continue", answer =>
        {
            if (answer == 1) Pay(pack, request, buyer);
            else buyer.Answer(new(null, "Facebook Purchase Cancelled...", "fb_purchase_popup_button_cancel"));
        });
    }

    void Pay(Items.ItemConf pack, string request, SingleCallback<PurchaseResult> buyer)
    {
        SetStatus("Invoking Facebook Dialogue...");
        Analytics.instance.TrackPurchaseSteps("PayWithProductId");
        network.Pay(Util.GetStr(pack.data, ["C", "prid"])!, request, result =>
        {
            // A missing or empty response and one with an error code all end as Cancelled.
            if (Json.Parse(result.Raw)?["response"] is { Count: > 0 } receipt && receipt["error_code"] is null)
            {
                Analytics.instance.TrackPurchaseSteps("PayWithProductIdDone");
                // If the timeout has already answered the buyer, the receipt is still saved and
                // then delivered by DeliverKept.
                Receive(receipt, buyer);
            }
            else buyer.Answer(Cancelled);
        });
    }
}
