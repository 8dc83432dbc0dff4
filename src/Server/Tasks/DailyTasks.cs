using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// The tasks of each day. All actions of a player are counted in <see cref="Player.Stats"/>. The progress of a task
/// is the increase of one of these numbers since the beginning of the day, so that actions don't depend on tasks.
/// </summary>
sealed class DailyTasks(Players players, GameContent authored, Changes changes) : IFeature
{
    const string DaysPlayed = "pdc";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["dailytasks/get_tasks"] = new(Access.Player, call => Show(players.Of(call), call.Reply, call.Now));
        routes["dailytasks/collect"] = new(Access.Player, Collect);
    }

    /// <summary>Adds all tasks of the day with their progress to the reply.</summary>
    public void Show(Player player, Json reply, long now)
    {
        long index = DayOf(now);
        var day = player.TaskDays[$"{index}"] ?? Begin(player, index, static (_, count) => count);
        reply["dailytasks"] = new Json
        {
            ["info"] = new Json { ["di"] = index }, ["stats"] = Count(player, day, authored.Items.dailyTasks)
        };
    }

    /// <summary>
    /// Called after each call, to add the tasks whose progress has changed to the reply. The first call of a day adds all tasks.
    /// </summary>
    public void Tell(Call call)
    {
        var (player, index) = (players.Of(call), DayOf(call.Now));
        var changed = changes.GetPreviousValues(player.Stats);
        if (player.TaskDays[$"{index}"] is not { } day)
        {
            // The day starts with the values before this call, so that what it did counts.
            Begin(player, index, (stat, count) => changed.TryGetValue(stat, out object? before) ? before as long? ?? 0 : count);
            Show(player, call.Reply, call.Now);
            return;
        }
        var before = changes.GetPreviousValues(player.TaskDays).GetValueOrDefault($"{index}") as Json ?? day;
        var counts = Count(player, day, authored.Items.dailyTasks.Where(task => HasChanged(Items.GetDailyTaskStat(task))));
        if (counts.Count > 0) call.Reply[ReplySection.TaskDay] = new Json { ["stats"] = counts };

        bool HasChanged(string stat) => changed.ContainsKey(stat) || Start(before, stat) != Start(day, stat);
    }

    /// <summary>
    /// Takes one from the progress of the day when the player cancels an action, so that repeating it does not count twice.
    /// </summary>
    /// <param name="stat">Statistic that has counted the action. It keeps its value, because the tutorial depends on it.</param>
    public static void Uncount(Player player, string stat)
    {
        foreach (var (index, day) in player.TaskDays.ToArray())
        {
            var changed = player.TaskDays[index] = day.Copy();
            changed["from"]![stat] = Math.Min(Start(day, stat) + 1, player.Stats[stat]); // may have been counted on another day
        }
    }

    /// <summary>If the reward is not available, or was already taken, the reply contains none.</summary>
    void Collect(Call call)
    {
        var (player, index) = (players.Of(call), $"{DayOf(call.Now)}");
        var task = authored.Items.dailyTasks.FirstOrDefault(task => IdOf(task) == call["iid"]);
        if (task is null || player.TaskDays[index] is not { } day || CountOf(player, day, task) < Items.GetDailyTaskTarget(task)) return;
        day = player.TaskDays[index] = day.Copy();
        day["got"]![IdOf(task)] = 1;
        var gains = player.AddLeagueBonus(task.Gives, LeagueBonus.Tasks, authored.Items);
        player.Gain(gains, call.Reply);
        call.Reply[ReplySection.Task] = new Json { [Trade.Gains] = gains };
        call.Reply[ReplySection.TaskDay] = new Json { ["stats"] = Count(player, day, [task]) };
    }

    long DayOf(long now) => now / Math.Max(1, authored.Items.GetGameConfig("DTRI", 86_400));

    /// <summary>Starts a new day.</summary>
    /// <param name="begin">Returns the initial value of a statistic, by its key and current value.</param>
    Json Begin(Player player, long index, Func<string, long, long> begin)
    {
        foreach (string old in player.TaskDays.Select(static row => row.Key).ToArray()) player.TaskDays.Remove(old);
        var from = Json.NewObject();
        foreach (string stat in authored.Items.dailyTasks.Select(Items.GetDailyTaskStat)) from[stat] = begin(stat, player.Stats[stat]);
        player.Stats[DaysPlayed]++;
        OfferCalls.BeginDay(player, authored.Items, changes);
        return player.TaskDays[$"{index}"] = new Json { ["from"] = from, ["got"] = Json.NewObject() };
    }

    /// <summary>Returns the progress of these tasks, without those that the player can't complete.</summary>
    Json Count(Player player, Json day, IEnumerable<Items.ItemConf> tasks)
    {
        var counts = Json.NewObject();
        foreach (var task in tasks)
            if (CountOf(player, day, task) is var count && CanComplete(player, task, count)) counts[IdOf(task)] = count;
        return counts;
    }

    /// <summary>Returns false if too little is left to build or to research.</summary>
    bool CanComplete(Player player, Items.ItemConf task, long count) =>
        count < 0 || Items.GetDailyTaskTarget(task) <= Items.GetDailyTaskStat(task) switch
        {
            Stat.BuildsBegun => count + Unfinished.CountBuilds(player, authored.Items),
            Stat.ResearchesBegun => count + Unfinished.CountResearches(player, authored.Items),
            _ => long.MaxValue,
        };

    /// <summary>Returns -1 once the reward was taken.</summary>
    static long CountOf(Player player, Json day, Items.ItemConf task)
    {
        if (day["got"]![IdOf(task)] is not null) return -1;
        long now = player.Stats[Items.GetDailyTaskStat(task)];
        return Math.Clamp(now - Util.GetLong(day, ["from", Items.GetDailyTaskStat(task)], now), 0, Items.GetDailyTaskTarget(task));
    }

    static long Start(Json day, string stat) => Util.GetLong(day, ["from", stat]);

    static string IdOf(Items.ItemConf task) => task.itemIdOrg.ToString(CultureInfo.InvariantCulture);
}
