using Catalogue;

namespace Game;

/// <summary>Shows and updates the status signs above all buildings.</summary>
public sealed partial class SC_UIHelper
{
    /// <summary>Seconds after income was collected in which a tap at the position of the former icon is ignored.</summary>
    const float CollectGracePeriod = 0.7f;

    readonly List<(Rect Place, double Time)> _emptied = [];
    Tween? _fading;
    bool _isAside;

    /// <summary>True if status signs are visible: in the player's own hood, but not in editors.</summary>
    public bool showsStatus { get; private set; }

    /// <summary>Shows or hides the status signs of all items. Editors hide them until they close, and so does the tutorial.</summary>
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

    /// <summary>Hides all signs while an item is dragged, so that they neither cover it nor receive its input.</summary>
    public void HideSigns(bool isCarrying)
    {
        const float Seconds = 0.15f;
        if (isCarrying && _isAside) return;
        _isAside = isCarrying;
        _fading?.Cancel();
        _fading = parent.Tween(_container.Alpha, isCarrying ? 0 : 1, Seconds, alpha => _container.Alpha = alpha)
            .Delay(isCarrying ? 0 : parent.eventsHelper.HudReturnDelay);
    }

    /// <param name="propertyName">Income that can now be collected, or has just been collected: cash or product.</param>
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

    /// <summary>Starts the animation of collected income that moves from a building to its counter.</summary>
    public void AnimateIncome(SceneItemBaseCtrl item, Sprite picture, Image target, int count) =>
        _container.Add(new GlidingPictures(item.GetTransformCenterPoint(), picture, target, count) { Anchor = Anchor.Center });

    /// <summary>Returns the item whose sign is at this position, or null.</summary>
    /// <param name="pixel">Position on the screen in pixels.</param>
    public SceneItemBaseCtrl? FindItemAt(Vector2 pixel)
    {
        if (_isAside) return null;
        var at = FromMiddle(pixel);
        for (int i = _sceneUIInstances.Count - 1; i >= 0; i--) // the topmost sign first
        {
            var widget = _sceneUIInstances[i];
            if (widget.IsPickable && widget.Node.Visible && widget.Parent is { } item && widget.Covers(at)) return item;
        }
        return null;
    }

    /// <summary>
    /// Returns true if a tap should be ignored because a collect icon was there a moment ago. Collecting from one building also removes
    /// the icons of all similar buildings, and a player who taps them quickly does not want to select what is behind the icons.
    /// </summary>
    public bool IsLateForCollecting(Vector2 pixel) =>
        FindItemAt(pixel) is null && _emptied.Exists(sign => IsRecent(sign.Time) && sign.Place.Contains(FromMiddle(pixel)));

    public void OnCollectIconGone(Rect place)
    {
        _emptied.RemoveAll(sign => !IsRecent(sign.Time));
        _emptied.Add((place, parent.App.Clock.RealTime));
    }

    bool IsRecent(double time) => parent.App.Clock.RealTime - time < CollectGracePeriod;

    Vector2 FromMiddle(Vector2 pixel) => pixel - parent.App.Screen.Pixels / 2;

    void FollowStatus()
    {
        User.instance.OnCollectReadyStateUpdate += OnCollectReadyStateUpdate;
        parent.trainingHelper.OnTrainingQueueUpdate += RefreshStatus;
        parent.unitsHelper.OnCampUnitsUpdate += RefreshStatus;
        parent.unitsHelper.OnAssignedUnitsUpdate += OnAssignedUnitsUpdate;
        parent.bossInfoHelper.OnBossHealthUpdate += OnBossHealthUpdate;
        parent.researchHelper.OnResearchUpdate += OnResearchUpdate;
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

    void OnResearchUpdate(Items.ItemConf research)
    {
        foreach (var item in parent.itemsHelper.GetSceneItems())
            if (item.researchHelper is not null) item.uiHelper.RefreshStatus();
    }

    void OnAssignedUnitsUpdate(AssignmentUpdateEvent news) => RefreshStatus(news.buildingInstanceId);

    void RefreshStatus(string instanceId) => parent.itemsHelper.GetSceneItem(instanceId)?.uiHelper.RefreshStatus();
}
