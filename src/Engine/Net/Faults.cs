using System.Net.WebSockets;

namespace Engine;

/// <summary>What went wrong on the way to a server, in the few plain words that logs count by.</summary>
static class Faults
{
    public static string Tell(Exception error) => error switch
    {
        OperationCanceledException => "timed out",
        HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => "unknown host",
        HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError } => "cannot connect",
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } => "no secure connection",
        WebSocketException { InnerException: HttpRequestException inner } => Tell(inner),
        HttpRequestException or HttpIOException or WebSocketException => "connection lost",
        UriFormatException or InvalidOperationException or NotSupportedException or ArgumentException => "bad address",
        _ => error.Message,
    };
}
