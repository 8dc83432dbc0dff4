using System.Runtime.InteropServices;
using Server;

// Runs only the server, for a client in another process:
//   dotnet run --project src/Server -- [--data FOLDER] [--content FOLDER] [--media FOLDER] [--port 4850] [--platform android] [--player]
// Prints a simulated week in the life of a gang:
//   dotnet run --project src/Server -- --week "Pier Pressure" [--seed 1]
string Option(string name, string otherwise) =>
    Array.IndexOf(args, "--" + name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : otherwise;

string data = Option("data",
    Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Vornhaven", "development", "server"));
string content = Option("content", Path.Combine(AppContext.BaseDirectory, "content"));
if (args.Contains("--week"))
{
    string Read(string file) => File.ReadAllText(Path.Combine(content, file));
    ulong seed = ulong.Parse(Option("seed", "1"), System.Globalization.CultureInfo.InvariantCulture);
    GangWeekReport.Print(new(Read("items.json"), Read("backstage.json")), Option("week", ""), seed, Console.Out);
    return 0;
}
ServerOptions options = new(data, File.ReadAllText(Path.Combine(content, "items.json")),
    File.ReadAllText(Path.Combine(content, "backstage.json")), new WorldClock())
{
    Media = Option("media", Path.Combine(AppContext.BaseDirectory, "media")),
    Port = int.Parse(Option("port", "4850"), System.Globalization.CultureInfo.InvariantCulture),
    Platform = Option("platform", "default"),
    Developer = !args.Contains("--player"),
};
try
{
    using var server = LocalServer.Start(options);
    try
    {
        await server.Ready;
    }
    catch (SavesException error) when (error.IsUnrecoverable)
    {
        Console.Error.WriteLine(error.Message); // the client asks the player whether to begin a new game
    }
    Console.WriteLine($"Listening on {server.Address}. Data and secrets are in {Path.GetFullPath(data)}. Ctrl+C ends it.");
    using ManualResetEventSlim ended = new();
    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        ended.Set();
    }
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    ended.Wait();
}
catch (SavesException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
return 0;
