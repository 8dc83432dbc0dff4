/*
 * Completes a construction whose time is over. CheckStage calls TriggerBuildComplete, which sends
 * a single request at a time and keeps IsFinishing set until the reply; meanwhile, SI_IOHelper
 * refuses orders for the item. An accepted reply leads to Celebrate, which plays the effects,
 * refreshes what is open and ends with Report.
 */
using Catalogue;

namespace Game;

public sealed partial class SI_StageHelper
{
    /// <summary>True while the server is asked to confirm that the item is finished. The item already looks finished.</summary>
    public bool IsFinishing { get; private set; }

    /// <summary>Asks the server to finish the item. After a refusal, the next check asks again.</summary>
    void TriggerBuildComplete()
    {
        if (IsFinishing) return;
        IsFinishing = true;
        LocalPushNotificationHandler.instance.CancelBuildingNotification(parent);
        // Start plus build time is the moment of completion. It is worked out before the request,
        // because both values depend on the item's data, which the reply may change.
        bool isNews = UIController.IsNews(Util.GetLong(parent.data, [ThingField.BuildBegan]) + GetBuildTime());
        parent.ioHelper.DoAction(new() { [HoodAction.Code] = HoodAction.FinishLevel }, reply =>
        {
            // Reset before anything is selected again, because the option buttons are disabled
            // while this is true.
            IsFinishing = false;
            if (!parent.IsAlive()) return;
            if (reply.IsAccepted) Celebrate(Util.GetInt(reply.json, [ReplySection.Built, Trade.Gains, Stat.Xp]), isNews);
            else SelectAgain();
        }, isInstantApi: true);
    }

    void Celebrate(int xp, bool isNews)
    {
        parent.PlaySound(parent.itemConf!.soundInfo.buildEndSoudAsset, targeted: false);
        if (xp > 0) parent.particleHelper.ShowCollectEffectSplash(Stat.Xp, xp, playSound: false);
        SoundController.instance.PlaySceneSound("BUILD_SUCCESS", parent.Node);
        parent.particleHelper.ApplyParticles(["BUILD_STARS", "BUILD_CLOUD"]);
        parent.renderHelper.ShowBlinkEffect();
        parent.renderHelper.ShakeSelection();
        // Walls get the effects above, but no celebration from the UI.
        if (parent.wallHelper is null && UIController.instance is { } hub)
        {
            if (isNews) hub.CelebrateHouse(parent.itemConf!);
            else hub.CelebrateAtHome(parent.itemConf!);
        }
        SelectAgain();
        SceneController.instance!.uiHelper.SortSceneUIComponents();
        Report();
    }

    void Report()
    {
        var conf = parent.itemConf!;
        // Level 0 is the first build, so reaching level 0 is reported as a build and reaching
        // level 1 as an upgrade.
        Analytics.instance.TrackCustom(conf.masteryLevel < 1 ? "scene_item_build_complete" : "scene_item_upgrade_complete",
            new() { ["type"] = "build_item", ["item_class"] = conf.sceneItemInfo.classTypeStr, ["item_name"] = conf.name },
            new()
            {
                ["item_id"] = conf.itemId,
                ["item_id_org"] = conf.itemIdOrg,
                ["item_level"] = conf.masteryLevel,
                ["tc_level"] = User.instance.info.mansionLevel,
                ["item_count"] = SceneController.instance!.itemsHelper.GetGroupedInstanceCount(conf.itemId, null, -1),
            }, includeUserdata: true);
    }
}
