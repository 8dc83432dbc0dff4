namespace Doors.Updates;

/// <summary>App store of a phone that can update the game while it runs.</summary>
public interface IUpdateService
{
    /// <summary>API level of the phone. Updates within the game require at least 21.</summary>
    int SystemLevel { get; }

    /// <param name="then">Receives null if the store has no information.</param>
    void Ask(Action<UpdateInfo?> then);

    /// <param name="isImmediate">True shows the update on the whole screen until
    /// the new version starts. False downloads it in the background.</param>
    /// <param name="then">Called when the store returns to the game: whether the download is complete, and the name of the error.</param>
    void Start(bool isImmediate, Action<bool, string> then);

    /// <summary>Installs the downloaded version and starts it.</summary>
    /// <param name="then">Called only if the installation has failed, with the name of the error.</param>
    void Complete(Action<string> then);
}

public enum UpdateState
{
    None,
    Available,

    /// <summary>The player has already started an update.</summary>
    UnderWay,
}

/// <param name="Priority">From 0 to 5. Updates with 4 or 5 are urgent.</param>
/// <param name="VersionCode">Of the new version.</param>
public sealed record UpdateInfo(UpdateState State, int Priority = 0,
    int VersionCode = 0, bool AllowsImmediate = false, bool AllowsFlexible = false);
