/*
 * Leaves skid marks behind a car and plays its explosion no more than once until the item is
 * restored. The two mark generators are attached at the first skid and reused afterwards; when the
 * item goes to the buffer, only their marks are cleared.
 */
namespace Game;

/// <summary>Drives: it slides in tight bends, and explodes once.</summary>
public sealed class SI_VehicleHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>
    /// Distance of each wheel from the car's centre line, so the two marks run 0.4 units apart.
    /// </summary>
    const float Wheels = 0.2f;

    SkidMarkGeneratorCtrl? _skidMarkGeneratorLeft, _skidMarkGeneratorRight;
    bool _isVehicleExplosionTriggered;

    /// <summary>
    /// A call during a running skid does not prolong it, because the generators ignore it.
    /// </summary>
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
