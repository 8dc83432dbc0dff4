namespace Server;

/// <summary>
/// The world's time in whole seconds, but never earlier than anything already stored: a device whose clock was set back
/// does not bring buildings back to before they were begun.
/// </summary>
/// <param name="started">When the server was started.</param>
/// <param name="newest">Second in which something was last stored.</param>
sealed class ServerClock(WorldClock world, DateTimeOffset started, long newest)
{
    readonly long _ahead = Math.Max(0, newest - started.ToUnixTimeSeconds());

    public long Now => world.Now.ToUnixTimeSeconds() + _ahead;
}
