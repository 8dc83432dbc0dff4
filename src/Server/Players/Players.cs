using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>All players: those who have signed in on this server, and the residents.</summary>
/// <param name="begin">Name of the prepared player whose state new players receive.</param>
sealed class Players(RecordStore shared, GameContent authored, Neighbours neighbours, string begin)
{
    const string Newest = "user";
    const long FirstId = 1_000_001;

    readonly Dictionary<string, Player> _players = [];
    readonly Beginnings _beginnings = new(authored);
    readonly Rows<long> _numbers = shared.Numbers("number");

    /// <summary>Returns null if there is no player with this id.</summary>
    public Player? this[string id]
    {
        get
        {
            if (_players.TryGetValue(id, out var player)) return player;
            if (!long.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out long number)
                || number < FirstId || number > _numbers[Newest]) return neighbours[id];
            player = _players[id] = new(id, shared.ForOwner(id), authored.Items);
            player.Info.Computed = new([PlayerInfo.Family],
                (key, stored) => key == PlayerInfo.Family ? Relationships.Of(player, other => this[other], authored.Items) : stored,
                static (_, value) => value);
            return player;
        }
    }

    public IEnumerable<Player> All => Real.Concat(neighbours.All);

    /// <summary>Players who have signed in on this server, without the residents.</summary>
    public IEnumerable<Player> Real =>
        Enumerable.Range(0, (int)Math.Max(0, _numbers[Newest] - FirstId + 1))
            .Select(index => this[(FirstId + index).ToString(CultureInfo.InvariantCulture)]!);

    /// <summary>Returns the player with this mob code, or null.</summary>
    public Player? FindByCode(string code) => All.FirstOrDefault(player => player.Info[PlayerInfo.MobCode]?.ToString() == code);

    /// <summary>Returns the player who makes the call. Only for calls that require a sign-in.</summary>
    public Player Of(Call call) => this[call.User]!;

    public Player Create(long now)
    {
        neighbours.StartSimulation(now);
        long id = _numbers[Newest] = Math.Max(FirstId, _numbers[Newest] + 1);
        var player = this[id.ToString(CultureInfo.InvariantCulture)]!;
        _beginnings.Prepare(player, authored.Backstage.Players[begin], now);
        return player;
    }
}
