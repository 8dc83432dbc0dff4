namespace Game;

/// <summary>What is seen and heard of a shot: where it leaves, on its way, and where it comes down.</summary>
static class ShotEffects
{
    /// <summary>Units over the ground: the hands of a man, and the barrel of a gun.</summary>
    const float Hands = 0.62f, Barrel = 1.3f, Chest = 0.5f;

    /// <summary>Where a house is hit.</summary>
    const float Storey = 1.2f;

    /// <summary>Of the way, that a shot rises; and the least seconds in which one is seen.</summary>
    const float Bow = 0.08f, Shortest = 0.05f;

    static SC_ParticlesHelper Particles => SceneController.instance!.particlesHelper;

    /// <param name="seconds">That the shot flies.</param>
    public static void Fire(SceneItemBaseCtrl item, SceneItemBaseCtrl target, Vector3 aim, float seconds)
    {
        var conf = item.itemConf!;
        item.PlaySound(conf.soundInfo.fireSoundAsset, targeted: false, skipRealTimeCheck: true);
        if (conf.particlesConfig is not { } effects) return;
        Vector3 from = MuzzleOf(item, aim), to = aim + HeightOf(target);
        Particles.ApplyParticleEffect(effects.particleMuzzleFlash, from);
        if (Particles.GetParticleItem(effects.particleProjectile) is not { } shot) return;
        (shot.Node.WorldPosition, shot.Node.Way) = (from, (to - from, MathF.Max(Shortest, seconds), Bow * Vector3.Distance(from, to)));
        shot.lifeTime = shot.Node.Length;
        shot.Play();
    }

    public static void Explode(SceneItemBaseCtrl item, Vector3 at) => Particles.ApplyParticleEffects(item.itemConf!.particlesConfig?.particleTargetHit, at, item.itemConf.aiConfig.splashRange);

    /// <param name="damage">Below 0 he was healed.</param>
    public static void Hit(SceneItemBaseCtrl item, SceneItemBaseCtrl source, float damage, Vector3 at)
    {
        const float Felt = 1;
        if (damage < 0) item.renderHelper.ShowBlinkEffect(new(0.82f, 1, 0));
        if (damage <= Felt) return;
        if (item.walkHelper is null) item.renderHelper.ShakeReceiveAttack(2);
        else item.renderHelper.ShowBlinkEffect();
        if (source.itemConf!.aiConfig.splashRange <= 0) Particles.ApplyParticleEffects(source.itemConf.particlesConfig?.particleTargetHit, at + HeightOf(item));
    }

    /// <summary>Where the player has pointed.</summary>
    public static void Mark(SceneItemBaseCtrl? target, Vector3 place) => Particles.ApplyParticleEffect("RIPPLE_EFFECTS", target?.GetTransformCenterPoint() ?? place);

    static Vector3 MuzzleOf(SceneItemBaseCtrl item, Vector3 aim)
    {
        const float Reach = 0.35f;
        var here = item.GetTransformCenterPoint();
        var way = aim - here;
        way = way.LengthSquared() < 1e-4f ? Vector3.Zero : Vector3.Normalize(way with { Y = 0 });
        return here + way * Reach + new Vector3(0, (item.walkHelper is null ? Barrel : Hands) + (item.renderHelper.Thing?.Lift ?? 0), 0);
    }

    static Vector3 HeightOf(SceneItemBaseCtrl target) => new(0, target.walkHelper is null ? Storey : Chest + (target.renderHelper.Thing?.Lift ?? 0), 0);
}
