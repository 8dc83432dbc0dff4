namespace Game;

/// <summary>How something finished is celebrated: <see cref="Motions.Celebration"/> moves the parts by their names.</summary>
sealed class CelebrationSheetSample : Sample
{
    public override void Open(UIController hub) =>
        TutorialOverlayManager.instance!.ShowWindow(Templates.CelebrationSheet, new() { noQueue = true, hasMask = false });
}
