using Basics;

namespace Engine;

/// <summary>
/// Something that can be heard. Its length is known before it has been loaded, which happens in the background on first need.
/// </summary>
public sealed class Sound(string name, float seconds, Func<Wave> load)
{
    int _isLoading;

    public string Name { get; } = name;
    public float Seconds { get; } = seconds;

    /// <summary>
    /// How far its pitch may lie off each time it is played, as a part of it. For noises that come again and again, not for music.
    /// </summary>
    public float Variety { get; init; }

    /// <summary>The music makes way for it.</summary>
    public bool Leads { get; init; }

    /// <summary>The music that it arranges, where there are several arrangements.</summary>
    public Piece? Piece { get; init; }

    /// <summary>Null until it has been loaded.</summary>
    internal volatile Wave? Wave;

    public bool IsLoaded => Wave is not null;

    /// <summary>Reads what is no WAV file, where somebody can.</summary>
    public static WaveReader? Others { get; set; }

    /// <summary>Null for what nobody can read.</summary>
    public static Sound? Read(ReadOnlySpan<byte> file) =>
        (Basics.Wave.Read(file) ?? Others?.Invoke(file)) is { } wave ? new("", wave.Seconds, () => wave) { Wave = wave } : null;

    /// <summary>Gets it ready before anybody wants to hear it.</summary>
    public void Load()
    {
        if (Wave is not null || Interlocked.Exchange(ref _isLoading, 1) == 1) return;
        Task.Run(() =>
        {
            try
            {
                Wave = load();
                _isLoading = 0;
            }
            catch (Exception error) // it stays silent: trying again would fail again
            {
                App.Report($"{nameof(Sound)} {Name}", error);
            }
        });
    }

    /// <summary>Frees the memory. It is loaded again when somebody wants to hear it.</summary>
    internal void Unload() => Wave = null;
}

/// <summary>Music of which there are several arrangements, all in the same time.</summary>
/// <param name="Bar">Seconds.</param>
public sealed record Piece(string Name, double Bar);

/// <summary>Null for what it cannot read.</summary>
public delegate Wave? WaveReader(ReadOnlySpan<byte> file);
