using System.Numerics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>How an item stands in a hood.</summary>
    public sealed partial class SceneItemConf
    {
        static readonly Dictionary<int, int> NoUnits = []; // before the first record that shares it

        internal static SceneItemConf None { get; } = new(default);

        SceneItemConf(Section fields)
        {
            classTypeStr = fields.Text("ct");
            classType = ClassTypeOf(classTypeStr);

            string[] size = fields.Text("sz", "1x1x1").Split(':');
            isoSize = Section.Vector(size[0], "sz");
            if (size.Length > 1)
            {
                volumeSize = Section.Vector(size[1], "sz");
                volumeVector = volumeSize / Vector3.Max(isoSize, Vector3.One) * 1.1f; // what is flat has no height
            }
            if (fields.Text("vpos") is not "" and var place) isoValidPos = Section.Vector(place, "vpos");

            SIS_Height = fields.Decimal("sis_h", 100) / 100;
            SIC_Height = fields.Decimal("sic_h", 100);
            unitsStandHeight = fields.Decimal("unsh") / 100;
            cameraShakeOnDestroy = fields.Decimal("csond") / 100;
            defaultColorTint = fields.Fields?["dclr"]?.Text;

            isObstacle = fields.Flag("ob", true);
            isMovable = fields.Flag("mv");
            isSelectable = fields.Flag("iss");
            isEditable = fields.Flag("ed");
            isAttackable = fields.Flag("ata");
            isWalkable = fields.Flag("wl");
            isAssignableUnit = fields.Flag("isasu");
            isTempPlaceholder = fields.Flag("istmp");
            isVehicle = fields.Flag("isv");

            assignCapacity = fields.Int("asc");
            assignSpace = fields.Int("asp");
            trainingCapacity = fields.Int("trc");
            campCapacity = fields.Int("cpc");
            unitSpace = fields.Int("us");
            linkedCampItemId = fields.Has("lnucp") ? IdOf(fields.Text("lnucp"), "lnucp") : 0;
            linkedTrainingListId = fields.Has("lntrl") ? IdOf(fields.Text("lntrl"), "lntrl") : 0;
            linkedResearchListId = fields.Has("lnrchl") ? IdOf(fields.Text("lnrchl"), "lnrchl") : 0;
            unitListStandHeight = Units(fields, "ulsh");
            unitListAssignable = Units(fields, "ulas");
            assignedUnitItems = Units(fields, "aui");

            bossHealthRegainInterval = fields.Int("bshrgi");
            bossHealthDepletePerUse = fields.Int("bshdpu");
            bankDespositLimit = fields.Long("bndl");
            bankInterestRate = fields.Decimal("bnir");
            bankDepositFee = fields.Long("bndf");
        }

        public string classTypeStr { get; }
        public SceneItemInfoClassTypes classType { get; }

        /// <summary>In cells.</summary>
        public Vector3 isoSize { get; }

        /// <summary>Of items that have one fixed place.</summary>
        public Vector3 isoValidPos { get; }

        /// <summary>Of what floats over the item.</summary>
        public float SIS_Height { get; }

        /// <summary>Of the item's panel, in interface units.</summary>
        public float SIC_Height { get; }

        /// <summary>Blocks the way.</summary>
        public bool isObstacle { get; }
        public bool isMovable { get; }

        /// <summary>Can be put away by the base editor.</summary>
        public bool isEditable { get; }

        /// <summary>Can be tapped, and is offered in the editor's bar. The effects builder switches it on for what it places.</summary>
        public bool isSelectable { get; set; }
        public bool isAttackable { get; }

        /// <summary>A unit, not a building.</summary>
        public bool isWalkable { get; }

        /// <summary>Can be crew of a building.</summary>
        public bool isAssignableUnit { get; }

        /// <summary>Only takes its cells in missions.</summary>
        public bool isTempPlaceholder { get; }
        public bool isVehicle { get; }

        /// <summary>Room for crew, and what one of this kind takes of it.</summary>
        public int assignCapacity { get; }
        public int assignSpace { get; }

        /// <summary>Room in the training queue; above 0 it trains.</summary>
        public int trainingCapacity { get; }

        /// <summary>The kind of camp for those it trains; 0 for none.</summary>
        public int linkedCampItemId { get; }

        /// <summary>The list of those it trains; 0 for none.</summary>
        public int linkedTrainingListId { get; }

        /// <summary>Of the list of what is researched there; 0 for others.</summary>
        public int linkedResearchListId { get; }

        /// <summary>What it brings along: the car of a camp, the people of a business.</summary>
        public ItemConf? linkedGameItem { get; private set; }

        /// <summary>Room in a camp, and what one unit of this kind takes of it.</summary>
        public int campCapacity { get; }
        public int unitSpace { get; }

        /// <summary>Where crew stands on the building; 0 when it does not.</summary>
        public float unitsStandHeight { get; }

        // By unit id.
        public IReadOnlyDictionary<int, int> unitListStandHeight { get; }
        public IReadOnlyDictionary<int, int> unitListAssignable { get; }
        public IReadOnlyDictionary<int, int> assignedUnitItems { get; }

        /// <summary>The part that can be hit, in cells.</summary>
        public Vector3 volumeSize { get; }

        /// <summary>The same as a share of the item's size, a little larger.</summary>
        public Vector3 volumeVector { get; }

        /// <summary>What it looks like on the enemy's side.</summary>
        public ItemConf? enemyModeSource { get; private set; }
        public string? operatorModeAssetBundleUrl { get; private set; }
        public string? operatorEnemyModeAssetBundleUrl { get; private set; }

        /// <summary>Seconds for each percent of a boss's health.</summary>
        public int bossHealthRegainInterval { get; }

        /// <summary>Percent that a fight costs him.</summary>
        public int bossHealthDepletePerUse { get; }
        public ItemConf? rewardingBossFightConf { get; internal set; }

        /// <summary>Above 0 it is a bank.</summary>
        public long bankDespositLimit { get; }

        /// <summary>Percent for each collect.</summary>
        public float bankInterestRate { get; }

        /// <summary>Percent of what is paid in.</summary>
        public long bankDepositFee { get; }

        public float cameraShakeOnDestroy { get; }

        /// <summary>A colour as text; null for no tint.</summary>
        public string? defaultColorTint { get; }

        internal static void Parse(ItemConf item, Items items)
        {
            var fields = item.Section("C");
            var info = item.sceneItemInfo = new(fields);
            info.linkedGameItem = items.Find(fields, "lgi");
            info.enemyModeSource = items.Find(fields, "enm");
            info.operatorModeAssetBundleUrl = Bundle("opmasb");
            info.operatorEnemyModeAssetBundleUrl = Bundle("opemasb");
            foreach (int unit in info.assignedUnitItems.Keys)
                (items.GetItem(unit) ?? throw new CatalogueException($"aui: there is no item {unit}.")).assignedUnitLinkedConf = item;

            string? Bundle(string key) => fields.Has(key) ? items.Media.OfBundle(items.Need(fields.Text(key), key)) : null;
        }

        static Dictionary<int, int> Units(Section fields, string key)
        {
            if (!fields.Has(key)) return NoUnits;
            var counts = fields.Inner(key);
            Dictionary<int, int> units = [];
            foreach (string unit in counts.Keys) units[IdOf(unit, key)] = counts.Int(unit);
            return units;
        }
    }
}
