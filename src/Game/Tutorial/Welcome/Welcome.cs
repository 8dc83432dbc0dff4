namespace Game;

/// <summary>
/// Opening scene for new players, at midnight in the hood. Babe and the player's thugs
/// arrive, Biggie B drives past and insults them, and Zovor brings mercs with fire weapons.
/// </summary>
public sealed partial class Welcome : Component
{
    /// <summary>Lane in which cars stop in front of the mansion (z coordinate).</summary>
    const float Kerb = 5.47f;

    static readonly Vector2 FromNorth = new(-5.47f, -15), Corner = new(-5.47f, Kerb),
        Gate = new(2.1f, Kerb), BabesMark = new(2.7f, 7.5f), GarageDoor = new(8.7f, 9.3f);

    StageCamera _camera = null!;
    StageCar _truck = null!;
    Actor _babe = null!, _zovor = null!;
    Actor[] _thugs = [], _mercs = [];

    /// <summary>
    /// Plays the scene. The returned routine ends with it. Call <see cref="Preload"/> some time before, so that all pictures are ready.
    /// </summary>
    public static Routine Play()
    {
        var stage = SceneController.instance!.Node.Add(new Node { Name = "Welcome" }).Attach(new Welcome());
        return stage.Run(stage.Perform());
    }

    /// <summary>Stops the scene at any time and shows the hood again.</summary>
    public static void End() => Single<Welcome>.It.OrNull()?.Node.Destroy();

    /// <summary>Requests the pictures of the scene in advance.</summary>
    public static void Preload(Scene scene)
    {
        foreach (string look in new[]
        {
            "footlight", "boss-car/babe", "car-van/thugs", "car-van/door", "boss-car", "limousine",
            "limousine/biggie", "merc-truck", "gf/stand", "gf/talk", "gf/greet", "gf/stroll", "gf/leap", "gf/boast",
            "mob-1/stand", "mob-2/stand", "mob-3/stand", "mob-1/run", "mob-2/run", "mob-3/run", "mob-2/greet", "mob-1/leap",
            "mob-2/leap", "mob-3/leap", "merc-2/leap", "merc-3/leap", "mob-1/victory", "mob-2/victory", "mob-3/victory",
            "pub-guy/stand", "pub-guy/stroll", "pub-guy/boast", "merc-2/run", "merc-3/run", "merc-2/idle", "merc-3/idle",
            // the first boss fight starts right after the scene
            "gf/attack/fight", "pub-guy/attack/fight", "merc-2/attack/fight", "merc-3/attack/fight",
            "gf/run/fight", "pub-guy/run/fight", "merc-2/run/fight", "merc-3/run/fight",
        }) scene.Foreseen.Enqueue(look);
    }

    IEnumerator<Wait> Perform()
    {
        Preload(App.Scene);
        _camera = Node.Attach<StageCamera>();
        _babe = AddActor("gf", Gate);
        _zovor = AddActor("pub-guy", GarageDoor);
        _truck = AddCar("merc-truck", new(7.05f, 6.6f), -Vector2.UnitY, 1.13f); // the truck is needed later
        _thugs = [AddActor("mob-2", Gate), AddActor("mob-1", Gate), AddActor("mob-3", Gate)];
        yield return Run(Arrive());
        yield return Run(Talk());
        yield return Run(MeetZovor());
        yield return Run(Arm());
        Node.Destroy();
    }

    /// <summary>First part of the scene: the camera descends from the sky, and Babe's car arrives.</summary>
    IEnumerator<Wait> Arrive()
    {
        _camera.Cut(new(-1, -3), 25);
        var car = AddCar("boss-car/babe", FromNorth, Vector2.UnitY); // with headlights on
        yield return Wait.Seconds(0.35f);
        Scene.particlesHelper.ApplyParticleEffect("NIGHT_CLOUDS", new(-1, 6, -3));
        SoundController.instance.Play("woosh_fast");
        _camera.Move(new(-4.4f, -3.4f), 5.4f, 3.1f);
        yield return Wait.Seconds(0.75f);

        SoundController.instance.PlaySceneSound("CAR_RACES", car.Node);
        var drive = car.Drive(8.2f, 4.2f, Corner, Gate);
        yield return Wait.Seconds(0.7f);
        _camera.Follow(() => car.At + Headings.WayOf(car.Node.Heading) * 0.3f * car.Speed, 4.6f, 4.6f);
        yield return drive;
        _camera.Move(new(1.9f, 6.4f), 3.5f, 3);

        var van = AddCar("car-van/thugs", FromNorth with { Y = -8 }, Vector2.UnitY); // right behind Babe's car
        SoundController.instance.PlaySceneSound("CAR_RACES", van.Node);
        drive = van.Drive(8.6f, 3, Corner, new(Gate.X - 2, Kerb));
        _babe.At = car.At + new Vector2(-0.25f, 0.15f);
        _babe.Node.Active = true;
        car.Node.Look = App.Scene.Ask("boss-car");
        yield return _babe.Jump(new(2.2f, 6.9f), 0.5f, from: 0.3f);
        yield return _babe.Go(2.2f, "stroll", BabesMark);
        _babe.FacePlayer();
        _babe.Act("talk", 1.3f); // Babe starts to speak, and is interrupted by the van

        yield return Wait.Until(() => van.At.X > Corner.X + 0.5f);
        _camera.Move(new(0.8f, 6.1f), 4, 3.4f);
        _babe.Watch(Corner);
        _babe.Stand();
        yield return Wait.Until(() => van.Speed < 2.5f);
        car.Nudge(0.3f);
        _camera.Shake(new(1.4f, 0.7f));
        SoundController.instance.PlaySceneSound("BRAKE_STOP", van.Node);
        yield return drive;
        _babe.Act("talk", 0.9f); // Babe complains about the damage to the car

        van.Node.Look = App.Scene.Ask("car-van/door");
        SoundController.instance.PlaySceneSound("CAR_DOOR_OPEN", van.Node);
        for (int i = 1; i <= 2; i++)
        {
            van.Node.Phase = (i + 0.5f) / 3;
            yield return Wait.Seconds(0.1f);
        }
        Vector2[] marks = [new(1.3f, 7.9f), new(0.3f, 7.5f), new(0.4f, 8.6f)];
        for (int i = 0; i < _thugs.Length; i++) Run(ClimbOut(_thugs[i], van.At, marks[i], i * 0.32f));
        yield return Wait.Seconds(1.15f);
        SoundController.instance.PlaySceneSound("CAR_DOOR_CLOSE", van.Node);
        van.Node.Look = App.Scene.Ask("car-van/thugs");
        van.Node.Phase = 0;
    }

    IEnumerator<Wait> ClimbOut(Actor thug, Vector2 van, Vector2 mark, float after)
    {
        yield return Wait.Seconds(after);
        thug.At = van + new Vector2(0, 0.5f);
        thug.Node.Active = true;
        yield return thug.Jump(van + new Vector2(0.2f, 1.2f), 0.25f, from: 0.25f);
        yield return thug.Go(2.6f, "run", mark);
        thug.FacePlayer();
    }
}
