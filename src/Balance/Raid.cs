using Server;

namespace Balance;

/// <summary>
/// How a player attacks: rivals like himself with all that he has, weaker ones while his bosses rest, or without a thought.
/// </summary>
enum Plan { Prepared, BossesRest, Careless }

/// <summary>One raid, and what each kind of fighter did in it.</summary>
sealed class Raid
{
    public const string Guards = "All guards";

    readonly Dictionary<string, float> _taken = [], _done = [];

    /// <param name="number">Another number: another hood and another army.</param>
    public Raid(Items items, Army army, Plan plan, int mansion, int number)
        : this(items, army, plan, Target.Hood(items, plan == Plan.BossesRest ? Math.Max(1, mansion - 1) : mansion, number), number) { }

    /// <param name="hood">As the server tells it to attackers.</param>
    /// <param name="side">As <see cref="Commander.Attack"/> is told it.</param>
    public Raid(Items items, Army army, Plan plan, Json hood, int number, (int X, int Z)? side = null)
    {
        (Plan, Main) = (plan, army.MainOf(number));
        Units = plan == Plan.Careless ? army.Careless(new((ulong)number)) : army.Prepared(number, withBosses: plan != Plan.BossesRest);
        using QuickFight fight = new(items, hood, Units.ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value));
        fight.Attack.Struck += (target, hit) => Count(target, hit.Source, hit.Damage, fight.Attack.IsRaider(hit.Source));
        Commander commander = new(fight);
        if (plan == Plan.Careless) commander.Rush(Units);
        else commander.Attack(Units, side);
        (Stars, Damage, Seconds, Left) = (fight.Stars, fight.Damage, fight.Info.timeEnded - fight.Info.timeStarted, fight.Left);
        IsTimeUp = Seconds >= items.longestFight - 0.5;
        Guns = [.. fight.Everybody.Where(static item => item.itemConf!.aiConfig.defensePower > 0 && item.walkHelper is null)
            .Select(static gun => gun.itemConf!)];
        Houses = fight.Everybody.Count(static item => Spoils.GetHealth(item.itemConf!) > 0);
        Health = fight.Info.hpAvailable;
        Costs = Units.Sum(static unit => -unit.Key.buildInfo.product * unit.Value);
        var field = Target.Filled(hood, items);
        Loot fallen = new();
        foreach (string instance in hood.Keys.Where(instance => fight[instance] is not { isDestroyed: false }))
            fallen += field.LootIn(instance);
        Brings = new(items.GetKeptLoot(fallen.Cash), items.GetKeptLoot(fallen.Product));
        foreach (string failure in fight.Failures.Distinct()) Console.Error.WriteLine(failure);
    }

    public Plan Plan { get; }

    /// <summary>The kind of merc that the army was built on.</summary>
    public Items.ItemConf Main { get; }

    public IReadOnlyDictionary<Items.ItemConf, int> Units { get; }

    /// <summary>Those of the hood, traps and electric fences too.</summary>
    public IReadOnlyList<Items.ItemConf> Guns { get; }

    /// <summary>That have to fall.</summary>
    public int Houses { get; }

    /// <summary>Of all of them.</summary>
    public long Health { get; }

    /// <summary>Product for those who were sent.</summary>
    public long Costs { get; }

    /// <summary>What the attacker carries home from a neighbour's hood like this, on average.</summary>
    public Loot Brings { get; }

    public int Stars { get; }
    public int Damage { get; }
    public double Seconds { get; }

    /// <summary>It would have gone on.</summary>
    public bool IsTimeUp { get; }

    /// <inheritdoc cref="QuickFight.Left"/>
    public double Left { get; }

    /// <summary>By all of a kind, fences left out; by nurses what they healed.</summary>
    public float DoneBy(string name) => _done.GetValueOrDefault(name);

    public float TakenBy(string name) => _taken.GetValueOrDefault(name);

    void Count(SceneItemBaseCtrl target, SceneItemBaseCtrl source, float damage, bool isRaider)
    {
        if (target.wallHelper is not null) return;
        string by = !isRaider && source.walkHelper is not null ? Guards : source.itemConf!.locale.name, to = target.itemConf!.locale.name;
        float felt = MathF.Abs(damage) - MathF.Max(0, target.stats!.damage - target.aiHelper.GetMaxHP()); // nobody loses more than he has
        _done[by] = DoneBy(by) + felt;
        if (!isRaider) _taken[to] = TakenBy(to) + felt;
    }
}
