using Catalogue;
using Microsoft.Data.Sqlite;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>Begins fights, follows them by what the game records, and settles each once.</summary>
/// <param name="tell">Hears of those that could not be settled.</param>
sealed class Fights(Drawer shared, Players players, Targets targets, Authored authored, Changes changes, Action<string> tell)
{
    /// <summary>Seconds after which nobody waits any more for a fight to go on.</summary>
    const int LongestWait = 240;

    const long SecondsKept = 30 * 24 * 3600;

    /// <summary>Of a player. The largest take some 70 KB each.</summary>
    const int MostKept = 100;

    /// <summary>Among a player's notes: the fight whose end he has not seen yet, and the session in which he is told.</summary>
    const string Missed = "missed_fight";

    /// <summary>Attackers whose fight is not settled yet, and since when.</summary>
    readonly Rows<long> _fighting = shared.Numbers("fighting");

    readonly Settlement _settlement = new(players, authored);

    /// <summary>Null for a fight that is not there, or no longer.</summary>
    public Fight? Find(string id) => players[id.Split('_')[0]]?.Fights[id];

    /// <summary>As it was before this call. Whoever changes it keeps it until the call is over.</summary>
    public Recording RecordingOf(string id) => new(shared.Of(id));

    /// <returns>The id of the fight, which begins with that of the attacker, and the hood.</returns>
    public (string Id, Json Things) Begin(Player attacker, Target target, string type, long now, Json reply)
    {
        var items = authored.Items;
        Facts facts = new(attacker, items);
        Due.Apply(attacker, facts, items, now, reply);
        facts.Keep();
        var loot = target.Offer(now);
        var field = Battlefield.Of(target.Things, loot, items);
        var camps = facts.All.Where(static thing => !thing.IsFirstBuild
            && thing.Conf.sceneItemInfo.classType is ClassTypes.MercCamp or ClassTypes.BossCamp).ToArray();
        Json info = new()
        {
            [FightField.Attacker] = attacker.Id,
            [FightField.Defender] = target.Id,
            [FightField.Kind] = type,
            [FightField.Status] = AttackStatus.Waiting,
            [FightField.Began] = now - Call.LateClock, // the game takes none that begins in its future
            [FightField.Loot] = new Json { [Stat.Cash] = loot.Cash, [Stat.Product] = loot.Product, ["hp"] = field.Health },
            [HoodField.Hour] = $"{target.HourAt(now)}", // the game reads what may have a fraction from texts only
            ["ucmp"] = Json.List([.. camps.Select(static camp => new Json($"{camp.Conf.itemIdOrg}"))]),
            ["urdui"] = new Json
            {
                ["ready"] = Force.GatherReady(facts, items),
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
        attacker.Fights[id] = new(info, Force.Gather(attacker, facts, items, now)) { Backup = Force.GatherBackup(facts, items) };
        RecordingOf(id).Things = field.Things;
        _fighting[attacker.Id] = now;
        return (id, field.Things);
    }

    /// <summary>Who was made ready while the player looked round may come along. Who has found a bed meanwhile waits for none.</summary>
    public Fight? Reinforce(Player attacker, string id, Facts facts, long now)
    {
        if (attacker.Fights[id] is not { IsSettled: false, HasBegun: false } fight) return null;
        var info = fight.Info.Copy();
        info["urdui"]!["ready"] = Force.GatherReady(facts, authored.Items);
        return attacker.Fights[id] = fight with { Info = info, Units = Force.Gather(attacker, facts, authored.Items, now) };
    }

    /// <summary>The game tells what has happened since. With the end the fight is settled; what is told after it has not been.</summary>
    public Fight Follow(string id, Fight fight, Json events, long now, Json reply)
    {
        int end = Enumerable.Range(0, events.Count)
            .FirstOrDefault(index => Util.GetStr(events[index], [FightEvent.Code]) == FightEvent.Ended, -1);
        var recording = RecordingOf(id);
        var fresh = Json.List();
        Judge judge = new(new(recording.Things, authored.Items), authored.Items.longestFight);
        fight = players[fight.Attacker]!.Fights[id] = judge.Read(fight, events, end < 0 ? events.Count : end + 1, fresh.Add);
        recording.Add(fresh);
        return end < 0 ? fight : Settle(id, fight, recording, now, reply);
    }

    /// <summary>Whoever begins something new, or comes back, has left his last fight: it is judged by what has come of it.</summary>
    public void CloseLeft(Player attacker, long now, Json reply)
    {
        if (!_fighting.Has(attacker.Id)) return;
        foreach (var (id, fight) in attacker.Fights.Where(static row => !row.Value.IsSettled).ToArray())
            Settle(id, fight, RecordingOf(id), now, reply);
    }

    /// <summary>How the last fight ended that the player has left, once he is back. Null when he knows.</summary>
    /// <param name="session">Another one: he has been told. The same: the answer was lost.</param>
    public Json? TellMissed(Player attacker, string session)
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

    /// <summary>The game shows him how it ended.</summary>
    public void NoteSeen(Player attacker, string id)
    {
        if (attacker.Notes[Missed] == id) attacker.Notes.Remove(Missed);
    }

    /// <summary>Others need to know what is true after a while. A boss has all the time in the world.</summary>
    public void CloseLate(long now)
    {
        foreach (var (attacker, began) in _fighting.ToArray())
        {
            if (now - began <= LongestWait || players[attacker] is not { } player) continue;
            if (player.Fights.Any(static row => row.Value is { IsSettled: false, IsAgainstBoss: false })) CloseLeft(player, now, new());
        }
    }

    Fight Settle(string id, Fight fight, Recording recording, long now, Json reply)
    {
        var attacker = players[fight.Attacker]!;
        var result = SettleOrClose(id, fight, recording, now, reply);
        if (!fight.IsFought) recording.Remove();
        _fighting.Remove(attacker.Id);
        if (!fight.IsAgainstBoss) TakeFromOthers(fight.Defender, Loot.Read(result[Loot.Lost])); // each player has bosses of his own
        Fight over = new(result, fight.Used) { Used = fight.Used, BackupUsed = fight.BackupUsed }; // a replay has nobody else to drop
        if (Settlement.IsPractice(attacker, fight))
        {
            attacker.Fights.Remove(id);
            recording.Remove();
        }
        else attacker.Fights[id] = over;
        if (over.IsFought) attacker.Notes[Missed] = id; // his game may be gone before it can show him
        return over;
    }

    /// <summary>Several may be in a hood at once. What one of them carries off, the others don't find any more.</summary>
    void TakeFromOthers(string defender, Loot taken)
    {
        if (taken == default) return;
        foreach (var fights in _fighting.Select(row => players[row.Key]!.Fights))
            foreach (var (id, fight) in fights.Where(row => !row.Value.IsSettled && row.Value.Defender == defender).ToArray())
                fights[id] = fight with { Gone = fight.Gone + taken };
    }

    /// <summary>Whatever is wrong with a fight, the player has to get out of it: it would be settled at each of his sign-ins.</summary>
    Json SettleOrClose(string id, Fight fight, Recording recording, long now, Json reply)
    {
        // he has left the game
        if (targets.Find(fight.Defender, players[fight.Attacker]!, Util.GetStr(fight.Info, [FightField.Kind])!) is not { } target)
            return _settlement.Close(fight, now, reply);
        int before = changes.Count;
        try
        {
            return _settlement.Settle(id, fight, target, new(recording.Things, authored.Items), now, reply);
        }
        catch (Exception error) when (error is not SqliteException)
        {
            changes.TakeBack(before);
            tell($"The fight {id} is closed without a result: {error}");
            return _settlement.Close(fight, now, reply);
        }
    }

    void RemoveOld(Player attacker, long now)
    {
        foreach (var (index, (id, fight)) in attacker.Fights.OrderByDescending(static row => BeganAt(row.Value)).Index().ToArray())
        {
            if (index < MostKept && now - BeganAt(fight) < SecondsKept) continue;
            attacker.Fights.Remove(id);
            RecordingOf(id).Remove();
        }

        static long BeganAt(Fight fight) => Util.GetLong(fight.Info, [FightField.Began]);
    }
}
