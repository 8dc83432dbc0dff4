using System.Text;

namespace Basics;

/// <summary>
/// How the game signs a call, and how its server checks it: both write all parameters into one text, in one order, and hash it
/// with the secret they share.
/// </summary>
public static class CallSignature
{
    /// <summary>The parameter that carries the signature.</summary>
    public const string Name = "__h";

    /// <summary>The parameter that carries the signed text, if it is no longer than <see cref="LongestText"/>.</summary>
    public const string TextName = "__hparams";

    public const int LongestText = 5119;

    const string Platform = "a";

    /// <summary>
    /// The signed text. The signature and the text itself, if the parameters hold them already, leave an empty place in it; take
    /// them out before signing, or the other side comes to another text.
    /// </summary>
    public static string TextOf(IEnumerable<KeyValuePair<string, string?>> parameters)
    {
        var sorted = parameters.ToArray();
        Array.Sort(sorted, (a, b) => string.CompareOrdinal(a.Key, b.Key)); // the same on every system, whatever its language
        StringBuilder text = new();
        foreach (var (key, value) in sorted)
        {
            if (key != sorted[0].Key) text.Append('&');
            if (key is not (Name or TextName)) text.Append(key).Append('=').Append(value);
        }
        return text.ToString();
    }

    public static string Sign(string text, string secret) => Platform + "::" + SecureHash.sha256(text, secret);
}
