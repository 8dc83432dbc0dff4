using System.Collections.Concurrent;
using Basics;

namespace Catalogue;

/// <summary>
/// The configuration of the game and all rules that follow from it. It is loaded completely or not at all and doesn't change
/// afterwards, so the game and its server can share one instance. Facts about a player and the current time are passed as arguments.
/// </summary>
public sealed partial class Items
{
    const string ItemPrefix = "item:", GroupPrefix = "group:";

    readonly Dictionary<string, GroupConf> _groupNameIndex = [];
    readonly OrderedDictionary<int, GroupConf> _groupIndex = [];
    readonly Dictionary<int, ItemConf> _itemIndex = [];
    readonly Dictionary<string, ItemConf> _itemNameIndex = [];
    readonly ConcurrentDictionary<int, IReadOnlyList<(int ItemId, int Order)>> _sortedListCache = new();

    Items(MediaAddresses media) => Media = media;

    /// <summary>Used until the configuration is loaded. It contains no items, and every method returns a default.</summary>
    public static Items Empty { get; } = new(new());

    public MediaAddresses Media { get; }

    /// <summary>All groups. Each group comes before its subgroups.</summary>
    public IEnumerable<GroupConf> Groups => _groupIndex.Values;

    public ItemConf? GetItem(int id) => _itemIndex.GetValueOrDefault(id);

    /// <summary>Returns the first item with this name in the whole catalogue.</summary>
    public ItemConf? GetItemByName(string name) => _itemNameIndex.GetValueOrDefault(name);

    public GroupConf? GetGroupById(int id) => _groupIndex.GetValueOrDefault(id);

    public GroupConf? GetGroup(string name) => _groupNameIndex.GetValueOrDefault(name);

    /// <summary>Returns an item of this group. Subgroups are not searched.</summary>
    public ItemConf? GetGroupItem(string group, string name) => GetGroup(group)?.itemNameIndex.GetValueOrDefault(name);

    public int GetGameConfig(string key, int def) => Util.GetInt(Setting(key), ["v"], def);

    public float GetGameConfig(string key, float def) => Util.GetFloat(Setting(key), ["v"], def);

    public string GetGameConfig(string key, string def) => Setting(key)?["v"]?.Text ?? def;

    /// <summary>Returns a text of the user interface.</summary>
    public string GetLanguage(string name, string def) => _languageIndex.GetValueOrDefault(name, def);

    /// <param name="isMultiName">True for the plural.</param>
    /// <returns>The key itself if there is no such property.</returns>
    public string GetPropertyName(string key, bool isMultiName) =>
        _propertyNamesIndex.GetValueOrDefault(key) is not { } property ? key
            : isMultiName ? property.locale.nameMulti : property.locale.name;

    /// <summary>Address of a picture; empty if there is none.</summary>
    public string GetImageAssetUrl(string key) => (GetGroupItem("IMAGE_ASSETS", key) ?? GetItemByName(key))?.AtLevel(0).info.thumbUrl ?? "";

    /// <summary>Returns another item that an item refers to, such as the ground of a scene.</summary>
    public ItemConf? GetLinked(ItemConf item, string key) => Find(item.Section("C"), key);

    /// <summary>Returns the item for a reference such as "item:12"; null if the text or the item is missing.</summary>
    internal ItemConf? Find(Section fields, string key) => fields.Text(key) is "" ? null : Find(fields.Text(key), key);

    internal ItemConf? Find(string reference, string key) => GetItem(IdOf(reference, key));

    /// <summary>Returns the item for a reference, or throws if there is none.</summary>
    internal ItemConf Need(string reference, string key) =>
        Find(reference, key) ?? throw new CatalogueException($"{key}: there is no {reference}.");

    internal static int IdOf(string reference, string key) => Section.Int(reference.Replace(ItemPrefix, ""), key);

    Json? Setting(string key) => GetItemByName(key)?.data["C"];
}
