namespace Doors.Videos;

/// <summary>Shows videos of companies, and pays for those that are watched.</summary>
public interface IVideoNetwork
{
    bool IsInitialized { get; }

    void Initialize(Action<bool> then);

    /// <param name="place">A game can have several.</param>
    /// <param name="then">Told for which place, and whether there is one now. May be told of others, too.</param>
    void Load(string place, Action<string, bool> then);

    void Show(string place, Action<VideoEnd> then);
}

public enum VideoEnd { Failed, Skipped, Completed, Indeterminate }
