namespace Game;

/// <summary>A message that the server has sent over the socket.</summary>
/// <param name="message">The content of <paramref name="json"/> as text.</param>
public sealed record SocketResponse(string eventName, string message, Json json);
