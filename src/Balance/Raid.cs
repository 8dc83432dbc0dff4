using Server;

namespace Balance;

/// <summary>Kind of attack: with the whole army on a similar rival, without bosses on a weaker one, or without any plan.</summary>
enum Plan { Prepared, BossesRest, Careless }

/// <summary>A simulated raid, and what each kind of unit contributed to it.</summary>
sealed class Raid
{
    public const string Guards = "All guards";

    readonly Dictionary<string, float> _taken = [], _done = [];

    /// <param name="number">Selects the hood and the army.</param>
    public Raid(Items items, Army army, Plan plan, int mansion, int number)
        : this(items, army, plan, Target.Hood(items, plan == Plan.BossesRest ? Math.Max(1, mansion - 1) : mansion, number), number) { }

    /// <param name="hood">In the form that the server sends to attackers.</param>
    /// <param name="side">See <see cref="Commander.Attack"/>.</param>
    public Raid(Items items, Army army, Plan plan, Json hood, int number, (int X, int Z)? side = null)
    {
        (Plan, Main) = (plan, army.MainOf(number));
        Units = plan == Plan.Careless ? army.MakeRandom(new((ulong)number)) : army.Prepared(number, withBosses: plan != Plan.BossesRest);
        using QuickFight fight = new(items, hood, Units.ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value));
        fight.Attack.ItemHit += (target, hit) => Count(target, hit.Source, hit.Damage, fight.Attack.IsRaider(hit.Source));
        Commander commander = new(fight);
        if (plan == Plan.Careless) commander.Rush(Units);
        else commander.Attack(Units, side);
        (Stars, Damage, Seconds, Left) = (fight.Stars, fight.Damage, fight.Info.timeEnded - fight.Info.timeStarted, fight.Left);
        IsTimeUp = Seconds >= items.maxFightSeconds - 0.5;
        Guns = [.. fight.Everybody.Where(static item => item.itemConf!.aiConfig.defensePower > 0 && item.walkHelper is null)
            .Select(static gun => gun.itemConf!)];
        Houses = fight.Everybody.Count(static item => FightScore.GetHealth(item.itemConf!) > 0);
        Health = fight.Info.hpAvailable;
        ProductCosts = Units.Sum(static unit => -unit.Key.buildInfo.product * unit.Value);
        var field = Target.WithLoot(hood, items);
        Loot fallen = new();
        foreach (string instance in hood.Keys.Where(instance => fight[instance] is not { isDestroyed: false }))
            fallen += field.LootIn(instance);
        AverageLoot = new(items.GetKeptLoot(fallen.Cash), items.GetKeptLoot(fallen.Product));
        foreach (string failure in fight.Failures.Distinct()) Console.Error.WriteLine(failure);
    }

    public Plan Plan { get; }

    /// <summary>Kind of merc on which the army is based.</summary>
    public Items.ItemConf Main { get; }

    public IReadOnlyDictionary<Items.ItemConf, int> Units { get; }

    /// <summary>All weapons of the hood, including traps and electric fences.</summary>
    public IReadOnlyList<Items.ItemConf> Guns { get; }

    /// <summary>Number of buildings that have to be destroyed.</summary>
    public int Houses { get; }

    /// <summary>Total health of these buildings.</summary>
    public long Health { get; }

    /// <summary>Product that the army costs.</summary>
    public long ProductCosts { get; }

    /// <summary>Average loot that an attacker takes home from a neighbour's hood like this.</summary>
    public Loot AverageLoot { get; }

    public int Stars { get; }
    public int Damage { get; }
    public double Seconds { get; }

    /// <summary>True if the raid ended because the time was up.</summary>
    public bool IsTimeUp { get; }

    /// <inheritdoc cref="QuickFight.Left"/>
    public double Left { get; }

    /// <summary>Total damage by all units of a kind, without damage to fences. For healers, the health that they have restored.</summary>
    public float DoneBy(string name) => _done.GetValueOrDefault(name);

    /// <summary>Total damage that all units of a kind have taken.</summary>
    public float TakenBy(string name) => _taken.GetValueOrDefault(name);

    void Count(SceneItemBaseCtrl target, SceneItemBaseCtrl source, float damage, bool isRaider)
    {
        if (target.wallHelper is not null) return;
        string by = !isRaider && source.walkHelper is not null ? Guards : source.itemConf!.locale.name, to = target.itemConf!.locale.name;
        float felt = MathF.Abs(damage) - MathF.Max(0, target.stats!.damage - target.aiHelper.GetMaxHP()); // at most the remaining health
        _done[by] = DoneBy(by) + felt;
        if (!isRaider) _taken[to] = TakenBy(to) + felt;
    }
}
