using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Where the player gets on with what was suggested. The view goes there, and a hand waits at the button.</summary>
static class SuggestionWays
{
    const float Ride = 0.5f, Near = 5;

    public static void Follow(Suggestion found)
    {
        if (found.Step == NextStep.Build) UIController.instance!.ShowBuildWindow(found.Item.itemId);
        else if (found.House.OrNull() is { } house) Main.instance!.Run(LeadTo(house, found));
    }

    /// <summary>Somebody works there: there is nothing to do but to look.</summary>
    public static void Visit(SceneItemBaseCtrl site)
    {
        if (site.IsAlive()) Main.instance!.Run(LeadTo(site, null));
    }

    static IEnumerator<Wait> LeadTo(SceneItemBaseCtrl house, Suggestion? found)
    {
        var camera = CameraController.instance!;
        SceneController.instance!.eventsHelper.EmptyHands();
        camera.ZoomTo(Near, Ride);
        camera.FocusToTarget(house, Ride);
        yield return Wait.Seconds(Ride);
        if (HasTurnedAway()) yield break;
        house.renderHelper.ShakeSelection();
        yield return Wait.Seconds(Ride);
        if (HasTurnedAway()) yield break;
        if (house.state == SceneItemState.Building)
        {
            UIController.instance!.Flier(house.stageHelper is { IsFirstBuild: true } ? "Build In Progress!" : "Upgrade In Progress!");
            yield break;
        }
        if (found is null) yield break; // it has been finished meanwhile
        if (found.Step == NextStep.Research)
            LocalStore.instance.SetLocalSetting(
                UIController.GetResearchKey(house), found.Item.itemId.ToString(CultureInfo.InvariantCulture));
        SceneController.instance.eventsHelper.SetSelectedItem(house);
        yield return Wait.Seconds(Ride); // its buttons rise
        if (OpenView.HasWindow || !house.IsAlive() || !house.GetSelected()) yield break;
        string button = found.Step == NextStep.Upgrade ? "upgrade" : SceneItemOptionsWindowCtrl.IdOfResearch(house);
        TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Option(button), closeOnOutsideClick = true });

        // Whoever opens or chooses something else on the way is left to it.
        bool HasTurnedAway() => !house.IsAlive() || !StageGuide.IsHoodFree && !house.GetSelected();
    }
}
