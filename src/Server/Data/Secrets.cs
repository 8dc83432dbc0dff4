using System.Security.Cryptography;

namespace Server;

/// <summary>What the game and its server know and nobody else. Made at the first start and kept in the data folder.</summary>
/// <param name="Calls">Signs each call.</param>
/// <param name="Devices">Proves that a guest's device key belongs to this game.</param>
/// <param name="Sessions">The server's own: makes the tokens of signed-in players, so that none has to be stored.</param>
public sealed record Secrets(string Calls, string Devices, string Sessions)
{
    const string File = "secrets.json", Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    const int Length = 50;

    /// <summary>Signs the receipts of the shop that plays along while the game is being made. Empty where nothing is sold.</summary>
    public string Shop { get; init; } = "";

    /// <summary>Of a server that has worked in this folder; for a game that is started beside it.</summary>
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
