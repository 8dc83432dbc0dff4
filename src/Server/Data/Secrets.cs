using System.Security.Cryptography;

namespace Server;

/// <summary>Secrets that only the client and the server know. Created at the first start, and kept in the data folder.</summary>
/// <param name="Calls">Signs each call.</param>
/// <param name="Devices">Proves that a guest's device key belongs to this game.</param>
/// <param name="Sessions">Known only to the server. Session tokens are derived from it, so that they need not be stored.</param>
public sealed record Secrets(string Calls, string Devices, string Sessions)
{
    const string File = "secrets.json", Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    const int Length = 50;

    /// <summary>Signs the receipts of the simulated shop that is used during development. Empty if there is no shop.</summary>
    public string Shop { get; init; } = "";

    /// <summary>
    /// Reads the secrets of a server from its data folder, for a client in another process. Returns null if there are no valid ones.
    /// </summary>
    public static Secrets? Read(string folder)
    {
        string path = Path.Combine(folder, File);
        if (!System.IO.File.Exists(path) || Json.Parse(SafeFile.Read(path)) is not { } read) return null;
        Secrets secrets = new(Util.GetStr(read, ["calls"])!, Util.GetStr(read, ["devices"])!,
            Util.GetStr(read, ["sessions"])!) { Shop = Util.GetStr(read, ["shop"]) ?? "" };
        return secrets.IsWhole ? secrets : null;
    }

    internal static Secrets Open(DataFolder folder, DateTimeOffset now, Action<string> tell, bool hasShop)
    {
        var secrets = Read(folder.Path);
        if (secrets is not null && (!hasShop || secrets.Shop != "")) return secrets;
        if (secrets is null && System.IO.File.Exists(folder[File]))
            tell($"The server's secrets could not be read and were made anew. The old file is now {folder.SetAside(File, now)}.");
        secrets ??= new(Make(), Make(), Make());
        if (hasShop) secrets = secrets with { Shop = Make() };
        Json kept = new() { ["calls"] = secrets.Calls, ["devices"] = secrets.Devices, ["sessions"] = secrets.Sessions };
        if (hasShop) kept["shop"] = secrets.Shop;
        SafeFile.Write(folder[File], kept.ToString());
        return secrets;
    }

    bool IsWhole => Calls?.Length == Length && Devices?.Length == Length && Sessions?.Length == Length;

    static string Make() => RandomNumberGenerator.GetString(Letters, Length);
}
