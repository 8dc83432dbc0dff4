/*
 * Fills the city list, its cards, the city display and the mastery marks with sample data. In each
 * class, Fill passes values to the control's Show method, and isLong picks between two sets of
 * them. Open, where it is overridden, brings the window up through UIController instead. City and
 * Locked of the first class also supply the card and the city display.
 */
using Catalogue;

namespace Game;

sealed class MissionListWidgetMapViewSample : Sample<MissionListWidgetMapViewCtrl>
{
    public override void Open(UIController hub)
    {
        UIController.ShowMissionsMapWindow(null);
        BossListWidgetMapViewSample.FillLists(hub);
    }

    /// <summary>Returns a city from the tables, or a sample if they don't contain it.</summary>
    public static CityVisit City(int number, int mastered, float progress) =>
        Items.instance.GetItemByName($"MISSION_SET_{number}_MASTERY_1") is { } city
            ? CityVisit.Of(city, User.instance) with { Mastered = mastered, Progress = progress, City = null }
        : new("Kettle Flats", "Chimneys, pipes and honest work. We are here to stop that.", "MISSION_SET_6", mastered, progress);

    /// <summary>
    /// The last argument is the reason for the lock, so a card greys its picture and hides the
    /// mastery line. City stays null, so a click on the card loads nothing.
    /// </summary>
    public static CityVisit Locked => new(
        "Maximilian the Unforgettable",
        "City Hall. Columns, carpets, and a cupboard full of confiscated sauce.", "MISSION_SET_8", 0, 0, "LEVEL 100");

    /// <summary>
    /// Gives four cards, or seven if isLong. Show selects index 0 by default, which is city 5 here.
    /// The cast gives the empty branch a type that the spread can use.
    /// </summary>
    protected override void Fill(MissionListWidgetMapViewCtrl made, bool isLong) =>
        made.Show([City(5, 1, 0.64f), City(4, 1, 0.3f), City(6, 0, 0), City(7, 0, 0),
            .. isLong ? [City(1, 3, 1), Locked, Locked] : (CityVisit[])[]]);
}

sealed class MissionListWidgetMapViewItemSample : Sample<MissionListWidgetMapViewItemCtrl>
{
    protected override void Fill(MissionListWidgetMapViewItemCtrl made, bool isLong) =>
        made.Show(isLong ? MissionListWidgetMapViewSample.Locked : MissionListWidgetMapViewSample.City(4, 3, 1));
}

sealed class MissionModeOverlayWindowSample : Sample<MissionModeOverlayWindowCtrl>
{
    /// <summary>
    /// Shows the current user's values, whereas Fill takes a player from SamplePlayer.
    /// </summary>
    public override void Open(UIController hub)
    {
        PlayModeOverlayWindowCtrl.instance?.Close();
        UIController.ShowMissionModeOverlayWindow(static display => display.Show(User.instance,
            MissionListWidgetMapViewSample.City(1, 1, 0.64f)));
    }

    /// <summary>
    /// Locked has 0 masteries, so the long variant reads "MASTERY 1" beside a full line; this
    /// display does not show the lock reason.
    /// </summary>
    protected override void Fill(MissionModeOverlayWindowCtrl made, bool isLong) => made.Show(
        SamplePlayer.Create(isLong),
        isLong ? MissionListWidgetMapViewSample.Locked with { Progress = 1 } : MissionListWidgetMapViewSample.City(1, 1, 0.64f));
}

sealed class SIC_MissionDetailsBarSample : Sample<SIC_MissionDetailsBarCtrl>
{
    protected override void Fill(SIC_MissionDetailsBarCtrl made, bool isLong) => made.Show(isLong ? 3 : 1, isLocked: false, isDone: isLong);
}

sealed class MasteryLineSample : Sample<MasteryLineCtrl>
{
    protected override void Fill(MasteryLineCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 230);
        // Three masteries go with progress 1, the value that CityVisit.Of gives once no mastery is
        // left to earn.
        made.Show(isLong ? 3 : 1, isLong ? 1 : 0.64f);
    }
}

sealed class MasteryStarsSample : Sample<MasteryStarsCtrl>
{
    protected override void Fill(MasteryStarsCtrl made, bool isLong)
    {
        made.Size = 25;
        made.Show(isLong ? 3 : 1);
    }
}
