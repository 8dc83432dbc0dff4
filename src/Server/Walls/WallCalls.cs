/*
 * Lets a player block or unblock someone on the player's own wall: an entry in the player's
 * Blocked rows, with the time of the call as its value, makes Walls refuse messages from that
 * writer.
 */
namespace Server;

/// <summary>What players write to each other.</summary>
sealed class WallCalls(Players players) : IFeature
{
    const string OwnWall = "profile_comments";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["feed/block_user"] = new(Access.Player, call => Blocked(call, players.Of(call))[Other(call)] = call.Now);
        routes["feed/unblock_user"] = new(Access.Player, call => Blocked(call, players.Of(call)).Remove(Other(call)));
    }

    /// <summary>Everybody decides for his own wall alone.</summary>
    static Rows<long> Blocked(Call call, Player player) =>
        call["type"] == OwnWall && call["touid"] == player.Id ? player.Blocked : throw new Refusal(Refusal.BadRequest);

    /// <summary>
    /// Refuses unknown ids and the caller's own.
    /// </summary>
    string Other(Call call) => players[call["ouid"]] is { } other && other.Id != call.User ? other.Id : throw new Refusal("iid");
}
