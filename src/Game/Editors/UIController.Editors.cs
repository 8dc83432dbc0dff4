namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the editor for the layout of the whole hood, after the player has confirmed it.</summary>
    public void AskToEditHood() =>
        Confirm("ENTER EDIT MODE?", "Move anything you like. Your hood stays as it is until you set the new layout as active.",
            ["Cancel", "Yes, Continue"], static answer =>
    {
        if (answer != 1 || SceneController.instance is not { } scene) return;
        EditModeWindowBaseCtrl.Track("load", "playmode_hud");
        scene.eventsHelper.CancelSelection();
        WhenHoodIsSaved(() => scene.sceneLoadHelper.LoadUserSceneForEditBase(null));
    });

    /// <summary>Shows the controls of the layout editor. Called when the hood has been loaded for editing.</summary>
    public void ShowBaseEditModeOverlayWindow()
    {
        if (EditModeWindowBaseCtrl.instance is not null) return;
        Show<SceneTopOverlayManager>(Templates.EditModeWindowBase, new()
        {
            hasMask = false, noQueue = true, soundEffect = false, closableOnExitButton = true,
            enableAnalyticsButtonClick = true, animationController = Motions.Display,
        });
    }

    /// <summary>Opens the editor for the streets of the hood.</summary>
    public void ShowEditModeRoadWindow()
    {
        if (EditModeWindowRoadCtrl.instance is not null) return;
        SceneController.instance!.eventsHelper.CancelSelection();
        SceneVisibility.CloseAllWindows();
        WhenHoodIsSaved(() => Show<SceneTopOverlayManager>(Templates.EditModeWindowRoad, new()
        {
            hasMask = false, noQueue = true, closableOnExitButton = true,
            enableAnalyticsButtonClick = true, animationController = Motions.Editor,
        }));
    }

    /// <summary>
    /// Opens an editor as soon as the server has received all changes of the hood. Does nothing if the player opens another window first.
    /// </summary>
    static void WhenHoodIsSaved(Action openEditor)
    {
        double clicked = App.Current.Clock.RealTime;
        SceneController.instance!.ioHelper.WaitForIOQueueToFinish(() =>
        {
            if (SceneOverlayManager.instance!.HasOpenedSince(clicked) || SceneTopOverlayManager.instance!.HasOpenedSince(clicked)) return;
            if (SceneController.instance is { sceneMode: SceneModes.Play }) openEditor();
        });
    }

    /// <param name="currentSavedLayoutInfo">Layout to update. Null to save a new one.</param>
    /// <param name="updateLiveData">True to save the editor's current arrangement, false to change only the name.</param>
    public void ShowSceneLayoutSaveWindow(SavedLayoutInfo? currentSavedLayoutInfo, bool updateLiveData) =>
        Show<MetroOverlayManager>(Templates.ScrollWindow, new()
    {
        title = currentSavedLayoutInfo is null ? "SAVE TEMPLATE" : updateLiveData ? "UPDATE TEMPLATE" : "RENAME TEMPLATE",
        closableOnExitButton = true,
        initCallback = static window => ((ScrollWindowCtrl)window).ScrollViewRect.Height = 320, // enough for a picture and a text field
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
