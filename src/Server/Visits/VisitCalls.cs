namespace Server;

sealed class VisitCalls(Players players, Targets targets, Authored authored) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes) => routes["attack/visit"] = new(Access.Player, Visit);

    void Visit(Call call)
    {
        if (BossHoods.RoundOf(call["uido"], authored.Items) is { } round)
        {
            call.Reply["_lvisit"] = new Json
            {
                ["info"] = new Json { ["ou"] = call["uido"], ["tzdhr"] = authored.Backstage.BossFights[round.name].Hour },
                ["oscene"] = new Json { ["data"] = BossHoods.Things(round.name, authored.Items, authored.Backstage) },
            };
            return;
        }
        if (targets[call["uido"]] is not { } other || other.Id == call.User) throw new Refusal("iid");
        call.Reply["_lvisit"] = new Json
        {
            ["info"] = new Json
            {
                ["ou"] = other.Id,
                ["ostats"] = other.Describe(call.Now),
                ["tzdhr"] = other.HourAt(call.Now),
                ["stsuclm"] = "0", // units are for gang members, and there are none
                ["ismm"] = players.Of(call).Crew.Has(other.Id) ? 1 : 0,
                ["isclm"] = 0,
                ["rlhcr"] = 0,
            },
            ["oscene"] = new Json { ["data"] = other.Things },
        };
        call.Show(players[other.Id]);
    }
}
