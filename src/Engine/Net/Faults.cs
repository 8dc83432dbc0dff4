/*
 * Supplies the reason texts that Http puts into an Answer and Socket raises as Error, chosen by
 * exception type alone.
 */
using System.Net.WebSockets;

namespace Engine;

/// <summary>Converts network errors to short fixed texts, by which logs can be grouped.</summary>
static class Faults
{
    /// <summary>
    /// The first match wins, so specific HttpRequestErrors must precede the general "connection
    /// lost". A WebSocketException wrapping a failed name lookup recurses and gives "unknown host".
    /// Read's "answer too large" reaches the last case unchanged.
    /// </summary>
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
