/*
 * Builds a PNG in memory from raw pixels: the signature, then a header, one block of compressed
 * pixels and an end mark, in the order that the format demands. Pack filters and compresses the
 * rows, and Add frames each part with its length and checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Photography;

/// <summary>Writes PNG files.</summary>
static class Png
{
    static ReadOnlySpan<byte> Mark => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    static readonly uint[] Sums = [.. Enumerable.Range(0, 256).Select(static i => SumOf((uint)i))];

    /// <param name="pixels">Red, green, blue and opacity, top row first.</param>
    public static byte[] Write(int width, int height, ReadOnlySpan<byte> pixels)
    {
        using MemoryStream file = new();
        file.Write(Mark);
        // The last three bytes stay zero: standard compression and filtering, no interlacing.
        byte[] head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        (head[8], head[9]) = (8, 6); // eight bits per channel, four channels
        Add(file, "IHDR"u8, head);
        Add(file, "IDAT"u8, Pack(width * 4, pixels));
        Add(file, "IEND"u8, []);
        return file.ToArray();
    }

    /// <summary>
    /// Compresses the pixels. Each row is stored as the difference from the one above, which is fast and needs little space.
    /// </summary>
    static byte[] Pack(int row, ReadOnlySpan<byte> pixels)
    {
        const byte Up = 2;
        using MemoryStream packed = new();
        // Has to be disposed before the result is read, because that writes the last compressed
        // data.
        using (ZLibStream stream = new(packed, CompressionLevel.Fastest))
        {
            byte[] line = new byte[row + 1];
            line[0] = Up;
            for (int at = 0; at < pixels.Length; at += row)
            {
                // Differences wrap around: 3 below 5 gives 254, and a reader gets 254 + 5 = 259,
                // which is 3 again. The first row counts as below zeros.
                for (int i = 0; i < row; i++) line[i + 1] = (byte)(pixels[at + i] - (at == 0 ? 0 : pixels[at + i - row]));
                stream.Write(line);
            }
        }
        return packed.ToArray();
    }

    static void Add(Stream file, ReadOnlySpan<byte> name, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(name);
        file.Write(data);
        // The checksum runs on from name to data, but leaves out the length.
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Sum(Sum(uint.MaxValue, name), data));
        file.Write(number);
    }

    static uint Sum(uint sum, ReadOnlySpan<byte> data)
    {
        foreach (byte part in data) sum = Sums[(byte)(sum ^ part)] ^ sum >> 8;
        return sum;
    }

    /// <summary>
    /// Handles one byte bit by bit, lowest first, so that Sum needs only one lookup per byte.
    /// </summary>
    static uint SumOf(uint part)
    {
        for (int bit = 0; bit < 8; bit++) part = (part & 1) != 0 ? part >> 1 ^ 0xEDB88320 : part >> 1;
        return part;
    }
}
