/*
 * Opens developer windows; the workbench's own window appears only after its ground has loaded,
 * when the scene loader's OnShown calls ShowFXBuilderWindow.
 */
namespace Game;

public sealed partial class UIController
{
    /// <summary>Replaces the hood with the workbench, an empty ground for testing items.</summary>
    public void ShowWorkbench()
    {
        // Does nothing outside play mode. The new bench's Ground is 0, matching the index loaded
        // here.
        if (SceneController.instance is { sceneMode: SceneModes.Play } scene)
            scene.sceneLoadHelper.LoadWorkbench(new(), Workbench.Grounds[0]);
    }

    public void ShowShootingRangeWindow() => Show<WindowOverlayManager>(Templates.ShootingRangeWindow, new()
    {
        hasMask = false, closableOnExitButton = true, animationController = Motions.Display,
    });

    /// <summary>
    /// Runs again after each ground change with the same bench, which preserves the selection.
    /// </summary>
    internal static void ShowFXBuilderWindow(Workbench bench) =>
        Show<SceneOverlayManager>(Templates.FXBuilderOverlayWindow, new FXBuilderOverlayWindowOptions
    {
        Bench = bench, hasMask = false, noQueue = true, soundEffect = false,
        closableOnExitButton = true, animationController = Motions.Display,
    });
}
