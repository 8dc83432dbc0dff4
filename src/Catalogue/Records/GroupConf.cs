using Basics;

namespace Catalogue;

public sealed partial class Items
{
    public sealed class GroupConf
    {
        readonly List<ItemConf> _items = [];
        readonly List<GroupConf> _subGroups = [];

        internal GroupConf(Json data, GroupConf? parent)
        {
            Section fields = new(data);
            (this.data, parentGroup) = (data, parent);
            groupId = fields.Has("group_id") ? fields.Int("group_id") : throw new CatalogueException("A group has no id.");
            groupName = fields.Text("group_name");
        }

        public Json data { get; }
        public int groupId { get; }
        public string groupName { get; }
        public GroupConf? parentGroup { get; }

        /// <summary>Items of this group, without those of its subgroups.</summary>
        public IReadOnlyList<ItemConf> items => _items;
        public IReadOnlyList<GroupConf> subGroups => _subGroups;

        /// <summary>Items of this group by name. If two have the same name, the first one is listed.</summary>
        public Dictionary<string, ItemConf> itemNameIndex { get; } = [];

        /// <summary>All items of this group and its subgroups, with this group first.</summary>
        public IEnumerable<ItemConf> AllItems()
        {
            foreach (var group in AllGroups())
                foreach (var item in group._items) yield return item;
        }

        /// <summary>This group and all groups below it. Each group comes before its subgroups.</summary>
        public IEnumerable<GroupConf> AllGroups()
        {
            yield return this;
            foreach (var inner in _subGroups)
                foreach (var group in inner.AllGroups()) yield return group;
        }

        internal void Add(ItemConf item)
        {
            _items.Add(item);
            itemNameIndex.TryAdd(item.name, item);
        }

        internal void Add(GroupConf group) => _subGroups.Add(group);
    }
}
