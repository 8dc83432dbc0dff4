using System.Numerics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Properties of an item that can be placed in a scene.</summary>
    public sealed partial class SceneItemConf
    {
        static readonly Dictionary<int, int> NoUnits = []; // declared before None, which uses it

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
                volumeVector = volumeSize / Vector3.Max(isoSize, Vector3.One) * 1.1f; // flat items have a height of 0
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

        /// <summary>For items with a fixed position; zero for all others.</summary>
        public Vector3 isoValidPos { get; }

        /// <summary>Height of the elements that float above the item.</summary>
        public float SIS_Height { get; }

        /// <summary>Height of the item's panel, in units of the user interface.</summary>
        public float SIC_Height { get; }

        /// <summary>True if units cannot walk through the item.</summary>
        public bool isObstacle { get; }
        public bool isMovable { get; }

        /// <summary>True if the hood editor can remove the item.</summary>
        public bool isEditable { get; }

        /// <summary>
        /// True if players can select the item. Only such items are offered in
        /// the editor. The effects builder sets it for the items that it places.
        /// </summary>
        public bool isSelectable { get; set; }
        public bool isAttackable { get; }

        /// <summary>True for units, false for buildings.</summary>
        public bool isWalkable { get; }

        /// <summary>True if the unit can guard a building.</summary>
        public bool isAssignableUnit { get; }

        /// <summary>True for an invisible item in a city that blocks its cells until the job starts.</summary>
        public bool isTempPlaceholder { get; }
        public bool isVehicle { get; }

        /// <summary>Space for guards in a building, and the space that one unit of this kind takes.</summary>
        public int assignCapacity { get; }
        public int assignSpace { get; }

        /// <summary>Space in the training queue; above 0 if the building trains units.</summary>
        public int trainingCapacity { get; }

        /// <summary>Camp for the units that the building trains; 0 for none.</summary>
        public int linkedCampItemId { get; }

        /// <summary>List of the units that the building trains; 0 for none.</summary>
        public int linkedTrainingListId { get; }

        /// <summary>List of the research that takes place in the building; 0 for none.</summary>
        public int linkedResearchListId { get; }

        /// <summary>Item that comes with this one: the car of a camp, or the people of a business.</summary>
        public ItemConf? linkedGameItem { get; private set; }

        /// <summary>Space in a camp, and the space that one unit of this kind takes.</summary>
        public int campCapacity { get; }
        public int unitSpace { get; }

        /// <summary>Height at which guards stand on the building; 0 if they stay on the ground.</summary>
        public float unitsStandHeight { get; }

        // By unit id: places on top of the building, possible guards, and units that come with the building.
        public IReadOnlyDictionary<int, int> unitListStandHeight { get; }
        public IReadOnlyDictionary<int, int> unitListAssignable { get; }
        public IReadOnlyDictionary<int, int> assignedUnitItems { get; }

        /// <summary>Size of the part that can be hit, in cells.</summary>
        public Vector3 volumeSize { get; }

        /// <summary><see cref="volumeSize"/> relative to the size of the item, and 10 percent larger.</summary>
        public Vector3 volumeVector { get; }

        /// <summary>Item whose appearance is used on the enemy's side.</summary>
        public ItemConf? enemyModeSource { get; private set; }
        public string? operatorModeAssetBundleUrl { get; private set; }
        public string? operatorEnemyModeAssetBundleUrl { get; private set; }

        /// <summary>Seconds in which a boss regains one percent of health.</summary>
        public int bossHealthRegainInterval { get; }

        /// <summary>Percent of health that a boss loses per fight.</summary>
        public int bossHealthDepletePerUse { get; }
        public ItemConf? rewardingBossFightConf { get; internal set; }

        /// <summary>Above 0 for a bank.</summary>
        public long bankDespositLimit { get; }

        /// <summary>Percent of the balance that the bank pays at each collection.</summary>
        public float bankInterestRate { get; }

        /// <summary>Percent of each deposit.</summary>
        public long bankDepositFee { get; }

        public float cameraShakeOnDestroy { get; }

        /// <summary>Colour as text; null for none.</summary>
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
