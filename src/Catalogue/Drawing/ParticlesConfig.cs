/*
 * Reads a scene item's effect names in the constructor and then only exposes them. Fields that
 * belong to a state go through the States table into one dictionary, and the rest get a property
 * each. A missing field leaves null or no dictionary entry, so callers must check before use.
 */
namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Names of the particle effects that a scene item shows; null for none.</summary>
    public sealed class ParticlesConfig
    {
        /// <summary>
        /// A state without a row here never gets an entry in particles.
        /// </summary>
        static readonly (string Key, SceneItemState State)[] States =
        [
            ("idl", SceneItemState.Idle), ("wlk", SceneItemState.Walk), ("atk", SceneItemState.Attack),
            ("bld", SceneItemState.Building), ("dst", SceneItemState.Destroyed), ("pblt", SceneItemState.Misc_Bullets),
        ];

        internal ParticlesConfig(Section fields)
        {
            Dictionary<SceneItemState, string[]> found = [];
            foreach (var (key, state) in States)
                if (Names(key) is { } names) found[state] = names;
            particles = found;

            // These three stay single texts: a comma in them doesn't separate names.
            particleProjectile = fields.Fields?["pproj"]?.Text;
            particleMuzzleFlash = fields.Fields?["pmzfl"]?.Text;
            particleDamage = fields.Fields?["pdm"]?.Text;
            particleBurn = Names("pbn");
            particleTargetHit = Names("pth");
            particleTargetImpact = Names("pti");
            particleReceiveHit = Names("prh");
            particleExplosion = Names("exp");
            particleResearch = Names("prr");

            // "a,b" gives two names, untrimmed. An empty text gives an array with one empty name,
            // not null, so its state still gets an entry.
            string[]? Names(string key) => fields.Fields?[key]?.Text?.Split(',');
        }

        public IReadOnlyDictionary<SceneItemState, string[]> particles { get; }

        /// <summary>Effect of a shot in flight.</summary>
        public string? particleProjectile { get; }
        public string? particleMuzzleFlash { get; }

        /// <summary>Shown while the item is damaged.</summary>
        public string? particleDamage { get; }
        public string[]? particleBurn { get; }
        public string[]? particleTargetHit { get; }
        public string[]? particleTargetImpact { get; }
        public string[]? particleReceiveHit { get; }
        public string[]? particleExplosion { get; }

        /// <summary>Shown while the item researches or trains.</summary>
        public string[]? particleResearch { get; }
    }
}
