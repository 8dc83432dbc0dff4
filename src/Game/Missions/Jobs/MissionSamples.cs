/*
 * Provides sample jobs for the windows that describe a job, show its result and choose its units.
 * Job and Longest of the first class feed all three, with isLong choosing Longest. Open shows a
 * window through UIController, and Fill writes into one that already exists.
 */
using Catalogue;

namespace Game;

sealed class MissionItemWindowSample : Sample<MissionItemWindowCtrl>
{
    /// <summary>A job from the tables, or a sample if they don't contain it.</summary>
    public static Job Job =>
        Items.instance.GetItemByName("MISSION_1_1_MASTERY_2") is { } job
            ? Job.Of(job, "mission-kiosk", User.instance) with { Mastered = 1, Done = 5, Missing = null }
        : Longest with { Name = "Melt the Competition" };

    /// <summary>
    /// The squad holds 10 and 20 units, from 10 * i for i = 1 and 2. Missing is set, so the job
    /// window shows the reason and a plain button. Job falls back to this record with only the name
    /// replaced, and then keeps that reason too.
    /// </summary>
    public static Job Longest => new(
        "Getaway Job", "Maximilian the Unforgettable", "A rival ice-cream stand undercuts our cousin. Undercut it back, at the knees.",
        "mission-kiosk", 2, 9, 10, 150_000, 800, 290, 115,
        [.. Enumerable.Range(1, 2).Select(static i => AttackLogUnitItemSample.Unit($"MOB_{i}_L1", 10 * i))],
        "Need to MASTER CITY 'Maximilian the Unforgettable [Mastery-3]' first");

    public override void Open(UIController hub) =>
        UIController.ShowMissionItemWindow(static window => window.Show(Job));

    protected override void Fill(MissionItemWindowCtrl made, bool isLong) => made.Show(isLong ? Longest : Job);
}

sealed class MissionResultWindowSample : Sample<MissionResultWindowCtrl>
{
    public override void Open(UIController hub) =>
        UIController.ShowMissionResultWindow(static window => window.Show(MissionItemWindowSample.Job, isDone: true));

    /// <summary>
    /// The long variant is a failed run, which brings the longer wording "NOT THIS TIME" and "TRY
    /// AGAIN".
    /// </summary>
    protected override void Fill(MissionResultWindowCtrl made, bool isLong) =>
        made.Show(isLong ? MissionItemWindowSample.Longest : MissionItemWindowSample.Job, isDone: !isLong);
}

sealed class MissionUnitsWindowSample : Sample<MissionUnitsWindowCtrl>
{
    public override void Open(UIController hub)
    {
        PlayModeOverlayWindowCtrl.instance?.Close();
        // Reuses the short variant of Fill, so the opened window and the sample show the same
        // data.
        UIController.ShowMissionUnitsWindow(window => Fill(window, isLong: false));
    }

    protected override void Fill(MissionUnitsWindowCtrl made, bool isLong)
    {
        var first = AttackModeOverlayWindowSample.Unit("MOB_2_L3", isLong ? 999 : 1);
        first.selected = true;
        // The second kind has a count of 0, which shows how the window presents units that have
        // run out.
        var others = new[] { AttackModeOverlayWindowSample.Unit("MOB_3_L3", 2), AttackModeOverlayWindowSample.Unit("MOB_1_L3", 0) };
        made.Show(isLong ? MissionItemWindowSample.Longest : MissionItemWindowSample.Job, isLong ? 2 : 1, [first, .. others]);
        made.ShowCourse(0.46f, "Drop the boys next to the stand");
    }
}
