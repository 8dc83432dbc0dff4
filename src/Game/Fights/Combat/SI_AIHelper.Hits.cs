using Catalogue;

namespace Game;

/// <summary>Takes damage until the item is destroyed.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Seconds for which an electric shock stops a unit, and seconds after that until the next shock is possible.</summary>
    const double Shock = 0.2, Safe = 0.1;

    /// <summary>Minimum health in a replay, from 0 to 1, because there the item only falls when the recording says so.</summary>
    const float LeastHealthInReplay = 0.05f;

    double _thawsAt = Never, _safeUntil;

    /// <summary>Damage factor. In the tutorial, jobs take half the time because all units do double damage.</summary>
    static float TutorialDamageFactor =>
        Scene.sceneMode == SceneModes.Missions && TutorialManager.instance.IsMissionTutorialActive() ? 2 : 1;

    /// <summary>Called once when the item is destroyed, in jobs only.</summary>
    public Action<SceneItemBaseCtrl>? NextOnHealthReachZeroCallback { get; set; }

    /// <param name="hitRatio">Part of the weapon's damage that is applied, from 0 to 1.</param>
    /// <param name="pulseIndex">Index of the hit for weapons whose damage continues for a while; otherwise 0.</param>
    /// <param name="at">Position of the hit.</param>
    /// <returns>Lost health; negative if the item was healed.</returns>
    public float OnReceiveHit(SceneItemBaseCtrl source, float hitRatio, int pulseIndex, Vector3 at)
    {
        if (Combat.IsDecided) return 0; // shots that are still in the air must not change the result
        if (item.stats is not { } stats || item.attackSkippable || stats.damage >= GetMaxHP()) return 0;
        var weapon = source.itemConf!.aiConfig;
        if (weapon.targetSameTeam && source.ownerId != item.ownerId) return 0;
        float multiplier = weapon.GetDamageMultiplier(item.ItemID) * TutorialDamageFactor;
        float damage = PowerOf(source) * (weapon.splashDuration > 0 ? 0.25f : 1) * multiplier * hitRatio;
        if (weapon.targetSameTeam) damage = MathF.Max(damage, -stats.damage);
        if (damage == 0 || damage < 0 && !weapon.targetSameTeam) return damage; // healers have no effect on unhurt units
        stats.damage += damage;
        if (stats.cashLootable + stats.productLootable > 0) SpillLoot(stats, damage);
        if (Battle.IsPlayedBack) stats.damage = MathF.Min(stats.damage, GetMaxHP() * (1 - LeastHealthInReplay));
        Battle.OnHit(item, source, damage, pulseIndex);
        ((SI_FillLevelHelper?)item.storageHelper ?? item.resourceHelper)?.UpdateFillRate();
        ShotEffects.Hit(item, source, damage, at);
        if (damage > 0 && weapon.splashDuration > 0) ShotEffects.ShowLastingEffect(item, source);
        if (item.wallHelper is null) item.uiHelper.ShowEnergyBar();
        if (damage < 0) item.uiHelper.ShowEnergyBoostEffect();
        if (stats.damage >= GetMaxHP() && !Battle.IsPlayedBack) OnHealthReachZero();
        else if (damage > 0) React(source, weapon.damageType == "tesla");
        return damage;
    }

    /// <summary>Shows a part of the loot flying out each time the building has lost another eighth of its health.</summary>
    void SpillLoot(SceneItemStats stats, float damage)
    {
        const int Times = 8;
        float whole = GetMaxHP();
        int before = (int)((stats.damage - damage) / whole * Times), now = (int)(stats.damage / whole * Times);
        if (now <= before || now >= Times) return;
        var (property, lootable) = stats.cashLootable > 0 ? (Stat.Cash, stats.cashLootable) : (Stat.Product, stats.productLootable);
        item.particleHelper.ShowLootPropertyEffect(property, lootable * (now - before) / Times);
    }

    /// <summary>Destroys the item, unless the <see cref="Battle"/> spares it.</summary>
    public void OnHealthReachZero()
    {
        if (item.isDestroyed) return;
        if (item.stats is { } stats) stats.damage = GetMaxHP();
        if (item.isFreezed) Thaw(); // otherwise, the unit would not fall down
        item.particleHelper.StopDamageEffect();
        item.uiHelper.HideEnergyBar();
        item.uiHelper.HideCharacterMessage();
        item.uiHelper.ShowBossHighlight(false);
        item.renderHelper.ShowRing(null);
        StopAttackLoop();
        SetSearchAndDestroy(false);
        EnableColliders(false);
        (_destroyTarget, _engageTarget) = (null, null);
        if (!Combat.IsOn) return;
        if (Battle.StaysUndestroyed(item))
        {
            item.attackSkippable = true;
            Combat.OnFallen(item);
            return;
        }
        if (item.itemConf!.sceneItemInfo.cameraShakeOnDestroy is > 0 and var shake) CameraController.instance!.Shake(shake);
        item.SetDestroyed();
        Combat.OnFallen(item);
        NextOnHealthReachZeroCallback?.Invoke(item);
        NextOnHealthReachZeroCallback = null;
    }

    /// <summary>Returns the damage of one shot. For defenders, the configured power is that of a whole round.</summary>
    static float PowerOf(SceneItemBaseCtrl source)
    {
        var weapon = source.itemConf!.aiConfig;
        float own = Battle.IsRaider(source) ? weapon.attackPower : weapon.defensePower / Math.Max(1, weapon.fireCount);
        return Boosted(own, Battle.BoostOf(source).Power);
    }

    void React(SceneItemBaseCtrl source, bool isShock)
    {
        if (isShock && !item.isFreezed && Combat.Now >= _safeUntil && item.walkHelper is not null) Freeze();
        else if (_searchAndDestroy) RespondToAttacker(source);
        item.particleHelper.ShowDamageEffect();
    }

    void Freeze()
    {
        item.isFreezed = true;
        item.renderHelper.SetColor(new(0, 0.71f, 1));
        (_thawsAt, _safeUntil) = (Combat.Now + Shock, Combat.Now + Shock + Safe);
        Combat.Join(this);
    }

    void Thaw()
    {
        _thawsAt = Never;
        item.isFreezed = false;
        item.renderHelper.SetColor(Color.White);
        item.renderHelper.UpdateRenderView();
    }
}
