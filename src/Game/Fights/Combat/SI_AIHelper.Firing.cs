using Catalogue;

namespace Game;

/// <summary>Attacks in rounds: aims, fires one or more shots, and reloads.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Damage type of flamethrowers. Unlike other shots, theirs always go to the centre of a building.</summary>
    const string Jet = "flamethrowerjet";

    double _shotAt = Never, _reloadedAt = Never;
    int _shotsLeft;
    bool _isDestroyTargetRangedOut;

    /// <summary>Message that is shown once, with the next attack.</summary>
    public string? nextFirstAttackDialogue { get; set; }

    bool IsReloading => _reloadedAt < Never;

    /// <param name="from">Start of the round, in seconds as in <see cref="SC_CombatHelper.Now"/>.</param>
    public void RunAttackLoop(double from)
    {
        if (GetDestroyTarget() is not { } target || !CheckCurrentMinRange()) return;
        StopAttackLoop();
        bool hovers = Weapon.hoverHeight > 0, isAbove = target.itemConf!.aiConfig.hoverHeight > 0,
            stands = item.assigneeHelper is { isMovedToUnitsStand: true };
        item.SetState(
            hovers ? isAbove ? SceneItemState.Attack : SceneItemState.AttackDown
            : isAbove ? stands ? SceneItemState.Attack : SceneItemState.AttackUp
            : stands ? SceneItemState.AttackDown : SceneItemState.Attack);
        if (item.walkHelper is { } legs) legs.UpdateLookAtAngle(target.renderHelper.StandingCenter);
        if (item.turretHelper is { } turret)
        {
            if (!turret.IsReadyForAttack) return;
            turret.UpdateLookAtAngle(target.renderHelper.StandingCenter);
        }
        item.renderHelper.RandomizeAttackCycle();
        if (!IsHealthy(target)) item.renderHelper.ResumeAnimationCycle();
        (_shotsLeft, _shotAt) = (Math.Max(1, Weapon.fireCount), from + Weapon.fireTime);
        if (Weapon.reloadTime > 0) _reloadedAt = from + Weapon.reloadTime;
        if (Weapon.fireTime > 0) item.wallBreakerHelper?.OnTakeAim();
        if (nextFirstAttackDialogue is { Length: > 0 } words) item.uiHelper.ShowCharacterMessage(words);
        nextFirstAttackDialogue = null;
        Combat.Join(this);
    }

    public void StopAttackLoop() => (_shotAt, _reloadedAt, _isDestroyTargetRangedOut) = (Never, Never, false);

    /// <summary>
    /// For weapons with a minimum range: returns false if the target is too close or has moved out of
    /// range. The item then chooses another one. Fences don't move, so they are always accepted.
    /// </summary>
    public bool CheckCurrentMinRange()
    {
        const float Slack = 1.5f;
        if (GetDestroyTarget() is not { wallHelper: null } target) return true;
        var from = item.assigneeHelper is { isMovedToUnitsStand: true, assignmentTarget: { } building } ? building : item;
        var weapon = from.itemConf!.aiConfig;
        float min = from == item ? MinRangeTo(target) : weapon.minRange;
        if (min <= 0) return true;
        float distance = Vector3.Distance(from.GetTransformCenterPoint(), target.GetTransformCenterPoint());
        if (distance >= min && distance <= weapon.range + target.itemConf!.sceneItemInfo.volumeSize.X / 2 + Slack) return true;
        OnFinishSearchAndDestroyTarget();
        return false;
    }

    /// <summary>Returns true for targets of healers that don't need help. The healer only waits beside them.</summary>
    bool IsHealthy(SceneItemBaseCtrl target) => Weapon.targetSameTeam && target.stats is not { damage: > 0 };

    void Fire(double at)
    {
        bool isFirst = _shotsLeft == Math.Max(1, Weapon.fireCount);
        _shotsLeft--;
        _shotAt = _shotsLeft > 0 ? at + Math.Max(Weapon.fireTime, SC_CombatHelper.Beat) : Never;
        if (GetDestroyTarget() is not { } target || !Battle.IsActive)
        {
            _shotAt = Never;
            return;
        }
        Vector3 from = item.GetTransformCenterPoint(), aim = Scatter(target, from);
        float distance = Vector3.Distance(from, aim), flight = Weapon.hitTime;
        if (flight > 0 && Weapon.range > 1) flight *= distance / Weapon.range;
        flight += Weapon.triggerDelayTime;
        item.turretHelper?.UpdateLookAtAngle(aim + target.renderHelper.Offset);
        item.wallHelper?.DischargeElectricWall();
        if (!IsHealthy(target)) ShotEffects.Fire(item, target, aim, flight, isFirst);
        item.wallBreakerHelper?.OnThrow(aim);
        Combat.AddShot(this, target, aim, at + flight);
    }

    /// <summary>
    /// Returns the point that the shot hits. It differs from the target's centre if the weapon is inaccurate, or slightly for buildings.
    /// </summary>
    Vector3 Scatter(SceneItemBaseCtrl target, Vector3 from)
    {
        if (Weapon.splashAtParentPosition) return item.GetPosition();
        var aim = target.GetTransformCenterPoint();
        float radius = 0;
        if (Weapon.accuracyRadius > 0)
            radius = Weapon.accuracyRadius * MathF.Max(Vector3.Distance(from, aim) / MathF.Max(1, Weapon.range), 0.5f);
        else if (Weapon.splashDuration <= 0 && Weapon.damageType != Jet && target is { walkHelper: null, wallHelper: null })
            radius = Combat.Dice.Between(0, 1f);
        return radius <= 0 ? aim : aim + new Vector3(Combat.Dice.Between(-radius, radius), 0, Combat.Dice.Between(-radius, radius));
    }

    internal void OnShotLands(SceneItemBaseCtrl target, Vector3 at)
    {
        if (item.IsGone) return;
        if (!IsHealthy(target)) item.PlaySound(item.itemConf!.soundInfo.fireHitSoundAsset, targeted: true);
        if (Weapon.splashDuration > 0) Combat.AddLastingDamage(this, target, at);
        else if (Weapon.splashRange > 0)
        {
            item.wallBreakerHelper?.OnExplode();
            ShotEffects.Explode(item, at, target);
            Blast(target, at, 1, fades: true, 0);
        }
        else if (target.IsAlive())
        {
            float ratio = 1;
            if (Weapon.accuracyRadius > 0)
            {
                float off = Vector3.Distance(target.GetTransformCenterPoint(), at),
                    width = target.itemConf!.sceneItemInfo.volumeSize.X / 2 + 0.5f;
                ratio = 1 - off / width; // full damage in the centre, none at the edge
            }
            if (ratio > 0) target.aiHelper.OnReceiveHit(item, ratio, 0, at);
        }
    }

    /// <summary>Applies one of the repeated hits of a weapon whose damage continues for a while.</summary>
    /// <param name="left">Remaining part of the duration, from 1 to 0.</param>
    internal void OnPulse(SceneItemBaseCtrl? target, Vector3 at, Vector3 from, float left, int pulse)
    {
        item.mineHelper?.OnPulse(pulse);
        float ratio = Weapon.doesSplashDurationDepleteOverTime ? left : 1;
        if (Weapon.splashRange > 0) Blast(target, at, ratio, Weapon.doesSplashDurationDepleteOverDistance, pulse);
        else if (target.IsAlive())
        {
            if (Weapon.doesSplashDurationDepleteOverDistance)
            {
                float free = Vector3.Distance(from, at)
                    - (target.itemConf!.sceneItemInfo.volumeSize.X + item.itemConf!.sceneItemInfo.volumeSize.X) / 2;
                ratio *= 1 - MathF.Min(MathF.Max(free, 0) / MathF.Max(0.1f, Weapon.range), 0.9f);
            }
            target.aiHelper.OnReceiveHit(item, ratio, pulse, at);
        }
    }

    public void ExplodeAsMine()
    {
        var here = item.GetTransformCenterPoint();
        ShotEffects.Explode(item, here);
        if (Weapon.splashDuration > 0) Combat.AddLastingDamage(this, null, here);
        else Blast(null, here, 1, fades: true, 0);
    }

    /// <summary>Damages all opponents around a point: those in the air if the target flies, otherwise those on the ground.</summary>
    /// <param name="fades">True if the damage decreases with the distance.</param>
    void Blast(SceneItemBaseCtrl? target, Vector3 at, float part, bool fades, int pulse)
    {
        bool isAbove = target.IsAlive() && target.itemConf!.aiConfig.hoverHeight > 0;
        var all = Battle.OpponentsOf(item, withWalls: true);
        int fallen = 0;
        float done = 0;
        for (int i = 0; i < all.Count; i++)
        {
            var other = all[i];
            if (other.IsGone || other.isDestroyed || other.itemConf!.aiConfig.hoverHeight > 0 != isAbove) continue;
            float away =
                MathF.Max(0, Vector3.Distance(at, other.GetTransformCenterPoint()) - other.itemConf.sceneItemInfo.volumeSize.X / 2);
            if (away >= Weapon.splashRange || ScoreOf(other, at, considerMinRange: false, hitsAll: true) <= 0) continue;
            float ratio = (fades ? 1 - away / Weapon.splashRange : 1) * part;
            done += other.aiHelper.OnReceiveHit(item, ratio, pulse, at);
            if (other.isDestroyed) fallen++;
            if (Weapon.splashMaxKillCount != -1 && fallen >= Weapon.splashMaxKillCount
                || Weapon.splashMaxHPDamage != -1 && done >= Weapon.splashMaxHPDamage) return;
        }
    }

    void OnReloaded(double at)
    {
        _reloadedAt = Never;
        if (_afterRound is { } order)
        {
            Obey(order);
            return;
        }
        if (item.wallBreakerHelper is { } breaker)
        {
            breaker.OnReloadTimeEnd();
            return;
        }
        if (!item.IsAttacking || _destroyTarget is null) return;
        if (GetDestroyTarget() is { isDestroyed: false } target
            && !(Battle.IsPlayedBack ? HasEscapedInReplay(target) : _isDestroyTargetRangedOut)
            && !(Weapon.targetSameTeam && target.stats?.damage <= 0)) RunAttackLoop(at);
        else OnFinishSearchAndDestroyTarget();
    }
}
