using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>An item in the build catalogue, with the conditions that currently apply to the player.</summary>
/// <param name="Count">Number of these items that the player owns.</param>
/// <param name="Limit">Maximum number that the player's mansion allows; -1 if there is no limit.</param>
/// <param name="LockReason">Short text with the missing requirement; null if only resources can be missing.</param>
public sealed record BuildOffer(Items.ItemConf Item, int Count, int Limit, string? LockReason)
{
    public bool IsFull => Limit > 0 && Count >= Limit;

    public bool IsDecoration => Item.sceneItemInfo.classType == ClassTypes.Decorations;

    /// <summary>Number of further items that the player can build now, resources aside. Always 0 for items without a limit.</summary>
    public int RemainingCount => LockReason is null && Limit > 0 ? Limit - Count : 0;

    /// <summary>
    /// False for fences, traps and decorations. Because more of them can nearly always be built, they don't need a badge.
    /// </summary>
    public bool IsHouse => Item.sceneItemInfo.classType is not (ClassTypes.Wall or ClassTypes.Mine or ClassTypes.Decorations);

    /// <summary>True if a free builder could start this building now, and the player can pay for it.</summary>
    public bool CanBuildNow => RemainingCount > 0 && IsHouse && User.instance.stats is var stats && stats.buildCount < stats.buildCountMax
        && Items.CanPay(Items.instance.GetPrice(Item, User.instance), User.instance);

    /// <summary>
    /// Identifies the offer in the list of offers that the player has seen. Changes when the mansion allows more of these items.
    /// </summary>
    public string Key => $"{Item.itemId}x{Limit}";
}

/// <summary>The categories of the build catalogue, with their items.</summary>
public static class BuildList
{
    public static IReadOnlyCollection<Items.ItemConf> Categories =>
        Items.instance.GetGroup("BUILD_LIST")?.itemNameIndex.Values ?? (IReadOnlyCollection<Items.ItemConf>)[];

    /// <summary>Additional categories for developers in test scenes.</summary>
    public static IReadOnlyCollection<Items.ItemConf> TestCategories =>
        __Config.IS_DEV_BUILD && SceneTestController.instance is { sceneBuildMode: true } or { addItemsEnabled: true }
            ? Items.instance.GetGroup("BUILD_TEST_LIST")?.itemNameIndex.Values ?? (IReadOnlyCollection<Items.ItemConf>)[] : [];

    /// <summary>Returns the offers in a category. Available items come first.</summary>
    public static IEnumerable<BuildOffer> GetOffers(Items.ItemConf shelf)
    {
        List<BuildOffer> offers = [.. All(shelf)];
        return offers.Where(static offer => offer.LockReason is null).Concat(offers.Where(static offer => offer.LockReason is not null));
    }

    /// <summary>Returns the offers of all categories of which the player can build at least one more.</summary>
    public static List<BuildOffer> GetAvailableOffers() => [.. Categories.SelectMany(All).Where(static offer => offer.RemainingCount > 0)];

    /// <summary>Returns all items in a category, including locked ones.</summary>
    public static IEnumerable<Items.ItemConf> GetItems(Items.ItemConf shelf)
    {
        var items = Items.instance;
        foreach (var (id, _) in items.GetItemsListSortByOrder(shelf.data["C"]?["sci"], shelf.itemId))
            if (items.GetItem(id) is { } item && !Items.IsValidityExpired(item, (long)User.instance.Now())) yield return item.AtLevel(0);
    }

    static IEnumerable<BuildOffer> All(Items.ItemConf shelf) => GetItems(shelf).Select(static item => Describe(Items.instance, item));

    static BuildOffer Describe(Items items, Items.ItemConf item)
    {
        IPlayerFacts player = User.instance;
        int limit = items.GetTownCenterLimit(player.GetInstance("tc")?.Conf.masteryLevel ?? 0, item.itemId);
        return new(item, items.GetOwnedCount(item, player), limit,
            items.EvalItemBuildRequirements(item, player, checkResources: false) is [var first, ..] ? first.Short : null);
    }
}
