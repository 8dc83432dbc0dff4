namespace Game;

/// <summary>Log of the latest messages, which is included in error reports.</summary>
public static class UtilLog
{
    /// <summary>
    /// Number of messages that are kept when the log is shortened, and number of characters that are kept at each end of a long message.
    /// </summary>
    const int Shortest = 50, LongestHalf = 100;

    static Journal It => Launch.instance.GetOrCreate(static () => new Journal());

    extension(Util)
    {
        /// <summary>Raised after each new message.</summary>
        public static ref Signal OnEventTrigger => ref It.OnEventTrigger;

        public static void Log(object? message) => Add("INFO", "LOG", message);
        public static void LogWarning(object? message) => Add("WARNING", "WARNING", message);
        public static void LogError(object? message) => Add("ERROR", "ERROR", message);

        /// <summary>Returns the oldest messages in the log, without quotation marks; a JSON null if there are none.</summary>
        public static Json GetLogsJSON()
        {
            Json lines = new();
            foreach (string line in It.Lines.Take(Shortest + 1)) lines.Add(new(line.Replace("\"", "", StringComparison.Ordinal)));
            return lines;
        }
    }

    static void Add(string kind, string shownKind, object? message)
    {
        if (__Config.IS_DEV_BUILD) Console.WriteLine($"QVX_{shownKind}: {message}");
        string line = $"{kind}: {message}";
        It.Lines.Add(line.Length <= 2 * LongestHalf ? line : $"{line[..LongestHalf]}....{line[^LongestHalf..]}");
        if (It.Lines.Count > 2 * Shortest) It.Lines.RemoveRange(0, It.Lines.Count - Shortest);
        It.OnEventTrigger.Raise();
    }

    sealed class Journal
    {
        public List<string> Lines { get; } = [];
        public Signal OnEventTrigger = new(once: true);
    }
}
