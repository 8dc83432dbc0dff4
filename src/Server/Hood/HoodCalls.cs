using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The player's own hood, and what he does there.</summary>
sealed class HoodCalls(Players players, Authored authored, Changes changes, bool developer, Action<string> tell) : IFeature
{
    const int MostActions = 2000;

    static readonly string[] Money = [Stat.Cash, Stat.Product, Stat.SpecialCash];

    readonly Dictionary<string, Action<SceneAction>> _actions = Collect(new Placing(), new Constructing(),
        new Training(), new Researching(), new Guarding(), new Collecting(), new Healing(),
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
        var facts = Due.Settle(player, authored.Items, call);
        call.Reply["scene"] = Describe(player, facts, call["sid"]);
    }

    /// <summary>What takes the place of all that the game knew is always there, also when it is empty.</summary>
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
        if (environment != "") scene["env"] = Json.NewObject(); // the surroundings come with the ground
        return scene;
    }

    /// <summary>When each is well again who is not.</summary>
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
    /// The same for others, who know nothing of his research: each of his crew goes by the id of the level that he has been taught.
    /// </summary>
    public static Json ThingsAbroad(Player player, Items items)
    {
        var things = Things(player);
        Facts facts = new(player, items);
        foreach (var (instance, item) in player.Hood)
            if (item.Guards is not null) things[instance]![ThingField.Guards] = Introduce(item.Guards, facts, items);
        return things;
    }

    /// <summary>Who lives in his camps and is not on guard, told in the same way.</summary>
    public static Json UnitsAbroad(Player player, Items items)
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
        bool isRefused = false, wasTold = false;
        for (int index = 0; index < list.Count; index++)
        {
            var action = list[index]!;
            Json answer = new() { ["i"] = action["i"], ["ap"] = action["ap"] };
            if (action["_cb"] is { } callback) answer["_cb"] = callback;
            var response = answer["response"] = Do(call, action, TimeOf(list, index, call.Now));
            isRefused |= response[Refused.Code] is not null;
            if (index < list.Count - 1) wasTold |= response.Remove(ReplySection.Queues); // the game knows already what he did next
            else if (isRefused || player.WasRefused) TellHowItIs(player, response);
            else if (wasTold) TellQueues(player, response);
            answers.Add(answer);
        }
        player.WasRefused = isRefused;
        call.Reply[ReplySection.Batch] = answers;
        call.Told = changes.Count; // each answer tells of its own
    }

    /// <summary>
    /// The game shows at once what the player asks for, and would keep what was refused. So the last answer of a batch tells what he has,
    /// and that of the next one, too: he may have asked for more before he heard of it.
    /// </summary>
    void TellHowItIs(Player player, Json reply)
    {
        reply[ReplySection.Stats] = player.Stats.ToJson();
        TellQueues(player, reply);
    }

    void TellQueues(Player player, Json reply)
    {
        var queues = player.Queues.ToJson();
        foreach (var (instance, thing) in player.Hood)
            if (authored.Items.GetItem(thing.Item)!.AtLevel(thing.Level).sceneItemInfo.trainingCapacity > 0)
                queues[instance] ??= Json.NewObject(); // nobody has ever been in this line, whatever the game shows
        (reply[ReplySection.Queues], reply[ReplySection.Units]) = (queues, player.Units.ToJson());
    }

    /// <summary>
    /// Training counts from the second in which the player acted, which lies up to some seconds back. Where an action does not tell it, it
    /// was before the next one that does.
    /// </summary>
    static long TimeOf(Json list, int index, long now)
    {
        for (; index < list.Count; index++)
        {
            if (Util.GetLong(list[index], ["ap", "t"]) is > 0 and var told) return Math.Min(told, now);
        }
        return now;
    }

    /// <summary>What was trained by then is settled. The game's clock may be a little late.</summary>
    static long EarliestOf(Player player, long now) => (player.TrainedUntil > 0 ? player.TrainedUntil : now) - Call.LateClock;

    /// <summary>One that is refused takes back only what it did itself. What time has done stays.</summary>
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
                call.Now, developer) { Acted = Math.Max(acted, EarliestOf(player, call.Now)) };
            Due.Apply(player, action.Facts, authored.Items, Math.Max(action.Acted, player.TrainedUntil), action.Reply);
            action.Facts.Keep();
            if (changes.Count > before) Totals.Update(player, action.Facts, authored.Items, call.Now);
            (own, learnt) = (changes.Count, action.Reply[ReplySection.Learnt]);
            long[] had = Array.ConvertAll(Money, resource => player.Stats[resource]);
            perform(action);
            TellMoved(action, had);
            action.Facts.Keep();
            if (changes.Count > before) Totals.Update(player, action.Facts, authored.Items, call.Now);
            if (action.Acted > acted) action.TellQueues(); // the game has counted from another second
            changes.Tell(action.Reply, player.Id, before);
            return action.Reply;
        }
        catch (Refusal refusal)
        {
            changes.TakeBack(own);
            return learnt is null ? refusal.Reply : refusal.With(ReplySection.Learnt, learnt).Reply;
        }
        catch (Exception error) when (error is not Microsoft.Data.Sqlite.SqliteException)
        {
            changes.TakeBack(before);
            tell($"{call.Path} failed at {told}: {error}");
            return new Refusal(Refused.Fault).Reply;
        }
    }

    /// <summary>What it has cost, or given back, for whoever keeps the books. Some actions tell it in a record of their own, too.</summary>
    /// <param name="had">Of each kind of money.</param>
    static void TellMoved(SceneAction action, long[] had)
    {
        Json moved = new();
        for (int i = 0; i < Money.Length; i++)
            if (action.Player.Stats[Money[i]] - had[i] is not 0 and var change) moved[Money[i]] = change;
        if (!moved.IsNull) action.Part(ReplySection.Deal)[Trade.Costs] = moved;
    }

    /// <summary>The whole hood as the base editor leaves it: roads that are not in the list were taken up, unknown ones are new.</summary>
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
            // something was left in the editor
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
