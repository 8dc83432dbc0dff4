using System.Globalization;
using System.Text;

namespace Doors.SignIn;

/// <summary>Somebody whom stand-ins know. The same name is the same person, also tomorrow.</summary>
public sealed record Person(string Name)
{
    /// <summary>Of tokens. It need not be a secret: nobody but stand-ins believes them.</summary>
    const string Seal = "stand-in";

    /// <summary>Whoever is signed in on this device.</summary>
    public static Person Owner { get; } = new("Vera Velvet");

    /// <summary>Some digits.</summary>
    public string Id => Convert.ToInt64(SecureHash.sha256(Name, Seal)[..14], 16).ToString(CultureInfo.InvariantCulture);

    public string Email => $"{Id}@people.example";

    /// <summary>Tells a program who this is.</summary>
    /// <param name="client">The program for which it was made.</param>
    public string Sign(string client)
    {
        string told = Convert.ToHexStringLower(Encoding.UTF8.GetBytes($"{client}\n{Name}"));
        return $"{told}.{SecureHash.sha256(told, Seal)}";
    }

    /// <summary>Nobody for a token that no stand-in has made.</summary>
    public static (string Client, Person? Person) Read(string? token)
    {
        if (token?.Split('.') is not [var told, var seal] || seal != SecureHash.sha256(told, Seal)) return ("", null);
        string[] lines = Encoding.UTF8.GetString(Convert.FromHexString(told)).Split('\n', 2);
        return (lines[0], new(lines[1]));
    }
}
