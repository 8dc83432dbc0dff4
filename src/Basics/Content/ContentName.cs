using System.Security.Cryptography;

namespace Basics;

/// <summary>Names that come from what is in a file, so that one name always stands for the same content.</summary>
public static class ContentName
{
    /// <summary>Of a part of the configuration.</summary>
    /// <param name="body">In UTF-8.</param>
    public static string OfMaster(ReadOnlySpan<byte> body) => $"s/d/{Convert.ToHexStringLower(SHA256.HashData(body))[..16]}.json";
}
