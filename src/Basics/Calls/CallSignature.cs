using System.Text;

namespace Basics;

/// <summary>
/// Signature of calls. The game and its server combine all parameters into the same text, and hash it with a shared secret.
/// </summary>
public static class CallSignature
{
    /// <summary>Name of the parameter that contains the signature.</summary>
    public const string Name = "__h";

    /// <summary>Name of the parameter that contains the signed text. It is only sent up to a length of <see cref="LongestText"/>.</summary>
    public const string TextName = "__hparams";

    public const int LongestText = 5119; // characters

    const string Platform = "a";

    /// <summary>
    /// Returns the text to sign. Remove the parameters <see cref="Name"/> and <see cref="TextName"/>
    /// first: they would leave empty entries, and the server would calculate a different text.
    /// </summary>
    public static string TextOf(IEnumerable<KeyValuePair<string, string?>> parameters)
    {
        var sorted = parameters.ToArray();
        Array.Sort(sorted, (a, b) => string.CompareOrdinal(a.Key, b.Key)); // independent of the system language
        StringBuilder text = new(sorted.Sum(static field => field.Key.Length + (field.Value?.Length ?? 0) + 2));
        foreach (var (key, value) in sorted)
        {
            if (key != sorted[0].Key) text.Append('&');
            if (key is not (Name or TextName)) text.Append(key).Append('=').Append(value);
        }
        return text.ToString();
    }

    public static string Sign(string text, string secret) => Platform + "::" + SecureHash.sha256(text, secret);
}
