/*
 * Recognizes the format by the first bytes, lets raylib decode it and returns a managed copy of
 * the 16-bit samples.
 */
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Decodes MP3 and Ogg files.</summary>
static unsafe class Decoder
{
    /// <summary>Returns null if the file has another format or is damaged.</summary>
    public static Basics.Wave? Read(ReadOnlySpan<byte> file)
    {
        if (Kind(file) is not { } kind) return null;
        var wave = RL.LoadWaveFromMemory(kind, file.ToArray());
        if (!RL.IsWaveValid(wave)) return null;
        int channels = (int)Math.Min(wave.Channels, 2);
        RL.WaveFormat(ref wave, Basics.Wave.Rate, 16, channels);
        // The count is per channel: 1000 in stereo means 2000 values.
        short[] samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * channels).ToArray();
        RL.UnloadWave(wave);
        return new(channels, samples);
    }

    /// <summary>
    /// Without an ID3 tag, an MP3 starts with a frame header, whose first eleven bits are set.
    /// </summary>
    static string? Kind(ReadOnlySpan<byte> file) =>
        file.StartsWith("OggS"u8) ? ".ogg" : file.StartsWith("ID3"u8) || file is [0xFF, >= 0xE0, ..] ? ".mp3" : null;
}
