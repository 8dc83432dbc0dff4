namespace Game;

/// <summary>Shows a medal for each completed task of the day, and the time until there are new tasks.</summary>
public sealed class QuestDayCtrl : Component<Box>
{
    const int Day = 86_400;

    [Part] public Box Pips;
    [Part] public Label DayText;
    [Part] public TimeLeftCtrl UserTaskTimeText;

    public void Show(IReadOnlyList<Quest> tasks)
    {
        int done = tasks.Count(static task => task.IsTaken);
        Medals.Fill(Pips, done, tasks.Count);
        DayText.Text = done < tasks.Count ? $"{done} of {tasks.Count} done" : "All done. Take the rest of the day off.";
    }

    /// <param name="left">Seconds until there are new tasks.</param>
    public void ShowTime(long left) => UserTaskTimeText.Show(left, Day);
}
