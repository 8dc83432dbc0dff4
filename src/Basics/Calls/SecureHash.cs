using System.Security.Cryptography;

namespace Basics;

/// <summary>Hashes as hexadecimal digits in small letters.</summary>
public static class SecureHash
{
    /// <summary>A keyed hash in which the text is the key and the secret is the message.</summary>
    public static string sha256(string str, string key) => ToHexString(HMACSHA256.HashData(ToAscii(str), ToAscii(key)));

    public static string ToHexString(byte[] bytes) => Convert.ToHexStringLower(bytes);

    /// <summary>
    /// Any other letter counts as "?", also one that takes two places in a text, for which the system's own encoding writes two.
    /// </summary>
    static byte[] ToAscii(string text)
    {
        byte[] bytes = new byte[text.Length];
        int length = 0;
        foreach (var letter in text.EnumerateRunes()) bytes[length++] = letter.IsAscii ? (byte)letter.Value : (byte)'?';
        return bytes[..length];
    }
}
