using System.Text;

namespace Server;

/// <summary>The game's configuration, as clients receive it.</summary>
sealed class Master(string text)
{
    readonly Lazy<string> _fileName = new(() => ContentName.OfMaster(Encoding.UTF8.GetBytes(text)));

    public string Text { get; } = text;
    public string FileName => _fileName.Value;
}
