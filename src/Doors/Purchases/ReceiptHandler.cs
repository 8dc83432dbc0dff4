using Catalogue;

namespace Doors.Purchases;

/// <summary>
/// Base class for purchases through a store. The receipt is saved until
/// the game's server has delivered the purchase, now or in a later run.
/// </summary>
/// <param name="words">Messages for the player during the delivery.</param>
public abstract class ReceiptHandler(DeliveryWords words) : IPurchaseHandler
{
    /// <summary>Seconds after which the player can try again. If the payment succeeds later, it is still delivered.</summary>
    const float PurchaseTimeout = 120;

    /// <summary>Receipts that were already tried in this run. They are tried again after the next start.</summary>
    readonly HashSet<string> _tried = [];

    protected string _lastPurchaseError = "";

    Action<string>? _status;
    Routine? _delivery;

    public virtual void Init() => DeliverKept();

    public abstract void PurchaseItem(Items.ItemConf pack, Action<bool> callback);

    public void SetUpdateStatusCallback(Action<string>? callback) => _status = callback;

    public virtual string GetLocalizedPrice(Items.ItemConf pack) => PurchaseHandler.InDollars(pack);

    public string GetLastPurchaseError() => _lastPurchaseError;

    static string Mail => __Config.devEmail == "" ? "" : " " + __Config.devEmail;

    /// <summary>Seconds to wait before the server is called.</summary>
    protected virtual float Pause => 0;

    /// <summary>Id of the receipt; empty if the receipt cannot be saved.</summary>
    protected abstract string GetId(Json receipt);

    protected abstract Items.ItemConf? GetPack(Json receipt);

    protected abstract (string Path, Dictionary<string, string?> Fields) GetCall(Json receipt, bool isRetry);

    protected virtual void OnDelivered(Json receipt) { }

    protected void SetStatus(string status) => _status?.Invoke(status);

    /// <summary>Waits for the result of a purchase and then delivers it.</summary>
    /// <param name="callback">Called once. True if the player has received the purchase.</param>
    protected SingleCallback<PurchaseResult> Await(Items.ItemConf pack, PurchaseResult silence, Action<bool> callback) => new(came =>
    {
        if (came.Receipt is { } paid)
        {
            Redeem(paid, callback);
            return;
        }
        SetStatus(came.Status);
        if (came.Error != "") Note(pack, came.Error, "in_app_purchase_error");
        callback(false);
    }, PurchaseTimeout, silence);

    /// <summary>Saves the receipt of a payment and delivers the purchase, even if no callback waits for it.</summary>
    /// <returns>True if the receipt was written to disk.</returns>
    protected bool Receive(Json receipt, SingleCallback<PurchaseResult>? buyer)
    {
        bool isKept = UndeliveredReceipts.Keep(GetId(receipt), receipt);
        if (buyer?.Answer(new(receipt)) != true) DeliverKept();
        return isKept;
    }

    /// <summary>Delivers a new purchase. Developer builds ask for confirmation first.</summary>
    void Redeem(Json receipt, Action<bool> callback)
    {
        _tried.Add(GetId(receipt));
        if (!__Config.IS_DEV_BUILD)
        {
            Deliver(receipt, isRetry: false, callback);
            return;
        }
        string about = $"{GetPack(receipt)?.locale.name}\n{Texts.EscapeMarkup(GetId(receipt))}"; // the other fields are confidential
        UIController.instance!.Confirm("Verify Purchase Receipt?", about, ["Cancel", "Yes, Continue"], answer =>
        {
            if (answer == 1) Deliver(receipt, isRetry: false, callback);
            else callback(false);
        });
    }

    /// <summary>Delivers purchases that were paid but not delivered, once the player's hood is shown.</summary>
    void DeliverKept()
    {
        if (_delivery is not { IsRunning: true }) _delivery = Main.instance!.Run(DeliverAll());
    }

    /// <summary>Delivers the saved purchases, oldest first. A failure doesn't delay the others.</summary>
    IEnumerator<Wait> DeliverAll()
    {
        const float SecondsBetween = 2;
        var shop = PurchaseHandler.instance;
        while (true)
        {
            yield return Wait.Until(() => Main.instance!.IsHoodShown && !shop.IsBusy);
            if (UndeliveredReceipts.All.FirstOrDefault(id => !_tried.Contains(id)) is not { } id) yield break;
            _tried.Add(id);
            Analytics.instance.TrackPurchaseSteps("retryUndelivered");
            var receipt = UndeliveredReceipts.Find(id)!;
            shop.RunPurchase(GetPack(receipt), done => Deliver(receipt, isRetry: true, done));
            yield return Wait.Until(() => !shop.IsBusy);
            yield return Wait.Seconds(SecondsBetween);
        }
    }

    void Note(Items.ItemConf? pack, string error, string name)
    {
        _lastPurchaseError = error;
        Analytics.instance.TrackInAppPurchaseError(pack, error, name);
    }

    void Deliver(Json receipt, bool isRetry, Action<bool> callback)
    {
        Analytics.instance.TrackPurchaseSteps("verifyPurchaseReceipt");
        Main.instance!.After(Pause, () =>
        {
            SetStatus(words.Verifying);
            var (path, fields) = GetCall(receipt, isRetry);
            IO.Api(path, fields, reply =>
            {
                SetStatus(reply.IsAccepted ? words.Done : words.Failed + Mail + words.Support);
                if (reply.IsAccepted)
                {
                    UndeliveredReceipts.Remove(GetId(receipt));
                    OnDelivered(receipt);
                }
                else Note(GetPack(receipt), words.Error, "in_app_purchase_verification_fail");
                callback(reply.IsAccepted);
            }, IORequestOptions.Signed);
        });
    }
}

/// <param name="Receipt">Null if nothing was bought.</param>
/// <param name="Status">Reason, as a message for the player.</param>
/// <param name="Error">Reason for the analytics; empty if it is not recorded.</param>
public sealed record PurchaseResult(Json? Receipt, string Status = "", string Error = "");

/// <param name="Failed">Text before the developer's e-mail address.</param>
/// <param name="Support">Text after the address.</param>
/// <param name="Error">Reason for the analytics.</param>
public sealed record DeliveryWords(string Verifying, string Done, string Failed, string Support, string Error);
