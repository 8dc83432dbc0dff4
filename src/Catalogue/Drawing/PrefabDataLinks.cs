namespace Catalogue;

public sealed partial class Items
{
    /// <summary>The models that a scene item shows in each state. Whoever draws them knows the models by these names.</summary>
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

        /// <summary>Where a model comes from that the game does not bring along.</summary>
        public IReadOnlyDictionary<SceneItemState, string> bundleUrls { get; }

        /// <summary>It is a model, not a sheet of pictures.</summary>
        public bool HasPrefabIdle() => names.TryGetValue(SceneItemState.Idle, out string[]? idle) && idle is not [""];
    }
}
