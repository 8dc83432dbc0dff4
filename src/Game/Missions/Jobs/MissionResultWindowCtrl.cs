using Catalogue;

namespace Game;

/// <summary>Shows the result of a job: the rewards, the progress to the next mastery, and buttons for the next job.</summary>
public sealed class MissionResultWindowCtrl : MissionWindowCtrl
{
    const float Counting = 0.8f;

    Items.ItemConf? _next;

    [Part] public ResultFigureCtrl Cash, Product, Experience;

    /// <summary>Repeats the job, and opens the next job of the city. The second button is hidden if there is none.</summary>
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
        (first.Width, first.Grow, first.Style) = (Box.Auto, 1, Styles.Go); // after a failure, the larger button repeats the job
        (second.Width, second.Grow, second.Style) = (150, 0, Styles.Plain);
    }

    /// <param name="seconds">Seconds for counting up the numbers.</param>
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
