/*
 * Turns the name of a stat into the sections of its popup, read from the current user and item
 * data at the moment of the call, so the times in them don't count down by themselves. Of chooses
 * the sections. Cash and products share Store for amount and limit and Waiting for what can be
 * collected, while Store and Stamina take their interval lines from Cycle. The class keeps no
 * state of its own, and an unknown kind gives an empty list.
 */
using Catalogue;

namespace Game;

/// <summary>A section in the popup that explains a value of the HUD.</summary>
/// <param name="Stats">Value shown next to the title; empty for none.</param>
/// <param name="Description">May have several lines.</param>
public sealed record StatFact(string Title, string Stats, string Description = "");

/// <summary>Creates the explanations for the stats in the HUD: current value, limit, income and what can be collected.</summary>
static class StatFacts
{
    static User.Stats Stats => User.instance.stats;

    /// <summary>
    /// The fraction is cut off, so that differences to stored times stay whole numbers.
    /// </summary>
    static long Now => (long)User.instance.Now();

    /// <param name="kind">"cash", "product", "stamina", "shield", "builder" or "level".</param>
    public static IReadOnlyList<StatFact> Of(string kind) => kind switch
    {
        "cash" => [.. Bank()
            .Prepend(Waiting(Stat.Cash, "$", Stats.income, "Businesses Full!", User.instance.infoExtended.regainTimeLastEvalCash))
            .Prepend(Store("CASH", "$", Stats.cash, Stats.cashStorage, "Income",
                "Income Cycle", Stats.income, Items.instance.cashPropertyConf))],
        "product" =>
            [Store("PRODUCTS", "", Stats.product, Stats.productStorage, "Production Capacity", "Production Cycle", Stats.productIncome,
                Items.instance.productPropertyConf),
                Waiting(Stat.Product, "", Stats.productIncome, "Labs Full!", User.instance.infoExtended.regainTimeLastEvalProduct)],
        "stamina" => Stamina(),
        "shield" => [User.instance.info.shieldTimer > Now
            ? new("SHIELD ACTIVE", Texts.Time(User.instance.info.shieldTimer - Now),
                "Nobody can attack your DOVA while the shield is active. Each raid of yours takes "
                    + $"{Texts.Time(Items.instance.GetGameConfig("SCDFA", 0))} off it. "
                    + "Visits and jobs don't affect it.")
            : new("SHIELD NOT ACTIVE", "",
                "Your DOVA can be attacked by the enemies while the shield is inactive. "
                + "Shield will be activated automatically for a while if you get attacked.")],
        "builder" => [Builders()],
        "level" => Level(),
        _ => [],
    };

    static StatFact Builders()
    {
        var (all, busy) = (Stats.buildCountMax, Stats.buildCount);
        string crew = $"Have : <b>{all}</b>   Busy : <b>{busy}</b>   Ready : <b>{all - busy}</b>";
        // Depends on the same offer as the hire button of the HUD, so the hint and the button
        // agree unless that button is hidden for another reason.
        if (BuyBuilderPopupWindowCtrl.GetOfferConf() is not null) crew += "\n<color=green><b>More builders available for hire!</b></color>";
        return new("BUILD CREW", "", crew);
    }

    /// <summary>
    /// Gives one section or none. Of prepends the other cash sections to it, so the bank comes
    /// last.
    /// </summary>
    static IEnumerable<StatFact> Bank()
    {
        // The owner is compared because the scene may contain a bank that isn't the user's.
        // Without a scene the result is null.
        var bank = SceneController.instance?.itemsHelper.GetSceneItems()
            .FirstOrDefault(static item => item.bankHelper is not null && item.ownerId == User.instance.userId)?.bankHelper;
        if (Stats.bankBalance <= 0 || bank is null) yield break;
        // Null leaves the time out, and zero or less already counts as ready.
        string when = bank.GetTimeRemaining() switch { null => "",
            < 1 => " <color=#FFB240>READY!</color>", long left => $" in {Texts.Time(left)}" };
        yield return new("BANK", $"${Texts.Number(Stats.bankBalance)}",
            $"Interest Payout : <color=white>${Texts.Number(bank.GetPayout())}</color>{when}");
    }

