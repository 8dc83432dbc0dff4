namespace Game;

/// <summary>Shows the animation for finished upgrades. <see cref="Motions.Celebration"/> finds the animated parts by name.</summary>
sealed class CelebrationSheetSample : Sample
{
    public override void Open(UIController hub) =>
        TutorialOverlayManager.instance!.ShowWindow(Templates.CelebrationSheet, new() { noQueue = true, hasMask = false });
}
