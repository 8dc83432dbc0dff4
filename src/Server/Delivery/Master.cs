using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>The game's configuration, as it is handed out. Its name comes from what is in it, so one name always stands for the same content.</summary>
sealed class Master(string text)
{
    readonly Lazy<string> _fileName = new(() => $"s/d/{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16]}.json");

    public string Text { get; } = text;
    public string FileName => _fileName.Value;
}
