using Catalogue;

namespace Game;

/// <summary>
/// Whoever was here while the player was away has left ruins. They smoke until he sees them, and are built up again before his eyes.
/// </summary>
public sealed class SC_RepairStateHelper : SceneHelper
{
    /// <summary>Who has seen less would only be frightened.</summary>
    const int FewestAttacks = 2, FewestJobs = 5, LowestMansion = 2, LowestLevel = 6;

    /// <summary>Seconds: to get to a ruin and see it, to see it built up, and from one to the next where the camera does not go.</summary>
    const float Shock = 0.9f, Next = 2.1f, Quick = 0.1f;

    readonly List<SceneItemBaseCtrl> _destroyedSceneItems = [];
    Json? _repairInfo;

    /// <summary>The player has moved the view since it was led to the first ruin.</summary>
    bool _looksElsewhere;

    /// <summary>Something lies in ruins, and nobody works on it yet.</summary>
    public bool IsRepairState => _repairInfo is not null;

    /// <summary>Nobody dares to come out before the last house stands again.</summary>
    public bool IsDeserted => IsRepairState || _destroyedSceneItems.Count > 0;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        CameraController.instance!.Taken += () => _looksElsewhere = true;
    }

    /// <param name="repairInfo">The houses that were destroyed, <c>{"bd":["taco01"]}</c>; null when all is well.</param>
    /// <param name="sceneData">The hood in which they stand.</param>
    public void SetRepairInfo(Json? repairInfo, Json sceneData)
    {
        var stats = User.instance.stats;
        bool isKnown = stats.attackCount >= FewestAttacks && stats.missionsCompleted >= FewestJobs && stats.level >= LowestLevel
            && Util.GetInt(sceneData, ["data", "tc", "ml"]) >= LowestMansion;
        _repairInfo = isKnown ? repairInfo : null;
    }

    /// <summary>The hood is about to be seen.</summary>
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
    /// The camera goes from ruin to ruin, as long as there is time and the player does nothing else; those after them follow at once.
    /// </summary>
    /// <param name="focusTime">Seconds.</param>
    /// <returns>Ends when the last house stands.</returns>
    public IEnumerator<Wait> StartSceneRepair(float focusTime)
    {
        const float Near = 6, Way = 0.7f, Work = 2.2f;
        (_repairInfo, _looksElsewhere) = (null, false);
        var camera = CameraController.instance!;
        double start = parent.App.Clock.Time;
        camera.ZoomTo(Near, Way);
        foreach (var house in _destroyedSceneItems.ToArray())
        {
            if (house is not { IsGone: false, state: SceneItemState.Destroyed }) continue; // the player builds there himself by now
            bool isSeen = parent.App.Clock.Time - start <= focusTime && !_looksElsewhere && !OpenView.HasWindow;
            if (isSeen) camera.FocusToTarget(house, Way);
            yield return Wait.Seconds(isSeen ? Shock : Quick);
            house.uiHelper.ShowRepairProgress(true);
            if (isSeen) yield return Wait.Seconds(Next);
        }
        yield return Wait.Seconds(Work);
        _destroyedSceneItems.Clear();
    }

    /// <summary>The hood goes.</summary>
    public void CancelLastRepairProgress()
    {
        foreach (var house in _destroyedSceneItems) house.uiHelper.ShowRepairProgress(false);
        _destroyedSceneItems.Clear();
        _repairInfo = null;
    }
}
