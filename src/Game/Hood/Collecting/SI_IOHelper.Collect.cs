/*
 * Books collected income on the client right after handing the action to DoAction, using one
 * timestamp for both. TriggerCollectIncome takes one of two paths: cash or product income,
 * measured from that resource's last collection time, or interest on the bank balance. Both pass
 * their gain through Store, which caps it at the free storage, so the effects show the amount
 * actually added.
 */
using Catalogue;

namespace Game;

public sealed partial class SI_IOHelper
{
    /// <summary>Collects income. A click on one building collects from all buildings that earn the same resource.</summary>
    public void TriggerCollectIncome()
    {
        var (items, user, conf) = (Items.instance, User.instance, parent.itemConf!);
        long now = (long)user.Now();
        bool isBank = conf.sceneItemInfo.bankDespositLimit >= 1;
        DoAction(new()
        {
            [HoodAction.Code] = isBank ? HoodAction.CollectInterest : HoodAction.Collect, ["iid"] = parent.instanceId, ["t"] = now,
        });

        // Cash wins if a building has both incomes; with neither, only the bank path can still
        // run.
        string? property = conf.buildInfo.incomeTotal > 0 ? Stat.Cash : conf.buildInfo.productIncomeTotal > 0 ? Stat.Product : null;
        if (property is not null)
        {
            // Must be read before the time is overwritten below, because both the gain and the
            // reported progress are measured from it.
            long collected = user.infoExtended.GetRegainTimeLastEval(property),
                gain = items.GetCollectedIncome(parent.instanceId, property, user, collected, now);
            Report(property == Stat.Cash ? "cash" : "product", GetCollectProgress(property, now - collected));
            SceneController.instance!.eventsHelper.ShowRegainCollectIncomeEffect(property, Store(property, gain));
            // Moves on even if the storage capped the gain, so the part that did not fit cannot be
            // collected later.
            user.infoExtended.SetRegainTimeLastEval(property, now);
            user.CheckRegainTimers();
        }
        else if (isBank)
        {
            long gain = Store(Stat.Cash, conf.sceneItemInfo.GetBankInterest(user.stats.bankBalance));
            Report("bank", 1);
            parent.uiHelper.ShowFlyToUI(Stat.Cash, gain, PlayModeOverlayWindowCtrl.instance?.CashIcon);
            parent.particleHelper.ShowCollectEffectSplash(Stat.Cash, gain, playSound: false);
            user.info.lastBankCollectTime = now;
            parent.bankHelper!.CheckStage(); // before a second click
        }
        if (property is not null || isBank)
            SoundController.instance.PlaySceneSound(property == Stat.Product ? "COLLECT_PRODUCT" : "COLLECT_CASH", null);
        user.TriggerOnStatsUpdate();
    }

    /// <summary>Adds income to the player's resources without waiting for the server.</summary>
    /// <returns>The amount that fits into the storage.</returns>
    static long Store(string property, long gain)
    {
        var stats = User.instance.stats;
        long kept = Storage.Fit(gain, stats.GetStatsByName(property), stats.GetMaxStatsByName(property));
        User.instance.ChangeUnconfirmed(property, kept);
        return kept;
    }

    /// <summary>Returns the fill level of the buildings with uncollected income, in percent.</summary>
    static double GetCollectProgress(string property, long seconds)
    {
        var items = Items.instance;
        var conf = property == Stat.Cash ? items.cashPropertyConf : items.productPropertyConf;
        double most = items.GetGameConfig("RGPFC", 10), interval = conf?.regainPropertyInfo?.regainInterval ?? 0;
        // Fractions of an interval count: with an interval of 60 and a most of 10, 150 seconds
        // give 2.5 / 10, so 25, and 600 or more give 100.
        return interval <= 0 || most <= 0 ? 0 : Math.Min(most, seconds / interval) / most * 100;
    }

    static void Report(string type, double progress) =>
        Analytics.instance.TrackCustom("scene_collect", new() { ["collect_type"] = type },
            new() { ["collect_progress"] = progress }, includeUserdata: true);
}
