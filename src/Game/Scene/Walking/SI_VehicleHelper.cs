namespace Game;

/// <summary>Drives: it slides in tight bends, and explodes once.</summary>
public sealed class SI_VehicleHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    const float Wheels = 0.2f;

    /// <summary>Degrees of a bend in which the tyres slide.</summary>
    const float Tight = 30;

    /// <summary>Of its way: nobody slides before he has gathered speed.</summary>
    public const float FirstBend = 0.08f;

    SkidMarkGeneratorCtrl? _skidMarkGeneratorLeft, _skidMarkGeneratorRight;
    bool _isVehicleExplosionTriggered;
    double _slidesUntil;

    /// <summary>Marks and noise, where it turns too fast.</summary>
    /// <param name="before">Where it was heading a moment ago.</param>
    public void CheckSkid(Vector3 before, Vector3 now)
    {
        const float Seconds = 0.3f;
        float bend = MathF.IEEERemainder(Headings.Of(new(now.X, now.Z)) - Headings.Of(new(before.X, before.Z)), 360);
        if (!parent.customConfig.skidEnabled || MathF.Abs(bend) <= Tight) return;
        MakeSkidMark(Seconds);
        if (parent.App.Clock.Time >= _slidesUntil) SoundController.instance.PlaySceneSound("BRAKE_SKID", parent.Node);
        _slidesUntil = parent.App.Clock.Time + Seconds;
    }

    public void MakeSkidMark(float seconds)
    {
        if (!parent.customConfig.skidEnabled || parent.renderHelper.Thing is not { } car) return;
        (_skidMarkGeneratorLeft ??= car.Attach(new SkidMarkGeneratorCtrl(-Wheels))).MakeSkidMark(seconds);
        (_skidMarkGeneratorRight ??= car.Attach(new SkidMarkGeneratorCtrl(Wheels))).MakeSkidMark(seconds);
    }

    /// <returns>False when it has exploded already.</returns>
    public bool TriggerVehicleExplosion()
    {
        if (_isVehicleExplosionTriggered) return false;
        _isVehicleExplosionTriggered = true;
        parent.PlaySound(parent.itemConf!.soundInfo.dieSoundAsset, targeted: true);
        SceneController.instance!.particlesHelper.ApplyParticleEffects(parent.itemConf.particlesConfig?.particleExplosion, parent.GetTransformCenterPoint());
        return true;
    }

    public override void OnRestoreDestroyed() => _isVehicleExplosionTriggered = false;

    public override void OnMoveSceneItemToBuffer()
    {
        _skidMarkGeneratorLeft?.ClearSkidMarks();
        _skidMarkGeneratorRight?.ClearSkidMarks();
    }
}
