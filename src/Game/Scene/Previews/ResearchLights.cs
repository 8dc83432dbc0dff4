/*
 * Spaces a few lights evenly on a circle and moves them on each update, even while Shines hides
 * them; OnCreate must fill the array before Shines is set.
 */
namespace Game;

/// <summary>Small lights that circle around a model while research improves it.</summary>
public sealed class ResearchLights : Component<Diorama>
{
    const int Count = 3;
    const float TurnsPerSecond = 0.5f, Away = 0.62f, Size = 0.07f;

    readonly Engine.Model[] _lights = new Engine.Model[Count];

    public bool Shines { set { foreach (var light in _lights) light.Active = value; } }

    protected override void OnCreate()
    {
        for (int i = 0; i < Count; i++) _lights[i] = Node.Add(new Engine.Model { Look = "emblem/bolt", Scale = new(Size), Active = false });
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < Count; i++)
        {
            // At 0.5 seconds, light 1 is at 0.25 + 1/3 of a turn, about 210 degrees.
            float turn = (float)(App.Clock.Time * TurnsPerSecond % 1 + (float)i / Count) * MathF.Tau;
            var (sine, cosine) = MathF.SinCos(turn);
            // The height swings between 0.35 and 0.75 twice per circle, shifted by i for each
            // light.
            _lights[i].Position = new(sine * Away, 0.55f + 0.2f * MathF.Sin(turn * 2 + i), cosine * Away);
            _lights[i].Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
        }
    }
}
