/*
 * Opens a drawer in the scene overlay with three identical settings widgets, closed at first
 * because of closeOnInit. Without a SceneOverlayManager, nothing is opened.
 */
namespace Game;

sealed class SlideInWindowSample : Sample
{
    public override void Open(UIController hub) =>
        SceneOverlayManager.instance?.ShowWindow(Templates.SlideInWindow, new SlideInWindowOptions
    {
        closeOnInit = true,
        noQueue = true,
        hasMask = false,
        widgets = [.. Enumerable.Range(0, 3)
            .Select(static _ => new ClosableWindowOptionsWidget { prefab = Templates.SettingsGraphicsWidget,
                options = new SettingsWidgetGraphicsOptions() })],
    });
}
