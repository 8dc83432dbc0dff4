namespace Game;

public sealed partial class UIController
{
    /// <summary>To the editor in which the whole hood can be arranged anew, if the player says yes.</summary>
    public void AskToEditHood() =>
        Confirm("ENTER EDIT MODE?", "Move anything you like. Your hood stays as it is until you set the new layout as active.",
            ["Cancel", "Yes, Continue"], static answer =>
    {
        if (answer != 1 || SceneController.instance is not { } scene) return;
        EditModeWindowBaseCtrl.Track("load", "playmode_hud");
        scene.eventsHelper.EmptyHands();
        // or it would show houses where they were a moment ago
        scene.ioHelper.WaitForIOQueueToFinish(() =>
        {
            if (scene.sceneMode == SceneModes.Play) scene.sceneLoadHelper.LoadUserSceneForEditBase(null);
        });
    });

    /// <summary>Over the hood once it has been loaded for editing.</summary>
    public void ShowBaseEditModeOverlayWindow()
    {
        if (EditModeWindowBaseCtrl.instance is not null) return;
        Show<SceneTopOverlayManager>(Templates.EditModeWindowBase, new()
        {
            hasMask = false, noQueue = true, soundEffect = false, closableOnExitButton = true,
            enableAnalyticsButtonClick = true, animationController = Motions.Display,
        });
    }

    /// <summary>Lays and takes up streets in the hood as it is.</summary>
    public void ShowEditModeRoadWindow()
    {
        if (EditModeWindowRoadCtrl.instance is not null) return;
        SceneController.instance!.eventsHelper.EmptyHands();
        SceneController.instance.ioHelper.WaitForIOQueueToFinish(static () =>
        {
            if (EditModeWindowRoadCtrl.instance is null && SceneController.instance is { sceneMode: SceneModes.Play })
                Show<SceneTopOverlayManager>(Templates.EditModeWindowRoad, new()
                {
                    hasMask = false, noQueue = true, soundEffect = false, closableOnExitButton = true,
                    enableAnalyticsButtonClick = true, animationController = Motions.Display,
                });
        });
    }

    /// <param name="currentSavedLayoutInfo">Null for a new one.</param>
    /// <param name="updateLiveData">It takes the arrangement on the screen; else only another name.</param>
    public void ShowSceneLayoutSaveWindow(SavedLayoutInfo? currentSavedLayoutInfo, bool updateLiveData) =>
        Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = currentSavedLayoutInfo is null ? "SAVE TEMPLATE" : updateLiveData ? "UPDATE TEMPLATE" : "RENAME TEMPLATE",
        closableOnExitButton = true,
        initCallback = static window => ((ScrollWindowCtrl)window).ScrollViewRect.Height = 320, // a picture and a line
        widgets = [new() { prefab = Templates.SavedLayoutUpdateWidget, options =
            new SavedLayoutUpdateWidgetOptions { currentSavedLayoutInfo = currentSavedLayoutInfo, updateLiveData = updateLiveData } }],
    });

    public void ShowSavedLayoutsListWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = "LOAD TEMPLATE",
        closableOnExitButton = true,
        widgets = [new() { prefab = Templates.SavedLayoutListWidget, options = new() }],
    });
}
