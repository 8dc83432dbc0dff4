namespace Game;

/// <summary>A job, beside the street in which it is done.</summary>
public class MissionWindowCtrl : ClosableWindowCtrl
{
    [Part] public ModelPictureCtrl Target;
    [Part] public Label Kind, Name, Words;
    [Part] public MasteryLineCtrl Mastery;

    public virtual void Show(Job job)
    {
        Target.Model = job.Target;
        (Kind.Text, Name.Text, Words.Text) = (job.Kind, job.Name.ToUpperInvariant(), job.Words);
        Mastery.Show(job.Mastered, (float)job.Done / job.Times, $"{job.Done}/{job.Times}");
    }
}
