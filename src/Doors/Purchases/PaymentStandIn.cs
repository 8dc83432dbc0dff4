using System.Security.Cryptography;
using Catalogue;

namespace Doors.Purchases;

/// <summary>Simulated payment. It signs receipts like a real store, and keeps them until the game has confirmed them.</summary>
/// <param name="secret">Key for the signature, which the game's server also knows.</param>
public sealed class PaymentStandIn(Mood mood, string secret)
{
    const string Key = "_stand_in_till";

    /// <summary>Receipts that the game has not confirmed yet, including those from an interrupted run.</summary>
    public IEnumerable<Json> Unfinished
    {
        get
        {
            var all = LocalStore.instance.GetValue(Key);
            return [.. all.Keys.Select(id => all[id]!)];
        }
    }

    /// <param name="paid">Receives the receipt.</param>
    /// <param name="failed">Receives the name of the reason.</param>
    public void Ask(string product, Action<Json> paid, Action<string> failed)
    {
        if (mood == Mood.Stalls || Items.instance.FindPurchaseItem(product) is not { } pack) return;
        string question = $"{pack.locale.name}\n<b>{PurchaseHandler.InDollars(pack)}</b>";
        UIController.instance?.Confirm("A Shop", question, ["Cancel", "Pay"], needsHand: true, callback: answer =>
        {
            if (answer != 1) failed("UserCancelled");
            else if (mood == Mood.Refuses) failed("PaymentDeclined");
            else
            {
                var receipt = Sign(product);
                Write(all => all[receipt["TransactionID"]!.Text!] = receipt);
                if (mood != Mood.Dies) paid(receipt);
            }
        });
    }

    public void Finish(string id) => Write(all => all.Remove(id));

    /// <summary>Creates a receipt that contains the field names of all types of stores.</summary>
    public Json Sign(string product)
    {
        string id = RandomNumberGenerator.GetHexString(16, lowercase: true);
        string signed = new Json { ["id"] = id, ["product"] = product }.ToString();
        return new()
        {
            ["TransactionID"] = id, ["payment_id"] = id, ["purchase_token"] = id, ["product_id"] = product,
            ["Payload"] = signed, ["Signature"] = SecureHash.sha256(signed, mood == Mood.Lies ? "nobody knows" : secret),
        };
    }

    static void Write(Action<Json> change)
    {
        var all = LocalStore.instance.GetValue(Key);
        change(all);
        LocalStore.instance.SetValue(Key, all);
        LocalStore.instance.Flush();
    }
}
