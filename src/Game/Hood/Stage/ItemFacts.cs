/*
 * Turns the numbers of one item into the rows of its info panel. All calls the methods for stats,
 * boosts, gains and consumes in display order, and they append to the shared _facts list; values
 * of zero or less get no row. Add builds most rows: it reads the same stat from the item and from
 * the previous level, and makes either a plain value or a value with its difference. Boost and XP
 * rows are never compared. OfDailyShipment needs no instance and lists the days of the streak
 * instead.
 */
using System.Globalization;
using static Catalogue.Items;

namespace Game;

/// <summary>The stats of an item in display order.</summary>
/// <param name="previous">The previous level for a comparison; null to show the item alone.</param>
sealed class ItemFacts(ItemConf item, ItemConf? previous, SceneItemInfoWidgetOptions options)
{
    readonly List<SceneItemInfoStatItemOptions> _facts = [];

    /// <summary>
    /// Call it once per instance, because the rows are appended to _facts, which is not cleared; a
    /// second call would list them twice.
    /// </summary>
    public IReadOnlyList<SceneItemInfoStatItemOptions> All()
    {
        AddStats();
        // With showOnlyStats, the stats and gains remain, while boosts and consumes are dropped.
        // Boosts also need the Build or Info mode.
        if (!options.showOnlyStats && options.mode is SceneItemInfoModes.Build or SceneItemInfoModes.Info) AddBoosts();
        AddGains();
        if (!options.showOnlyStats) AddConsumes();
        return _facts;
    }

    /// <summary>Returns the cash that the boat brings on each day of the daily shipment.</summary>
    public static IEnumerable<SceneItemInfoStatItemOptions> OfDailyShipment()
    {
        // The level of the current streak item serves as the zero-based index of today. With level
        // 2, days 0 and 1 are done, day 2 is current, day 3 is next, and later days show their
        // plain name. Without a current item the list is empty.
        if (Offers.GetCurrentDailyStreakItem() is not { masteryLevel: var today }) return [];
        return StreakDay.GetAll().Select((day, i) => new SceneItemInfoStatItemOptions("icon_box", (i - today) switch
        {
            < 0 => $"{day.Name} (Done)",
            0 => $"<color=#FFD45E>{day.Name} (Current)</color>",
            1 => $"<color=#8FE3FF>{day.Name} (Next)</color>",
            _ => day.Name,
        }, $"${Texts.Short(day.Cash)}"));
    }

    bool Is(SceneItemInfoClassTypes type) => item.sceneItemInfo.classType == type;

    void AddStats()
    {
        if (!Is(SceneItemInfoClassTypes.Mob)) Add("Attack Power", "icon_attack_power", "STI_AP", static it => it.aiConfig.attackPower);
        // Healing is stored as negative attack power against the own team. A value of -40 gives no
        // attack row, because Add skips it, but a healing row of 40.
        if (item.aiConfig is { attackPower: < 0, targetSameTeam: true })
            Add("Healing Power", "icon_healing_power", "STI_HLP", static it => -it.aiConfig.attackPower);
        if (!Is(SceneItemInfoClassTypes.Merc)) Add("Defense Power", "icon_defense_power", "STI_DP", static it => it.aiConfig.defensePower);
        Add("Hit Points", "icon_hp", "STI_HP", static it => it.aiConfig.healthPoints);
        Add("Speed", "icon_speed", "STI_SP", static it => it.aiConfig.speed);
        Add("Range", "icon_range", "STI_R", static it => it.aiConfig.range);
        Add("Min Range", "icon_range", "STI_RM", static it => it.aiConfig.minRange);
        Add("Reload Time", "icon_reload_time", "STI_RT", static it => it.aiConfig.reloadTime, per: " s");
        Add("Splash Range", "icon_splash_range", "STI_SR", static it => it.aiConfig.splashRange);
        Add("Accuracy Radius", "icon_splash_range", "STI_ACR", static it => it.aiConfig.accuracyRadius);
        Add("Splash Duration", "icon_splash_duration", "STI_SPD", static it => it.aiConfig.splashDuration, per: " s");
        Add("Assign Capacity", "icon_assign_space", "STI_ASC", static it => it.sceneItemInfo.assignCapacity);
        Add("Camp Capacity", "icon_train_camp_space", "STI_CPC", static it => it.sceneItemInfo.campCapacity);
        Add("Training Queue Space", "icon_train_camp_space", "STI_TRC", static it => it.sceneItemInfo.trainingCapacity);
        // A unit is part of the number, unlike the text in per, so it appears in the difference
        // too: 2% with a gain of 1 shows +1%.
        Add("Daily Interest Rate", "icon_interest_rate", "STI_BNIR", static it => it.sceneItemInfo.bankInterestRate, unit: "%");
        Add("Deposit Limit", "icon_cash_storage", "STI_BNDL", static it => it.sceneItemInfo.bankDespositLimit, sign: "$");
        Add("Deposit Fee", "icon_deposit_fee", "STI_BNDF", static it => it.sceneItemInfo.bankDepositFee, unit: "%");
    }

