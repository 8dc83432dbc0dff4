namespace Play.Tests;

/// <summary>Windows that cover the whole hood.</summary>
public sealed class FullScreenTests
{
    [Fact]
    public void The_hood_is_not_drawn_while_a_window_hides_all_of_it()
    {
        using Home home = new();
        home.PlayToHood();
        var (scene, menus, windows) = (home.App.Scene, MetroOverlayManager.instance!, WindowOverlayManager.instance!);
        var camera = scene.Camera;
        UIController.instance!.ShowMetroButtonsWindow();
        home.Play(1);

        UIController.instance.ShowMaintenanceWindow();
        Assert.Same(camera, scene.Camera); // still visible during the animation
        home.Play(3);
        Assert.Null(scene.Camera);
        Assert.False(SceneOverlayManager.instance!.Node.Visible);
        Assert.Null(menus.ActiveMetroWindow); // the menu would lie above the window

        windows.CloseAllActiveWindows();
        home.Play(0.1f);
        Assert.Same(camera, scene.Camera); // visible as soon as the window starts to fade out
        Assert.True(SceneOverlayManager.instance.Node.Visible);
        home.Play(1);
        Assert.Equal(0, windows.GetWindowCount());
    }
}
