using System.Security.Cryptography;

namespace Basics;

/// <summary>Hashes as lower-case hexadecimal digits.</summary>
public static class SecureHash
{
    /// <summary>Returns an HMAC-SHA256 in which the text is the key and the secret is the message.</summary>
    public static string sha256(string str, string key) => ToHexString(HMACSHA256.HashData(ToAscii(str), ToAscii(key)));

    public static string ToHexString(byte[] bytes) => Convert.ToHexStringLower(bytes);

    /// <summary>
    /// Replaces each other character by a single "?", even if it consists of two UTF-16 code units. <c>Encoding.ASCII</c> would write two.
    /// </summary>
    static ReadOnlySpan<byte> ToAscii(string text)
    {
        byte[] bytes = new byte[text.Length];
        int length = 0;
        foreach (var letter in text.EnumerateRunes()) bytes[length++] = letter.IsAscii ? (byte)letter.Value : (byte)'?';
        return bytes.AsSpan(0, length);
    }
}
