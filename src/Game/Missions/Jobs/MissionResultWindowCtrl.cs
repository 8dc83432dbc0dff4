using Catalogue;

namespace Game;

/// <summary>A job is done, or it went wrong: what it has brought, how far it is to the next mastery, and what comes next.</summary>
public sealed class MissionResultWindowCtrl : MissionWindowCtrl
{
    const float Counting = 0.8f;

    Items.ItemConf? _next;

    [Part] public ResultFigureCtrl Cash, Product, Experience;

    /// <summary>The second leads to the next job of the city; it is not there after the last.</summary>
    [Part] public Button ButtonDoIt, ButtonNextMission;

    public static MissionResultWindowCtrl? instance => Single<MissionResultWindowCtrl>.It;

    public void Show(SceneItemBaseCtrl sceneItem, Json response, bool isDone)
    {
        (Single<MissionResultWindowCtrl>.It, SceneItem) = (this, sceneItem);
        var (job, gains) = (sceneItem.missionHelper!.Job, response[ReplySection.JobDone]?[Trade.JobGains]);
        _next = SC_MissionHelper.FindNextAvailableMission(Items.CityOf(job)!, job);
        if (_next == job || _next is not null && Items.FindJobLocks(_next, User.instance).Count > 0) _next = null;
        long Gain(string key) => Util.GetLong(gains, [key]);
        var done = Job.Of(sceneItem);
        Show(done with
        {
            Cash = Gain(Stat.Cash), Product = Gain(Stat.Product), Experience = Gain(Stat.Xp),
            Words = !isDone ? "Your crew comes back empty-handed."
                : User.instance.IsFull(Stat.Cash) ? "Your cash storage is full: there was no room for more." : done.Words,
        }, isDone, Counting);
        ButtonNextMission.Active = _next is not null;
        var (first, second) = isDone && _next is not null ? (ButtonNextMission, ButtonDoIt) : (ButtonDoIt, ButtonNextMission);
        (first.Width, first.Grow, first.Style) = (Box.Auto, 1, Styles.Go); // whoever has lost wants to try again
        (second.Width, second.Grow, second.Style) = (150, 0, Styles.Plain);
    }

    /// <param name="seconds">In which the figures count up.</param>
    public void Show(Job job, bool isDone, float seconds = 0)
    {
        Show(job);
        Kind.Text = isDone ? "DONE!" : "NOT THIS TIME";
        Kind.Style = isDone ? Styles.DoneTag : Styles.NameTag;
        foreach (var (figure, icon, amount) in (ReadOnlySpan<(ResultFigureCtrl, string, long)>)[
            (Cash, "cash", job.Cash), (Product, "icon_product", job.Product), (Experience, "icon_xp", job.Experience)])
        {
            figure.Count(icon, amount, seconds);
            figure.Node.Active = amount > 0;
        }
        ButtonDoIt.Text = isDone ? "AGAIN" : "TRY AGAIN";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ButtonDoIt.Click += DoIt;
        ButtonNextMission.Click += () => { if (_next is { } next && Jobs.FindSceneItemForMission(next) is { } there) Jobs.ShowJob(there); };
    }
}
