namespace Server;

/// <summary>A way of signing in, and the player it leads to.</summary>
/// <param name="Key">Kind of sign-in and who it is there, such as "uu:" and a device key.</param>
/// <param name="Info">What the game shows of it: "n" name, "os", "e" address, "tla" time of the last sign-in.</param>
sealed record Account(string Key, string User, Json Info)
{
    public static Json Write(Account account) => new() { ["key"] = account.Key, ["user"] = account.User, ["info"] = account.Info };
    public static Account Read(Json json) => new(json["key"]!.Text!, json["user"]!.Text!, json["info"]!);
}

/// <summary>Whom a session string belongs to: kind, a colon, the id there, "::", the proof, "::".</summary>
sealed class Accounts(Drawer shared, Secrets secrets, bool developer)
{
    const string Guest = "uu", Test = "test";

    readonly Rows<Account> _accounts = shared.Rows("account", Account.Write, Account.Read);

    public Account? this[string key]
    {
        get => _accounts[key];
        set => _accounts[key] = value;
    }

    public IEnumerable<Account> Of(string user) => _accounts.Select(row => row.Value).Where(account => account.User == user);

    /// <summary>Device key of the guest who signed in last; null before the first.</summary>
    public string? LastGuest =>
        _accounts.Select(static row => row.Value).Where(static account => account.Key.StartsWith(Guest + ":", StringComparison.Ordinal))
        .MaxBy(static account => Util.GetLong(account.Info, ["tla"]))?.Key[(Guest.Length + 1)..];

    /// <summary>The account key in a session string.</summary>
    /// <exception cref="Refusal">It proves nothing.</exception>
    public string Recognise(string session)
    {
        string[] parts = session.Split("::");
        if (parts is [var key, var proof, ..] && key.StartsWith(Guest + ":", StringComparison.Ordinal) && key.Length > Guest.Length + 1
            && proof == SecureHash.sha256(key[(Guest.Length + 1)..], secrets.Devices)) return key;
        if (developer && parts is [{ Length: > 0 } typed] && !typed.Contains(':')) return $"{Test}:{typed}";
        throw new Refusal(Refusal.BadSignature);
    }
}
