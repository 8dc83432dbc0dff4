using System.Net.WebSockets;
using System.Text;

namespace Server.Tests;

public sealed class SocketTests
{
    [Fact]
    public async Task A_signed_in_player_gets_a_socket()
    {
        using Town town = new();
        var player = await town.SignIn();
        string host = (await town.Call("socket_server/get_host", player.Sign(("src", "first_connect_no_host"))))["host"]!.Text!;
        using Line line = new();
        await line.Open(host);
        Assert.Equal(SocketPacket.Open, (await line.Next())!.Value.Kind);
        await line.Say(new(SocketPacket.Connect));
        Assert.Equal(SocketPacket.Connect, (await line.Next())!.Value.Kind);
        await line.Say(new(SocketPacket.Event, "join_user", new Json { ["us"] = $"{player.User}:{player.Token}" }));
        await line.Say(new(SocketPacket.Event, "join_room", "profile_comments:7"));
    }

    sealed class Line : IDisposable
    {
        readonly ClientWebSocket _socket = new();

        public Task Open(string host) => _socket.ConnectAsync(new Uri(host), CancellationToken.None);

        public Task Say(SocketPacket packet) =>
            _socket.SendAsync(Encoding.UTF8.GetBytes(packet.ToString()), WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None);

        public async Task<SocketPacket?> Next()
        {
            byte[] frame = new byte[10_000];
            var part = await _socket.ReceiveAsync(frame, CancellationToken.None);
            return SocketPacket.Parse(Encoding.UTF8.GetString(frame, 0, part.Count));
        }

        public void Dispose() => _socket.Dispose();
    }
}
