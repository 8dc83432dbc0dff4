namespace Game;

/// <summary>The range of the selected gun: a ring of dots on the ground, with a second ring if the gun has a minimum range.</summary>
public sealed class RangeRingCtrl : Component<Marks>
{
    /// <summary>
    /// Distance between two dots, size of a dot, and size of the dark dot below
    /// it, in cells. The dots are visible both on bright sand and on dark streets.
    /// </summary>
    const float Step = 0.6f, Dot = 0.2f, Edge = 0.32f;

    /// <summary>Seconds in which the ring opens or fades.</summary>
    const float Seconds = 0.2f;

    /// <summary>Colours for areas that are good or bad for the player.</summary>
    static readonly Color Good = Hue.Sky, Bad = Hue.Coral;

    readonly List<(Vector2 Centre, float Radius, Color Color)> _rings = [];
    SceneItemBaseCtrl? _shown;
    float _open;
    bool _fades;

    /// <param name="item">Null, or an item without a weapon, hides the ring.</param>
    public void Show(SceneItemBaseCtrl? item)
    {
        if (item?.itemConf is not { sceneItemInfo.isWalkable: false, aiConfig: { range: > 0 } ai }
            || ai.defensePower == 0 && ai.attackPower == 0)
        {
            (_shown, _fades) = (null, true);
            return;
        }
        var centre = item.GetPosition() + item.GetSize() / 2;
        // An enemy's gun cannot hit targets inside its minimum range.
        var (far, near) = item.ownerId == User.instance.userId ? (Good, Bad) : (Bad, Good);
        Begin(isNew: item != _shown);
        _shown = item;
        _rings.Add((new(centre.X, centre.Z), ai.range, far));
        if (ai.minRange > 0) _rings.Add((new(centre.X, centre.Z), ai.minRange, near));
        Draw();
    }

    /// <summary>Shows how far an enemy can see, so that the player can stay out of sight.</summary>
    public void Show(Vector3 centre, float sight)
    {
        Begin(isNew: true);
        _rings.Add((new(centre.X, centre.Z), sight, Bad));
    }

    protected override void OnUpdate()
    {
        if (_open == (_fades ? 0 : 1)) return;
        float step = App.Clock.RealDelta / Seconds;
        _open = Math.Clamp(_open + (_fades ? -step : step), 0, 1);
        Draw();
    }

    /// <param name="isNew">True to open the ring with an animation; false if it only follows an item that is being dragged.</param>
    void Begin(bool isNew)
    {
        _rings.Clear();
        _fades = false;
        if (isNew) _open = 0;
    }

    void Draw()
    {
        const float Least = 0.6f;
        Node.All.Clear();
        if (_open == 0) return;
        float size = _fades ? 1 : Least + (1 - Least) * MathF.Sqrt(_open);
        foreach (var (centre, radius, color) in _rings) Ring(centre, size * radius, color);
    }

    void Ring(Vector2 centre, float radius, Color color)
    {
        int count = Math.Max(12, (int)(MathF.Tau * radius / Step));
        Color dot = color with { A = _open }, edge = Hue.Night with { A = 0.75f * _open };
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            var at = centre + radius * new Vector2(cos, sin);
            Node.All.Add(new(new(at.X - Edge / 2, at.Y - Edge / 2, Edge, Edge), edge));
            Node.All.Add(new(new(at.X - Dot / 2, at.Y - Dot / 2, Dot, Dot), dot));
        }
    }
}
