namespace Game;

/// <summary>
/// Button with which developers can destroy the buildings of their own hood to see
/// how they collapse. The server is not told, and a second click restores everything.
/// </summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    [Part] public TileCtrl ExplotionCheckButton;

    void OfferDemolition()
    {
        ExplotionCheckButton.Node.Active = __Config.IS_DEV_BUILD;
        ExplotionCheckButton.Node.Click += OnClickExplotionCheckButton;
    }

    void OnClickExplotionCheckButton()
    {
        var scene = SceneController.instance!;
        if (scene.sceneMode == SceneModes.ExplotionCheck)
        {
            scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
            return;
        }
        scene.eventsHelper.CancelSelection();
        scene.sceneMode = SceneModes.ExplotionCheck;
        scene.combatHelper.Begin("demolition", new Demolition());
        foreach (var item in scene.itemsHelper.GetSceneItems()) if (item.walkHelper is null) item.renderHelper.PreloadForFight();
        ExplotionCheckButton.Node.Style = Styles.HudGold;
    }
}
