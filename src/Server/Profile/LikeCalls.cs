/*
 * Lets players like each other. The liking player keeps a row for each like, while the liked
 * player has only a count, so both must change together.
 */
using Catalogue;

namespace Server;

sealed class LikeCalls(Players players, Notices notices) : IFeature
{
    const int MostLiked = 1000;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["profilelikes/like"] = new(Access.Player, Like);
        routes["profilelikes/unlike"] = new(Access.Player, Unlike);
    }

    void Like(Call call)
    {
        var (player, other) = (players.Of(call), Other(call));
        // Without this check, a repeated like would overwrite the row but raise the count again.
        if (player.Likes.Has(other.Id)) throw new Refusal(Refused.LikedAlready);
        if (player.Likes.Count >= MostLiked) throw new Refusal(Refused.LikesTooMany);
        player.Likes[other.Id] = call.Now;
        other.Stats[Stat.Likes]++;
        notices.Tell(other, "like", "{0} respects you. Out loud.", player.Id, call.Now);
    }

    void Unlike(Call call)
    {
        var other = Other(call);
        // Remove also tells whether the like existed, so the count falls only once for each.
        if (!players.Of(call).Likes.Remove(other.Id)) throw new Refusal(Refused.NotLiked);
        other.Stats[Stat.Likes]--;
    }

    /// <summary>
    /// Unknown ids and the caller's own id are refused alike.
    /// </summary>
    Player Other(Call call) => players[call["ouid"]] is { } other && other.Id != call.User ? other : throw new Refusal(Refused.NobodyThere);
}
