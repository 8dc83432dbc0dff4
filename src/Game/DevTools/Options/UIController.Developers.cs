/*
 * Opens the developers' windows and supplies the record editor for info windows. The options and
 * the test items are panels inside the same scroll window template, while the test scene has a
 * window template of its own and a different overlay manager.
 */
namespace Game;

public sealed partial class UIController
{
    public void ShowUnitTestWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = "Developer Options", closableOnExitButton = true, closeOnMaskClick = true,
        widgets = [new() { prefab = Templates.DeveloperOptionsPanel }],
    });

    public void ShowAddTestItemsWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = "Menu", closableOnExitButton = true, closeOnMaskClick = true,
        widgets = [new() { prefab = Templates.TestAddItemsPanel }],
    });

    /// <summary>
    /// There is no mask to click here, so closeOnMaskClick is left out and the exit button has to
    /// close the window.
    /// </summary>
    public void ShowTestSceneOverlayWindow() => Show<SceneOverlayManager>(Templates.TestSceneOverlayWindow, new()
    {
        noQueue = true, hasMask = false, soundEffect = false, closableOnExitButton = true, animationController = Motions.Display,
    });

    /// <summary>
    /// Returns the editor for an item's record, which info windows show below their own content. Empty in release builds.
    /// </summary>
    static List<ClosableWindowOptionsWidget> GetRecordEditor(SceneItemBaseCtrl parent) => !__Config.IS_DEV_BUILD ? []
        : [new() { prefab = Templates.SceneItemEditWidget, options = new SceneItemWidgetOptions { parent = parent } }];
}
