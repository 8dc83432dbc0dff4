namespace Balance;

/// <summary>A fight as the game plays it.</summary>
public sealed class QuickFight : QuickScene
{
    /// <param name="hood">What stands there, by its instance, as the server tells it to attackers.</param>
    /// <param name="army">How many of each, by the id of their level.</param>
    /// <param name="frame">Seconds.</param>
    public QuickFight(Items items, Json hood, IReadOnlyDictionary<int, int> army, float frame = (float)SC_CombatHelper.Beat)
        : base(items, hood, SceneModes.Attack, frame)
    {
        Json units = Json.NewObject();
        foreach (var (unit, count) in army) units[$"{unit}"] = count;
        long health = Everybody.Sum(static item => Spoils.GetHealth(item.itemConf!));
        Attack.ResetValues();
        Attack.UpdateData(new()
        {
            [ReplySection.Attack] = new Json // without an id: nobody judges it
            {
                ["info"] = new Json { [FightField.Attacker] = Raider, [FightField.Defender] = Defender,
                    [FightField.Status] = AttackStatus.Waiting,
                    [FightField.Loot] = new Json { [Stat.Cash] = 0, [Stat.Product] = 0, ["hp"] = health } },
                ["units"] = units,
            },
        });
        Attack.OnCompleteLoadUserSceneForAttack();
    }

    /// <summary>Since the first one was dropped.</summary>
    public double Seconds => Attack.IsAttackActive ? Scene.combatHelper.Now - Info.begunAt : 0;

    /// <summary>Part of those dropped who still stand when it ends, by their health.</summary>
    public double Left { get; private set; }

    /// <param name="unit">The id of its level.</param>
    /// <returns>The last of them; null when there are no more.</returns>
    public SceneItemBaseCtrl? Drop(int unit, int x, int z, int count = 1)
    {
        SceneItemBaseCtrl? last = null;
        Attack.SetSelectedUnitConf(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit));
        for (int i = 0; i < count && Attack.GetUnitCount(unit, isClan: false) > 0; i++) last = Attack.DropUnitToScene(new(x, 0, z));
        return last;
    }

    public bool CanDrop(int x, int z) => !Attack.IsDropPositionRestricted(new(x, 0, z));

    protected override void Step()
    {
        if (!Attack.IsOver && !Info.forcedEndAttackCalled && Attack.GetDroppedUnits() is { Count: > 0 } army)
            Left = army.Sum(static unit => unit.isDestroyed ? 0.0 : unit.aiHelper.GetMaxHP() - unit.stats!.damage)
                / army.Sum(static unit => unit.aiHelper.GetMaxHP());
        base.Step();
    }
}
