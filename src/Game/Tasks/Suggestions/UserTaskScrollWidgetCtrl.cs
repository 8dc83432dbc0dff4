using Catalogue;

namespace Game;

/// <summary>What is under construction, and what the player could do next. Each row leads there.</summary>
public sealed class UserTaskScrollWidgetCtrl : WidgetItemCtrl
{
    /// <summary>
    /// Units: a row and a headline with the gap below, and the height that is never passed. The list stays open, so it leaves the
    /// buttons below it free.
    /// </summary>
    const float RowHeight = 39, HeadHeight = 27, Gap = 5, Highest = 250;

    /// <summary>Of each kind of search.</summary>
    const int Most = 3;

    [Part] public Label Message;
    [Part] public Scroll Scroller;
    [Part] public Box Rows;

    /// <summary>Looks for them.</summary>
    public void Search()
    {
        Message.Text = "<b>Searching for Tasks...</b>";
        User.GetUserTasks(Most, found => { if (!IsGone) Show(found, [.. GetWorks()]); });
    }

    /// <param name="works">What the builders are at.</param>
    public void Show(IReadOnlyList<Suggestion> found, IReadOnlyList<SceneItemBaseCtrl> works)
    {
        Message.Text = "<b>No New Tasks!</b>";
        Message.Active = found.Count == 0;
        if (Message.Active) return;
        Open(AddWorks("BUILD IN PROGRESS", isFirst: true) + AddWorks("UPGRADE IN PROGRESS", isFirst: false)
            + AddFound("ITEMS TO BUILD", NextStep.Build) + AddFound("ITEMS TO UPGRADE", NextStep.Upgrade)
            + AddFound("ITEMS TO RESEARCH", NextStep.Research));

        float AddWorks(string title, bool isFirst) =>
            Add(title, works.Where(site => site.stageHelper!.IsFirstBuild == isFirst), static (row, site) => row.Show(site));

        float AddFound(string title, NextStep step) => Add(title, found.Where(one => one.Step == step), static (row, one) => row.Show(one));
    }

    /// <summary>Where there is more than can be shown, a row is cut in the middle, and the mark tells how much more.</summary>
    /// <param name="height">That all rows take.</param>
    internal void Open(float height)
    {
        const float Rim = 7, MarkSeconds = 1; // so much of a row has to be seen, or missing
        (Scroller.Active, Scroller.Height, Scroller.MarkSeconds) = (true, MathF.Min(height, Highest), MarkSeconds);
        if (height <= Highest) return;
        float end = 0;
        foreach (var row in Rows.Children)
        {
            end += row is Label ? HeadHeight : RowHeight;
            if (end > Highest - Rim && end < Highest + Gap + Rim) Scroller.Height = end - Gap - 2 * Rim;
        }
        Scroller.ShowMark();
    }

    /// <returns>The height that they take; nothing without any.</returns>
    internal float Add<T>(string title, IEnumerable<T> all, Action<UserTaskBuilderListItemCtrl, T> fill)
    {
        float height = 0;
        foreach (var one in all)
        {
            if (height == 0) Rows.Add(new Label { Style = Styles.StageHead, Text = title, Height = HeadHeight - Gap });
            fill(Templates.UserTaskBuilderListItem.Create(Rows), one);
            height += height == 0 ? HeadHeight + RowHeight : RowHeight;
        }
        return height;
    }

    /// <summary>Who is free first comes first.</summary>
    static IEnumerable<SceneItemBaseCtrl> GetWorks() => (SceneController.instance?.itemsHelper.GetSceneItems() ?? [])
        .Where(static item => item is { state: SceneItemState.Building, stageHelper: not null } && item.ownerId == User.instance.userId)
        .OrderBy(static site => site.stageHelper!.GetTimeRemaining());
}
