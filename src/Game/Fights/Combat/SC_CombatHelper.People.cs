using Catalogue;

namespace Game;

/// <summary>Adds units to a fight, and lets units choose a new target when another one has been destroyed.</summary>
public sealed partial class SC_CombatHelper
{
    /// <summary>Maximum number of units that can be drawn beside each other although they share a cell.</summary>
    const int Places = 24;

    /// <summary>Seconds between two units that choose a new target. All at once would take too long for one frame.</summary>
    const double Turn = 0.1;

    /// <summary>Seconds after the last landing until idle units look for a target.</summary>
    const double IdleRetargetDelay = 1;

    /// <summary>Units that will choose a new target, one after the other. The first queue has priority.</summary>
    readonly List<SceneItemBaseCtrl> _reTriggerQueueHigh = [], _reTriggerQueueLow = [];
    bool _isReTriggering;
    int _landings;
    int _lanes; // number of lanes that have been given to units

    /// <summary>
    /// Adds a unit to the fight, with effects and sounds. It stays idle until <see cref="SI_AIHelper.SetSearchAndDestroy"/> is called.
    /// </summary>
    /// <param name="unit">Configuration of the unit at its level.</param>
    /// <param name="instanceId">Null to create a new id.</param>
    /// <param name="isFriend">True if the unit was sent by the gang.</param>
    public SceneItemBaseCtrl? Land(Items.ItemConf unit, Vector3 at, string owner, string? instanceId = null, bool isFriend = false)
    {
        var record = SC_ItemsHelper.CreateItemData(unit.itemId, unit.masteryLevel, at, owner);
        if (isFriend) record["type"] = "clan";
        if (parent.itemsHelper.AddSceneItem(record, instanceId, owner) is not { } landed) return null;
        landed.renderHelper.SetOffsets(FindPlace(landed), FindLane(unit));
        landed.renderHelper.ShowRing(isFriend ? SI_RenderHelper.Friends : SI_RenderHelper.Own);
        landed.uiHelper.ShowEnergyBar();
        landed.uiHelper.ShowBossHighlight(true);
        landed.renderHelper.DropUnitEffect();
        parent.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", landed.GetTransformCenterPoint());
        SoundController.instance.PlaySceneSound("DROP_ANY", landed.Node);
        landed.PlaySound(landed.itemConf!.soundInfo.dropSoundAsset, targeted: false);
        return landed;
    }

    /// <summary>
    /// Shows the unit's message for its landing, if it has one. Only the first unit of each kind
    /// speaks, because the player often deploys a whole group within a second.
    /// </summary>
    /// <param name="others">Units that have landed before.</param>
    internal static void ShowLandingMessage(SceneItemBaseCtrl landed, List<SceneItemBaseCtrl> others)
    {
        if (others.Exists(other => other.ItemID == landed.ItemID)) return;
        if (landed.itemConf!.locale.Get("dd") is { Length: > 0 } words)
            landed.uiHelper.ShowCharacterMessage($"<color=#1E9E4A>{words}</color>");
    }

    /// <summary>Makes all idle units look for a target. Call this after a unit has landed.</summary>
    public void WakeWaiting()
    {
        int landing = ++_landings;
        After(IdleRetargetDelay, () =>
        {
            if (landing != _landings) return; // another unit has landed since, and its call does the rest
            for (int i = 0; i < _fighters.Count; i++)
            {
                var item = _fighters[i].Item;
                bool waits = item is { IsGone: false, isDestroyed: false, state: SceneItemState.Idle }
                    and { walkHelper: not null, assigneeHelper: null };
                if (waits && _fighters[i].GetSearchAndDestroy()) _fighters[i].TriggerFindFirstTarget();
            }
        });
    }

    /// <summary>Returns an offset from the cell, so that units that land on the same cell stand side by side.</summary>
    Vector3 FindPlace(SceneItemBaseCtrl landed)
    {
        float size = SizeOf(landed.itemConf!);
        return FindRoom(landed, Places, i => Spread(i) * size);
    }

    /// <summary>Returns the factor by which a unit needs more space than a person.</summary>
    internal static float SizeOf(Items.ItemConf unit) => unit.sceneItemInfo.isVehicle ? 2 : 1;

