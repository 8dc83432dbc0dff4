using Catalogue;

namespace Game;

/// <summary>Stages of the tutorial. A stage is finished when its routine ends.</summary>
static partial class Stages
{
    static SceneController Scene => SceneController.instance!;

    static User Player => Game.User.instance;

    static Items.ItemConf Item(string name) => Items.instance.GetItemByName(name)!;

    /// <summary>Returns a text beside the pointer, with one part highlighted in gold.</summary>
    static string Gold(string before, string thing, string after = "") => $"{before}<color=#FFDF2D><b>{thing}</b></color>{after}";

    /// <summary>Closes all windows and deselects the building. Waits while the player has the menu open.</summary>
    public static Wait BackToHood() => Wait.Until(static () =>
    {
        if (MetroOverlayManager.instance is { ActiveMetroWindow: not null }) return false;
        SceneVisibility.CloseAllWindows();
        Scene.eventsHelper.SetSelectedItem(null);
        return true;
    });

    /// <summary>Selects a building and moves the camera to it. Returns null if the building cannot be selected.</summary>
    /// <param name="isSilent">True if a window opens at once, which has its own sound.</param>
    static SceneItemBaseCtrl? Choose(string house, bool isSilent = false)
    {
        StageGuide.MoveCameraTo(house, zoom: 10);
        Scene.eventsHelper.SetSelectedItem(Scene.itemsHelper.GetSceneItem(house), isSilent);
        return Scene.eventsHelper.selectedItem;
    }

    /// <summary>
    /// Waits until the celebration of a finished upgrade has started and ended. It may be delayed while the player is busy.
    /// Closes the building's window, which the player has opened by clicking once more where the button to finish was.
    /// </summary>
    static Wait Celebrate(StageGuide guide)
    {
        const double Coming = 2.5, Gone = 0.6; // another celebration can follow the first
        double end = Scene.App.Clock.Time + Coming;
        return guide.Lead(() =>
        {
            double now = Scene.App.Clock.Time;
            if (UIController.instance!.IsCelebrating) Scene.App.Screen.Down<SceneWindowCtrl>()?.Close();
            if (UpgradeCompleteWindowCtrl.instance is not null || UIController.instance.IsCelebrating) end = now + Gone;
            return now > end;
        }, new GuideHint { Button = static () => GuideTargets.NextCelebrationPage });
    }

    /// <summary>Returns the number of units in the hood and in training. The server may not know about all of them yet.</summary>
    static int CountAll(string unit) => Scene.trainingHelper.GetUnitTotalTrainingCount(Item(unit).itemId)
        + Scene.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true).GetValueOrDefault(Item(unit).itemId);

    /// <summary>Shows a few words above Babe's head, shortly before the next dialogue.</summary>
    static Wait Exclaim(string line)
    {
        const float Word = 0.8f;
        if (Scene.itemsHelper.GetGroupedInstances(Item("GF_L1").itemId)?.Values.FirstOrDefault()?.renderHelper.Thing is { } babe)
            DialoguePage.Exclaim(line, babe);
        return Wait.Seconds(Word);
    }

    /// <summary>Follows the last trained unit with the camera. The first unit may not have reached its camp yet.</summary>
    static IEnumerator<Wait> WatchNewcomer(string camp)
    {
        const float Seconds = 3, Near = 5, Patience = 2;
        double late = Scene.App.Clock.Time + Patience;
        yield return Wait.Until(() =>
            Scene.itemsHelper.GetSceneItem(camp)?.unitsCampHelper?.GetAllUnitsList().Count > 0 || Scene.App.Clock.Time > late);
        if (Scene.itemsHelper.GetSceneItem(camp)?.unitsCampHelper?.GetAllUnitsList() is not [.., var last] || !last.IsAlive()) yield break;
        CameraController.instance!.ZoomTo(Near, 1);
        CameraController.instance.FollowSceneItem(last.Node, Seconds);
        yield return Wait.Seconds(Seconds);
    }
}
