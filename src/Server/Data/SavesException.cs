using Catalogue;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Thrown if the saved games cannot be read or written at the moment. The
/// message is written for the player, who can usually solve the problem.
/// </summary>
public sealed class SavesException : Exception
{
    /// <summary>Error codes of the operating systems, by their cause. In each list, those of Linux and macOS come first.</summary>
    static readonly int[] InUse = [11, 35, 32, 33], Full = [28, 122, 69, 112, 39], Protected = [30, 19];

    SavesException(string title, string message, Exception? cause) : base(message, cause) => Title = title;

    /// <summary>Short title that is shown above the message.</summary>
    public string Title { get; }

    /// <summary>True if the saved games cannot be restored. The player can then begin a new game.</summary>
    public bool IsUnrecoverable { get; private init; }

    /// <summary>
    /// Reply to a call that needs the saved games. The client shows the message, and repeats the call when the player asks for it.
    /// </summary>
    internal Json Reply => new()
    {
        [ReplySection.Status] = "f", [CallFailure.Code] = CallFailure.Disk,
        [CallFailure.Title] = Title, [CallFailure.Message] = Message, [CallFailure.IsLoss] = IsUnrecoverable ? 1 : 0,
    };

    internal static SavesException OfNewerGame() => new(
        "From A Newer Game",
        "Your game was saved by a newer version of Vornhaven. Please start that one: everything is still there.", null);

    internal static SavesException OfRunningGame(Exception cause) => new(
        "Already Running", "Vornhaven is already running. Please look for its window.", cause);

    /// <param name="kept">Path of the damaged file, or of the folder with the copies.</param>
    internal static SavesException OfLostGame(string kept) => new(
        "Saved Game Lost",
        "Your saved game is damaged, and there is no good copy of it. You can begin a new one.\n"
        + $"What is left of the old one is kept as {Path.GetFileName(kept)} in\n{Path.GetDirectoryName(kept)}", null)
    {
        IsUnrecoverable = true,
    };

    /// <summary>Returns true if another program has locked the file.</summary>
    internal static bool IsInUse(Exception error) => error is IOException && InUse.Contains(error.HResult & 0xFFFF);

    /// <summary>Returns an exception that explains an error to the player.</summary>
    /// <param name="folder">Folder of the saved games.</param>
    /// <param name="error">Error that occurred there.</param>
    internal static SavesException Explain(string folder, Exception error)
    {
        if (error is SavesException known) return known;
        if (DatabaseBackups.IsDamage(error)) return new(
            "Saved Game Damaged", "Your saved game was damaged. Please try again: you will carry on from a few minutes ago.", error);
        if (error is SqliteException && TryWriting(folder) is { } reason) error = reason; // SQLite does not report the actual reason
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
            SafeFile.Write(file, new byte[1 << 16]); // as much as SQLite needs to open a database
            File.Delete(file);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error;
        }
    }
}
