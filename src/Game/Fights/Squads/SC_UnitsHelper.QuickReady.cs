using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Completes squads immediately for diamonds. Mercs can also be trained as usual, for product and time.</summary>
public sealed partial class SC_UnitsHelper
{
    /// <summary>True from the player's consent until the server has answered. A second purchase would buy the same units again.</summary>
    bool _isBuying;

    /// <summary>Returns the price in diamonds for all units, including bosses; 0 if none of them can be bought.</summary>
    public static long GetQuickReadyCost(IReadOnlyList<(int Unit, int Count)> units) => PriceOf(units, withBosses: true).Cost;

    /// <param name="units">Ids and numbers of the units.</param>
    /// <param name="callback">Receives true if the units are ready now. Not called if the player cancels or is still buying others.</param>
    /// <returns>True if the player has been asked.</returns>
    public bool QuickReadyUnits(IReadOnlyList<(int Unit, int Count)> units, Action<bool>? callback)
    {
        if (_isBuying) return false;
        var (all, mercs) = (PriceOf(units, withBosses: true), PriceOf(units, withBosses: false));
        if (all.Cost < 1)
        {
            if (all.Message != "") UIController.instance!.ShowError("Not For Hire Yet", all.Message);
            callback?.Invoke(false);
            return false;
        }
        bool hasChoice = mercs.Cost > 0 && mercs.Cost < all.Cost;
        var untrained = WithoutTrainees(units);
        (Items.ItemConf Unit, int Count)[] trainable = [.. MercsOf(untrained)];
        List<(MessageWindowButtonOptions Button, Action Do)> answers = [(new() { text = "Cancel" }, static () => { })];
        bool isPubOpen = parent.sceneMode == SceneModes.Play
            && parent.itemsHelper.GetSceneItemWithHighestMastery("pub01") is { state: SceneItemState.Idle };
        if (trainable.Length > 0 && isPubOpen)
            answers.Add((new() { text = $"Train: {Texts.Number(GetTrainingPrice(trainable).Product)}", icon = "icon_product" },
                () => AddToTraining(untrained)));
        answers.Add((Offer(all.Cost, hasChoice ? "\n[All Units]" : ""), () => Pay(all, "Quick Ready - Success!")));
        if (hasChoice) answers.Add((Offer(mercs.Cost, "\n[Mercs Only]"), () => Pay(mercs, "Quick Ready - Mercs Only - Success!")));
        UIController.instance!.ShowMessageWindow("Quick Ready Units ?", all.Message, [.. answers.Select(static answer => answer.Button)],
            answer => { if (answer >= 0) answers[answer].Do(); }, windowId: SC_AttackHelper.SquadQuestion);
        return true;

        static MessageWindowButtonOptions Offer(long cost, string whom) => new()
        {
            text = Texts.Diamonds(cost) + whom, icon = "gem", selected = true, requiresClick = true,
        };

        void Pay((Json Units, string Message, long Cost) offer, string success) =>
            UIController.instance!.PayOrRefill(new(SpecialCash: offer.Cost), () => Order(offer.Units, success, callback));
    }

    /// <summary>
    /// Trains the mercs in the pub, one kind after the other, as many as fit into its queue. A message
    /// lists the remaining ones. If product is missing, the player is asked once for all of them.
    /// </summary>
    /// <param name="units">All units except mercs are ignored.</param>
    public void AddToTraining(IReadOnlyList<(int Unit, int Count)> units)
    {
        const float Look = 1; // seconds to show the chosen unit before it is added to the queue
        (Items.ItemConf Unit, int Count)[] mercs = [.. MercsOf(units)];
        if (mercs.Length == 0 || parent.itemsHelper.GetSceneItemWithHighestMastery("pub01") is not { } pub) return;
        Queue<(Items.ItemConf Unit, int Count)> hired = [];
        List<string> left = [];
        int room = SceneItemPreviewTrainWidgetCtrl.GetFreeSpace(pub);
        foreach (var (merc, count) in mercs)
        {
            int space = Math.Max(1, merc.sceneItemInfo.unitSpace), fits = Math.Min(count, room / space);
            room -= fits * space;
            if (fits > 0) hired.Enqueue((merc, fits));
            if (fits < count) left.Add($"<b>{count - fits} x {merc.locale.name}</b>");
        }
        AffordAll(hired, () =>
        {
            UIController.instance!.ShowTrainingWindowForUnit(mercs[0].Unit);
            ShowNext();
        });

        void ShowNext()
        {
            if (hired.TryDequeue(out var merc))
            {
                SceneItemPreviewTrainQueueWidgetCtrl.instance?.SelectUnit(merc.Unit.itemId);
                parent.After(Look, () => SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(pub, merc.Unit, merc.Count,
                    hasCome => { if (hasCome) ShowNext(); }), nameof(AddToTraining));
            }
            else if (left.Count > 0)
                UIController.instance!.ShowError($"The line in the pub is full. Still missing:\n{string.Join('\n', left)}");
        }
    }

