using Catalogue;

namespace Game;

/// <summary>Base class for windows that show a job beside its target.</summary>
public class MissionWindowCtrl : ClosableWindowCtrl, IModeWindow
{
    [Part] public ModelPictureCtrl Target;
    [Part] public Label Kind, Name, Words;
    [Part] public MasteryLineCtrl Mastery;

    /// <summary>The target of the job in the city; null for samples.</summary>
    public SceneItemBaseCtrl? SceneItem { get => field.OrNull(); protected set; }

    protected static SC_MissionHelper Jobs => SceneController.instance!.missionHelper;

    public virtual void Show(Job job)
    {
        // The small pictures of buildings are complete and available immediately, so they can be shown until the large ones are loaded.
        Target.WithoutCard = !job.Target.Contains('/', StringComparison.Ordinal) || !UpdateManager.instance.IsMediaFilePackaged(job.Target);
        Target.Model = job.Target;
        (Kind.Text, Name.Text, Words.Text) = (job.Kind, job.Name.ToUpperInvariant(), job.Words);
        Mastery.Show(job.Mastered, (float)job.Done / job.Times, $"{job.Done}/{job.Times}");
    }

    /// <summary>Clears the selection, which closes the window.</summary>
    public override void OnClickCloseButton() => Jobs.OnTapSceneItem(null);

    /// <summary>Starts the job. Asks first if the cash storage is already full, except in the tutorial.</summary>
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
