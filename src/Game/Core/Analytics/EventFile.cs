using System.Text;

namespace Game;

/// <summary>One event a line. The file of before is kept when a new one begins.</summary>
/// <param name="folder">Null: nothing is written.</param>
sealed class EventFile(string? folder)
{
    const long Full = 1 << 20;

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
        while (TakeWaiting() is { Length: > 0 } lines)
        {
            try
            {
                Directory.CreateDirectory(folder!);
                if (new FileInfo(path) is { Exists: true, Length: > Full }) File.Move(path, path + ".old", overwrite: true);
                File.AppendAllText(path, lines);
            }
            // notes are not worth a word to the player
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        }
    }

    string TakeWaiting()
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
