namespace Game;

/// <summary>A medal for each task that is done today, and the time until there are new ones.</summary>
public sealed class QuestDayCtrl : Component<Box>
{
    const int Day = 86_400;

    [Part] public Box Pips;
    [Part] public Label DayText;
    [Part] public TimeLeftCtrl UserTaskTimeText;

    public void Show(IReadOnlyList<Quest> tasks)
    {
        int done = tasks.Count(static task => task.IsTaken);
        Pips.DestroyChildren();
        for (int i = 0; i < tasks.Count; i++) Pips.Add(i < done ? Pip("icon_badges", Color.White, 34) : Pip("disc", Hue.Night, 22));
        DayText.Text = $"{done} of {tasks.Count} done";
    }

    /// <param name="left">Seconds.</param>
    public void ShowTime(long left) => UserTaskTimeText.Show(left, Day);

    static Image Pip(string picture, Color tint, float size) =>
        new() { Sprite = Sprite.Named(picture), Tint = tint, Width = size, Height = size, Anchor = Anchor.Center };
}
