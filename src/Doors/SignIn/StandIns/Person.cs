using System.Globalization;
using System.Text;

namespace Doors.SignIn;

/// <summary>A user of the simulated services. The same name always gives the same id.</summary>
public sealed record Person(string Name)
{
    /// <summary>Key for signing tokens. It doesn't need to be secret, because only the simulated services accept these tokens.</summary>
    const string SigningKey = "stand-in";

    /// <summary>The user who is signed in on this device.</summary>
    public static Person Owner { get; } = new("Vera Velvet");

    /// <summary>A number that depends on the name.</summary>
    public string Id => Convert.ToInt64(SecureHash.sha256(Name, SigningKey)[..14], 16).ToString(CultureInfo.InvariantCulture);

    public string Email => $"{Id}@people.example";

    /// <summary>Creates a token that identifies this person.</summary>
    /// <param name="client">Program for which the token is valid.</param>
    public string Sign(string client)
    {
        string told = Convert.ToHexStringLower(Encoding.UTF8.GetBytes($"{client}\n{Name}"));
        return $"{told}.{SecureHash.sha256(told, SigningKey)}";
    }

    /// <summary>Reads a token. Person is null if the token was not created by <see cref="Sign"/>.</summary>
    public static (string Client, Person? Person) Read(string? token)
    {
        if (token?.Split('.') is not [var told, var seal] || seal != SecureHash.sha256(told, SigningKey)) return ("", null);
        string[] lines = Encoding.UTF8.GetString(Convert.FromHexString(told)).Split('\n', 2);
        return (lines[0], new(lines[1]));
    }
}
