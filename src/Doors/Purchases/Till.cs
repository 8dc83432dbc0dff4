using System.Security.Cryptography;
using Catalogue;

namespace Doors.Purchases;

/// <summary>
/// Plays the shop that asks for money, and takes none. It signs for it as a real one does, and keeps what was paid for until the game has
/// the receipt.
/// </summary>
/// <param name="secret">The game's server knows it too.</param>
public sealed class Till(Mood mood, string secret)
{
    const string Key = "_stand_in_till";

    /// <summary>Paid for in a run that was broken off, too.</summary>
    public IEnumerable<Json> Unfinished
    {
        get
        {
            var all = LocalStore.instance.GetValue(Key);
            return [.. all.Keys.Select(id => all[id]!)];
        }
    }

    /// <param name="paid">Told the receipt.</param>
    /// <param name="failed">Told the name of the reason.</param>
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

    /// <summary>With the names that all kinds of shops use.</summary>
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
