/*
 * Collects, for each state named in the fields, the ids of the sprite sheet items to draw and
 * their layers. The ids are not looked up here, so a reference to an item that doesn't exist
 * passes unnoticed until someone resolves it.
 */
namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Sprite sheets that a scene item shows in each state.</summary>
    public sealed class SpriteLinks
    {
        static readonly (string Key, SceneItemState State)[] States =
        [
            ("idl", SceneItemState.Idle), ("wlk", SceneItemState.Walk), ("atk", SceneItemState.Attack), ("bld", SceneItemState.Building),
            ("dst", SceneItemState.Destroyed), ("wlkr", SceneItemState.WalkRun), ("blt", SceneItemState.Misc_Bullets),
            ("idl2", SceneItemState.Idle2), ("atk2", SceneItemState.Attack2),
        ];

        internal SpriteLinks(Section fields)
        {
            Dictionary<SceneItemState, IReadOnlyList<SpriteLinkInfo>> found = [];
            foreach (var (key, state) in States)
            {
                // An absent state gets no entry, whereas a present one without sheets gets an
                // empty list.
                if (!fields.Has(key)) continue;
                var sheets = fields.Inner(key);
                // The key "item:12" becomes itemId 12, and its order becomes the depth.
                found[state] = [.. sheets.Keys.Select(sheet => new SpriteLinkInfo(IdOf(sheet, key), sheets.Order(sheet)))];
            }
            links = found;
        }

        public IReadOnlyDictionary<SceneItemState, IReadOnlyList<SpriteLinkInfo>> links { get; }
    }

    /// <param name="itemId">Item of the sprite sheet.</param>
    /// <param name="depth">Layer in which the sheet is drawn.</param>
    public readonly record struct SpriteLinkInfo(int itemId, int depth);
}
