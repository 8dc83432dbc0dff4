using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>A group of units that fight together.</summary>
/// <param name="Index">Index in the player's data; <see cref="Everybody"/> for all units that can fight.</param>
public sealed record Squad(int Index, string Name, IReadOnlyList<AttackLogUnitItemOptions> Units)
{
    public const int Everybody = -1;

    /// <summary>Text for an empty squad.</summary>
    public string Hint { get; init; } = "Train some in the pub.";

    /// <summary>Common type of all units; null for a mixed squad.</summary>
    public Items.SceneItemInfoClassTypes? Trade { get; init; }

    /// <summary>Space in the camps that the units take.</summary>
    public long Space =>
        Units.Sum(static unit => (long)unit.unitCount * (Items.instance.GetItem(unit.itemId)?.sceneItemInfo.unitSpace ?? 0));

    /// <summary>True if units are missing, or a boss is too weak to fight.</summary>
    public bool IsIncomplete => Units.Any(static unit => unit.missing > 0 || IsTired(unit));

    /// <summary>Ids and numbers of the units that are missing or too weak.</summary>
    public (int Unit, int Count)[] Wanted =>
        [.. Units.Where(static unit => unit.missing > 0 || IsTired(unit)).Select(static unit => (unit.itemId, Math.Max(1, unit.missing)))];

    static bool IsTired(AttackLogUnitItemOptions unit) =>
        Items.instance.GetItem(unit.itemId)?.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss
            && SceneController.instance?.bossInfoHelper.GetBossInfo(unit.itemId).IsReadyForAttack() == false;

    /// <summary>Returns a squad with all units that can fight, followed by the player's saved squads.</summary>
    /// <param name="crew">All available units, in their usual order.</param>
    public static List<Squad> List(User player, IReadOnlyList<AttackLogUnitItemOptions> crew)
    {
        List<Squad> squads = [new(Everybody, "All Units", crew)];
        int[] order = [.. SC_UnitsHelper.AttackOrder()];
        foreach (string index in player.attackFormations.Indices)
        {
            if (player.attackFormations.GetFormationDataByIndex(index)?["units"] is not { IsObject: true } wanted
                || !int.TryParse(index, CultureInfo.InvariantCulture, out int number)) continue;
            AttackLogUnitItemOptions[] units =
            [
                .. AttackInfo.GenerateUnitCountDict(wanted).OrderBy(unit => Array.IndexOf(order, unit.Key)).Select(unit =>
                    new AttackLogUnitItemOptions
                {
                    itemId = unit.Key, unitCount = unit.Value, missing = Math.Max(0, unit.Value - CountOf(unit.Key)),
                    showBossHealthStatus = true,
                }),
            ];
            if (units.Length > 0) squads.Add(new(number, $"Squad {number + 1}", units));
        }
        return squads;

        int CountOf(int id) => crew.Where(unit => unit.itemId == id).Sum(static unit => unit.unitCount + unit.unitCountReady);
    }
}
