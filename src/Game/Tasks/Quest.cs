using Catalogue;

namespace Game;

/// <summary>Pages of the quest book, in their order.</summary>
public enum QuestKind { Day, Goal, Reputation }

/// <summary>Something to reach, and what it brings.</summary>
/// <param name="Picture">Its address.</param>
public sealed record Quest(string Name, string Text, string? Picture, long Count, long Target, Price Gains, bool IsTaken = false)
{
    public QuestKind Kind { get; private init; }

    /// <summary>The task, or the level of a goal, whose reward it is.</summary>
    public Items.ItemConf? Item { get; private init; }

    public bool IsReady => !IsTaken && Count >= Target;

    /// <summary>The same as it is now: a goal whose reward has been taken leads on to its next level.</summary>
    public Quest Renew() =>
        Item is null ? this
            : Kind == QuestKind.Day ? OfDay(Item, User.instance.dailyTask.GetCurrentTaskCount(Item.itemIdOrg)) : Next(Item, Kind);

    /// <summary>What is ready comes first, what is done last.</summary>
    public static IReadOnlyList<Quest> Get(QuestKind kind)
    {
        Quest[] quests = [.. kind switch
        {
            QuestKind.Day => GetDay(),
            QuestKind.Goal => Items.instance.sceneAchievements.Select(static chain => Next(chain, QuestKind.Goal)),
            _ => Items.instance.reputations.Select(static chain => Next(chain, QuestKind.Reputation)),
        }];
        return [.. quests.Where(static quest => quest.IsReady).Reverse(),
            .. quests.Where(static quest => quest is { IsReady: false, IsTaken: false }), .. quests.Where(static quest => quest.IsTaken)];
    }

    /// <summary>What the badge of a page says: tasks of today that are left, and goals whose reward waits.</summary>
    public static int CountWaiting(QuestKind kind, IEnumerable<Quest> quests) =>
        quests.Count(quest => kind == QuestKind.Day ? !quest.IsTaken : quest.IsReady);

    /// <param name="count">Below 0 when its reward has been taken.</param>
    public static Quest OfDay(Items.ItemConf task, long count) => new(
        task.locale.name, task.locale.description, task.info.thumbUrl, count, Items.GetDailyTaskTarget(task),
        Price.Read(RewardOf(task, QuestKind.Day)), count < 0) { Item = task };

    /// <summary>Amounts by their short names.</summary>
    public static Json? RewardOf(Items.ItemConf item, QuestKind kind) => kind == QuestKind.Day
        ? User.instance.Raise(item.Gives, LeagueBonus.Tasks) : item.data["OR"]?[Trade.Gains];

    /// <summary>Those that the player has today.</summary>
    static IEnumerable<Quest> GetDay()
    {
        var today = User.instance.dailyTask.list;
        foreach (var task in Items.instance.dailyTasks)
            if (today.TryGetValue(task.itemIdOrg, out long count)) yield return OfDay(task, count);
    }

    /// <summary>The level of a chain that comes next; after the last one, the last.</summary>
    static Quest Next(Items.ItemConf chain, QuestKind kind)
    {
        int taken = User.instance.achievements.GetCurrentMasteryLevel(chain.itemId);
        var level = chain.AtLevel(taken);
        bool isReached = Items.instance.HasReachedAchievement(level, User.instance);
        long target = Items.GetAchievementTarget(level), count = Items.instance.GetAchievementProgress(level, User.instance);
        string name = kind == QuestKind.Goal ? $"L{level.masteryLevel + 1} {level.locale.name}" : level.locale.name,
            text = level.locale.description;
        return new(
            name, text != "" ? text : Describe(level), level.info.thumbUrl,
            isReached ? target : Math.Min(count, target - 1), target, Price.Read(RewardOf(level, kind)),
            taken >= level.masteries.Count) { Kind = kind, Item = level };
    }

    /// <summary>"Taco Shop L3 x 2", for goals that nobody has described.</summary>
    static string Describe(Items.ItemConf level) => string.Join(", ", Items.instance.GetAchievementNeeds(level, User.instance)
        .Select(static need => $"{need.Item.locale.name} L{need.Item.masteryLevel + 1}{(need.Count > 1 ? $" x {need.Count}" : "")}"));
}
