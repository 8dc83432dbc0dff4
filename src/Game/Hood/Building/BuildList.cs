using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Something on a shelf of the build catalogue, as this player finds it now.</summary>
/// <param name="Count">That he has.</param>
/// <param name="Limit">That his mansion allows; -1 for any number.</param>
/// <param name="Why">What keeps him from it, in a word or two; null when only money does.</param>
public sealed record BuildOffer(Items.ItemConf Item, int Count, int Limit, string? Why)
{
    public bool IsFull => Limit > 0 && Count >= Limit;

    public bool IsDecoration => Item.sceneItemInfo.classType == ClassTypes.Decorations;

    /// <summary>How many more he may build now.</summary>
    public int Left => Why is null && Limit > 0 ? Limit - Count : 0;

    /// <summary>There is always room for another fence or trap: those call nobody.</summary>
    public bool IsHouse => Item.sceneItemInfo.classType is not (ClassTypes.Wall or ClassTypes.Mine or ClassTypes.Decorations);

    /// <summary>A builder could begin this house now.</summary>
    public bool Calls => Left > 0 && IsHouse && User.instance.stats is var stats && stats.buildCount < stats.buildCountMax
        && Items.CanPay(Items.instance.GetPrice(Item, User.instance), User.instance);

    /// <summary>Another one when the mansion allows more of them.</summary>
    public string Key => $"{Item.itemId}x{Limit}";
}

/// <summary>The shelves of the build catalogue.</summary>
public static class BuildList
{
    public static IReadOnlyCollection<Items.ItemConf> Shelves =>
        Items.instance.GetGroup("BUILD_LIST")?.itemNameIndex.Values ?? (IReadOnlyCollection<Items.ItemConf>)[];

    /// <summary>For those who make the game, while they try things out in a scene.</summary>
    public static IReadOnlyCollection<Items.ItemConf> TestShelves =>
        __Config.IS_DEV_BUILD && SceneTestController.instance is { sceneBuildMode: true } or { addItemsEnabled: true }
            ? Items.instance.GetGroup("BUILD_TEST_LIST")?.itemNameIndex.Values ?? (IReadOnlyCollection<Items.ItemConf>)[] : [];

    /// <summary>What can be had stands first.</summary>
    public static IEnumerable<BuildOffer> GetOffers(Items.ItemConf shelf)
    {
        List<BuildOffer> offers = [.. All(shelf)];
        return offers.Where(static offer => offer.Why is null).Concat(offers.Where(static offer => offer.Why is not null));
    }

    /// <summary>What the mansion still has room for, of all shelves together.</summary>
    public static List<BuildOffer> GetWanted() => [.. Shelves.SelectMany(All).Where(static offer => offer.Left > 0)];

    /// <summary>What lies on a shelf, whether he may have it or not.</summary>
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
