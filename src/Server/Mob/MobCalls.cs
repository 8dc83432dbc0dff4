/*
 * Lets players join and leave each other's mobs, keeping membership mutual. Recruit and Remove
 * check the request first, then change both players through Join or Leave, and finally have
 * TellFamilies send each side its family. The caller learns of it in the reply, the other player
 * through the outbox.
 */
using Catalogue;

namespace Server;

/// <summary>Players can recruit each other with their mob codes. Each friend brings a recruit, who can be trained as a thug.</summary>
sealed class MobCalls(Players players, Notices notices, Walls walls, GameContent authored, Outbox outbox) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["mob/recruit_mobcode"] = new(Access.Player, Recruit);
        routes["mob/remove_mob"] = new(Access.Player, Remove);
    }

    /// <summary>
    /// All checks come before the first change, so a refused request leaves both mobs untouched. An
    /// unknown code and the player's own code are refused alike.
    /// </summary>
    void Recruit(Call call)
    {
        var player = players.Of(call);
        var other = players.FindByCode(call["mcd"]) ?? throw new Refusal(Refused.BadMobCode);
        if (other.Id == player.Id) throw new Refusal(Refused.BadMobCode);
        if (player.Mob.Has(other.Id)) throw new Refusal(Refused.Exists);
        // Counted before the new member is added: with a limit of 50, a player with 49 members can
        // still recruit, and one with 50 is refused.
        if (player.Mob.Count >= authored.Items.GetGameConfig("MAXMC", int.MaxValue)) throw new Refusal(Refused.MobFull);
        Join(player, other, call.Now);
        Join(other, player, call.Now);
        notices.Tell(other, "mob", "{0} has typed in your code. You're family now.", player.Id, call.Now);
        walls.Greet(player, other.Id, "joined", call.Now);
        TellFamilies(call, player, other);
        call.Reply["ouid"] = other.Id;
        call.Show(other);
    }

    void Remove(Call call)
    {
        // An unknown id and a player outside the mob get the same refusal.
        if (players[call["ouid"]] is not { } other || !players.Of(call).Mob.Has(other.Id)) throw new Refusal(Refused.BadRequest);
        Leave(players.Of(call), other);
        Leave(other, players.Of(call));
        TellFamilies(call, players.Of(call), other);
    }

    /// <summary>
    /// Called after both mobs have changed. The info section of the reply is created only if it is
    /// absent, so entries already in it are kept.
    /// </summary>
    void TellFamilies(Call call, Player player, Player other)
    {
        (call.Reply[ReplySection.Info] ??= new())[PlayerInfo.Family] = player.Info[PlayerInfo.Family];
        outbox.Update(other.Id, new() { [ReplySection.Info] = new Json { [PlayerInfo.Family] = other.Info[PlayerInfo.Family] } });
    }

    /// <summary>
    /// Changes one side only, so callers need it once in each direction. The check for an existing
    /// member keeps Recruits from counting somebody twice.
    /// </summary>
    static void Join(Player player, Player other, long now)
    {
        if (player.Mob.Has(other.Id)) return;
        // The time of joining is the value of the entry; Relationships sorts the mob by it.
        player.Mob[other.Id] = now;
        player.Stats[Stat.Recruits]++;
    }

    static void Leave(Player player, Player other)
    {
        // Recruits falls only if a member was really removed, so that it mirrors Join.
        if (player.Mob.Remove(other.Id)) player.Stats[Stat.Recruits]--;
    }
}
