namespace Game;

public sealed partial class SceneItemOptionsWindowCtrl
{
    /// <summary>Returns the action that sends the boat or plane, or collects its cargo.</summary>
    internal static ItemOption OfferTrip(SI_CarrierPostHelper post)
    {
        var hub = UIController.instance!;
        if (post is SI_MobGiftsPostHelper)
            return new("mobgifts_send", "air-gift", "SEND GIFTS", hub.ShowMobGiftsSendWindow) { IsMain = true };
        return User.instance.info.dailyStreakSent
            ? new("ds_collect", "chest", "COLLECT", hub.ShowDailyStreakWindow) { IsMain = true }
            : new("ds_send", "icon_product", "SEND", hub.ShowDailyStreakWindow) { IsMain = true };
    }
}
