namespace Game;

/// <summary>
/// How far the chosen gun reaches: a ring of dots on the ground, and a second one for those that cannot hit what is close.
/// </summary>
public sealed class RangeRingCtrl : Component<Marks>
{
    /// <summary>
    /// Cells from one dot to the next, across a dot, and across the darker one below it: sand is bright, streets are dark.
    /// </summary>
    const float Step = 0.6f, Dot = 0.2f, Edge = 0.32f;

    /// <summary>Where the player is better off, and where he is not.</summary>
    static readonly Color Good = Hue.Sky, Bad = Hue.Coral;

    /// <param name="item">Null, or one without a weapon, for no ring.</param>
    public void Show(SceneItemBaseCtrl? item)
    {
        Node.All.Clear();
        if (item?.itemConf is not { sceneItemInfo.isWalkable: false, aiConfig: { range: > 0 } ai }
            || ai.defensePower == 0 && ai.attackPower == 0) return;
        var centre = item.GetPosition() + item.GetSize() / 2;
        // somebody else's gun is harmless only right below it
        var (far, near) = item.ownerId == User.instance.userId ? (Good, Bad) : (Bad, Good);
        Ring(new(centre.X, centre.Z), ai.range, far);
        if (ai.minRange > 0) Ring(new(centre.X, centre.Z), ai.minRange, near);
    }

    /// <summary>How far somebody sees whom one had better avoid.</summary>
    public void Show(Vector3 centre, float sight)
    {
        Node.All.Clear();
        Ring(new(centre.X, centre.Z), sight, Bad);
    }

    void Ring(Vector2 centre, float radius, Color color)
    {
        int count = Math.Max(12, (int)(MathF.Tau * radius / Step));
        Color edge = Hue.Night with { A = 0.75f };
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            var at = centre + radius * new Vector2(cos, sin);
            Node.All.Add(new(new(at.X - Edge / 2, at.Y - Edge / 2, Edge, Edge), edge));
            Node.All.Add(new(new(at.X - Dot / 2, at.Y - Dot / 2, Dot, Dot), color));
        }
    }
}
