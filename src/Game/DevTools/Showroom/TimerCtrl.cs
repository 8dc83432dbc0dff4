namespace Game;

/// <summary>How long a building still works, over its roof wherever the camera looks.</summary>
public sealed class TimerCtrl : Component<Box>
{
    [Part] public TimeLeftCtrl Time;

    Camera _camera = null!;
    Thing _building = null!;

    /// <param name="left">Seconds of the whole that are still to go.</param>
    public void Follow(Thing building, Camera camera, int left, int whole)
    {
        (_building, _camera) = (building, camera);
        Run(Count(left, whole));
    }

    IEnumerator<Wait> Count(int left, int whole)
    {
        for (; left > 0; left--)
        {
            Time.Show(left, whole);
            yield return Wait.Seconds(1);
        }
        Node.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (!_building.IsAlive())
        {
            Node.Destroy();
            return;
        }
        if (_building.Look is not { } look) return;
        var seen = _camera.ToScreen(_building.WorldPosition with { Y = look.Height + 0.4f });
        Node.Offset = App.Screen.ToUnits(new(seen.X, seen.Y));
    }
}
