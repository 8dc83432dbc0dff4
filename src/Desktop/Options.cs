using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Game;

namespace Desktop;

/// <summary>What was asked for on the command line.</summary>
sealed record Options
{
    /// <summary>Steps to play, see <see cref="StepPlayer"/>.</summary>
    public string Do { get; private set; } = "";

    /// <summary>A picture after the last step; then the game ends.</summary>
    public string? Shot { get; private set; }

    /// <summary>Twelve frames of the last step; then the game ends.</summary>
    public string? Film { get; private set; }

    /// <summary>A prepared player, kept apart from the player's own data.</summary>
    public string? Start { get; private set; }

    public float? Hour { get; private set; }

    /// <summary>Of the window, in pixels. Steps are always played in the same one.</summary>
    public Vector2? Size { get => field ?? (Do != "" || EndsAfterSteps || Tool is not null ? new(1280, 720) : null); private set; }

    /// <summary>Another one each time, but steps play the same way again.</summary>
    public ulong Seed { get =>
        field != 0 ? field : field = Do == "" && !EndsAfterSteps ? (ulong)Stopwatch.GetTimestamp() : 1; private set; }

    /// <summary>Another server than the one inside.</summary>
    public Uri? Server { get; private set; }

    /// <summary>An invitation or the like, such as "vornhaven://join?promoCode=HOTSAUCE".</summary>
    public string? Link { get; private set; }

    /// <summary>A developer's build: his tools and ways to sign in, and saved games apart from the player's.</summary>
    public bool IsDeveloper { get; private set; }

    /// <summary>The shop or system that a developer's build is for, see <see cref="ConfigPlatforms"/>.</summary>
    public string Platform { get; private set; } = ConfigPlatforms.Default;

    /// <summary>How everything outside behaves, see the project Doors.</summary>
    public string Outside { get; private set; } = "serves";

    public string Data { get => field ?? (IsDeveloper ? Path.Combine(Folders.Data, "development") : Folders.Data); private set; }
    public string Photos { get; private set; } = Path.Combine(Folders.Cache, "photos");

    /// <summary>A tool instead of the game, and what it is told.</summary>
    public string? Tool { get; private set; }

    public IReadOnlyList<string> Words { get; private set; } = [];

    public bool EndsAfterSteps => Shot is not null || Film is not null;

    /// <exception cref="ArgumentException">Says in plain words what is wrong.</exception>
    public static Options Read(string[] args)
    {
        Options read = new();
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            if (Tools.Names.Contains(name))
            {
                read.Tool = name;
                read.Words = args[(i + 1)..];
                return read;
            }
            if (name == "-params") // a friend's invitation through a shop, whose door reads it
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
