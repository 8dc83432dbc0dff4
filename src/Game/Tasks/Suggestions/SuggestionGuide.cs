using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Leads the player to a suggestion: moves the camera to the building, and points the tutorial hand at the right button.</summary>
static class SuggestionGuide
{
    const float CameraSeconds = 0.5f, Near = 5;

    public static void Follow(Suggestion found)
    {
        if (found.Step == NextStep.Build) UIController.instance!.ShowBuildWindow(found.Item.itemId);
        else if (found.House.OrNull() is { } house) Main.instance!.Run(LeadTo(house, found));
    }

    /// <summary>Moves the camera to a building site. There is no button to point at.</summary>
    public static void Visit(SceneItemBaseCtrl site)
    {
        if (site.IsAlive()) Main.instance!.Run(LeadTo(site, null));
    }

    static IEnumerator<Wait> LeadTo(SceneItemBaseCtrl house, Suggestion? found)
    {
        var camera = CameraController.instance!;
        SceneController.instance!.eventsHelper.CancelSelection();
        camera.ZoomTo(Near, CameraSeconds);
        camera.FocusToTarget(house, CameraSeconds);
        yield return Wait.Seconds(CameraSeconds);
        if (HasTurnedAway()) yield break;
        house.renderHelper.ShakeSelection();
        yield return Wait.Seconds(CameraSeconds);
        if (HasTurnedAway()) yield break;
        if (house.state == SceneItemState.Building)
        {
            UIController.instance!.Flier(house.stageHelper is { IsFirstBuild: true } ? "Build In Progress!" : "Upgrade In Progress!");
            yield break;
        }
        if (found is null) yield break; // the building has been finished meanwhile
        if (found.Step == NextStep.Research)
            LocalStore.instance.SetLocalSetting(
                UIController.GetResearchKey(house), found.Item.itemId.ToString(CultureInfo.InvariantCulture));
        SceneController.instance.eventsHelper.SetSelectedItem(house);
        yield return Wait.Seconds(CameraSeconds); // until its buttons have appeared
        if (SceneVisibility.HasWindow || !house.IsAlive() || !house.GetSelected()) yield break;
        string button = found.Step == NextStep.Upgrade ? "upgrade" : SceneItemOptionsWindowCtrl.IdOfResearch(house);
        TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Option(button), closeOnOutsideClick = true });

        // Stops if the player opens or selects something else on the way.
        bool HasTurnedAway() => !house.IsAlive() || !StageGuide.IsHoodFree && !house.GetSelected();
    }
}
