using System.Text;

namespace Models;

/// <summary>A model that somebody has made elsewhere: its components, one behind the other. Their textures lie beside the file.</summary>
/// <param name="FramesCount">Of the model as a whole. Each movement has its own.</param>
public sealed record ModelFile(IReadOnlyList<AnimatedModelMeshData> Components, int FramesCount)
{
    /// <summary>Bytes of a file, and of the smallest component.</summary>
    const int Largest = 64 << 20, LeastComponent = 14;

    /// <summary>A text that is none would not come out as it went in.</summary>
    static readonly UTF8Encoding Texts = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <exception cref="InvalidDataException">It is no model file, or a damaged one. Its message is for whoever opens it.</exception>
    public static ModelFile Read(byte[] file)
    {
        if (file.Length > Largest) throw new InvalidDataException($"It is larger than {Largest >> 20} MB.");
        try
        {
            using BinaryReader from = new(new MemoryStream(file), Texts);
            int components = from.ReadInt32();
            _ = from.ReadInt32();
            int frames = from.ReadInt32();
            from.NeedRoom(components, LeastComponent, "components");
            List<AnimatedModelMeshData> all = [];
            for (int i = 0; i < components; i++)
            {
                AnimatedModelMeshData component = new();
                component.Read(from);
                all.Add(component);
            }
            return new(all, frames);
        }
        catch (EndOfStreamException error)
        {
            throw new InvalidDataException("It ends in the middle.", error);
        }
        catch (Exception error) when (error is FormatException or ArgumentException or IOException)
        {
            throw new InvalidDataException("One of its names is no text.", error);
        }
    }

    public byte[] Write()
    {
        using MemoryStream file = new();
        using BinaryWriter to = new(file, Texts);
        to.Write(Components.Count);
        to.Write(0);
        to.Write(FramesCount);
        foreach (var component in Components) component.Write(to);
        return file.ToArray();
    }
}
