using Catalogue;

namespace Server;

/// <summary>
/// Adds and removes accounts of a player. Only available on a developer's server, which supports several kinds of accounts.
/// </summary>
sealed class LinkCalls(Accounts accounts, Players players) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["accounts/link"] = new(Access.Player, Link);
        routes["accounts/unlink"] = new(Access.Player, Unlink);
    }

    /// <summary>
    /// Players can add any account with which they can sign in. If it belongs to another player, the client has to confirm the change.
    /// </summary>
    void Link(Call call)
    {
        string key = accounts.Recognise(call, call["otherUIDKey"]);
        if (accounts[key] is { } taken && taken.User != call.User && taken.User != call["ch"])
            throw new Refusal(Refused.Exists).With("oauid", taken.User)
                .With(ReplySection.Players, Json.List(players[taken.User]!.GetPublicRecord()));
        if (accounts[key]?.User == call.User) return;
        accounts[key] = new(key, call.User, Json.NewObject());
        call.Reply[ReplySection.Accounts] = new Json { [key] = accounts[key]!.Info };
    }

    void Unlink(Call call)
    {
        string key = call["otherUIDKey"];
        if (accounts[key] is not { } account) throw new Refusal(Refused.AccountNotFound);
        if (account.User != call.User) throw new Refusal(Refused.NotLinked);
        if (Accounts.IsFirst(key, players.Of(call))) throw new Refusal(Refused.FirstAccount);
        if (!account.IsGuest && accounts.Of(call.User).Count(static way => !way.IsGuest) == 1) throw new Refusal(Refused.LastAccount);
        accounts[key] = null;
        call.Reply[ReplySection.Accounts] = new Json { [key] = new() };
    }
}
