namespace Game;

/// <summary>Effects and sounds of a shot: at the weapon, in the air and where it hits.</summary>
static class ShotEffects
{
    /// <summary>Units above the ground at which units hold their weapons, and at which they are hit.</summary>
    const float Hands = 0.62f, Chest = 0.5f;

    /// <summary>Parts of the height at which guns fire and buildings are hit, and the maximum height in units.</summary>
    const float Barrel = 0.6f, Facade = 0.4f, Highest = 1.8f;

    /// <summary>Minimum width of a large building in cells.</summary>
    const int Large = 4;

    /// <summary>Minimum seconds for which a shot is visible.</summary>
    const float Shortest = 0.05f;

    static SC_ParticlesHelper Particles => SceneController.instance!.particlesHelper;

    /// <param name="seconds">Time that the shot takes.</param>
    /// <param name="isFirst">True for the first shot of a round. The sound of the weapon contains all shots of a round.</param>
    public static void Fire(SceneItemBaseCtrl item, SceneItemBaseCtrl target, Vector3 aim, float seconds, bool isFirst)
    {
        var conf = item.itemConf!;
        var (here, way) = (item.renderHelper.SeenCenter, WayTo(item, aim));
        item.renderHelper.Recoil(way);
        if (Particles.IsCrowded) return;
        if (isFirst) item.PlaySound(PickSound(conf.soundInfo, item.App.Dice), targeted: true, skipRealTimeCheck: true);
        if (conf.particlesConfig is not { } effects) return;
        var from = MuzzleOf(item, way);
        Particles.ApplyParticleEffect(effects.particleMuzzleFlash, from);
        var to = PlaceOn(target, aim, here);
        if (Particles.Shoot(effects.particleProjectile, from, to, MathF.Max(Shortest, seconds)) is not { } shot) return;
        (shot.Source, shot.Target) = (item, target);
        shot.endsWithAttack = conf.aiConfig.damageType is "flamethrower" or "flamethrowerjet" or "teslatower";
        if (conf.aiConfig.damageType == "teslatower") shot.lightningEnd = target.renderHelper.SeenCenter;
    }

    /// <summary>Fires a silent shot in the direction in which the unit looks. Units with bombs only hold one in their hand.</summary>
    /// <param name="seconds">Time that the shot takes.</param>
    public static void Practise(SceneItemBaseCtrl item, float seconds)
    {
        const float Held = 3, Low = 0.2f, Arm = 0.15f;
        if (item.itemConf!.particlesConfig is not { } effects) return;
        Vector3 aim = PracticeAim(item), way = (aim - item.renderHelper.SeenCenter) with { Y = 0 };
        if (HoldsBomb(item))
        {
            if (item.particleHelper.ApplyParticle(effects.particleProjectile, Held) is not { } bomb) return;
            (bomb.Node.Position, bomb.Node.ShotPath) = (way * Arm + new Vector3(0, Hands - Low, 0), (way / 1000, Held));
        }
        else
        {
            var from = MuzzleOf(item, Vector3.Normalize(way));
            if (item.particleHelper.ApplyParticle(effects.particleMuzzleFlash) is { } flash) flash.Node.WorldPosition = from;
            Particles.Shoot(effects.particleProjectile, from, aim with { Y = from.Y }, MathF.Max(Shortest, seconds));
        }
    }

    /// <summary>Shows where the practice shot hits.</summary>
    public static void EndPractice(SceneItemBaseCtrl item)
    {
        if (HoldsBomb(item)) return;
        if (item.itemConf!.aiConfig.splashRange > 0) Explode(item, PracticeAim(item));
        else Particles.ApplyParticleEffects(item.itemConf.particlesConfig?.particleTargetHit, PracticeAim(item) with { Y = Chest });
    }

    static bool HoldsBomb(SceneItemBaseCtrl item) => item.itemConf!.aiConfig.damageType == "bomber";