    /// <summary>
    /// Without a property the line about the cycle is left out; amount, limit and gain are still
    /// shown.
    /// </summary>
    static StatFact Store(string title, string sign, long held, long room, string gain, string cycle, long step, Items.ItemConf? property)
    {
        List<string> lines = [];
        if (held >= room) lines.Add("<color=#FFD300><b>STORAGE FULL!</b></color>");
        lines.Add($"{gain} : <color=white>+{sign}{Texts.Number(step)}</color>");
        if (property is not null) lines.Add(Cycle(cycle, property));
        return new(title, $"{sign}{Texts.Number(held)} / {sign}{Texts.Number(room)}", string.Join('\n', lines));
    }

    /// <summary>
    /// The limit is the gain of one cycle times a configured number: with a step of 50 and a factor
    /// of 10, 500 can wait, and the full message appears from 500 on.
    /// </summary>
    static StatFact Waiting(string property, string sign, long step, string full, long collected)
    {
        long waits = Items.instance.GetCollectable(property, User.instance, collected, Now),
            most = step * Items.instance.GetGameConfig("RGPFC", 10);
        // With a step of zero both numbers can be 0, which must not be reported as full.
        return new("READY FOR COLLECT", $"{sign}{Texts.Number(waits)} / {sign}{Texts.Number(most)}",
            most > 0 && waits >= most ? $"<color=#FFB240>{full}</color>" : "");
    }

    static List<StatFact> Stamina()
    {
        var property = Items.instance.staminaPropertyConf;
        long interval = property is null ? 0 : Items.instance.GetRegainInterval(property, User.instance);
        bool isFull = Stats.stamina >= Stats.staminaMax;
        string description =
            $"{(isFull ? "<color=#FFB240>Stamina Maxed!</color>\n" : "")}{(property is null ? "" : Cycle("Regain Interval", property))}";
        List<StatFact> facts = [new("STAMINA", $"{Texts.Number(Stats.stamina)} / {Texts.Number(Stats.staminaMax)}", description)];
        // Time left until the next regain: with an interval of 300, a last evaluation at 1000 and
        // Now at 1120, 180 remain. An overdue regain gives 0, and a last evaluation in the future
        // gives at most the interval. The inner Max is needed because Clamp throws if its upper
        // bound is below the lower one.
        if (!isFull)
            facts.Add(new("CURRENT INTERVAL",
                Texts.Time(Math.Clamp(interval + User.instance.infoExtended.regainTimeLastEvalStamina - Now, 0, Math.Max(interval, 0)))));
        return facts;
    }

    static List<StatFact> Level()
    {
        var levels = Items.instance.levelXPMap;
        // XP is a running total, so the entry of the previous level is subtracted; a missing entry
        // counts as 0.
        long level = Stats.level, start = levels.GetValueOrDefault(level - 1), gained = Stats.xp - start;
        List<StatFact> facts = [new("LEVEL", $"{level}")];
        // A level without an entry has no known end, so only the level itself is shown.
        if (levels.TryGetValue(level, out long end))
        {
            // Example: with entries 1000 and 1499 and 1200 XP, gained is 200 and needed is 500, so
            // 300 are missing and progress is 40%. The division rounds down.
            long needed = end - start + 1;
            facts.Add(new("XP PROGRESS", $"{Texts.Number(gained)} / {Texts.Number(needed)}",
                $"Need <color=#00FF00><b>{Texts.Number(Math.Max(0, needed - gained))}</b></color> more\n"
                + $"Progress : <color=white>{Math.Clamp(100 * gained / needed, 0, 100)}%</color>"));
        }
        return facts;
    }

    /// <summary>Describes how often a stat regenerates. If the player's class changes this interval, both intervals are given.</summary>
    static string Cycle(string name, Items.ItemConf property)
    {
        string usual = $"{name} : <color=white>{Texts.Time(property.regainPropertyInfo?.regainInterval ?? 0)}</color>";
        // The second interval is given only if the player's class has the same name as this
        // property and is found among the classes.
        if (User.instance.info.race != property.name || Items.instance.GetRace(property.name) is not { } race) return usual;
        return $"{usual}\nUser Class : <color=white>{race.locale.name}</color>\n"
            + $"Effective {name} : <color=white>{Texts.Time(Items.instance.GetRegainInterval(property, User.instance))}</color>";
    }
}
