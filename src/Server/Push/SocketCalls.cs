namespace Server;

/// <param name="host">Returns the address of the sockets, which is known once the server has started.</param>
sealed class SocketCalls(Func<string> host) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["socket_server/get_host"] = new(Access.Player, call => call.Reply["host"] = host());
        // Push notifications for phones are not supported, so that there is nothing to store.
        routes["push/register"] = routes["push/unregister"] = new(Access.Player, static _ => { }, Keeps: false);
    }
}
