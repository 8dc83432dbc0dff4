using System.Globalization;

namespace Server;

sealed class Players(Database database, Changes changes)
{
    const string Newest = "user";
    const long FirstId = 1_000_001;

    readonly Dictionary<string, Player> _players = [];
    readonly Rows<long> _numbers = new(database, changes, "", "number", value => value, json => json.Whole ?? 0);

    public Player this[string id] => _players.TryGetValue(id, out var player) ? player : _players[id] = new(id, database, changes);

    public Player Create(long now)
    {
        long id = _numbers[Newest] = Math.Max(FirstId, _numbers[Newest] + 1);
        var player = this[id.ToString(CultureInfo.InvariantCulture)];
        foreach (string key in (string[])["n", "r", "clid"]) player.Info[key] = "";
        foreach (string key in (string[])["tj", "tla", "trc", "trp", "trs"]) player.Info[key] = now;
        player.Settings["tuts"] = "999";
        return player;
    }
}
