namespace Game;

/// <summary>Something that the server told without being asked.</summary>
/// <param name="message">The same as text.</param>
public sealed record SocketResponse(string eventName, string message, Json json);
