using Catalogue;

namespace Game;

/// <summary>Switches the signs over all roofs together, and keeps them up to date.</summary>
public sealed partial class SC_UIHelper
{
    /// <summary>Seconds for which whoever was on his way to a full till may still tap where its sign was.</summary>
    const float Late = 0.7f;

    readonly List<(Rect Place, double Time)> _emptied = [];
    Tween? _fading;
    bool _isAside;

    /// <summary>Signs over roofs are wanted: at home, and not in an editor.</summary>
    public bool showsStatus { get; private set; }

    /// <summary>Editors switch them off, and on again when they close. So does the guide: nothing else distracts a newcomer.</summary>
    public void CheckShowBuildingComponentsAll(bool show)
    {
        showsStatus = show;
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            item.uiHelper.ShowBuildingInfo(show);
            item.uiHelper.ShowCollectIcon(show);
            item.uiHelper.ShowBossHealth(show);
            item.carrierPostHelper?.ShowSigns();
        }
    }

    /// <summary>While something is carried over the hood, no sign of a neighbour covers it or catches the finger.</summary>
    public void StepAside(bool isCarrying)
    {
        const float Seconds = 0.15f;
        if (isCarrying == _isAside) return;
        _isAside = isCarrying;
        _fading?.Cancel();
        _fading = parent.Tween(_container.Alpha, isCarrying ? 0 : 1, Seconds, alpha => _container.Alpha = alpha);
    }

    /// <param name="propertyName">Whose tills have become full, or are empty again: cash or product.</param>
    public void CheckShowCollectIconAll(string propertyName)
    {
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            var gives = item.itemConf!.buildInfo;
            if (propertyName == Stat.Cash ? gives.incomeTotal > 0 : propertyName == Stat.Product && gives.productIncomeTotal > 0)
                item.uiHelper.ShowCollectIcon(true);
        }
        SortSceneUIComponents();
    }

    /// <summary>What has been collected leaves the house for the purse.</summary>
    public void Fly(SceneItemBaseCtrl item, Sprite picture, Image target, int count)
    {
        var seen = CameraController.instance!.SceneCamera.ToScreen(item.GetTransformCenterPoint());
        _container.Add(new GlidingPictures(picture, target, count)
        {
            Anchor = Anchor.Center, Offset = parent.App.Screen.ToUnits(new(seen.X, seen.Y))
        });
    }

    /// <summary>A sign that a tap can mean.</summary>
    /// <param name="pixel">Of the screen.</param>
    public SceneItemBaseCtrl? FindItemAt(Vector2 pixel)
    {
        if (_isAside) return null;
        var at = FromMiddle(pixel);
        for (int i = _sceneUIInstances.Count - 1; i >= 0; i--) // what lies above comes first
        {
            var widget = _sceneUIInstances[i];
            if (widget.IsPickable && widget.Node.Visible && widget.Parent is { } item && widget.Covers(at)) return item;
        }
        return null;
    }

    /// <summary>One till empties all of its kind: who goes from one to the next in a hurry does not mean what is behind them.</summary>
    public bool IsLateForCollecting(Vector2 pixel) =>
        FindItemAt(pixel) is null && _emptied.Exists(sign => IsRecent(sign.Time) && sign.Place.Contains(FromMiddle(pixel)));

    public void OnCollectIconGone(Rect place)
    {
        _emptied.RemoveAll(sign => !IsRecent(sign.Time));
        _emptied.Add((place, parent.App.Clock.RealTime));
    }

    bool IsRecent(double time) => parent.App.Clock.RealTime - time < Late;

    Vector2 FromMiddle(Vector2 pixel) => pixel - parent.App.Screen.Pixels / 2;

    void FollowStatus()
    {
        User.instance.OnCollectReadyStateUpdate += OnCollectReadyStateUpdate;
        parent.trainingHelper.OnTrainingQueueUpdate += RefreshStatus;
        parent.unitsHelper.OnCampUnitsUpdate += RefreshStatus;
        parent.unitsHelper.OnAssignedUnitsUpdate += OnAssignedUnitsUpdate;
        parent.bossInfoHelper.OnBossHealthUpdate += OnBossHealthUpdate;
    }

    void OnCollectReadyStateUpdate(string propertyName)
    {
        if (parent.sceneMode == SceneModes.Play && showsStatus) CheckShowCollectIconAll(propertyName);
    }

    void OnBossHealthUpdate(SC_BossInfoHelper.BossInfo boss)
    {
        foreach (var figure in parent.itemsHelper.GetGroupedInstances(boss.itemConf.itemId)?.Values ?? [])
            figure.uiHelper.ShowBossHealth(showsStatus);
    }

    void OnAssignedUnitsUpdate(AssignmentUpdateEvent news) => RefreshStatus(news.buildingInstanceId);

    void RefreshStatus(string instanceId) => parent.itemsHelper.GetSceneItem(instanceId)?.uiHelper.RefreshStatus();
}
