using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Some of the crew that fight together.</summary>
/// <param name="Index">As the player's record counts them; <see cref="Everybody"/> for all who can fight.</param>
public sealed record Squad(int Index, string Name, IReadOnlyList<AttackLogUnitItemOptions> Units)
{
    public const int Everybody = -1;

    /// <summary>Said while there is nobody in it.</summary>
    public string Hint { get; init; } = "Train some in the pub.";

    /// <summary>What all of them are; null for a mixed one.</summary>
    public Items.SceneItemInfoClassTypes? Trade { get; init; }

    /// <summary>Places in the camps that they take.</summary>
    public long Space =>
        Units.Sum(static unit => (long)unit.unitCount * (Items.instance.GetItem(unit.itemId)?.sceneItemInfo.unitSpace ?? 0));

    /// <summary>Somebody has fallen since, or is too tired.</summary>
    public bool IsIncomplete => Units.Any(static unit => unit.missing > 0 || IsTired(unit));

    /// <summary>Who would have to be made ready, and how many.</summary>
    public (int Unit, int Count)[] Wanted =>
        [.. Units.Where(static unit => unit.missing > 0 || IsTired(unit)).Select(static unit => (unit.itemId, Math.Max(1, unit.missing)))];

    static bool IsTired(AttackLogUnitItemOptions unit) =>
        Items.instance.GetItem(unit.itemId)?.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss
            && SceneController.instance?.bossInfoHelper.GetBossInfo(unit.itemId).IsReadyForAttack() == false;

    /// <summary>All who can fight first, then those squads that the player has kept.</summary>
    /// <param name="crew">Who is there, in the order in which they are offered.</param>
    public static List<Squad> List(User player, IReadOnlyList<AttackLogUnitItemOptions> crew)
    {
        List<Squad> squads = [new(Everybody, "All Units", crew)];
        foreach (string index in player.attackFormations.Indices)
        {
            if (player.attackFormations.GetFormationDataByIndex(index)?["units"] is not { IsObject: true } wanted
                || !int.TryParse(index, CultureInfo.InvariantCulture, out int number)) continue;
            AttackLogUnitItemOptions[] units = [.. AttackInfo.GenerateUnitCountDict(wanted).Select(unit => new AttackLogUnitItemOptions
            {
                itemId = unit.Key, unitCount = unit.Value, missing = Math.Max(0, unit.Value - CountOf(unit.Key)),
                showBossHealthStatus = true,
            })];
            if (units.Length > 0) squads.Add(new(number, $"Squad {number + 1}", units));
        }
        return squads;

        int CountOf(int id) => crew.Where(unit => unit.itemId == id).Sum(static unit => unit.unitCount + unit.unitCountReady);
    }
}
