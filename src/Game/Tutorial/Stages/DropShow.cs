using Catalogue;

namespace Game;

/// <summary>Shows where somebody is to be sent: green shadows of him run in from the beach, again and again.</summary>
sealed class DropShow : Component
{
    /// <summary>Cells: where they come from and how far they get, and the lanes that they run on.</summary>
    const float From = 17, To = 9;

    static readonly float[] Lanes = [-5, -1, 3];

    /// <summary>Where the first fight lets people land.</summary>
    static readonly Rect Landing = new(15, -5, 5, 10);

    static readonly Color Green = new(0.2f, 1, 0.35f, 0.85f);

    /// <summary>Over the place where they start: the hand points at it.</summary>
    public Box Mark { get; private set; } = null!;

    public static Vector2 Clamp(Vector2 at) => new(Math.Clamp(at.X, Landing.X, Landing.Right), Math.Clamp(at.Y, Landing.Y, Landing.Top));

    /// <param name="count">Those who are left of him; six are shown at most.</param>
    public void Show(Items.ItemConf unit, int count)
    {
        StopRoutines();
        Node.DestroyChildren();
        Run(Repeat(unit, count));
    }

    protected override void OnCreate() => Mark = App.Screen.Add(new Box { Name = "DropMark", Anchor = Anchor.Center, Width = 120, Height = 120, Touchable = false, Index = 0 });

    protected override void OnLateUpdate()
    {
        var seen = CameraController.instance!.SceneCamera.ToScreen(new(From, 0, 0));
        Mark.Offset = App.Screen.ToUnits(new(seen.X, seen.Y));
    }

    protected override void OnDestroy() => Mark.Destroy();

    IEnumerator<Wait> Repeat(Items.ItemConf unit, int count)
    {
        const int PerLane = 2;
        while (true)
        {
            int shown = 0;
            foreach (float lane in Lanes)
            {
                for (int i = 0; i < PerLane && shown < count; i++, shown++)
                {
                    Run(Come(unit, lane));
                    yield return Wait.Seconds(0.1f);
                }
                yield return Wait.Seconds(0.2f);
            }
            yield return Wait.Seconds(4);
        }
    }

    IEnumerator<Wait> Come(Items.ItemConf unit, float lane)
    {
        const float Speed = 4.5f;
        var shadow = Node.Add(new Thing { Name = "Shadow", Moves = true, Room = new(0.14f) });
        var actor = shadow.Attach(new Actor(unit.prefabDataLinks!.names[SceneItemState.Idle][0]));
        actor.At = new(From, lane);
        SceneController.instance!.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", shadow.WorldPosition);
        SoundController.instance.PlaySceneSound("DROP_ANY", shadow);
        actor.Tween(1, 0, (From - To) / Speed, part => shadow.Tint = Green with { A = Green.A * part });
        yield return actor.Go(Speed, "run", new Vector2(To, lane));
        shadow.Destroy();
    }
}
