using System.Text;

namespace Models;

/// <summary>
/// A model that was made in another program. The file contains its components one after the other; the textures are separate files.
/// </summary>
/// <param name="FramesCount">Number of frames of the whole model. Each animation also has its own number.</param>
public sealed record ModelFile(IReadOnlyList<AnimatedModelMeshData> Components, int FramesCount)
{
    /// <summary>Maximum size of a file, and minimum size of a component, in bytes.</summary>
    const int Largest = 64 << 20, LeastComponent = 14;

    /// <summary>Throws an exception for invalid text, which would change when it is written again.</summary>
    static readonly UTF8Encoding Texts = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <exception cref="InvalidDataException">The file is damaged, or not a
    /// model file. The message is shown to the user who opens it.</exception>
    public static ModelFile Read(byte[] file)
    {
        if (file.Length > Largest) throw new InvalidDataException($"It is larger than {Largest >> 20} MB.");
        try
        {
            using BinaryReader from = new(new MemoryStream(file), Texts);
            int components = from.ReadInt32();
            _ = from.ReadInt32();
            int frames = from.ReadInt32();
            from.RequireBytes(components, LeastComponent, "components");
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
