using Catalogue;

namespace Server;

/// <summary>A player or resident who has built the hood that is attacked. Shields protect them from further attacks.</summary>
abstract class HoodOwner(Player player, Items items) : Target
{
    /// <summary>Hours of protection after a lost defence, and after a successful one.</summary>
    const int ShieldWhenBeaten = 8, ShieldWhenHeld = 1;

    public Player Player { get; } = player;
    protected Items Items { get; } = items;

    /// <summary>Returns the duration of the shield after an attack in seconds.</summary>
    public static long ShieldOf(bool isBeaten) => (isBeaten ? ShieldWhenBeaten : ShieldWhenHeld) * Resident.Hour;

    public override string Id => Player.Id;
    public override Json Things => HoodCalls.GetPublicItems(Player, Items);
    public override Json Boosts => new()
    {
        [Stat.DefensePower] = Player.Stats[Stat.DefensePower], [Stat.DefenseHealth] = Player.Stats[Stat.DefenseHealth],
    };

    /// <summary>Owners live in different time zones, which are derived from their mob codes.</summary>
    public override long HourAt(long now) => (now / Resident.Hour + (Player.Info[PlayerInfo.MobCode]?.Whole ?? 0)) % 24;

    public override Loot GetKeptLoot(Loot taken) => new(Items.GetKeptLoot(taken.Cash), Items.GetKeptLoot(taken.Product));

    public override void CheckAttackAllowed(Player attacker, string type, long now)
    {
        bool isRevenge = type == FightKind.Revenge && attacker.Defences.Any(row => row.Value.Attacker == Id && !row.Value.IsPaidBack);
        if (!isRevenge && type is not (FightKind.Raid or FightKind.FromAVisit or FightKind.OfRivals))
            throw new Refusal(Refused.NobodyThere);
        if (attacker.Mob.Has(Id)) throw new Refusal(Refused.OwnMob);
        if (attacker.IsMateOf(Player)) throw new Refusal(Refused.OwnGang);
        if (!isRevenge && Player.Info[PlayerInfo.ShieldEnd]?.Whole is { } shield && shield > now)
            throw new Refusal(Refused.Shielded).With(PlayerInfo.ShieldEnd, shield);
    }

    /// <summary>Gives the defender a shield. An attacker who has a shield loses part of it.</summary>
    public override void End(Player attacker, string fight, Json result)
    {
        var (ended, isWon) = (Util.GetLong(result, [FightField.Ended]), Util.GetBool(result, [FightField.IsWon]));
        Defence.PayBack(attacker, Id);
        Remember(attacker, fight, result);
        Player.Info[PlayerInfo.ShieldEnd] = Math.Max(ended + ShieldOf(isWon), Player.Info[PlayerInfo.ShieldEnd]?.Whole ?? 0);
        if (attacker.Info[PlayerInfo.ShieldEnd]?.Whole is { } own && own > ended)
            attacker.Info[PlayerInfo.ShieldEnd] = Math.Max(ended, own - Items.GetGameConfig("SCDFA", 0));
    }

    /// <summary>Records the fight for the defender.</summary>
    /// <inheritdoc cref="End"/>
    public virtual void Remember(Player attacker, string fight, Json result)
    {
        if (!Util.GetBool(result, [FightField.IsWon])) Player.Stats[Stat.DefensesWon]++;
    }
}
