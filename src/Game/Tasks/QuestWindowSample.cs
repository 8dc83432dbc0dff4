/*
 * Provides samples of the quest book, its rows and its daily header. Some open the window through
 * the hub or with chosen progress for real tasks; the Fill methods use quests from
 * QuestRowSample.Make, which belong to no catalogue item.
 */
using Catalogue;

namespace Game;

sealed class QuestWindowSample : Sample<QuestWindowCtrl>
{
    public override void Open(UIController hub) => hub.UserTaskInfoPopupWindow();

    protected override void Fill(QuestWindowCtrl made, bool isLong)
    {
        made.SetTitle("QUEST BOOK");
        // Has to come before Show, which replaces the quests of one page only, while the badges
        // read those of every page.
        made.SetOptions(null);
        made.Show(QuestKind.Day, [.. Enumerable.Range(0, 5).Select(i => QuestRowSample.Make(i, isLong))]);
    }
}

sealed class QuestTasksSample : Sample
{
    public override void Open(UIController hub) => hub.UserTaskInfoPopupWindow("achievements");
}

/// <summary>Shows a day on which some tasks are completed.</summary>
sealed class QuestHalfSample : Sample
{
    public override void Open(UIController hub)
    {
        (string Task, int Count)[] counts =
            [("TASK_COLLECT", 3), ("TASK_SHIP", 1), ("TASK_ATTACK", 1), ("TASK_WRECK", 14), ("TASK_JOBS", -1)];
        // A negative count means that the reward is taken, so the header starts at 1 of 5 done.
        SampleWindows.Open(Templates.QuestWindow, "QUEST BOOK", window =>
            window.Show(QuestKind.Day, [.. counts.Select(static it => Quest.OfDay(Items.instance.GetItemByName(it.Task)!, it.Count))]));
    }
}

sealed class QuestRowSample : Sample<QuestRowCtrl>
{
    /// <summary>
    /// For short quests, i selects the state: 0 and 1 are ready at 25 of 25, 2 and 3 stand at 14,
    /// and from 4 on the reward is taken.
    /// </summary>
    public static Quest Make(int i, bool isLong) => isLong
        ? new(
            "The demolition of the whole northern harbour", "Knock down every single building that looks as if somebody could live in it.",
            null, 1_234_567, 9_999_999, new(1_250_000, 120_000, 100, 0))
        : new("Demolition Permit", "Knock down enemy buildings.", null, i < 2 ? 25 : 14, 25, new(0, 200, 1, 0), IsTaken: i > 3);

    protected override void Fill(QuestRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        made.Show(Make(3, isLong));
    }
}

sealed class QuestDaySample : Sample<QuestDayCtrl>
{
    protected override void Fill(QuestDayCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        // Always short quests, because only those can be taken: 12 tasks give 8 done, 5 give 1.
        made.Show([.. Enumerable.Range(0, isLong ? 12 : 5).Select(static i => QuestRowSample.Make(i, isLong: false))]);
        made.ShowTime(36_800);
    }
}
