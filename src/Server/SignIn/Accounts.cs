using Catalogue;

namespace Server;

/// <summary>A way to sign in, and the player to whom it belongs.</summary>
/// <param name="Key">Kind of account and id there, such as "uu:" and a device key.</param>
/// <param name="Info">Information for the client: "n" is the name, "os" the operating
/// system, "e" the email address, "tla" the time of the last sign-in.</param>
sealed record Account(string Key, string User, Json Info)
{
    public const string Guest = "uu";

    public bool IsGuest => Key.StartsWith(Guest + ":", StringComparison.Ordinal);

    public static Json Write(Account account) => new() { ["key"] = account.Key, ["user"] = account.User, ["info"] = account.Info };
    public static Account Read(Json json) => new(json["key"]!.Text!, json["user"]!.Text!, json["info"]!);
}

/// <summary>
/// Finds the account that belongs to a session string. This consists of
/// the kind of account, a colon, the id there, "::", a proof, and "::".
/// </summary>
sealed class Accounts(RecordStore shared, Secrets secrets, Providers providers, bool developer)
{
    const string Test = "test", GameCenter = "gc", First = "_way";

    readonly Rows<Account> _accounts = shared.Rows("account", Account.Write, Account.Read);

    public Account? this[string key]
    {
        get => _accounts[key];
        set => _accounts[key] = value;
    }

    public IEnumerable<Account> Of(string user) => _accounts.Select(row => row.Value).Where(account => account.User == user);

    /// <summary>Device key of the guest who signed in last; null if there is none.</summary>
    public string? LastGuest => _accounts.Select(static row => row.Value).Where(static account => account.IsGuest)
        .MaxBy(static account => Util.GetLong(account.Info, ["tla"]))?.Key[(Account.Guest.Length + 1)..];

    /// <summary>Returns true for the account with which the player has first signed in. It cannot be removed.</summary>
    public static bool IsFirst(string key, Player player) => player.Notes[First] == key;

    /// <summary>Stores the account with which a new player has first signed in.</summary>
    public static void Begin(string key, Player player) => player.Notes[First] = key;

    /// <summary>Returns the account key in a session string.</summary>
    /// <exception cref="Refusal">The proof is not valid.</exception>
    public string Recognise(Call call, string session)
    {
        string[] parts = session.Split("::");
        if (parts is [var key, var proof, ..] && key.Split(':', 2) is [var kind, { Length: > 0 } id])
        {
            string other = parts.ElementAtOrDefault(2) ?? ""; // phones send a code for the server first, and then the proof
            if (kind == Account.Guest && proof == SecureHash.sha256(id, secrets.Devices)) return key;
            if (developer && kind == GameCenter && proof == SecureHash.sha256($"{id}-{other}", secrets.Devices)) return key;
            if (providers.Knows(kind) && providers.Inspect(call, kind, other != "" ? other : proof) == id) return key;
        }
        else if (developer && parts is [{ Length: > 0 } typed] && !typed.Contains(':')) return $"{Test}:{typed}";
        throw new Refusal(Refused.BadSignature);
    }
}
