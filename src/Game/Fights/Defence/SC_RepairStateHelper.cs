using Catalogue;

namespace Game;

/// <summary>
/// Shows buildings in ruins that were destroyed while the player was away, and repairs them as soon as the player sees them.
/// </summary>
public sealed class SC_RepairStateHelper : SceneHelper
{
    /// <summary>Minimum progress of the player for ruins to be shown. They would only frighten new players.</summary>
    const int FewestAttacks = 2, FewestJobs = 5, LowestMansion = 2, LowestLevel = 6;

    /// <summary>Seconds to reach and show a ruin, to show its repair, and between two repairs that the camera does not show.</summary>
    const float Shock = 0.9f, Next = 2.1f, Quick = 0.1f;

    readonly List<SceneItemBaseCtrl> _destroyedSceneItems = [];
    Json? _repairInfo;

    /// <summary>The player has moved the view since it was led to the first ruin.</summary>
    bool _looksElsewhere;

    /// <summary>True if there are ruins and their repair has not started yet.</summary>
    public bool IsRepairState => _repairInfo is not null;

    /// <summary>True until the last building is repaired. Until then, nobody comes out.</summary>
    public bool IsDeserted => IsRepairState || _destroyedSceneItems.Count > 0;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        CameraController.instance!.MovedByPlayer += () => _looksElsewhere = true;
    }

    /// <param name="repairInfo">The destroyed buildings, as <c>{"bd":["taco01"]}</c>; null for none.</param>
    /// <param name="sceneData">The hood in which they are.</param>
    public void SetRepairInfo(Json? repairInfo, Json sceneData)
    {
        var stats = User.instance.stats;
        bool isKnown = stats.attackCount >= FewestAttacks && stats.missionsCompleted >= FewestJobs && stats.level >= LowestLevel
            && Util.GetInt(sceneData, ["data", "tc", "ml"]) >= LowestMansion;
        _repairInfo = isKnown ? repairInfo : null;
    }

    /// <summary>Replaces the destroyed buildings by ruins before the hood becomes visible.</summary>
    public void OnSceneLoadComplete()
    {
        _destroyedSceneItems.Clear();
        for (int i = 0; _repairInfo?["bd"]?[i]?.Text is { } id; i++)
        {
            if (parent.itemsHelper.GetSceneItem(id) is not { state: SceneItemState.Idle } house) continue;
            house.SetState(SceneItemState.Destroyed);
            _destroyedSceneItems.Add(house);
        }
        if (_destroyedSceneItems.Count == 0) _repairInfo = null;
    }

    /// <summary>
    /// Repairs all ruins. The camera moves from one to the next until the time is over; the remaining ones follow quickly.
    /// </summary>
    /// <param name="focusTime">Seconds in which the camera moves to the ruins.</param>
    /// <returns>Ends when the last building is repaired.</returns>
    public IEnumerator<Wait> StartSceneRepair(float focusTime)
    {
        const float Near = 6, Way = 0.7f, Work = 2.2f;
        const float FirstLook = 1.2f; // after a window was closed, the player is often about to click on something
        (_repairInfo, _looksElsewhere) = (null, false);
        var (camera, pointer) = (CameraController.instance!, parent.App.Pointer);
        yield return Wait.Seconds(FirstLook);
        double start = parent.App.Clock.Time;
        foreach (var house in _destroyedSceneItems.ToArray())
        {
            if (house is not { IsGone: false, state: SceneItemState.Destroyed }) continue; // the player has already started to build there
            bool isSeen = parent.App.Clock.Time - start <= focusTime && !_looksElsewhere && !camera.IsInUse && pointer.IsResting
                && !SceneVisibility.HasWindow;
            if (isSeen)
            {
                camera.ZoomTo(Near, Way);
                camera.FocusToTarget(house, Way);
            }
            yield return Wait.Seconds(isSeen ? Shock : Quick);
            house.uiHelper.ShowRepairProgress(true);
            if (isSeen) yield return Wait.Seconds(Next);
        }
        yield return Wait.Seconds(Work);
        _destroyedSceneItems.Clear();
    }

    /// <summary>Cancels all repairs when the scene is unloaded.</summary>
    public void CancelLastRepairProgress()
    {
        foreach (var house in _destroyedSceneItems) house.uiHelper.ShowRepairProgress(false);
        _destroyedSceneItems.Clear();
        _repairInfo = null;
    }
}
