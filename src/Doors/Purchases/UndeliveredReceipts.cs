namespace Doors.Purchases;

/// <summary>Somebody has paid, and the game's server has not yet said that he has what he paid for. Each player has his own.</summary>
static class UndeliveredReceipts
{
    static string Key => "_purchase_receipts_" + User.instance.userId;

    /// <summary>The oldest first.</summary>
    public static IReadOnlyList<string> All => LocalStore.instance.GetValue(Key).Keys;

    public static Json? Find(string id) => LocalStore.instance.GetValue(Key)[id];

    /// <returns>Whether it is on the disk: then the shop need not tell of it again.</returns>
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