    /// <summary>Adds the bonuses that the item receives from the player's own stats.</summary>
    void AddBoosts()
    {
        var stats = User.instance.stats;
        if (!Is(SceneItemInfoClassTypes.Mob))
            AddBoost("Attack Power Boost", "icon_attack_power_boost", item.aiConfig.attackPower, stats.attackPowerBoost);
        if (!Is(SceneItemInfoClassTypes.Merc))
            AddBoost("Defense Power Boost", "icon_defense_power_boost", item.aiConfig.defensePower, stats.defensePowerBoost);
        // A walkable item that is neither Mob nor Merc can get both HP rows, this one and the
        // next, each computed from the same hit points.
        if (item.sceneItemInfo.isWalkable && !Is(SceneItemInfoClassTypes.Mob))
            AddBoost("Attack HP Boost", "icon_attack_hp_boost", item.aiConfig.healthPoints, stats.attackHpBoost);
        if (!Is(SceneItemInfoClassTypes.Merc))
            AddBoost("Defense HP Boost", "icon_defense_hp_boost", item.aiConfig.healthPoints, stats.defenseHpBoost);
    }

    void AddGains()
    {
        Add("Income", "icon_income", null, static it => it.buildInfo.incomeTotal, sign: "$", per: " / h");
        Add("Cash Storage", "icon_cash_storage", null, static it => it.buildInfo.cashStorageTotal, sign: "$");
        Add("Product Storage", "icon_product_storage", null, static it => it.buildInfo.productStorageTotal);
        Add("Product Income", "icon_product_income", null, static it => it.buildInfo.productIncomeTotal, per: " / h");
        bool isTrained = options.mode == SceneItemInfoModes.Build && item.sceneItemInfo.isWalkable; // buildings show it above their button
        // Goes straight into _facts and not through Add, so it shows no difference and stays even
        // if showOnlyUpdates is set.
        if (isTrained && item.buildInfo.xp > 0) _facts.Add(new("icon_xp", "XP", "+" + Texts.Number(item.buildInfo.xp)));
    }

    void AddConsumes()
    {
        Add("Assign Space", "icon_assign_space", null, static it => it.sceneItemInfo.assignSpace);
        Add("Camp/Train Space", "icon_train_camp_space", "STI_CTS", static it => it.sceneItemInfo.unitSpace);
        Add("Upkeep", "icon_upkeep", null, static it => it.buildInfo.upkeep, sign: "$", per: " / h");
    }

    /// <param name="key">Key of the text that explains the stat.</param>
    /// <param name="per">Text after the value, such as " / h". Not repeated after the difference.</param>
    void Add(string name, string icon, string? key, Func<ItemConf, double> read, string sign = "", string unit = "", string per = "")
    {
        double now = read(item);
        // Only the current level decides: a stat that the previous level had but this one lacks
        // gets no row.
        if (now <= 0) return;
        // Without a previous level, before equals now, so the gain is 0 and the plain form is
        // chosen below.
        double before = previous is null ? now : read(previous), gain = now - before;
        if (previous is not null && options.showOnlyUpdates && gain == 0) return;
        double most = gain == 0 ? 1_000_000 : 100_000; // leaves room for the name if there are two long numbers
        // An income of 100 that rises to 120 shows "$100 / h" and "+$20", and Between(0.5) gives
        // "$110 / h". From way 1 on, Between uses the exact new value, so rounding in Step can't
        // leave a wrong final number. For a new value of 250,000, Step cuts to whole thousands:
        // 187,654 becomes 187,000.
        _facts.Add(gain == 0 ? new(icon, name, Tell(now) + per, statInfoKey: key)
            : new(icon, name, Tell(before) + per, (gain > 0 ? "+" : "-") + Tell(Math.Abs(gain)), key)
            { Between = way => Tell(way < 1 ? Step(before + gain * way) : now) + per });

        // While they change, whole numbers remain whole, and abbreviated numbers show at most three digits.
        double Step(double number) => before % 1 != 0 || now % 1 != 0 ? Math.Round(number, 1)
            : now < most ? Math.Floor(number) : number - number % Math.Pow(10, Math.Floor(Math.Log10(now)) - 2);

        // Each number is compared with the limit by itself: if 240,000 rises to 260,000, both are
        // abbreviated, but the difference is written as 20,000. Shorter numbers keep at most two
        // decimals, as in 1,234.5.
        string Tell(double number) =>
            sign + (number >= most ? Util.FormatPoints((long)number, "###.###")
                : number.ToString("#,0.##", CultureInfo.InvariantCulture)) + unit;
    }

    void AddBoost(string name, string icon, double whole, double percent)
    {
        // A whole of 250 with 15 percent gives +37.5. Rounding comes before the test, so a boost
        // of 0.004 becomes 0 and gets no row; neither does a negative whole, such as the attack
        // power of a healer.
        double boost = Math.Round(whole * percent / 100, 2);
        if (whole > 0 && boost > 0) _facts.Add(new(icon, name, "+" + boost.ToString("#,0.##", CultureInfo.InvariantCulture)));
    }
}
