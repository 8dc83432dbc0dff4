using Catalogue;

namespace Server;

sealed class VisitCalls(Players players, Targets targets, Authored authored) : IFeature
{
    /// <summary>A setting of whoever is visited: members of his gang see who lives in his camps.</summary>
    public const string ShowsUnits = "stsuclm";

    public void AddTo(Dictionary<string, Route> routes) => routes["attack/visit"] = new(Access.Player, Visit);

    void Visit(Call call)
    {
        var player = players.Of(call);
        bool isMate = players[call["uido"]]?.IsMateOf(player) == true;
        string kind = isMate ? FightKind.Friendly : FightKind.FromAVisit;
        if (targets.Find(call["uido"], player, kind) is not { } other || other.Id == player.Id)
            throw new Refusal(Refused.NobodyThere);
        bool isTrusted = isMate && players[other.Id]!.Settings[ShowsUnits] == "1";
        call.Reply[ReplySection.Visit] = new Json
        {
            ["info"] = new Json
            {
                ["ou"] = other.Id,
                ["ostats"] = other.Describe(call.Now),
                ["tzdhr"] = other.HourAt(call.Now),
                [ShowsUnits] = isTrusted ? "1" : "0",
                ["ismm"] = player.Crew.Has(other.Id) ? 1 : 0,
                ["isclm"] = isMate ? 1 : 0,
                ["rlhcr"] = player.Defences.Count(row =>
                    row.Value is { IsLost: true, IsPaidBack: false } && row.Value.Attacker == other.Id),
            },
            ["oscene"] = new Json { ["data"] = other.Things },
        };
        if (isTrusted) call.Reply[ReplySection.Visit]!["oscene"]!["units"] = HoodCalls.UnitsAbroad(players[other.Id]!, authored.Items);
        call.Show(players[other.Id]);
    }
}
