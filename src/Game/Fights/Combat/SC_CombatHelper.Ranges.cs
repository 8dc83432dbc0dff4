namespace Game;

/// <summary>Detects which items are in range of each other, ten times per second.</summary>
public sealed partial class SC_CombatHelper
{
    void UpdateRanges()
    {
        for (int i = 0; i < _fighters.Count; i++) _fighters[i].FindCenter();
        for (int i = 0; i < _fighters.Count; i++) _fighters[i].Range.Look(_fighters);
    }
}

/// <summary>The range of an item, and the targets within it in the order in which they came.</summary>
public sealed class SI_RangeColliderCtrl(SceneItemBaseCtrl parent)
{
    /// <summary>
    /// Tolerances in cells. The second one is added for targets in range, so that targets at the edge don't constantly leave and enter.
    /// </summary>
    public const float Slack = 0.1f, Hold = 0.5f;

    readonly List<SceneItemBaseCtrl> _targetList = [];
    bool[] _isIn = [];
    float _range;

    /// <param name="range">In cells; 0 disables the detection.</param>
    public void SetRange(float range) => _range = range;

    public bool IsTargetInRange(SceneItemBaseCtrl? target) => target is not null && _targetList.Contains(target);

    /// <summary>True if a target in range is not destroyed yet.</summary>
    public bool IsAnybodyIn => _targetList.Exists(static target => target is { IsGone: false, isDestroyed: false });

    /// <summary>Returns the preferred target in range, or null if there is none.</summary>
    /// <param name="forUnit">The unit that is going to attack, if it is not the item itself.</param>
    public SceneItemBaseCtrl? GetNextTarget(bool considerMinRange, SceneItemBaseCtrl? forUnit = null) =>
        parent.aiHelper.Pick(_targetList, considerMinRange, forUnit);

    public void ClearAllTargets()
    {
        _targetList.Clear();
        Array.Clear(_isIn);
    }

    internal void Look(List<SI_AIHelper> all)
    {
        if (_range <= 0 || parent.isDestroyed) return;
        if (_isIn.Length < all.Count) Array.Resize(ref _isIn, Math.Max(2 * all.Count, 128));
        var here = parent.aiHelper.Center;
        for (int i = 0; i < all.Count; i++)
        {
            var other = all[i];
            if (!other.IsSolid) continue;
            float reach = _range + other.HalfWidth + Slack + (_isIn[i] ? Hold : 0);
            bool isIn = Vector3.DistanceSquared(here, other.Center) <= reach * reach;
            if (isIn == _isIn[i] || !Notices(other.Item)) continue;
            _isIn[i] = isIn;
            if (isIn) Enter(other.Item);
            else Leave(other.Item);
        }
    }

    /// <summary>Returns true for items of the other side, or of the same side if this item is a healer.</summary>
    bool Notices(SceneItemBaseCtrl target) =>
        parent.itemConf!.aiConfig.targetSameTeam ? target.ownerId == parent.ownerId : target != parent && target.ownerId != parent.ownerId;

    void Enter(SceneItemBaseCtrl target)
    {
        if (parent.mineHelper is { } mine)
        {
            var weapon = parent.itemConf!.aiConfig;
            bool isOnGround = target.itemConf!.aiConfig.hoverHeight <= 0;
            if (isOnGround && weapon.IsTargetTriggarable(target.ItemID) && weapon.GetAttackAffinity(target.ItemID) > 0)
                mine.TriggerExplode(target);
            return;
        }
        _targetList.Add(target);
        parent.aiHelper.OnItemEnteredInRange(target);
    }

    void Leave(SceneItemBaseCtrl target)
    {
        if (_targetList.Remove(target)) parent.aiHelper.OnItemExitedFromRange(target);
    }
}
