using Catalogue;

namespace Game;

/// <summary>The effects that hang on one item, and not too many of them.</summary>
public sealed class SI_ParticleHelper(SceneItemBaseCtrl parent)
{
    /// <summary>With more than so many of a name no further one comes.</summary>
    public const int MAX_PARTICLE_THROTTLE = 3;

    const int MostBursts = 20;

    /// <summary>So much cash, and so much product, is worth a burst.</summary>
    const int CashOfBurst = 1000, ProductOfBurst = 100;

    const string Flames = "FLAMES";

    readonly List<ParticleItemBaseCtrl> _particleItems = [];
    ParticleItemBaseCtrl? _damageEffect;
    double _lastLootPropertyEffectTime = double.NegativeInfinity;

    /// <param name="lifeTime">Seconds; -1 for its own.</param>
    public ParticleItemBaseCtrl? ApplyParticle(string? name, float lifeTime = -1, Action? callback = null)
    {
        if (name is null || _particleItems.Count(item => item.particleName == name) > MAX_PARTICLE_THROTTLE) return null;
        if (SceneController.instance!.particlesHelper.GetParticleItem(name, activate: false) is not { } particle) return null;
        particle.Node.MoveTo(parent.renderHelper.OriginPoint);
        if (parent.renderHelper.Thing is { } thing) particle.Node.Room = thing.Room;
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

    /// <summary>What was earned here springs up from the ground.</summary>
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

    /// <summary>It springs out of a house that is being emptied, once a second at most.</summary>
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

    /// <summary>From half of its health on, as thick as it is damaged.</summary>
    public void ShowDamageEffect()
    {
        float damage = parent.stats?.damage ?? 0, whole = parent.aiHelper.GetMaxHP();
        if (damage < whole / 2 || damage <= 0) return;
        parent.renderHelper.ExpectCollapse();
        _damageEffect = _damageEffect.OrNull() ?? Burn();
        if (_damageEffect is not null) _damageEffect.Node.Reach = 0.6f + 0.4f * damage / whole;
    }

    /// <summary>In a fight flames come out of the upper windows; at home, and where many burn already, it only smokes.</summary>
    ParticleItemBaseCtrl? Burn()
    {
        const float Upper = 0.55f;
        const int MostFires = 10;
        var scene = SceneController.instance!;
        string? smoke = parent.itemConf!.particlesConfig?.particleDamage;
        if (smoke is null || !scene.sceneMode.IsFight || scene.particlesHelper.CountActive(Flames) >= MostFires
            || parent.renderHelper.Thing is not { Look: { } look, Room: var room }) return ApplyParticle(smoke);
        var fire = ApplyParticle(Flames);
        if (fire is not null) fire.Node.Position = new(room.X / 2, Upper * look.Height, room.Y / 2); // at the corner towards the player
        return fire;
    }

    public void StopDamageEffect()
    {
        _damageEffect.OrNull()?.ForceStop();
        _damageEffect = null;
    }

    void PlayBursts(string effect, int count) => ApplyParticle(effect)?.SetBurstCycles(count);
}
