using Catalogue;

namespace Server;

/// <summary>Rewards for promotion codes, and for players who were invited by others.</summary>
sealed class CodeCalls(Players players, GameContent authored) : IFeature
{
    const int Longest = 40;

    /// <summary>Keys for the player who has sent the invitation, and for the number of players whom a player has invited.</summary>
    const string Sender = "rfru", Sent = "rfrc";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["offers/trigger_promo_code"] = new(Access.Player, Redeem);
        routes["offers/trigger_referer_reward"] = new(Access.Player, ThankForReferral);
    }

    /// <summary>Accepts upper and lower case letters, and spaces.</summary>
    void Redeem(Call call)
    {
        string code = string.Concat(call["pcd"].Where(static letter => !char.IsWhiteSpace(letter))).ToUpperInvariant();
        if (code.Length is 0 or > Longest) throw new Refusal(Refused.BadRequest);
        if (!authored.Backstage.Codes.TryGetValue(code, out var known)) throw new Refusal(Refused.NotFound);
        var (player, note) = (players.Of(call), "code:" + code);
        if (player.Notes.Has(note)) throw new Refusal(Refused.Claimed);
        if (known.ValidUntil is > 0 and var end && call.Now >= end) throw new Refusal(Refused.Expired).With(Refused.ExpiredAt, end);
        player.Notes[note] = $"{call.Now}";
        Json given = new();
        foreach (var (property, amount) in known.Gives) given[property] = amount;
        player.Gain(given, call.Reply);
        call.Reply[ReplySection.PromoCode] = new Json { [Trade.Gains] = given };
    }

    /// <summary>Each player receives this reward only once.</summary>
    void ThankForReferral(Call call)
    {
        var player = players.Of(call);
        if (players.FindByCode(call["mcd"]) is not { } other || other.Id == player.Id) throw new Refusal(Refused.BadMobCode);
        if (player.Info[Sender]?.Text is { Length: > 0 }) throw new Refusal(Refused.Claimed);
        player.Info[Sender] = other.Id;
        other.Stats[Sent]++;
        var gains = authored.Items.GetItemByName("REFER_FRIEND")?.Gives?.Copy() ?? new();
        player.Gain(gains, call.Reply);
        call.Reply[ReplySection.Referral] = new Json { [Trade.Gains] = gains };
        call.Reply["uido"] = other.Id;
        call.Show(other);
    }
}
