namespace Doors.Purchases;

/// <summary>Saved receipts of purchases that the game's server has not delivered yet. They are stored separately for each player.</summary>
static class UndeliveredReceipts
{
    static string Key => "_purchase_receipts_" + User.instance.userId;

    /// <summary>Ids of the receipts, oldest first.</summary>
    public static IReadOnlyList<string> All => LocalStore.instance.GetValue(Key).Keys;

    public static Json? Find(string id) => LocalStore.instance.GetValue(Key)[id];

    /// <returns>True if the receipt was written to disk. The store then doesn't need to report the payment again.</returns>
    public static bool Keep(string id, Json receipt)
    {
        if (id == "") return false;
        var all = LocalStore.instance.GetValue(Key);
        all[id] = receipt;
        return Write(all);
    }

    public static void Remove(string id)
    {
        var all = LocalStore.instance.GetValue(Key);
        if (all.Remove(id)) Write(all);
    }

    static bool Write(Json all)
    {
        LocalStore.instance.SetValue(Key, all);
        return LocalStore.instance.Flush();
    }
}
