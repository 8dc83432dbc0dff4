/*
 * Turns one item of the configuration into five texts: name, cost, time, gains and requirements.
 * CatalogueSheet prints them as a row under its five headings, so their number and order must
 * match. Typed properties supply most figures, while costs, gains and goals are read from the
 * item's raw data by section and key. What doesn't apply becomes empty text or is not yielded.
 */
using System.Globalization;
using Catalogue;

namespace Content;

/// <summary>Describes items in words.</summary>
sealed class Facts(Items items)
{
    /// <summary>
    /// Amounts follows this order, and it puts a phrase before the amounts of OM if sections to its
    /// left gave any.
    /// </summary>
    static readonly string[] Sections = ["OB", "OC", "ODI", "OM", "OR", "OLU", "OFO"];

    /// <summary>Returns the name, cost, time, gains and requirements of an item.</summary>
    public string[] Of(Items.ItemConf item) =>
        [Name(item), Amounts(item, "dbue"), Time(item), Join(Figures(item).Append(Amounts(item, "dbup"))), Join(Needs(item).Distinct())];

    static string Name(Items.ItemConf item) =>
        item.masteryLevel > 0 || item.locale.name == "" ? item.name : $"{item.name} \"{item.locale.name}\"";

    /// <summary>
    /// Changes to the next larger unit at two of it: 90 seconds stay "90 s", 120 become "2 min",
    /// 5400 are "90 min" and 7200 "2 h". Less than a second gives empty text.
    /// </summary>
    static string Time(Items.ItemConf item)
    {
        var time = TimeSpan.FromSeconds(item.buildInfo.buildTime);
        return time.TotalSeconds < 1 ? "" : time.TotalMinutes < 2 ? $"{time.TotalSeconds} s"
            : time.TotalHours < 2 ? $"{time.TotalMinutes:0.#} min" : $"{time.TotalHours.ToString("0.#", CultureInfo.InvariantCulture)} h";
    }

    /// <summary>Total values at this level, not the difference from the level below.</summary>
    static IEnumerable<string> Figures(Items.ItemConf item)
    {
        var (build, scene, combat) = (item.buildInfo, item.sceneItemInfo, item.aiConfig);
        foreach (var (name, value) in ((string, double)[])
            [
                ("cash/h", build.incomeTotal), ("product/h", build.productIncomeTotal), ("room for cash", build.cashStorageTotal),
                ("room for product", build.productStorageTotal), ("beds", scene.campCapacity),
                ("places in line", scene.trainingCapacity), ("crew", scene.assignCapacity),
                ("in the bank", scene.bankDespositLimit), ("% interest", scene.bankInterestRate),
                ("health", combat.healthPoints), ("attack", combat.attackPower), ("defence", combat.defensePower),
            ])
            if (value != 0) yield return $"{Number(value)} {name}";
        if (item.data["C"]?["v"]?.Text is { } setting) yield return setting;
    }

    /// <summary>
    /// Yields requirements from several sources; Of removes texts that occur twice.
    /// </summary>
    IEnumerable<string> Needs(Items.ItemConf item)
    {
        if (item.info.levelRequired > 0) yield return $"level {item.info.levelRequired}";
        // The result is one below the level printed: 2 gives TC_L3, and 0 gives nothing.
        if (item.masteryLevel == 0 && items.FindTownCenterMasteryForUnlock(item.itemId) is > 0 and var mansion)
            yield return $"TC_L{mansion + 1}";
        foreach (var (needed, count) in item.info.requireItems) yield return count == 1 ? needed.name : $"{count} {needed.name}";
        if (item.info.requireTrainingCentre is { } centre && item.masteryLevel == 0) yield return centre.name;
        if (item.researchInfo?.requireResearchCentre is { } workshop) yield return workshop.name;
        if (item.missionConf?.requiredMissionItemDoIt is { } mission) yield return mission.name;
        var goal = item.data["C"];
        if (goal?["ac"]?.Text is { } stat) yield return $"{goal["cfm"]?.Text} {items.GetPropertyName(stat, true)}";
        if (goal?["xp"]?.Text is { } experience) yield return $"{experience} XP";
        // Keys look like "item:12"; the prefix is cut off, and the rest must be a whole number or
        // Parse throws.
        foreach (string reference in goal?["lsi"]?.Keys ?? [])
            yield return $"{goal!["lsi"]![reference]!.Text} {items.GetItem(int.Parse(reference["item:".Length..], CultureInfo.InvariantCulture))?.name}";
        foreach (var set in item.missionSetConf?.missionSetsRequired ?? []) yield return set.name;
    }

    /// <summary>Lists all costs or all gains, whichever section of the file contains them.</summary>
    string Amounts(Items.ItemConf item, string kind)
    {
        List<string> amounts = [];
        foreach (string section in Sections)
        {
            var changes = item.data[section]?[kind];
            // Join adds the commas later, so this phrase stands between the amounts as a part of
            // its own.
            if (section == "OM" && changes is { Count: > 0 } && amounts.Count > 0) amounts.Add("and when mastered");
            foreach (string stat in changes?.Keys ?? [])
            {
                if (stat is "in" or "inp" or "cm" or "pm" or "bc"
                    || !double.TryParse(changes![stat]!.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out double amount))
                    continue;
                // The sign is dropped, as the column already tells cost from gain; 1 and -1 both
                // pass false to GetPropertyName.
                amounts.Add($"{Number(Math.Abs(amount))} {items.GetPropertyName(stat, Math.Abs(amount) != 1)}");
            }
        }
        return Join(amounts);
    }

    static string Join(IEnumerable<string> parts) => string.Join(", ", parts.Where(static part => part != ""));

    /// <summary>
    /// Writes 1234.5 as "1,234.5", whatever the language of the computer.
    /// </summary>
    static string Number(double number) => number.ToString("#,0.##", CultureInfo.InvariantCulture);
}
