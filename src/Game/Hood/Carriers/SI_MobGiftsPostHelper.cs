/*
 * Supplies the timing, route, texts and cargo changes for the plane's trips, and keeps a crate in
 * the scene for incoming gifts. The inherited check compares TimeRemaining with the trip state; a
 * trip watched from start to end calls OnLeave, OnApproach and OnReturned in that order.
 */
using Catalogue;

namespace Game;

/// <summary>The airstrip. A plane takes gifts to the player's friends, and gifts from them are dropped here.</summary>
public sealed partial class SI_MobGiftsPostHelper(SceneItemBaseCtrl parent) : SI_CarrierPostHelper(parent)
{
    /// <summary>The airstrip in the current scene; null if there is none.</summary>
    public static SI_MobGiftsPostHelper? instance => Single<SI_MobGiftsPostHelper>.It;

    /// <summary>
    /// Null until a gift has been sent. Sent at 1000 with an interval of 600, it gives 100 at 1500
    /// and -100 at 1700, too late for an animated return.
    /// </summary>
    public override long? TimeRemaining =>
        User.instance.info.lastGiftTime is > 0 and var sent ? sent + Interval - (long)User.instance.Now() : null;

    public override long Interval => Items.instance.GetGameConfig("MGFSIN", 0);
    public override string ReadyPicture => "air-gift";

    protected override string ReadyText => "Ready To Send Air Drop";
    protected override string AwayText => "Air Drop In Progress";
    protected override string ComingText => "Air Drop Carrier Landing";
    protected override (string Item, string Mark) Vehicle => ("MOB_GIFTS_AIRCRAFT_L1", "isMobGiftsAircraft");
    protected override IReadOnlyList<Vector3> Route => SurroundingsMainSceneCtrl.AircraftWaypoints;
    protected override float Heading => 180;

    protected override IEnumerator<Wait> Begin()
    {
        Single<SI_MobGiftsPostHelper>.It = this;
        PutCrate();
        return base.Begin();
    }

    protected override void OnTimerTick()
    {
        // Tried again on each tick because PutCrate does nothing until the post is open; once the
        // crate exists, it returns at once.
        PutCrate();
        base.OnTimerTick();
    }

    protected override void OnLeave()
    {
        // Runs before the engine's warm-up, so the gifts are visible while the plane still stands.
        Machine!.HasCargo = true;
        SoundController.instance.PlaySceneSound("AIRCRAFT_TAKEOFF", Machine.Item.Node);
        SoundController.instance.PlaySceneSound("AIRCRAFT_BELL", null);
    }

    protected override void OnApproach()
    {
        Machine!.HasCargo = false; // the gifts have been delivered
        SoundController.instance.PlaySceneSound("AIRCRAFT_TAKEOFF", Machine.Item.Node);
    }

    protected override void OnReturned() => SoundController.instance.PlaySceneSound("AIRCRAFT_BELL", null);
}
