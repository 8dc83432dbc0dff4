using Catalogue;

namespace Game;

/// <summary>The training queue of a building, with the space in the queue and in the camps.</summary>
public sealed partial class SceneItemPreviewTrainQueueWidgetCtrl : SceneItemWidgetCtrl
{
    const float FlightSeconds = 0.75f;

    /// <summary>
    /// Minimum seconds between two sounds of new units. While the player holds the TRAIN button, ten units are added per second.
    /// </summary>
    const float ArrivalSoundGap = 0.3f;

    readonly List<QueueCellCtrl> _cells = [];
    double _lastArrivalSound = double.NegativeInfinity;
    SceneItemBaseCtrl? _parent;

    /// <summary>The instance that was set up last.</summary>
    public static SceneItemPreviewTrainQueueWidgetCtrl? instance => Single<SceneItemPreviewTrainQueueWidgetCtrl>.It;

    [Part] public QueueBarCtrl Bar;
    [Part] public Button MoreBeds;

    /// <summary>Further advice for a thug who waits for room in a camp.</summary>
    [Part] public Label Advice;

    [Part] public Box ConfirmPanel;

    static SC_TrainingHelper Training => SceneController.instance!.trainingHelper;

    Json? Entries => _parent.OrNull() is { } building ? Training.GetInstanceTrainingQueue(building.instanceId)?[QueueField.Batches] : null;

