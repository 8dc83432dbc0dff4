namespace Game;

/// <summary>What a job is, who comes along, what it brings, and what it costs.</summary>
public sealed class MissionItemWindowCtrl : MissionWindowCtrl
{
    [Part] public Label Cash, Experience, Stamina;
    [Part] public Box Squad;
    [Part] public Button ButtonDoIt;

    public override void Show(Job job)
    {
        base.Show(job);
        (Cash.Text, Experience.Text) = ($"+{Texts.Number(job.Cash)}", $"+{Texts.Number(job.Experience)}");
        AttackLogUnitItemCtrl.Fill(Squad, job.Squad);
        Stamina.Text = Texts.Number(job.Stamina);
        Stamina.Color = job.Stamina <= User.instance.stats.stamina ? Color.White : Styles.Missing;
    }
}
