using Catalogue;

namespace Game;

/// <summary>A job, beside the street in which it is done.</summary>
public class MissionWindowCtrl : ClosableWindowCtrl, IDisplay
{
    [Part] public ModelPictureCtrl Target;
    [Part] public Label Kind, Name, Words;
    [Part] public MasteryLineCtrl Mastery;

    /// <summary>What stands for the job in the city. Null in the gallery.</summary>
    public SceneItemBaseCtrl? SceneItem { get => field.OrNull(); protected set; }

    protected static SC_MissionHelper Jobs => SceneController.instance!.missionHelper;

    public virtual void Show(Job job)
    {
        // The card of a house shows all of it, and is here at once.
        Target.WithoutCard = !job.Target.Contains('/', StringComparison.Ordinal) || !UpdateManager.instance.IsMediaFilePackaged(job.Target);
        Target.Model = job.Target;
        (Kind.Text, Name.Text, Words.Text) = (job.Kind, job.Name.ToUpperInvariant(), job.Words);
        Mastery.Show(job.Mastered, (float)job.Done / job.Times, $"{job.Done}/{job.Times}");
    }

    /// <summary>The player looks at something else.</summary>
    public override void OnClickCloseButton() => Jobs.OnTapSceneItem(null);

    public override void OnClickAndroidBack() => OnClickCloseButton();

    /// <summary>The till may be full already. Who is being shown his first jobs has enough to read without that.</summary>
    protected void DoIt()
    {
        if (SceneItem is not { } item) return;
        if (TutorialManager.instance.IsMissionTutorialActive()) Jobs.MissionDoIt(item);
        else User.instance.CheckConfirmStorageMax(goesOn =>
        {
            if (goesOn) Jobs.MissionDoIt(item);
        }, [Stat.Cash], null);
    }
}