    /// <summary>
    /// Asks once for the product that all mercs need. If it does not fit into the storage, the player is asked for each kind instead.
    /// </summary>
    static void AffordAll(IReadOnlyCollection<(Items.ItemConf Unit, int Count)> mercs, Action then)
    {
        var (items, user) = (Items.instance, User.instance);
        var price = GetTrainingPrice(mercs);
        string whom = string.Join('\n', mercs.Select(merc => $"<b>{merc.Count} x {merc.Unit.locale.name}</b> "
            + $"<color=#D1FF47>[{Texts.Time(items.GetTrainingTime(merc.Unit, merc.Count, user))}]</color>"));
        if (items.GetRefills(price, user).TrueForAll(static refill => refill.Fits))
            UIController.instance!.PayOrRefill(price, then,
                question: $"Do you want to refill {{0}} for training units in this squad?\n{whom}");
        else then();
    }

    static Price GetTrainingPrice(IEnumerable<(Items.ItemConf Unit, int Count)> mercs) =>
        new(Product: mercs.Sum(static merc => Items.instance.GetPrice(merc.Unit, User.instance, merc.Count).Product));

    /// <summary>Leaves out the units that are already being trained.</summary>
    static (int Unit, int Count)[] WithoutTrainees(IEnumerable<(int Unit, int Count)> units) => [.. units
        .Select(static one => one with { Count = one.Count - Items.CountInTraining(User.instance, one.Unit) })
        .Where(static one => one.Count > 0)];

    /// <summary>
    /// Returns the mercs that the player can train, at their current level. Squads can also contain mercs that were a gift.
    /// </summary>
    static IEnumerable<(Items.ItemConf Unit, int Count)> MercsOf(IEnumerable<(int Unit, int Count)> units) => units
        .Select(static one => (Unit: Items.instance.GetUnitConfCurrentMasteryLevel(one.Unit, User.instance)!, one.Count))
        .Where(static one => one.Unit is { sceneItemInfo.classType: ClassTypes.Merc } && Items.CanTrain(one.Unit, User.instance));

    static (Json Units, string Message, long Cost) PriceOf(IReadOnlyList<(int Unit, int Count)> units, bool withBosses)
    {
        var (items, user) = (Items.instance, User.instance);
        Json wanted = Json.NewObject();
        (Items.ItemConf Unit, int Count)[] mercs = [.. MercsOf(units)];
        List<string> mercLines = [], bossLines = [];
        long healing = 0;
        foreach (var (id, count) in units)
        {
            if (items.GetUnitConfCurrentMasteryLevel(id, user) is not { } conf) continue;
            if (conf.sceneItemInfo.classType == ClassTypes.Merc && !Items.CanTrain(conf, user))
            {
                string need = conf.info.requireTrainingCentre is { } pub
                    ? $"Needs Level-{pub.masteryLevel + 1} {pub.locale.name}" : "Not for hire";
                mercLines.Add($"<b>{count} x {conf.locale.name}</b> <color=#FF9C7A>[{need}]</color>");
            }
            else if (conf.sceneItemInfo.classType == ClassTypes.Merc)
            {
                wanted[$"{id}"] = count;
                mercLines.Add($"<b>{count} x {conf.locale.name}</b> <color=#D1FF47>[SpeedUp {Texts.Time(conf.buildInfo.GetBuildTime(items, user) * count)}]</color>");
            }
            else if (withBosses && conf.sceneItemInfo.classType == ClassTypes.Boss
                && SceneController.instance!.bossInfoHelper.GetBossInfo(id).GetTimeReminingForAttackReady() is > 0 and var seconds)
            {
                healing += seconds;
                wanted[$"{id}"] = 1;
                bossLines.Add($"<b>{conf.locale.name}</b> <color=#D1FF47>[SpeedUp {Texts.Time(seconds)}]</color>");
            }
        }
        var ready = items.GetQuickReady(mercs, healing, user);
        List<string> lines = [];
        if (mercLines.Count > 0) lines.AddRange(["<color=yellow><b>MERCS</b></color>", .. mercLines]);
        if (bossLines.Count > 0) lines.AddRange(["<color=#4FD8FF><b>BOSSES</b></color>", .. bossLines]);
        string refill = ready.Bought > 0 ? $" <color=#D1FF47>[Refill {Texts.Number(ready.Bought)}]</color>" : "";
        if (ready.Product > 0) lines.AddRange(["RESOURCES", $"<b>{Texts.Number(ready.Product)} Product</b>{refill}"]);
        return (wanted, string.Join('\n', lines), wanted.Count == 0 ? 0 : items.GetCost(ready, user));
    }

    void Order(Json units, string success, Action<bool>? callback)
    {
        var attack = parent.attackHelper;
        _isBuying = true;
        Dictionary<string, string?> fields = new() { ["units"] = units.ToString() };
        if (attack.attackId is { } id) fields["aid"] = id;
        // the server must know all units that are in training, because they are not paid for again
        parent.ioHelper.WaitForIOQueueToFinish(() => IO.Api("attackformations/quick_ready_units", fields, reply =>
        {
            _isBuying = false;
            if (reply.IsAccepted)
            {
                // the fight may have begun in the meantime, and then its units can no longer change
                if (reply.json![ReplySection.AttackUpdate] is not null && attack.attackInfo.status == AttackStatus.Waiting)
                    attack.UpdateData(reply.json);
                UIController.instance!.Flier(success);
            }
            else IOErrors.ShowError(reply.json);
            callback?.Invoke(reply.IsAccepted);
        }, IORequestOptions.Signed));
    }
}
