namespace Server;

sealed class GangCalls(Gangs gangs, Players players) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["clans/get"] = new(Access.Player, Get);
        routes["clans/get_clans"] = new(Access.Player, List);
    }

    void Get(Call call)
    {
        var gang = gangs.All.FirstOrDefault(gang => gang["clid"]!.Text == call["clid"]) ?? throw new Refusal("clnf");
        call.Reply["_cldata_full"] = Json.List(gang);
        for (int index = 0; index < gang["members"]!.Count; index++) call.Show(players[gang["members"]![index]!["u"]!.Text!]);
    }

    /// <summary>By part of a name, or by a figure such as "stats.clxp", the highest first.</summary>
    void List(Call call)
    {
        string[] figure = call["stat"].Split('.');
        var found = gangs.All.Where(gang => gang["info"]!["n"]!.Text!.Contains(call["searchKey"], StringComparison.OrdinalIgnoreCase))
            .OrderByDescending(gang => Util.GetLong(gang, figure)).ToArray();
        call.Reply["clans"] = Json.List([.. found.Select(gang => gang["clid"]!)]);
        call.Reply["_cldata"] = Json.List(found);
        foreach (var gang in found) call.Show(players[gang["members"]![0]!["u"]!.Text!]); // the boss
    }
}
