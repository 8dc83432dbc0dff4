using Catalogue;

namespace Game;

/// <summary>The buoy of the daily shipment. A boat takes product away every day, and returns with cash.</summary>
public sealed class SI_DailyShipmentPostHelper(SceneItemBaseCtrl parent) : SI_CarrierPostHelper(parent)
{
    /// <summary>Seconds from the end of the interval until the boat has sailed in and docked.</summary>
    public const long DockingTime = 12;

    /// <summary>The post in the current scene; null if there is none.</summary>
    public static SI_DailyShipmentPostHelper? instance => Single<SI_DailyShipmentPostHelper>.It;

    public override long? TimeRemaining => IsSent && Day is { } day ? Offers.instance.GetTimeRemaining(day) : null;
    public override long Interval => Util.GetLong(Day?.data, ["C", "rgi"]);
    public override string ReadyPicture => IsSent ? "chest" : "icon_product";

    protected override string ReadyText => $"{Day?.locale.name}: {(IsSent ? "Collection Ready" : "Ready To Send")}";
    protected override string AwayText => $"{Day?.locale.name}: Collection In Progress";
    protected override string ComingText => $"{Day?.locale.name}: Collection Docking";
    protected override (string Item, string Mark) Vehicle => ("DAILY_SHIPMENT_BOAT_L1", "isDailyShipmentBoat");
    protected override IReadOnlyList<Vector3> Route => SurroundingsMainSceneCtrl.BoatWaypoints;
    protected override float Heading => 0;
    protected override bool HasCargoHere => IsSent;

    static Items.ItemConf? Day => Offers.GetCurrentDailyStreakItem();

    static bool IsSent => User.instance.info.dailyStreakSent;

    public override void OnTrade()
    {
        base.OnTrade();
        Remind();
    }

    protected override IEnumerator<Wait> Begin()
    {
        Single<SI_DailyShipmentPostHelper>.It = this;
        Remind();
        return base.Begin();
    }

    protected override void OnLeave()
    {
        Machine!.HasCargo = false;
        SoundController.instance.PlaySceneSound("BOAT_SAIL", Machine.Item.Node);
        SoundController.instance.PlaySceneSound("BOAT_HORN", Machine.Item.Node);
    }

    protected override void OnApproach()
    {
        Machine!.HasCargo = true;
        SoundController.instance.PlaySceneSound("BOAT_SAIL", Machine.Item.Node);
    }

    protected override void OnReturned() => SoundController.instance.PlaySceneSound("BOAT_HORN", null);

    /// <summary>Schedules the notification for the current day's shipment.</summary>
    static void Remind()
    {
        if (Day is { } day) LocalPushNotificationHandler.instance.RegisterDailyBonusNotification(day);
    }
}
