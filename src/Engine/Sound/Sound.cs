using Basics;

namespace Engine;

/// <summary>
/// A sound or a track of music. Its duration is known in advance. The samples are loaded in the background when they are first needed.
/// </summary>
public sealed class Sound(string name, float seconds, Func<Wave> load)
{
    int _isLoading;

    public string Name { get; } = name;
    public float Seconds { get; } = seconds;

    /// <summary>Maximum random change in pitch for each playback, as a fraction. For frequent noises, not for music.</summary>
    public float Variety { get; init; }

    /// <summary>Turns the music down while this sound plays.</summary>
    public bool Leads { get; init; }

    /// <summary>The piece of which this track is an arrangement. Null if there is only one arrangement.</summary>
    public Piece? Piece { get; init; }

    /// <summary>The samples. Null until they are loaded.</summary>
    internal volatile Wave? Wave;

    public bool IsLoaded => Wave is not null;

    /// <summary>Decoder for all formats except WAV. Null if there is none.</summary>
    public static WaveReader? Others { get; set; }

    /// <summary>Returns null if the format is not supported.</summary>
    public static Sound? Read(ReadOnlySpan<byte> file) =>
        (Basics.Wave.Read(file) ?? Others?.Invoke(file)) is { } wave ? new("", wave.Seconds, () => wave) { Wave = wave } : null;

    /// <summary>Loads the samples in the background, if they are not loaded yet.</summary>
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
            catch (Exception error) // the sound stays silent: another attempt would fail too
            {
                App.Report($"{nameof(Sound)} {Name}", error);
            }
        });
    }

    /// <summary>Frees the memory. The samples are loaded again when the sound is played.</summary>
    internal void Unload() => Wave = null;
}

/// <summary>A piece of music with several arrangements that have the same timing.</summary>
/// <param name="Bar">Duration of a bar in seconds.</param>
public sealed record Piece(string Name, double Bar);

/// <summary>Decodes an audio file. Returns null if the format is not supported.</summary>
public delegate Wave? WaveReader(ReadOnlySpan<byte> file);
