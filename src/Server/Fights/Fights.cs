using Catalogue;
using Microsoft.Data.Sqlite;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>Starts fights, checks their events, and settles each fight once.</summary>
/// <param name="tell">Receives a message for each fight that could not be settled.</param>
sealed class Fights(RecordStore shared, Players players, Targets targets, GameContent authored, Changes changes, Action<string> tell)
{
    /// <summary>Seconds after which an unfinished fight is closed.</summary>
    const int LongestWait = 240;

    const long SecondsKept = 30 * 24 * 3600;

    /// <summary>
    /// Maximum number of fights stored per player. The largest need about 70 KB each.
    /// Recent tournament fights are stored in any case, because the news and events of the tournament depend on them.
    /// </summary>
    const int MostKept = 100;

    /// <summary>
    /// Key of the player's note about a fight whose result was not shown yet: its id, and the session in which the result was sent.
    /// </summary>
    const string Missed = "missed_fight";

    /// <summary>Players with an unsettled fight, and when it began.</summary>
    readonly Rows<long> _fighting = shared.Numbers("fighting");

    readonly Settlement _settlement = new(players, authored);

    /// <summary>Returns null if the fight does not exist or was deleted.</summary>
    public Fight? Find(string id) => players[id.Split('_')[0]]?.Fights[id];

    /// <summary>
    /// Returns the recording as it was stored before the current call. To change it, keep using the same object until the end of the call.
    /// </summary>
    public Recording RecordingOf(string id) => new(shared.ForOwner(id));

    /// <summary>Starts a fight.</summary>
    /// <returns>Id of the fight, which begins with the attacker's id, and the items in the hood.</returns>
    public (string Id, Json Things) Begin(Player attacker, Target target, string type, long now, Json reply)
    {
        var items = authored.Items;
        Facts facts = new(attacker, items);
        ElapsedTime.Apply(attacker, facts, items, now, reply);
        facts.Save();
        var loot = target.GetLoot(now);
        var field = Battlefield.Of(target.Things, loot, items);
        var camps = facts.All.Where(static thing => !thing.IsFirstBuild
            && thing.Conf.sceneItemInfo.classType is ClassTypes.MercCamp or ClassTypes.BossCamp).ToArray();
        Json info = new()
        {
            [FightField.Attacker] = attacker.Id,
            [FightField.Defender] = target.Id,
            [FightField.Kind] = type,
            [FightField.Status] = AttackStatus.Waiting,
            [FightField.Began] = now - Call.LateClock, // the client rejects fights that begin in its future
            [FightField.Loot] = new Json { [Stat.Cash] = loot.Cash, [Stat.Product] = loot.Product, ["hp"] = field.Health },
            [HoodField.Hour] = $"{target.HourAt(now)}", // the client reads fractions only from strings
            ["ucmp"] = Json.List([.. camps.Select(static camp => new Json($"{camp.Conf.itemIdOrg}"))]),
            ["urdui"] = new Json
            {
                ["ready"] = AttackUnits.GatherReady(facts, items),
                ["tmrcmp"] = camps.Where(static camp => camp.Conf.sceneItemInfo.classType == ClassTypes.MercCamp)
                    .Sum(static camp => camp.Conf.sceneItemInfo.campCapacity),
            },
            [FightField.AttackerBoosts] = new Json
            {
                [Stat.AttackPower] = attacker.Stats[Stat.AttackPower], [Stat.AttackHealth] = attacker.Stats[Stat.AttackHealth],
            },
            [FightField.DefenderBoosts] = target.Boosts,
        };
        if (target is Boss boss) info[FightField.BossRound] = boss.Round;
        RemoveOld(attacker, now);
        string id = $"{attacker.Id}_{attacker.NextNumber("fight")}";
        attacker.Fights[id] = new(info, AttackUnits.Gather(attacker, facts, items, now))
            { Backup = AttackUnits.GatherBackup(facts, items) };
        RecordingOf(id).Things = field.Things;
        _fighting[attacker.Id] = now;
        return (id, field.Things);
    }

    /// <summary>
    /// Adds the units that were made ready while the player was looking around. Units that have found
    /// a bed meanwhile no longer count as waiting. Returns null if the fight has already begun.
    /// </summary>
    public Fight? Reinforce(Player attacker, string id, Facts facts, long now)
    {
        if (attacker.Fights[id] is not { IsSettled: false, HasBegun: false } fight) return null;
        var info = fight.Info.Copy();
        info["urdui"]!["ready"] = AttackUnits.GatherReady(facts, authored.Items);
        return attacker.Fights[id] = fight with { Info = info, Units = AttackUnits.Gather(attacker, facts, authored.Items, now) };
    }

    /// <summary>Processes new events of a fight. The final event settles it, and all events after that are ignored.</summary>
    public Fight ProcessEvents(string id, Fight fight, Json events, long now, Json reply)
    {
        int end = Enumerable.Range(0, events.Count)
            .FirstOrDefault(index => Util.GetStr(events[index], [FightEvent.Code]) == FightEvent.Ended, -1);
        var recording = RecordingOf(id);
        var fresh = Json.List();
        FightValidator judge = new(new(recording.Things, authored.Items), authored.Items.maxFightSeconds);
        fight = players[fight.Attacker]!.Fights[id] = judge.Read(fight, events, end < 0 ? events.Count : end + 1, fresh.Add);
        recording.Add(fresh);
        return end < 0 ? fight : Settle(id, fight, recording, now, reply);
    }

