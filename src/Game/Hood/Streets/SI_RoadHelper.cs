namespace Game;

/// <summary>A street is a piece of the ground; its pieces join by themselves when they lie in line.</summary>
public sealed class SI_RoadHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>The sides at which a piece goes on: left is +x, right -x, top -z and bottom +z. C stands alone.</summary>
    public enum DirectionType { LRTB, LRB, LRT, LTB, RTB, LR, TB, LT, LB, RT, RB, L, R, T, B, C }

    /// <summary>By <see cref="Sides"/>.</summary>
    static readonly DirectionType[] Pieces =
    [
        DirectionType.C, DirectionType.L, DirectionType.B, DirectionType.LB, DirectionType.R, DirectionType.LR, DirectionType.RB, DirectionType.LRB,
        DirectionType.T, DirectionType.LT, DirectionType.TB, DirectionType.LTB, DirectionType.RT, DirectionType.LRT, DirectionType.RTB, DirectionType.LRTB,
    ];

    (int X, int Z)? _laid;
    Marks? _color;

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

    /// <summary>Laid over it: what has just been added stands out.</summary>
    public void SetColor(float r, float g, float b, float a)
    {
        _color ??= parent.Node.Add(new Marks());
        _color.All.Clear();
        var (at, size) = (parent.GetPosition(), parent.GetSize());
        if (r + g + b < 3) _color.All.Add(new(new(at.X, at.Z, size.X, size.Z), new(r, g, b, a * 0.5f)));
    }

    public override void OnMoveSceneItemToBuffer()
    {
        if (_laid is var (x, z)) parent.App.Scene.Ground.RemoveStreet(x, z);
        _laid = null;
        _color.OrNull()?.Destroy();
        _color = null;
    }

    public override void OnDestroy() => OnMoveSceneItemToBuffer();
}
