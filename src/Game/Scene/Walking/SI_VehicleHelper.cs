namespace Game;

/// <summary>A vehicle. It skids in tight curves, opens its doors, and explodes when it is destroyed.</summary>
public sealed class SI_VehicleHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    const float Wheels = 0.2f;

    /// <summary>Change of direction in degrees above which the tyres skid.</summary>
    const float Tight = 30;

    /// <summary>Fraction of the path before which a vehicle is too slow to skid.</summary>
    public const float FirstBend = 0.08f;

    /// <summary>
    /// Seconds for opening a door, how far it opens from 0 to 1, and the direction in degrees
    /// to which a vehicle with a sliding door turns, so that the player can see the door.
    /// </summary>
    const float DoorSeconds = 0.25f, Open = 0.9f, Side = 90;

    Look? _shut;
    Tween? _door;
    Routine? _closing;
    SkidMarkGeneratorCtrl? _skidMarkGeneratorLeft, _skidMarkGeneratorRight;
    double _slidesUntil;

    /// <summary>False for the vehicles of mercenaries, which fly or have legs.</summary>
    bool HasTyres => parent.itemConf!.sceneItemInfo.classType != Catalogue.Items.SceneItemInfoClassTypes.Merc;

    /// <summary>Requests the pictures of the open doors in advance, if people are going to leave the vehicle in this scene.</summary>
    public override void OnParentInit()
    {
        if (SceneController.instance!.sceneMode is not (SceneModes.Attack or SceneModes.Replay or SceneModes.Missions)) return;
        if (parent.renderHelper.Thing?.Look is { } look && FindDoor(look) is { } door) parent.App.Scene.Ask(door.Name);
    }

    /// <summary>Adds skid marks and a sound if the vehicle turns too quickly.</summary>
    /// <param name="before">Previous direction.</param>
    /// <param name="now">Current direction.</param>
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

    /// <summary>Plays the sound of the brakes at the end of the next drive. A vehicle that is already there makes no sound.</summary>
    public void BrakeOnArrival()
    {
        var start = parent.GetPosition();
        parent.walkHelper!.NextWalkFinishCallback = (_, _) =>
        {
            if (parent.GetPosition() != start) SoundController.instance.PlaySceneSound("BRAKE_STOP", parent.Node);
        };
    }

    /// <summary>Opens the doors because a person gets in or out. They stay open if others follow.</summary>
    public void OpenDoors()
    {
        if (_closing is { IsRunning: true } || parent.renderHelper.Thing is not { Look: { } look } car) return;
        SoundController.instance.PlaySceneSound("CAR_DOOR_OPEN", car);
        if (FindDoor(look) is not { } door) return;
        if (door.DirectionCount <= 2) parent.SetAngle(Side);
        car.Get<SI_RenderPrefabCtrl>()?.ShowPendingState(); // after a vehicle has stopped, this would replace the open doors
        _shut ??= car.Look;
        car.Look = parent.App.Scene.Ask(door.Name);
        _door?.Cancel();
        _door = parent.Tween(0, Open, DoorSeconds, part => car.Phase = part, Ease.Linear);
    }

    /// <param name="delay">Seconds until the doors close. Another call restarts the time.</param>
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

    /// <summary>Returns the model with open doors, or null. It is the same for the smaller pictures that are used in fights.</summary>
    static Models.Kind? FindDoor(Look look) => Models.Kinds.Find($"{look.Name.Replace("/fight", "", StringComparison.Ordinal)}/door");

    /// <summary>Shows the explosion. The doors don't close any more, because a wreck has no doors.</summary>
    public override void OnSetDestroyed()
    {
        parent.PlaySound(parent.itemConf!.soundInfo.dieSoundAsset, targeted: true);
        var render = parent.renderHelper;
        SceneController.instance!.particlesHelper.ApplyParticleEffects(parent.itemConf.particlesConfig?.particleExplosion,
            render.SeenCenter + new Vector3(0, render.Thing?.Lift ?? 0, 0)); // helicopters explode in the air
        _closing?.Stop();
        _door?.Cancel();
        _shut = null;
        if (!HasTyres) render.BurnOut(); // cars have a model of their wreck
    }

    public override void OnRestoreDestroyed()
    {
        if (!HasTyres) parent.renderHelper.SetColor(Color.White);
    }

    public override void OnMoveSceneItemToBuffer()
    {
        _skidMarkGeneratorLeft?.ClearSkidMarks();
        _skidMarkGeneratorRight?.ClearSkidMarks();
    }
}