    /// <summary>The entry in training, or the last entry if all units wait for room in a camp.</summary>
    Json? Active => _parent.OrNull() is { } building ? Training.GetInstanceTrainingQueueActiveQueueItem(building.instanceId) : null;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Single<SceneItemPreviewTrainQueueWidgetCtrl>.It = this;
        // The options also change when another card is selected. The queue stays the same.
        if (options is not SceneItemWidgetOptions { parent: { } parent } || parent == _parent) return;
        _parent = parent;
        parent.ioHelper.OnOrderUpdate += UpdateCurrentTrainingItem;
        Render();
    }

    /// <summary>Returns the interface element of an entry; null if the entry has left the queue.</summary>
    public Box? FindPlace(Json entry)
    {
        if (entry == Active && Bar.Running.Active) return Bar.Running;
        for (int i = 0; i < _cells.Count; i++) if (Entries?[i] == entry) return _cells[i].Node;
        return null;
    }

    /// <summary>
    /// Shows new units flying from the stage to the end of the queue. They don't fly while the stage still shows another unit.
    /// </summary>
    public void ShowArrival(Items.ItemConf unit, int count)
    {
        PlayArrivalSound(unit);
        if (Entries is not { Count: > 0 and var last } list || FindPlace(list[last - 1]!) is not { } place) return;
        if (place != Bar.Running) Bar.View.Reveal(place); // a long queue does not fit on the screen
        After(FlightSeconds, () => Bounce(place));
        if (SceneItemPreviewWidgetCtrl.instance?.Picture is not { IsOutdated: false, Sprite: { } picture } stage) return;
        var from = Node.ToLocal(stage.ToWorld(Vector3.Zero));
        var flight =
            Node.Add(new FlyingPictures(picture, place, count) { Anchor = Anchor.Center, Offset = new(from.X, from.Y), Touchable = false });
        After(2, flight.Destroy);
    }

    void PlayArrivalSound(Items.ItemConf unit)
    {
        if (App.Clock.RealTime - _lastArrivalSound < ArrivalSoundGap) return;
        _lastArrivalSound = App.Clock.RealTime;
        SoundController.instance.PlaySoundAsset(unit.soundInfo.dropSoundAsset, null, isSceneSound: false, skipRealTimeCheck: true);
    }

    /// <summary>Selects the card of a unit, so that the whole window shows this unit.</summary>
    public void SelectUnit(int unitId)
    {
        if (Up<SceneWindowCtrl>()?.GetInstancesBottom().OfType<TrainingWindowBottomWidgetCtrl>().FirstOrDefault() is { } cards)
            cards.SelectItem(unitId);
    }

    /// <summary>Removes one unit of this entry from the queue.</summary>
    public void Remove(Json entry)
    {
        for (int i = 0; i < (Entries?.Count ?? 0); i++)
        {
            if (Entries![i] != entry) continue;
            SceneController.instance!.ioHelper.RemoveUnitFromTrainingQueue(_parent!, i);
            return;
        }
    }

    /// <summary>Finishes the whole queue for diamonds. No confirmation is needed, because the button shows the price.</summary>
    public void OnClickButtonSpeedUp()
    {
        if (_parent.OrNull() is not { } building || building.ioHelper.IsOrdered) return;
        UIController.instance!.PayOrRefill(new(SpecialCash: GetSpeedUpCost(building)), () => SpeedUp(building));
    }

    /// <summary>
    /// Opens the build catalogue if the player can build another camp, otherwise the upgrade of the
    /// lowest camp. If neither is possible, opens the page of a camp, where units can be dismissed.
    /// </summary>
    public void OnClickMoreBeds()
    {
        if (_parent.OrNull() is not { } building || UIController.instance is not { } hub) return;
        int kind = building.itemConf!.sceneItemInfo.linkedCampItemId;
        var camps = GetCamps(kind).Where(static camp => camp.state == SceneItemState.Idle)
            .OrderBy(static camp => camp.itemConf!.masteryLevel).ToList();
        Close(); // the next window opens from the hood
        if (MayHaveAnother(kind)) hub.ShowBuildWindow(kind);
        else if (camps.Find(static camp => camp.itemConf!.nextMastery is not null) is { } small) hub.ShowSceneItemUpgradeWindow(small);
        else if (camps.Count > 0) hub.ShowSceneItemInfoWindow(camps[0]);
    }

    protected override void OnCreate()
    {
        Bar.SpeedUp.Button.Click += OnClickButtonSpeedUp;
        Bar.Running.Click += () => { if (Active is { } entry) OnClickUnitThumb(entry); };
        if (SceneController.instance is not { } scene) return;
        scene.trainingHelper.OnTrainingQueueUpdate += OnQueueUpdate;
        scene.trainingHelper.OnTrainingQueuePauseStateChange += (instanceId, _) => OnQueueUpdate(instanceId);
        scene.unitsHelper.OnCampUnitsUpdate += _ => Render();
        Main.instance!.OnTimerTick += UpdateCurrentTrainingItem;
    }

    /// <summary>Also selects the card of the unit.</summary>
    void OnClickUnitThumb(Json entry)
    {
        SelectUnit(Util.GetInt(entry, [QueueField.Unit]));
        ShowOptions(entry);
    }

    void ShowOptions(Json entry)
    {
        if (Training.isActiveReOrderMode) return;
        SoundController.instance.Play("button_click");
        UIController.instance!.ShowPopoutWindowTrainingQueueItemOptions(entry);
    }

    void OnQueueUpdate(string instanceId)
    {
        if (instanceId == _parent?.instanceId) Render();
    }

    void Render()
    {
        if (_parent.OrNull() is not { } building || Training.isActiveReOrderMode) return;
        var (list, active) = (Entries, Active);
        for (int i = 0; i < (list?.Count ?? 0); i++)
        {
            if (i == _cells.Count) _cells.Add(MakeCell());
            var entry = list![i]!;
            _cells[i].Show(UnitOf(entry)?.info.thumbUrl, CountOf(entry));
            _cells[i].Node.Active = entry != active;
        }
        for (int i = _cells.Count - 1; i >= (list?.Count ?? 0); i--)
        {
            _cells[i].Node.Destroy();
            _cells.RemoveAt(i);
        }
        if (active is null) Bar.ShowEmpty("Nobody is training. Tap and hold TRAIN to add multiple.");
        else Bar.Show(UnitOf(active)?.info.thumbUrl, $"{UnitOf(active)?.locale.name}  <color=#FFD45E>{CountOf(active)}</color>");

        var info = building.itemConf!.sceneItemInfo;
        Bar.ShowSpace(Training.GetInstanceTrainingQueueTotalSpaceUsed(building.instanceId), info.trainingCapacity);
        Bar.ShowCampSpace(SceneController.instance!.unitsHelper.GetSpaceUsedInCampsAndMax(info.linkedCampItemId).Values);
        UpdateCurrentTrainingItem();
    }

    /// <summary>Also called every second.</summary>
    void UpdateCurrentTrainingItem()
    {
        if (_parent.OrNull() is not { } building || Active is null || Training.isActiveReOrderMode)
        {
            MoreBeds.Active = Advice.Active = Bar.Whole.Active = false;
            return;
        }
        var (left, whole) = Items.instance.GetCurrentTrainingTime(User.instance, building.instanceId, (long)User.instance.Now());
        if (whole > 0) Bar.ShowTime(left, whole);
        else Bar.ShowBlocked("Camp full!");
        // Units without room in a camp cannot be finished with diamonds.
        long seconds = GetSecondsToBuy(building);
        bool findsBed = seconds > 0;
        Bar.ShowTotalTime(seconds);
        (MoreBeds.Active, Bar.SpeedUp.Node.Visible) = (!findsBed, findsBed);
        var info = building.itemConf!.sceneItemInfo;
        // Mercenaries leave their camp in the next raid anyway. With several entries in the queue, there is no room for the text.
        Advice.Active = !findsBed && info.classType == Items.SceneItemInfoClassTypes.MobTrain && Entries is { Count: 1 };
        Bar.Beds.Active &= !Advice.Active; // the advice says that the camps are full
        if (Advice.Active)
        {
            int kind = info.linkedCampItemId;
            string camp = Items.instance.GetItem(kind)!.locale.name;
            Advice.Text = "All beds are taken. "
                + (MayHaveAnother(kind) ? $"Build another {camp}, or send somebody away: tap yours, then INFO."
                : GetCamps(kind).Any(static it => it.itemConf!.nextMastery is not null)
                ? $"Make the {camp} larger, or send somebody away: tap it, then INFO." : $"Send somebody away: tap the {camp}, then INFO.");
        }
        Bar.SpeedUp.Button.Interactable = !building.ioHelper.IsOrdered;
        if (findsBed)
            Bar.SpeedUp.Show(Currency.Diamonds, GetSpeedUpCost(building), GetSpeedUpCost(building) <= User.instance.stats.specialCash);
    }

    static bool MayHaveAnother(int kind) =>
        BuildList.Categories.SelectMany(BuildList.GetOffers).Any(offer => offer.Item.itemId == kind && offer.RemainingCount > 0);

    static IEnumerable<SceneItemBaseCtrl> GetCamps(int kind) =>
        SceneController.instance!.itemsHelper.GetGroupedInstances(kind)?.Values ?? Enumerable.Empty<SceneItemBaseCtrl>();

    static void SpeedUp(SceneItemBaseCtrl building) =>
        building.ioHelper.Order(HoodAction.SpeedUpQueue, reply =>
        {
            if (!reply.IsAccepted || !building.IsAlive()) return;
            SoundController.instance.Play("TAP_BELL");
            long paid = Util.GetLong(reply.json, [ReplySection.SpedUp, building.instanceId, Stat.SpecialCash]);
            Analytics.instance.TrackCustom("training_speedup", new() { ["training_type"] = building.itemConf!.locale.name },
                new() { [Stat.SpecialCash] = paid }, includeUserdata: true);
        });

    static long GetSecondsToBuy(SceneItemBaseCtrl building) =>
        Training.GetInstanceTrainingQueueTotalTimeRemaining(building.instanceId, considerCampSpaceAvailability: true);

    static int GetSpeedUpCost(SceneItemBaseCtrl building) => Items.instance.GetSpeedUpCost(GetSecondsToBuy(building), User.instance);

    static Items.ItemConf? UnitOf(Json entry) =>
        SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit]));

    /// <summary>Returns the number of units still to be trained, and in green the number of units that wait for room in a camp.</summary>
    static string CountOf(Json entry)
    {
        int left = Util.GetInt(entry, [QueueField.Left]), ready = Util.GetInt(entry, [QueueField.Ready]);
        return (left > 0 ? $"x{left}" : "") + (ready > 0 ? $"<color=#B9F59A>+{ready}</color>" : "");
    }

    static void Bounce(Box place)
    {
        if (place.IsAlive()) place.Tween(1.18f, 1, 0.3f, scale => place.Scale = new(scale, scale, 1), Ease.BackOut).InRealTime();
    }
}
