using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Calls for the cities and their jobs. The client reports whether a job was done. Costs and rewards are calculated here.
/// </summary>
sealed class MissionCalls(Players players, GameContent authored, bool developer) : IFeature
{
    /// <summary>Key of the player's note about the last settled run and its rewards.</summary>
    const string LastRun = "job";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["missions/get_mission_scene"] = new(Access.Player, ShowCity);
        routes["missions/do_it"] = new(Access.Player, DoJob);
    }

    void ShowCity(Call call)
    {
        var player = players.Of(call);
        var city = Find(call["msid"], "MISSION_SETS");
        Facts facts = new(player, authored.Items);
        bool isTest = developer && call["_tsuid"] != ""; // developers can open all cities
        if (!isTest) Admit(Items.FindCityLocks(city, facts));
        call.Reply["msscdata"] = new CityScene(authored.Items, authored.Backstage, player.Id, facts).Write(city);
    }

    void DoJob(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        var job = Find(call["mid"], "MISSIONS");
        Facts facts = new(player, items);
        ElapsedTime.Apply(player, facts, items, call.Now, call.Reply);
        facts.Save();
        string run = call["run"];
        if (run != "" && Json.Parse(player.Notes[LastRun] ?? "") is { } last && last["run"]?.Text == run) TellAgain(last, call.Reply);
        else
        {
            Admit(Items.FindJobLocks(job, facts));
            if (!items.HasSquad(Items.GetPresentJob(job, facts), facts)) throw new Refusal(Refused.ResearchMissing);
            new JobSettlement(player, items, call.Reply).Settle(job, isDone: call["s"] == "1");
            if (run.Length is > 0 and <= 40) player.Notes[LastRun] = TellAgain(call.Reply, new() { ["run"] = run }).ToString();
        }
        if (call.Reply[ReplySection.CityMastered] is not null && Items.CityOf(job) is { } city) // all jobs of the city have changed
            call.Reply["msscdata"] = new CityScene(items, authored.Backstage, player.Id, new Facts(player, items)).Write(city);
    }

    /// <summary>
    /// Copies the rewards of a run. They are stored, and sent again if the client was closed before it received the reply.
    /// </summary>
    static Json TellAgain(Json told, Json reply)
    {
        foreach (string gains in (string[])[ReplySection.JobDone, ReplySection.JobMastered, ReplySection.CityMastered])
            if (told[gains] is { } brought) reply[gains] = brought.Copy();
        return reply;
    }

    /// <summary>Cities and jobs are identified by the item id of their first mastery.</summary>
    Items.ItemConf Find(string id, string group)
    {
        var item = int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? authored.Items.GetItem(number) : null;
        return item is { masteryLevel: 0 } && item.group.groupName == group ? item : throw new Refusal(Refused.NobodyThere);
    }

    static void Admit(List<Unmet> locks)
    {
        if (locks.Count > 0) throw new Refusal(locks[0].Code);
    }
}