    /// <summary>
    /// Returns the offset at which a unit walks. Units on the same way get different ones, wherever they
    /// have landed. Bosses walk exactly where the player sends them.
    /// </summary>
    Vector3 FindLane(Items.ItemConf unit)
    {
        const float Narrow = 0.7f; // wider groups would walk through the corners of buildings
        if (unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss) return default;
        return Spread(_lanes++ % Places) * Narrow * (unit.aiConfig.hoverHeight > 0 ? SizeOf(unit) : 1);
    }

    /// <summary>Returns evenly distributed points on a disc.</summary>
    /// <param name="i">From 0 to <see cref="Places"/> - 1. For fewer units, use the first points.</param>
    static Vector3 Spread(int i)
    {
        const int Layers = 3; // in a crowd, the units of the next layers stand between the first ones
        const int Layer = Places / Layers;
        const float Apart = 0.5f, Golden = 2.4f; // golden angle in radians
        var (sine, cosine) = MathF.SinCos(i * Golden);
        return new Vector3(cosine, 0, sine) * Apart * MathF.Sqrt(i % Layer + i / Layer / (float)Layers);
    }

    /// <summary>
    /// Returns an offset at which a unit overlaps neither buildings nor others of its side.
    /// Units can share a cell, but each is drawn in its own place.
    /// </summary>
    /// <param name="steps">Returns the possible offsets from the unit's position, the best one first.</param>
    /// <param name="apart">Minimum distance from other units in cells. Machines keep twice this distance.</param>
    /// <param name="besideFighters">True to ignore units that are not attacking at the moment.</param>
    /// <returns>The first free offset outside of buildings. If none is free, the one with the most space.</returns>
    internal Vector3 FindRoom(SceneItemBaseCtrl man, int count, Func<int, Vector3> steps, float apart = 0.45f, bool besideFighters = false)
    {
        var (streets, center) = (parent.grid.GetGraph(AstarGraphIndex.Ground), man.GetTransformCenterPoint());
        bool flies = man.itemConf!.aiConfig.hoverHeight > 0;
        apart *= SizeOf(man.itemConf);
        var (found, most) = (steps(0), -1f);
        for (int i = 0; i < count && most < apart * apart; i++)
        {
            var step = steps(i);
            var place = center + step;
            if (!flies && !streets.IsOpen((int)MathF.Floor(place.X), (int)MathF.Floor(place.Z))) continue;
            float space = SpaceAt(place);
            if (space > most) (found, most) = (step, space);
        }
        return found;

        // squared distance to the nearest unit
        float SpaceAt(Vector3 place)
        {
            float least = float.MaxValue;
            for (int i = 0; i < _fighters.Count; i++)
                if (_fighters[i].Item is { IsGone: false, isDestroyed: false, walkHelper: not null } other
                    && other != man && other.ownerId == man.ownerId && (!besideFighters || _fighters[i].GetDestroyTarget() is not null))
                    least = MathF.Min(least, Vector3.DistanceSquared(other.renderHelper.StandingCenter, place));
            return least;
        }
    }

    /// <summary>Queues a unit to choose a new target.</summary>
    public void AddToReTriggerQueue(SceneItemBaseCtrl sceneItem, bool highPriority)
    {
        if (_reTriggerQueueHigh.Contains(sceneItem)) return;
        if (highPriority) _reTriggerQueueLow.Remove(sceneItem);
        var queue = highPriority ? _reTriggerQueueHigh : _reTriggerQueueLow;
        if (!queue.Contains(sceneItem)) queue.Add(sceneItem);
        if (!_isReTriggering) TriggerNext();
    }

    /// <summary>Called when a unit or a building has been destroyed.</summary>
    internal void OnFallen(SceneItemBaseCtrl fallen)
    {
        if (!Battle.IsPlayedBack && !IsDecided) RetargetAttackers(fallen);
        Battle.OnFallen(fallen);
    }

    void RetargetAttackers(SceneItemBaseCtrl gone)
    {
        bool isWall = gone.wallHelper is not null;
        for (int i = 0; i < _fighters.Count; i++)
        {
            var item = _fighters[i].Item;
            if (item.IsGone || item.isDestroyed || item.walkHelper is null || item.aiHelper.IsLookingFurther) continue;
            if (item.aiHelper.GetRange() <= 0) continue; // the unit flees and does not attack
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

    void ClearRetargetQueues()
    {
        _reTriggerQueueHigh.Clear();
        _reTriggerQueueLow.Clear();
        (_isReTriggering, _landings) = (false, 0);
    }
}
