using Catalogue;

namespace Doors.Purchases;

/// <summary>
/// Buys where somebody else takes the money. His receipt is kept until the game's server has given what was paid for, now or in a later
/// run.
/// </summary>
/// <param name="words">What the player reads meanwhile.</param>
public abstract class ReceiptHandler(DeliveryWords words) : IPurchaseHandler
{
    /// <summary>Seconds after which the player can try again. Should he have paid, he gets it all the same.</summary>
    const float Patience = 120;

    /// <summary>Those are left for the next run.</summary>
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

    /// <summary>Seconds before the server is asked.</summary>
    protected virtual float Pause => 0;

    /// <summary>Empty for one that cannot be kept.</summary>
    protected abstract string GetId(Json receipt);

    protected abstract Items.ItemConf? GetPack(Json receipt);

    protected abstract (string Path, Dictionary<string, string?> Fields) GetCall(Json receipt, bool isRetry);

    protected virtual void OnDelivered(Json receipt) { }

    protected void Tell(string status) => _status?.Invoke(status);

    /// <summary>The player buys, and waits for what comes of it.</summary>
    /// <param name="callback">Told once, with whether he has it.</param>
    protected Pending<Outcome> Await(Items.ItemConf pack, Outcome silence, Action<bool> callback) => new(came =>
    {
        if (came.Receipt is { } paid)
        {
            Redeem(paid, callback);
            return;
        }
        Tell(came.Status);
        if (came.Error != "") Note(pack, came.Error, "in_app_purchase_error");
        callback(false);
    }, Patience, silence);

    /// <summary>Somebody has paid. What nobody waits for is given as well.</summary>
    /// <returns>Whether the receipt is on the disk.</returns>
    protected bool Receive(Json receipt, Pending<Outcome>? buyer)
    {
        bool isKept = UndeliveredReceipts.Keep(GetId(receipt), receipt);
        if (buyer?.Answer(new(receipt)) != true) DeliverKept();
        return isKept;
    }

    void Redeem(Json receipt, Action<bool> callback)
    {
        _tried.Add(GetId(receipt));
        if (!__Config.IS_DEV_BUILD)
        {
            Deliver(receipt, isRetry: false, callback);
            return;
        }
        string about = $"{GetPack(receipt)?.locale.name}\n{Texts.Plain(GetId(receipt))}"; // the rest is nobody's business
        UIController.instance!.Confirm("Verify Purchase Receipt?", about, ["Cancel", "Yes, Continue"], answer =>
        {
            if (answer == 1) Deliver(receipt, isRetry: false, callback);
            else callback(false);
        });
    }

    /// <summary>What was paid for and never given. The player sees it when he is in his hood.</summary>
    void DeliverKept()
    {
        if (_delivery is not { IsRunning: true }) _delivery = Main.instance!.Run(DeliverAll());
    }

    /// <summary>The oldest first. One that fails keeps no other waiting.</summary>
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
            shop.Follow(GetPack(receipt), done => Deliver(receipt, isRetry: true, done));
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
            Tell(words.Verifying);
            var (path, fields) = GetCall(receipt, isRetry);
            IO.Api(path, fields, reply =>
            {
                Tell(reply.IsAccepted ? words.Done : words.Failed + Mail + words.Support);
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

/// <param name="Receipt">Null when nothing was bought.</param>
/// <param name="Status">Why, for the player.</param>
/// <param name="Error">The same for the statistics; empty for what they do not count.</param>
public sealed record Outcome(Json? Receipt, string Status = "", string Error = "");

/// <param name="Failed">Up to the developer's address.</param>
/// <param name="Support">What follows it.</param>
/// <param name="Error">For the statistics.</param>
public sealed record DeliveryWords(string Verifying, string Done, string Failed, string Support, string Error);
