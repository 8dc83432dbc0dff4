using Catalogue;

namespace Game;

/// <summary>Pages of the quest book, in the order of their tabs.</summary>
public enum QuestKind { Day, Goal, Reputation }

/// <summary>A task of the day, a goal or a reputation, with the player's progress and the reward.</summary>
/// <param name="Picture">Address of the picture; null for none.</param>
public sealed record Quest(string Name, string Text, string? Picture, long Count, long Target, Price Gains, bool IsTaken = false)
{
    public QuestKind Kind { get; private init; }

    /// <summary>The daily task, or the current level of the goal.</summary>
    public Items.ItemConf? Item { get; private init; }

    public bool IsReady => !IsTaken && Count >= Target;

    /// <summary>Returns the current state of the quest. If the reward of a goal has been claimed, this is the next level.</summary>
    public Quest GetCurrentState() =>
        Item is null ? this
            : Kind == QuestKind.Day ? OfDay(Item, User.instance.dailyTask.GetCurrentTaskCount(Item.itemIdOrg)) : Next(Item, Kind);

    /// <summary>Returns the quests of a page. Those with a reward to claim come first, completed ones come last.</summary>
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

    /// <summary>Returns the number on the badge of a page: remaining tasks of the day, or goals with a reward to claim.</summary>
    public static int CountWaiting(QuestKind kind, IEnumerable<Quest> quests) =>
        quests.Count(quest => kind == QuestKind.Day ? !quest.IsTaken : quest.IsReady);

    /// <param name="count">Progress of the task; negative if the reward has been claimed.</param>
    public static Quest OfDay(Items.ItemConf task, long count) => new(
        task.locale.name, task.locale.description, task.info.thumbUrl, count, Items.GetDailyTaskTarget(task),
        Price.Read(RewardOf(task, QuestKind.Day)), count < 0) { Item = task };

    /// <summary>Returns the amounts by the names in <see cref="Stat"/>.</summary>
    public static Json? RewardOf(Items.ItemConf item, QuestKind kind) => kind == QuestKind.Day
        ? User.instance.Raise(item.Gives, LeagueBonus.Tasks) : item.data["OR"]?[Trade.Gains];

    /// <summary>Returns the tasks that the player has today.</summary>
    static IEnumerable<Quest> GetDay()
    {
        var today = User.instance.dailyTask.list;
        foreach (var task in Items.instance.dailyTasks)
            if (today.TryGetValue(task.itemIdOrg, out long count)) yield return OfDay(task, count);
    }

    /// <summary>Returns the next level of a chain of goals. If all of them are completed, returns the last one.</summary>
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

    /// <summary>Returns a text such as "Taco Shop L3 x 2". Used for goals that have no description.</summary>
    static string Describe(Items.ItemConf level) => string.Join(", ", Items.instance.GetAchievementNeeds(level, User.instance)
        .Select(static need => $"{need.Item.locale.name} L{need.Item.masteryLevel + 1}{(need.Count > 1 ? $" x {need.Count}" : "")}"));
}
