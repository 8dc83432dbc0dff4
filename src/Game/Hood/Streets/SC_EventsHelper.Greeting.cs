namespace Game;

/// <summary>People in the street turn to the player and say something when they are clicked.</summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>
    /// Maximum zoom (half the visible height, in cells) at which people can be clicked. From further away, they are too small.
    /// </summary>
    const float Near = 12;

    /// <summary>Heading towards the player, in degrees.</summary>
    const float ToPlayer = 45;

    const float Seconds = 2;

    static readonly string[]
        Crew = ["Boss!", "All quiet here.", "Nobody gets past me.", "Ready when you are.", "Just stretching my legs."],
        Shopkeepers = ["We never close!", "Business is booming!", "On the house for you, Boss.", "Back in a minute!"],
        Builders = ["Mind your head!", "Nearly done!", "Who drew this plan?"],
        Strangers = ["Love this street!", "Which way is the beach?", "Nice hood!",
            "Have you tried the tacos?", "What a day!", "Great shoes!"];

    /// <summary>Greets the player if a person is at this position.</summary>
    /// <returns>False if the click has a different purpose.</returns>
    public bool Greet(Vector2 pixel)
    {
        var camera = CameraController.instance!;
        if (parent.sceneMode is not (SceneModes.Play or SceneModes.Visit) || buyItem is not null || TutorialManager.instance.tutorialActive)
            return false;
        if (camera.GetCameraZoomFactor() > Near || parent.uiHelper.FindItemAt(pixel) is not null) return false;
        var seen = parent.App.Scene.Find(Iso.Project(camera.SceneCamera.ToRay(pixel).Start),
            static thing => IsPerson(thing) || thing.Up<SceneItemBaseCtrl>() is { IsPickable: true });
        if (seen is null || !IsPerson(seen)) return false;
        if (seen.Get<WalkerCtrl>() is { } stranger) stranger.Stop(Seconds, ToPlayer);
        var item = seen.Up<SceneItemBaseCtrl>();
        if (item?.state is Catalogue.SceneItemState.Idle or Catalogue.SceneItemState.Walk)
        {
            item.walkHelper!.Halt(Seconds);
            item.SetAngle(ToPlayer, updateOnly: true);
        }
        parent.uiHelper.Say(seen, parent.App.Dice.Pick(WordsOf(item)));
        SoundController.instance.PlaySceneSound(VoiceOf(seen), seen);
        return true;
    }

    /// <summary>Looks are named like "lady/walk". The pitbull is the only one here that is not a person.</summary>
    static string VoiceOf(Thing person) => Models.Cast.Find(person.Look?.Name.Split('/')[0] ?? "") switch
    {
        null => "TAP_DOG",
        { Woman: true } => "TAP_WOMAN",
        _ => "TAP_MAN",
    };

    static string[] WordsOf(SceneItemBaseCtrl? item) => item?.itemConf switch
    {
        null => Strangers,
        { name: "BUILDER" } => Builders,
        { sceneItemInfo.classType: Catalogue.Items.SceneItemInfoClassTypes.MiscUnit } => Shopkeepers,
        _ => Crew,
    };

    /// <summary>Returns false for units on a tower or at a gun, because a click there is meant for the building.</summary>
    static bool IsPerson(Thing thing) =>
        thing is { Moves: true, Tint.A: > 0 } && (thing.Get<WalkerCtrl>() is not null
            || thing.Up<SceneItemBaseCtrl>() is { walkHelper.StandsOnBuilding: false, vehicleHelper: null, sceneDealsHelper: null });
}
