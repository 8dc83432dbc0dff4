using System.Text;

namespace Game;

/// <summary>Writes events to a file, one per line. A file of more than 1 MiB is renamed, and a new one begins.</summary>
/// <param name="folder">Null disables writing.</param>
sealed class EventFile(string? folder)
{
    const long MaxFileSize = 1 << 20; // bytes

    readonly StringBuilder _waiting = new();
    readonly Lock _lock = new();
    bool _isWriting;

    public void Write(DateTimeOffset time, string name, Json parameters)
    {
        if (folder is null) return;
        Json line = new() { ["t"] = time.ToUnixTimeSeconds(), ["event"] = name, ["with"] = parameters };
        lock (_lock)
        {
            _waiting.Append(line).Append('\n');
            if (_isWriting) return;
            _isWriting = true;
        }
        Task.Run(WriteWaiting);
    }

    void WriteWaiting()
    {
        string path = Path.Combine(folder!, "events.log");
        while (DequeuePendingLines() is { Length: > 0 } lines)
        {
            try
            {
                Directory.CreateDirectory(folder!);
                if (new FileInfo(path) is { Exists: true, Length: > MaxFileSize }) File.Move(path, path + ".old", overwrite: true);
                File.AppendAllText(path, lines);
            }
            // losing events is not worth an error message
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        }
    }

    string DequeuePendingLines()
    {
        lock (_lock)
        {
            string lines = _waiting.ToString();
            _waiting.Clear();
            _isWriting = lines != "";
            return lines;
        }
    }
}
