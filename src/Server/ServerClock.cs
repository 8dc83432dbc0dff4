namespace Server;

/// <summary>
/// The world's time in whole seconds, but never earlier than anything already stored: a device whose clock was set back
/// does not bring buildings back to before they were begun.
/// </summary>
sealed class ServerClock(WorldClock world, long newest)
{
    readonly long _ahead = Math.Max(0, newest - world.Now.ToUnixTimeSeconds());

    public long Now => world.Now.ToUnixTimeSeconds() + _ahead;
}
