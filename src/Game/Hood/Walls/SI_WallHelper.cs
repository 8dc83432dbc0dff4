using Catalogue;

namespace Game;

/// <summary>A piece of wall, which is connected to the pieces beside it. Electric fences show sparks.</summary>
public sealed class SI_WallHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    public const string ELECTRIC_WALL_IDLE_PARTICLE_PREFIX = "FX_ELECTRIC_FENCE_IDLE_",
        ELECTRIC_WALL_ATTACK_PARTICLE_PREFIX = "FX_ELECTRIC_FENCE_ATTACK_";

    /// <summary>Height of the wires' centre, in cells.</summary>
    const float Wires = 0.52f;

    /// <summary>
    /// Names the sides with a connected piece: left is +x, right -x, top -z and
    /// bottom +z. The value is the index of the picture in the sprite sheet.
    /// </summary>
    public enum DirectionType { TB, LR, LT, RB, LB, RT, LRB, LTB, RTB, LRT, LRTB, L, T, B, R }

    /// <summary>The neighbours at +x, +z, -x and -z.</summary>
    static readonly (int X, int Z)[] Sides = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    /// <summary>
    /// Piece by the sum of its neighbours: 1 for +x, 2 for +z, 4 for -x, 8
    /// for -z. Without neighbours, it looks like a part of a straight row.
    /// </summary>
    static readonly DirectionType[] Pieces =
    [
        DirectionType.TB, DirectionType.L, DirectionType.TB, DirectionType.LB,
        DirectionType.LR, DirectionType.LR, DirectionType.RB, DirectionType.LRB,
        DirectionType.TB, DirectionType.LT, DirectionType.TB, DirectionType.LTB,
        DirectionType.RT, DirectionType.LRT, DirectionType.RTB, DirectionType.LRTB,
    ];

    static readonly Color _colorAlpha = Color.White with { A = 0.5f };

    readonly HashSet<string> _overlapingSceneItems = [];
    ParticleItemBaseCtrl? _idleParticle, _attackParticle;
    DirectionType _directionType;

    public DirectionType GetWallDirection() => _directionType;

    /// <param name="updateNeighbour">True to update the connected pieces as well. They don't change during a fight.</param>
    public void UpdateRender(bool updateNeighbour = false)
    {
        updateNeighbour &= !SceneController.instance!.sceneMode.IsFight;
        int joins = 0;
        for (int i = 0; i < Sides.Length; i++)
        {
            if (WallAt(Sides[i].X, Sides[i].Z) is not { } wall) continue;
            joins |= 1 << i;
            if (updateNeighbour) wall.UpdateRender();
        }
        Show(Pieces[joins]);
    }

    public void Show(DirectionType piece)
    {
        _directionType = piece;
        parent.renderHelper.SetFrame((int)piece);
        StopAllFX();
        ChargeElectricWall();
    }

    /// <summary>Shows sparks on an idle electric fence in the player's own hood, unless it is selected or under construction.</summary>
    public void ChargeElectricWall()
    {
        if (IsElectric && !parent.renderHelper.IsSelected && parent.state == SceneItemState.Idle
            && SceneController.instance!.sceneMode == SceneModes.Play)
            Play(ref _idleParticle, ELECTRIC_WALL_IDLE_PARTICLE_PREFIX);
        else StopAllFX();
    }

    /// <summary>Called when the fence gives an electric shock.</summary>
    public void DischargeElectricWall() => Play(ref _attackParticle, ELECTRIC_WALL_ATTACK_PARTICLE_PREFIX);

    public void StopAllFX()
    {
        Stop(ref _idleParticle);
        Stop(ref _attackParticle);
    }

    /// <summary>Makes the wall transparent while a unit stands on it.</summary>
    public void OnCharacterOverlapWall(SceneItemBaseCtrl target, bool overlapping)
    {
        const float Seconds = 0.15f;
        bool wasOverlapped = _overlapingSceneItems.Count > 0;
        if (overlapping) _overlapingSceneItems.Add(target.instanceId);
        else _overlapingSceneItems.Remove(target.instanceId);
        bool isOverlapped = _overlapingSceneItems.Count > 0;
        if (isOverlapped == wasOverlapped) return;
        parent.renderHelper.TweenColorCancel();
        parent.renderHelper.TweenColor(isOverlapped ? _colorAlpha : Color.White, Seconds, parent.renderHelper.Thing?.Tint);
    }

    public void UpdateWallDirection(SceneItemBaseCtrl? lastWall, SceneItemBaseCtrl? newWall) =>
        SceneController.instance!.wallHelper.UpdateWallDirection(lastWall, newWall);

    /// <summary>Returns the position for the next piece of the row that the player is buying.</summary>
    public (int X, int Z) GetNextPrefSpawnPoint() => SceneController.instance!.wallHelper.GetNextPrefSpawnPoint(parent);

    public override void OnSetDestroyed() => UpdateRender(updateNeighbour: true);

    public override void OnMoveSceneItemToBuffer()
    {
        _overlapingSceneItems.Clear();
        StopAllFX();
    }

    public bool IsElectric => parent.itemConf!.aiConfig.damageType == "electricity";

    void Play(ref ParticleItemBaseCtrl? particle, string prefix)
    {
        Stop(ref particle);
        var piece = _directionType == DirectionType.L ? DirectionType.LR : _directionType;
        particle = SceneController.instance!.particlesHelper.ApplyParticleEffect(prefix + piece, parent.GetTransformCenterPoint());
        if (particle is null) return;
        particle.Source = parent;
        particle.Node.MoveTo(parent.renderHelper.OriginPoint); // items in front of the fence hide the sparks
        particle.Node.Position = new(0, Wires, 0);
    }

    /// <summary>Stops the particles, unless they have ended and another fence already uses them.</summary>
    void Stop(ref ParticleItemBaseCtrl? particle)
    {
        if (particle.OrNull() is { } running && running.Source == parent) running.ForceStop();
        particle = null;
    }

    SI_WallHelper? WallAt(int right, int front)
    {
        var at = parent.GetPosition();
        return SceneController.instance!.grid.GetCellAt((int)at.X + right, (int)at.Z + front)?.sceneItem?.wallHelper;
    }
}
