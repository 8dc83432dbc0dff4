using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The hoods in which bosses are fought. They are drawn by hand, and always the same.</summary>
static class BossHoods
{
    /// <summary>Who is called so and then by the id of a round is the boss of that round.</summary>
    const string Boss = "bsf:";

    /// <summary>Each round is somebody of his own.</summary>
    public static string IdOf(Items.ItemConf round) => $"{Boss}{round.itemIdOrg}";

    /// <summary>Null when the id is no boss's.</summary>
    public static Items.ItemConf? RoundOf(string user, Items items) =>
        user.StartsWith(Boss, StringComparison.Ordinal)
            && int.TryParse(user.AsSpan(Boss.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
        && items.GetItem(id) is { group.groupName: "BOSS_FIGHTS" } round ? round : null;

    /// <summary>What stands there, as the game is told it.</summary>
    /// <param name="round">A fight's item.</param>
    public static Json Things(string round, Items items, Backstage backstage)
    {
        var things = Json.NewObject();
        foreach (var thing in backstage.Hoods[backstage.BossFights[round].Hood])
        {
            var item = items.GetItemByName(thing.Item)!;
            var crew = thing.Guards.Count > 0 ? Json.NewObject() : null;
            foreach (var (unit, count) in thing.Guards)
                crew![items.GetItemByName(unit)!.itemIdOrg.ToString(CultureInfo.InvariantCulture)] = count;
            things[thing.Instance] = SceneItem.Write(new(item.itemId, item.masteryLevel, thing.X, thing.Z) { Guards = crew });
        }
        return things;
    }
}