    /// <summary>
    /// Settles the player's unfinished fights, based on the events received so
    /// far. Called when the player signs in again or starts something else.
    /// </summary>
    public void SettleUnfinished(Player attacker, long now, Json reply)
    {
        if (!_fighting.Has(attacker.Id)) return;
        foreach (var (id, fight) in attacker.Fights.Where(static row => !row.Value.IsSettled).ToArray())
            Settle(id, fight, RecordingOf(id), now, reply);
    }

    /// <summary>Returns the result of the player's last fight if the client has not shown it yet; otherwise null.</summary>
    /// <param name="session">Current session. If the result was sent in another session, the player has
    /// seen it. Within the same session it is sent again, because the reply may have been lost.</param>
    public Json? GetUnseenResult(Player attacker, string session)
    {
        if (attacker.Notes[Missed]?.Split(' ') is not [var id, ..] note) return null;
        if (note.Length > 1 && note[1] != session)
        {
            attacker.Notes.Remove(Missed);
            return null;
        }
        attacker.Notes[Missed] = $"{id} {session}";
        return attacker.Fights[id]?.Info;
    }

    /// <summary>Called when the client shows the result of a fight.</summary>
    public void MarkResultSeen(Player attacker, string id)
    {
        if (attacker.Notes[Missed] == id) attacker.Notes.Remove(Missed);
    }

    /// <summary>
    /// Settles fights that have taken too long, because other players are waiting for the results. Fights against bosses can take any time.
    /// </summary>
    public void SettleOverdue(long now)
    {
        foreach (var (attacker, began) in _fighting.ToArray())
        {
            if (now - began <= LongestWait || players[attacker] is not { } player) continue;
            if (player.Fights.Any(static row => row.Value is { IsSettled: false, IsAgainstBoss: false }))
                SettleUnfinished(player, now, new());
        }
    }

    Fight Settle(string id, Fight fight, Recording recording, long now, Json reply)
    {
        var attacker = players[fight.Attacker]!;
        var result = SettleOrClose(id, fight, recording, now, reply);
        if (!fight.IsFought) recording.Remove();
        _fighting.Remove(attacker.Id);
        if (!fight.IsAgainstBoss) TakeFromOthers(fight.Defender, Loot.Read(result[Loot.Lost])); // each player has separate bosses
        // a replay needs no other units
        Fight over = new(result, fight.Used) { Used = fight.Used, BackupUsed = fight.BackupUsed, Events = fight.Events };
        if (Settlement.IsPractice(attacker, fight))
        {
            attacker.Fights.Remove(id);
            recording.Remove();
        }
        else attacker.Fights[id] = over;
        if (over.IsFought) attacker.Notes[Missed] = id; // the client may be closed before it shows the result
        return over;
    }

    /// <summary>Reduces the loot for all other attackers who are in the same hood at the moment.</summary>
    void TakeFromOthers(string defender, Loot taken)
    {
        if (taken == default) return;
        foreach (var fights in _fighting.Select(row => players[row.Key]!.Fights))
            foreach (var (id, fight) in fights.Where(row => !row.Value.IsSettled && row.Value.Defender == defender).ToArray())
                fights[id] = fight with { TakenByOthers = fight.TakenByOthers + taken };
    }

    /// <summary>
    /// Settles a fight, or closes it without a result if there is an error.
    /// Otherwise, the error would occur at each sign-in, and lock the player out.
    /// </summary>
    Json SettleOrClose(string id, Fight fight, Recording recording, long now, Json reply)
    {
        // the defender no longer exists
        if (targets.Find(fight.Defender, players[fight.Attacker]!, Util.GetStr(fight.Info, [FightField.Kind])!) is not { } target)
            return _settlement.Close(fight, now, reply);
        int before = changes.Count;
        try
        {
            return _settlement.Settle(id, fight, target, new(recording.Things, authored.Items), now, reply);
        }
        catch (Exception error) when (error is not SqliteException)
        {
            changes.RollBack(before);
            tell($"The fight {id} is closed without a result: {error}");
            return _settlement.Close(fight, now, reply);
        }
    }

    void RemoveOld(Player attacker, long now)
    {
        foreach (var (index, (id, fight)) in attacker.Fights.OrderByDescending(static row => BeganAt(row.Value)).Index().ToArray())
        {
            long age = now - BeganAt(fight);
            if (index < MostKept && age < SecondsKept || age < Life.Remembered && fight.Info[FightField.Kind]?.Text == FightKind.Match)
                continue;
            attacker.Fights.Remove(id);
            RecordingOf(id).Remove();
        }

        static long BeganAt(Fight fight) => Util.GetLong(fight.Info, [FightField.Began]);
    }
}
