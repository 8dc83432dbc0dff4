/*
 * Translates the short clip keys of the configuration into clip names with a speed each, and reads
 * three scale factors. The constructor does all the parsing; afterwards GetFps answers by clip
 * name and falls back to a default speed.
 */
using System.Globalization;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Scale of a scene item's models, and speed of their animations.</summary>
    public sealed class PrefabConf
    {
        public static IReadOnlyDictionary<string, string> animationCycle { get; } = new Dictionary<string, string>
        {
            ["i"] = "Idle", ["w"] = "Walk", ["a1"] = "Attack", ["a2"] = "Attack2", ["v"] = "Idle2", ["d"] = "Death", ["spa"] = "Victory",
        };

        readonly Dictionary<string, int> _prefabFps = [];

        internal PrefabConf(Section fields)
        {
            var speeds = fields.Inner("pfps");
            // With "a1" set to 30, prefabFps["Attack"] becomes 30. An unknown key stops loading
            // instead of being skipped.
            foreach (string key in speeds.Keys)
                _prefabFps[animationCycle.GetValueOrDefault(key)
                    ?? throw new CatalogueException($"pfps: there is no clip '{key}'.")] = speeds.Int(key);
            (scale, previewScale, scaleColliders) = (Scale("sc"), Scale("psc"), Scale("scc"));

            // A missing scale counts as 1, but a text that is not a number gives 0.
            float Scale(string key) =>
                float.TryParse(fields.Text(key, "1"), NumberStyles.Float, CultureInfo.InvariantCulture, out float read) ? read : 0;
        }

        public IReadOnlyDictionary<string, int> prefabFps => _prefabFps;
        public float scale { get; }

        /// <summary>Scale of the model when it is shown alone.</summary>
        public float previewScale { get; }
        public float scaleColliders { get; }

        /// <summary>
        /// Expects the long name: "Attack" finds its speed, "a1" gets 18.
        /// </summary>
        public int GetFps(string clip) => _prefabFps.GetValueOrDefault(clip, 18);
    }
}
