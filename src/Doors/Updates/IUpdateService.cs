namespace Doors.Updates;

/// <summary>A phone's shop, which brings the game up to date while it runs.</summary>
public interface IUpdateService
{
    /// <summary>Of the phone. It has been able to do this since 21.</summary>
    int SystemLevel { get; }

    /// <param name="then">Told nothing when the shop cannot say.</param>
    void Ask(Action<UpdateInfo?> then);

    /// <param name="isImmediate">It takes the whole screen until the new version runs. Otherwise it loads beside the game.</param>
    /// <param name="then">It has come back: whether all is loaded, and the name of what went wrong.</param>
    void Start(bool isImmediate, Action<bool, string> then);

    /// <summary>Puts the loaded version in the place of this one, and starts it.</summary>
    /// <param name="then">This one still runs: the name of what went wrong.</param>
    void Complete(Action<string> then);
}

public enum UpdateState
{
    None,
    Available,

    /// <summary>The player has begun one before.</summary>
    UnderWay,
}

/// <param name="Priority">0 to 5. Above 3 it does not wait.</param>
/// <param name="VersionCode">Of the newer version.</param>
public sealed record UpdateInfo(UpdateState State, int Priority = 0,
    int VersionCode = 0, bool AllowsImmediate = false, bool AllowsFlexible = false);
