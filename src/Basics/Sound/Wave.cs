/*
 * Holds 16-bit sound in memory and converts it from and to WAV files. Read walks through the
 * chunks of a file, remembers the format and hands the sound data to Decode, which converts bit
 * depth and sample rate and keeps at most two channels. ToFile writes the samples back with a
 * plain header, but without the loop start, so a wave that is read again loops from 0. Positions
 * and lengths count samples per channel, whereas indexes into Samples count both channels.
 */
using System.Buffers.Binary;

namespace Basics;

/// <summary>Uncompressed sound with 44,100 samples per second and channel. The samples of two channels alternate.</summary>
/// <param name="LoopStart">Position at which a loop continues after the end, in samples per channel.</param>
public sealed record Wave(int Channels, short[] Samples, int LoopStart = 0)
{
    public const int Rate = 44100;

    /// <summary>In samples per channel.</summary>
    public int Length => Samples.Length / Channels;

    public float Seconds => Length / (float)Rate;

    /// <summary>Returns the position in a loop after this number of samples has been played.</summary>
    public long At(long passed) =>
        passed < Length || LoopStart >= Length ? passed : LoopStart + (passed - LoopStart) % (Length - LoopStart);

    /// <summary>Reads uncompressed WAV files with all common bit depths and sample rates. Returns null for all other files.</summary>
    public static Wave? Read(ReadOnlySpan<byte> file)
    {
        // The length is checked first, because slicing a shorter span would throw. The file size
        // in bytes 4 to 7 is ignored.
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8)) return null;
        // These stay 0 if the sound data comes before the format, and Decode then returns null.
        int kind = 0, channels = 0, rate = 0, depth = 0;
        for (file = file[12..]; file.Length >= 8;)
        {
            var name = file[..4];
            // A chunk that claims more bytes than are left is cut to the rest, so a truncated file
            // still yields its sound. Comparing as uint keeps sizes above int.MaxValue from
            // turning negative.
            var chunk = file.Slice(8, (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(file[4..]), (uint)file.Length - 8));
            if (name.SequenceEqual("fmt "u8) && chunk.Length >= 16)
            {
                kind = BinaryPrimitives.ReadUInt16LittleEndian(chunk);
                // header of the extensible format
                if (kind == 0xFFFE && chunk.Length >= 26) kind = BinaryPrimitives.ReadUInt16LittleEndian(chunk[24..]);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]);
                rate = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]), int.MaxValue);
                depth = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
            }
            if (name.SequenceEqual("data"u8)) return Decode(chunk, kind, channels, rate, depth);
            // Chunks are padded to an even length: one with 5 bytes takes 8 + 5 + 1 = 14. The
            // minimum covers a missing padding byte at the end of the file.
            file = file[Math.Min(file.Length, 8 + chunk.Length + (chunk.Length & 1))..];
        }
        return null;
    }

    public byte[] ToFile()
    {
        byte[] file = new byte[44 + Samples.Length * 2];
        var head = file.AsSpan();
        "RIFF"u8.CopyTo(head);
        // This size leaves out the first 8 bytes, which are the name and the size itself.
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], file.Length - 8);
        "WAVEfmt "u8.CopyTo(head[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(head[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(head[22..], (short)Channels);
        BinaryPrimitives.WriteInt32LittleEndian(head[24..], Rate);
        // Bytes per second, then bytes per sample of all channels: 176,400 and 4 for stereo.
        BinaryPrimitives.WriteInt32LittleEndian(head[28..], Rate * Channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(head[32..], (short)(Channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(head[34..], 16);
        "data"u8.CopyTo(head[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(head[40..], Samples.Length * 2);
        for (int i = 0; i < Samples.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(head[(44 + i * 2)..], Samples[i]);
        return file;
    }

    static Wave? Decode(ReadOnlySpan<byte> data, int kind, int channels, int rate, int depth)
    {
        // Kind 1 has integer samples, kind 3 floating-point ones.
        bool isKnown = (kind, depth) is (1, 8) or (1, 16) or (1, 24) or (1, 32) or (3, 32);
        if (!isKnown || channels is < 1 or > 8 || rate is < 4000 or > 384_000) return null;
        // An incomplete last frame is dropped. Of more than two channels, the first two are kept.
        int width = depth / 8, frames = data.Length / (width * channels), kept = Math.Min(channels, 2);
        // The product needs a long, since an int would overflow above 48,695 frames. 100 frames at
        // 22,050 Hz become 200.
        var samples = new short[(int)((long)frames * Rate / rate) * kept];
        for (int i = 0; i < samples.Length; i++)
        {
            // The integer division gives all channels of a frame the same position. At 22,050 Hz,
            // output frame 3 lies at 1.5, halfway between the input frames 1 and 2.
            double at = (double)(i / kept) * rate / Rate;
            int before = (int)at, after = Math.Min(before + 1, frames - 1);
            double low = At(data, before, i % kept), high = At(data, after, i % kept);
            // Clamping is needed for floating-point files, which can exceed 1. The factor equals
            // the divisor for 16-bit samples, so these stay unchanged at 44,100 Hz.
            samples[i] = (short)Math.Clamp(Math.Round((low + (high - low) * (at - before)) * 32767), short.MinValue, short.MaxValue);
        }
        return new(kept, samples);

        // Returns a sample scaled to about -1 to 1. The span is a parameter because a local
        // function cannot capture it.
        double At(ReadOnlySpan<byte> data, int frame, int channel)
        {
            var sample = data[((frame * channels + channel) * width)..];
            // Samples of 8 bits are unsigned with silence at 128. For 24 bits, the sign comes from
            // the highest byte, so FF FF FF is -1 before scaling.
            return (kind, depth) switch
            {
                (3, _) => BinaryPrimitives.ReadSingleLittleEndian(sample) is var value && float.IsFinite(value) ? value : 0,
                (_, 8) => (sample[0] - 128) / 128.0,
                (_, 16) => BinaryPrimitives.ReadInt16LittleEndian(sample) / 32767.0,
                (_, 24) => ((sbyte)sample[2] << 16 | sample[1] << 8 | sample[0]) / 8388608.0,
                _ => BinaryPrimitives.ReadInt32LittleEndian(sample) / 2147483648.0,
            };
        }
    }
}
