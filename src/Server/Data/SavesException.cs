using Catalogue;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>The saved games cannot be read or written at the moment. Says why, in words for the player, who can mostly help it.</summary>
public sealed class SavesException : Exception
{
    /// <summary>Systems' codes, and the reason behind them. The first ones are those of Linux and macOS.</summary>
    static readonly int[] InUse = [11, 35, 32, 33], Full = [28, 122, 69, 112, 39], Protected = [30, 19];

    SavesException(string title, string message, Exception? cause) : base(message, cause) => Title = title;

    /// <summary>A few words above the message.</summary>
    public string Title { get; }

    /// <summary>Nothing brings them back: once the player knows it, he can begin a new game.</summary>
    public bool IsLoss { get; private init; }

    /// <summary>The answer to a call that needs them. The game shows it, and asks again when the player says so.</summary>
    internal Json Reply => new()
    {
        [ReplySection.Status] = "f", [Trouble.Code] = Trouble.Disk,
        [Trouble.Title] = Title, [Trouble.Message] = Message, [Trouble.IsLoss] = IsLoss ? 1 : 0,
    };

    internal static SavesException OfNewerGame() => new(
        "From A Newer Game",
        "Your game was saved by a newer version of Vornhaven. Please start that one: everything is still there.", null);

    internal static SavesException OfRunningGame(Exception cause) => new(
        "Already Running", "Vornhaven is already running. Please look for its window.", cause);

    /// <param name="kept">Where what is left of it lies.</param>
    internal static SavesException OfLostGame(string kept) => new(
        "Saved Game Lost",
        "Your saved game is damaged, and there is no good copy of it. You can begin a new one.\n"
        + $"What is left of the old one is kept as {Path.GetFileName(kept)} in\n{Path.GetDirectoryName(kept)}", null)
    {
        IsLoss = true,
    };

    /// <summary>Whether another program holds the file.</summary>
    internal static bool IsInUse(Exception error) => error is IOException && InUse.Contains(error.HResult & 0xFFFF);

    /// <param name="folder">Where they lie.</param>
    /// <param name="error">What went wrong there.</param>
    internal static SavesException Explain(string folder, Exception error)
    {
        if (error is SavesException known) return known;
        if (Vault.IsDamage(error)) return new(
            "Saved Game Damaged", "Your saved game was damaged. Please try again: you will carry on from a few minutes ago.", error);
        if (error is SqliteException && TryWriting(folder) is { } reason) error = reason; // the database tells no more than that it failed
        int code = error.HResult & 0xFFFF;
        if (IsInUse(error)) return new(
            "Saved Game In Use",
            "Another program is busy with your saved game, such as a backup or a virus scanner. Please try again in a moment.", error);
        if (error is IOException && Full.Contains(code)) return new(
            "Disk Full", "There is no room left on your disk to save your game. Please make some room, then try again.", error);
        if (error is UnauthorizedAccessException || error is IOException && Protected.Contains(code))
            return new(
                "Folder Protected",
                $"Vornhaven isn't allowed to write to the folder of your saved game:\n{folder}\nPlease allow it, then try again.", error);
        return new(
            "Disk Error", $"Your game can't be read or saved at the moment. Please try again. Your computer says:\n{error.Message}", error);
    }

    static Exception? TryWriting(string folder)
    {
        try
        {
            string file = Path.Combine(folder, "trial");
            SafeFile.Write(file, new byte[1 << 16]); // as much as a database takes to be opened
            File.Delete(file);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error;
        }
    }
}
