namespace Server;

/// <param name="host">Where the sockets are; known once the server listens.</param>
sealed class SocketCalls(Func<string> host) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["socket_server/get_host"] = new(Access.Player, call => call.Reply["host"] = host());
        // Whoever sleeps is written to through the maker of his phone. This server knows none, and so it keeps no addresses.
        routes["push/register"] = routes["push/unregister"] = new(Access.Player, static _ => { }, Keeps: false);
    }
}
