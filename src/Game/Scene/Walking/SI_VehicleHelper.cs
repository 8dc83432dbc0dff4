namespace Game;

/// <summary>Drives: it slides in tight bends, and explodes when it is done for.</summary>
public sealed class SI_VehicleHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    const float Wheels = 0.2f;

    /// <summary>Degrees of a bend in which the tyres slide.</summary>
    const float Tight = 30;

    /// <summary>Of its way: nobody slides before he has gathered speed.</summary>
    public const float FirstBend = 0.08f;

    /// <summary>Seconds in which a door opens, how far, and the heading at which the player sees one that only slides back.</summary>
    const float DoorSeconds = 0.25f, Open = 0.9f, Side = 90;

    Look? _shut;
    Tween? _door;
    Routine? _closing;
    SkidMarkGeneratorCtrl? _skidMarkGeneratorLeft, _skidMarkGeneratorRight;
    double _slidesUntil;

    /// <summary>What the crew sits in flies or has legs.</summary>
    bool HasTyres => parent.itemConf!.sceneItemInfo.classType != Catalogue.Items.SceneItemInfoClassTypes.Merc;

    /// <summary>Where it is about to stop and let people out, its open doors are fetched while it is on its way.</summary>
    public override void OnParentInit()
    {
        if (SceneController.instance!.sceneMode is not (SceneModes.Attack or SceneModes.Replay or SceneModes.Missions)) return;
        if (parent.renderHelper.Thing?.Look is { } look && FindDoor(look) is { } door) parent.App.Scene.Ask(door.Name);
    }

    /// <summary>Marks and noise, where it turns too fast.</summary>
    /// <param name="before">Where it was heading a moment ago.</param>
    public void CheckSkid(Vector3 before, Vector3 now)
    {
        const float Seconds = 0.3f;
        float bend = MathF.IEEERemainder(Headings.Of(new(now.X, now.Z)) - Headings.Of(new(before.X, before.Z)), 360);
        if (!parent.customConfig.skidEnabled || !HasTyres || MathF.Abs(bend) <= Tight) return;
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

    /// <summary>Somebody gets in or out.</summary>
    public void OpenDoors()
    {
        if (parent.renderHelper.Thing is not { Look: { } look } car) return;
        SoundController.instance.PlaySceneSound("CAR_DOOR_OPEN", car);
        if (FindDoor(look) is not { } door) return;
        if (door.Headings <= 2) parent.SetAngle(Side);
        _shut ??= look;
        car.Look = parent.App.Scene.Ask(door.Name);
        _door?.Cancel();
        _door = parent.Tween(0, Open, DoorSeconds, part => car.Phase = part, Ease.Linear);
    }

    /// <param name="delay">Seconds. Whoever calls again meanwhile begins anew.</param>
    public void CloseDoors(float delay)
    {
        _closing?.Stop();
        _closing = parent.After(delay, () =>
        {
            if (parent.renderHelper.Thing is not { } car) return;
            SoundController.instance.PlaySceneSound("CAR_DOOR_CLOSE", car);
            _door?.Cancel();
            if (_shut is not null) (car.Look, car.Phase) = (_shut, 0);
            _shut = null;
        });
    }

    /// <summary>In a fight a car has fewer pictures, but the same doors.</summary>
    static Models.Kind? FindDoor(Look look) => Models.Kinds.Find($"{look.Name.Replace("/fight", "", StringComparison.Ordinal)}/door");

    /// <summary>It blows up. A wreck has no doors to close.</summary>
    public override void OnSetDestroyed()
    {
        parent.PlaySound(parent.itemConf!.soundInfo.dieSoundAsset, targeted: true);
        SceneController.instance!.particlesHelper.ApplyParticleEffects(parent.itemConf.particlesConfig?.particleExplosion,
            parent.GetTransformCenterPoint());
        _closing?.Stop();
        _door?.Cancel();
        _shut = null;
    }

    public override void OnMoveSceneItemToBuffer()
    {
        _skidMarkGeneratorLeft?.ClearSkidMarks();
        _skidMarkGeneratorRight?.ClearSkidMarks();
    }
}
