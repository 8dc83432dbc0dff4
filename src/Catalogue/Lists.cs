using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>
    /// Contents of a list such as a market shelf: highest order first, and
    /// for equal orders as in the file. A group is replaced by its own items.
    /// </summary>
    /// <param name="cacheId">Id of the list's item. The result is cached under this id.</param>
    public IReadOnlyList<(int ItemId, int Order)> GetItemsListSortByOrder(Json? itemSet, int cacheId) =>
        _sortedListCache.GetOrAdd(cacheId, static (_,
            about) => [.. about.Items.Listed(new(about.Set)).OrderByDescending(entry => entry.Order)], (Items: this, Set: itemSet));

    /// <summary>Items that the list contains directly, in no particular order. Groups are ignored.</summary>
    public IEnumerable<ItemConf> GetItems(Json? itemSet) =>
        new Section(itemSet).Keys.Where(static key => key.StartsWith(ItemPrefix, StringComparison.Ordinal))
            .Select(key => Find(key, "sci")).OfType<ItemConf>();

    public IReadOnlyList<ItemConf> GetOfferItems(string list)
    {
        if (GetGroupItem("OFFERS_LIST", list)?.Section("C").Inner("ol") is not { } offers) return [];
        return [.. offers.Keys.OrderByDescending(offers.Order).Select(key => Find(key, "ol")).OfType<ItemConf>()];
    }

    /// <summary>Returns true if an item of this kind is marked as new.</summary>
    public bool HasNewItem(SceneItemInfoClassTypes classType) =>
        GetGroupItem("MISC_LIST", "NEW_TAG_LIST") is { } list
        && GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId)
            .Any(entry => GetItem(entry.ItemId)?.sceneItemInfo.classType == classType);

    /// <summary>Highest rank first.</summary>
    public IReadOnlyList<ItemConf> GetClanRanks() => _clanRanks;

    IEnumerable<(int ItemId, int Order)> Listed(Section set)
    {
        foreach (string key in set.Keys)
        {
            int order = set.Order(key);
            if (key.StartsWith(ItemPrefix, StringComparison.Ordinal)) yield return (IdOf(key, key), order);
            else if (key.StartsWith(GroupPrefix, StringComparison.Ordinal))
                foreach (var item in GetGroupById(Section.Int(key[GroupPrefix.Length..], key))?.items ?? [])
                    yield return (item.itemId, order);
        }
    }
}
