namespace Game;

/// <summary>The mark above the target of a job: gold if the job is available, green if it is mastered, violet if it is locked.</summary>
public sealed class SIC_MissionDetailsBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Box Bubble, Plate;
    [Part] public Image Picture;
    [Part] public MasteryStarsCtrl Stars;

    public override bool IsPickable => true;

    protected override float OverRoof => 0.15f;

    /// <summary>The mark must not hide the target, even from far away.</summary>
    protected override bool StandsOnRoof => true;

    /// <summary>Lets the mark fade in, because the result of a job can cover it in the next frame.</summary>
    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        FadeIn();
    }

    /// <param name="mastered">Number of times that the job has been mastered, from 0 to 3.</param>
    /// <param name="isDone">True if the job brings no further progress at the moment.</param>
    public void Show(int mastered, bool isLocked, bool isDone)
    {
        Bubble.Style = isLocked ? Styles.JobBubbleLocked : isDone ? Styles.JobBubbleDone : Styles.JobBubble;
        Picture.Sprite = isLocked ? Sprite.Named("lock-fill") : isDone ? Sprite.Named("check-bold") : Sprite.Named("hand-fist-fill");
        Picture.Tint = isLocked ? Hue.Haze : isDone ? Color.White : Hue.Umber;
        Plate.Active = !isLocked;
        Stars.Show(mastered);
        PlaceNow();
    }
}
