using Catalogue;

namespace Game;

/// <summary>Lists the player's building sites, and suggestions for what to do next. A click on a row leads there.</summary>
public sealed class UserTaskScrollWidgetCtrl : WidgetItemCtrl
{
    /// <summary>
    /// In units: the height of a row and of a heading, both including the gap below, and the
    /// maximum height of the list. The list stays open, so it must not cover the buttons below.
    /// </summary>
    const float RowHeight = 39, HeadHeight = 27, Gap = 5, Highest = 250;

    /// <summary>Maximum number of suggestions of each type.</summary>
    const int Most = 3;

    [Part] public Label Message;
    [Part] public Scroll Scroller;
    [Part] public Box Rows;

    public void Search()
    {
        Message.Text = "<b>Searching for Tasks...</b>";
        User.GetUserTasks(Most, found => { if (!IsGone) Show(found, [.. GetWorks()]); });
    }

    /// <param name="works">Buildings that are under construction or being upgraded.</param>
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

    /// <summary>
    /// Opens the list. If it is too long, its height is chosen so that the last visible row is cut off, which shows that there is more.
    /// </summary>
    /// <param name="height">Total height of all rows in units.</param>
    internal void Open(float height)
    {
        const float Rim = 7, MarkSeconds = 1; // Rim: minimum visible and hidden part of the last row, in units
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

    /// <returns>The height of the heading and all rows in units; 0 if there are no rows.</returns>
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

    /// <summary>Returns the player's building sites, with those that are finished first at the top.</summary>
    static IEnumerable<SceneItemBaseCtrl> GetWorks() => (SceneController.instance?.itemsHelper.GetSceneItems() ?? [])
        .Where(static item => item is { state: SceneItemState.Building, stageHelper: not null } && item.ownerId == User.instance.userId)
        .OrderBy(static site => site.stageHelper!.GetTimeRemaining());
}
