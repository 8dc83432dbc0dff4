namespace Game;

/// <summary>Who is tapped on the street turns to the player and says a word.</summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>Half of what is seen, in units: from further away nobody means a person when he taps.</summary>
    const float Near = 12;

    /// <summary>Degrees, towards the player.</summary>
    const float ToPlayer = 45;

    const float Seconds = 2;

    static readonly string[]
        Crew = ["Boss!", "All quiet here.", "Nobody gets past me.", "Ready when you are.", "Just stretching my legs."],
        Shopkeepers = ["We never close!", "Business is booming!", "On the house for you, Boss.", "Back in a minute!"],
        Builders = ["Mind your head!", "Nearly done!", "Who drew this plan?"],
        Strangers = ["Love this street!", "Which way is the beach?", "Nice hood!",
            "Have you tried the tacos?", "What a day!", "Great shoes!"];

    /// <returns>False when the tap means something else.</returns>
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
        SoundController.instance.PlaySceneSound("TAP_SOFT", seen);
        return true;
    }

    static string[] WordsOf(SceneItemBaseCtrl? item) => item?.itemConf switch
    {
        null => Strangers,
        { name: "BUILDER" } => Builders,
        { sceneItemInfo.classType: Catalogue.Items.SceneItemInfoClassTypes.MiscUnit } => Shopkeepers,
        _ => Crew,
    };

    /// <summary>Not who works a gun or stands on a tower: he sits right in the middle of it, where it is tapped.</summary>
    static bool IsPerson(Thing thing) =>
        thing is { Moves: true, Tint.A: > 0 } && (thing.Get<WalkerCtrl>() is not null
            || thing.Up<SceneItemBaseCtrl>() is { walkHelper.StandsOnBuilding: false, vehicleHelper: null, sceneDealsHelper: null });
}
