namespace Server;

sealed class VisitCalls(Players players, Targets targets) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes) => routes["attack/visit"] = new(Access.Player, Visit);

    void Visit(Call call)
    {
        var player = players.Of(call);
        if (targets.Find(call["uido"], player) is not { } other || other.Id == player.Id) throw new Refusal("iid");
        call.Reply["_lvisit"] = new Json
        {
            ["info"] = new Json
            {
                ["ou"] = other.Id,
                ["ostats"] = other.Describe(call.Now),
                ["tzdhr"] = other.HourAt(call.Now),
                ["stsuclm"] = "0", // units are for gang members, and there are none
                ["ismm"] = player.Crew.Has(other.Id) ? 1 : 0,
                ["isclm"] = 0,
                ["rlhcr"] = player.Defences.Count(row =>
                    row.Value is { IsLost: true, IsPaidBack: false } && row.Value.Attacker == other.Id),
            },
            ["oscene"] = new Json { ["data"] = other.Things },
        };
        call.Show(players[other.Id]);
    }
}
