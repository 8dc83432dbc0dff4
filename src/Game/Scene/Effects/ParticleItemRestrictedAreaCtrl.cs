namespace Game;

/// <summary>Marked cells on the ground that fade away, each in its time.</summary>
/// <param name="ownColor">While the player builds; elsewhere it has to be seen at a glance.</param>
/// <param name="seconds">That a cell stays in the player's own hood.</param>
public sealed class ParticleItemRestrictedAreaCtrl(Color ownColor, Color fightColor, float seconds) : Component<Marks>
{
    /// <summary>Free at the edge of a cell, and the seconds in which a mark goes.</summary>
    const float Rim = 0.06f, Fading = 0.7f;

    readonly List<(double Start, float Life)> _times = [];
    Color _color;
    float _startLifetime;
    bool _loops;

    /// <summary>For the cells that are marked from now on.</summary>
    /// <param name="looping">They come again when they have faded.</param>
    public void UpdateWithSceneModes(float startLifetime, bool looping)
    {
        (_color, _startLifetime, _loops) = SceneController.instance!.sceneMode.IsHome
            ? (ownColor, seconds, looping) : (fightColor, startLifetime, looping);
    }

    public void Emit(int x, int z)
    {
        Node.All.Add(new(new(x + Rim, z + Rim, 1 - 2 * Rim, 1 - 2 * Rim), _color));
        _times.Add((App.Clock.Time, _startLifetime));
    }

    public void Clear()
    {
        Node.All.Clear();
        _times.Clear();
    }

    protected override void OnUpdate()
    {
        bool isOver = _times.Count > 0;
        for (int i = 0; i < _times.Count; i++)
        {
            var (start, life) = _times[i];
            float age = (float)(App.Clock.Time - start);
            if (_loops) age %= life;
            Node.All[i] = Node.All[i] with { Color = _color with { A = _color.A * Math.Clamp((life - age) / Fading, 0, 1) } };
            isOver &= age >= life;
        }
        if (isOver) Clear();
    }
}
