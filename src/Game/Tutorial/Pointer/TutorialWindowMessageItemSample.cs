/*
 * Shows example pointers with a speech bubble, either through the tutorial manager or by filling a
 * given control directly.
 */
namespace Game;

sealed class TutorialWindowMessageItemSample : Sample<TutorialWindowMessageItemCtrl>
{
    /// <summary>
    /// Outside play mode there is no build button, so the whole screen becomes the target.
    /// </summary>
    public override void Open(UIController hub) =>
        TutorialManager.instance.ShowPointer(Show(PlayModeOverlayWindowCtrl.instance?.BuildButton.Node
            ?? App.Current.Screen, isLong: false));

    /// <summary>
    /// The control serves as its own target, so no other window is needed.
    /// </summary>
    protected override void Fill(TutorialWindowMessageItemCtrl made, bool isLong) => made.SetOptions(Show(made.Node, isLong));

    static TutorialWindowMessageItemOptions Show(Box? target, bool isLong) => new()
    {
        target = target,
        message = isLong ? "Product Lab" : null,
        characterImageSpriteNameLeft = "girl_default",
        characterMessage = "Build a Product Lab, honey. Hot sauce, the illegal kind."
            + (isLong ? " The mercs drink it like water, and then they want more of it." : ""),
    };
}
