namespace Balance;

/// <summary>Simulates a fight with the code of the game.</summary>
public sealed class QuickFight : QuickScene
{
    /// <param name="hood">Items in the hood by their ids, in the form that the server sends to attackers.</param>
    /// <param name="army">Number of each unit, by the id of its level.</param>
    /// <param name="frame">Duration of a frame in seconds.</param>
    public QuickFight(Items items, Json hood, IReadOnlyDictionary<int, int> army, float frame = (float)SC_CombatHelper.Beat)
        : base(items, hood, SceneModes.Attack, frame)
    {
        Json units = Json.NewObject();
        foreach (var (unit, count) in army) units[$"{unit}"] = count;
        long health = Everybody.Sum(static item => FightScore.GetHealth(item.itemConf!));
        Attack.ResetValues();
        Attack.UpdateData(new()
        {
            [ReplySection.Attack] = new Json // without an id, because no server checks the fight
            {
                ["info"] = new Json { [FightField.Attacker] = Raider, [FightField.Defender] = Defender,
                    [FightField.Status] = AttackStatus.Waiting,
                    [FightField.Loot] = new Json { [Stat.Cash] = 0, [Stat.Product] = 0, ["hp"] = health } },
                ["units"] = units,
            },
        });
        Attack.OnCompleteLoadUserSceneForAttack();
    }

    /// <summary>Seconds since the first unit was dropped.</summary>
    public double Seconds => Attack.IsAttackActive ? Scene.combatHelper.Now - Info.begunAt : 0;

    /// <summary>Remaining health of the dropped units at the end of the fight, from 0 to 1.</summary>
    public double Left { get; private set; }

    /// <summary>Drops units of one kind.</summary>
    /// <param name="unit">Id of the unit's level.</param>
    /// <returns>The last unit that was dropped; null if there are none left.</returns>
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
