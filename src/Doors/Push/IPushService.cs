namespace Doors.Push;

/// <summary>Brings messages to a phone or a browser while the game sleeps.</summary>
public interface IPushService
{
    /// <param name="known">Told under which address this device can be reached, and again when it has a new one.</param>
    /// <param name="opened">The player has come by one of the messages.</param>
    void Begin(Action<string> known, Action opened);
}
