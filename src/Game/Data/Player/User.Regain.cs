using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>True when enough time has passed since the last collection to make it worth collecting cash.</summary>
    public bool collectReadyCash { get; private set; }

    /// <summary>True when enough time has passed since the last collection to make it worth collecting product.</summary>
    public bool collectReadyProduct { get; private set; }

    /// <summary>
    /// Adds the stamina that has regenerated since the last call, as the server does, and checks
    /// whether cash and product are ready. These are not added before the player collects them.
    /// </summary>
    public void CheckRegainTimers()
    {
        var items = Items.instance;
        long now = (long)Now();
        if (IsWorthCollecting(Stat.Cash, now) != collectReadyCash)
        {
            collectReadyCash = !collectReadyCash;
            OnCollectReadyStateUpdate.Raise(Stat.Cash);
        }
        if (IsWorthCollecting(Stat.Product, now) != collectReadyProduct)
        {
            collectReadyProduct = !collectReadyProduct;
            OnCollectReadyStateUpdate.Raise(Stat.Product);
        }
        if (items.staminaPropertyConf is not { } stamina) return;
        var regained = items.GetRegained(stamina, this, infoExtended.regainTimeLastEvalStamina, now);
        if (regained.Evaluated == infoExtended.regainTimeLastEvalStamina) return;
        long change = regained.Value - stats.stamina;
        (stats.stamina, infoExtended.regainTimeLastEvalStamina) = regained;
        OnStatsUpdateRegainTimer.Raise(stamina.name, change);
        if (change != 0) TriggerOnStatsUpdate();
    }

    bool IsWorthCollecting(string property, long now) =>
        infoExtended.GetRegainTimeLastEval(property) is not 0 and var evaluated
            && now - evaluated >= Items.instance.GetGameConfig("CLRMD", 300);
}
