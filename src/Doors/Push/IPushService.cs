namespace Doors.Push;

/// <summary>Sends messages to a phone or a browser while the game is closed.</summary>
public interface IPushService
{
    /// <param name="known">Receives the push address of this device, and again whenever it changes.</param>
    /// <param name="opened">Called when the player opens the game from a message.</param>
    void Begin(Action<string> known, Action opened);
}
