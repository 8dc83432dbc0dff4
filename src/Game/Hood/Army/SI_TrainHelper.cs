using Catalogue;

namespace Game;

/// <summary>
/// A building that trains units. The unit in training practises beside the building, with the
/// remaining time above the roof. Trained units wait beside the building until a camp has room.
/// </summary>
public sealed class SI_TrainHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Headings of the unit in training and of waiting units, in degrees.</summary>
    const float Practising = 270, Waiting = 135;

    readonly TrainingLight _shine = new(parent);
    readonly Dictionary<int, SceneItemBaseCtrl> _readyStateUnits = [];
    SceneItemBaseCtrl? _instUnit;
    Items.ItemConf? _lastActiveTrainConf;

    static SC_TrainingHelper Training => SceneController.instance!.trainingHelper;

    /// <summary>The cell at the corner of the building that is nearest to the camera.</summary>
    Vector3 NearestCorner => parent.GetPosition() + parent.GetSize();

    /// <summary>Returns the unit in training at the player's current research level; null if there is none.</summary>
    public Items.ItemConf? GetActiveTrainingUnitConfig() =>
        Training.GetInstanceTrainingQueueActiveQueueItem(parent.instanceId) is { } entry && Util.GetInt(entry, [QueueField.Left]) > 0
            ? SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit])) : null;

    /// <summary>Returns the position of the unit in training, or the position next to which it would stand.</summary>
    public Vector3 GetTrainingUnitPosition() => _instUnit.OrNull()?.GetPosition() ?? NearestCorner;

    /// <summary>True if no unit is in training, but trained units wait for room in a camp.</summary>
    public bool IsWaitingForCampSpace => !Training.IsTraining(parent.instanceId) && CountReady().Count > 0;

    public override void OnParentInit()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play }) return;
        Training.OnTrainingQueueUpdate += OnQueueUpdate;
        CheckTrainingStatus();
    }

    public override void OnParentStateChange() => CheckTrainingStatus();

    public override void OnParentMoveToCell() => PlaceUnits();

    /// <summary>The unit in training is highlighted together with its building.</summary>
    public override void OnParentSetSelected(bool selected) => _instUnit.OrNull()?.renderHelper.OnSetSelected(selected);

    public override void OnMoveSceneItemToBuffer()
    {
        Training.OnTrainingQueueUpdate -= OnQueueUpdate;
        EnableTimer(false);
        Remove(_instUnit);
        foreach (var unit in _readyStateUnits.Values) Remove(unit);
        _readyStateUnits.Clear();
        (_instUnit, _lastActiveTrainConf) = (null, null);
    }

    void OnQueueUpdate(string instanceId)
    {
        if (instanceId == parent.instanceId) CheckTrainingStatus();
    }

    void CheckTrainingStatus()
    {
        var scene = SceneController.instance!;
        if (scene.itemsHelper.isLoadingScene)
        {
            parent.After(0.5f, CheckTrainingStatus, $"CheckTrainingStatus-{parent.instanceId}"); // figures are added after all buildings
            return;
        }
        bool isOpen = scene.sceneMode.IsHome && parent.state == SceneItemState.Idle;
        var conf = isOpen && Training.IsTraining(parent.instanceId) ? GetActiveTrainingUnitConfig() : null;
        _shine.Show(conf is not null);
        parent.uiHelper.ShowTrainingProgressBar(scene.sceneMode == SceneModes.Play ? conf : null);
        EnableTimer(conf is not null); // also while an editor is open
        if (conf != _lastActiveTrainConf) UpdateCurrentUnit(conf);
        if (isOpen) UpdateReadyUnits();
    }

    void UpdateCurrentUnit(Items.ItemConf? conf)
    {
        _lastActiveTrainConf = conf;
        Remove(_instUnit);
        _instUnit = conf is null ? null : Add(conf, Practising);
        if (_instUnit is null) return;
        PlaceUnits();
        if (parent.GetSelected()) _instUnit.renderHelper.OnSetSelected(true);
        _instUnit.Run(Practise(_instUnit));
    }

    /// <summary>Lets the unit in training shoot without a target. The shots are audible only while the building is selected.</summary>
    IEnumerator<Wait> Practise(SceneItemBaseCtrl unit)
    {
        var (ai, sounds) = (unit.itemConf!.aiConfig, unit.itemConf.soundInfo);
        unit.SetState(ai.hoverHeight > 0 ? SceneItemState.AttackDown : SceneItemState.Attack);
        float flight = (ai.hitTime > 0 ? ai.hitTime : ai.fireTime) + ai.triggerDelayTime;
        int shots = Math.Max(1, ai.fireCount);
        do
        {
            unit.renderHelper.ResumeAnimationCycle();
            for (int shot = 0; shot < shots; shot++)
            {
                yield return Wait.Seconds(ai.fireTime);
                if (shot == 0) Sound(sounds.fireSoundAsset); // contains all shots of a round
                ShotEffects.Practise(unit, flight);
                unit.After(flight, () => ShotEffects.EndPractice(unit));
            }
            yield return Wait.Seconds(flight);
            Sound(sounds.fireHitSoundAsset);
            yield return Wait.Seconds(MathF.Max(0, ai.reloadTime - shots * ai.fireTime - flight));
        }
        while (ai.reloadTime > 0);

        void Sound(Items.ItemConf? shot)
        {
            if (parent.GetSelected() && ai.damageType != "bomber") unit.PlaySound(shot, targeted: true, volume: SoundController.Background);
        }
    }

    /// <summary>Shows one figure for each kind of waiting unit, with their number.</summary>
    void UpdateReadyUnits()
    {
        var ready = CountReady();
        foreach (int kind in _readyStateUnits.Keys.Except(ready.Keys).ToArray())
        {
            Remove(_readyStateUnits[kind]);
            _readyStateUnits.Remove(kind);
        }
        foreach (var (kind, count) in ready)
        {
            if (!_readyStateUnits.TryGetValue(kind, out var unit))
            {
                if (SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(kind) is not { } conf
                    || Add(conf, Waiting) is not { } added) continue;
                _readyStateUnits[kind] = unit = added;
            }
            unit.uiHelper.ShowCharacterCount($"<color=#8DF06A>+{count}</color>");
        }
        PlaceUnits();
    }

    /// <summary>Places the unit in training and the waiting units near the corner, but not inside other buildings.</summary>
    void PlaceUnits()
    {
        SceneItemBaseCtrl[] units = [.. _readyStateUnits.Values.Prepend(_instUnit).OfType<SceneItemBaseCtrl>()];
        if (units.Length == 0) return;
        const int Size = AstarNodeBuilder.GRID_SIZE, First = AstarNodeBuilder.CELL_INFO_DELTA;
        var (scene, at, corner) = (SceneController.instance!, parent.GetPosition(), NearestCorner);
        var taken = new bool[Size, Size];
        var own = Footprint.Of(parent.itemConf!, (int)at.X, (int)at.Z); // does not occupy its cells while the building is dragged
        for (int i = 0; i < own.Count; i++) Take(own[i].X, own[i].Z);
        foreach (var unit in units)
        {
            if (unit.IsGone) continue;
            var place = scene.itemsHelper.GetPrefSpawnPoint(unit.itemConf!, ((int)corner.X, (int)corner.Z), taken);
            unit.MoveToCell(place);
            Take((int)place.X, (int)place.Z);
        }

        void Take(int x, int z)
        {
            if (scene.grid.GetCellAt(x, z) is not null) taken[x + First, z + First] = true;
        }
    }

    Dictionary<int, int> CountReady()
    {
        Dictionary<int, int> ready = [];
        for (int i = 0; Training.GetInstanceTrainingQueue(parent.instanceId)?[QueueField.Batches]?[i] is { } entry; i++)
            if (Util.GetInt(entry, [QueueField.Ready]) is > 0 and var count && Util.GetInt(entry, [QueueField.Unit]) is var kind)
                ready[kind] = ready.GetValueOrDefault(kind) + count;
        return ready;
    }

    SceneItemBaseCtrl? Add(Items.ItemConf conf, float angle)
    {
        var record = SC_ItemsHelper.CreateItemData(conf.itemId, conf.masteryLevel, parent.GetPosition(), parent.ownerId ?? "");
        var unit = SceneController.instance!.itemsHelper.AddSceneItem(record, null, null);
        unit?.SetAngle(angle);
        return unit;
    }

    protected override void OnTimerTick() => CheckTrainingStatus();

    static void Remove(SceneItemBaseCtrl? unit)
    {
        if (unit.IsAlive()) SceneController.instance!.itemsHelper.RemoveSceneItem(unit.instanceId);
    }
}
