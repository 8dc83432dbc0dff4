using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Photography;

/// <summary>
/// What a kept picture shows: of which thing, from where, taken by which code. Models that nobody has compiled anew need not be
/// built to know whether they are still the same; after a change of the code they are, and those that came out the same keep
/// their pictures.
/// </summary>
/// <param name="title">Tells one picture from all others.</param>
/// <param name="maker">Where the models come from.</param>
/// <param name="write">Adds all that is seen to a sum. It may have to build the models for that.</param>
sealed class PictureId(string title, Module maker, Action<IncrementalHash> write)
{
    /// <summary>Bytes of each of the three parts.</summary>
    public const int Length = SHA256.HashSizeInBytes;

    /// <summary>
    /// This project holds everything that turns a model into a picture, but for the view of the hood and the colours of its
    /// night.
    /// </summary>
    internal static readonly string Way = string.Create(CultureInfo.InvariantCulture,
        $"{IdOf(typeof(PictureId).Module)} {Iso.Right} {Iso.Up} {Iso.ToEye} {Daylight.Night.Tint}");

    byte[]? _model;

    /// <summary>Another one for each picture, and for each change in how pictures are taken.</summary>
    public byte[] Title { get; } = Hash($"{title} {Way}");

    /// <summary>Another one whenever the code of the models was compiled anew with a change.</summary>
    public byte[] Code { get; } = Hash($"{IdOf(typeof(Kit).Module)} {IdOf(maker)}");

    /// <summary>Another one for each change of the models. It takes as long as to build them.</summary>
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
    public static void Append(this IncrementalHash hash, Kit kit)
    {
        hash.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(kit.Vertices)));
        hash.AppendData(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(kit.Lamps)));
    }
}
