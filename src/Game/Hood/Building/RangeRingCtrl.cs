namespace Game;

/// <summary>How far the chosen gun reaches: a ring of dots on the ground, and a second one for those that cannot hit what is close.</summary>
public sealed class RangeRingCtrl : Component<Marks>
{
    /// <summary>Cells from one dot to the next, and across a dot.</summary>
    const float Step = 0.6f, Dot = 0.24f;

    static readonly Color Reach = Hue.Cream with { A = 0.9f }, TooClose = Hue.Coral with { A = 0.8f };

    /// <param name="item">Null, or one without a weapon, for no ring.</param>
    public void Show(SceneItemBaseCtrl? item)
    {
        Node.All.Clear();
        if (item?.itemConf is not { sceneItemInfo.isWalkable: false, aiConfig: { range: > 0 } ai } || ai.defensePower == 0 && ai.attackPower == 0) return;
        var centre = item.GetPosition() + item.GetSize() / 2;
        Ring(new(centre.X, centre.Z), ai.range, Reach);
        if (ai.minRange > 0) Ring(new(centre.X, centre.Z), ai.minRange, TooClose);
    }

    void Ring(Vector2 centre, float radius, Color color)
    {
        int count = Math.Max(12, (int)(MathF.Tau * radius / Step));
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            Node.All.Add(new(new(centre.X + cos * radius - Dot / 2, centre.Y + sin * radius - Dot / 2, Dot, Dot), color));
        }
    }
}
