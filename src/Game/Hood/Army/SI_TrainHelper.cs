using Catalogue;

namespace Game;

/// <summary>
/// Trains crew. Who is at it practises beside the house, with his time over the roof; who is ready and finds no bed stands there
/// and waits.
/// </summary>
public sealed class SI_TrainHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    const float Practising = 270, Waiting = 135;

    readonly Shine _shine = new(parent);
    readonly Dictionary<int, SceneItemBaseCtrl> _readyStateUnits = [];
    SceneItemBaseCtrl? _instUnit;
    Items.ItemConf? _lastActiveTrainConf;

    static SC_TrainingHelper Training => SceneController.instance!.trainingHelper;

    /// <summary>At the player's present level; null when nobody trains.</summary>
    public Items.ItemConf? GetActiveTrainingUnitConfig() =>
        Training.GetInstanceTrainingQueueActiveQueueItem(parent.instanceId) is { } entry && Util.GetInt(entry, [QueueField.Left]) > 0
            ? SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit])) : null;

    /// <summary>At the corner that the player sees best.</summary>
    public Vector3 GetTrainingUnitPosition() => parent.GetPosition() + parent.GetSize();

    /// <summary>Everybody is ready, and nobody can leave.</summary>
    public bool IsHeld => !Training.IsTraining(parent.instanceId) && CountReady().Count > 0;

    public override void OnParentInit()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play }) return;
        Training.OnTrainingQueueUpdate += OnQueueUpdate;
        CheckTrainingStatus();
    }

    public override void OnParentStateChange() => CheckTrainingStatus();

    public override void OnParentMoveToCell()
    {
        _instUnit.OrNull()?.MoveToCell(GetTrainingUnitPosition());
        PlaceReadyUnits();
    }

    /// <summary>Who is at it belongs to the house that the player has chosen.</summary>
    public override void OnParentSetSelected(bool selected) => _instUnit.OrNull()?.renderHelper.OnSetSelected(selected);

    public override void OnMoveSceneItemToBuffer()
    {
        Training.OnTrainingQueueUpdate -= OnQueueUpdate;
        FollowClock(false);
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
            parent.After(0.5f, CheckTrainingStatus, $"CheckTrainingStatus-{parent.instanceId}"); // people come when the houses stand
            return;
        }
        bool isOpen = scene.sceneMode.IsHome && parent.state == SceneItemState.Idle;
        var conf = isOpen && Training.IsTraining(parent.instanceId) ? GetActiveTrainingUnitConfig() : null;
        _shine.Show(conf is not null);
        parent.uiHelper.ShowTrainingProgressBar(scene.sceneMode == SceneModes.Play ? conf : null);
        FollowClock(conf is not null); // also while an editor is open
        if (conf != _lastActiveTrainConf) UpdateCurrentUnit(conf);
        if (isOpen) UpdateReadyUnits();
    }

    void UpdateCurrentUnit(Items.ItemConf? conf)
    {
        _lastActiveTrainConf = conf;
        Remove(_instUnit);
        _instUnit = conf is null ? null : Add(conf, Practising);
        if (_instUnit is null) return;
        _instUnit.MoveToCell(GetTrainingUnitPosition());
        if (parent.GetSelected()) _instUnit.renderHelper.OnSetSelected(true);
        _instUnit.Run(Practise(_instUnit));
    }

    /// <summary>He shoots at nothing. It is only heard while the player looks at the house.</summary>
    IEnumerator<Wait> Practise(SceneItemBaseCtrl unit)
    {
        var (ai, sounds) = (unit.itemConf!.aiConfig, unit.itemConf.soundInfo);
        unit.SetState(ai.hoverHeight > 0 ? SceneItemState.AttackDown : SceneItemState.Attack);
        float flight = ai.hitTime > 0 ? ai.hitTime : ai.fireTime;
        do
        {
            unit.renderHelper.ResumeAnimationCycle();
            yield return Wait.Seconds(ai.fireTime);
            Sound(sounds.fireSoundAsset);
            ShotEffects.Practise(unit, flight);
            yield return Wait.Seconds(flight);
            ShotEffects.EndPractice(unit);
            Sound(sounds.fireHitSoundAsset);
            yield return Wait.Seconds(MathF.Max(0, ai.reloadTime - ai.fireTime - flight));
        }
        while (ai.reloadTime > 0);

        void Sound(Items.ItemConf? shot)
        {
            if (parent.GetSelected() && ai.damageType != "bomber") unit.PlaySound(shot, targeted: true);
        }
    }

    /// <summary>One of each kind stands for all of them.</summary>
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
        PlaceReadyUnits();
    }

    /// <summary>In two columns beside the house.</summary>
    void PlaceReadyUnits()
    {
        const float Depth = 3.5f;
        var at = parent.GetPosition() + parent.GetSize() with { Z = 0 };
        int i = 0, rows = (_readyStateUnits.Count + 1) / 2;
        foreach (var unit in _readyStateUnits.Values)
        {
            if (unit.IsAlive()) unit.Node.Position = at + new Vector3(i % 2, 0, i / 2 * Depth / rows);
            unit.uiHelper.OnMoveToCell();
            i++;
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
        var record = SC_ItemsHelper.RecordOf(conf.itemId, conf.masteryLevel, parent.GetPosition(), parent.ownerId ?? "");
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
