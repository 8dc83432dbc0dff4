/*
 * Installs the socket.io package with npm when a test first needs it, and starts scripts that use
 * it. FactWithSocketIo asks IsHere and skips its test when the installation has failed.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Tests;

/// <summary>The original server of the protocol, run by Node.js. It is downloaded once to the folder for temporary files.</summary>
static class SocketIo
{
    const string Version = "4.8.4";

    static readonly string Folder = Path.Combine(Path.GetTempPath(), "socket.io-" + Version);
    /// <summary>
    /// Install runs at most once per test run, and its result, even a failure, is kept for all
    /// later questions.
    /// </summary>
    static readonly Lazy<bool> Installed = new(Install);

    public static bool IsHere => Installed.Value;

    public static Process Start(string script) => Run("node", "-e", script);

    static bool Install()
    {
        try
        {
            using var node = Run("node", "--version");
            if (!node.WaitForExit(10_000)) return false;
            // This file is written only after npm has succeeded, so an interrupted installation is
            // tried again next time.
            if (File.Exists(Path.Combine(Folder, "installed"))) return true;
            using var npm = Run("npm", "install", "--no-save", "--no-audit", "--no-fund",
                "--ignore-scripts", "--fetch-retries=0", "socket.io@" + Version);
            if (!npm.WaitForExit(60_000)) npm.Kill(entireProcessTree: true);
            // HasExited must be asked first, because ExitCode throws while the process is still
            // running.
            if (!npm.HasExited || npm.ExitCode != 0) return false;
            File.WriteAllText(Path.Combine(Folder, "installed"), "");
            return true;
        }
        catch (Win32Exception)
        {
            return false; // Node.js is not installed
        }
    }

    static Process Run(string program, params string[] arguments)
    {
        // The working folder must exist before a process can start in it.
        Directory.CreateDirectory(Folder);
        return Process.Start(new ProcessStartInfo(program, arguments)
        {
            WorkingDirectory = Folder,
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
    }
}

/// <summary>Skips the test if the server is not available.</summary>
sealed class FactWithSocketIoAttribute : FactAttribute
{
    public FactWithSocketIoAttribute()
    {
        if (!SocketIo.IsHere) Skip = "needs node, and once the npm registry";
    }
}
