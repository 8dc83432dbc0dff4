using Catalogue;

namespace Game;

/// <summary>A piece of wall joins those beside it. An electric one sparks.</summary>
public sealed class SI_WallHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    public const string ELECTRIC_WALL_IDLE_PARTICLE_PREFIX = "FX_ELECTRIC_FENCE_IDLE_",
        ELECTRIC_WALL_ATTACK_PARTICLE_PREFIX = "FX_ELECTRIC_FENCE_ATTACK_";

    /// <summary>In the middle of the wires.</summary>
    const float Wires = 0.52f;

    /// <summary>
    /// The sides at which a piece goes on: left is +x, right -x, top -z and bottom +z. Its number is that of its picture on the sheet.
    /// </summary>
    public enum DirectionType { TB, LR, LT, RB, LB, RT, LRB, LTB, RTB, LRT, LRTB, L, T, B, R }

    /// <summary>+x, +z, -x, -z.</summary>
    static readonly (int X, int Z)[] Sides = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    /// <summary>
    /// The piece by its neighbours: 1 for the one at +x, 2 for +z, 4 for -x, 8 for -z. Alone it is a part of a straight run.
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

    /// <param name="updateNeighbour">Those beside it join anew too. In a fight they stay as they are.</param>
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

    /// <summary>It crackles while it waits for somebody. Not while it is chosen or built, and only where the player lives.</summary>
    public void ChargeElectricWall()
    {
        if (IsElectric && !parent.renderHelper.IsSelected && parent.state == SceneItemState.Idle
            && SceneController.instance!.sceneMode == SceneModes.Play)
            Play(ref _idleParticle, ELECTRIC_WALL_IDLE_PARTICLE_PREFIX);
        else StopAllFX();
    }

    /// <summary>It strikes.</summary>
    public void DischargeElectricWall() => Play(ref _attackParticle, ELECTRIC_WALL_ATTACK_PARTICLE_PREFIX);

    public void StopAllFX()
    {
        Stop(ref _idleParticle);
        Stop(ref _attackParticle);
    }

    /// <summary>Whoever stands on it can be seen through it.</summary>
    public void OnCharacterOverlapWall(SceneItemBaseCtrl target, bool overlapping)
    {
        if (overlapping) _overlapingSceneItems.Add(target.instanceId);
        else _overlapingSceneItems.Remove(target.instanceId);
        parent.renderHelper.SetColor(_overlapingSceneItems.Count > 0 ? _colorAlpha : Color.White);
    }

    public void UpdateWallDirection(SceneItemBaseCtrl? lastWall, SceneItemBaseCtrl? newWall) =>
        SceneController.instance!.wallHelper.UpdateWallDirection(lastWall, newWall);

    /// <summary>Where the row that is being bought goes on.</summary>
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
        particle.Node.MoveTo(parent.renderHelper.OriginPoint); // what stands before the fence hides it
        particle.Node.Position = new(0, Wires, 0);
    }

    /// <summary>It may have ended by itself, and serve another fence by now.</summary>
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
