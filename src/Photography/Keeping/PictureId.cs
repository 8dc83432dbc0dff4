using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Photography;

/// <summary>
/// Identifies a stored picture by its subject, its perspective and the code that took it. As long as the
/// code of the models is the same, they don't have to be built to know that they are unchanged. After a
/// change of the code, they are built once, and those that are still the same keep their pictures.
/// </summary>
/// <param name="title">Distinguishes a picture from all others.</param>
/// <param name="maker">The module that contains the code of the models.</param>
/// <param name="write">Adds everything visible to a hash. It may have to build the models for this.</param>
sealed class PictureId(string title, Module maker, Action<IncrementalHash> write)
{
    /// <summary>Number of bytes in each of the three hashes.</summary>
    public const int Length = SHA256.HashSizeInBytes;

    /// <summary>
    /// Identifies the way in which pictures are taken. All of it is defined by this
    /// project, except for the camera angle of the hood and the colours of its night.
    /// </summary>
    internal static readonly string RendererId = string.Create(CultureInfo.InvariantCulture,
        $"{IdOf(typeof(PictureId).Module)} {Iso.Right} {Iso.Up} {Iso.ToEye} {Daylight.Night.Tint}");

    byte[]? _model;

    /// <summary>Hash of the subject and of the way in which pictures are taken.</summary>
    public byte[] Title { get; } = Hash($"{title} {RendererId}");

    /// <summary>Hash of the compiled code that creates the models.</summary>
    public byte[] Code { get; } = Hash($"{IdOf(typeof(ModelBuilder).Module)} {IdOf(maker)}");

    /// <summary>Hash of the models themselves. They have to be built to calculate it.</summary>
    public byte[] Model => _model ??= HashOfModels();

    static Guid IdOf(Module module) => module.ModuleVersionId;

    static byte[] Hash(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));

    byte[] HashOfModels()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        write(hash);
        return hash.GetHashAndReset();
    }
}

static class ModelSums
{
    public static void Append(this IncrementalHash hash, ModelBuilder kit)
    {
        hash.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(kit.Vertices)));
        hash.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(kit.Lamps)));
    }
}
