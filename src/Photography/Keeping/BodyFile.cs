using System.IO.Compression;
using static Photography.PhotoFile;

namespace Photography;

/// <summary>
/// Stores prepared 3D models on disk, like photographs. Building one takes
/// ten times as long as loading it, and leaves a hundred megabytes behind.
/// </summary>
static class BodyFile
{
    /// <summary>Loads a model, or builds it if it is not on disk.</summary>
    /// <param name="rest">See <see cref="ModelMesh.Of"/>.</param>
    public static ModelMesh Load(string folder, Kind kind, Kind rest) =>
        Read(folder, kind, rest) ?? Build(PathOf(folder, kind), IdOf(kind, rest), kind, rest, isForLater: false);

    /// <summary>Returns null if the model has to be built first.</summary>
    /// <param name="rest">See <see cref="ModelMesh.Of"/>.</param>
    public static ModelMesh? Read(string folder, Kind kind, Kind rest)
    {
        using var kept = PictureFile.Read(PathOf(folder, kind), IdOf(kind, rest));
        return kept is null ? null : Unpack(kept);
    }

    /// <summary>Called if the model will be needed soon. If it is not on disk, it is built on the current thread only.</summary>
    /// <param name="rest">See <see cref="ModelMesh.Of"/>.</param>
    public static void Prepare(string folder, Kind kind, Kind rest)
    {
        var (path, id) = (PathOf(folder, kind), IdOf(kind, rest));
        using var kept = PictureFile.Read(path, id);
        if (kept is null) Build(path, id, kind, rest, isForLater: true).Dispose();
    }

    static string PathOf(string folder, Kind kind) => Path.Combine(folder, $"{kind.Name.Replace('/', '-')}.body");

    static PictureId IdOf(Kind kind, Kind rest) =>
        new($"body {kind.Name} {rest.Name} {kind.FrameCount} {kind.Moves} {kind.HasFixedBase}", kind.Make.Method.Module, hash =>
        {
            var make = kind.MakeCloseUp ?? kind.Make;
            hash.Append(make(0));
            hash.Append((rest.MakeCloseUp ?? rest.Make)(0));
            if (kind.FrameCount > 1) hash.Append(make(0.3f)); // two phases are enough to notice that a movement has changed
        });

    static ModelMesh Build(string path, PictureId id, Kind kind, Kind rest, bool isForLater)
    {
        var plan = ModelMesh.Of(kind, rest, isForLater);
        PictureFile.Write(path, id, Pack(plan));
        return plan;
    }

    static byte[] Pack(ModelMesh plan)
    {
        using MemoryStream file = new(plan.Room.Bytes.Length);
        using (BinaryWriter writer = new(new ZLibStream(file, CompressionLevel.Fastest)))
        {
            WriteAll(writer, plan.Corners);
            WriteAll(writer, plan.Triangles);
            WriteAll<BodyPart>(writer, [.. plan.Parts]);
            WriteAll<BodyPart>(writer, [.. plan.Casters]);
            writer.Write(plan.Places.Length);
            writer.Write(plan.Room.Bytes);
            writer.Write(plan.PoseCount);
            WriteAll(writer, plan.Outline);
            Write(writer, plan.Footprint);
            writer.Write(plan.Turn);
        }
        return file.ToArray();
    }

    static ModelMesh Unpack(NativeBuffer file)
    {
        using BinaryReader reader = new(new ZLibStream(file.Read(), CompressionMode.Decompress));
        return new() // in the order in which it was written
        {
            Corners = ReadAll<BodyCorner>(reader), Triangles = ReadAll<ushort>(reader),
            Parts = [.. ReadAll<BodyPart>(reader)], Casters = [.. ReadAll<BodyPart>(reader)],
            Room = ReadPlaces(reader), PoseCount = reader.ReadInt32(), Outline = ReadAll<Vector2>(reader),
            Footprint = ReadFootprint(reader), Turn = reader.ReadSingle(),
        };
    }

    static NativeBuffer ReadPlaces(BinaryReader reader)
    {
        var room = ModelMesh.RoomFor(reader.ReadInt32());
        reader.BaseStream.ReadExactly(room.Bytes);
        return room;
    }
}
