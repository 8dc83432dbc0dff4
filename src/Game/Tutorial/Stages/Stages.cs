using Catalogue;

namespace Game;

/// <summary>What the guide shows, a file for each house or trade. The stage is over when its routine is.</summary>
static partial class Stages
{
    static SceneController Scene => SceneController.instance!;

    static User Player => Game.User.instance;

    static Items.ItemConf Item(string name) => Items.instance.GetItemByName(name)!;

    /// <summary>A word beside the hand, with the thing itself in gold.</summary>
    static string Gold(string before, string thing, string after = "") => $"{before}<color=#FFDF2D><b>{thing}</b></color>{after}";

    /// <summary>Closes what is open, and lets the house go. Whoever has opened the menu meanwhile closes that himself.</summary>
    public static Wait BackToHood() => Wait.Until(static () =>
    {
        if (MetroOverlayManager.instance is { ActiveMetroWindow: not null }) return false;
        OpenView.Clear();
        Scene.eventsHelper.SetSelectedItem(null);
        return true;
    });

    /// <summary>The house is chosen for him. Whoever lets it go is shown where it stands.</summary>
    static SceneItemBaseCtrl? Choose(string house)
    {
        StageGuide.RideTo(house, zoom: 10);
        Scene.eventsHelper.SetSelectedItem(Scene.itemsHelper.GetSceneItem(house));
        return Scene.eventsHelper.selectedItem;
    }

    /// <summary>What has just been finished is about to be celebrated, as soon as the player has time: until that is over.</summary>
    static Wait Celebrate(StageGuide guide)
    {
        const double Coming = 2.5, Gone = 0.6; // there may be another one behind it
        double end = Scene.App.Clock.Time + Coming;
        return guide.Lead(() =>
        {
            double now = Scene.App.Clock.Time;
            if (UpgradeCompleteWindowCtrl.instance is not null || UIController.instance!.IsCelebrating) end = now + Gone;
            return now > end;
        }, new GuideHint { Button = static () => GuideTargets.Celebrated });
    }

    /// <summary>In the hood or still in training. The server may not have heard of them yet.</summary>
    static int CountAll(string unit) => Scene.trainingHelper.GetUnitTotalTrainingCount(Item(unit).itemId)
        + Scene.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true).GetValueOrDefault(Item(unit).itemId);

    /// <summary>Babe says a word over her own head, and then more.</summary>
    static Wait Exclaim(string line)
    {
        const float Word = 0.8f;
        if (Scene.itemsHelper.GetGroupedInstances(Item("GF_L1").itemId)?.Values.FirstOrDefault()?.renderHelper.Thing is { } babe)
            DialoguePage.Exclaim(line, babe);
        return Wait.Seconds(Word);
    }

    /// <summary>The view goes with whoever came last out of the training. The first ever is still on his way out.</summary>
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