    static Vector3 PracticeAim(SceneItemBaseCtrl item)
    {
        const float Cells = 3;
        var way = Headings.WayOf(item.GetAngle());
        return item.renderHelper.SeenCenter + new Vector3(way.X, 0, way.Y) * Cells;
    }

    /// <summary>Returns the sound of the weapon. Some weapons have a second one, which is played less often.</summary>
    static Catalogue.Items.ItemConf? PickSound(Catalogue.Items.SoundInfo sounds, Dice dice)
    {
        const float Seldom = 0.4f;
        return sounds.fireSoundAsset2 is { } other && dice.Chance(Seldom) ? other : sounds.fireSoundAsset;
    }

    /// <summary>Shows an explosion. The more explosions are visible, the smaller they are, so that they don't hide the units.</summary>
    /// <param name="target">The explosion is shown at the height of this target if it is a unit, which may be flying.</param>
    public static void Explode(SceneItemBaseCtrl item, Vector3 at, SceneItemBaseCtrl? target = null)
    {
        const float Size = 0.75f, Crowding = 0.6f;
        if (item.itemConf!.particlesConfig?.particleTargetHit is not [var blast, ..] names) return;
        var place = target is { IsGone: false, walkHelper: not null } ? PlaceOnUnit(target, at) : at with { Y = Chest };
        Particles.ApplyParticleEffects(names, place,
            item.itemConf.aiConfig.splashRange * Size / MathF.Sqrt(1 + Crowding * Particles.CountActive(blast)));
    }

    /// <param name="damage">Lost health; negative if the item was healed.</param>
    public static void Hit(SceneItemBaseCtrl item, SceneItemBaseCtrl source, float damage, Vector3 at)
    {
        const float Felt = 1;
        if (damage < 0) item.renderHelper.ShowBlinkEffect(new(0.82f, 1, 0));
        else if (damage <= Felt) return;
        else
        {
            if (item.walkHelper is null) item.renderHelper.ShakeReceiveAttack();
            if (item.walkHelper is not null || IsElectric(source)) item.renderHelper.ShowBlinkEffect();
            if (source.itemConf!.aiConfig.splashDuration <= 0) ShowFragments(item, source);
        }
        if (source.itemConf!.aiConfig.splashRange > 0 || Particles.IsCrowded) return;
        var effects = source.itemConf.particlesConfig?.particleTargetHit;
        if (source.itemConf.aiConfig.damageType == "skater" && item.GetSize().X >= Large) Discharge(item, effects);
        else Particles.ApplyParticleEffects(effects, PlaceOn(item, at, source.renderHelper.SeenCenter));
    }

    /// <summary>Shows fragments on the side that was hit. Skipped if there are too many already.</summary>
    static void ShowFragments(SceneItemBaseCtrl item, SceneItemBaseCtrl source)
    {
        const int Most = 12;
        if (item.itemConf!.particlesConfig?.particleReceiveHit is [var chips, ..] names && Particles.CountActive(chips) < Most)
            Particles.ApplyParticleEffects(names, PlaceOn(item, item.GetTransformCenterPoint(), source.renderHelper.SeenCenter));
    }

    /// <summary>Returns true for electric weapons. Their hits light up buildings, too.</summary>
    static bool IsElectric(SceneItemBaseCtrl source) => source.itemConf!.aiConfig.damageType is "electricity" or "tesla" or "teslatower";

