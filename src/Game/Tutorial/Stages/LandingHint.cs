using Catalogue;

namespace Game;

/// <summary>Shows where to send units: green silhouettes run repeatedly from the landing place to the target.</summary>
sealed class LandingHint : Component
{
    /// <summary>Default lanes for raids, from the beach into the hood.</summary>
    public static readonly (Vector2 From, Vector2 To)[] Beach =
        [(new(17, -1), new(9, -1)), (new(17, -5), new(9, -5)), (new(17, 3), new(9, 3))];

    /// <summary>Area in which units can land in the first boss fight.</summary>
    static readonly Rect Landing = new(15, -5, 5, 10);

    static readonly Color Green = new(0.35f, 1, 0.45f);

    Vector2 _at;

    /// <summary>Position that the camera has to show, so that the whole animation is visible.</summary>
    public Vector3 Middle { get; private set; }

    /// <summary>Invisible control above the landing place, for the tutorial's pointer.</summary>
    public Box Mark { get; private set; } = null!;

    public static Vector2 Clamp(Vector2 at) => new(Math.Clamp(at.X, Landing.X, Landing.Right), Math.Clamp(at.Y, Landing.Y, Landing.Top));

    /// <summary>Starts the animation.</summary>
    /// <param name="count">Number of units left to send. At most two are shown per lane.</param>
    /// <param name="ways">Lanes from landing place to target. The pointer shows the start of the first one.</param>
    public void Show(Items.ItemConf unit, int count, params (Vector2 From, Vector2 To)[] ways)
    {
        Stop();
        _at = ways[0].From;
        var middle = (_at + ways[0].To) / 2;
        Middle = new(middle.X, 0, middle.Y);
        Run(Repeat(unit, count, ways));
    }

    /// <summary>Stops the animation.</summary>
    public void Stop()
    {
        StopRoutines();
        Node.DestroyChildren();
    }

    protected override void OnCreate() =>
        Mark = App.Screen.Add(new Box { Name = "DropMark", Anchor = Anchor.Center,
            Width = 24, Height = 24, Touchable = false, Index = 0 });

    protected override void OnLateUpdate()
    {
        var seen = CameraController.instance!.SceneCamera.ToScreen(new(_at.X, 0, _at.Y));
        Mark.Offset = App.Screen.ToUnits(new(seen.X, seen.Y));
    }

    protected override void OnDestroy() => Mark.Destroy();

    IEnumerator<Wait> Repeat(Items.ItemConf unit, int count, (Vector2 From, Vector2 To)[] ways)
    {
        const int PerLane = 2;
        while (true)
        {
            int shown = 0;
            foreach (var way in ways)
            {
                for (int i = 0; i < PerLane && shown < count; i++, shown++)
                {
                    Run(Come(unit, way.From, way.To));
                    yield return Wait.Seconds(0.1f);
                }
                yield return Wait.Seconds(0.2f);
            }
            yield return Wait.Seconds(2.5f);
        }
    }

    IEnumerator<Wait> Come(Items.ItemConf unit, Vector2 from, Vector2 to)
    {
        const float Speed = 4.5f;
        var shadow =
            Node.Add(new Thing { Name = "Shadow", Moves = true, HalfSize = new(0.14f), IsLit = true, OutlineWidth = 1.5f, Swell = 1.25f });
        var actor = shadow.Attach(new Actor(unit.prefabDataLinks!.names[SceneItemState.Idle][0], isSmall: true));
        actor.At = from;
        SceneController.instance!.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", shadow.WorldPosition);
        SoundController.instance.PlaySceneSound(App.Sounds.Find("DROP_ANY"), shadow, volume: SoundController.Background);
        actor.Tween(1, 0, Vector2.Distance(from, to) / Speed, Fade);
        yield return actor.Go(Speed, "run", to);
        shadow.Destroy();

        // the silhouette fades out before it arrives
        void Fade(float left) => shadow.Tint = shadow.Outline = shadow.Ring = Green with { A = MathF.Min(1, left * 3) };
    }
}
