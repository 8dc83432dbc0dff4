using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Game;

namespace Desktop;

/// <summary>Options from the command line.</summary>
sealed record Options
{
    /// <summary>Steps to play, see <see cref="StepPlayer"/>.</summary>
    public string Do { get; private set; } = "";

    /// <summary>File for a picture after the last step. The game then ends.</summary>
    public string? Shot { get; private set; }

    /// <summary>File for twelve frames of the last step. The game then ends.</summary>
    public string? Film { get; private set; }

    /// <summary>Name of a prepared player. The player's own data stays unchanged.</summary>
    public string? Start { get; private set; }

    public float? Hour { get; private set; }

    /// <summary>Size of the window in pixels; null for the default. Steps are always played at the same size.</summary>
    public Vector2? Size { get => field ?? (Do != "" || EndsAfterSteps || Tool is not null ? new(1280, 720) : null); private set; }

    /// <summary>
    /// Seed for random numbers. It is different at each start, except when steps are played, so that they can be repeated.
    /// </summary>
    public ulong Seed { get =>
        field != 0 ? field : field = Do == "" && !EndsAfterSteps ? (ulong)Stopwatch.GetTimestamp() : 1; private set; }

    /// <summary>Address of another server; null for the built-in one.</summary>
    public Uri? Server { get; private set; }

    /// <summary>Link that opens the game, such as the invitation "vornhaven://join?promoCode=HOTSAUCE".</summary>
    public string? Link { get; private set; }

    /// <summary>True for a developer build, with tools, ways to sign in, and saved games of its own.</summary>
    public bool IsDeveloper { get; private set; }

    /// <summary>Platform of a developer build, see <see cref="ConfigPlatforms"/>.</summary>
    public string Platform { get; private set; } = ConfigPlatforms.Default;

    /// <summary>Behaviour of the simulated external services, see the project Doors.</summary>
    public string Outside { get; private set; } = "serves";

    public string Data { get => field ?? (IsDeveloper ? Path.Combine(Folders.Data, "development") : Folders.Data); private set; }
    public string Photos { get; private set; } = Path.Combine(Folders.Cache, "photos");

    /// <summary>Name of a tool that runs instead of the game. Its arguments are in <see cref="ToolArguments"/>.</summary>
    public string? Tool { get; private set; }

    public IReadOnlyList<string> ToolArguments { get; private set; } = [];

    public bool EndsAfterSteps => Shot is not null || Film is not null;

    /// <exception cref="ArgumentException">An option is invalid. The message is written for the user.</exception>
    public static Options Read(string[] args)
    {
        Options read = new();
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            if (Tools.Names.Contains(name))
            {
                read.Tool = name;
                read.ToolArguments = args[(i + 1)..];
                return read;
            }
            if (name == "-params") // an invitation from a store, which is read elsewhere
            {
                i++;
                continue;
            }
            if (name == "--developer")
            {
                read.IsDeveloper = true;
                continue;
            }
            if (i + 1 == args.Length) throw new ArgumentException(name.StartsWith("--", StringComparison.Ordinal)
                ? $"{name} is unknown, or lacks what belongs behind it." : $"What is '{name}'?");
            read.Set(name, args[++i]);
        }
        return read;
    }

    void Set(string name, string value)
    {
        switch (name)
        {
            case "--do": Do = value; break;
            case "--shot": Shot = value; break;
            case "--film": Film = value; break;
            case "--start": Start = value; break;
            case "--hour": Hour = Number(name, value); break;
            case "--size": Size = value.Split('x') is [var width, var height]
                ? new(Number(name, width), Number(name, height)) : throw Wrong(name, value); break;
            case "--seed": Seed = (ulong)Number(name, value); break;
            case "--server": Server = Uri.TryCreate(value, UriKind.Absolute, out var address) ? address : throw Wrong(name, value); break;
            case "--link": Link = value; break;
            case "--platform": Platform = value; break;
            case "--outside": Outside = value; break;
            case "--data": Data = Path.GetFullPath(value); break;
            case "--photos": Photos = Path.GetFullPath(value); break;
            default: throw new ArgumentException($"{name} is unknown.");
        }
    }

    static float Number(string name, string value) =>
        float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw Wrong(name, value);

    static ArgumentException Wrong(string name, string value) => new($"{name} cannot be '{value}'.");
}
