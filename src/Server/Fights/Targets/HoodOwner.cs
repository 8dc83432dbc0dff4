using Catalogue;

namespace Server;

/// <summary>Whoever has built his hood himself. Shields keep the peace between him and others.</summary>
abstract class HoodOwner(Player player, Items items) : Target
{
    /// <summary>Hours in which nobody may attack who has just been attacked.</summary>
    const int ShieldWhenBeaten = 8, ShieldWhenHeld = 1;

    public Player Player { get; } = player;
    protected Items Items { get; } = items;

    /// <summary>Seconds in which nobody else may attack.</summary>
    public static long ShieldOf(bool isBeaten) => (isBeaten ? ShieldWhenBeaten : ShieldWhenHeld) * Resident.Hour;

    public override string Id => Player.Id;
    public override Json Things => HoodCalls.ThingsAbroad(Player, Items);
    public override Json Boosts => new()
    {
        [Stat.DefensePower] = Player.Stats[Stat.DefensePower], [Stat.DefenseHealth] = Player.Stats[Stat.DefenseHealth],
    };

    /// <summary>The whole world is not in one time zone.</summary>
    public override long HourAt(long now) => (now / Resident.Hour + (Player.Info[PlayerInfo.MobCode]?.Whole ?? 0)) % 24;

    public override Loot Keep(Loot taken) => new(Items.GetKeptLoot(taken.Cash), Items.GetKeptLoot(taken.Product));

    public override void Admit(Player attacker, string type, long now)
    {
        bool isRevenge = type == FightKind.Revenge && attacker.Defences.Any(row => row.Value.Attacker == Id && !row.Value.IsPaidBack);
        if (!isRevenge && type is not (FightKind.Raid or FightKind.FromAVisit or FightKind.OfRivals))
            throw new Refusal(Refused.NobodyThere);
        if (attacker.Mob.Has(Id)) throw new Refusal(Refused.OwnMob);
        if (attacker.IsMateOf(Player)) throw new Refusal(Refused.OwnGang);
        if (!isRevenge && Player.Info[PlayerInfo.ShieldEnd]?.Whole is { } shield && shield > now)
            throw new Refusal(Refused.Shielded).With(PlayerInfo.ShieldEnd, shield);
    }

    /// <summary>Whoever is attacked gets a shield; whoever attacks from behind one loses some of his own.</summary>
    public override void End(Player attacker, string fight, Json result)
    {
        var (ended, isWon) = (Util.GetLong(result, [FightField.Ended]), Util.GetBool(result, [FightField.IsWon]));
        Defence.PayBack(attacker, Id);
        Remember(attacker, fight, result);
        Player.Info[PlayerInfo.ShieldEnd] = Math.Max(ended + ShieldOf(isWon), Player.Info[PlayerInfo.ShieldEnd]?.Whole ?? 0);
        if (attacker.Info[PlayerInfo.ShieldEnd]?.Whole is { } own && own > ended)
            attacker.Info[PlayerInfo.ShieldEnd] = Math.Max(ended, own - Items.GetGameConfig("SCDFA", 0));
    }

    /// <summary>What stays in his own book of it.</summary>
    /// <inheritdoc cref="End"/>
    public virtual void Remember(Player attacker, string fight, Json result)
    {
        if (!Util.GetBool(result, [FightField.IsWon])) Player.Stats[Stat.DefensesWon]++;
    }
}
