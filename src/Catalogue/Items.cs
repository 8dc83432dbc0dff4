using System.Collections.Concurrent;
using Basics;

namespace Catalogue;

/// <summary>
/// Everything that can be configured, and the rules that follow from it. It is read whole or not at all, and nothing in it
/// changes afterwards, so the game and its server may share one. What depends on a player or on the time is handed in.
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

    /// <summary>For the time before there is one: it knows nothing, and every question has its default.</summary>
    public static Items Empty { get; } = new(new());

    public MediaAddresses Media { get; }

    /// <summary>Each group before those below it.</summary>
    public IEnumerable<GroupConf> Groups => _groupIndex.Values;

    public ItemConf? GetItem(int id) => _itemIndex.GetValueOrDefault(id);

    /// <summary>The first of that name in the whole catalogue.</summary>
    public ItemConf? GetItemByName(string name) => _itemNameIndex.GetValueOrDefault(name);

    public GroupConf? GetGroupById(int id) => _groupIndex.GetValueOrDefault(id);

    public GroupConf? GetGroup(string name) => _groupNameIndex.GetValueOrDefault(name);

    /// <summary>Groups below this one are not searched.</summary>
    public ItemConf? GetGroupItem(string group, string name) => GetGroup(group)?.itemNameIndex.GetValueOrDefault(name);

    public int GetGameConfig(string key, int def) => Util.GetInt(Setting(key), ["v"], def);

    public float GetGameConfig(string key, float def) => Util.GetFloat(Setting(key), ["v"], def);

    public string GetGameConfig(string key, string def) => Setting(key)?["v"]?.Text ?? def;

    /// <summary>A text of the interface.</summary>
    public string GetLanguage(string name, string def) => _languageIndex.GetValueOrDefault(name, def);

    /// <param name="isMultiName">For more than one.</param>
    /// <returns>The key itself when nothing is called so.</returns>
    public string GetPropertyName(string key, bool isMultiName) =>
        _propertyNamesIndex.GetValueOrDefault(key) is not { } property ? key
            : isMultiName ? property.locale.nameMulti : property.locale.name;

    /// <summary>A picture by name; empty when there is none.</summary>
    public string GetImageAssetUrl(string key) => (GetGroupItem("IMAGE_ASSETS", key) ?? GetItemByName(key))?.AtLevel(0).info.thumbUrl ?? "";

    /// <summary>Another item that one names under a key of its own, such as the ground of a scene.</summary>
    public ItemConf? GetLinked(ItemConf item, string key) => Find(item.Section("C"), key);

    /// <summary>The item that a text such as "item:12" means; null when the text or the item is missing.</summary>
    internal ItemConf? Find(Section fields, string key) => fields.Text(key) is "" ? null : Find(fields.Text(key), key);

    internal ItemConf? Find(string reference, string key) => GetItem(IdOf(reference, key));

    /// <summary>The same where there has to be one.</summary>
    internal ItemConf Need(string reference, string key) =>
        Find(reference, key) ?? throw new CatalogueException($"{key}: there is no {reference}.");

    internal static int IdOf(string reference, string key) => Section.Int(reference.Replace(ItemPrefix, ""), key);

    Json? Setting(string key) => GetItemByName(key)?.data["C"];
}
