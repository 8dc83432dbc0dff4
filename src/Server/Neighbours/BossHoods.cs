using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The hoods in which bosses are fought. They are designed by hand and never change.</summary>
static class BossHoods
{
    /// <summary>Prefix of the ids of bosses. The id of the round follows.</summary>
    const string Boss = "bsf:";

    /// <summary>Returns the id of the boss. Each round has a separate one.</summary>
    public static string IdOf(Items.ItemConf round) => $"{Boss}{round.itemIdOrg}";

    /// <summary>Returns null if the id does not belong to a boss.</summary>
    public static Items.ItemConf? RoundOf(string user, Items items) =>
        user.StartsWith(Boss, StringComparison.Ordinal)
            && int.TryParse(user.AsSpan(Boss.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id)
        && items.GetItem(id) is { group.groupName: "BOSS_FIGHTS" } round ? round : null;

    /// <summary>Returns the items in the hood, in the client's format.</summary>
    /// <param name="round">Item name of the round.</param>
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
