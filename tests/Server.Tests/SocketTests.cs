/*
 * Opens real WebSocket connections to a TestServer and checks which player hears which live
 * message, and when a connection is closed. A test signs players in over HTTP, gives each a Line,
 * calls Open and then Join, causes something by an HTTP call and reads the next packet. Packets
 * are read strictly in order, so an unexpected one makes a later assertion fail instead of being
 * skipped.
 */
using System.Net.WebSockets;
using System.Text;
using Catalogue;

namespace Server.Tests;

public sealed class SocketTests
{
    [Fact]
    public async Task A_socket_receives_messages_only_for_its_own_player()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        using Line own = new(), strange = new();
        await own.Open(town, player);
        await own.Join(player);
        await strange.Open(town, other);
        await strange.Join(other with { User = player.User }); // the token belongs to another player
        // Neither a room name that begins with a line break nor an object in place of the name may
        // open the room of the other player. The following Join waits for an answer, so both have
        // been processed before the likes are sent.
        await strange.Say(new(SocketPacket.Event, "join_room", "\n" + player.User));
        await strange.Say(new(SocketPacket.Event, "join_room", new Json()));
        await strange.Join(other);
        await town.Call("profilelikes/like", other.Sign(("ouid", player.User)));
        await town.Call("profilelikes/like", player.Sign(("ouid", other.User)));
        Assert.Equal(1, (await own.Next()).Data!["_ls"]!["lc"]!.Whole);
        Assert.Equal("1", (await strange.Next()).Data!["_ls"]!["lc"]!.ToString());
        // Both players have one like, so a message meant for the other player would look the same
        // as the right one. Such a leak shows up here, as a second message.
        Assert.False(await strange.HearsMore());
    }

    [Fact]
    public async Task Players_are_told_when_somebody_joins_or_leaves_their_mob()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        using Line line = new();
        await line.Open(town, player);
        await line.Join(player);
        string code = player.Start["info"]!["mcd"]!.ToString();
        await town.Call("mob/recruit_mobcode", other.Sign(("mcd", code)));
        Assert.Equal([other.User], await ReadFamily());
        await town.Call("mob/remove_mob", other.Sign(("ouid", player.User)));
        Assert.Empty(await ReadFamily());

        // Skips messages without a family section, such as other changes to the same player, and
        // returns the user ids in the first one that has it.
        async Task<IEnumerable<string>> ReadFamily()
        {
            while (true) if ((await line.Next()).Data![ReplySection.Info]?[PlayerInfo.Family] is { } family) return family.Keys;
        }
    }

    [Fact]
    public async Task Only_the_latest_sign_in_receives_live_messages()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        using Line before = new(), now = new();
        await before.Open(town, player);
        await before.Join(player);
        player = await town.SignIn(player.Key);
        // Signing in again with the same device key tells the older socket that it has been
        // replaced.
        Assert.Equal(1, (await before.Next()).Data![ReplySection.SignedInElsewhere]?.Whole);
        await now.Open(town, player);
        await now.Join(player);
        await town.Call("profilelikes/like", other.Sign(("ouid", player.User)));
        Assert.Equal(SocketPacket.Event, (await now.Next()).Kind);
        // The older socket is still open, as it answers the request that HearsMore sends, but the
        // like was not delivered to it.
        Assert.False(await before.HearsMore());
    }

    [Fact]
    public async Task Sockets_that_do_not_answer_pings_are_closed()
    {
        using TestServer town = new(pingEvery: TimeSpan.FromSeconds(1));
        var (gone, here) = (await town.SignIn(), await town.SignIn());
        using Line silent = new(), awake = new();
        await silent.Open(town, gone);
        await awake.Open(town, here);
        for (int pings = 0; pings < 3; pings++)
        {
            Assert.Equal(SocketPacket.Ping, (await awake.Next()).Kind);
            await awake.Say(new(SocketPacket.Pong));
        }
        // Joining shows that the socket that answered its pings still works. The silent one must
        // have received nothing but pings before Read returns null for the closed connection.
        await awake.Join(here);
        while (await silent.Read() is { } packet) Assert.Equal(SocketPacket.Ping, packet.Kind);
    }

    internal sealed class Line : IDisposable
    {
        readonly ClientWebSocket _socket = new();

        public async Task Open(TestServer town, TestClient player)
        {
            // The address of the socket is not fixed: the server tells it in reply to a signed
            // call. The greeting is read here, so that the next packet belongs to whatever the
            // test does next.
            var host = (await town.Call("socket_server/get_host", player.Sign(("src", "first_connect_no_host"))))["host"];
            await _socket.ConnectAsync(new Uri(host!.Text!), CancellationToken.None);
            Assert.Equal(SocketPacket.Open, (await Next()).Kind);
        }

        /// <summary>Returns after the server has processed the message.</summary>
        public async Task Join(TestClient player)
        {
            // The server does not confirm "join_user", not even when it refuses the token. The
            // Connect request after it is answered, and because packets are handled in order, that
            // answer proves that the join has been dealt with.
            await Say(new(SocketPacket.Event, "join_user", new Json { ["us"] = $"{player.User}:{player.Token}" }));
            await Say(new(SocketPacket.Connect));
            Assert.Equal(SocketPacket.Connect, (await Next()).Kind);
        }

        public Task Say(SocketPacket packet) =>
            _socket.SendAsync(Encoding.UTF8.GetBytes(packet.ToString()), WebSocketMessageType.Text,
                endOfMessage: true, CancellationToken.None);

        /// <summary>
        /// Throws if the server has closed the socket, so tests that expect this call Read instead.
        /// </summary>
        public async Task<SocketPacket> Next() => (await Read())!.Value;

        /// <summary>Returns null when the server has closed the socket.</summary>
        public async Task<SocketPacket?> Read()
        {
            // One receive is taken as one packet, so a message has to fit into this buffer.
            byte[] frame = new byte[10_000];
            try
            {
                var part = await _socket.ReceiveAsync(frame, CancellationToken.None);
                return part.MessageType == WebSocketMessageType.Close ? null
                    : SocketPacket.Parse(Encoding.UTF8.GetString(frame, 0, part.Count));
            }
            catch (WebSocketException)
            {
                // A connection that breaks off without a closing handshake counts as closed too.
                return null;
            }
        }

        /// <summary>
        /// Returns true if there is a message from the server. To find out, it sends a request whose answer must be the next message.
        /// </summary>
        public async Task<bool> HearsMore()
        {
            // If this returns true, the message found has been consumed and the answer to this
            // request is still unread.
            await Say(new(SocketPacket.Connect));
            return (await Next()).Kind != SocketPacket.Connect;
        }

        public void Dispose() => _socket.Dispose();
    }
}
