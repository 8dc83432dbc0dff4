using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Marks on the ground: where nothing can be put.</summary>
public sealed partial class SC_ParticlesHelper
{
    const float Rim = 0.06f;

    static readonly Color Restricted = new(0xFF4A5E) { A = 0.15f };

    readonly HashSet<(int X, int Z)> _emitPositions = [];
    Tween? _areaFading;

    /// <summary>The free cells right round what stands, which stay free, or the whole place of what is chosen.</summary>
    /// <param name="seconds">Until it has faded away.</param>
    /// <param name="items">All of the scene when there are none.</param>
    public void ShowRestrictedArea(float seconds, IReadOnlyCollection<SceneItemBaseCtrl>? items = null)
    {
        if (parent.sceneMode == SceneModes.Play && TutorialManager.instance.tutorialActive) return;
        ClearRestrictedArea();
        foreach (var item in items ?? parent.itemsHelper.GetSceneItems()) MarkRound(item);
        var marks = parent.App.Scene.Marks;
        foreach (var (x, z) in _emitPositions) marks.Add(new(new(x + Rim, z + Rim, 1 - 2 * Rim, 1 - 2 * Rim), Restricted));
        _areaFading = parent.Tween(1, 0, seconds, strength =>
        {
            var color = Restricted with { A = Restricted.A * MathF.Min(1, strength * 3) };
            for (int i = 0; i < marks.Count; i++) marks[i] = marks[i] with { Color = color };
        }, Ease.Linear).Then(ClearRestrictedArea);
    }

    void ClearRestrictedArea()
    {
        _areaFading?.Cancel();
        _emitPositions.Clear();
        parent.App.Scene.Marks.Clear();
    }

    void MarkRound(SceneItemBaseCtrl item)
    {
        var info = item.itemConf!.sceneItemInfo;
        if (info.isWalkable || info.classType is ClassTypes.Background or ClassTypes.Mine or ClassTypes.Bank or ClassTypes.Decorations) return;
        int rim = info.classType == ClassTypes.Road ? 0 : 1;
        var (at, size) = (item.GetPosition(), item.GetSize());
        int left = (int)at.X - rim, back = (int)at.Z - rim, right = (int)(at.X + size.X) + rim - 1, front = (int)(at.Z + size.Z) + rim - 1;
        for (int x = left; x <= right; x++)
        {
            for (int z = back; z <= front; z++)
            {
                bool isBorder = x == left || x == right || z == back || z == front;
                if ((isBorder || item.GetSelected() || item.isDestroyed) && Estate.IsInside(x, z) && IsFree(x, z)) _emitPositions.Add((x, z));
            }
        }
    }

    bool IsFree(int x, int z) =>
        parent.grid.GetCellAt(x, z)?.sceneItem?.itemConf?.sceneItemInfo.classType is null or ClassTypes.Road or ClassTypes.Wall or ClassTypes.Mine;
}
