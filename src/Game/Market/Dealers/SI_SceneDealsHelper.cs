using Catalogue;

namespace Game;

/// <summary>A dealer who wanders around the hood with an offer, and stops while selected.</summary>
public sealed class SI_SceneDealsHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Direction in which a selected dealer looks, in degrees. This is towards the camera.</summary>
    const float AngleToCamera = 45;

    /// <summary>Probability that the dealer says something in any one second.</summary>
    const float SpeechProbability = 0.05f;

    static readonly string[] Words = ["Psst! Got sauce?", "Cash for sauce!", "I was never here.", "No questions, good money."];

    public Items.ItemConf? GetOfferConf() => SC_ItemsHelper.OfferOf(parent);

    /// <summary>Returns true if the dealer's offer is available now.</summary>
    public bool GetReadyState() => Offers.instance.IsOfferActive(GetOfferConf());

    public override void OnParentInit()
    {
        parent.aiHelper.SetWanderScene(true);
        EnableTimer(isRunning: true);
    }

    public override void OnParentSetSelected(bool selected)
    {
        parent.renderHelper.ShowRing(selected ? SI_RenderHelper.Chosen : null);
        if (selected)
        {
            parent.aiHelper.StopWander();
            parent.SetAngle(AngleToCamera, updateOnly: true);
        }
        else parent.aiHelper.SetWanderScene(true);
    }

    public override void OnMoveSceneItemToBuffer()
    {
        EnableTimer(isRunning: false);
        parent.aiHelper.StopWander();
    }

    protected override void OnTimerTick()
    {
        var dice = parent.App.Dice;
        if (!dice.Chance(SpeechProbability) || parent.GetSelected() || !GetReadyState()
            || parent.renderHelper.Thing is not { } speaker) return;
        if (IsInSight(speaker)) SceneController.instance!.uiHelper.Say(speaker, dice.Pick(Words));
    }

    /// <summary>
    /// Returns true if nothing covers the dealer. Otherwise no speech bubble
    /// appears, because a click there would select the building in front.
    /// </summary>
    bool IsInSight(Thing speaker)
    {
        var camera = CameraController.instance!;
        var chest = camera.SceneCamera.ToScreen(speaker.WorldPosition + new Vector3(0, (speaker.Look?.Height ?? 0) / 2, 0));
        return camera.ItemAt(new(chest.X, chest.Y)) == parent;
    }
}
