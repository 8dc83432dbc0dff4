using Catalogue;

namespace Game;

/// <summary>Walks through the hood with an offer. While the player talks to him he stands and listens.</summary>
public sealed class SI_SceneDealsHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Degrees, towards the player.</summary>
    const float ToPlayer = 45;

    /// <summary>Of a second in which he says something.</summary>
    const float Talkative = 0.05f;

    static readonly string[] Words = ["Psst! Got sauce?", "Cash for sauce!", "I was never here.", "No questions, good money."];

    public Items.ItemConf? GetOfferConf() => SC_ItemsHelper.OfferOf(parent);

    /// <summary>He deals again.</summary>
    public bool GetReadyState() => Offers.instance.IsOfferActive(GetOfferConf());

    public override void OnParentInit()
    {
        parent.aiHelper.SetWanderScene(true);
        FollowClock(isRunning: true);
    }

    public override void OnParentSetSelected(bool selected)
    {
        parent.renderHelper.ShowRing(selected ? SI_RenderHelper.Chosen : null);
        if (selected)
        {
            parent.aiHelper.StopWander();
            parent.SetAngle(ToPlayer, updateOnly: true);
        }
        else parent.aiHelper.SetWanderScene(true);
    }

    public override void OnMoveSceneItemToBuffer()
    {
        FollowClock(isRunning: false);
        parent.aiHelper.StopWander();
    }

    protected override void OnTimerTick()
    {
        var dice = parent.App.Dice;
        if (!dice.Chance(Talkative) || parent.GetSelected() || !GetReadyState() || parent.renderHelper.Thing is not { } speaker) return;
        if (IsInSight(speaker)) SceneController.instance!.uiHelper.Say(speaker, dice.Pick(Words));
    }

    /// <summary>Words from behind a house would lead nowhere: a tap there means the house.</summary>
    bool IsInSight(Thing speaker)
    {
        var camera = CameraController.instance!;
        var chest = camera.SceneCamera.ToScreen(speaker.WorldPosition + new Vector3(0, (speaker.Look?.Height ?? 0) / 2, 0));
        return camera.ItemAt(new(chest.X, chest.Y)) == parent;
    }
}
