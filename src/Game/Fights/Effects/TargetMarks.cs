namespace Game;

/// <summary>
/// Marks the targets of the player's units with corners on the ground.
/// They are golden for targets and places that the player has chosen.
/// </summary>
/// <remarks>PERF: updated in each frame, and must not create any garbage.</remarks>
sealed class TargetMarks(SC_AttackHelper fight) : Component<Marks>
{
    static readonly Color Found = Color.White with { A = 0.9f }, Dark = new Color(0x1B1338) with { A = 0.5f };

    readonly HashSet<SceneItemBaseCtrl> _marked = [];

    protected override void OnUpdate()
    {
        Node.All.Clear();
        _marked.Clear();
        if (fight.IsOver || !fight.IsAttackActive) return;
        var units = fight.GetDroppedUnits();
        for (int i = 0; i < units.Count; i++)
            if (units[i] is { isDestroyed: false, aiHelper.Order: var (target, place) }) Mark(target, place, SI_RenderHelper.Controlled);
        for (int i = 0; i < units.Count; i++)
            if (units[i] is { isDestroyed: false, aiHelper: var unit }
                && (unit.GetDestroyTarget() ?? unit.GetEngageTarget()) is { walkHelper: null } house) Mark(house, default, Found);
    }

    /// <param name="place">Used if there is no target.</param>
    void Mark(SceneItemBaseCtrl? target, Vector3 place, Color color)
    {
        const float Gap = 0.1f, Beat = 0.08f, Speed = 6, Longest = 0.8f, Part = 0.3f, Width = 0.12f, Rim = 0.05f;
        if (target is not null && !_marked.Add(target)) return;
        var (at, size) = target is null ? (place, Vector3.One) : (target.Node.Position, target.GetSize());
        float gap = Gap + Beat * (1 + MathF.Sin((float)App.Clock.Time * Speed)), length = MathF.Min(Longest, Part * size.X + gap);
        var area = new Rect(at.X, at.Z, size.X, size.Z).Shrink(new(-gap));
        Lay(area, length + Rim, Width + 2 * Rim, Rim, Dark);
        Lay(area, length, Width, 0, color);
    }

    /// <param name="rim">Distance by which the marks extend beyond the area.</param>
    void Lay(Rect area, float length, float width, float rim, Color color)
    {
        var (left, back, right, front) = (area.X - rim, area.Y - rim, area.Right + rim, area.Top + rim);
        for (int corner = 0; corner < 4; corner++)
        {
            bool isLeft = corner % 2 == 0, isBack = corner < 2;
            float x = isLeft ? left : right - length, z = isBack ? back : front - length;
            Node.All.Add(new(new(x, isBack ? back : front - width, length, width), color));
            Node.All.Add(new(new(isLeft ? left : right - width, isBack ? back + width : z, width, length - width), color));
        }
    }
}
