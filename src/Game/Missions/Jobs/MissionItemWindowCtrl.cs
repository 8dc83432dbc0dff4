/*
 * Turns a job into texts, unit tiles and button styles. Show with a scene item registers this
 * window as the instance, remembers the target and builds the job from it, then hands over to Show
 * with a job, which only draws. Each stats update repeats the build and the drawing for the
 * remembered target.
 */
namespace Game;

/// <summary>Describes a job, with the units that it needs, its rewards and its costs.</summary>
public sealed class MissionItemWindowCtrl : MissionWindowCtrl
{
    [Part] public Label Cash, Product, Experience, DoItText, Stamina, Missing;
    [Part] public Box Squad, ProductRow;
    [Part] public Button ButtonDoIt;

    public static MissionItemWindowCtrl? instance => Single<MissionItemWindowCtrl>.It;

    public void Show(SceneItemBaseCtrl sceneItem)
    {
        (Single<MissionItemWindowCtrl>.It, SceneItem) = (this, sceneItem);
        Show(Job.Of(sceneItem));
    }

    public override void Show(Job job)
    {
        base.Show(job);
        foreach (var (figure, amount) in (ReadOnlySpan<(Label, long)>)[(Cash, job.Cash),
            (Product, job.Product), (Experience, job.Experience)])
            figure.Text = $"+{Texts.Number(amount)}";
        // Only the product row disappears at zero; cash and experience then read "+0".
        ProductRow.Active = job.Product > 0;
        AttackLogUnitItemCtrl.Fill(Squad, job.Squad);
        Stamina.Text = Texts.Number(job.Stamina);
        // Too little stamina changes this label alone, because the button's look depends on
        // Missing.
        Stamina.ShowPayable(job.Stamina <= User.instance.stats.stamina);
        (Missing.Text, Missing.Active) = (job.Missing ?? "", job.Missing is not null);
        ButtonDoIt.Style = job.Missing is null ? Styles.Act : Styles.Plain;
        DoItText.OutlineColor = Stamina.OutlineColor = job.Missing is null ? Hue.Moss : Hue.Night;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ButtonDoIt.Click += DoIt;
        User.instance.OnStatsUpdate += Follow;
    }

    void Follow()
    {
        // Without a remembered target, as when a sample passes a job directly, the content stays
        // as it is.
        if (SceneItem is { } item) Show(Job.Of(item)); // the player may have more units or stamina now
    }
}
