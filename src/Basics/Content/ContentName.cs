using System.Security.Cryptography;

namespace Basics;

/// <summary>Names that are calculated from the content of a file, so that a name always refers to the same content.</summary>
public static class ContentName
{
    /// <summary>Returns the name for a part of the configuration.</summary>
    /// <param name="body">Encoded in UTF-8.</param>
    public static string OfMaster(ReadOnlySpan<byte> body) => $"s/d/{Convert.ToHexStringLower(SHA256.HashData(body))[..16]}.json";
}
