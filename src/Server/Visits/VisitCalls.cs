namespace Server;

sealed class VisitCalls(Players players, Neighbours neighbours, Authored authored) : IFeature
{
    const long SecondsOfAnHour = 3600;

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
        if (players[call["uido"]] is not { } other || other.Id == call.User) throw new Refusal("iid");
        bool isNeighbour = neighbours[other.Id] is not null;
        call.Reply["_lvisit"] = new Json
        {
            ["info"] = new Json
            {
                ["ou"] = other.Id,
                ["ostats"] = Loot.Describe(other, authored.Items, isNeighbour, call.Now),
                ["tzdhr"] = HourAt(other, call.Now),
                ["stsuclm"] = "0", // units are for gang members, and there are none
                ["ismm"] = players.Of(call).Crew.Has(other.Id) ? 1 : 0,
                ["isclm"] = 0,
                ["rlhcr"] = 0,
            },
            ["oscene"] = new Json { ["data"] = HoodCalls.ThingsAbroad(other, authored.Items) },
        };
        call.Show(other);
    }

    /// <summary>The whole world is not in one time zone.</summary>
    public static long HourAt(Player player, long now) => (now / SecondsOfAnHour + (player.Info["mcd"]?.Whole ?? 0)) % 24;
}
