/*
 * Applies what the server sends without being asked, such as the effects of other players'
 * actions. Begin subscribes the handler once the player is loaded, and the field "a" of a message
 * selects what happens. Changes to the player's data take the same path as those in replies, and
 * in-game pushes add gang stats, rewards, gifts and a message on top.
 */
using Catalogue;

namespace Game;

/// <summary>Handles messages that the server sends over the socket.</summary>
public sealed partial class User
{
    void OnUserUpdateSocket(SocketResponse response)
    {
        var told = response.json;
        switch (told["a"]?.Text)
        {
            // Must stay above the general case: the first match wins, and this message only raises
            // the event without applying its data.
            case "stats_update" when told[ReplySection.SignedInElsewhere]?.Whole == 1: OnMultiLogin.Raise(); break;
            case "stats_update": ApplyPushedChanges(told); break;
            case "ingamepush": ProcessInGamePush(told); break;
            case "block_account" when told["blk"]?.Text == "1": Util.ReloadApplication(); break;
        }
    }

    void ApplyPushedChanges(Json told)
    {
        ApplyChanges(told);
        _counted = Money; // losses caused by other players must not play the sound of a payment
        RaiseUpdateEvents(told);
    }

    void ProcessInGamePush(Json push)
    {
        ApplyPushedChanges(push);
        if (push[ReplySection.GangStats] is { } gang && info.clan is { } clan)
        {
            clan.stats.UpdateData(gang);
            TriggerOnClanDataUpdate();
        }
        // A missing or empty type becomes "msg", which matches none of the special kinds below, so
        // at most the text is shown.
        string kind = Util.GetStr(push, ["d", "n", "t"]) is { Length: > 0 } told ? told : "msg";
        if (kind == PrizeField.World && push["d"]?["n"]?["feedObj"] is { } reward)
        {
            tournamentRewards[PrizeField.World] = reward;
            TournamentManager.instance.CheckTournamentRewards();
        }
        if (kind == "mobgft" && push["d"] is { } gift) SI_MobGiftsPostHelper.instance?.OnReceiveMobGift(gift);
        if (push["m"]?.Text is { } message) PushNotificationHandler.ShowSlideInPushMessage(message, ignoreProfanityFilter: kind == "atk");
    }
}
