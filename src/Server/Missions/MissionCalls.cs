using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Cities and their jobs. How a job went is told by the game; what it costs and brings is worked out here.</summary>
sealed class MissionCalls(Players players, Authored authored, bool developer) : IFeature
{
    /// <summary>The last run that was settled, and what it brought.</summary>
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
        bool isTest = developer && call["_tsuid"] != ""; // whoever makes the game looks at all of them
        if (!isTest) Admit(Items.FindCityLocks(city, facts));
        call.Reply["msscdata"] = new CityScene(authored.Items, authored.Backstage, player.Id, facts).Write(city);
    }

    void DoJob(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        var job = Find(call["mid"], "MISSIONS");
        Facts facts = new(player, items);
        Due.Apply(player, facts, items, call.Now, call.Reply);
        facts.Keep();
        string run = call["run"];
        if (run != "" && Json.Parse(player.Notes[LastRun] ?? "") is { } last && last["run"]?.Text == run) TellAgain(last, call.Reply);
        else
        {
            Admit(Items.FindJobLocks(job, facts));
            if (!items.HasSquad(Items.GetPresentJob(job, facts), facts)) throw new Refusal(Refused.ResearchMissing);
            new Payday(player, items, call.Reply).Settle(job, isDone: call["s"] == "1");
            if (run.Length is > 0 and <= 40) player.Notes[LastRun] = TellAgain(call.Reply, new() { ["run"] = run }).ToString();
        }
        if (call.Reply[ReplySection.CityMastered] is not null && Items.CityOf(job) is { } city) // all of its jobs have changed
            call.Reply["msscdata"] = new CityScene(items, authored.Backstage, player.Id, new Facts(player, items)).Write(city);
    }

    /// <summary>The game was ended before the answer arrived, and asks again in its next run.</summary>
    static Json TellAgain(Json told, Json reply)
    {
        foreach (string gains in (string[])[ReplySection.JobDone, ReplySection.JobMastered, ReplySection.CityMastered])
            if (told[gains] is { } brought) reply[gains] = brought.Copy();
        return reply;
    }

    /// <summary>The first mastery stands for all of them.</summary>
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
