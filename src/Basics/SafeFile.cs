using System.Text;

namespace Basics;

/// <summary>
/// Writes files so that a crash cannot damage them: the new file is completely on the disk before it replaces
/// the old one. If a virus scanner or a backup has locked a file for a moment, the operation is repeated.
/// </summary>
public static class SafeFile
{
    const int Pause = 20; // milliseconds

    public static string Read(string path) => RetryWhileLocked(() => File.ReadAllText(path));

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Creates the folder if necessary. Only the current user can read the file.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string fresh = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(fresh, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            Replace(path, fresh);
        }
        catch
        {
            try { File.Delete(fresh); } // on a full disk, other files need the space
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
            throw;
        }
    }

    /// <summary>Moves a file to the path of another one, which is replaced if it exists.</summary>
    public static void Replace(string path, string fresh) => RetryWhileLocked(() =>
    {
        File.Move(fresh, path, overwrite: true);
        return true;
    });

    static bool IsTransient(Exception error) =>
        error is IOException and not (FileNotFoundException or DirectoryNotFoundException) or UnauthorizedAccessException;

    /// <summary>Repeats an action that fails while another program has locked a file.</summary>
    public static T RetryWhileLocked<T>(Func<T> action, int tries = 5)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                return action();
            }
            catch (Exception error) when (attempt < tries && IsTransient(error))
            {
#pragma warning disable RS0030 // the callers are synchronous and have to wait anyway
                Thread.Sleep(Pause);
#pragma warning restore RS0030
            }
        }
    }
}
