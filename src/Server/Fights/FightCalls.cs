/*
 * Connects the attack routes to the fight logic: listing rivals, starting a fight, taking in its
 * events, marking a result as seen and replaying it. Begin hands out the fight's id, and the later
 * calls send it back as "aid". The handlers keep no state of their own between calls; fights live
 * in the player's records and in Fights, and handlers mostly write sections of call.Reply. Fights
 * are settled lazily, so listing and beginning first close those that are overdue, and following
 * one sends the final result once it is settled.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Calls for finding rivals, fighting them and watching replays.</summary>
sealed class FightCalls(Fights fights, Players players, Targets targets, Neighbours neighbours, Gangs gangs) : IFeature
{
    readonly Rivals _rivals = new(players, neighbours);

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["attack/get_random_list"] = new(Access.Player, List);
        routes["attack/create_attack"] = new(Access.Player, Begin);
        routes["attack/event"] = new(Access.Player, Follow);
        routes["attack/seen"] = new(Access.Player, call => fights.MarkResultSeen(players.Of(call), call["aid"]));
        routes["attack/get_attack"] = new(Access.Player, Replay);
    }

    void List(Call call)
    {
        // Comes first, so that rivals and their loot are read after overdue fights have been
        // closed.
        fights.SettleOverdue(call.Now);
        // Only plain digits count: a missing value, "-5" or " 5" leaves search at 0.
        _ = int.TryParse(call["f"], NumberStyles.None, CultureInfo.InvariantCulture, out int search);
        var player = players.Of(call);
        var rivals = call["at"] == FightKind.OfRivals ? _rivals.FindIntruders(player, call.Now) : _rivals.Find(player, search, call.Now);
        call.Reply["list"] = Json.List([.. rivals.Select(static rival => new Json(rival.Id))]);
        gangs.Introduce(call, rivals.Select(static rival => rival.Gang));
        foreach (var rival in rivals)
            call.Show(rival)![CardField.Info]![PlayerInfo.Loot] = targets.Find(rival.Id, player)!.Describe(call.Now);
        // Tuples compare by value, so two hoods with item 7 at level 2 add a single entry.
        var kinds = rivals.SelectMany(rival => KindsOf(targets.Find(rival.Id, player)!.Things)).Distinct();
        call.Reply[ReplySection.RivalThings] =
            Json.List([.. kinds.Select(static kind => new Json { [ThingField.Item] = kind.Item, [ThingField.Level] = kind.Level })]);
    }

    /// <summary>Returns the kinds of items in a hood. The client prepares their sprites while the player chooses a rival.</summary>
    static IEnumerable<(int Item, int Level)> KindsOf(Json things) =>
        things.Keys.Select(id => (Util.GetInt(things[id], [ThingField.Item]), Util.GetInt(things[id], [ThingField.Level])));

    void Begin(Call call)
    {
        var player = players.Of(call);
        // Earlier fights are closed before the target is looked up and checked, so both steps work
        // on the settled state.
        fights.SettleUnfinished(player, call.Now, call.Reply);
        fights.SettleOverdue(call.Now);
        if (targets.Find(call["uido"], player, call["at"]) is not { } target || target.Id == player.Id)
            throw new Refusal(Refused.NobodyThere);
        // Has to precede fights.Begin, which already stores the new fight in player.Fights.
        target.CheckAttackAllowed(player, call["at"], call.Now);
        var (id, things) = fights.Begin(player, target, call["at"], call.Now, call.Reply);
        call.Reply[ReplySection.Attack] = Describe(id, player.Fights[id]!, things);
        call.Show(players[target.Id]);
    }

    /// <summary>
    /// Processes events of a fight. Replies even if the fight does not exist, because the client would repeat a rejected call endlessly.
    /// </summary>
    void Follow(Call call)
    {
        var player = players.Of(call);
        if (player.Fights[call["aid"]] is not { } fight)
        {
            // Reports a completed raid that was not won, with empty gains and losses, and changes
            // no record.
            call.Reply[ReplySection.AttackEnd] = new Json
            {
                [FightField.Attacker] = player.Id, [FightField.Kind] = FightKind.Raid, [FightField.Status] = AttackStatus.Completed,
                [FightField.IsWon] = false, [FightField.Stars] = 0, [FightField.IsIncomplete] = true,
                [FightField.Damage] = 0, [FightField.Used] = Json.NewObject(), [Trade.Gains] = Json.NewObject(),
                [Loot.Lost] = Json.NewObject(),
            };
            return;
        }
        // Anything but an array counts as no events; an unsettled fight still goes through
        // ProcessEvents then.
        var events = Json.Parse(call["e"]) is { IsArray: true } told ? told : Json.List();
        // A fight that takes too long is settled before its last events arrive.
        bool isLate = fight.IsSettled && events.Count > 0 && Util.GetLong(events[events.Count - 1], [FightEvent.Number]) > fight.Events;
        // Lateness is determined before this step, which can settle the fight itself. If a settled
        // fight has Events 40, a last event 43 makes the result incomplete, while 40 is a mere
        // repetition.
        if (!fight.IsSettled) fight = fights.ProcessEvents(call["aid"], fight, events, call.Now, call.Reply);
        if (!fight.IsSettled) return;
        // Copied so that the incomplete mark below stays out of the stored fight.
        var result = call.Reply[ReplySection.AttackEnd] = fight.Info.Copy();
        if (isLate) result[FightField.IsIncomplete] = true;
        // The complete records are sent, because the client may have missed the first reply.
        call.Reply[ReplySection.Stats] = player.Stats.ToJson();
        call.Reply[ReplySection.Units] = player.Units.ToJson();
        call.Reply[ReplySection.Queues] = player.Queues.ToJson();
        call.Reply[ReplySection.Bosses] = HoodCalls.Bosses(player);
        call.Reply[ReplySection.BossFights] = player.BossFights.ToJson();
        // Adds the section only for a positive gain, and keeps one that is already in the reply.
        if (Util.GetLong(fight.Info, [Trade.Gains, Stat.Xp]) is > 0 and var xp)
            call.Reply[ReplySection.GainedXp] ??= new Json { [Stat.Xp] = xp };
        call.Show(players[fight.Defender]);
    }

    void Replay(Call call)
    {
        // Needs a settled fight and a complete recording; otherwise the replay is refused.
        if (fights.Find(call["aid"]) is not { IsSettled: true } fight || fights.RecordingOf(call["aid"]).Whole is not var (things, events))
            throw new Refusal(Refused.NoReplay);
        call.Reply[ReplySection.Attack] = Describe(call["aid"], fight, things);
        call.Reply[ReplySection.AttackEvents] = events;
        call.Show(players[fight.Attacker]);
        call.Show(players[fight.Defender]);
    }

    /// <summary>
    /// Gives new fights and replays the same shape; the caller supplies the hood's things, for a
    /// replay those from the recording.
    /// </summary>
    static Json Describe(string id, Fight fight, Json things) => new()
    {
        ["_id"] = id, ["info"] = fight.Info, ["units"] = fight.Units,
        ["clunits"] = fight.Backup, [HoodField.Hood] = new Json { [HoodField.Things] = things },
    };
}
