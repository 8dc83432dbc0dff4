using System.Text;

namespace Basics;

/// <summary>
/// Files that a crash must not damage: the new file is complete and on the disk before it takes the place of the old one, so
/// whoever reads finds either of them whole. A virus scanner or a backup that holds a file for a moment is waited for.
/// </summary>
public static class SafeFile
{
    const int Pause = 20; // milliseconds

    public static string Read(string path) => Patiently(() => File.ReadAllText(path));

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Makes the folder too. Only this user can read the file.</summary>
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
            try { File.Delete(fresh); } // on a full disk it takes room that others need
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
            throw;
        }
    }

    /// <summary>A file takes the place of another, which need not be there.</summary>
    public static void Replace(string path, string fresh) => Patiently(() =>
    {
        File.Move(fresh, path, overwrite: true);
        return true;
    });

    static bool MayPass(Exception error) =>
        error is IOException and not (FileNotFoundException or DirectoryNotFoundException) or UnauthorizedAccessException;

    /// <summary>Does what fails while another program holds a file.</summary>
    public static T Patiently<T>(Func<T> action, int tries = 5)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                return action();
            }
            catch (Exception error) when (attempt < tries && MayPass(error))
            {
#pragma warning disable RS0030 // whoever reads or saves at once has nothing else to do
                Thread.Sleep(Pause);
#pragma warning restore RS0030
            }
        }
    }
}
