namespace Game;

/// <summary>A job is done: what it has brought, how far it is to the next mastery, and what comes next.</summary>
public sealed class MissionResultWindowCtrl : MissionWindowCtrl
{
    [Part] public ResultFigureCtrl Cash, Experience;

    /// <summary>The second leads to the next job of the city; it is not there after the last.</summary>
    [Part] public Button ButtonDoIt, ButtonNextMission;

    public override void Show(Job job)
    {
        base.Show(job);
        Kind.Text = "DONE!";
        Cash.Count("cash", job.Cash, 0);
        Experience.Count("icon_xp", job.Experience, 0);
    }
}
