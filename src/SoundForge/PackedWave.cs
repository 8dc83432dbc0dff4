using System.Buffers.Binary;
using System.Numerics;
using System.Security.Cryptography;

namespace SoundForge;

/// <summary>
/// File format for generated sounds, a third of the size of a WAV file. The samples have a slightly lower
/// resolution, which is inaudible. Each sample is stored as the difference from a linear prediction of the last two.
/// </summary>
static class PackedWave
{
    const int Head = 24, Sum = 16, LongestRun = 24, Whole = 20;

    static ReadOnlySpan<byte> Signature => "SND1"u8;

    /// <summary>Number of low bits that are left out. Music hides the resulting noise, surf and rain don't.</summary>
    static int GetDroppedBits(int channels) => channels == 1 ? 3 : 5;

    public static byte[] Pack(Wave wave)
    {
        BitWriter bits = new();
        int coarse = GetDroppedBits(wave.Channels);
        Span<Guess> guesses = [new(), new()];
        for (int i = 0; i < wave.Samples.Length; i++)
        {
            int channel = i % wave.Channels, value = Round(wave.Samples[i]);
            if (channel == 1) value -= Round(wave.Samples[i - 1]); // both channels are nearly the same
            Write(bits, ref guesses[channel], value);
        }
        byte[] file = bits.ToArray();
        Signature.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), wave.Samples.Length * 4 + wave.Channels);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(8), wave.LoopStart);
        return [.. file, .. SHA256.HashData(file)[..Sum]];

        int Round(short sample) => (sample + (1 << (coarse - 1))) >> coarse;
    }

    /// <summary>Returns null if the file is damaged or has another format.</summary>
    public static Wave? Unpack(byte[] file)
    {
        if (file.Length < Head + Sum || !file.AsSpan().StartsWith(Signature)
            || !SHA256.HashData(file.AsSpan(0, file.Length - Sum)).AsSpan(0, Sum).SequenceEqual(file.AsSpan(file.Length - Sum)))
            return null;
        int size = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(4)), channels = size % 4, coarse = GetDroppedBits(channels);
        short[] samples = new short[size / 4];
        BitReader bits = new(file, Head);
        Span<Guess> guesses = [new(), new()];
        int first = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            int value = Read(ref bits, ref guesses[i % channels]);
            if (i % channels == 0) first = value;
            else value += first;
            samples[i] = (short)Math.Clamp(value << coarse, short.MinValue, short.MaxValue);
        }
        return new(channels, samples, BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(8)));
    }

    /// <summary>
    /// Writes a value in Rice code, in which small differences take few bits: the quotient as a number of ones, a zero, and the remainder.
    /// </summary>
    static void Write(BitWriter bits, ref Guess guess, int value)
    {
        int off = value - guess.Next, folded = off << 1 ^ off >> 31, portion = guess.Portion;
        int run = Math.Min(folded >> portion, LongestRun);
        bits.Write((1u << run) - 1, run);
        if (run < LongestRun) bits.Write(0, 1);
        bits.Write((uint)folded, run < LongestRun ? portion : Whole);
        guess.Learn(value, folded);
    }

    static int Read(ref BitReader bits, ref Guess guess)
    {
        int portion = guess.Portion, run = bits.Run(LongestRun);
        int folded = run < LongestRun ? run << portion | (int)bits.Read(portion) : (int)bits.Read(Whole);
        int value = guess.Next + (folded >> 1 ^ -(folded & 1));
        guess.Learn(value, folded);
        return value;
    }

    /// <summary>Predicts the next sample, and adapts the code to the size of the recent errors.</summary>
    struct Guess
    {
        int _last, _before, _wrong;

        public readonly int Next => 2 * _last - _before;
        public readonly int Portion => BitOperations.Log2((uint)(_wrong >> 4) + 1);

        public void Learn(int value, int folded)
        {
            (_before, _last) = (_last, value);
            _wrong += folded - (_wrong >> 4);
        }
    }

    sealed class BitWriter
    {
        readonly List<byte> _bytes = [.. new byte[Head]];
        ulong _open;
        int _count;

        public void Write(uint value, int bits)
        {
            _open |= (value & (1ul << bits) - 1) << _count;
            for (_count += bits; _count >= 8; _count -= 8)
            {
                _bytes.Add((byte)_open);
                _open >>= 8;
            }
        }

        public byte[] ToArray() => [.. _bytes, (byte)_open];
    }

    ref struct BitReader(ReadOnlySpan<byte> bytes, int at)
    {
        readonly ReadOnlySpan<byte> _bytes = bytes;
        int _at = at, _count;
        ulong _open;

        public uint Read(int bits)
        {
            Fill();
            uint value = (uint)(_open & (1ul << bits) - 1);
            Drop(bits);
            return value;
        }

        /// <summary>Reads the number of ones before the next zero.</summary>
        public int Run(int longest)
        {
            Fill();
            int run = Math.Min(BitOperations.TrailingZeroCount(~_open), longest);
            Drop(run < longest ? run + 1 : run);
            return run;
        }

        void Fill()
        {
            for (; _count <= 56 && _at < _bytes.Length; _count += 8) _open |= (ulong)_bytes[_at++] << _count;
        }

        void Drop(int bits)
        {
            _open >>= bits;
            _count -= bits;
        }
    }
}
