namespace Server;

/// <param name="host">Where the sockets are; known once the server listens.</param>
sealed class SocketCalls(Func<string> host) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes) =>
        routes["socket_server/get_host"] = new(Access.Player, call => call.Reply["host"] = host());
}
