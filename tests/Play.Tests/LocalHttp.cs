using System.Net;
using System.Net.Sockets;

namespace Play.Tests;

static class LocalHttp
{
    /// <summary>Starts a listener on a free port of this computer. Returns its address.</summary>
    public static string Start(HttpListener listener)
    {
        using TcpListener door = new(IPAddress.Loopback, 0);
        door.Start();
        string address = $"http://127.0.0.1:{((IPEndPoint)door.LocalEndpoint).Port}";
        door.Stop();
        listener.Prefixes.Add(address + "/");
        listener.Start();
        return address;
    }
}
