namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Names of the models that a scene item shows in each state.</summary>
    public sealed class PrefabDataLinks
    {
        static readonly (string Key, SceneItemState State)[] States =
        [
            ("idl", SceneItemState.Idle), ("wlk", SceneItemState.Walk), ("atk", SceneItemState.Attack), ("bld", SceneItemState.Building),
            ("bldu", SceneItemState.Upgrading), ("dst", SceneItemState.Destroyed), ("blt", SceneItemState.Misc_Bullets),
        ];

        internal PrefabDataLinks(Section fields, Items items)
        {
            Dictionary<SceneItemState, string[]> found = [];
            Dictionary<SceneItemState, string> bundles = [];
            foreach (var (key, state) in States)
            {
                if (fields.Has(key)) found[state] = fields.Text(key).Split(',');
                if (fields.Has(key + "asb") && items.Media.OfBundle(items.Need(fields.Text(key + "asb"), key + "asb")) is { } url)
                    bundles[state] = url;
            }
            (names, bundleUrls) = (found, bundles);
        }

        public IReadOnlyDictionary<SceneItemState, string[]> names { get; }

        /// <summary>Addresses of models that must be downloaded.</summary>
        public IReadOnlyDictionary<SceneItemState, string> bundleUrls { get; }

        /// <summary>True if the item is drawn as a model instead of a sprite.</summary>
        public bool HasPrefabIdle() => names.TryGetValue(SceneItemState.Idle, out string[]? idle) && idle is not [""];
    }
}
