namespace Game;

/// <summary>A job waits here: gold to be done, green when it is mastered, violet while it is locked.</summary>
public sealed class SIC_MissionDetailsBarCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Box Bubble, Plate;
    [Part] public Image Picture;
    [Part] public MasteryStarsCtrl Stars;

    public override bool IsPickable => true;

    protected override float OverRoof => 0.15f;

    /// <summary>Whatever the job is about can be seen below it, also from far away.</summary>
    protected override bool StandsOnRoof => true;

    /// <param name="mastered">Of three times.</param>
    /// <param name="isDone">There is nothing to learn from it at the moment.</param>
    public void Show(int mastered, bool isLocked, bool isDone)
    {
        Bubble.Style = isLocked ? Styles.JobBubbleLocked : isDone ? Styles.JobBubbleDone : Styles.JobBubble;
        Picture.Sprite = isLocked ? Sprite.Named("lock-fill") : isDone ? Sprite.Named("check-bold") : Sprite.Named("hand-fist-fill");
        Picture.Tint = isLocked ? Hue.Haze : isDone ? Color.White : Hue.Umber;
        Plate.Active = !isLocked;
        Stars.Show(mastered);
        After(0, RePosition); // it may have grown
    }
}
