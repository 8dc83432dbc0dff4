namespace Server;

sealed class PlayerCalls(Players players) : IFeature
{
    const int MostAtOnce = 200;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["user/get_shared"] = new(Access.Player, call => Show(call, call["uids"].Split(',', MostAtOnce + 1).Take(MostAtOnce)));
        routes["user/get_profile_data"] = new(Access.Player, call => Show(call, [call["uid"]]));
    }

    void Show(Call call, IEnumerable<string> users)
    {
        foreach (string user in users.Distinct()) call.Show(players[user]);
    }
}
