using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Basics;

/// <summary>Notation of escaped characters: "\x41" for UTF8, and "\u0041" for the others.</summary>
public enum UTFEncodeFormat { UTF8, UTF16, UTF32 }

public static partial class Util
{
    const string EscapedInAddresses = "@&;:<>=?\"'/\\!#%+$,{}|^[]`";

    public static string Base64Encode(string inputText) => Convert.ToBase64String(Encoding.UTF8.GetBytes(inputText));

    public static string Base64Decode(string encodedText) => Encoding.UTF8.GetString(Convert.FromBase64String(encodedText));

#pragma warning disable CA5351 // only used as a fingerprint, not for security
    /// <summary>Returns the hash of the text in ASCII, such as "90-01-50-…".</summary>
    public static string MD5(string str) => BitConverter.ToString(System.Security.Cryptography.MD5.HashData(Encoding.ASCII.GetBytes(str)));
#pragma warning restore CA5351

    /// <summary>
    /// Decodes a text of a player or of the server. Escaped letters become letters, and a written "\n" becomes a line break.
    /// </summary>
    public static string? DecodeEncodedNonAsciiCharacters(string? value) =>
        value is null ? null : EscapedLetter()
            .Replace(WebUtility.UrlDecode(value),
                static found => ((char)ushort.Parse(found.ValueSpan[2..], NumberStyles.HexNumber, CultureInfo.InvariantCulture)).ToString())
            .Replace("\\n", "\r\n", StringComparison.Ordinal);

    /// <summary>
    /// Replaces each part between two escape marks by the character with this hexadecimal code, if the code has at most 16 bits.
    /// </summary>
    public static string ConvertUTFtoUnicode(string utfString, UTFEncodeFormat encodeFormat) =>
        string.Concat(utfString.Split(encodeFormat == UTFEncodeFormat.UTF8 ? "\\x" : "\\u").Select(static piece =>
            ushort.TryParse(piece, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out ushort letter)
                ? ((char)letter).ToString() : piece));

    /// <summary>Returns the flag emoji for a country code such as "US".</summary>
    public static string GetCountryFlagEmojiFromCode(string? countryCode) =>
        string.Concat((countryCode ?? "").Take(2)
            .Select(static letter => char.ConvertFromUtf32(char.ToUpperInvariant(letter) - 'A' + 0x1F1E6)));

    /// <summary>Escapes a text for the subject or the body of an e-mail link.</summary>
    public static string FliterEscapeURL(string url)
    {
        StringBuilder escaped = new(url.Length);
        foreach (byte letter in Encoding.UTF8.GetBytes(url))
        {
            if (letter is <= 32 or > 126 || EscapedInAddresses.Contains((char)letter))
                escaped.Append(CultureInfo.InvariantCulture, $"%{letter:x2}");
            else escaped.Append((char)letter);
        }
        return escaped.ToString();
    }

    /// <summary>
    /// Returns the format id, a new initialisation vector, and the encrypted data, which is padded with zeros to whole blocks.
    /// </summary>
    /// <param name="key">16, 24 or 32 characters.</param>
    public static byte[] Rijndael_Encrypt(byte[] data, string key, string formatID)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return [.. Encoding.UTF8.GetBytes(formatID), .. aes.IV, .. aes.EncryptCbc(data, aes.IV, PaddingMode.Zeros)];
    }

    /// <summary>
    /// Returns the decrypted data including the zeros at its end, or an empty array if the data begins with another format id.
    /// </summary>
    public static byte[] Rijndael_Decrypt(byte[] storeBytes, string key, string formatID)
    {
        byte[] tag = Encoding.UTF8.GetBytes(formatID);
        if (!storeBytes.AsSpan().StartsWith(tag)) return [];
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        int start = tag.Length + aes.IV.Length;
        return aes.DecryptCbc(storeBytes.AsSpan(start), storeBytes.AsSpan(tag.Length..start), PaddingMode.None);
    }

    [GeneratedRegex(@"\\u[0-9a-fA-F]{4}")]
    private static partial Regex EscapedLetter();
}
