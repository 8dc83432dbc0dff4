namespace Game;

/// <summary>Marks on cells of the ground, each of which fades out after its own lifetime.</summary>
/// <param name="ownColor">Colour in the player's own hood.</param>
/// <param name="fightColor">Colour everywhere else, where the marks must be noticed quickly.</param>
/// <param name="seconds">Lifetime of a mark in the player's own hood.</param>
public sealed class ParticleItemRestrictedAreaCtrl(Color ownColor, Color fightColor, float seconds) : Component<Marks>
{
    /// <summary>Margin between a mark and the edge of its cell in units, and seconds for fading out.</summary>
    const float Rim = 0.06f, Fading = 0.7f;

    readonly List<(double Start, float Life)> _times = [];
    Color _color;
    float _startLifetime;
    bool _loops;

    /// <summary>Sets the colour and lifetime for the current scene mode.</summary>
    /// <param name="startLifetime">Lifetime in seconds of marks that are added from now on. Ignored in the player's own hood.</param>
    /// <param name="looping">If true, marks reappear after they have faded out.</param>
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
