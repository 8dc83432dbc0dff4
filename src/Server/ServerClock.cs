namespace Server;

/// <summary>
/// The time in the saved games, in whole seconds. It goes on from where it was stored by as much as has passed on the device since:
/// nothing happens before it was begun, and a clock that was wrong once does not make time stand still afterwards.
/// </summary>
/// <param name="newest">Second in which something was last stored, by this clock.</param>
/// <param name="device">The same moment by the device's own.</param>
sealed class ServerClock(WorldClock world, long newest, long device)
{
    const long Year = 365 * 24 * 60 * 60;

    readonly long _ahead = newest + Math.Max(0, Passed(world.Device.ToUnixTimeSeconds(), newest, device)) - world.Now.ToUnixTimeSeconds();

    public long Now => world.Now.ToUnixTimeSeconds() + _ahead;

    /// <summary>What the device's clock says at the moment, right or wrong.</summary>
    public long Device => world.Device.ToUnixTimeSeconds();

    /// <summary>
    /// A clock without power begins in the year in which it was made: the way back from there is no time that has passed.
    /// </summary>
    static long Passed(long now, long newest, long device) => now - device > Year ? now - newest : now - device;
}
