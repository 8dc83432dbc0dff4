/*
 * Answers a visit to another hood: the id in "uido" is resolved through the targets, and the reply
 * combines what the target describes with how the visitor stands to its owner.
 */
using Catalogue;

namespace Server;

sealed class VisitCalls(Players players, Targets targets, GameContent authored) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes) => routes["attack/visit"] = new(Access.Player, Visit);

    void Visit(Call call)
    {
        var player = players.Of(call);
        // An id without a player yields null here, which counts as not being a mate, so the kind
        // falls back to an ordinary visit.
        bool isMate = players[call["uido"]]?.IsMateOf(player) == true;
        string kind = isMate ? FightKind.Friendly : FightKind.FromAVisit;
        // Visiting oneself is refused just like a target that is not found.
        if (targets.Find(call["uido"], player, kind) is not { } other || other.Id == player.Id)
            throw new Refusal(Refused.NobodyThere);
        // Being a mate is not enough: the owner's own setting must also be "1".
        bool isTrusted = isMate && players[other.Id]!.Settings[HoodField.ShowsUnits] == "1";
        // Paybacks counts raids by this owner that the visitor lost and has not paid back: three
        // lost, one paid back, gives 2.
        call.Reply[ReplySection.Visit] = new Json
        {
            ["info"] = new Json
            {
                [HoodField.Owner] = other.Id,
                [HoodField.Loot] = other.Describe(call.Now),
                [HoodField.Hour] = other.HourAt(call.Now),
                [HoodField.ShowsUnits] = isTrusted ? "1" : "0",
                [HoodField.IsMob] = player.Mob.Has(other.Id) ? 1 : 0,
                [HoodField.IsMate] = isMate ? 1 : 0,
                [HoodField.Paybacks] = player.Defences.Count(row =>
                    row.Value is { IsLost: true, IsPaidBack: false } && row.Value.Attacker == other.Id),
            },
            [HoodField.Hood] = new Json { [HoodField.Things] = other.Things },
        };
        // Has to follow the assignment above, since it adds the units to the hood object created
        // there.
        if (isTrusted)
            call.Reply[ReplySection.Visit]![HoodField.Hood]![HoodField.Units] =
                HoodCalls.GetPublicUnits(players[other.Id]!, authored.Items);
        call.Show(players[other.Id]);
    }
}
