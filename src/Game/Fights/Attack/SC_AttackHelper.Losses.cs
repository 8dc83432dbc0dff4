using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Somebody has fallen, or a house: what was in it, and who looks for the next one.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>Seconds between two who look round: all at once would hold up the fight.</summary>
    const double Turn = 0.1;

    /// <summary>Those who stand about go first.</summary>
    readonly List<SceneItemBaseCtrl> _reTriggerQueueHigh = [], _reTriggerQueueLow = [];
    bool _isReTriggering;

    /// <summary>A house has fallen, and so much came out of it: cash, product, and of both what was kept.</summary>
    public Signal<SceneItemBaseCtrl, (long Cash, long Product)> Looted;

    public void OnSceneItemHealthUpdated(SceneItemBaseCtrl sceneItem)
    {
        if (sceneItem.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss) Changed.Raise();
    }

    public void OnSceneItemDestroyed(SceneItemBaseCtrl sceneItem)
    {
        if (parent.sceneMode is not (SceneModes.Attack or SceneModes.Replay)) return;
        if (parent.sceneMode == SceneModes.Attack)
        {
            if (sceneItem.mineHelper is not null) return;
            LookForOthers(sceneItem);
            if (IsRaider(sceneItem))
            {
                if (Note("ud"))
                {
                    _events.Add("id", sceneItem.instanceId).Add("i", Text(sceneItem.itemConf!.itemIdOrg)).Add("p", sceneItem.Node.Position);
                    if (attackInfo.forcedEndAttackCalled) _events.Add("fe", 1);
                    _events.End();
                }
                Changed.Raise();
                return;
            }
            bool walks = sceneItem.walkHelper is not null;
            if (Note(walks ? "udo" : "bd")) _events.Add("i", walks ? Text(sceneItem.itemConf!.itemIdOrg) : null).Add("id", sceneItem.instanceId).End();
        }
        var info = sceneItem.itemConf!.sceneItemInfo;
        attackInfo.hpDestroyed += Spoils.GetHealth(sceneItem.itemConf);
        attackInfo.townCenterDestroyed |= info.classType == Items.SceneItemInfoClassTypes.TownCenter;
        TakeLoot(sceneItem);
        Changed.Raise();
    }

    /// <summary>His combat logic picks his next move soon.</summary>
    public void AddToReTriggerQueue(SceneItemBaseCtrl sceneItem, bool highPriority)
    {
        if (_reTriggerQueueHigh.Contains(sceneItem)) return;
        if (highPriority) _reTriggerQueueLow.Remove(sceneItem);
        var queue = highPriority ? _reTriggerQueueHigh : _reTriggerQueueLow;
        if (!queue.Contains(sceneItem)) queue.Add(sceneItem);
        if (!_isReTriggering) TriggerNext();
    }

    void TakeLoot(SceneItemBaseCtrl house)
    {
        long cash = house.stats?.cashLootable ?? 0, product = house.stats?.productLootable ?? 0;
        if (cash + product <= 0) return;
        attackInfo.cashLooted += cash;
        attackInfo.productLooted += product;
        List<string> lines = [];
        if (cash > 0) lines.Add(Line("72FF00", "CASH", cash));
        if (product > 0) lines.Add(Line("E08AFF", "PRODUCT", product));
        house.uiHelper.ShowFlier(string.Join('\n', lines));
        Looted.Raise(house, (attackInfo.EvalBurnRate(cash), attackInfo.EvalBurnRate(product)));

        string Line(string color, string what, long amount)
        {
            long kept = attackInfo.EvalBurnRate(amount);
            return string.Create(CultureInfo.InvariantCulture, $"<color=#{color}>{what} +{kept:N0}</color>") + (amount > kept ? string.Create(CultureInfo.InvariantCulture, $" <color=red>-{amount - kept:N0}</color>") : "");
        }
    }

    void LookForOthers(SceneItemBaseCtrl gone)
    {
        bool isWall = gone.wallHelper is not null;
        foreach (var unit in (ReadOnlySpan<List<SceneItemBaseCtrl>>)[_droppedUnits, _targetBuildings])
        {
            foreach (var item in unit)
            {
                if (item.IsGone || item.isDestroyed || item.walkHelper is null || item.aiHelper.IsLookingFurther) continue;
                var (goal, target) = (item.aiHelper.GetEngageTarget(), item.aiHelper.GetDestroyTarget());
                if (goal == gone && item.state == SceneItemState.Walk) AddToReTriggerQueue(item, highPriority: false);
                else if (isWall && IsRaider(item) && target?.wallHelper is not null) AddToReTriggerQueue(item, highPriority: true);
                else if (isWall && IsRaider(item) && goal?.wallHelper is not null) AddToReTriggerQueue(item, highPriority: false);
                else if (isWall && !IsRaider(item) && target is null && item.state == SceneItemState.Idle) AddToReTriggerQueue(item, highPriority: true);
            }
        }
    }

    void TriggerNext()
    {
        _isReTriggering = false;
        for (var queue = _reTriggerQueueHigh.Count > 0 ? _reTriggerQueueHigh : _reTriggerQueueLow; queue.Count > 0; queue = _reTriggerQueueHigh.Count > 0 ? _reTriggerQueueHigh : _reTriggerQueueLow)
        {
            var next = queue[0];
            queue.RemoveAt(0);
            if (next.IsGone || next.isDestroyed || next.aiHelper.IsLookingFurther) continue;
            next.aiHelper.OnFinishSearchAndDestroyTarget();
            _isReTriggering = true;
            parent.combatHelper.After(Turn, TriggerNext);
            return;
        }
    }
}
