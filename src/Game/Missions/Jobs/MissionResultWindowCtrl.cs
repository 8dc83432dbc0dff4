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
        var (job, gains) = (sceneItem.missionHelper!.Job, response["_modi"]?["_dbup"]);
        _next = SC_MissionHelper.FindNextAvailableMission(Items.CityOf(job)!, job) is { } next && next != job && Items.FindJobLocks(next, User.instance).Count == 0 ? next : null;
        Show(Job.Of(sceneItem) with { Cash = Util.GetLong(gains, ["c"]), Product = Util.GetLong(gains, ["p"]), Experience = Util.GetLong(gains, ["xp"]) }, isDone, Counting);
        ButtonNextMission.Active = _next is not null;
    }

    /// <param name="seconds">In which the figures count up.</param>
    public void Show(Job job, bool isDone, float seconds = 0)
    {
        Show(job);
        Kind.Text = isDone ? "DONE!" : "NOT THIS TIME";
        Kind.Style = isDone ? Styles.DoneTag : Styles.NameTag;
        Cash.Count("cash", job.Cash, seconds);
        Product.Count("icon_product", job.Product, seconds);
        Experience.Count("icon_xp", job.Experience, seconds);
        Product.Node.Active = job.Product > 0;
        ButtonDoIt.Text = isDone ? "AGAIN" : "TRY AGAIN";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ButtonDoIt.Click += DoIt;
        ButtonNextMission.Click += () => { if (_next is { } next && Jobs.FindSceneItemForMission(next) is { } there) Jobs.ShowJob(there); };
    }
}
