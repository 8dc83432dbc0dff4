using Catalogue;

namespace Game;

/// <summary>
/// Finished items whose page has not been opened yet, because the player was busy. They
/// are stored, so that the pages open after the next start if the game is closed before.
/// </summary>
static class UnseenPages
{
    /// <summary>Key in local storage. The value contains the names of the items, separated by commas.</summary>
    const string Key = "_unseen_pages";

    static IEnumerable<string> Names => LocalStore.instance.GetUserData(Key, "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static IReadOnlyList<Items.ItemConf> GetAll() => [.. Names.Select(Items.instance.GetItemByName).OfType<Items.ItemConf>()];

    public static void Add(Items.ItemConf item) => Store(Names.Union([item.name]));

    public static void Remove(Items.ItemConf item)
    {
        if (Names.Contains(item.name)) Store(Names.Where(name => name != item.name));
    }

    static void Store(IEnumerable<string> names) => LocalStore.instance.SetUserData(Key, string.Join(',', names));
}
