namespace Server;

/// <summary>
/// The server's clock, in whole seconds. It starts with the last stored time plus the time that has passed on the
/// device since then. So it never goes back, and keeps running after the device's clock was wrong for a while.
/// </summary>
/// <param name="newest">Time of the last commit in Unix seconds, by this clock.</param>
/// <param name="device">Time of the same commit by the device's clock.</param>
sealed class ServerClock(WorldClock world, long newest, long device)
{
    const long Year = 365 * 24 * 60 * 60;

    readonly long _ahead = newest + Math.Max(0, Passed(world.Device.ToUnixTimeSeconds(), newest, device)) - world.Now.ToUnixTimeSeconds();

    public long Now => world.Now.ToUnixTimeSeconds() + _ahead;

    /// <summary>Current time of the device's clock in Unix seconds, which may be wrong.</summary>
    public long Device => world.Device.ToUnixTimeSeconds();

    /// <summary>
    /// Returns the seconds since the last commit. A difference of more than a year means that the device's clock
    /// was wrong at that time, for example after a power failure. Then the server's own time of the commit is used.
    /// </summary>
    static long Passed(long now, long newest, long device) => now - device > Year ? now - newest : now - device;
}
