namespace Doors.Videos;

/// <summary>Advertising network that rewards the player for watching videos.</summary>
public interface IVideoNetwork
{
    bool IsInitialized { get; }

    void Initialize(Action<bool> then);

    /// <param name="place">Name of the ad placement. A game can have several.</param>
    /// <param name="then">Receives the name of a placement and whether a video
    /// is available there. May also be called for other placements.</param>
    void Load(string place, Action<string, bool> then);

    void Show(string place, Action<VideoEnd> then);
}

public enum VideoEnd { Failed, Skipped, Completed, Indeterminate }
