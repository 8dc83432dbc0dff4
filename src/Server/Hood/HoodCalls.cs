using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Calls for the player's own hood, and the actions in it.</summary>
sealed class HoodCalls(Players players, GameContent authored, Changes changes, bool developer, Action<string> tell) : IFeature
{
    const int MostActions = 2000;

    static readonly string[] Money = [Stat.Cash, Stat.Product, Stat.SpecialCash];

    readonly Dictionary<string, Action<SceneAction>> _actions = Collect(new Placing(), new Constructing(),
        new Training(), new Researching(), new Guarding(), new Collecting(), new Healing(), new Refreshing(),
        new Guided(() => authored.Backstage.Players["new"].Reinforcements));

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["scene/get"] = new(Access.Player, Get);
        routes["scene/do_action_multi"] = new(Access.Player, DoAll);
        routes["scene/do_action_scene_edit"] = new(Access.Player, SaveLayout);
    }

    void Get(Call call)
    {
        if (call["uid"] != call.User) throw new Refusal(Refused.BadRequest);
        Show(call);
        if (Absence.TakeRuins(players.Of(call)) is { } ruins) call.Reply["scene"]!["repair_info"] = ruins;
    }

    /// <summary>Adds the whole hood to a reply.</summary>
    public void Show(Call call)
    {
        var player = players.Of(call);
        var facts = ElapsedTime.Settle(player, authored.Items, call);
        call.Reply["scene"] = Describe(player, facts, call["sid"]);
    }

    /// <summary>Includes empty sections, because each section replaces what the client has stored.</summary>
    static Json Describe(Player player, Facts facts, string environment)
    {
        Json scene = new()
        {
            [HoodField.Things] = Things(player),
            ["training_queue"] = facts.TrainingQueue,
            [HoodField.Units] = facts.Units,
            ["researches"] = facts.Researches,
            ["bossinfos"] = Bosses(player),
        };
        if (environment != "") scene["env"] = Json.NewObject(); // empty, because the surroundings are part of the ground
        return scene;
    }

    /// <summary>Returns the bosses who are recovering, and the time at which each of them is healthy again.</summary>
    public static Json Bosses(Player player)
    {
        var bosses = Json.NewObject();
        foreach (var (boss, well) in player.Bosses) bosses[boss] = new Json { ["rgt"] = well };
        return bosses;
    }

    public static Json Things(Player player)
    {
        var things = Json.NewObject();
        foreach (var (instance, item) in player.Hood)
        {
            things[instance] = SceneItem.Write(item);
            things[instance]![ThingField.Owner] = player.Id;
        }
        return things;
    }

    /// <summary>
    /// Returns the items as other players see them. Their clients don't know the owner's
    /// research, so that guards are identified by the item id of their current level.
    /// </summary>
    public static Json GetPublicItems(Player player, Items items)
    {
        var things = Things(player);
        Facts facts = new(player, items);
        foreach (var (instance, item) in player.Hood)
            if (item.Guards is not null) things[instance]![ThingField.Guards] = Introduce(item.Guards, facts, items);
        return things;
    }

    /// <summary>Returns the units in the player's camps that are not on guard, in the same format.</summary>
    public static Json GetPublicUnits(Player player, Items items)
    {
        var camps = Json.NewObject();
        Facts facts = new(player, items);
        foreach (var (camp, units) in player.Units) camps[camp] = Introduce(units, facts, items);
        return camps;
    }

    static Json Introduce(Json units, Facts facts, Items items)
    {
        var taught = Json.NewObject();
        foreach (var (unit, count, isGuard) in Camp.Entries(units))
            if (!isGuard && items.GetUnitConfCurrentMasteryLevel(unit, facts) is { } level)
                taught[level.itemIdOrg.ToString(CultureInfo.InvariantCulture)] = count - Camp.Assigned(units, unit);
        return taught;
    }

    void DoAll(Call call)
    {
        if (Json.Parse(call["al"]) is not { IsArray: true, Count: <= MostActions } list) throw new Refusal(Refused.BadRequest);
        var (player, answers) = (players.Of(call), Json.List());
        changes.AddToReply(call.Reply, call.User); // changes from before the first action, such as the end of a tournament
        bool isOutdated = false, wasTold = false;
        for (int index = 0; index < list.Count; index++)
        {
            var action = list[index]!;
            Json answer = new() { ["i"] = action["i"], ["ap"] = action["ap"] };
            if (action["_cb"] is { } callback) answer["_cb"] = callback;
            var response = answer["response"] = Do(call, action, TimeOf(list, index, call.Now));
            isOutdated |= response[Refused.Code] is not null || Util.GetStr(action, ["ap", HoodAction.Code]) == HoodAction.Refresh;
            if (index < list.Count - 1) wasTold |= response.Remove(ReplySection.Queues); // the client has already applied the next actions
            else if (isOutdated || player.WasOutdated)
            {
                ElapsedTime.Settle(player, authored.Items, call); // the client has trained units since the time of the action
                AddCurrentState(player, response);
            }
            else if (wasTold) TellQueues(player, response);
            answers.Add(answer);
        }
        player.WasOutdated = isOutdated;
        call.Reply[ReplySection.Batch] = answers;
        call.ReportedChanges = changes.Count; // each answer already contains its own changes
    }

    /// <summary>
    /// Adds the player's resources and queues to a reply, because the client shows the effect of each
    /// action immediately. Needed for the last answer of a batch if the client's data was wrong, and for
    /// that of the next batch: the player may have continued before the first correction arrived.
    /// </summary>
    void AddCurrentState(Player player, Json reply)
    {
        reply[ReplySection.Stats] = player.Stats.ToJson();
        TellQueues(player, reply);
    }

    void TellQueues(Player player, Json reply)
    {
        var queues = player.Queues.ToJson();
        foreach (var (instance, thing) in player.Hood)
            if (authored.Items.GetItem(thing.Item)!.AtLevel(thing.Level).sceneItemInfo.trainingCapacity > 0)
                queues[instance] ??= Json.NewObject(); // clears the queue in the client, even if nothing was ever trained here
        (reply[ReplySection.Queues], reply[ReplySection.Units]) = (queues, player.Units.ToJson());
    }

    /// <summary>
    /// Returns the time at which the player did an action. It can be some seconds ago.
    /// If the action does not contain the time, that of the next action with a time is used.
    /// </summary>
    static long TimeOf(Json list, int index, long now)
    {
        for (; index < list.Count; index++)
        {
            if (Util.GetLong(list[index], ["ap", "t"]) is > 0 and var told) return Math.Min(told, now);
        }
        return now;
    }

    /// <summary>
    /// Returns the earliest time that is accepted for an action. The queues have
    /// already been processed up to that time. The client's clock may be slow.
    /// </summary>
    static long EarliestOf(Player player, long now) => (player.TrainedUntil > 0 ? player.TrainedUntil : now) - Call.LateClock;

    /// <summary>
    /// Processes one action. If it is rejected, only its own changes are rolled back, and not those caused by elapsed time.
    /// </summary>
    Json Do(Call call, Json told, long acted)
    {
        var player = players.Of(call);
        int before = changes.Count, own = before;
        Json? learnt = null;
        try
        {
            if (told["ap"] is not { IsObject: true } form
                || !_actions.TryGetValue(Util.GetStr(form, [HoodAction.Code]) ?? "", out var perform))
                throw new Refusal(Refused.UnknownCall);
            SceneAction action = new(player, authored.Items, Util.GetStr(told, ["i"]) ?? "", form,
                call.Now, developer) { ActionTime = Math.Max(acted, EarliestOf(player, call.Now)) };
            bool hasNewUnits = ElapsedTime.Apply(
                player, action.Facts, authored.Items, Math.Max(action.ActionTime, player.TrainedUntil), action.Reply);
            action.Facts.Save();
            if (changes.Count > before) Totals.Update(player, action.Facts, authored.Items, call.Now);
            (own, learnt) = (changes.Count, action.Reply[ReplySection.GainedXp]);
            long[] had = Array.ConvertAll(Money, resource => player.Stats[resource]);
            perform(action);
            TellMoved(action, had);
            action.Facts.Save();
            if (changes.Count > before) Totals.Update(player, action.Facts, authored.Items, call.Now);
            // The client has counted from a different time, or would add new units to a camp that already includes them.
            if (action.ActionTime > acted || hasNewUnits && action.Reply[ReplySection.Units] is not null) action.TellQueues();
            changes.AddToReply(action.Reply, player.Id, before);
            return action.Reply;
        }
        catch (Refusal refusal)
        {
            changes.RollBack(own);
            return learnt is null ? refusal.Reply : refusal.With(ReplySection.GainedXp, learnt).Reply;
        }
        catch (Exception error) when (error is not Microsoft.Data.Sqlite.SqliteException)
        {
            changes.RollBack(before);
            tell($"{call.Path} failed at {told}: {error}");
            return new Refusal(Refused.Fault).Reply;
        }
    }

    /// <summary>
    /// Adds the cost or refund of an action to the reply, for the client's statistics. Some actions also report it in a separate section.
    /// </summary>
    /// <param name="had">Amounts before the action, in the order of <see cref="Money"/>.</param>
    static void TellMoved(SceneAction action, long[] had)
    {
        Json moved = new();
        for (int i = 0; i < Money.Length; i++)
            if (action.Player.Stats[Money[i]] - had[i] is not 0 and var change) moved[Money[i]] = change;
        if (!moved.IsNull) action.GetSection(ReplySection.Deal)[Trade.Costs] = moved;
    }

    /// <summary>
    /// Saves the whole hood as arranged in the base editor. Roads that are not in the list are removed, and unknown ones are built.
    /// </summary>
    void SaveLayout(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (Json.Parse(call["el"]) is not { IsArray: true, Count: <= MostActions } list) throw new Refusal(Refused.BadRequest);
        Dictionary<string, SceneItem> moved = [];
        for (int index = 0; index < list.Count; index++)
        {
            var (instance, place) = (Util.GetStr(list[index], ["i"]) ?? "", list[index]!["ap"]);
            var item = player.Hood[instance] ?? Placing.NewRoad(instance, Util.GetInt(place, ["i"]), items);
            moved[instance] = item with { X = Util.GetInt(place, ["x"]), Z = Util.GetInt(place, ["z"]) };
        }
        foreach (var (instance, item) in player.Hood.ToArray())
        {
            if (moved.ContainsKey(instance)) continue;
            if (IsRoad(item)) player.Hood.Remove(instance);
            // the player has not placed everything again
            else if (items.GetItem(item.Item)!.sceneItemInfo.isEditable) throw new Refusal(Refused.BadRequest);
        }
        if (moved.Values.Count(IsRoad) > items.GetStreetLimit()) throw new Refusal(Refused.AllBuilt);
        Placing.MoveTogether(player, new(player, items, isOpen: developer), moved);

        bool IsRoad(SceneItem item) => items.IsStreet(item.Item);
    }

    static Dictionary<string, Action<SceneAction>> Collect(params IActions[] kinds)
    {
        Dictionary<string, Action<SceneAction>> actions = [];
        foreach (var kind in kinds) kind.AddTo(actions);
        return actions;
    }
}
