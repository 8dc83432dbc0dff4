using System.Numerics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Movement and combat values of a scene item. Distances are in cells, times in seconds.</summary>
    public sealed class AIConfig
    {
        internal static AIConfig None { get; } = new(default, null);

        internal AIConfig(Section fields, Items? items)
        {
            string[] door = Section.Split(fields.Text("doi", "2x2:A270xA135"), ':', 2, "doi");
            string[] cell = Section.Split(door[0], 'x', 2, "doi"), ways = Section.Split(door[1], 'x', 2, "doi");
            doorPosition = new(Section.Decimal(cell[0], "doi"), Section.Decimal(cell[1], "doi"));
            (doorDirectionIn, doorDirectionOut) = (Direction(ways[0]), Direction(ways[1]));

            healthPoints = fields.Int("hp");
            attackPower = fields.Int("ap");
            defensePower = fields.Int("dp");

            fireTime = fields.Part("ft", 1000);
            hitTime = fields.Part("ht", 1000);
            reloadTime = fields.Part("rt", 1000);
            triggerDelayTime = fields.Part("trdly", 1000);
            fireCount = fields.Int("fc");

            range = fields.Part("r", 100);
            minRange = fields.Part("rm", 100);
            minHoverRange = fields.Part("rmh", 100, (int)(minRange * 100));
            accuracyRadius = fields.Part("acr", 100);
            canFireToAir = fields.Int("cfta") == 1;
            damageType = fields.Text("dmgt");

            splashRange = fields.Part("sr", 100);
            splashDuration = fields.Part("spd", 1000);
            doesSplashDurationDepleteOverDistance = fields.Flag("spdpod");
            doesSplashDurationDepleteOverTime = fields.Flag("spdpot", true);
            splashMaxKillCount = fields.Int("smkc", -1);
            splashMaxHPDamage = fields.Int("smhd", -1);
            splashAtParentPosition = fields.Int("satpp") == 1;

            speed = fields.Decimal("sp");
            speedRun = fields.Decimal("spr", speed);
            runBoostFps = fields.Decimal("rbfps", 100) / 100;
            turnTime = fields.Decimal("tnt", 50) / 100;
            curvedPath = fields.Int("cp") == 1;
            hoverHeight = fields.Part("hoh", 100);
            ignoreWalls = fields.Flag("igw");
            wallBreakAvoidMultiplier = fields.Decimal("wbam", 100) / 100;
            wanderWaitTime = fields.Decimal("wwt", -1) / 100;

            isNoRetaliation = fields.Flag("isnrt");
            isNoRetaliationOther = fields.Flag("isnrto");
            targetSameTeam = fields.Int("tst") == 1;
            lockEngagedTarget = fields.Int("let") == 1;

            attackLookAtAngleOffset = fields.Decimal("lao");
            particleTargetImpactScale = fields.Decimal("ptis", 1);

            if (items is null) return;
            attackAffinity = Targets(fields, "aaf", items, value => value, replaces: true);
            damageMultiplier = Targets(fields, "daf", items, value => value / 100f);
            triggerableList = Targets(fields, "ultr", items, value => value / 100f);
        }

        public int attackPower { get; }
        public int defensePower { get; }
        public int healthPoints { get; }
        public bool isAttackUnit => attackPower > 0;

        /// <summary>Time from the start of an attack to the shot.</summary>
        public float fireTime { get; }

        /// <summary>Flight time of a shot.</summary>
        public float hitTime { get; }

        /// <summary>Time between two bursts of <see cref="fireCount"/> shots.</summary>
        public float reloadTime { get; }
        public float triggerDelayTime { get; }
        public int fireCount { get; }

        public float range { get; }
        public float minRange { get; }

        /// <summary>Minimum range against flying targets.</summary>
        public float minHoverRange { get; }

        /// <summary>Radius around the target within which shots hit at random.</summary>
        public float accuracyRadius { get; }

        /// <summary>True if explosions also hit flying targets, as single shots always do.</summary>
        public bool canFireToAir { get; }

        /// <summary>Type of damage, such as "bomber", "electricity" or "flamethrower"; empty for ordinary shots.</summary>
        public string damageType { get; }

        public float splashRange { get; }
        public float splashDuration { get; }
        public bool doesSplashDurationDepleteOverDistance { get; }
        public bool doesSplashDurationDepleteOverTime { get; }

        // Limits for one explosion; -1 for no limit.
        public int splashMaxKillCount { get; }
        public int splashMaxHPDamage { get; }

        /// <summary>True if the explosion is centred on the item itself instead of its target.</summary>
        public bool splashAtParentPosition { get; }

        public float speed { get; }
        public float speedRun { get; }

        /// <summary>Speed of the walking animation while the unit runs, as a factor.</summary>
        public float runBoostFps { get; }
        public float turnTime { get; }
        public bool curvedPath { get; }

        /// <summary>Above 0 for flying units.</summary>
        public float hoverHeight { get; }
        public bool ignoreWalls { get; }

        /// <summary>How many times longer than the straight path a detour may be before the unit breaks through a wall instead.</summary>
        public float wallBreakAvoidMultiplier { get; }

        /// <summary>Rest of a wandering unit during a fight; 0 or less for the default.</summary>
        public float wanderWaitTime { get; }

        /// <summary>The item doesn't strike back when it is attacked.</summary>
        public bool isNoRetaliation { get; }

        /// <summary>Units don't strike back when this item attacks them.</summary>
        public bool isNoRetaliationOther { get; }

        /// <summary>True if the item acts on its own side, as healers do.</summary>
        public bool targetSameTeam { get; }

        /// <summary>The item keeps its target until the target is gone.</summary>
        public bool lockEngagedTarget { get; }

        /// <summary>Position where units enter and leave the building.</summary>
        public Vector2 doorPosition { get; }
        public RenderDirection doorDirectionIn { get; }
        public RenderDirection doorDirectionOut { get; }

        /// <summary>In degrees.</summary>
        public float attackLookAtAngleOffset { get; }
        public float particleTargetImpactScale { get; }

        // Values by the item id that all levels of a target share; null if there are none.
        public IReadOnlyDictionary<int, int>? attackAffinity { get; }
        public IReadOnlyDictionary<int, float>? damageMultiplier { get; }
        public IReadOnlyDictionary<int, float>? triggerableList { get; }

        /// <summary>Preference for the item as a target: 100 is normal, 0 means never.</summary>
        public int GetAttackAffinity(int itemId) => attackAffinity?.TryGetValue(itemId, out int affinity) == true ? affinity : 100;

        public float GetDamageMultiplier(int itemId) => damageMultiplier?.TryGetValue(itemId, out float factor) == true ? factor : 1;

        /// <summary>Returns true if the item can trigger this one, such as a trap.</summary>
        public bool IsTargetTriggarable(int itemId) => triggerableList is not { Count: > 0 } || triggerableList.ContainsKey(itemId);

        /// <summary>
        /// Reads values for targets. A value for a group applies to all items in the group and its subgroups. An item that
        /// is named twice is an error, unless <paramref name="replaces"/> allows a later group to replace an earlier value.
        /// </summary>
        static Dictionary<int, T>? Targets<T>(Section fields, string key, Items items, Func<int, T> read, bool replaces = false)
        {
            if (!fields.Has(key)) return null;
            var values = fields.Inner(key);
            Dictionary<int, T> targets = [];
            foreach (string name in values.Keys)
            {
                var value = read(values.Int(name));
                if (!name.StartsWith(GroupPrefix, StringComparison.Ordinal))
                {
                    Add(IdOf(name, key), value);
                    continue;
                }
                var group = items.GetGroupById(Section.Int(name[GroupPrefix.Length..], key))
                    ?? throw new CatalogueException($"{key}: there is no {name}.");
                foreach (var item in group.AllItems())
                {
                    if (item.masteryLevel > 0) continue;
                    if (replaces) targets[item.itemId] = value;
                    else Add(item.itemId, value);
                }
            }
            return targets;

            void Add(int id, T value)
            {
                if (!targets.TryAdd(id, value)) throw new CatalogueException($"{key}: item {id} is named twice.");
            }
        }

        static RenderDirection Direction(string name) =>
            Enum.TryParse(name, out RenderDirection direction) && Enum.IsDefined(direction) ? direction
                : throw new CatalogueException($"doi: '{name}' is no direction.");
    }
}
