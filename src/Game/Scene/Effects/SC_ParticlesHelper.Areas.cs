using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Marks on the ground: blocked cells, the path of a unit, and the border of the building area.</summary>
public sealed partial class SC_ParticlesHelper
{
    /// <summary>Seconds for which a path is visible, and seconds in which the border glows once.</summary>
    const float WaySeconds = 5, RimSeconds = 3;

    static readonly Color Red = new(0xFF4A5E), Blue = new(0x4FD8FF), Gold = new(0xFFC02E);

    readonly HashSet<(int X, int Z)> _emitPositions = [];
    ParticleItemRestrictedAreaCtrl? _particleInstanceBasic, _pathNodeParticle, _playableBoundaryParticle, _takenParticle;

    /// <summary>
    /// Marks cells on which nothing can be placed: free cells next to items, and the cells of selected or destroyed items.
    /// </summary>
    /// <param name="startLifetime">Seconds for which the marks are visible.
    /// Ignored in the player's own hood, where they disappear quickly.</param>
    /// <param name="items">Null for all items of the scene.</param>
    public void ShowRestrictedArea(float startLifetime, IReadOnlyCollection<SceneItemBaseCtrl>? items = null)
    {
        if (SceneTestController.instance.sceneBuildMode
            || parent.sceneMode == SceneModes.Play && TutorialManager.instance.tutorialActive) return;
        var area = GetEmptyMarks(ref _particleInstanceBasic, Red with { A = 0.15f }, Red with { A = 0.5f }, 2);
        area.UpdateWithSceneModes(startLifetime, looping: false);
        _emitPositions.Clear();
        foreach (var item in items ?? parent.itemsHelper.GetSceneItems()) MarkRound(item, area);
    }

    /// <summary>Marks the path of a unit.</summary>
    /// <param name="traverseTime">Seconds for which the first cell is marked; nearly
    /// twice as long for the last one. 0 for the default if no unit is walking.</param>
    public void ShowPathTrace(IReadOnlyList<Vector3>? nodes, float traverseTime)
    {
        if (nodes is not { Count: > 0 }) return;
        var way = GetEmptyMarks(ref _pathNodeParticle, Blue with { A = 0.35f }, Gold with { A = 0.4f }, WaySeconds);
        for (int i = 0; i < nodes.Count; i++)
        {
            way.UpdateWithSceneModes((traverseTime == 0 ? WaySeconds : traverseTime) + traverseTime / nodes.Count * i, looping: false);
            var cell = Util.RoundVector3(nodes[i]);
            if (i == 0 || cell != Util.RoundVector3(nodes[i - 1])) way.Emit((int)cell.X, (int)cell.Z);
        }
    }

    /// <summary>Marks the cells around the building area, beyond which items can't be dragged.</summary>
    public void ShowPlayableAreaBoundary()
    {
        const int First = BuildingArea.First - 1, Last = BuildingArea.End;
        var rim = GetEmptyMarks(ref _playableBoundaryParticle, Gold with { A = 0.75f }, Gold with { A = 0.75f }, RimSeconds);
        rim.UpdateWithSceneModes(RimSeconds, looping: true);
        for (int x = First; x <= Last; x++)
            for (int z = First; z <= Last; z += x is First or Last ? 1 : Last - First) rim.Emit(x, z);
    }

    /// <summary>Marks occupied cells for a moment. The marks are drawn above the buildings, which hide the ground.</summary>
    public void ShowOccupiedCells(Footprint place)
    {
        const float Seconds = 0.9f;
        var marks = GetEmptyMarks(ref _takenParticle, Red with { A = 0.6f }, Red, Seconds, isOnTop: true);
        marks.UpdateWithSceneModes(Seconds, looping: false);
        for (int i = 0; i < place.Count; i++) marks.Emit(place[i].X, place[i].Z);
    }

    public void ClearPathTrace() => _pathNodeParticle?.Clear();

    public void ClearPlayableAreaBoundary() => _playableBoundaryParticle?.Clear();

    void ClearRestrictedArea() => _particleInstanceBasic?.Clear();

    /// <summary>Returns an empty set of marks, which is created on first use.</summary>
    ParticleItemRestrictedAreaCtrl GetEmptyMarks(
        ref ParticleItemRestrictedAreaCtrl? marks, Color own, Color fight, float seconds, bool isOnTop = false)
    {
        marks ??= ParticleItemsContainer.Add(new Marks { IsOnTop = isOnTop })
            .Attach(new ParticleItemRestrictedAreaCtrl(own, fight, seconds));
        marks.Clear();
        return marks;
    }

    void MarkRound(SceneItemBaseCtrl item, ParticleItemRestrictedAreaCtrl area)
    {
        var info = item.itemConf!.sceneItemInfo;
        if (info.isWalkable
            || info.classType is ClassTypes.Background or ClassTypes.Mine or ClassTypes.Bank or ClassTypes.Decorations) return;
        int rim = info.classType == ClassTypes.Road ? 0 : 1;
        var (at, size) = (item.GetPosition(), item.GetSize());
        int left = (int)at.X - rim, back = (int)at.Z - rim, right = (int)(at.X + size.X) + rim - 1, front = (int)(at.Z + size.Z) + rim - 1;
        for (int x = left; x <= right; x++)
        {
            for (int z = back; z <= front; z++)
            {
                bool isBorder = x == left || x == right || z == back || z == front;
                if ((isBorder || item.GetSelected() || item.isDestroyed) && BuildingArea.IsInside(x, z)
                    && IsFree(x, z) && _emitPositions.Add((x, z))) area.Emit(x, z);
            }
        }
    }

    bool IsFree(int x, int z) =>
        parent.grid.GetCellAt(x, z)?.sceneItem?.itemConf?.sceneItemInfo.classType is null
            or ClassTypes.Road or ClassTypes.Wall or ClassTypes.Mine;
}
