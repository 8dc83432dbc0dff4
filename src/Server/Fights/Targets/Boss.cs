using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>
/// A round against a boss. The attacker wins only by destroying the whole
/// hood. The next round is possible once the boss's shield has ended.
/// </summary>
sealed class Boss(Items.ItemConf round, Player attacker, GameContent authored) : Target
{
    readonly BossHood _hood = authored.Backstage.BossFights[round.name];

    /// <summary>Key of the boss fight, which all its rounds share.</summary>
    string Fight => $"{round.itemId}";

    int RoundsWon => Util.GetInt(attacker.BossFights[Fight], ["ml"]);

    /// <summary>Loot that the attacker has already taken in this round without winning. It is not available a second time.</summary>
    Loot Taken => Loot.Read(attacker.BossFights[Fight]?["tk"]);

    public override string Id => BossHoods.IdOf(round);
    public string Round => $"{round.itemIdOrg}";
    public override Json Things => BossHoods.Things(round.name, authored.Items, authored.Backstage);
    public override Json Boosts => new() { [Stat.DefensePower] = 0, [Stat.DefenseHealth] = 0 };
    public override long HourAt(long now) => _hood.Hour;

    public override void CheckAttackAllowed(Player attacker, string type, long now)
    {
        if (type != FightKind.Boss || round != round.AtLevel(RoundsWon)) throw new Refusal(Refused.NobodyThere);
        if (attacker.Stats[Stat.Level] < round.info.levelRequired) throw new Refusal(Refused.LevelTooLow);
        if (Util.GetLong(attacker.BossFights[Fight], ["eta"]) is var rested && rested > now)
            throw new Refusal(Refused.Shielded).With(PlayerInfo.ShieldEnd, rested);
    }

    public override (LootRange Cash, LootRange Product) GetLootRange(long now)
    {
        var (cash, product) = GetLoot(now);
        return (new(cash, cash), new(product, product));
    }

    public override Loot GetLoot(long now) => new Loot(Gain(Stat.Cash), Gain(Stat.Product)).Without(Taken);

    public override Loot TakeLoot(Loot loot, long now)
    {
        var fight = attacker.BossFights[Fight]?.Copy() ?? new();
        fight["tk"] = Loot.Write(Taken + loot);
        attacker.BossFights[Fight] = fight;
        return loot;
    }

    /// <summary>The attacker keeps all loot from a boss.</summary>
    public override Loot GetKeptLoot(Loot taken) => taken;

    public override bool IsBeatenBy(int stars, int damage) => damage == 100;

    public override long GetExperience(int mansion, bool isWon) => isWon ? Gain(Stat.Xp) : base.GetExperience(mansion, isWon);

    public override void End(Player attacker, string fight, Json result)
    {
        if (!Util.GetBool(result, [FightField.IsWon])) return;
        bool isFirstTime = RoundsWon == round.masteryLevel;
        attacker.Stats[Stat.BossFightsWon]++;
        attacker.BossFights[Fight] = new Json
        {
            ["ml"] = Math.Max(RoundsWon, round.masteryLevel + 1),
            ["eta"] = Util.GetLong(result, [FightField.Ended]) + _hood.ShieldHours * Resident.Hour
        };
        if (!isFirstTime) return;
        attacker.Stats[Stat.SpecialCash] += _hood.FirstWinDiamonds;
        result[Trade.Gains]![Stat.SpecialCash] = _hood.FirstWinDiamonds;
        if (Join(attacker) is { } boss) result["dbrwu"] = boss.itemId;
    }

    /// <summary>Adds the boss to the player's units after the required number of victories.</summary>
    /// <returns>The boss, or null if none has joined.</returns>
    Items.ItemConf? Join(Player attacker)
    {
        Facts facts = new(attacker, authored.Items);
        if (authored.Items.GetJoiningBoss(round) is not { } boss || authored.Items.GetUnitCount(facts, boss.itemId) > 0) return null;
        var camps = facts.All.Where(static thing => thing.Conf.sceneItemInfo.classType == ClassTypes.BossCamp);
        if (camps.Select(static camp => camp.InstanceId).FirstOrDefault() is not { } penthouse) return null;
        Camp.Add(facts.Units, penthouse, boss.itemId);
        facts.Save();
        return boss;
    }

    long Gain(string property) => Util.GetLong(round.data, ["OM", Trade.Gains, property]);
}
