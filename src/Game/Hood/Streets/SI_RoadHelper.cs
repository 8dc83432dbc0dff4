namespace Game;

/// <summary>A piece of street, which is a part of the ground. Adjacent pieces are connected automatically if they are in line.</summary>
public sealed class SI_RoadHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Names the sides with a connected piece: left is +x, right -x, top -z and bottom +z. C has none.</summary>
    public enum DirectionType { LRTB, LRB, LRT, LTB, RTB, LR, TB, LT, LB, RT, RB, L, R, T, B, C }

    /// <summary>Indexed by <see cref="Sides"/>.</summary>
    static readonly DirectionType[] Pieces =
    [
        DirectionType.C, DirectionType.L, DirectionType.B, DirectionType.LB,
        DirectionType.R, DirectionType.LR, DirectionType.RB, DirectionType.LRB,
        DirectionType.T, DirectionType.LT, DirectionType.TB, DirectionType.LTB,
        DirectionType.RT, DirectionType.LRT, DirectionType.RTB, DirectionType.LRTB,
    ];

    (int X, int Z)? _laid;
    Marks? _color, _rim;

    public DirectionType directionType => _laid is var (x, z) ? Pieces[(int)parent.App.Scene.Ground.JoinsAt(x, z)] : DirectionType.C;

    public void UpdateRender()
    {
        var at = parent.GetPosition();
        var place = ((int)at.X, (int)at.Z);
        if (_laid == place) return;
        OnMoveSceneItemToBuffer();
        _laid = place;
        parent.App.Scene.Ground.AddStreet(place.Item1, place.Item2);
    }

    /// <summary>Covers the piece with a colour, for example to highlight a new one. White removes the colour.</summary>
    public void SetColor(float r, float g, float b, float a)
    {
        _color?.All.Clear();
        if (r + g + b >= 3) return;
        _color ??= parent.Node.Add(new Marks());
        var (at, size) = (parent.GetPosition(), parent.GetSize());
        _color.All.Add(new(new(at.X, at.Z, size.X, size.Z), new(r, g, b, a * 0.5f)));
    }

    /// <summary>Draws a line around the selected piece, because the ground has no picture that could be highlighted.</summary>
    public override void OnParentSetSelected(bool selected)
    {
        _rim.OrNull()?.Destroy();
        _rim = null;
        if (!selected || SceneController.instance!.sceneMode == SceneModes.AssignEdit) return;
        const float Width = 0.12f;
        var (at, size) = (parent.GetPosition(), parent.GetSize());
        Rect all = new(at.X, at.Z, size.X, size.Z);
        _rim = parent.Node.Add(new Marks());
        _rim.All.Add(new(all, SI_RenderHelper.Chosen with { A = 0.25f }));
        Rect left = all with { Width = Width }, back = all with { Height = Width };
        foreach (var side in (ReadOnlySpan<Rect>)[left, back, left with { X = all.Right - Width }, back with { Y = all.Top - Width }])
            _rim.All.Add(new(side, SI_RenderHelper.Chosen));
    }

    /// <summary>The line follows the piece while it is dragged.</summary>
    public override void OnParentMoveToCell() => OnParentSetSelected(parent.GetSelected());

    public override void OnMoveSceneItemToBuffer()
    {
        if (_laid is var (x, z)) parent.App.Scene.Ground.RemoveStreet(x, z);
        _laid = null;
        _color.OrNull()?.Destroy();
        _rim.OrNull()?.Destroy();
        (_color, _rim) = (null, null);
    }

    public override void OnDestroy() => OnMoveSceneItemToBuffer();
}
