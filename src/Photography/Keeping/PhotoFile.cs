/*
 * Turns a photo into one zlib-compressed run of bytes and back, so that Album can keep it through
 * PictureFile. Write and Read mirror each other: the stream has no names or tags, so a value added
 * or moved in one must change at the same place in the other. BodyFile shares the array and
 * footprint helpers.
 */
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>Converts photos to bytes and back.</summary>
static class PhotoFile
{
    public static byte[] Pack(Photo photo)
    {
        using MemoryStream file = new();
        using (BinaryWriter writer = new(new ZLibStream(file, CompressionLevel.Fastest))) Write(writer, photo);
        // Only disposing the writer makes the zlib stream write its last bytes. That closes the
        // memory stream, too, but ToArray still works.
        return file.ToArray();
    }

    public static Photo Unpack(NativeBuffer file)
    {
        using BinaryReader reader = new(new ZLibStream(file.Read(), CompressionMode.Decompress));
        return Read(reader);
    }

    static void Write(BinaryWriter writer, Photo photo)
    {
        var sheet = photo.Sheet!;
        writer.Write(sheet.Width);
        writer.Write(sheet.Height);
        writer.Write(sheet.Day(0));
        writer.Write(sheet.Glow(0));
        WriteAll(writer, photo.Pictures);
        WriteAll(writer, photo.Strips);
        writer.Write(photo.Reduction);
        WriteAll(writer, photo.Shadows);
        WriteAll(writer, photo.Lamps);
        writer.Write(photo.Height);
        // Null becomes an empty array, which is just the count 0; Read turns that back into null.
        WriteAll<Vector3>(writer, photo.Smoke is { } smoke ? [smoke] : []);
        writer.Write(photo.Footprint is not null);
        if (photo.Footprint is { } print) Write(writer, print);
    }

    internal static void Write(BinaryWriter writer, Footprint print)
    {
        writer.Write(print.X);
        writer.Write(print.Z);
        writer.Write(print.Width);
        writer.Write(print.Depth);
        WriteAll(writer, print.Sun);
        WriteAll(writer, print.SkyVisibility);
    }

    /// <summary>
    /// Constructor arguments are evaluated first, then the initializers from top to bottom, so
    /// their order here is the order of reading.
    /// </summary>
    static Photo Read(BinaryReader reader) => new(ReadSheet(reader), ReadAll<Picture>(reader))
    {
        Strips = ReadAll<Strip>(reader),
        Reduction = reader.ReadInt32(),
        Shadows = ReadAll<Picture>(reader),
        Lamps = ReadAll<Lamp>(reader),
        Height = reader.ReadSingle(),
        Smoke = ReadAll<Vector3>(reader) is [var smoke] ? smoke : null,
        Footprint = reader.ReadBoolean() ? ReadFootprint(reader) : null,
    };

    internal static Footprint ReadFootprint(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadInt32(), reader.ReadInt32(), ReadAll<byte>(reader), ReadAll<byte>(reader));

    static Sheet ReadSheet(BinaryReader reader)
    {
        Sheet sheet = new(reader.ReadInt32(), reader.ReadInt32());
        reader.BaseStream.ReadExactly(sheet.Day(0));
        reader.BaseStream.ReadExactly(sheet.Glow(0));
        // Has to follow both reads, because the file holds only Day(0) and Glow(0).
        sheet.Shrink();
        return sheet;
    }

    /// <summary>
    /// Stores the number of items, not bytes, and then their raw memory: three Vector3 give a 3 and
    /// 36 bytes. Reordering the fields of T therefore changes the format.
    /// </summary>
    internal static void WriteAll<T>(BinaryWriter writer, T[] items) where T : unmanaged
    {
        writer.Write(items.Length);
        writer.Write(MemoryMarshal.AsBytes<T>(items));
    }

    internal static T[] ReadAll<T>(BinaryReader reader) where T : unmanaged
    {
        var items = new T[reader.ReadInt32()];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }
}
