using Catalogue;

namespace Game;

/// <summary>Who comes into a fight, and who looks for somebody else when one has fallen.</summary>
public sealed partial class SC_CombatHelper
{
    /// <summary>Seconds between two who look round: all at once would hold up the fight.</summary>
    const double Turn = 0.1;

    /// <summary>Seconds until those who are at home notice that somebody has come.</summary>
    const double Notice = 1;

    /// <summary>Those who stand about go first.</summary>
    readonly List<SceneItemBaseCtrl> _reTriggerQueueHigh = [], _reTriggerQueueLow = [];
    bool _isReTriggering;
    int _landings;

    /// <summary>Somebody jumps in, and everybody sees and hears it. He does nothing yet.</summary>
    /// <param name="unit">At his level.</param>
    /// <param name="instanceId">Null for a new one.</param>
    /// <param name="isFriend">The gang has sent him.</param>
    public SceneItemBaseCtrl? Land(Items.ItemConf unit, Vector3 at, string owner, string? instanceId = null, bool isFriend = false)
    {
        var record = SC_ItemsHelper.RecordOf(unit.itemId, unit.masteryLevel, at, owner);
        if (isFriend) record["type"] = "clan";
        if (parent.itemsHelper.AddSceneItem(record, instanceId, owner) is not { } landed) return null;
        landed.renderHelper.LandInLane(FindLane(landed));
        landed.renderHelper.ShowRing(isFriend ? SI_RenderHelper.Friends : SI_RenderHelper.Own);
        landed.uiHelper.ShowEnergyBar();
        landed.uiHelper.ShowBossHighlight(true);
        landed.renderHelper.DropUnitEffect();
        parent.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", landed.GetTransformCenterPoint());
        SoundController.instance.PlaySceneSound("DROP_ANY", landed.Node);
        landed.PlaySound(unit.soundInfo.dropSoundAsset, targeted: false);
        return landed;
    }

    /// <summary>Some have a word for it.</summary>
    internal static void SayOnLanding(SceneItemBaseCtrl landed)
    {
        if (landed.itemConf!.locale.Get("dd") is { Length: > 0 } words) landed.uiHelper.ShowCharacterMessage($"<color=#1E9E4A>{words}</color>");
    }

    /// <summary>Whoever stands about looks for somebody, now that there is somebody.</summary>
    public void WakeWaiting()
    {
        int landing = ++_landings;
        After(Notice, () =>
        {
            if (landing != _landings) return; // somebody else has come since
            for (int i = 0; i < _fighters.Count; i++)
            {
                var item = _fighters[i].Item;
                bool waits = item is { IsGone: false, isDestroyed: false, state: SceneItemState.Idle }
                    and { walkHelper: not null, assigneeHelper: null };
                if (waits && _fighters[i].GetSearchAndDestroy()) _fighters[i].TriggerFindFirstTarget();
            }
        });
    }

    /// <summary>People who land on one cell are seen side by side on their way, and not inside one another.</summary>
    Vector3 FindLane(SceneItemBaseCtrl landed)
    {
        const int Lanes = 8;
        return FindRoom(landed, Lanes, static i =>
        {
            const float Apart = 0.5f, Golden = 2.4f; // so they fill a disc, whatever their number
            var (sine, cosine) = MathF.SinCos(i * Golden);
            return new Vector3(cosine, 0, sine) * Apart * MathF.Sqrt(i);
        });
    }

    /// <summary>Several count as standing on one cell, but each of them is seen on a place of his own.</summary>
    /// <param name="steps">From there to the places that he can take, the best first.</param>
    /// <param name="besideFighters">Those who only pass by take up no room.</param>
    /// <returns>The step to the first where nobody of his people is; the last one if there is none.</returns>
    internal Vector3 FindRoom(SceneItemBaseCtrl man, int count, Func<int, Vector3> steps, bool besideFighters = false)
    {
        const float Body = 0.45f;
        var step = steps(0);
        for (int i = 1; i < count && !IsFree(man.GetTransformCenterPoint() + step); i++) step = steps(i);
        return step;

        bool IsFree(Vector3 place)
        {
            for (int i = 0; i < _fighters.Count; i++)
                if (_fighters[i].Item is { IsGone: false, isDestroyed: false, walkHelper: not null } other
                    && other != man && other.ownerId == man.ownerId && (!besideFighters || _fighters[i].GetDestroyTarget() is not null)
                    && Vector3.DistanceSquared(other.renderHelper.StandingCenter, place) < Body * Body) return false;
            return true;
        }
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

    /// <summary>Somebody has nothing left, or a house.</summary>
    internal void OnFallen(SceneItemBaseCtrl fallen)
    {
        if (!Battle.IsPlayedBack && !IsDecided) LookForOthers(fallen);
        Battle.OnFallen(fallen);
    }

    void LookForOthers(SceneItemBaseCtrl gone)
    {
        bool isWall = gone.wallHelper is not null;
        for (int i = 0; i < _fighters.Count; i++)
        {
            var item = _fighters[i].Item;
            if (item.IsGone || item.isDestroyed || item.walkHelper is null || item.aiHelper.IsLookingFurther) continue;
            if (item.aiHelper.GetRange() <= 0) continue; // he runs, and looks at nobody
            var (goal, target) = (item.aiHelper.GetEngageTarget(), item.aiHelper.GetDestroyTarget());
            if (goal == gone && item.state == SceneItemState.Walk) AddToReTriggerQueue(item, highPriority: false);
            else if (!isWall) continue;
            else if (!Battle.IsRaider(item))
            {
                if (target is null && item.state == SceneItemState.Idle) AddToReTriggerQueue(item, highPriority: true);
            }
            else if (target?.wallHelper is not null) AddToReTriggerQueue(item, highPriority: true);
            else if (goal?.wallHelper is not null) AddToReTriggerQueue(item, highPriority: false);
        }
    }

    void TriggerNext()
    {
        _isReTriggering = false;
        while ((_reTriggerQueueHigh.Count > 0 ? _reTriggerQueueHigh : _reTriggerQueueLow) is { Count: > 0 } queue)
        {
            var next = queue[0];
            queue.RemoveAt(0);
            if (next.IsGone || next.isDestroyed || next.aiHelper.IsLookingFurther) continue;
            next.aiHelper.OnFinishSearchAndDestroyTarget();
            _isReTriggering = true;
            After(Turn, TriggerNext);
            return;
        }
    }

    void ForgetWaiting()
    {
        _reTriggerQueueHigh.Clear();
        _reTriggerQueueLow.Clear();
        (_isReTriggering, _landings) = (false, 0);
    }
}