    /// <summary>Shows an electric discharge in each quarter of a large building.</summary>
    static void Discharge(SceneItemBaseCtrl house, IReadOnlyList<string>? effects)
    {
        var (middle, half, dice) = (house.GetTransformCenterPoint(), HalfWidthOf(house), house.App.Dice);
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(1, 1), (-1, -1), (-1, 1), (1, -1)])
            Particles.ApplyParticleEffects(effects,
                middle + new Vector3(x * dice.Between(0, half), HeightOf(house, Facade), z * dice.Between(0, half)));
    }

    /// <summary>Shows the lasting effect of a weapon on the item that it has hit, such as flames.</summary>
    public static void ShowLastingEffect(SceneItemBaseCtrl item, SceneItemBaseCtrl source)
    {
        var weapon = source.itemConf!;
        if (Particles.IsCrowded || weapon.particlesConfig?.particleTargetImpact is not { } effects) return;
        foreach (string effect in effects)
            if (item.particleHelper.ApplyParticle(effect, weapon.aiConfig.splashDuration) is { } particle)
                particle.Node.Reach = item.walkHelper is null ? 1 : item.itemConf!.aiConfig.particleTargetImpactScale;
    }

    /// <summary>Marks the target or the place that the player has tapped.</summary>
    public static void Mark(SceneItemBaseCtrl? target, Vector3 place) =>
        Particles.ApplyParticleEffect("RIPPLE_EFFECTS", target?.GetTransformCenterPoint() ?? place);

    /// <summary>Returns the point at which the shot leaves the weapon.</summary>
    static Vector3 MuzzleOf(SceneItemBaseCtrl item, Vector3 way)
    {
        const float Reach = 0.35f;
        var (center, look) = (item.renderHelper.SeenCenter, item.renderHelper.Thing?.Look?.Name);
        if (item is { walkHelper: not null, vehicleHelper: null }) return center + HeldMuzzleOf(item);
        if (item.walkHelper is not null) return center + way * Reach + new Vector3(0, Hands + LiftOf(item), 0);
        if (Models.Guns.MuzzleOf(look) is { } muzzle) return center + way * muzzle.X + new Vector3(0, muzzle.Y, 0);
        float platform = item.itemConf!.sceneItemInfo.unitsStandHeight;
        return center + way * (Reach + HalfWidthOf(item) / 2) + new Vector3(0, platform > 0 ? platform + Hands : HeightOf(item, Barrel), 0);
    }

    /// <summary>Returns the offset of the weapon's muzzle, which people hold in front of one shoulder.</summary>
    static Vector3 HeldMuzzleOf(SceneItemBaseCtrl item)
    {
        const float Ahead = 0.55f, Beside = 0.4f, High = 0.55f;
        const int Eighth = 45; // the pictures show only eight directions
        var way = Headings.WayOf(Eighth * MathF.Round(item.GetAngle() / Eighth));
        return new(Ahead * way.X + Beside * way.Y, High + LiftOf(item), Ahead * way.Y - Beside * way.X);
    }

    /// <summary>Returns the direction on the ground, with a length of 1.</summary>
    static Vector3 WayTo(SceneItemBaseCtrl item, Vector3 aim)
    {
        var way = (aim - item.GetTransformCenterPoint()) with { Y = 0 };
        return way.LengthSquared() < 1e-4f ? Vector3.Zero : Vector3.Normalize(way);
    }

    /// <summary>Returns the point at which the shot hits. For buildings, it is on the side that faces the shot.</summary>
    static Vector3 PlaceOn(SceneItemBaseCtrl target, Vector3 aim, Vector3 from)
    {
        if (target.walkHelper is not null) return PlaceOnUnit(target, aim);
        var way = (from - aim) with { Y = 0 };
        float away = way.Length(), rim = MathF.Min(HalfWidthOf(target) * 0.8f, away / 2);
        return aim + (away > 0.01f ? way / away * rim : default) + new Vector3(0, HeightOf(target, Facade), 0);
    }

    static Vector3 PlaceOnUnit(SceneItemBaseCtrl unit, Vector3 aim) =>
        aim + unit.renderHelper.SeenCenter - unit.GetTransformCenterPoint() + new Vector3(0, Chest + LiftOf(unit), 0);

    static float HalfWidthOf(SceneItemBaseCtrl item) => item.GetSize().X / 2;

    static float HeightOf(SceneItemBaseCtrl item, float part) => MathF.Min(Highest, part * (item.renderHelper.Thing?.Look?.Height ?? 1));

    static float LiftOf(SceneItemBaseCtrl item) => item.renderHelper.Thing?.Lift ?? 0;
}
