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

    /// <summary>Of a server that has worked in this folder; for a game that is started beside it.</summary>
    public static Secrets? Read(string folder)
    {
        string path = Path.Combine(folder, File);
        if (!System.IO.File.Exists(path) || Json.Parse(SafeFile.Read(path)) is not { } read) return null;
        Secrets secrets = new(Util.GetStr(read, ["calls"])!, Util.GetStr(read, ["devices"])!, Util.GetStr(read, ["sessions"])!);
        return secrets.IsWhole ? secrets : null;
    }

    internal static Secrets Open(DataFolder folder, DateTimeOffset now, Action<string> tell)
    {
        if (Read(folder.Path) is { } kept) return kept;
        if (System.IO.File.Exists(folder[File]))
            tell($"The server's secrets could not be read and were made anew. The old file is now {folder.SetAside(File, now)}.");
        Secrets made = new(Make(), Make(), Make());
        SafeFile.Write(folder[File], new Json { ["calls"] = made.Calls, ["devices"] = made.Devices, ["sessions"] = made.Sessions }.ToString());
        return made;
    }

    bool IsWhole => Calls?.Length == Length && Devices?.Length == Length && Sessions?.Length == Length;

    static string Make() => RandomNumberGenerator.GetString(Letters, Length);
}
