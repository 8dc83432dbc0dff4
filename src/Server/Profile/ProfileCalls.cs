using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Changes to the player's profile. Each change is an item with a price. Only the first name and the
/// first talent are free. Skill points, which players receive for jobs, make the player's units stronger.
/// </summary>
sealed class ProfileCalls(Players players, Names names, GameContent authored) : IFeature
{
    const int LongestAvatar = 300;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["edit_profile/edit_profile"] = new(Access.Player, Edit);
        routes["edit_profile/raise_boost"] = new(Access.Player, Raise);
    }

    /// <summary>Spends skill points on the next step of a boost.</summary>
    void Raise(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (items.Boosts.FirstOrDefault(boost => boost.Stat == call["b"]) is not { } boost) throw new Refusal(Refused.BadRequest);
        if (boost.GetCost(new Facts(player, items)) is not { } cost || cost > player.Stats[Stat.SkillPoints])
            throw new Refusal(Refused.NoSkillPoints);
        player.Stats[Stat.SkillPoints] -= cost;
        player.Stats[boost.Stat] += boost.PercentPerStep;
    }

    void Edit(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (!int.TryParse(call["iid"], NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            || items.GetItem(id) is not { group.groupName: "USER_ACTIONS" } action) throw new Refusal(Refused.BadRequest);
        bool isFirst = false;
        switch (action.name)
        {
            case "RENAME_PLAYER":
                isFirst = player.Info[PlayerInfo.Name]?.Text is null or "";
                names.Give(player, call["t"]);
                break;
            case "CHANGE_RACE":
                isFirst = player.Info[PlayerInfo.Race]?.Text is null or "";
                ElapsedTime.Settle(player, items, call); // the old talent counts up to now
                ChangeRace(player, call["o"], items);
                break;
            case "SET_AVATAR" when IsAvatar(call["t"], items):
                player.Info[PlayerInfo.Avatar] = call["t"];
                break;
            default: throw new Refusal(Refused.BadRequest); // all others are for gangs of players, which don't exist
        }
        if (isFirst) return;
        var price = action.data["OB"]?[Trade.Costs];
        player.Spend(price);
        call.Reply[ReplySection.ProfileEdit] = new Json { [Trade.Costs] = price };
    }

    static void ChangeRace(Player player, string race, Items items)
    {
        if (items.GetRace(race) is null) throw new Refusal(Refused.BadRequest);
        if (player.Info[PlayerInfo.Race]?.Text == race) throw new Refusal(Refused.NothingChanged);
        player.Info[PlayerInfo.Race] = race;
    }

    /// <summary>Only pictures that are part of the game are allowed.</summary>
    static bool IsAvatar(string hash, Items items) =>
        hash == "na"
            || hash.Length < LongestAvatar && hash.StartsWith("item:", StringComparison.Ordinal)
                && int.TryParse(hash["item:".Length..], NumberStyles.None, CultureInfo.InvariantCulture, out int item)
                && items.GetItem(item) is not null;
}
