using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>Cash has piled up in the tills for long enough to be worth a walk.</summary>
    public bool collectReadyCash { get; private set; }

    /// <inheritdoc cref="collectReadyCash"/>
    public bool collectReadyProduct { get; private set; }

    /// <summary>What time brings by itself, as the server counts it too. Cash and product wait until they are collected.</summary>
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
