using Catalogue;

namespace Game;

/// <summary>Particle effects that are attached to an item. Limits their number.</summary>
public sealed class SI_ParticleHelper(SceneItemBaseCtrl parent)
{
    /// <summary>If more effects with the same name than this are active, no further one is added.</summary>
    public const int MAX_PARTICLE_THROTTLE = 3;

    const int MostBursts = 20;

    /// <summary>Amount of cash and of product represented by one burst of an effect.</summary>
    const int CashOfBurst = 1000, ProductOfBurst = 100;

    const string Flames = "FLAMES";

    readonly List<ParticleItemBaseCtrl> _particleItems = [];
    ParticleItemBaseCtrl? _damageEffect;
    double _lastLootPropertyEffectTime = double.NegativeInfinity;

    /// <summary>Attaches an effect to the item and plays it.</summary>
    /// <param name="lifeTime">Duration in seconds; -1 for the effect's own duration.</param>
    public ParticleItemBaseCtrl? ApplyParticle(string? name, float lifeTime = -1, Action? callback = null)
    {
        if (name is null || _particleItems.Count(item => item.particleName == name) > MAX_PARTICLE_THROTTLE) return null;
        if (SceneController.instance!.particlesHelper.GetParticleItem(name, activate: false) is not { } particle) return null;
        particle.Node.MoveTo(parent.renderHelper.OriginPoint);
        if (parent.renderHelper.Thing is { } thing) particle.Node.Room = thing.HalfSize;
        particle.Node.Active = true;
        particle.SetCallbackLifeTimeEnd(() =>
        {
            callback?.Invoke();
            _particleItems.Remove(particle);
        });
        particle.SetDirection(parent.GetDirection());
        if (lifeTime > -1) particle.lifeTime = lifeTime;
        particle.Play(parent);
        _particleItems.Add(particle);
        return particle;
    }

    public void ApplyParticles(IReadOnlyList<string>? names)
    {
        for (int i = 0; i < (names?.Count ?? 0); i++) ApplyParticle(names![i]);
    }

    public void ClearParticles(string name)
    {
        foreach (var item in _particleItems.FindAll(item => item.particleName == name)) item.ForceStop();
    }

    public void ClearAllParticles()
    {
        while (_particleItems.Count > 0) _particleItems[^1].ForceStop();
        _damageEffect = null;
    }

    /// <summary>Plays an effect for income that was collected or earned here.</summary>
    /// <param name="property">Cash, product, experience or skill points, by their names in <see cref="Stat"/>.</param>
    public void ShowCollectEffectSplash(string property, long amount, bool playSound)
    {
        if (amount < 1) return;
        var (effect, sound, worth) = property switch
        {
            Stat.Cash => ("CollectCashSplashBounce", "COLLECT_CASH", CashOfBurst),
            Stat.Product => ("CollectProductSplashBounce", "COLLECT_PRODUCT", ProductOfBurst),
            Stat.Xp => ("CollectXPSplashBounce", null, 1),
            Stat.SkillPoints => ("CollectSkillPointsSplashBounce", null, 1),
            _ => default((string?, string?, int)),
        };
        if (playSound && sound is not null) SoundController.instance.PlaySceneSound(sound, parent.Node);
        if (effect is not null) PlayBursts(effect, (int)Math.Clamp(amount / worth, 1, MostBursts));
    }

    /// <summary>Plays an effect for loot taken from this building, at most once per second.</summary>
    /// <param name="property"><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</param>
    public void ShowLootPropertyEffect(string property, long amount)
    {
        const int Most = 10;
        double now = parent.App.Clock.Time;
        if (now - _lastLootPropertyEffectTime < 1) return;
        _lastLootPropertyEffectTime = now;
        var (effect, worth) = property switch
        {
            Stat.Cash => ("CollectCashSplash", CashOfBurst),
            Stat.Product => ("CollectProductSplash", ProductOfBurst),
            _ => default((string?, int)),
        };
        if (effect is not null) PlayBursts(effect, (int)Math.Clamp(2 * (amount / worth), 1, Most));
    }

    /// <summary>Shows smoke or fire once the item has lost half of its health. The effect grows with the damage.</summary>
    public void ShowDamageEffect()
    {
        float damage = parent.stats?.damage ?? 0, whole = parent.aiHelper.GetMaxHP();
        if (damage < whole / 2 || damage <= 0) return;
        parent.renderHelper.PreloadCollapse();
        _damageEffect = _damageEffect.OrNull() ?? Burn();
        if (_damageEffect is not null) _damageEffect.Node.Reach = 0.6f + 0.4f * damage / whole;
    }

    /// <summary>
    /// Plays flames from the upper windows during a fight. Outside of fights, or if many buildings are already burning, plays smoke.
    /// </summary>
    ParticleItemBaseCtrl? Burn()
    {
        const float Upper = 0.55f;
        const int MostFires = 10;
        var scene = SceneController.instance!;
        string? smoke = parent.itemConf!.particlesConfig?.particleDamage;
        if (smoke is null || !scene.sceneMode.IsFight || scene.particlesHelper.CountActive(Flames) >= MostFires
            || parent.renderHelper.Thing is not { Look: { } look, HalfSize: var room }) return ApplyParticle(smoke);
        var fire = ApplyParticle(Flames);
        if (fire is not null) fire.Node.Position = new(room.X / 2, Upper * look.Height, room.Y / 2); // at the corner that faces the player
        return fire;
    }

    public void StopDamageEffect()
    {
        _damageEffect.OrNull()?.ForceStop();
        _damageEffect = null;
    }

    void PlayBursts(string effect, int count) => ApplyParticle(effect)?.SetBurstCycles(count);
}
